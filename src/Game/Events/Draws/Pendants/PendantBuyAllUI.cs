/*
 * Sells the group's pendants in one purchase and previews the one pointed at. Draw fills prices,
 * cells and the count of missing pendants from the activity info and the page's m_PendantList, and
 * gives each cell the callbacks that place and hide the preview. OnBuyAllClick checks time, offer,
 * pending draw and diamonds before it asks the player; DoBuy then sends the request and passes the
 * items to the claim, along with Page.Reload.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells all pendants of the group that the player lacks, at once.</summary>
public class PendantBuyAllUI : PendantActivityTab
{
    /// <summary>
    /// Ten pendants give a PerLine of 5 and no scrolling; with 11, Draw turns scrolling on and sets
    /// PerLine to 6.
    /// </summary>
    const int c_MostUnscrolled = 10, c_OnSale = 0, c_Complete = 2;
    const float c_TipDistance = 300;

    public UIStateItem m_TextState;
    public Text m_Cost_00, m_TicketCount_00, m_RemainText, m_FullPriceText, m_ButtonCostText;
    public SceneObject m_BuyButton;
    public PendantItemInfo m_PendantTemplate;
    public GridGroup m_Grid;
    public ScrollRect m_ScrollRect;
    public PendantTipsUI m_TipsUI;
    public MultiCommonRewardPopupUI m_RewardPopupUI;

    protected override (int, string) About => (PendantActivityDownUI.BuyAllTab, "41");

    public void OnBuyAllClick()
    {
        // The pattern also fails when there is no buyAllPendantInfo, so nobody is asked to pay for
        // an offer that isn't there.
        if (!CheckTime() || PendantDownActivityInfo is not { buyAllPendantInfo.buyCost: int cost } info) return;
        if (info.pendantDrawInfo is { drawState: PendantDrawUI.Paid })
        {
            // Afterwards nothing would be left to draw.
            UILobby.Current?.ShowTips("先用掉买好的那次抽奖，这里会更便宜");
            return;
        }
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, cost)) return;
        UILobby.AskToPay(StringUtility.Format(info.isFull ? Localization.PendantBuyTicketMessage : Localization.PendantBuyAllMessage, cost),
            Opening.Guard(() => DoBuy(cost)), yes: Localization.MsgBoxOK);
    }

    /// <summary>The preview stands beside the cell, towards the middle.</summary>
    public void OnShowTips(int pendantID, SceneObject cell)
    {
        // Cell and preview have different parents, so the position goes through the scene. A cell
        // at x = -200 puts the preview at 100, one at 200 puts it at -100.
        float x = m_TipsUI.Owner.Parent!.ToLocal(cell.ToScene(default)).X;
        m_TipsUI.Owner.SetActive(true);
        m_TipsUI.Owner.AnchoredPosition = new(x + (x < 0 ? c_TipDistance : -c_TipDistance), 0);
        m_TipsUI.SetInfo(pendantID, 0, 0, 0, 0);
    }

    public void OnHideTips() => m_TipsUI.Owner.SetActive(false);

    protected override void Draw(HttpResponsePendantDownActivity info)
    {
        BuyAllPendantInfo offer = info.buyAllPendantInfo ?? new();
        bool isOnSale = !offer.isBuy && !info.isFull;
        m_TextState.State = isOnSale ? c_OnSale : c_Complete;
        m_BuyButton.SetActive(isOnSale);
        m_Cost_00.Value = m_ButtonCostText.Value = $"{offer.buyCost}";
        (m_TicketCount_00.Value, m_FullPriceText.Value) = ($"{offer.buyTicketCount}", $"{offer.originalCost}");
        // The full price is worth showing only if it is higher: 500 against 300 shows it, equal
        // prices hide it together with its surroundings two levels up.
        m_FullPriceText.Owner.Parent!.Parent!.SetActive(offer.originalCost > offer.buyCost);

        HangWidgetInfo[] pendants = Page.m_PendantList;
        foreach ((int i, PendantItemInfo cell) in m_Grid.Owner.Fill(m_PendantTemplate, pendants.Length).Index())
        {
            cell.SetInfo(pendants[i].Id, i);
            (cell.m_OnShowTip, cell.m_OnHideTip) = (OnShowTips, OnHideTips);
            cell.CanShowTips(true);
        }
        (m_ScrollRect.Enabled, m_Grid.PerLine) = (pendants.Length > c_MostUnscrolled, (pendants.Length + 1) / 2);
        m_RemainText.Value = $"{pendants.Count(static pendant => !IsAbsolutePendantOwned(pendant.Id))}个未拥有";
    }

    void DoBuy(int cost) => Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestPendantDownActivityBuyAll(), answer =>
    {
        // An answer without items isn't reported as a purchase, but it is still handed to give, so
        // the claim hears of it.
        if (answer.items is { Length: > 0 }) DataAnalytics.Buy("PendantDownBuyAll", 1, cost);
        give(answer.items);
    }), Page.Reload, null, m_RewardPopupUI);
}

/// <summary>Shows a pendant on a snake while its cell is pointed at.</summary>
public class PendantTipsUI : Component
{
    public SlitherPreviewUI m_Preview;
    public Text m_NameText, m_TipsText;

    /// <summary>A skin below 1 is the one that the player wears.</summary>
    public void SetInfo(int pendantID, int decorationID, int tailPipeID, int wingsID, int skinID)
    {
        // The item's ID is the pendant's with a 1 appended: pendant 52 is item 521. PendantDrawUI
        // divides by 10 to get back.
        DropItem? item = LocalResources.DropItemTable.Find(pendantID * 10 + 1);
        (m_NameText.Value, m_TipsText.Value) = (item?.Name, item?.Tips);
        m_Preview.PreviewSkins(skinID < 1 ? PlayerInfo?.currentSkin?.skinID ?? 0 : skinID, pendantID, decorationID, tailPipeID, wingsID, 0);
    }
}
