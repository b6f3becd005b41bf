using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The wardrobe: its five tabs, and the skin that is selected in all of them.</summary>
[PerLogin]
public partial class GarderobeUI : UIEventListener
{
    /// <summary>The skin that the tabs work on; 0 while the wardrobe is closed.</summary>
    public static int m_NowSelectingSkinID;

    /// <summary>The skin on which the evolution tab opens next.</summary>
    public static int m_ForceJumpToSkin;

    /// <summary>Where it opens next.</summary>
    public static GarderobeTabIndex m_DefaultSelectIndex;
    public static int m_DefaultClothSubID;

    /// <summary>What the player was led here for, until a tab has opened on it.</summary>
    static DropItem? s_Wanted;

    /// <summary>The skins that its tabs showed when another screen was opened above, which may have been the wardrobe again.</summary>
    (int Selected, int Carousel, int Evolution) m_LeftSkins;

    /// <summary>When it last looked whether something on loan has ended.</summary>
    int m_LoansKnownAt;

    /// <summary>How far the lobby's background stands aside for clothes, pendants and ornaments.</summary>
    public float m_PanBackgroundOffset;
    public UITabPage m_UITabPage;
    public WardrobeUI m_WardrobeUI;
    public ClothUI m_ClothUI;
    public AdornmentStoreUI m_AdornmentStoreUI;
    public EvolutionUI m_EvolutionUI;
    public SceneObject m_Diamond, m_UniversalDebris;
    public SceneObject m_ClothButton, m_PendantButton, m_OrnamentButton, m_EvolutionButton;

    [NonSerialized] public VoidCallback? OnTabChangeCallBack;

    public static GarderobeUI? Instance { get => field.IfAlive(); private set; }

    public GarderobeTabIndex m_NowSelecting { get; private set; }

    /// <summary>Pendants and ornaments share a page.</summary>
    public bool ShowsAdornments => m_NowSelecting is GarderobeTabIndex.Pendant or GarderobeTabIndex.Ornament;

    /// <summary>Chooses the tab of the next opening; an open wardrobe changes to it now. Only clothes have pages of their own.</summary>
    /// <param name="wanted">Opens the tab on the skin that wears this, among others of its kind; a cloth's material on the packs with it.</param>
    public static void JumpToPage(GarderobeTabIndex jumpIndex, int subID, DropItem? wanted = null)
    {
        (m_DefaultSelectIndex, s_Wanted) = (jumpIndex, wanted);
        if (jumpIndex == GarderobeTabIndex.Cloth) m_DefaultClothSubID = subID;
        UILobby.Current?.CurrentPage()?.Owner.Get<GarderobeUI>()?.SelectDefaultTab();
    }

    /// <summary>Moves the lobby's background aside at once.</summary>
    public static void PanBackground(float offset) => ChangeBackGround.Inst?.PanBackground(offset, .3f)?.Complete();

    public override void OnEnterUI(int param)
    {
        Opening.Listen(m_UITabPage.OnTabChanged, OnTabChange);
        Opening.Listen(ref OnNewSkinAndDressInfoChanged, RefreshRedPoint);
        Opening.Listen(ref OnPlayerInfoChanged, RefreshRedPoint);
        m_LoansKnownAt = UtcTimeStamp.Now;
        Opening.Every(1, 1, NoticeEndedLoans);
        if (HangWidgetGiftsInfo == null) RefreshHangWidgetGiftsInfo();
        if (ResidenceAwardStatus == null) RefreshResidenceAwardStatus();
        SelectDefaultTab();
    }

    public override void OnLeave() => m_LeftSkins = (m_NowSelectingSkinID, WardrobeSkinButtons.m_CurrSkinID, EvolutionUI.m_SkinID);

