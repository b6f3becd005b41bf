/*
 * Shows the contest's award table in several views and lets the player collect what the guild has
 * won. The row items only draw a UnionMatchAwardInfo; MatchAwardUI and UnionAwardUI filter the
 * table by court, UnionMatchAwardUI by stage. The latter keeps the server's last answer in m_Mine,
 * from which marks, buttons, rank texts and the red point are all derived, so a change to it must
 * be followed by a redraw and UpdateRedPoint.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>A range of places, and what it brings.</summary>
public class UnionAwardItem : Component
{
    public SceneObject m_Items;
    public DropItemUI m_ItemTemplate;
    public Text m_RankText;

    public UIState<PlaceMark> m_RankMarks;

    public virtual void SetInfo(UnionMatchAwardInfo row)
    {
        m_RankText.Value = row.Describe;
        m_RankMarks.State = UnionMatchUnionInfoItem.MarkOf(row.Id);
        // Zip stops at the shorter list: three ids with two counts give two tiles.
        m_Items.Fill(m_ItemTemplate, row.ItemId.Zip(row.ItemCount), static (tile, item) => tile.SetInfo(item.First, item.Second));
    }
}

/// <summary>The same, marked where the player's guild has reached it.</summary>
public class UnionMatchAwardItem : UnionAwardItem
{
    public SceneObject m_Mine;

    /// <summary>
    /// Kept from the row so that the page can compare it with the index the guild has reached.
    /// </summary>
    public int Index { get; private set; }

    public override void SetInfo(UnionMatchAwardInfo row)
    {
        base.SetInfo(row);
        Index = row.Index;
        // Clears a mark left from earlier use. IsMine(true) therefore has to come after SetInfo,
        // as in Draw.
        IsMine(false);
    }

    public void IsMine(bool mine) => m_Mine.SetActive(mine);
}

/// <summary>Binds the row of a rank's award.</summary>
public class UnionMatchAward_ItemTemplate
{
    public UnionAwardItem m_Item;

    public void Bind(CommonDataCollection args) => m_Item.SetInfo(args.Get<UnionMatchAwardInfo>("DataInfo"));
}

/// <summary>The awards of one court, those of the knockout first.</summary>
public class MatchAwardUI : Component
{
    public UIDataScrollView m_AwardView;
    public UITabPage m_AwardTabPage;

    public void SelectAreaAward(int area)
    {
        // Any value other than NormalArea is taken as KingArea, so an unknown area still gives a
        // filled list.
        if (area != UnionMatchMainUI.NormalArea) area = UnionMatchMainUI.KingArea;
        // Tabs count from 0 and areas from 1, so area 1 selects tab 0.
        m_AwardTabPage.SetSelectedTabIndex(area - 1);
        // Only types 1 and 2 are listed, and the descending order puts 2 before 1. The sort is
        // stable, so within a type the table's order remains.
        m_AwardView.SetItems(CommonDataCollection.Rows("DataInfo",
            LocalResources.UnionMatchAwardTable.Where(row => row.Area == area && row.Type is 1 or 2).OrderByDescending(static row => row.Type)));
    }
}

/// <summary>The awards of one court, as the table has them.</summary>
public class UnionAwardUI : Component
{
    public SceneObject m_Content;
    public UnionAwardItem m_AwardTemplate;
    /// <summary>
    /// Decides what OnCreated shows first; later it holds the last choice.
    /// </summary>
    public int m_TabType = UnionMatchMainUI.KingArea;

    /// <summary>
    /// Despite its name, type is compared with the row's Area. The value is used as it comes, so
    /// one that no row has leaves the list empty.
    /// </summary>
    public void ChangeTab(int type)
    {
        m_TabType = type;
        m_Content.Fill(m_AwardTemplate, LocalResources.UnionMatchAwardTable.Where(row => row.Area == type), static (item, row) => item.SetInfo(row));
    }

    protected override void OnCreated() => ChangeTab(m_TabType);
}

/// <summary>The awards of both stages, with the guild's places and a button for each.</summary>
public class UnionMatchAwardUI : UIEventListener, IExample
{
    const int c_Preliminary = 1, c_Knockout = 2;

    public Text m_PreliminaryRankText, m_KnockoutRankText;
    public UnionMatchAwardItem m_Item;
    public SceneObject m_PreliminaryList, m_KnockoutList;

    public UIState<Award> m_PreliminaryBtn, m_KnockoutBtn;
    public UITabPage m_Tab;

    /// <summary>
    /// Never null: it starts as a blank answer, so Receive can read it before the server has
    /// replied.
    /// </summary>
    HttpResponseUnionMatchAwardInfo m_Mine = new();

    /// <summary>Without an award to take it says who gets one.</summary>
    public enum Award { Take, Taken, Nothing }

    string IExample.Event => "UnionMatch:4";

    public override void OnEnterUI(int param)
    {
        // Stages after the preliminary in the enum's order open on the second tab.
        m_Tab.SetSelectedTabIndex(UnionMatchTypeManager.GetMatchType() > UnionMatchType.Preliminary ? 1 : 0);
        // Draws a blank answer first, which removes the marks of an earlier visit. A player
        // without a guild stays with this view, as nothing is requested for them.
        RefreshMyAwardIndex(new());
        if (!LocalDataCenter.InUnion) return;
        Ask();
        Opening.ListenToContest(Ask);
    }

    /// <summary>
    /// An award already taken brings only a tip. After a successful claim the flag is set on
    /// whatever m_Mine is by then, so an answer that Ask received meanwhile is updated, and the
    /// page redraws without asking again.
    /// </summary>
    public void Receive(int type)
    {
        if (type == c_Preliminary ? m_Mine.preliminaryReceive : m_Mine.knockoutReceive) UILobby.Current?.ShowTips(Localization.Lead);
        else Opening.Claim(new HttpRequestUnionMatchAward { type = type }, static answer => answer.items, () =>
        {
            (type == c_Preliminary ? ref m_Mine.preliminaryReceive : ref m_Mine.knockoutReceive) = true;
            RefreshMyAwardIndex(m_Mine);
            UpdateRedPoint();
        });
    }

    /// <summary>
    /// Runs on entering and again on contest events; each answer replaces m_Mine as a whole.
    /// </summary>
    void Ask() => Opening.Send(new HttpRequestUnionMatchAwardInfo(), answer =>
    {
        RefreshMyAwardIndex(answer);
        UpdateRedPoint();
    });

    void RefreshMyAwardIndex(HttpResponseUnionMatchAwardInfo mine)
    {
        m_Mine = mine;
        Draw(c_Preliminary, m_PreliminaryList, m_PreliminaryBtn, mine.preliminaryAwardIndex, mine.preliminaryReceive);
        Draw(c_Knockout, m_KnockoutList, m_KnockoutBtn, mine.knockoutAwardIndex, mine.knockoutReceive);
        m_PreliminaryRankText.Value = Localization.UnionMatchPreRank + Place(mine.preliminaryRank);
        m_KnockoutRankText.Value = Localization.UnionMatchknockoutRank + Place(mine.knockoutRank);

        // Ranks from 1 are shown as numbers, 0 and below as having no rank.
        static string Place(int rank) => rank < 1 ? Localization.UnionMatchNoRank : $"{rank}";
    }

    /// <summary>
    /// Fills one stage's list and sets its button from the same two values, so the mark and the
    /// button can't disagree.
    /// </summary>
    void Draw(int type, SceneObject list, UIState<Award> button, int reached, bool collected)
    {
        list.Fill(m_Item, LocalResources.UnionMatchAwardTable.Where(row => row.Type == type), (item, row) =>
        {
            item.SetInfo(row);
            item.IsMine(item.Index == reached);
        });
        // An index of 0 means no award and is tested first, so it gives Nothing whatever collected
        // says. An index of 3 gives Take until it is collected, then Taken.
        button.State = reached == 0 ? Award.Nothing : collected ? Award.Taken : Award.Take;
    }

    /// <summary>
    /// One open award is enough: a preliminary index of 3 not yet received gives 1 even if the
    /// knockout has none. With both received or both at 0 the value is 0.
    /// </summary>
    void UpdateRedPoint() => ModuleStatusTip.Inst?.SetValue(ModuleType.UNION_MATCH_AWARD,
        m_Mine is { preliminaryAwardIndex: > 0, preliminaryReceive: false } or { knockoutAwardIndex: > 0, knockoutReceive: false } ? 1 : 0, 0);
}
