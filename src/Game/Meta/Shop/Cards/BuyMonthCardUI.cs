/*
 * Calls PaymentUtility.RestorePay as the page starts, and supplies example states that replace the
 * shared MyVipInfo with made-up data.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The month card alone, as the lobby offers it.</summary>
public class BuyMonthCardUI : UIEventListener, IExample
{
    protected override void OnStart() => PaymentUtility.RestorePay();

    IEnumerable<ExampleState> IExample.States =>
    [
        new("sale", static () => { }, nameof(OpenModuleType.HangWidgetGift)),
        new("waiting", static () => Pretend(days: 23, collected: false)) { MadeUp = true },
        new("collected", static () => Pretend(days: 23, collected: true)) { MadeUp = true },
        new("ending", static () => Pretend(days: 3, collected: true)) { MadeUp = true },
    ];

    static void Pretend(int days, bool collected)
    {
        // Counts the expiry from now, so with the award collected 23 days give Offer.Collected and
        // 3 days, within RenewDays of 7, give Offer.Renew.
        MyVipInfo = new() { monthCardExpireTime = UtcTimeStamp.Now + days * UtcTimeStamp.DAYSECOND, isReceiveMonthCard = collected };
        OnMyVipInfoChanged.Raise();
    }
}
