using GameMessages;
using HomelandSocial;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page over the room. It loads a home, the player's own or another's, hands it to the room, and leads to all around it.</summary>
[PerLogin]
public partial class HomelandUI : UIEventListener, IUnsavedWork
{
    /// <summary>The neighbour who only exists for the tutorial.</summary>
    public const uint NpcRoleID = uint.MaxValue;

    public static HomeLandJump JumpTo;
    public static bool m_IsOpening;

    static HomelandUI? s_Inst;

    public HomeUI m_HomeUI;
    public PlayerInfoUI m_PlayerInfoUI;
    public PlayerSpaceButton m_PlayerSpaceButton;
    public FollowStateItem? m_FollowStatus;
    public Graphic m_FurnitureShopButtonBG;
    public Button m_HomelandGradeButton;
    public SceneObject? m_SelectorButton;

    /// <summary>Covers the island until the first home is there.</summary>
    public SceneObject m_LoadingUI;

    /// <summary>Takes all presses while the room is filled.</summary>
    public SceneObject m_Mask;

    /// <summary>The tour's fingers for the three piles of litter.</summary>
    public NewPlayerBridge[] m_NewPlayerSweep;

    public HomeLandSocialRanksUI m_SocialPrefab;
    public UIPopup m_HomelandExpandUI, m_HomelandMessageUI;
    public HomelandFirstRewardUI m_HomelandFirstRewardUI;
    public HomeLandShopAddWishUI m_HomeLandShopAddWishUI;
    public HLAddRecmd2WishConfirmUI m_HLAddRecmd2WishConfirmUI;

    /// <summary>Whose home is shown or on its way.</summary>
    [NonSerialized] public uint m_RoleID;

    /// <summary>As last loaded or saved; it is kept while the page is closed.</summary>
    [NonSerialized] public HttpResponseHomelandInfo? m_MyHomelandInfo;
    [NonSerialized] public HttpResponseHomelandInfo? m_CurrentHomelandInfo;
    [NonSerialized] public VoidCallback? m_OnRefreshUI;

    /// <summary>How many piles in the homes of others still pay today; null until a home has come.</summary>
    public int? SweepsLeft { get; private set; }

    /// <summary>The page's parts are set up for the home that was asked for last.</summary>
    bool m_Initialize;
    bool m_CloseMark;

    public static HomelandUI? Inst => s_Inst.IfAlive();
    public static uint m_CurrentOpenRoleID => Inst?.m_RoleID ?? 0;

    public bool IsOwn => LocalDataCenter.IsMyRoleID(m_RoleID);
    public bool HasUnsavedWork => m_HomeUI.IsEditing && !IsAsSaved;
    public string LeaveQuestion => Localization.MsgBoxCancelHomelandEditor;

    HomeLandSocialRanksUI? Social => HomeLandSocialRanksUI.GetInstance(m_SocialPrefab, Owner);

