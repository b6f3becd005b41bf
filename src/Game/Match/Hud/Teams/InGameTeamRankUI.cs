using GameMessages;

namespace Game;

/// <summary>The three teams against the goal, and the player's share of their own. It announces the teams' milestones, and who is about to win.</summary>
public class InGameTeamRankUI : GameNetBehaviour, IHudExample
{
    const int c_Teams = 3, c_Milestone = 10000, c_Milestones = 3, c_AlertPause = 15;

    /// <summary>The first team's words; the other teams' follow, and each milestone's ten further on.</summary>
    const int c_MilestoneWord = 10001, c_NearlyWonWord = 10004, c_Slogan = 1;
    const float c_GainRise = 50, c_GainSeconds = .8f;

    /// <summary>By team order.</summary>
    public List<InGameTeamRankItem> m_Items = [];
    public Text m_TeamWinConditionTxt;

    /// <summary>What the title has in a match of the usual goal.</summary>
    public SceneObject m_Target;
    public SceneObject m_WarningEffect;
    public AudioItem? m_WarningSound;
    public Text m_SlitherName, m_Source, m_Percentage;

    /// <summary>The length that the team has just gained.</summary>
    public Text m_DropBlood;

    /// <summary>The goal, and from where on a team is about to reach it.</summary>
    [NonSerialized] public int m_WinSize = 50000, m_WinPromptSize = 40000;

    readonly int[] m_Scores = new int[c_Teams], m_AlertTimes = new int[c_Teams];
    readonly string?[] m_Shares = new string?[101];
    int m_MilestonesPassed = -1, m_LastScore = -1;

    string IHudExample.Match => "team";

    IEnumerable<ExampleState> IExample.States => [new("gain", () => OnLengthAdd(new RpcTeamAddLengthSync { length = 1250 }))];

    public void OnRankClicked() => InGameMedalUI.Inst?.OnRankClicked();

    public override void OnRankSync(RpcRankSync msg)
    {
        // Who comes later isn't told what was passed long ago.
        if (m_MilestonesPassed < 0)
            m_MilestonesPassed = (int)msg.topRanks.Select(static rank => rank.score).DefaultIfEmpty().Max() / c_Milestone;
        foreach (RankInfo rank in msg.topRanks)
        {
            if (rank.id is < 1 or > c_Teams) continue;
            int team = (int)rank.id - 1;
            if (m_MilestonesPassed < c_Milestones && rank.score >= (m_MilestonesPassed + 1) * c_Milestone)
                Announce(c_MilestoneWord + 10 * m_MilestonesPassed++ + team);
            if (m_Scores[team] < m_WinPromptSize && rank.score > m_WinPromptSize && UtcTimeStamp.Now - m_AlertTimes[team] > c_AlertPause) Alert(team);
            m_Scores[team] = (int)rank.score;
            InGameTeamRankItem bar = m_Items[team];
            bar.m_SourceNumTxt.Value = NumberText.Grouped(m_Scores[team]);
            bar.SetProgress(m_Scores[team], m_WinSize);
            bar.ToggleEff(m_Scores[team] > m_WinPromptSize && m_WinPromptSize > 0);
            if (GameRuntimeMP.IsCustomRoom) bar.m_PlayerNumTxt.Value = "x" + rank.slitherNum;
        }
        m_LastScore = -1;
    }

    public override void OnLengthAdd(RpcTeamAddLengthSync msg)
    {
        SceneObject gain = m_DropBlood.Owner;
        Tweens.Kill(gain);
        (m_DropBlood.Value, gain.AnchoredPosition) = ("+" + NumberText.Grouped(msg.length), Vector2.Zero);
        gain.SetActive(true);
        gain.MoveTo(Vector2.UnitY * c_GainRise, c_GainSeconds).OnComplete(() => gain.SetActive(false));
    }

    public override void OnUnionMatchInitUnionName(UnionMatchInitUnionName msg)
    {
        foreach (UnionName guild in msg.names)
            if (guild.id is >= 1 and <= c_Teams) m_Items[guild.id - 1].m_Name.Value = guild.name;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        InGameMedalUI.OnOpenMedalPanelCallback.Add(() => Owner.Scale = Vector3.Zero, this);
        InGameMedalUI.OnCloseMedalPanelCallback.Add(() => Owner.Scale = Vector3.One, this);
    }

    protected override void OnStart()
    {
        HttpResponseStartGame? start = GameRuntimeMP.ResponseStartGame;
        if (GameRuntimeMP.IsCustomRoom) m_WinSize = start!.customRoomInfo.winScore;
        else m_WinSize = LocalResources.MatchModeTable.Find(row => row.PlayMode == GameRuntimeMP.PlayMode && row.TeamSize == start?.teamMembers?.Length)?.Goal
            ?? m_WinSize;
        m_WinPromptSize = Math.Max(m_WinSize - c_Milestone, 0);
        m_Target.SetActive(!GameRuntimeMP.IsCustomRoom);
        m_TeamWinConditionTxt.Value = StringUtility.Format(Localization.TeamWinCondition, NumberText.Grouped(m_WinSize));
        m_DropBlood.Owner.SetActive(false);
        Array.Fill(m_AlertTimes, UtcTimeStamp.Now);
    }

    protected override void OnFrame()
    {
        if (PlayerController.Inst is not { } player || InGameSceneMP.Inst?.PlayerNameInfo is not { } own || (int)player.Slither.Score == m_LastScore) return;
        m_LastScore = (int)player.Slither.Score;
        int team = own.teamOrderID is >= 1 and <= c_Teams ? m_Scores[own.teamOrderID - 1] : 0;
        int share = team <= 0 ? 100 : (int)Math.Clamp(m_LastScore * 100L / team, 0, 100);
        (m_SlitherName.Value, m_Source.Value, m_Percentage.Value) = (own.name, NumberText.Grouped(m_LastScore), m_Shares[share] ??= share + "%");
    }

    void Alert(int team)
    {
        Announce(c_NearlyWonWord + team);
        m_AlertTimes[team] = UtcTimeStamp.Now;
        if (Owner.Scale == Vector3.Zero) return;
        m_WarningEffect.Copy(m_Items[team].Owner).SetActive(true);
        SoundManager.PlayOnce(m_WarningSound);
    }

    static void Announce(int wordID)
    {
        if (GameRuntimeMP.IsPlayWithTeam && InGameSysInfo.Inst is { } lines && !lines.HasMsgId(wordID)) lines.DoLocalSysInfoWords(wordID, c_Slogan);
    }
}
