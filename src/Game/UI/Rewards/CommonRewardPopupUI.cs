using GameMessages;

namespace Game;

/// <summary>
/// Shows what the player was given: tiles that come up one after another, and then the way on. Once it is closed, whatever the items
/// belong to is asked for anew.
/// </summary>
[PerLogin]
public partial class CommonRewardPopupUI : UIEventListener, IReward, IConfirmDialog, IExample
{
    public CommonRewardItem m_ItemTemplate;
    public SceneObject m_ItemContainer;

    /// <summary>Shows the tiles and grows with them; what the screen has no room for is scrolled.</summary>
    public LayoutElement? m_View;

    /// <summary>Appears after the last tile.</summary>
    public SceneObject m_Buttons;
    public Button? m_Share, m_OK;
    public AudioItem? m_AudioClip;
    public Text? m_Tips, m_Tips1, m_ExtraTip;

    /// <summary>Seconds before the first tile, and from one to the next.</summary>
    public float m_InitialTweenDelay = .3f, m_ItemTweenDelay = .3f;
    public GainNewClothUI? m_GainNewClothUI;

    /// <summary>By <see cref="RewardPopupTitleType"/>.</summary>
    public UIState<RewardPopupTitleType>? m_TitleState;
    public SceneObject? m_Mascot;

    /// <summary>All tiles come at once, and a subclass shows the buttons.</summary>
    public bool m_BatchEnable;

    [NonSerialized] public List<CommonRewardItem> m_Items = [];

    /// <summary>The player has still to take it, so another reward joins it.</summary>
    bool m_Waits;

    /// <summary>The one shown last.</summary>
    public static CommonRewardPopupUI? Inst { get => field.IfAlive(); private set; }

    public List<CommonRewardItem> AllItems => m_Items;

    /// <summary>Opens it, to be filled by the caller. Null while there is no page stack.</summary>
    /// <param name="template">Which of the reward popups; null for the one that all share.</param>
    /// <param name="onComplete">Follows once it is closed, in whatever way. It may show the next one in this same popup.</param>
    public static CommonRewardPopupUI? Show(CommonRewardPopupUI? template, VoidCallback? onComplete) =>
        Begin(UILobby.Show<CommonRewardPopupUI>(template?.Owner ?? Templates.Find(nameof(CommonRewardPopupUI))), onComplete);

    public static CommonRewardPopupUI? Show(CommonRewardPopupUI? template, ItemInfo[]? items, VoidCallback? onComplete)
    {
        CommonRewardPopupUI? popup = Show(template, onComplete);
        foreach (ItemInfo item in items ?? []) popup?.AddDropItem(item);
        return popup;
    }

    /// <summary>A reward that comes while another is shown, such as a purchase that is delivered late, takes nothing from it.</summary>
    protected static T? Begin<T>(T? popup, VoidCallback? onComplete) where T : CommonRewardPopupUI
    {
        if (popup == null) return null;
        if (!popup.m_Waits) popup.ClearItems();
        if (onComplete != null) popup.Opening.Finally(onComplete);
        popup.m_Waits = true;
        return popup;
    }

    public void SetTitle(RewardPopupTitleType state)
    {
        m_TitleState?.State = state;
    }

    public void SetTips(string tips) => Write(m_Tips, tips);
    public void SetTips1(string tips) => Write(m_Tips1, tips);
    public void ShowExtraTip(string tips) => Write(m_ExtraTip, tips);
    public void SetUnionMatchMascotState(bool state) => m_Mascot?.SetActive(state);

    public void HideAllItemName()
    {
        foreach (CommonRewardItem item in m_Items) item.Owner.Get<DropItemUI>()?.m_ItemName?.Owner.SetActive(false);
    }

    public void ClearItems()
    {
        foreach (CommonRewardItem item in m_Items) item.Owner.Destroy();
        m_Items.Clear();
        GrowWithTiles();
        SetTips("");
        SetTips1("");
        ShowExtraTip("");
        SetTitle(RewardPopupTitleType.Default);
        SetUnionMatchMascotState(false);
    }

    /// <summary>Not below a box that has come meanwhile: that would be all that the player sees of the reward.</summary>
    public void EnableButton()
    {
        if (IsOnTop) m_Buttons.SetActive(true);
        else EnableButtonLater();
    }

    public void OnOKClicked() => Owner.Get<UILobbyElement>()?.GoBack();

    public override void OnExitUI() => m_Waits = false;

    /// <summary>What was opened from a popup is the end of its reward.</summary>
    public override void OnComeBackUI()
    {
        if (Owner.Get<UIPopup>() != null && m_Buttons.ActiveSelf) OnOKClicked();
    }

    protected override void OnCreated() => m_ItemTemplate.Owner.SetActive(false);

    protected override void OnEnabled()
    {
        Inst = this;
        SoundManager.PlayOnce(m_AudioClip);
        m_Buttons.SetActive(false);
        EnableButtonLater();
    }

    /// <summary>Only now that it is out of sight do the tiles go. One that was filled again meanwhile, or is only covered, keeps them.</summary>
    protected override void OnDisabled()
    {
        this.Cancel(EnableButton);
        if (m_Waits) return;
        if (m_Items.Count > 0) AskAnew();
        ClearItems();
    }

    void EnableButtonLater()
    {
        this.Cancel(EnableButton);
        if (!m_BatchEnable) this.After(m_InitialTweenDelay + m_Items.Count * m_ItemTweenDelay, EnableButton);
    }

    /// <summary>The items come with the confirmation, or are added after it.</summary>
    void IConfirmDialog.ShowConfirmInfo(Confirmation info)
    {
        Begin(this, info.OnSuccess);
        foreach (ItemInfo item in info.Data as IEnumerable<ItemInfo> ?? []) AddDropItem(item);
    }

    void IExample.ShowExample()
    {
        Begin(this, null);
        AddDropItem(1, 500);
        AddDropItem(2, 20);
        AddDropItem(41, 1);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("many", () =>
        {
            foreach (DropItem item in LocalResources.DropItemTable.Where(static item => item.Type == DropItemType.Skin).Take(5)) AddDropItem(item.Id, 1, 4, 15);
            AddDropItem(300043, 1);
            ShowExtraTip(Localization.CommonRewardPopupExtraTip);
        }),
        new("pendant", () =>
        {
            ClearItems();
            AddDropItem(300043, 1);
        }),
        new("letter", () =>
        {
            ClearItems();
            SetTitle(RewardPopupTitleType.OfficialCompetitionResultOver);
            SetTips(Localization.OfficialCompetitionRankGetMailTips);
            SetTips1(StringUtility.Format(Localization.OfficialCompetitionRankResult, 61));
            SetUnionMatchMascotState(true);
        }),
    ];

    /// <summary>A line without words takes no room.</summary>
    static void Write(Text? line, string text)
    {
        if (!line.Alive()) return;
        line.Value = text;
        line.Owner.SetActive(text != "");
    }
}
