/*
 * Runs the homeland page as a small state machine over m_CurrentState, and keeps the room, the
 * list of homes and the buttons in step with it. Init is called for each home handed to the room
 * and brings everything back to rest. Entering the selector or the warehouse puts the room into
 * editor mode and hides the list of homes; EnterNormalMode undoes both, and a save ends there too.
 * The shop's try-out methods change the room's layout through HomelandController. Redraws are
 * requested through TryRefreshUI and done in RefreshUI, which derives what is shown from the
 * current state.
 */
using GameMessages;
using HomelandSocial;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The states of the homeland's page: at rest, furnishing from the selector or the warehouse, and only looking.</summary>
[PerLogin]
public class HomeUI : Component
{
    /// <summary>The player has seen that there is something to sweep.</summary>
    public static bool m_HasShowedSweep;

    /// <summary>
    /// Change this only through m_CurrentState, or the enter and exit handlers are not called.
    /// </summary>
    public UIState<HomeUIState> m_EditorState;
    /// <summary>
    /// Set in Init alone; RefreshUI reads it to tell the player's own home from a visited one.
    /// </summary>
    public UIState<HomeDoors> m_SocialState;
    public FurnitureSelectorUI m_FurnitureSelectorUI;
    public FurnitureSelectorUI m_WareHouseFurnitureSelectorUI;
    public HomelandUI m_HomelandUI;

    /// <summary>Only for the owner.</summary>
    public SceneObject[] SocialOffObjects;

    /// <summary>For what can be done with the owner of another home.</summary>
    public SceneObject[] m_OwnerDoors;
    public SceneObject m_ChangePlantationButton, SocialButton, PreviewButton, HelpButton, RandomButton;
    public SceneObject? PlantRedPoint, SweepRedPoint;

    /// <summary>The escape key first closes the list of homes.</summary>
    public BackKeyButton m_BackKey;

    [NonSerialized] public ObjectCallback<HomeUIState>? OnHomelUIEnterState, OnHomelUIExitState;

    /// <summary>The list of homes had to make way for editing.</summary>
    bool m_NeedReshowSocialRank;

    public static HomeUI? Inst { get => field.IfAlive(); private set; }

    public HomeUIState m_CurrentState
    {
        get => m_EditorState.State;
        set
        {
            // Setting the same state again calls no handler. On a real change the exit handlers
            // still read the old state from m_CurrentState, and the enter handlers already read
            // the new one.
            if (value == m_CurrentState) return;
            OnHomelUIExitState?.Invoke(m_CurrentState);
            m_EditorState.State = value;
            OnHomelUIEnterState?.Invoke(value);
        }
    }

    /// <summary>
    /// Watching is not editing, although it is not rest either.
    /// </summary>
    public bool IsEditing => m_CurrentState is HomeUIState.Selector or HomeUIState.WareHouse;

    static HomelandController? Room => HomelandController.Inst;
    /// <summary>
    /// The social part counts as on until the settings are loaded and say otherwise.
    /// </summary>
    static bool IsSocialOn => Settings?.hlSocialOff != true;

    /// <summary>A home has been handed to the room.</summary>
    public void Init()
    {
        // The state goes first, so that exit handlers of the last home's state run before the
        // selectors are set up anew. Dropping the flag below keeps a list hidden during earlier
        // editing from popping up in the new home.
        m_CurrentState = HomeUIState.Normal;
        m_NeedReshowSocialRank = false;
        m_SocialState.State = m_HomelandUI.IsOwn ? HomeDoors.Own : HomeDoors.Visiting;
        // The servers know nothing of the tour's neighbour, so nobody can write or send something there.
        foreach (SceneObject door in m_OwnerDoors) door.SetActive(m_HomelandUI.m_RoleID != HomelandUI.NpcRoleID);
        m_FurnitureSelectorUI.Init();
        m_WareHouseFurnitureSelectorUI.Init();
        Room?.SetEditorMode(false);
        HomeLandSocialRanksUI.Inst?.SetOnSocialHide(OnSocialHide);
        RandomButton.SetActive(IsSocialOn);
        // A list that does not exist counts as not visible, so the buttons show.
        ShowSideButtons(HomeLandSocialRanksUI.Inst is not { visible: true });
        RefreshUI();
        ResumeTour();
    }

    public void TryRefreshUI() => this.DrawSoon(RefreshUI);

