using GameMessages;

namespace Game;

// What the own snake is praised for.
public partial class InGameSlogans
{
    const float c_GivenSeconds = 2;
    const int c_NoWord = -1, c_KillsPerBanner = 10, c_TopTen = 10, c_RankPause = 15;

    /// <summary>For 10, 20, 30 and 40 kills.</summary>
    public List<SloganStruct> m_TopKillTipsSlogans = [];
    public SloganStruct m_TopOne = new(), m_EnterTopTen = new();

    /// <summary>For players up to a level, the shortest first. They come again in each life.</summary>
    public List<SloganStruct> m_NewPlayerLengthSlogans = [];
    public int m_NewPlayerSloganLevel = 5;

    int m_LastRank = -1, m_LastTotalKill = -1, m_LastScore = -1, m_BecomeTopOneTime, m_BecomeTopTenTime, m_NextLength;
    bool m_MySlitherRefreshed = true;

    /// <summary>The own snake has just come, and the length that it has it was given.</summary>
    bool m_LifeBegins = true;

    /// <summary>The length and the place of one that has come back are known a moment later.</summary>
    double m_GivenUntil;

    /// <summary>The ranking that the player sees lacks them. It is up to a second older than the own rank.</summary>
    bool m_IsUnlisted;

    /// <summary>These modes are not about length and kills.</summary>
    static bool HasOwnGoal => GameRuntimeMP.JackpotMode || GameRuntimeMP.Has(Trait.Survival);

    bool IsNewPlayer => LocalPlayerDatabase.PlayerInfo?.publicInfo?.levelInfo?.level <= m_NewPlayerSloganLevel && !GameRuntimeMP.WitnessMode;

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg) => m_MySlitherRefreshed = true;
    public override void OnRpcKiller(RpcKiller msg) => m_NextLength = 0;

    public override void OnRankSync(RpcRankSync msg)
    {
        int own = Array.FindIndex(msg.topRanks, static rank => rank.id == InGameScene.Inst?.PlayerID);
        m_IsUnlisted = own is < 0 or >= c_TopTen;
    }

    static int KillWord(int kills) => kills switch { 1 => 30001, 3 => 30002, 5 => 30003, 10 => 30004, _ => c_NoWord };

    void Forget()
    {
        m_LastRank = m_LastTotalKill = -1;
        m_BecomeTopOneTime = m_BecomeTopTenTime = UtcTimeStamp.Now;
        m_TopSlogansQueue.Clear();
        m_BottomSloganQueue.Clear();
        Clear(m_BottomEffectRect);
        // At the top a team match tells of the teams.
        if (!GameRuntimeMP.IsPlayWithTeam) Clear(m_Efrfect);
    }

    void Check(Slither own, int kills)
    {
        bool killed = kills >= 0 && m_LastTotalKill >= 0 && kills != m_LastTotalKill;
        (m_MySlitherRefreshed, m_LastTotalKill) = (false, kills);
        bool begins = m_LifeBegins;
        m_LifeBegins = false;
        if (m_GivenUntil == double.MaxValue) m_GivenUntil = Clock.Time + c_GivenSeconds;
        if (GameRuntimeMP.IsPlayWithTeam || GameRuntimeMP.Has(Trait.Survival)) return;
        int banner = kills / c_KillsPerBanner - 1;
        if (killed && kills % c_KillsPerBanner == 0 && banner >= 0 && banner < m_TopKillTipsSlogans.Count)
            m_TopSlogansQueue.Enqueue(m_TopKillTipsSlogans[banner]);
        if (GameRuntimeMP.JackpotMode) return;
        if (IsNewPlayer)
        {
            if (killed) AddBottomSlogans(KillWord(kills));
            CheckLength((int)own.Score, begins || Clock.Time < m_GivenUntil);
        }
        CheckRank(m_IsUnlisted && own.Rank is >= 1 and <= c_TopTen ? c_TopTen + 1 : own.Rank);
    }

    void CheckLength(int score, bool given)
    {
        if (given)
        {
            m_NextLength = 0;
            while (HasReached(score)) m_NextLength++;
        }
        if (score == m_LastScore) return;
        m_LastScore = score;
        while (HasReached(score)) AddBottomSlogans(m_NewPlayerLengthSlogans[m_NextLength++].msgID);
    }

    bool HasReached(int score) => m_NextLength < m_NewPlayerLengthSlogans.Count && score > m_NewPlayerLengthSlogans[m_NextLength].needParam;

    /// <summary>By the time that a banner has its turn, the place may be lost again, or the snake much longer.</summary>
    bool StillHolds(SloganStruct banner)
    {
        if (banner == m_TopOne) return m_LastRank <= 1;
        if (banner == m_EnterTopTen) return m_LastRank <= c_TopTen;
        int length = m_NewPlayerLengthSlogans.Count - 1;
        while (length >= 0 && m_NewPlayerLengthSlogans[length].msgID != banner.msgID) length--;
        return length < 0 || length == m_NextLength - 1;
    }

    void CheckRank(int rank)
    {
        if (rank < 1 || Clock.Time < m_GivenUntil) return;
        int now = UtcTimeStamp.Now;
        if (rank == 1 && m_LastRank != 1 && now - m_BecomeTopOneTime > c_RankPause)
        {
            m_BecomeTopOneTime = now;
            m_TopSlogansQueue.Enqueue(m_TopOne);
        }
        else if (rank <= c_TopTen && m_LastRank > c_TopTen && now - m_BecomeTopTenTime > c_RankPause)
        {
            m_BecomeTopTenTime = now;
            m_TopSlogansQueue.Enqueue(m_EnterTopTen);
        }
        m_LastRank = rank;
    }
}
