using GameMessages;

namespace Game;

/// <summary>The three teams of a gem battle on their way to the winning number. It makes way for the open medals.</summary>
public class InGameGemBattleRankUI : GameNetBehaviour
{
    public InGameTeamRankItem m_BlueItem, m_RedItem, m_YellowItem;

    /// <summary>What the template writes here is the format, for the gems that win.</summary>
    public Text m_WinTip;

    string? mWinTipFormat;
    int winScore = 8;

    public static InGameGemBattleRankUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>The order of the team that is about to win; below 1 for none.</summary>
    public int TheWiningGroup { get; private set; }

    InGameTeamRankItem[] Items => field ??= [m_BlueItem, m_RedItem, m_YellowItem];

    public override void OnNameSync(RpcNameSync msg) => this.DrawSoon(Draw);

    /// <summary>Lets the team that is about to win glow, by its order; -1 is none.</summary>
    public void SetWinEffect(int teamId)
    {
        TheWiningGroup = teamId;
        for (int i = 0; i < Items.Length; i++) Items[i].ToggleEff(i + 1 == teamId);
    }

    public void ShowRankInfo(InGameTeamRankItem item, int score, int playerNum)
    {
        (item.m_SourceNumTxt.Value, item.m_PlayerNumTxt.Value) = (NumberText.Of(score), $"x{playerNum}");
        item.SetProgress(score, winScore);
    }

    public void OnRankClicked() => InGameMedalUI.Inst?.OnRankClicked();
    public void Popup(UIPopup popup) => UILobby.Current?.Popup(popup);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_WinTip.Owner.SetActive(false);
        InGameMedalUI.OnOpenMedalPanelCallback.Add(OnOpenMedalPanel);
        InGameMedalUI.OnCloseMedalPanelCallback.Add(OnCloseMedalPanel);
    }

    protected override void OnStart() => Inst = this;

    void OnOpenMedalPanel() => Owner.Scale = Vector3.Zero;
    void OnCloseMedalPanel() => Owner.Scale = Vector3.One;

    void Draw()
    {
        if (InGameSceneMP.Inst is not { } scene) return;
        Span<int> gems = stackalloc int[Items.Length], players = stackalloc int[Items.Length];
        foreach (NameInfo name in scene.AllNames.Values)
        {
            // A snake of no team need not know the goal.
            if (name.GetReservedValue((int)ParamKey.GemWinCount, 0) is > 0 and var goal) winScore = goal;
            if (name.teamOrderID < 1 || name.teamOrderID > Items.Length) continue;
            gems[name.teamOrderID - 1] += name.GetReservedValue((int)ParamKey.GemCount, 0);
            players[name.teamOrderID - 1]++;
        }
        for (int i = 0; i < Items.Length; i++) ShowRankInfo(Items[i], gems[i], players[i]);
        m_WinTip.Value = StringUtility.Format(mWinTipFormat ??= m_WinTip.Value, winScore);
        m_WinTip.Owner.SetActive(true);
    }
}
