using Game;
using GameMessages;

namespace Backend;

/// <summary>For one week the skins of a family are lent to everybody, with their talent.</summary>
static class TrialSkins
{
    public const int Family = 6;
    const string c_Week = nameof(HttpResponseSettings.ExperienceSkinsTime), c_Passed = "passed";

    static int[] Skins => [.. LocalResources.SkinTable.Where(static skin => skin.ResidenceID == Family).Select(static skin => skin.Id)];

    /// <summary>This week's is not for this player, unless the calendar is turned to it.</summary>
    public static void Pass(Account me) => me.Run(c_Week).Add(c_Passed, 1);

    public static void Set(HttpResponseSettings settings, Calendar calendar, Account me)
    {
        if (IsPassed(me, calendar)) settings.ExperienceSkinsTime = new();
        else settings.experienceSkins = Skins;
        // The week after, the wardrobe tells of their end.
        if (calendar.WeekNumber == Schedule.Places[c_Week].Week + 1) settings.ExperienceSkinsTime = calendar.Span(-Schedule.DaysAWeek, -1);
    }

    /// <summary>Lends what the player lacks while the week lasts, and answers the awards that count as received meanwhile.</summary>
    public static int[] Lend(Account me, Calendar calendar)
    {
        // In the week's last second it could only be lent for no time at all.
        if (!calendar.Runs(c_Week) || UtcTimeStamp.LocalNow() == calendar.Window(c_Week).endDate || IsPassed(me, calendar) || me.info.bestGrade < Gates.Events || Array.TrueForAll(Skins, me.OwnsSkin)) return [];
        foreach (int skin in Skins.Where(skin => !me.OwnsSkin(skin))) me.Borrow(skin, calendar.Window(c_Week).endDate);
        // Those of the player's own have it too, unless another family's is on trial.
        if (me.trialFamily is 0 or Family) me.TryTalent(Family, calendar.Window(c_Week).endDate);
        return [.. LocalResources.ResidenceTable.Get(Family).Awards.Where(static id => LocalResources.ResidenceAwardTable.Get(id).IsSkill)];
    }

    static bool IsPassed(Account me, Calendar calendar) => me.Run(c_Week).Count(c_Passed) > 0 && !calendar.IsTurnedTo(c_Week);
}
