/*
 * Draws the hub of the cloth event from the shared ClothActivity record. OnEnterUI notes the tab
 * that was asked for, and changes of the record or the tab lead through TryRefreshUI to RefreshUI.
 * That sets the cloth and the tabs, makes a pending jump, leaves a tab that has ended and raises
 * OnRedPointChanged. The static members work without an open hub: the lobby's icon uses them for
 * its red point and for the popup.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>From 1 in the order of the tabs.</summary>
public enum ClothActivityType { None, SpecialAward, DiscountGift, FreeAward }

public enum ClothActivityFX { None, BeforeVote, AfterVote, Awards }

/// <summary>The event around one cloth, which stands beside the tabs in any of its three forms.</summary>
[PerLogin]
public class ClothActivityUpUI : EventHub, IExample
{
    public const string LAST_SHOW_GOODS_ID = "Cloth_Activity_Discount_Last_Show";

    /// <summary>The gift that everybody is offered, and that no popup announces.</summary>
    const int c_PlainGoods = 1300001;

    public static VoidCallback? OnRedPointChanged;

    public ClothStage m_Stage;
    public ClothStars m_Stars;
    public Text m_ClothName;

    /// <summary>The effect around the cloth.</summary>
    public UIState<ClothActivityFX> m_FXState;

    int m_NowShowingClothID;
    int? m_ForceJump;

    public static bool RedPoint => NeedShowSpecialAwardRedPoint() || NeedShowDiscountGiftRedPoint() || NeedShowFreeAwardRedPoint();

    /// <summary>
    /// Joins goods and cloth type, so the same goods count as a new offer with another cloth: goods
    /// 1300002 and type 45 give "130000245". It is null without a record or a gift, and then
    /// nothing is unseen.
    /// </summary>
    static string? OfferKey => ClothActivity is { discountGiftInfo: { } gift } record ? $"{gift.goodsID}{record.ClothTypeID}" : null;

    public static bool NeedShowSpecialAwardRedPoint() =>
        ArrayUtility.Contains(ClothActivity?.specialAwardInfo?.receiveStatus, (int)ClothAwardButtonState.CanGet);
    public static bool NeedShowDiscountGiftRedPoint() => OfferKey is { } key && GetPrefValue(LAST_SHOW_GOODS_ID, "") != key;
    /// <summary>
    /// Without a free award the pattern doesn't match, so there is no red point.
    /// </summary>
    public static bool NeedShowFreeAwardRedPoint() => ClothActivity?.freeAwardInfo is { receiveStatus: not 2 };

    public static List<ClothActivityInfo> Rows(ClothActivityType type) => LocalResources.GetClothActivityInfo((int)type);

    public static void MarkOfferSeen()
    {
        if (OfferKey is { } key) SetPrefValue(LAST_SHOW_GOODS_ID, key);
    }

    /// <summary>Announces each offer once.</summary>
    public static void TryShowGiftUI()
    {
        // The plain gift returns before it is marked as seen, so its red point stays on.
        if (ClothActivity?.discountGiftInfo is { goodsID: c_PlainGoods } || !NeedShowDiscountGiftRedPoint()) return;
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.DirectionalGift, DirectionalGiftEnum.ClothActivity, null, null);
        MarkOfferSeen();
    }

    public void OnLeftClicked() => Turn(-1);
    public void OnRightClicked() => Turn(1);

    public void OnPreviewClicked()
    {
        if (m_NowShowingClothID > 0) ClothPreviewUI.Show(null, m_NowShowingClothID);
    }

    public override void OnEnterUI(int param)
    {
        // Counts from 1 like ClothActivityType, and 0 asks for no tab. It is kept until a record
        // is there, because RefreshUI returns early without one.
        m_ForceJump = param;
        Opening.Listen(ref OnClothActivityChanged, TryRefreshUI);
        Opening.Listen(Tabs.OnTabChanged, TryRefreshUI);
        // Draws what is already known before the record is asked for anew.
        TryRefreshUI();
        RefreshClothActivity();
    }

    public override void OnComeBackUI() => RefreshClothActivity();

    void TryRefreshUI() => this.DrawSoon(RefreshUI);

    void RefreshUI()
    {
        if (ClothActivity is not { } record) return;
        // The division drops the last digit, so a redraw keeps the star that the player has turned
        // to: 453 and 455 both belong to type 45.
        if (m_NowShowingClothID / 10 != record.ClothTypeID) SetCloth(ClothManager.TypeIDToClothID(record.ClothTypeID, ClothManager.MaxStar));
        (bool Runs, bool Waits)[] tabs =
        [
            (IsDuringActivity(record.specialAwardInfo?.time), NeedShowSpecialAwardRedPoint()),
            (IsDuringActivity(record.discountGiftInfo?.time), NeedShowDiscountGiftRedPoint()),
            (IsDuringActivity(record.freeAwardInfo?.time), NeedShowFreeAwardRedPoint()),
        ];
        // The order of the array must match ClothActivityType, as index 0 takes the rows of type
        // 1.
        for (int i = 0; i < tabs.Length; i++) ShowTab(i, tabs[i].Runs, tabs[i].Waits, Rows((ClothActivityType)(i + 1)).FirstOrDefault()?.Title);
        // Asked for 2, it opens index 1 if that tab is there. Otherwise it takes the first tab
        // that both runs and has news, or index 0 where IndexOf finds none and gives -1.
        if (m_ForceJump is { } asked) JumpPage(HasTab(asked - 1) ? asked - 1 : Math.Max(0, Array.IndexOf(tabs, (true, true))));
        m_ForceJump = null;
        LeaveEndedTab();
        OnRedPointChanged.Raise();
    }

    /// <summary>
    /// Stars count from 1 and wrap around. If MaxStar were 5, a step right from 5 gives (4 + 1 + 5)
    /// % 5 + 1 = 1, and a step left from 1 gives (0 - 1 + 5) % 5 + 1 = 5. Adding MaxStar keeps the
    /// remainder from being negative.
    /// </summary>
    void Turn(int step) => SetCloth(ClothManager.WithStar(m_NowShowingClothID,
        (ClothManager.GetClothStarNumber(m_NowShowingClothID) - 1 + step + ClothManager.MaxStar) % ClothManager.MaxStar + 1));

    void SetCloth(int clothID)
    {
        // An id that isn't in the table leaves the cloth, name and stars as they are.
        if (LocalResources.SkinTable.Find(clothID) is not { } cloth) return;
        (m_NowShowingClothID, m_ClothName.Value) = (clothID, cloth.Name);
        m_Stars.Show(cloth.Star);
        m_Stage.Show(clothID, entrance: true);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("tip", () => Owner.GetBelow<MaterialTipArea>()!.IncrementShowCounter()) { MadeUp = true },
        TabExample("gift", 1), TabExample("vote", 2),
        new("voted", () =>
        {
            // The jump comes first, because the next line reads the content of the selected tab.
            JumpPage(2);
            FreeAwardClothActivityUI vote = Tabs.m_SelectedButton!.m_TabContent!.Get<FreeAwardClothActivityUI>()!;
            vote.OnSelectClicked(1);
            vote.SendSelect();
        }),
    ];
}
