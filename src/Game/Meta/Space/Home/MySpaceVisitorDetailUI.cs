/*
 * Shows who visited the player's space, with the counts for today, yesterday and in total.
 * Entering the screen empties the list and gives it a key and a loader for ranges of rows; word of
 * a new visitor later renews both list and counts. Rows travel under the name "Visitor", by which
 * the item template reads them back in Bind.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Who came to the player's space, and how many.</summary>
public class MySpaceVisitorDetailUI : UIEventListener, IExample
{
    public UIDataScrollView m_DataScrollView;
    public Text m_TodayVisitor, m_YestodayVisitor, m_TotalVisitor;

    public override void OnEnterUI(int param)
    {
        MySpaceHome.JumpToVisitorPage = false;
        ModuleStatusTip.Inst?.CloseNewVisitorTips();
        Opening.Follow(ref OnPlayerInfoChanged, ShowCounts);
        m_DataScrollView.ClearItems();
        // The same role can come more than once, so the key needs the time as well as the ID.
        m_DataScrollView.KeyOf = static row => row.Get<MyVisitorListInfo>("Visitor") is var visit ? (visit.roleID, visit.timeStamp) : default;
        // Skip counts from the head of MyVisitorList: for a start of 20 the first 20 visits are
        // passed over and the rest appended.
        m_DataScrollView.OnRequestData = (start, end) => RefreshMyVisitorList(start, end, m_DataScrollView.Loading.Guard(() =>
            m_DataScrollView.AddItems(CommonDataCollection.Rows("Visitor", MyVisitorList!.Skip(start)))));
        Opening.Listen(GameMsgUdpService.OnVisited, news =>
        {
            // The same event also brings other news, such as gifts.
            if (news != ModuleType.NEW_VISITORS) return;
            ModuleStatusTip.Inst?.CloseNewVisitorTips();
            m_DataScrollView.Renew();
            RefreshPlayerInfo();
        });
    }

    void ShowCounts()
    {
        VisitorInfo counts = PlayerInfo?.visitorInfo ?? new VisitorInfo();
        m_TodayVisitor.Value = StringUtility.FormatAmount(counts.today);
        m_YestodayVisitor.Value = StringUtility.FormatAmount(counts.yestoday);
        m_TotalVisitor.Value = StringUtility.FormatAmount(counts.total);
    }

    IEnumerable<ExampleState> IExample.States => [new("empty", () => m_DataScrollView.SetItems(CommonDataCollection.Rows<int>("Visitor", [])))];
}

public class MySpaceVisitorDetailUI_ItemTemplate
{
    public HeadItem m_Head;
    public GradeItem m_GradeItem;
    public Text m_VisitorTime;

    /// <summary>Returns the visit.</summary>
    public PlayerSpaceButton m_Return;

    public void Bind(CommonDataCollection args)
    {
        var visitor = args.Get<MyVisitorListInfo>("Visitor");
        m_Head.SetInfo(visitor.roleID, visitor.publicInfo);
        m_GradeItem.SetGrade(visitor.publicInfo?.grade ?? 0, true);
        // A visit stamped 3 seconds after UtcTimeStamp.Now would give -3 and is shown as 0.
        m_VisitorTime.Value = UITimeText.GetFormatTimeShort(Math.Max(0, UtcTimeStamp.Now - visitor.timeStamp), true);
        m_Return.SetPlayerID(visitor.roleID, -1, visitor.publicInfo);
    }
}
