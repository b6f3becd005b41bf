using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks before diamonds are paid for a new shelf.</summary>
public class RandomGoodsRefreshUI : UIEventListener
{
    public Text m_CountText, m_PriceText;

    public override void OnEnterUI(int param)
    {
        int cost = RandomStoreInfo?.nextRefreshCost ?? 0;
        (m_CountText.Value, m_PriceText.Value) = (StringUtility.Format(Localization.StoreRefreshConfirm, cost), $"{cost}");
    }

    public void OnClickRefresh() => Refresh(Opening, Opening.Guard(() => Owner.Get<UIPopup>()?.GoBack()));
    public void OnToggleValueChange(bool isOn) => HideRefreshTip = isOn;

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
