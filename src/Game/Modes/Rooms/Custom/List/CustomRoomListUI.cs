using GameMessages;
using LightUI;

namespace Game;

/// <summary>The custom rooms that others have opened: page by page, filtered or searched, with the chosen one on a card beside them.</summary>
public partial class CustomRoomListUI : UIEventListener, IExample
{
    public enum Way { None, EnterBtn, WitnessBtn }
    public enum Rooms { Listed, Nobody }
    enum Filter { All, Waiting, Official }

    const float c_DoubleClick = .5f, c_RefreshRests = 3;
    const int c_Help = 1013;

    public InputField m_SearchInput;
    public Button m_RefreshBtn;
    public Dropdown m_FilterRoomDropdown;

    /// <summary>Leads from a search back to all rooms.</summary>
    public SceneObject m_SearchReturnContainer;
    public UIDataScrollView m_UIDataScrollView;
    public UIDataBinder m_CustomRoomInfoUI;
    public CommonHelpPopupUI m_CommonHelpPopupUI;

    /// <summary>The button that leads into the chosen room.</summary>
    public UIState<Way> m_ButtonState;
    public UIState<Rooms> m_EmptyTipsState;

    /// <summary>Rooms in a page, and seconds until the first is fetched anew.</summary>
    public int m_PullCount = 20, m_RefreshTime = 20;
    public CustomRoomType m_RoomType;

    static CustomRoomListUI? s_Inst;
    readonly List<CustomRoomInfo> m_RoomLists = [];

    /// <summary>What the rooms were searched for; empty for all.</summary>
    string m_Search = "";
    Filter m_ShowValid;
    bool m_PullAll, needRefresh;
    int m_SelectedID;
    double m_LastSelectedTime;

    public static CustomRoomListUI? Inst => s_Inst.IfAlive();

    IEnumerable<ExampleState> IExample.States =>
    [
        new("playing", () => SetSelectedID(m_RoomLists.First(static room => room.roomStatus != 0).roomID, false)),
        new("official", FlagExamples) { MadeUp = true },
        new("empty", () => OnQueryCustomRooms([], "", replaces: true)),
    ];

    public int GetSelectedID() => m_SelectedID;

    public CustomRoomInfo? GetCustomRoom(int id) => m_RoomLists.Find(room => room.roomID == id);

    /// <summary>A second click on the chosen room enters or watches it.</summary>
    public void SetSelectedID(int value, bool isClick)
    {
        double since = Clock.RealTime - m_LastSelectedTime;
        bool twice = isClick && value == m_SelectedID && since <= c_DoubleClick;
        (m_SelectedID, m_LastSelectedTime) = (value, isClick && !twice ? Clock.RealTime : double.MinValue);
        CustomRoomInfo? room = GetCustomRoom(value);
        m_CustomRoomInfoUI.Args = CustomRoomInfoUI.About(room, inRoom: false);
        m_ButtonState.State = room == null ? Way.None : room.roomStatus != 0 ? Way.WitnessBtn : Way.EnterBtn;
        m_UIDataScrollView.UpdateContent();
        if (!twice) return;
        Debugger.Log($"Double Click:{since}");
        if (m_ButtonState.State == Way.EnterBtn) OnEnterRoomClicked();
        else OnWitnessClicked();
    }

    /// <summary>Where there is no official room, the list stays as it is.</summary>
    public void OnFilterChanged(int value)
    {
        if ((Filter)value == Filter.Official && !m_RoomLists.Exists(static room => Passes(room, Filter.Official)))
        {
            UILobby.Current?.ShowTips(Localization.NoOfficialRooms);
            SetFilter(m_ShowValid);
            return;
        }
        SetFilter((Filter)value);
        m_UIDataScrollView.ResetContentPosition();
        ShowRooms(select: -1);
    }

    public void OnSearchClick()
    {
        if (m_SearchInput.Value.Trim() is not "" and var search) Reload(search);
        else UILobby.Current?.ShowTips(Localization.TipsEmptyRoomInfo);
    }

    /// <summary>Begins anew, with all rooms. The scroll view then asks for the first page.</summary>
    public void JustRefresh()
    {
        this.RenewScope();
        this.WhileShown().Cancel(RefreshFirstPage);
        StopWitness();
        m_Search = "";
        m_SearchInput.Value = "";
        m_PullAll = false;
        needRefresh = false;
        m_SearchReturnContainer.SetActive(false);
        m_EmptyTipsState.State = Rooms.Listed;
        SetFilter(Filter.All);
        m_RoomLists.Clear();
        m_UIDataScrollView.ClearItems();
        SetSelectedID(0, false);
    }

    public void OnRefreshClicked()
    {
        JustRefresh();
        m_RefreshBtn.Interactable = false;
        Opening.After(c_RefreshRests, () => m_RefreshBtn.Interactable = true);
    }

