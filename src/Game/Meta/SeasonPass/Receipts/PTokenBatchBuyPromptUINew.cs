/*
 * Gathers the awards of a claim that comes in batches and shows them as cards. ShowConfirmInfo
 * gives the first batch to PTokenBatches.Follow, which calls Add for the batches that arrive while
 * the page is open. When that ends, the OK button follows after a short wait and the caller's
 * success callback is raised. Selecting a card leads through the static event to OnPreview, which
 * presents its item.
 */
using GameMessages;
using static Game.DropItemType;

namespace Game;

/// <summary>Lists the awards of a claim of many as they come, and presents the finest, or the one that the player selects.</summary>
public class PTokenBatchBuyPromptUINew : PTokenReceipt, IConfirmDialog, IExample
{
    static readonly DropItemType[] s_Order =
    [
        Skin, HangWidget, Decoration, Body, Wings, TailPipe, IconBox, BubbleBox, Emotion, PENDANT_RENEW_TICKET, BRSkillTicket, ClothMaterial,
        Diamond, Gift, UniversalDebris,
    ];

    public PTokenAwardPayItem m_AwardItem;
    public SceneObject m_AwardItemContent, m_OK_Btn;

    /// <summary>Seconds before the page can be left.</summary>
    const float c_LeastReading = .5f;

    readonly List<ItemInfo> m_Awards = [];

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        Opening.Listen(ref PTokenAwardPayItem.OnSelectPayAwardItem, OnPreview);
        m_LevelAwardName.Value = StringUtility.Format(Localization.YourPTokenLevel, PTokenAwardTableInfoNew.MyLevel());
    }

    /// <summary>The data is the first batch.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        m_Awards.Clear();
        m_OK_Btn.SetActive(false);
        PTokenBatches.Follow(Opening, info.Data as HttpResponseBatchReceiveLvlRewardNew ?? new(), Add, () =>
        {
            Opening.After(c_LeastReading, () => m_OK_Btn.SetActive(true));
            info.OnSuccess.Raise();
            Refresh();
        });
    }

    void Add(ItemInfo[] batch)
    {
        // Must be read before AddRange. An empty batch leaves the list empty, so the next one
        // still counts as the first.
        bool first = m_Awards.Count == 0;
        Array.ForEach(batch, Receive);
        m_Awards.AddRange(batch);
        List<PTokenAwardPayItem> cards = m_AwardItemContent.Fill(m_AwardItem, m_Awards, static (card, award) =>
        {
            DropItem? item = LocalResources.DropItemTable.Find(award.itemID);
            // How long a look lasts stands behind its name, where a card has no room for it.
            string[] name = (item?.Name ?? "").Split('(', ')');
            // "Cap(7 days)" splits into "Cap", "7 days" and an empty end, so the card is named Cap
            // and shows 7 days as its count. A name without brackets has no second piece and falls
            // back to the amount.
            string count = award.exchangeItemID != 0 ? Localization.OwnedStr : name.ElementAtOrDefault(1) ?? StringUtility.FormatPureAmountX(award.itemCount);
            card.SetData(award, count, name[0], PTokenAwardTableInfoNew.GetQualityFromFram(item?.Frame), null);
            card.m_ReceiveState.State = PTokenAwardPayItemNew.Reception.Claim;
            card.m_PayState.State = PTokenAwardPayItemNew.Price.Paid;
        });
        // Only the first awards select a card, so later batches don't override the player's
        // choice. With no cards MinBy gives null and nothing is selected.
        if (first) cards.MinBy(static card => PassAwards.PlaceIn(s_Order, card.ClickDropId))?.OnSelected();
    }

    void OnPreview()
    {
        if (PTokenAwardPayItem.CurrPayAwardItem is { } card) Present(card.ClickDropId);
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.PTokenBatchBuyPromptUINew,
        new HttpResponseBatchReceiveLvlRewardNew { rewards = Ownership.Preview(PassAwards.Locked(12).Merged().Select(static award => award.Item)) }, null, null, null));
}
