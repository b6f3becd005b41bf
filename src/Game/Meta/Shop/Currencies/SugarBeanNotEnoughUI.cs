/*
 * Picks a pack for the amount lacking and reports to the caller through one of two callbacks.
 * ShowConfirmInfo stores both, and a purchase goes through SugarBeanStoreUI.Buy. Leaving without
 * beans credited raises the cancel callback; a credited purchase drops it and passes the other to
 * the reward popup.
 */
namespace Game;

/// <summary>Offers the first pack of sugar beans that covers what is lacking, and tells its caller whether it was bought.</summary>
public class SugarBeanNotEnoughUI : UIEventListener, IConfirmDialog, IExample
{
    public Image m_Image;
    public Text m_Count, m_Price;

    GoodsInfo? m_SugarBeanInfo;
    VoidCallback? m_OnRecharged, m_OnCanceled;

    public static GoodsInfo? OfferFor(long needCount)
    {
        List<GoodsInfo> packs = LocalResources.GoodsTable.FindAll(static row => row.StoreType == SugarBeanStoreUI.StoreType);
        // Takes the first match in table order. With packs of 10000 and 60000, a need of 15000
        // gives 60000; so does 70000, as the last pack stands in when none is enough.
        return packs.Find(row => row.ItemCount >= needCount) ?? packs.LastOrDefault();
    }

    public void ShowConfirmInfo(Confirmation info)
    {
        (m_OnRecharged, m_OnCanceled) = (info.OnSuccess, info.OnFailure);
        if ((m_SugarBeanInfo = OfferFor(Convert.ToInt64(info.Data))) is not { } goods) return;
        m_Image.Sprite = SpriteSource.Inst.FindSprite(goods.IconName);
        (m_Count.Value, m_Price.Value) = (StringUtility.FormatAmountX(goods.ItemCount), StringUtility.FormatAmount(goods.Price));
    }

    public void OnClickBuy()
    {
        if (m_SugarBeanInfo != null) SugarBeanStoreUI.Buy(Opening, m_SugarBeanInfo, OnSugarBeanRecharged);
    }

    public override void OnExitUI()
    {
        VoidCallback? cancelled = m_OnCanceled;
        m_OnRecharged = m_OnCanceled = null;
        cancelled.Raise();
    }

    void OnSugarBeanRecharged(int count)
    {
        if (count <= 0) return;
        // Both steps must precede GoBack: OnExitUI clears the callbacks and would report a
        // cancellation.
        VoidCallback? recharged = m_OnRecharged;
        m_OnCanceled = null;
        Owner.Get<UIPopup>()?.GoBack();
        LocalPlayerDatabase.RefreshAssetsInfo();
        CommonRewardPopupUI.Show(null, recharged)?.AddDropItem(SugarBeanStoreUI.ItemID, count);
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(GameMessages.ConfirmType.SugarBeanNotenough, 15000L, null, null, null));
}
