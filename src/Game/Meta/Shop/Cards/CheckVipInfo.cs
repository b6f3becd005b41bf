/*
 * Compares both cards' remaining time with their warning limits once, as the component starts, and
 * opens at most one notice per card. Stored preferences keep a notice from coming back.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Warns, at most once a day, of a card that is about to end, and tells once of one that has ended.</summary>
public class CheckVipInfo : Component
{
    protected override void OnStart()
    {
        if (MyVipInfo == null) return;
        // Limits go from short to long because the first match wins: 2 days left picks 3, 5 days
        // left picks 7.
        Check(VipCard.Month, "SHOWED_MONTH_CARD_EXPIRE_TIPS", "_MonthCardExpireTime",
            (3, "_MonthCardSoonExpiredthreeDays"), (7, "_MonthCardSoonExpiredsevenDays"));
        Check(VipCard.Week, "SHOWED_WEEK_CARD_EXPIRE_TIPS", "_WeekCardExpiredTime", (2, "_WeekCardSoonExpiredTwoDays"));
    }

    static void Check(VipCard card, string toldOfEnd, string endKey, params (int Days, string Key)[] warnings)
    {
        long left = card.SecondsLeft;
        // An expiry of 0 is a card never bought, which must not count as ended.
        bool ended = card.ExpireTime > 0 && left <= 0;
        if (ended && !GetPrefValue(toldOfEnd)) ShowOnceADay(card, endKey, "");
        else if (left > 0 && Array.Find(warnings, warning => left < warning.Days * UtcTimeStamp.DAYSECOND) is { Days: > 0 } due)
            ShowOnceADay(card, due.Key, $"{due.Days}");
        // Renewal clears the mark again, so the next end is told too.
        if (ended != GetPrefValue(toldOfEnd)) SetPrefValue(toldOfEnd, ended);
    }

    static void ShowOnceADay(VipCard card, string suffix, string days)
    {
        DateTime now = UtcTimeStamp.NowDateTime;
        string key = LocalDataCenter.MyRoleID + suffix, today = $"{now.Year}{now.Month}{now.Day}";
        if (Store.Get(key, "") == today) return;
        ConfirmCtrl.Inst.ShowConfirmUI(card.IsWeek ? ConfirmType.WeekCardSoonExpire : ConfirmType.VipSoonExpire, days, null, null);
        Store.Set(key, today);
    }
}