    public override void OnComeBackUI()
    {
        bool wasClosedAbove = m_NowSelectingSkinID == 0;
        if (wasClosedAbove) (m_NowSelectingSkinID, WardrobeSkinButtons.m_CurrSkinID, EvolutionUI.m_SkinID) = m_LeftSkins;
        if (m_NowSelecting == GarderobeTabIndex.Evolution) return;
        RefreshRedPoint();
        if (ShowsAdornments)
        {
            if (wasClosedAbove) m_AdornmentStoreUI.TryOnAgain();
            m_AdornmentStoreUI.Redraw();
            m_AdornmentStoreUI.RefreshBackGround(noFade: true);
        }
        if (m_NowSelecting != GarderobeTabIndex.Skin) PanBackground(m_PanBackgroundOffset);
    }

    public override void OnExitUI()
    {
        m_NowSelectingSkinID = 0;
        m_DefaultSelectIndex = m_NowSelecting = GarderobeTabIndex.Skin;
        m_UITabPage.OnTabChanged.Remove(OnTabChange);
        m_UITabPage.HideSelected();
        ChangeBackGround.Inst?.ChangeResidentBackGround(0, noFade: false);
    }

    public void OnCloseClicked()
    {
        WardrobePreviewSkinRelation = null;
        if (m_WardrobeUI.GetShowBox()) m_WardrobeUI.OnCloseClicked();
        else Owner.Get<UIPage>()?.GoBack();
    }

    public void OnTabChange()
    {
        WardrobeUI.forceToSelectedSkin = false;
        LeaveTab();
        m_NowSelecting = (GarderobeTabIndex)m_UITabPage.GetSelectedTabIndex();
        EnterTab();
        m_ForceJumpToSkin = 0;
        s_Wanted = null;
        RefreshMoneyUI();
        RefreshRedPoint();
        OnTabChangeCallBack.Raise();
    }

    public void RefreshMoneyUI()
    {
        bool pieces = m_NowSelecting is GarderobeTabIndex.Skin or GarderobeTabIndex.Evolution;
        m_UniversalDebris.SetActive(pieces);
        m_Diamond.SetActive(!pieces);
    }

    protected override void OnEnabled() => Instance = this;

    protected override void OnDisabled()
    {
        PanBackground(0);
        ChangeBackGround.Inst?.ChangeResidentBackGround(0, noFade: true);
    }

    /// <summary>What has just run out can no longer be put on, and a skin can be bought. Each end is asked about once, whatever the servers say.</summary>
    void NoticeEndedLoans()
    {
        (int before, m_LoansKnownAt) = (m_LoansKnownAt, UtcTimeStamp.Now);
        if (Array.Exists(PlayerInfo?.skinsOwned ?? [], skin => HasJustEnded(skin.expiredTimeStamp))
            || Array.Exists(PlayerInfo?.pendants ?? [], pendant => HasJustEnded(pendant.expiredTimeStamp))
            || Array.Exists(PlayerInfo?.clothOwned ?? [], cloth => HasJustEnded(cloth.expiredTimeStamp))) RefreshPlayerInfo();

        bool HasJustEnded(int end) => end > before && end <= m_LoansKnownAt;
    }

    void SelectDefaultTab()
    {
        m_ClothButton.SetActive(ClothManager.IsClothOpen());
        m_PendantButton.SetActive(Settings is { isOpenHangWidget: true });
        m_OrnamentButton.SetActive(IsOrnamentsOpen());
        m_EvolutionButton.SetActive(EvolutionButton.IsOpen);
        int tab = (int)m_DefaultSelectIndex;
        if (m_UITabPage.FindActiveTabIndex(tab) != tab) m_DefaultSelectIndex = GarderobeTabIndex.Skin;
        // The tab is entered anew even if it is the selected one.
        m_UITabPage.Reset();
        m_UITabPage.SetSelectedTabIndex((int)m_DefaultSelectIndex);
    }

    void LeaveTab()
    {
        if (m_NowSelecting == GarderobeTabIndex.Skin && m_WardrobeUI.GetShowBox()) m_WardrobeUI.OnCloseClicked();
        else if (ShowsAdornments) m_AdornmentStoreUI.m_NowSelectedTabIndex = m_AdornmentStoreUI.m_DefaultTabIndex;
        else if (m_NowSelecting == GarderobeTabIndex.Evolution && m_EvolutionUI.isOperation) m_NowSelectingSkinID = EvolutionUI.m_SkinID;
    }

