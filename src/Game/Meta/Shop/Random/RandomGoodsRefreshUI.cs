using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks before diamonds are paid for a new shelf.</summary>
public class RandomGoodsRefreshUI : UIEventListener
{
    public Text m_CountText, m_PriceText;

    public override void OnEnterUI(int param)
    {
        Owner.GetBelow<Toggle>()!.IsOn = false;
        int cost = RandomStoreInfo?.nextRefreshCost ?? 0;
        // The shelf has pendants and hats as long as the player lacks any.
        bool hasLooks = Array.Exists(RandomStoreInfo?.items ?? [], static goods => (DropItemType)goods.type is DropItemType.HangWidget or DropItemType.Decoration);
        m_CountText.Value = StringUtility.Format(hasLooks ? Localization.StoreRefreshConfirm : Localization.StoreRefreshPieces, cost);
        m_PriceText.Value = $"{cost}";
    }

    public void OnClickRefresh()
    {
        // A tick counts only with a yes: else the next press would spend what was just refused.
        HideRefreshTip = Owner.GetBelow<Toggle>()!.IsOn;
        Refresh(Opening, Opening.Guard(() => Owner.Get<UIPopup>()?.GoBack()));
    }

    public static void Refresh(UIScope scope, VoidCallback? onRefreshed) => scope.Once(() =>
    {
        int cost = RandomStoreInfo?.nextRefreshCost ?? 0;
        RefreshRandomStore(() =>
        {
            if (cost > 0) DataAnalytics.Buy("RandomStoreRefresh", 1, cost);
            onRefreshed?.Invoke();
            RefreshAssetsInfo();
        });
    });
}
