/*
 * Fills a popup with one store pack, offers a choice of counts and sends the purchase. Show opens
 * the popup and hands the pack to SetInfo, which sets the pack that the rest works with. Count and
 * price are not stored but worked out from the toggles at each read. While the popup is open, a
 * timer calls SetInfo again when the discount has begun or ended. OnBuyClicked checks the
 * diamonds, sends the request and gives the answered items to the reward popup.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows what is in a pack, and sells so many of it.</summary>
public class ClothStoreItemPreviewUI : UIEventListener, IExample
{
    public Image m_Icon;
    public Text m_GiftName, m_Discount, m_ButtonText, m_SellOutText;
    public Caption m_LimitText;
    public SceneObject m_NewMark, m_DiscountObj, m_Diamond, m_MustTransform, m_ExtraTransform, m_Extra;
    public RandomDropItem m_Cell;
    public MaterialItemTips m_ClothMaterialItemTips;

    /// <summary>One for each count that can be offered.</summary>
    public List<Toggle> m_CountToggles;

    public UIState<Stock> m_BuyState;

    ClothPack m_Pack;
    bool m_WasCheap;

    /// <summary>
    /// With counts of 1, 5 and 10 and the third toggle on, index 2 gives 10. With no toggle on the
    /// index is -1, the lookup gives 0, and the count falls back to 1.
    /// </summary>
    int Count => m_Pack.Counts.ElementAtOrDefault(m_CountToggles.FindIndex(static toggle => toggle.IsOn)) is > 0 and var count ? count : 1;
    int Price => Count * m_Pack.Price;

    /// <param name="template">Null for the popup that all share.</param>
    /// <param name="pack">What it sells.</param>
    public static ClothStoreItemPreviewUI? Show(ClothStoreItemPreviewUI? template, ClothGiftStoreInfo pack)
    {
        ClothStoreItemPreviewUI? popup = UILobby.Show<ClothStoreItemPreviewUI>(template?.Owner ?? Templates.Find(nameof(ClothStoreItemPreviewUI)));
        popup?.SetInfo(pack);
        return popup;
    }

    public void SetInfo(ClothGiftStoreInfo info)
    {
        (m_Pack, m_WasCheap) = (new ClothPack(info), info.IsDiscount);
        (m_GiftName.Value, m_Icon.Sprite) = (m_Pack.Item.Name, SpriteSource.Inst.FindSprite(m_Pack.Item.Icon));
        m_Discount.Value = m_Pack.Discount;
        m_SellOutText.Value = m_Pack.SoldOutText;
        m_LimitText.Value = m_Pack.LimitText;
        m_NewMark.SetActive(info.isNew);
        m_DiscountObj.SetActive(info.IsDiscount);
        m_BuyState.State = m_Pack.SoldOut ? Stock.SoldOut : Stock.OnSale;
        m_MustTransform.Fill(m_Cell, info.items, Draw);
        m_Extra.SetActive(m_ExtraTransform.Fill(m_Cell, info.extraItems, Draw).Count > 0);
        // A tip left open would still explain an item of the pack shown before.
        m_ClothMaterialItemTips.Owner.SetActive(false);
        int[] counts = m_Pack.Counts;
        foreach ((int i, Toggle toggle) in m_CountToggles.Index())
        {
            toggle.Owner.SetActive(i < counts.Length);
            foreach (Text label in toggle.Owner.GetAllBelow<Text>(inactiveToo: true)) label.Value = $"x{counts.ElementAtOrDefault(i)}";
        }
        // Goes back to the first count, since the new pack may have fewer counts than the index
        // chosen before.
        m_CountToggles[0].IsOn = true;
        RefreshPriceUI();

        void Draw(RandomDropItem cell, RandomItemInfo item) => cell.SetInfo(item, m_ClothMaterialItemTips);
    }

    /// <summary>A discount may end while it is looked at, and then price and counts are others.</summary>
    public override void OnEnterUI(int param) => Opening.Every(1, 1, () =>
    {
        // Only a change of the discount fills the popup again; doing so at each tick would keep
        // throwing the player's chosen count back to the first.
        if (m_Pack.Info is { } info && info.IsDiscount != m_WasCheap) SetInfo(info);
    });

    public void RefreshPriceUI()
    {
        // Price reads the counts of the pack, so nothing can be worked out until one is set.
        if (m_Pack.Info == null) return;
        m_Diamond.SetActive(Price > 0);
        m_ButtonText.Value = Price > 0 ? NumberText.Of(Price) : Localization.FreeRefresh;
    }

    /// <summary>What was paid for is shown even if the popup is closed meanwhile.</summary>
    public void OnBuyClicked()
    {
        // Pack, count and price are taken now, because the timer or a toggle can change them
        // before the answer comes.
        ClothGiftStoreInfo pack = m_Pack.Info;
        (int count, int price) = (Count, Price);
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, price)) return;
        Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestBuyClothGiftInfo { clothGiftID = pack.clothGiftID, buyCount = count }, answer =>
        {
            RefreshWardrobeNewObtain();
            CommonRewardPopupUI.ShowTargetClothID = pack.ClothTypeID;
            if (price > 0) DataAnalytics.Buy($"ClothGift{pack.ClothTypeID / 10}", count, price);
            give(answer.items);
        }), Owner.Get<UIPopup>()!.GoBack, popup: Templates.Find(nameof(MultiCommonRewardPopupUI))?.Get<CommonRewardPopupUI>());
    }

    void IExample.ShowExample() => ShowExample(static pack => pack.ClothTypeID > 0);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("many", () => ShowExample(static pack => new ClothPack(pack).Kind == ClothPack.Limit.None)),
        new("free", () => ShowExample(static pack => pack.IsFree)),
        new("sold-out", () =>
        {
            ClothGiftStoreInfo pack = Array.Find(MyClothStoreInfo!.infos, static pack => new ClothPack(pack).Kind == ClothPack.Limit.Weekly)!;
            // Writes to the entry in MyClothStoreInfo itself, so later readers of that list see it
            // as bought up too.
            pack.boughtCount = pack.totalCount;
            SetInfo(pack);
        }),
    ];

    /// <summary>
    /// The pack is looked up in the callback, as MyClothStoreInfo can be null before the fetch.
    /// </summary>
    void ShowExample(Predicate<ClothGiftStoreInfo> which) => GetClothStoreInfo(Opening.Guard(() => SetInfo(Array.Find(MyClothStoreInfo!.infos, which)!)));
}