    void EnterTab()
    {
        PanBackground(ShowsAdornments || m_NowSelecting == GarderobeTabIndex.Cloth ? m_PanBackgroundOffset : 0);
        switch (m_NowSelecting)
        {
            case GarderobeTabIndex.Skin:
                if (s_Wanted != null) m_NowSelectingSkinID = AwardLook.Of(s_Wanted)?.Skin ?? m_NowSelectingSkinID;
                WardrobeUI.forceToSelectedSkin = true;
                m_WardrobeUI.JumpToNowResidenceSkin(m_NowSelectingSkinID);
                m_WardrobeUI.OnEnterUI(0);
                break;
            case GarderobeTabIndex.Cloth:
                m_ClothUI.JumpToPage(m_DefaultClothSubID);
                m_DefaultClothSubID = 0;
                if (s_Wanted is { Type: DropItemType.ClothMaterial, TypeId: var type }) ClothStoreTypeFilter.TrySelectId = Math.Max(type, ClothStoreTypeFilter.General);
                break;
            case GarderobeTabIndex.Evolution:
                EnterEvolution();
                break;
            default:
                if (m_NowSelectingSkinID == 0) m_NowSelectingSkinID = GetOpenWardrobeDressSkinID();
                // An ornament may have led to a skin that is still missing, and only a skin of the player's can wear a pendant.
                if (m_NowSelecting == GarderobeTabIndex.Pendant && !IsSkinOwned(m_NowSelectingSkinID)) m_NowSelectingSkinID = PlayerInfo?.currentSkin?.skinID ?? 0;
                if (m_NowSelecting == GarderobeTabIndex.Ornament && m_AdornmentStoreUI.m_ForceToTabIndex < 0) ShowOrnament(s_Wanted ?? NewestOrnament);
                m_AdornmentStoreUI.ResetUI();
                if (s_Wanted != null) m_AdornmentStoreUI.ShowLook(s_Wanted);
                break;
        }
    }

    void EnterEvolution()
    {
        EvolutionButton? button = EvolutionButton.Instance;
        if (m_ForceJumpToSkin == 0 && s_Wanted != null) m_ForceJumpToSkin = AwardLook.Of(s_Wanted)?.Skin ?? 0;
        if (m_ForceJumpToSkin > 0) m_NowSelectingSkinID = m_ForceJumpToSkin;
        else if (button?.ExistHighestLevelSkinUpdate() == true) m_NowSelectingSkinID = button.GetTargetSkin()!.skinId;
        button?.OnShowEvolutionUI();
        m_EvolutionUI.Init();
    }

    /// <summary>The first look that the player hasn't seen yet.</summary>
    static DropItem? NewestOrnament => GarderobeNewObtain switch
    {
        { newOrnaments: [var itemID, ..] } => LocalResources.DropItemTable.Get(itemID),
        { newBodys: [var bodyID, ..] } => GetBodyForeverDropItem(bodyID),
        _ => null,
    };

    /// <summary>Leads to the skin of a look, and to the tab of its kind.</summary>
    void ShowOrnament(DropItem? look)
    {
        if (look == null) return;
        m_AdornmentStoreUI.m_ForceToTabIndex = OrnamentTabOf(look.Type);
        if (m_AdornmentStoreUI.m_ForceToTabIndex < 0) Debugger.LogError($"错误的物品类型{look.Type}");
        else m_NowSelectingSkinID = AwardLook.Of(look)!.Value.Skin;
    }

    /// <summary>Which of the ornaments' own tabs shows a kind of look; -1 for none.</summary>
    public static int OrnamentTabOf(DropItemType kind) => kind switch
    {
        DropItemType.Decoration => 0,
        DropItemType.Wings => 1,
        DropItemType.TailPipe => 2,
        DropItemType.Body => 3,
        _ => -1,
    };
}
