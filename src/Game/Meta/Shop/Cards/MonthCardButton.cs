using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells the month card with one press, and refuses to renew it early at the full price.</summary>
public class MonthCardButton : Component
{
    const int c_DaysAYear = 365;

    public Caption m_RemainingTime;

    /// <summary>A day that has begun counts from its second hour on; the last one counts as none.</summary>
    public static int DaysLeft(long seconds) =>
        seconds < UtcTimeStamp.DAYSECOND ? 0 : (int)(seconds / UtcTimeStamp.DAYSECOND) + (seconds % UtcTimeStamp.DAYSECOND >= UtcTimeStamp.HOURSECOND ? 1 : 0);

    static long SecondsLeft => (MyVipInfo?.monthCardExpireTime ?? PlayerInfo?.publicInfo?.vipExpireTime ?? 0) - UtcTimeStamp.Now;

    public void OnClickMonthCard()
    {
        // The card's own page has it for less, also for who would renew it early. Modules can't be opened over a match's results.
        if (BuyMonthCardSaled.IsOffered) UILobby.Show<BuyMonthCardUI>(Templates.Find(nameof(BuyMonthCardUI)));
        else if (DaysLeft(SecondsLeft) > VipCard.Month.RenewDays) UILobby.Current?.ShowTips(Localization.TipsVipCantContinue);
        else VipCard.Buy(VipCard.Month.GoodsID);
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref OnMyVipInfoChanged, Draw);

    void Draw()
    {
        int days = DaysLeft(SecondsLeft);
        m_RemainingTime.Value = SecondsLeft <= 0 ? ""
            : days >= c_DaysAYear ? $"{days / c_DaysAYear}{Localization.Year}" : StringUtility.Format(Localization.TheRestOfDays, days);
    }
}
