/*
 * Adds a preview, a charm value and a lock notice to the common store, and takes its balance from
 * the season pass's record. OnEnterUI attaches the listeners and asks for a fresh record; when
 * that record changes, RefreshCurrency updates the balance and the tip. Drawing a page of goods
 * selects its first one, and OnItemClick either opens the purchase confirmation or passes the
 * goods to OnSelectItem, which fills the preview and the texts.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The store for the coins of the season pass. The selected goods stand beside the shelves; its second tab is the box of surprises.</summary>
public class PTokenStoreUI : CommonStoreUI, IExample
{
    public UITabPage m_Page;
    public PTokenItemPreview m_Preview;
    public Text m_PreviewName, m_LockText, m_CharmTxt;
    public SceneObject m_Lock, m_Charm;

    /// <summary>Points at the box until the player has seen it.</summary>
    public SceneObject m_FirstPlayerTips;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("locked", () => OnItemClick(Array.Find(m_goodsInfo, static goods => CommonGoodsItem.GetLockTip(goods) != "")!, CommonGoodsItem.Select)),
        new("box", () => m_Page.SetSelectedTabIndex(PTokenMysteryBoxUI.Tab)),
    ];

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        // The level-up display and the preview take turns: one hides while the other is shown.
        Opening.Listen(DressLevelManager.OnShow, HidePreview);
        Opening.Listen(DressLevelManager.OnHide, ShowPreview);
        Opening.Listen(ref OnPTokenInfosChangedNew, RefreshCurrency);
        Opening.Listen(m_Page.OnTabChanged, RefreshFirstTip);
        // Both tabs pay from the pass's record.
        Opening.Listen(OnBought, static () => RefreshPTokenInfosNew());
        m_Page.SetSelectedTabIndex(0);
        // Called directly as well, so the tip is right on entry whether or not choosing the first
        // tab raises its event.
        RefreshFirstTip();
        // Draws bring coins too.
        RefreshPTokenInfosNew();
    }

    public override void Init(CommonStoreType type, int Currency, int Currency2, int pageIndex)
    {
        // The second currency is dropped, whatever the caller passes: this store has one balance.
        base.Init(type, Currency, -1, pageIndex);
        m_Preview.Wear(AwardLook.Worn);
        ShowPreview();
    }

    public override void UpdateContent(int pageIndex)
    {
        base.UpdateContent(pageIndex);
        // Pages count from 1, so with 8 goods to a page, page 2 starts at index 8. If there is no
        // such goods, the selection stays as it was.
        if (m_goodsInfo.At((pageIndex - 1) * NUM_PER_PAGE) is { } first) OnItemClick(first, CommonGoodsItem.Select);
    }

    public override void OnItemClick(CommonGoodsInfo info, int clickType)
    {
        if (clickType == CommonGoodsItem.Buy)
            UILobby.Show<CommonGoodsConfirmUI>(m_CommonGoodsItemPrefab.m_ConfirmCommonGoodsUI.Owner)?.SetInfo(info, m_storeType);
        else OnSelectItem(info);
    }

    public void RefreshCurrency()
    {
        Currency = MyPTokenInfosNew?.battlePassCoin ?? 0;
        UpdateCurrencyText();
        // Whether the tip is worth showing depends on the number of coins.
        RefreshFirstTip();
    }

    public void ShowPreview() => m_Preview.Owner.SetActive(true);
    public void HidePreview() => m_Preview.Owner.SetActive(false);

    void OnSelectItem(CommonGoodsInfo goods)
    {
        // Matches by id and includes inactive cards, so that a hidden card does not come back
        // still marked as selected.
        foreach (CommonGoodsItem card in m_Cards.GetAllBelow<CommonGoodsItem>(inactiveToo: true)) card.SetSelected(card.Goods.id == goods.id);
        // Goods whose item is not in the table are marked on the shelf, but the preview and the
        // texts keep their former content.
        if (LocalResources.DropItemTable.Find(goods.tableID) is not { } item) return;
        // A pendant is tried on with the other looks: it stays when they change, and they stay when it does.
        AwardLook shown = m_Preview.Look;
        if (item.Type == DropItemType.HangWidget) m_Preview.Wear(shown with { Pendant = item.TypeId });
        else if (AwardLook.Of(item) is { } look) m_Preview.Wear(look with { Pendant = shown.Pendant });
        else m_Preview.Show(new ItemInfo { itemID = item.Id, itemCount = goods.count });

        int charm = LocalDataCenter.GetCharmValue(item.Id);
        m_PreviewName.Value = AwardLook.NameOf(item);
        m_CharmTxt.Value = $"{charm}";
        m_Charm.SetActive(charm > 0);
        // An empty text means that nothing locks the goods, so the lock follows from it.
        m_LockText.Value = CommonGoodsItem.LockOn(goods, item);
        m_Lock.SetActive(m_LockText.Value != "");
    }

    void RefreshFirstTip() => m_FirstPlayerTips.SetActive(PTokenMysteryBoxUI.IsWorthATip);

    /// <summary>
    /// Init needs the number of coins, so it waits for the pass's record.
    /// </summary>
    void IExample.ShowExample() => RefreshPTokenInfosNew(Opening.Guard(() => Init(CommonStoreType.PTokenStore, MyPTokenInfosNew!.battlePassCoin, -1, 1)));
}