    /// <summary>Opens a player's home; 0 is the own.</summary>
    public static void Start(HomeLandJump f, uint uid)
    {
        JumpTo = f;
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Homeland, subModule: unchecked((int)uid));
    }

    public static uint GetCurrentUserID() => m_CurrentOpenRoleID;

    public override void OnEnterUI(int param)
    {
        uint roleID = param == 0 ? LocalDataCenter.MyRoleID : unchecked((uint)param);
        bool first = LocalDataCenter.IsMyRoleID(roleID) && !IsOpenHomeland;
        // Whoever moves in by another door than the lobby's is shown around too.
        if (first) NewPlayerGuideManager.Finish(GuideType.Homeland2_Open);
        TakeRoom();
        (m_IsOpening, m_CloseMark, isChangeUser) = (true, false, false);
        HomelandFurnitureJunkManager.Show(false);
        m_PlayerInfoUI.Owner.SetActive(false);
        m_LoadingUI.SetActive(true);
        m_HomeUI.m_CurrentState = HomeUIState.Normal;
        Opening.Listen(ref HomelandController.OnSetAllFurnitureStart, ShowMask);
        Opening.Listen(ref HomelandController.OnSetAllFurnitureEnd, HideMask);
        Opening.Listen(ref OnFurnitureOwnChanged, TryRefreshUI);
        Init(roleID);
        ReportClickEvent("62");
        RestShopButton(.8f);
        if (first) HomelandFirstRewardUI.ShowUI(m_HomelandFirstRewardUI);
    }

    public override void OnComeBackUI()
    {
        RestShopButton(.5f);
        m_IsOpening = true;
        if (TakeRoom()) Init(m_RoleID);
        ShowIsland();
        if (m_CurrentHomelandInfo != null && m_Initialize && HomelandController.Inst is { ShownRoleID: 0 }) ShowAgain(m_CurrentHomelandInfo);
        TryRefreshUI();
        m_HomeUI.ResumeTour();
        if (m_CloseMark) OnCloseClicked();
    }

    /// <summary>Whether another page like this had the one room meanwhile. It may have shown another home, or changed the own.</summary>
    bool TakeRoom()
    {
        if (s_Inst == this) return false;
        (s_Inst, m_MyHomelandInfo) = (this, null);
        HomeLandSocialRanksUI.ReleaseInstance();
        return true;
    }

    public override void OnExitUI()
    {
        LeaveNeighbour();
        HomelandController.Inst?.Close();
        m_IsOpening = false;
        m_RoleID = 0;
        m_CurrentHomelandInfo = null;
        LobbyRightTopUI.Inst?.ShowSwitch(false);
        LobbyRightTopUI.Inst?.CancelHide();
        RelayChatButton.Inst?.CancelForceHide();
        ChangeBackGround.Inst?.ChangeResidentBackGround((int)BackGroundGroupType.Lobby, noFade: true);
        if (HomeLandSocialRanksUI.Inst != null) HomeLandSocialRanksUI.ReleaseInstance();
    }

    /// <summary>A popup that lies above is closed first, and the page when it comes back.</summary>
    public void OnCloseClicked()
    {
        m_CloseMark = true;
        Owner.Get<UIPage>()?.GoBack();
    }

    public void TryRefreshUI() => this.DrawSoon(RefreshUI);
    public void LoadingEnd() => m_LoadingUI.SetActive(false);

    public void OnChangePlantationClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.PlantationMain);
    public void OnGradeClick() => HomelandGradeUI.Show();
    public void OnWishListClick() => HomeLandWishListUI.Show();
    public void OnInformClick() => HomelandMessageUI.Show(m_HomelandMessageUI);

    public void OnExpandClicked()
    {
        if (m_MyHomelandInfo is not { size: > HomelandAreaSize.None and < HomelandAreaSize.Max } home || m_HomeUI.IsEditing) return;
        HomelandAreaSize next = home.size + 1;
        HomelandExpandUI.Show(m_HomelandExpandUI, next, () =>
        {
            m_MyHomelandInfo.size = next;
            HomelandManager.ExtendWishedPlan();
            ResetHomeland(null);
            UILobby.Current?.GoBack();
        });
    }

    /// <summary>Offers to put something on the wish list; false where it is there already.</summary>
    public bool TryEnterWise(HomeLandShopItem m_ShopItem, VoidCallback? onEnterCallBack)
    {
        if (HomelandManager.IsFurnitureInWishList(m_ShopItem)) return false;
        if (m_ShopItem.isRecommond) HLAddRecmd2WishConfirmUI.Show(m_HLAddRecmd2WishConfirmUI, () =>
            HomelandManager.AddRecommendWishList(m_ShopItem.Id, Wished));
        else HomeLandShopAddWishUI.Show(m_HomeLandShopAddWishUI, m_ShopItem.Id, count => HomelandManager.AddFurnitureWishList(m_ShopItem.Id, count, Wished));
        return true;

        void Wished()
        {
            UILobby.Current?.ShowTips(Localization.HLShopAdd2WishList);
            TryRefreshUI();
            onEnterCallBack?.Invoke();
        }
    }

    protected override void OnCreated() => new UIScope(this).Listen(ref OverDayChecker.OnOverDay, BeginDay);

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref HomelandController.OnExpendClickedCallBack, OnExpandClicked);
        shown.Listen(ref HomelandFurnitureJunkManager.m_JunkClickedCallBack, OnJunkClicked);
    }

    /// <summary>A new day brings new litter, and new sweeps, also while the page is closed.</summary>
    void BeginDay()
    {
        SweepsLeft = Settings?.totalSweepCount;
        HomeLandSocialRanksUI.Inst?.RefreshCleanCount();
        m_HomeUI.RemindOfSweeping();
        uint owner = m_RoleID;
        if (owner is 0 or NpcRoleID) return;
        Opening.SendNoWait(new HttpRequestHomelandJunkInfo { targetId = owner }, answer =>
        {
            if (owner != m_RoleID) return;
            m_CurrentHomelandInfo?.junkList = answer.junkList ?? [];
            TryRefreshUI();
        });
    }

    void ShowMask() => m_Mask.SetActive(true);

    void HideMask()
    {
        m_Mask.SetActive(false);
        TryRefreshUI();
    }

    /// <summary>So that the second of two quick clicks doesn't open the shop.</summary>
    void RestShopButton(float seconds)
    {
        m_FurnitureShopButtonBG.Enabled = false;
        Opening.Cancel(SetHomeListener);
        Opening.After(seconds, SetHomeListener);
    }

    void SetHomeListener() => m_FurnitureShopButtonBG.Enabled = true;

    static void ShowIsland()
    {
        LobbyRightTopUI.Inst?.ShowSwitch(true);
        ChangeBackGround.Inst?.ChangeResidentBackGround((int)BackGroundGroupType.Homeland, noFade: false);
        HomelandController.Inst?.Scrollable = true;
    }

    void RefreshUI()
    {
        if (m_CurrentHomelandInfo is not { } home || home.IsNull()) return;
        uint owner = HomelandController.m_RoleID;
        bool own = LocalDataCenter.IsMyRoleID(owner);
        if (own) home.publicInfo = PlayerInfo?.publicInfo ?? home.publicInfo;
        HomelandFurnitureJunkManager.Inst?.SetInfo(home, !own);
        if (owner == NpcRoleID) PointAtLitter(home);
        m_PlayerInfoUI.UseOtherPlayerInfo(home.publicInfo, owner);
        m_PlayerSpaceButton.SetPlayerID(owner, -1, home.publicInfo);
        m_PlayerSpaceButton.Owner.Get<Button>()?.Enabled = owner != NpcRoleID;
        m_SelectorButton?.SetActive(Settings?.homelandSpecialModeOpenLevel is { } level and not -1 && HomelandManager.m_HomelandLevel >= level);
        m_OnRefreshUI.Raise();
    }
}
