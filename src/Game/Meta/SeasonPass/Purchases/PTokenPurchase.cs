using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Buys the pass for money, and celebrates it.</summary>
public static class PTokenPurchase
{
    /// <summary>Goods: the pass, the step from it to the rapid one, and both at once.</summary>
    public const int TokenGoodsId = 2200001, AccelerateGoodsId = 2200002, AccelerateTokenGoodsId = 2200003;

    /// <summary>The experience that the rapid pass brings at once.</summary>
    public const int RapidExp = 2000;

    /// <summary>Less kept experience than this isn't worth its number.</summary>
    const int c_WorthTelling = 500;

    /// <summary>With less than this left of the season, few of the pass's levels can still be reached.</summary>
    const int c_LateSeconds = 14 * UtcTimeStamp.DAYSECOND;

    /// <summary>Who is nearer to the last level than this wastes most of the rapid pass's experience.</summary>
    const int c_WorthBuying = 1000;

    /// <summary>What the rapid pass brings at once, and what it would take out of the box.</summary>
    public static string ExpOffer => $"马上得{RapidExp}经验+{KeptExp}";

    static string KeptExp => MyLobbyPTokenInfosNew is { extraExp: > c_WorthTelling } pass ? $"{pass.extraExp}" : "累计经验";

    public static string PriceOf(int goodsID) => LocalResources.GoodsTable.Find(goodsID)?.PriceText ?? "";

    /// <summary>Goes on to the payment. Who buys experience near the last level, or the pass late in a season, is asked first.</summary>
    /// <param name="goodsID">One of the three.</param>
    /// <param name="onPaid">Comes first after the delivery, also when the screen that sold it is closed by then.</param>
    /// <param name="listAwards">Whether all that the pass unlocks is listed before the page shows it.</param>
    public static void Buy(int goodsID, VoidCallback? onPaid, bool listAwards = true)
    {
        int left = (Settings?.pTokenTime?.endDate ?? 0) - UtcTimeStamp.Now, usable = PTokenAwardTableInfoNew.ExpToLastLevel;
        string? warning = null;
        if (goodsID != TokenGoodsId && usable < c_WorthBuying && !IsDuringActivity(Settings?.PTokenDrawTime))
            warning = StringUtility.Format(Localization.PassExpWastedTip, usable, RapidExp);
        else if (goodsID != AccelerateGoodsId && left is > 0 and < c_LateSeconds)
            warning = StringUtility.Format(Localization.PassEndsTip, UITimeText.GetFormatTime(left, ""));

        if (warning == null) Pay(goodsID, onPaid, listAwards);
        else UILobby.AskToPay(warning, () => Pay(goodsID, onPaid, listAwards));
    }

    static void Pay(int goodsID, VoidCallback? onPaid, bool listAwards)
    {
        int before = (PlayerInfo?.pTokenExp ?? 0) + PTokenExpOwed;
        PaymentUtility.Buy(goodsID, _ =>
        {
            onPaid.Raise();
            if (listAwards) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenOpenUI, null, null, null);
            if (UILobby.Current?.CurrentPopup() is { } popup && popup.Owner.Get<PTokenOpenUI>() is { } list)
            {
                list.m_Badge.State = goodsID == TokenGoodsId ? PTokenOpenUI.Badge.Gold : PTokenOpenUI.Badge.Rapid;
                popup.OnCloseOnce += () => ShowEffects(before);
            }
            else ShowEffects(before);
        });
    }

    /// <summary>For experience that diamonds or money have bought.</summary>
    public static void ShowBoughtExp(int exp, bool counted)
    {
        PTokenPanelNew.Inst?.m_BuyExp = true;
        PTokenPanelNew.AddExpChangeQueue(exp, 0, counted);
    }

    static void ShowEffects(int expBefore)
    {
        RefreshPTokenInfosNew();
        RefreshLobbyPTokenInfosNew();
        RefreshPTokenDrawActivityInfo();
        RefreshAssetsInfo(() =>
        {
            if (PlayerInfo?.pTokenExp - expBefore is > 0 and int gain) ShowBoughtExp(gain, counted: true);
        });
        OnMedalActivityInfo(static () =>
        {
            // These effects announce it themselves when they end.
            if (!PTokenPanelInfosNew.IsPlayFlyEffect && !PTokenPanelInfosNew.IsShowBoxEffect) PTokenPersonBuffIcon.TryAnnounce();
        });
    }
}

/// <summary>Shows the price of goods on its text.</summary>
public class GoodsPriceText : Component
{
    public int m_GoodsID;

    protected override void OnEnabled() => Owner.Get<Text>()!.Value = PTokenPurchase.PriceOf(m_GoodsID);
}
