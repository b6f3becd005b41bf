using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The last three rounds of the knockout, from 27 guilds to the champion.</summary>
public class KnockoutTree : Component
{
    public List<KnockoutGroup> top27, top9, top3;
    public UnionMatchUnionInfoItem champion;
}

public abstract class KnockoutBracket : UIEventListener
{
    public KnockoutTree m_Tree;

    [NonSerialized] public VoidCallback? OnSetInfo;

    List<KnockoutGroup> CurrentGroups => UnionMatchTypeManager.GetMatchType() switch
    {
        UnionMatchType.Knockout27In9 => m_Tree.top27,
        UnionMatchType.Knockout9In3 => m_Tree.top9,
        UnionMatchType.Knockout3In1 or UnionMatchType.MatchOver => m_Tree.top3,
        _ => [],
    };

    public void Gamble(int unionId) => CurrentGroups.Find(group => group.Guilds.Any(guild => guild.unionID == unionId))?.OnClickGamble();

    /// <summary>Slot i of <paramref name="winners"/> has won the group of the slots from 3i on.</summary>
    protected static void Fill(List<KnockoutGroup> groups, UnionMatchType round, UnionBaseInfo[]? slots, UnionBaseInfo?[]? winners,
        int[]? states, int first = 0)
    {
        foreach ((int i, KnockoutGroup group) in groups.Index())
            group.SetInfo(round, (slots ?? []).Skip(3 * (first + i)), winners?.ElementAtOrDefault(first + i), states?.ElementAtOrDefault(first + i) ?? 0);
    }

    protected void Draw(HttpResponseUMKnockout bracket)
    {
        Fill(m_Tree.top27, UnionMatchType.Knockout27In9, bracket.top27, bracket.top9, bracket.top9State);
        Fill(m_Tree.top9, UnionMatchType.Knockout9In3, bracket.top9, bracket.top3, bracket.top3State);
        Fill(m_Tree.top3, UnionMatchType.Knockout3In1, bracket.top3, [bracket.champion], [bracket.top1State]);
        m_Tree.champion.SetInfo(bracket.champion);
        m_Tree.champion.Owner.SetActive(m_Tree.champion.UnionInfo != null);
        OnSetInfo.Raise();
    }

    /// <summary>A round whose groups are all decided is over, whatever the clock says.</summary>
    protected void CheckMatchOver()
    {
        if (!UnionMatchTypeManager.IsMatching() || CurrentGroups.Count == 0 || !CurrentGroups.TrueForAll(static group => group.CheckMatchOver())) return;
        Store.Set(UnionMatchOverData.Key, Json.Write(UnionMatchOverData.OfThisRound()));
        Store.Flush();
        UnionMatchTypeManager.MatchOverEarly = true;
        UnionMatchTypeManager.OnMatchOverEarly.Raise();
    }
}

/// <summary>The bracket on the page of the stages.</summary>
public class KnockoutUI : KnockoutBracket
{
    public UnionMatchUI m_UnionMatchUI;

    protected override void OnEnabled()
    {
        Draw(new());
        UnionMatchGambleRank.RefreshGambleRecord();
        this.WhileShown().Listen(ref m_UnionMatchUI.OnMatchOver, Refresh);
        this.WhileShown().Listen(ref m_UnionMatchUI.OnMatchBegin, Refresh);
        Refresh();
    }

    void Refresh() => this.WhileShown().Send(new HttpRequestUnionMatchKnockout(), answer =>
    {
        UnionMatchKnockoutGroups = answer;
        Draw(new() { top27 = answer.top27, top9 = answer.top9, top3 = answer.top3, champion = answer.champion });
        CheckMatchOver();
    });
}

/// <summary>The bracket's own page. The first round has too many guilds for one view, and is shown a third at a time.</summary>
public class KnockoutNewUI : KnockoutBracket, IExample
{
    const string c_Thirds = "ABC", c_Total = "Z", c_Selected = "X";

    public List<KnockoutGroup> top27_s;

    /// <summary>The three thirds, and then the total view.</summary>
    public UITabPage m_GroupTab;

    public UIState<View> m_MainGroupStates;
    public SceneObject m_GambleRankBtn;

    /// <summary>Null until the first answer has chosen the view.</summary>
    string? m_CurrTab;
    int m_Third;

    public enum View { Third, Tree }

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
        if (UmBasicInfo?.mInfoRef == true || UtcTimeStamp.Now >= UnionMatchTypeManager.EndOf(UnionMatchTypeManager.GetMatchInfo())) ReqRequestData();
    });

    void ReqRequestData() => Opening.Send(new HttpRequestUMKnockout(), answer =>
    {
        UnionMatchTypeManager.RefreshMatchInfo();
        (UMKnockout, UnionMatchKnockoutGroups) = (answer, new() { top27 = answer.top27, top9 = answer.top9, top3 = answer.top3, champion = answer.champion });
        int own = LocalDataCenter.InUnion ? Array.FindIndex(answer.top81 ?? [], static guild => LocalDataCenter.IsMyUnion(guild.unionID)) : -1;
        Refresh(m_CurrTab ??= answer.state >= 2 ? c_Total : own is >= 0 and < 81 ? $"{c_Thirds[own / 27]}" : c_Selected);
    });

    void Refresh(string tab)
    {
        HttpResponseUMKnockout bracket = UMKnockout ?? new();
        if (c_Thirds.IndexOf(tab, StringComparison.Ordinal) is >= 0 and var third) m_Third = third;
        m_MainGroupStates.State = tab == c_Total ? View.Tree : View.Third;
        m_GroupTab.SetSelectedTabIndex(tab == c_Total ? c_Thirds.Length : m_Third);
        Fill(top27_s, UnionMatchType.Knockout81In27, bracket.top81, bracket.top27, bracket.top27State, m_Third * top27_s.Count);
        m_GambleRankBtn.SetActive(UnionMatchTypeManager.HasCome(UnionMatchType.Knockout27In9));
        Draw(bracket);
    }
}
