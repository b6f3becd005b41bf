using GameMessages;

namespace Game;

/// <summary>The board of a battle royale in teams: how many teams are left, and lines about them that go after a while.</summary>
public class InGameTeamBRRankUI : InGameBattleRoyaleRankUI
{
    /// <summary>A line each, the oldest first, and the seconds after which that one goes.</summary>
    public Text[] m_TeamTips = [];
    public float m_ExistTime = 4;

    /// <summary>Announces a new count; its clip ends with <see cref="HideSurvivalTeamFX"/>.</summary>
    public Animator m_SurvivalTeamFX;
    public Text m_SurvivalTeamText, m_LeftTeamText;

    readonly Queue<string> m_TipsQue = [];
    int m_LastTeamCount;
    float m_TipsExistingTime;

    public override void OnRpcTeamSurvivalSync(RpcTeamSurvivalSync msg)
    {
        if (msg.count != m_LastTeamCount)
        {
            SetTeamNum(msg.count);
            Announce(ShowSurvivalTeamFX, first: m_LastTeamCount < 1);
            m_LastTeamCount = msg.count;
        }
        if (msg.wordID != 0) ShowTips(InGameSysInfo.TextOf(msg.wordID, msg.paramList));
    }

    /// <summary>When all lines are taken the oldest goes at once: news that waits would be told long after it happened.</summary>
    public void ShowTips(string tip)
    {
        if (m_TipsQue.Count == m_TeamTips.Length) DropOldest();
        m_TipsQue.Enqueue(tip);
        this.DrawSoon(RefreshTips);
    }

    public void HideSurvivalTeamFX() => m_SurvivalTeamFX.Owner.SetActive(false);

    protected override void OnStart()
    {
        HideSurvivalTeamFX();
        m_SurvivalNumber.Owner.SetActive(false);
        base.OnStart();
        m_LeftTeamText.Owner.SetActive(m_LastTeamCount > 0);
    }

    protected override void OnFrame()
    {
        if (m_TipsQue.Count == 0 || (m_TipsExistingTime += Clock.Delta) <= m_ExistTime) return;
        DropOldest();
        RefreshTips();
    }

    protected override void ShowLevelUpRequest() => SetLevelUpRequest(LocalDataCenter.GetMyBRGrade()?.minRanks);

    void SetTeamNum(int left)
    {
        m_LeftTeamText.Value = StringUtility.Format(Localization.BattleRoyaleLeftTeam, left);
        m_LeftTeamText.Owner.SetActive(true);
        m_SurvivalTeamText.Value = NumberText.Of(left);
    }

    void ShowSurvivalTeamFX() => m_SurvivalTeamFX.Owner.ShowAnew();

    void DropOldest()
    {
        m_TipsExistingTime = 0;
        m_TipsQue.Dequeue();
    }

    void RefreshTips()
    {
        for (int i = 0; i < m_TeamTips.Length; i++) m_TeamTips[i].Value = m_TipsQue.ElementAtOrDefault(i) ?? "";
    }
}
