/*
 * Common base for pages that show awards already received. Receive takes an award in: it folds
 * duplicates, adds it to the page's list and passes it to the opening. Present draws an award with
 * its name and, if it was exchanged, what it was exchanged for. Leaving the page hands the
 * collected list to Settle, which empties it and refreshes the player's assets.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Base of the pages that present a received award of the season pass.</summary>
public abstract class PTokenReceipt : UIEventListener, IReward
{
    public enum Badge { Plain, Gold }

    public PTokenItemPreview m_Preview;
    public Text m_PreviewName, m_LevelAwardName, m_ItemExchange;

    /// <summary>Without the pass, and with it.</summary>
    public UIState<Badge> m_BoxState;

    readonly List<ItemInfo> m_Received = [];

    /// <summary>Has the player's assets, the track and the red points follow what was received.</summary>
    public static void Refresh()
    {
        RefreshAssetsInfo(static () => DressLevelManager.Inst.TryShowLevelUpAnimation());
        RefreshPTokenInfosNew(static () => OnPTokenAwardChangedNew.Raise());
    }

    /// <summary>When a receipt is closed. A new skin may have completed a family.</summary>
    public static void Settle(List<ItemInfo> received)
    {
        // Goes from award to drop item to skin to family. Ids missing from either table drop out,
        // and a family counts once: two skins of family 7 and a pile of coins give [7]. The array
        // is filled here, before the list is cleared, because the callback below runs on it later.
        int[] families = [.. received.Select(static award => LocalResources.DropItemTable.Find(award.itemID))
            .Where(static item => item?.Type == DropItemType.Skin)
            .Select(static item => LocalResources.SkinTable.Find(item!.TypeId)).OfType<SkinInfo>().Select(static skin => skin.ResidenceID).Distinct()];
        // This is the caller's own list, so settling it a second time finds no awards.
        received.Clear();
        OnPTokenAwardChangedNew.Raise();
        RefreshAssetsInfo(() =>
        {
            DressLevelManager.Inst.TryShowLevelUpAnimation();
            foreach (int family in families) AutoActivationForResidence(family);
        });
        ModuleStatusTip.Inst?.RefreshStatus();
    }

    public override void OnEnterUI(int param)
    {
        Opening.Listen(DressLevelManager.OnShow, HidePreview);
        Opening.Follow(DressLevelManager.OnHide, ShowPreview);
        m_BoxState.State = HasPass ? Badge.Gold : Badge.Plain;
    }

    public override void OnExitUI() => Settle(m_Received);

    public void ShowPreview() => m_Preview.Owner.SetActive(true);
    public void HidePreview() => m_Preview.Owner.SetActive(false);

    protected void Receive(ItemInfo award)
    {
        // Folding comes first, so that the list and the page work with the award as it stands
        // afterwards.
        PTokenAwardPayItem.FoldDuplicates(award);
        m_Received.Add(award);
        Opening.TellWhoIsLedAway(award);
    }

    protected void Present(ItemInfo award)
    {
        DropItem? item = LocalResources.DropItemTable.Find(award.itemID);
        if (item == null) m_Preview.Wear(AwardLook.Worn);
        else m_Preview.Show(award);
        // An item unknown to the table gets an empty name. The amount is left out when the preview
        // shows a snake, which is asked only after the preview has been drawn.
        m_PreviewName.Value = item == null ? "" : AwardLook.NameOf(item) + (m_Preview.ShowsSnake ? "" : StringUtility.FormatAmountX(award.itemCount));
        m_ItemExchange.Value = LocalResources.DropItemTable.Find(award.exchangeItemID) is { } exchange
            ? StringUtility.Format(Localization.AutoExchange, "\n" + exchange.Name, StringUtility.FormatAmount(award.exchangeItemCount)) : "";
    }
}
