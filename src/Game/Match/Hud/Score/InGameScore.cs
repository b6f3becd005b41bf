using GameMessages;

namespace Game;

/// <summary>
/// The player's score: what they have eaten, or with large heads the length that they have destroyed. Whatever adds to it flies there first,
/// and the number pops when it arrives.
/// </summary>
public class InGameScore : GameNetBehaviour
{
    const int c_EatenMedal = 1, c_DestroyedMedal = 3;
    const float c_PopScale = 1.5f, c_PopSeconds = 1.5f;

    /// <summary>More would not be told apart, and the score is the server's to say.</summary>
    const int c_MostAtOnce = 10;

    public static InGameScore? Inst { get => field.IfAlive(); private set; }

    /// <summary>What flies. It hides itself when its show is over, and is then used again.</summary>
    public SceneObject m_ScoreTailEff;
    public Text m_Score;
    public SceneObject m_TailStart, m_TailEnd;

    /// <summary>How far the way bends at most, and the seconds that it takes.</summary>
    public float m_Offset = 10, m_TrailTime = 0.3f;

    /// <summary>Seconds between two questions for the medals.</summary>
    public int m_RefreshInterval = 5;

    /// <summary>The gain for which one more flies.</summary>
    public int Step = 250;
    public string scoreFormat = "分数:{0}";

    [NonSerialized] public RpcMedalInfo? m_MedalInfo;
    [NonSerialized] public double lastRefreshTime;
    [NonSerialized] public int mCacheScore, mIncreaseScore;

    readonly List<SceneObject> trailList = [];

    // Moved here and not by tweens: a snake that eats launches one in almost every frame, and none may leave garbage.
    readonly List<(SceneObject Trail, Vector3 Bend, double Begun)> m_Flights = [];
    int m_Shown;

    public static void AddScore() => Inst?.EmitEffect();

    public override void OnMedalInfo(RpcMedalInfo msg)
    {
        // A match on this device tells them every second, changed or not.
        bool changed = ScoreOf(msg) != ScoreOf(m_MedalInfo);
        m_MedalInfo = msg;
        if (changed) EmitEffect();
    }

    public override void OnRpcKilled(RpcKilled msg) => EmitEffect();
    public override void OnLengthAdd(RpcTeamAddLengthSync msg) => EmitEffect();
    public override void OnReSpawn(RpcReSpawn msg) => mCacheScore = mIncreaseScore = 0;

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        if (mCacheScore > 0) mIncreaseScore += (int)(msg.playerInfo.score - mCacheScore);
        mCacheScore = (int)msg.playerInfo.score;
    }

    public void EmitEffect()
    {
        Vector2 bend = (new Vector2(Chance.Source.NextSingle(), Chance.Source.NextSingle()) * 2 - Vector2.One) * m_Offset;
        SceneObject trail = GetCachedFX();
        trail.Position = m_TailStart.Position;
        m_Flights.Add((trail, new Vector3(bend, 0), Clock.Time));
    }

    protected override void OnStart()
    {
        Inst = this;
        m_ScoreTailEff.SetActive(false);
        this.Every(m_RefreshInterval, m_RefreshInterval, TryRequestMedalInfo);
        // There another score counts, which stands below the medals.
        if (GameRuntimeMP.IsOfficialCompetition) Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        // What was lost by boosting is made up for first.
        if (mIncreaseScore > 0)
        {
            for (int i = 0; i < c_MostAtOnce && mIncreaseScore > 0; i++, mIncreaseScore -= Step) EmitEffect();
            mIncreaseScore = 0;
        }
        for (int i = m_Flights.Count - 1; i >= 0; i--)
        {
            (SceneObject trail, Vector3 bend, double begun) = m_Flights[i];
            float part = Math.Min((float)(Clock.Time - begun) / m_TrailTime, 1);
            trail.Position = Vector3.Lerp(m_TailStart.Position, m_TailEnd.Position, part) + bend * (4 * part * (1 - part));
            if (part < 1) continue;
            m_Flights.RemoveAt(i);
            TailEffectMoveComplete();
        }
    }

    void TryRequestMedalInfo() => InGameMedalUI.AskForMedals(this, m_RefreshInterval, ref lastRefreshTime);

    SceneObject GetCachedFX()
    {
        if (trailList.Find(static trail => !trail.ActiveSelf) is not { } free) trailList.Add(free = m_ScoreTailEff.Copy(Owner));
        free.SetActive(true);
        return free;
    }

    void TailEffectMoveComplete()
    {
        if (ScoreOf(m_MedalInfo) is not { } score || score == m_Shown) return;
        m_Shown = score;
        m_Score.Value = StringUtility.Format(scoreFormat, NumberText.Grouped(score));
        Tweens.Kill(m_Score.Owner);
        m_Score.Owner.Scale = new Vector3(c_PopScale);
        m_Score.Owner.ScaleTo(1, c_PopSeconds);
    }

    static int? ScoreOf(RpcMedalInfo? medals)
    {
        int medal = GameRuntimeMP.RanksBy == MedalType.DestroyLength ? c_DestroyedMedal : c_EatenMedal;
        return medal < medals?.medalCurInfos?.Length ? medals.medalCurInfos[medal].value : null;
    }
}