    public void ToggleSocialOffs(bool flag)
    {
        foreach (SceneObject owners in SocialOffObjects) owners.SetActive(flag);
        // Without settings the comparison is false and the button stays hidden. With an opening
        // level of 5 it appears for the owner from level 5 on.
        m_ChangePlantationButton.SetActive(flag && HomelandManager.m_HomelandLevel >= Settings?.plantationOpenLevel);
    }

    public void CheckRedPoint()
    {
        PlantRedPoint?.SetActive(HomelandHarvested > 0);
        SweepRedPoint?.SetActive(CanSweep && !m_HasShowedSweep);
    }

    /// <summary>On a new day there is litter in other homes again.</summary>
    public void RemindOfSweeping()
    {
        m_HasShowedSweep = false;
        CheckRedPoint();
    }

    static bool CanSweep => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.HOMELAND_CAN_SWEEP, 0) == true;

    public void OnSelectorBtnClicked()
    {
        ReportClickEvent("64");
        EnterSelectorMode();
    }

    public void OnWareHouseBtnClicked()
    {
        ReportClickEvent("64");
        EnterWareHouseMode();
    }

    public void EnterSelectorMode() => EnterEditorMode(HomeUIState.Selector);
    public void EnterWareHouseMode() => EnterEditorMode(HomeUIState.WareHouse);

    public void EnterNormalMode()
    {
        // The state must be at rest before ResumeTour below, which does nothing in any other
        // state.
        m_CurrentState = HomeUIState.Normal;
        Room?.SetEditorMode(false);
        // The list returns only if editing had hidden it and nothing has opened it since. The flag
        // is then cleared either way, so that one edit brings it back at most once.
        if (m_NeedReshowSocialRank && HomeLandSocialRanksUI.Inst is { visible: false }) OnSocialShow();
        m_NeedReshowSocialRank = false;
        Room?.ReturnToWhole();
        m_HomelandUI.TryRefreshUI();
        ResumeTour();
    }

    public void OnPreviewClicked() => Watch(true);
    public void OnExitPreviewClicked() => Watch(false);

    public void OnSocialShow()
    {
        if (HomeLandSocialRanksUI.Inst is not { } homes) return;
        homes.Show();
        SetVisitorOff();
        Room?.ReturnToWhole();
        // Opening the list counts as seeing the litter only if there is some. If there is none
        // yet, the flag stays false and litter that turns up later still gets its badge.
        m_HasShowedSweep |= CanSweep;
        SweepRedPoint?.SetActive(false);
    }

    public void OnSocialHide()
    {
        ShowSideButtons(true);
        // EnterEditorMode also comes through here, with its state already set, so the view is not
        // reset when the list makes way for editing.
        if (m_CurrentState == HomeUIState.Normal) Room?.ReturnToWhole();
        ResumeTour();
    }

    /// <summary>The home is at rest, and the tour points at its next door.</summary>
    public void ResumeTour()
    {
        // The page must also be the topmost in the lobby, so the tour waits while another page
        // lies over this one.
        if (m_HomelandUI.IsOwn && m_CurrentState == HomeUIState.Normal && UILobby.Current?.Top == Owner.Get<UILobbyElement>())
            NewPlayerGuideManager.ResumeHomeTour();
    }

    public void SetVisitorOff() => ShowSideButtons(false);

    public void OnFurnitureShopClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.HomeLandFurnitureShop,
        onShow: static () => UILobby.Current?.Top?.Owner.Get<HomeLandShopMainUI>()?.Init(FurnitureShopType.Home, null));

    /// <summary>Furnishes the own room anew, as one step that can be taken back.</summary>
    public bool HomelandShopTryUse(List<HomelandFurnitureItemInfo> itemsInfo, bool enterSelectorMode)
    {
        // Both checks come before any change: in another's room, or with no own home loaded, the
        // room is left as it was.
        if (Room is not { IsOwn: true } room || HomelandManager.Copy(m_HomelandUI.m_MyHomelandInfo) is not { } home) return false;
        room.SetEditorMode(true);
        room.Settle();
        // Only the copy gets the new list, so m_MyHomelandInfo keeps the layout it had.
        home.FurnitureSetList = [.. itemsInfo];
        HomelandController.SetInfo(home, LocalDataCenter.MyRoleID, enterEditorMode: true);
        if (enterSelectorMode) EnterSelectorMode();
        return true;
    }

    public bool HomelandShopTryUse(int furnitureId)
    {
        if (Room is not { IsOwn: true } room) return false;
        // Editor mode is needed for adding a piece. If that fails the room returns to the mode it
        // was in, so a failed try does not leave a resting room in editor mode.
        bool wasEditing = room.IsEditorMode;
        room.SetEditorMode(true);
        if (TryAddFurniture(furnitureId)) return true;
        room.SetEditorMode(wasEditing);
        return false;
    }

    public bool TryAddFurniture(int furnitureId) => TryAddFurniture(LocalResources.FurnitureInfoTable.Find(furnitureId));

    /// <summary>Places one piece and picks it up.</summary>
    public bool TryAddFurniture(FurnitureTableInfo? tableInfo)
    {
        // Settle is asked last, only for a known piece in a room being edited. If it refuses,
        // nothing is added and no tip is shown.
        if (tableInfo == null || Room is not { IsEditorMode: true } room || !room.Settle()) return false;
        // The limit holds only for what IsPiece accepts; other furniture passes even when the room
        // is full. A count equal to the maximum is already full, as the new piece would exceed it.
        bool full = HomelandGridManager.IsPiece(tableInfo) && room.m_FurnitureInfoList.Count >= HomelandController.m_MaxFurnituresCount;
        if (full || !room.AddFurniture(tableInfo.Id, resetSize: false, record: true))
        {
            UILobby.Current?.ShowTips(Localization.TipsNoMoreRoom);
            return false;
        }
        if (room.m_LastSetFurnitureItem is { } piece) room.SelectFurniture(piece);
        return true;
    }

    /// <param name="isBuy">1 where pieces were bought for it.</param>
    public void Save(int isBuy) => HomelandManager.Save(isBuy, () =>
    {
        UILobby.Current?.ShowTips(isBuy == 1 ? Localization.BuyAndSaved : Localization.SavedSuccess);
        NewPlayerGuideManager.Finish(GuideType.Homeland2_Save, GuideType.Homeland2_Save2);
        // Editing ends only in this callback, so the room stays in editor mode until the save
        // reports back.
        EnterNormalMode();
    });

    /// <summary>
    /// The state changes here ask m_HomelandUI to refresh, and this hook lets its refresh event
    /// redraw this page as well.
    /// </summary>
    protected override void OnCreated() => m_HomelandUI.m_OnRefreshUI += TryRefreshUI;

    protected override void OnEnabled()
    {
        Inst = this;
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, CheckRedPoint);
    }

    void EnterEditorMode(HomeUIState state)
    {
        if (!m_HomelandUI.IsOwn || Room is not { IsOwn: true } room) return;
        // The state is set before the list is hidden, because OnSocialHide acts differently at
        // rest. Going from selector to warehouse finds the list already hidden and leaves
        // m_NeedReshowSocialRank as it was.
        m_CurrentState = state;
        room.SetEditorMode(true);
        room.RevealFloor();
        if (HomeLandSocialRanksUI.Inst is { visible: true } homes)
        {
            homes.Hide();
            m_NeedReshowSocialRank = true;
            OnSocialHide();
        }
        m_HomelandUI.TryRefreshUI();
    }

    void Watch(bool watch)
    {
        m_CurrentState = watch ? HomeUIState.Watch : HomeUIState.Normal;
        Room?.ShowExpandArea(!watch);
        m_HomelandUI.TryRefreshUI();
    }

    void ShowSideButtons(bool show)
    {
        SocialButton.SetActive(show && IsSocialOn);
        PreviewButton.SetActive(show);
        HelpButton.SetActive(show);
        m_BackKey.Enabled = show;
    }

    void RefreshUI()
    {
        // The drawing comes after the request, so whether the page is still wanted is asked here
        // and not in TryRefreshUI.
        if (!HomelandUI.m_IsOpening) return;
        bool own = m_SocialState.State == HomeDoors.Own, atRest = m_CurrentState == HomeUIState.Normal;
        m_FurnitureSelectorUI.TryRefreshUI();
        m_WareHouseFurnitureSelectorUI.TryRefreshUI();
        ToggleSocialOffs(own);
        CheckRedPoint();
        // The two differ in a visited home at rest: the top right corner stays hidden there, while
        // the chat button shows.
        if (atRest && own) LobbyRightTopUI.Inst?.CancelHide();
        else LobbyRightTopUI.Inst?.ForceHide();
        if (atRest) RelayChatButton.Inst?.CancelForceHide();
        else RelayChatButton.Inst?.ForceHide();
    }
}
