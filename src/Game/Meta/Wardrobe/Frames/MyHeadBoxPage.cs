/*
 * Lists the picture frames and lets the player try, wear or take off the selected one. Enabling
 * the page sorts the frames, fills the scroll view and raises the static OnSelectItem, which the
 * page itself answers in SelectBox and the cells in ShowSelected. Validate then derives the
 * buttons and the time text from PlayerInfo, and runs again each second and whenever the player's
 * data changes. Marks for new frames arrive later from the servers and cause a second fill.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The frames for the player's picture: each can be tried on it, and those that are owned worn.</summary>
[PerLogin]
public class MyHeadBoxPage : UIEventListener
{
    /// <summary>What can be done with the selected frame.</summary>
    public enum Choice { Wear, TakeOff, NotOwned, Expired }

    const string HEAD_BOX_USE_TIMES = "HEAD_BOX_USE_TIMES";

    /// <summary>In the request that changes the picture.</summary>
    const int c_FrameType = 2;

    /// <summary>Selects a frame; the page and every cell hear it.</summary>
    public static ObjectCallback<HeadBoxTableInfo>? OnSelectItem;

    public UIDataScrollView m_UIDataScrollView;
    public RemoteTexture m_Icon;
    public ShowVipInfo m_Head;

    public UIState<Choice> m_State;
    public Text m_NameTxt, m_Desc, m_ExpiredTime;

    /// <summary>
    /// Sorted only when the page is enabled, so wearing another frame doesn't move the rows under
    /// the player's finger.
    /// </summary>
    List<HeadBoxTableInfo> m_AllHeadBoxList = [];

    /// <summary>Those that the player hasn't looked at yet.</summary>
    List<RedPointItemInfo> m_Marks = [];

    /// <summary>
    /// Set by SelectBox in answer to OnSelectItem. Raise that event to select a frame, otherwise
    /// the cells would not follow.
    /// </summary>
    public HeadBoxTableInfo? m_SelectInfo { get; private set; }

    /// <summary>
    /// 0 when no frame is worn or the player's data isn't there yet; Unload sends the same 0.
    /// </summary>
    static int WornID => PlayerInfo?.publicInfo?.curHeadBox ?? 0;

    /// <summary>
    /// Counted in the local preferences under the prefix with the frame's id, so frame 12 has the
    /// key HEAD_BOX_USE_TIMES12. Sort puts higher counts first among frames that are otherwise
    /// equally owned.
    /// </summary>
    public static int GetHeadBoxUseTimes(int boxID) => GetPrefValueInt(HEAD_BOX_USE_TIMES + boxID);
    public static void AddHeadBoxUseTimes(int boxID) => SetPrefValue(HEAD_BOX_USE_TIMES + boxID, GetHeadBoxUseTimes(boxID) + 1);

    /// <summary>The worn one, the player's own with their favourites first, and then what is on sale, the latest first.</summary>
    public static List<HeadBoxTableInfo> Sort(IEnumerable<HeadBoxTableInfo> boxes) => [.. boxes
        .OrderByDescending(static box => (box.Id == WornID, IsOwnedHeadBox(box.Id, includeTimeOut: true), IsOwnedHeadBox(box.Id, includeTimeOut: false),
            GetHeadBoxUseTimes(box.Id), box.OutOfPrintTime == -1 || box.OutOfPrintTime > UtcTimeStamp.Now, box.StartTimeStamp))
        .ThenBy(static box => box.Id)];

    public RedPointItemInfo? FindRedPointInfo(int id) => m_Marks.Find(mark => mark.itemID == id);

    public void Using() => ChangeHead(m_SelectInfo?.Id ?? 0);
    public void Unload() => ChangeHead(0);

    /// <summary>
    /// Without a selection, the next opening starts on the first row. Merely enabling the page
    /// again keeps the selection, as UpateData prefers it.
    /// </summary>
    public override void OnExitUI() => m_SelectInfo = null;

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        // Must come before UpateData, whose first selection reaches the page only through this
        // event.
        shown.Listen(ref OnSelectItem, SelectBox);
        shown.Listen(ref OnPlayerInfoChanged, Validate);
        shown.Every(1, 1, Validate);
        m_Icon.SetTexture(PlayerInfo?.publicInfo?.icon, null);
        (m_AllHeadBoxList, m_Marks) = (Sort(LocalResources.GetAllHeadBoxList()), []);
        m_UIDataScrollView.ClearItems();
        UpateData();
        if (HeadPortraiPanel.HasNewHeadBox)
            LocalDataCenter.RefreshRedPointModuleInfo(ModuleType.NEW_HEAD_BOX, 0, shown.Guard<HttpResponseRedPointModuleInfo>(ShowMarks));
    }

    void ShowMarks(HttpResponseRedPointModuleInfo answer)
    {
        m_Marks = [.. answer.items ?? []];
        // The rows are bound anew to get their marks. This also selects the same frame again, and
        // only now, with the marks known, can SelectBox report that frame as seen.
        UpateData();
        int first = m_AllHeadBoxList.FindIndex(box => FindRedPointInfo(box.Id) != null);
        // -1 means that no listed frame is marked, and 0 is at the top already.
        if (first > 0) m_UIDataScrollView.ScrollToItem(first, tween: false);
    }

    void UpateData()
    {
        m_UIDataScrollView.SetItems(CommonDataCollection.Rows(m_AllHeadBoxList, box => CommonDataCollection.Of("Info", box).With("Page", this)));
        // The worn one stands first.
        if ((m_SelectInfo ?? m_AllHeadBoxList.FirstOrDefault()) is { } box) OnSelectItem?.Invoke(box);
        // SelectBox has run within the Invoke above, so this is null only when there was no frame
        // to select.
        m_State.m_Widget.Owner.SetActive(m_SelectInfo != null);
    }

    void SelectBox(HeadBoxTableInfo info)
    {
        m_SelectInfo = info;
        RefreshRedPointInfo(info.Id);
        m_Head.SetIconBox(info.Id);
        (m_NameTxt.Value, m_Desc.Value) = (info.Name, info.Desc);
        Validate();
    }

    void RefreshRedPointInfo(int id)
    {
        if (FindRedPointInfo(id) is { } mark) LocalDataCenter.SetRedPointModuleInfo(ModuleType.NEW_HEAD_BOX, 0, [mark], () => RemoveRedPointInfo(id));
    }

    void RemoveRedPointInfo(int id)
    {
        // Frames can be selected twice before the first answer arrives. The second answer then
        // removes nothing, and so doesn't clear the module's status again.
        if (m_Marks.RemoveAll(mark => mark.itemID == id) > 0 && m_Marks.Count == 0) ModuleStatusTip.Inst?.ClearStatus(ModuleType.NEW_HEAD_BOX, 0);
    }

    void Validate()
    {
        HeadBoxInfo? owned = ArrayUtility.Find(PlayerInfo?.headBoxesOwned, box => box.id == m_SelectInfo?.Id);
        // The order matters: a worn frame whose time has run out counts as Expired, not as
        // TakeOff. Without a selection no id matches, which gives NotOwned.
        m_State.State = owned switch
        {
            null => Choice.NotOwned,
            { expiredTimeLeft: 0 } => Choice.Expired,
            { id: var id } when id == WornID => Choice.TakeOff,
            _ => Choice.Wear,
        };
        m_ExpiredTime.Value = owned?.expiredTimeLeft switch
        {
            null or 0 => "",
            < 0 => Localization.HeadBoxText2,
            int left => StringUtility.Format(Localization.HeadBoxText, UITimeText.GetFormatTimeShort2(left, false)),
        };
    }

    /// <summary>0 takes the frame off.</summary>
    static void ChangeHead(int id) => GameHttpManager.Inst?.Send(new HttpRequestChangePlayerIcon { id = id, type = c_FrameType }, _ =>
    {
        // Changed before the event is raised, because Validate and the cells' ShowState read the
        // worn frame from here.
        PlayerInfo?.publicInfo.curHeadBox = id;
        AddHeadBoxUseTimes(id);
        OnPlayerInfoChanged.Raise();
    }, static () => UILobby.Current?.ShowTips(Localization.ChangeSuccess));
}
