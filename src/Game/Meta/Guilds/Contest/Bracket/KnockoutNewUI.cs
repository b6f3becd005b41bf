using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The bracket's own page. The first round has too many guilds for one view, and is shown a third at a time.</summary>
public class KnockoutNewUI : KnockoutBracket, IExample
{
    const string c_Thirds = "ABC", c_Total = "Z", c_Selected = "X";

    /// <summary>The servers' stage from which on the total view's rounds are played, and the one in which the champion is known.</summary>
    const int c_TreeBegins = 2, c_Decided = 5;

    public List<KnockoutGroup> top27_s;

    /// <summary>The three thirds, and then the total view.</summary>
    public UITabPage m_GroupTab;

    /// <summary>On each tab: whether the contest is at its rounds now.</summary>
    public List<UIStateItem> m_TabIcons;

    public UIState<View> m_MainGroupStates;
    public SceneObject m_GambleRankBtn;

    /// <summary>Null until the first answer has chosen the view.</summary>
    string? m_CurrTab;
    int m_Third;

    public enum View { Third, Tree }
    public enum Stage { None, Now, Over }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("first", () => ChangeTab("B")), new("rematch", () => ChangeTab("A"), "UnionMatch:Rematch"), new("undecided", () =>
            ChangeTab("A"), "UnionMatch:NoWinner"),
        new("over", () => ChangeTab(c_Total), "UnionMatch:4"),
    ];

    public override void OnEnterUI(int param)
    {
        (m_CurrTab, UMKnockout) = (null, null);
        Refresh(c_Selected);
        UnionMatchGambleRank.RefreshGambleRecord();
        ReqRequestData();
        Opening.ListenToContest(ReqRequestData);
    }

    public void ChangeTab(string tab) => Refresh(m_CurrTab = tab.ToUpperInvariant());

    public void GotoMatchRoomUI()
    {
        if (UnionMatchRoomNewUI.Inst != null) Owner.Get<UIPage>()!.GoBack();
        else UnionMatchMainUI.TryEnterRoom(UnionMatchMainUI.GotoMatchUI);
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnUnionMatchBasicInfoRef, () =>
    {
        if (UmBasicInfo?.mAwardRef == true) UnionMatchNewManager.GetResult();
    });

    void ReqRequestData() => Opening.Send(new HttpRequestUMKnockout(), answer =>
    {
        UnionMatchTypeManager.RefreshMatchInfo();
        (UMKnockout, UnionMatchKnockoutGroups) = (answer, new() { top27 = answer.top27, top9 = answer.top9, top3 = answer.top3, champion = answer.champion });
        int own = LocalDataCenter.InUnion ? Array.FindIndex(answer.top81 ?? [], static guild => LocalDataCenter.IsMyUnion(guild.unionID)) : -1;
        Refresh(m_CurrTab ??= answer.state >= c_TreeBegins ? c_Total : own is >= 0 and < 81 ? $"{c_Thirds[own / 27]}" : c_Selected);
    });

    void Refresh(string tab)
    {
        HttpResponseUMKnockout bracket = UMKnockout ?? new();
        if (c_Thirds.IndexOf(tab, StringComparison.Ordinal) is >= 0 and var third) m_Third = third;
        m_MainGroupStates.State = tab == c_Total ? View.Tree : View.Third;
        m_GroupTab.SetSelectedTabIndex(tab == c_Total ? c_Thirds.Length : m_Third);
        Fill(top27_s, UnionMatchType.Knockout81In27, bracket.top81, bracket.top27, bracket.top27State, m_Third * top27_s.Count);
        m_GambleRankBtn.SetActive(UnionMatchTypeManager.HasCome(UnionMatchType.Knockout27In9));
        ShowStage(bracket.state);
        Draw(bracket);
    }

    void ShowStage(int state)
    {
        Stage thirds = state == 0 ? Stage.None : state < c_TreeBegins ? Stage.Now : Stage.Over;
        Stage tree = state < c_TreeBegins ? Stage.None : state < c_Decided ? Stage.Now : Stage.Over;
        foreach ((int tab, UIStateItem icon) in m_TabIcons.Index()) icon.By<Stage>().State = tab < c_Thirds.Length ? thirds : tree;
    }
}