    public void OnRuleButtonClicked() => CommonHelpPopupUI.Show(m_CommonHelpPopupUI, c_Help, true, true, null);

    public override void OnEnterUI(int param)
    {
        (s_Inst, m_RefreshBtn.Interactable) = (this, true);
        m_UIDataScrollView.OnRequestData = (_, _) => QueryCustomRooms(m_Search, m_RoomLists.Count, replaces: false);
        JustRefresh();
    }

    public override void OnExitUI()
    {
        this.RenewScope();
        this.WhileShown().Cancel(RefreshFirstPage);
        StopWitness();
    }

    public override void OnComeBackUI()
    {
        if (needRefresh) JustRefresh();
        else PlanRefresh();
    }

    static bool Passes(CustomRoomInfo room, Filter filter) => filter switch
    {
        Filter.Waiting => room.roomStatus == 0,
        Filter.Official => room.roomFlag == (int)CustomRoomFlag.OFFICIAL_BATTLE,
        _ => true,
    };

    void SetFilter(Filter filter) => m_FilterRoomDropdown.SetSilently((int)(m_ShowValid = filter));

    /// <summary>In silence, or it would take a click that comes just then. It replaces all rooms by the first, so who reads further down is left alone.</summary>
    void RefreshFirstPage()
    {
        if (m_UIDataScrollView.FirstIndexInView > 0)
        {
            PlanRefresh();
            return;
        }
        m_UIDataScrollView.HasReachedEnd = true;
        this.RenewScope().SendNoWait(Page("", 0), answer => OnQueryCustomRooms(answer.infos ?? [], "", replaces: true), KeepRooms);
    }

    /// <summary>No further page is asked for meanwhile: it would take the place of this request.</summary>
    void Reload(string search)
    {
        m_UIDataScrollView.HasReachedEnd = true;
        QueryCustomRooms(search, 0, replaces: true);
    }

    void QueryCustomRooms(string search, int start, bool replaces) => this.RenewScope().Send(Page(search, start), answer =>
        OnQueryCustomRooms(answer.infos ?? [], search, replaces), replaces ? KeepRooms : null);

    HttpRequestGetCustomRoomLists Page(string search, int start) =>
        new() { roomType = (int)m_RoomType, search = search, start = start, end = start + m_PullCount - 1 };

    void OnQueryCustomRooms(CustomRoomInfo[] rooms, string search, bool replaces)
    {
        if (replaces && search != "" && rooms.Length == 0)
        {
            UILobby.Current?.ShowTips(Localization.TipsRoomInvalid);
            KeepRooms();
            return;
        }
        if (replaces)
        {
            m_RoomLists.Clear();
            m_UIDataScrollView.ResetContentPosition();
            // What was searched for must not be hidden. A list that only renews itself keeps the player's choice.
            if (search != "") SetFilter(Filter.All);
        }
        int known = m_RoomLists.Count;
        // Rooms come and go between two pages, so one may be in both.
        m_RoomLists.AddRange([.. rooms.Where(room => room != null && GetCustomRoom(room.roomID) == null)]);
        (m_Search, m_PullAll) = (search, rooms.Length < m_PullCount - 1 || m_RoomLists.Count == known);
        Debugger.Log($"OnQueryCustomRooms m_RoomLists.Count:{m_RoomLists.Count}");
        m_SearchReturnContainer.SetActive(search != "");
        ShowRooms(select: m_SelectedID);
        PlanRefresh();
    }

    void KeepRooms()
    {
        m_UIDataScrollView.HasReachedEnd = m_PullAll;
        PlanRefresh();
    }

    /// <param name="select">The first room is chosen where this one isn't shown.</param>
    void ShowRooms(int select)
    {
        List<CustomRoomInfo> shown = m_RoomLists.FindAll(room => Passes(room, m_ShowValid));
        m_UIDataScrollView.SetItems(CommonDataCollection.Rows(nameof(CustomRoomInfo), shown));
        m_UIDataScrollView.HasReachedEnd = m_PullAll;
        m_EmptyTipsState.State = shown.Count == 0 ? Rooms.Nobody : Rooms.Listed;
        SetSelectedID((shown.Find(room => room.roomID == select) ?? shown.FirstOrDefault())?.roomID ?? -1, false);
    }

    void PlanRefresh()
    {
        this.WhileShown().Cancel(RefreshFirstPage);
        if (m_Search == "") this.WhileShown().After(m_RefreshTime, RefreshFirstPage);
    }

    void FlagExamples()
    {
        (m_RoomLists[0].roomFlag, m_RoomLists[1].roomFlag, m_RoomLists[2].roomFlag) = (2, 2, 1);
        ShowRooms(select: m_RoomLists[1].roomID);
    }
}
