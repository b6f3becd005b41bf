/*
 * Checks the calendar from the client's side: a test sets the date, logs in, has the servers turn
 * to a named event and asks the client's own checks what is open. Turn joins the two sides, as it
 * comes back only once the client has fetched its settings again. Other tests turn nothing and
 * look at what follows from the date or from Schedule alone. Where the day matters, Date is set
 * before LogIn.
 */
using Backend;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>What the servers say runs, as the client understands it.</summary>
public class CalendarTests : PlayingTest
{
    [Fact]
    public void Every_event_that_can_be_asked_for_is_open_then_on_any_day()
    {
        // Steps of three give 9, 12 and 15 February 2026: a Monday, a Thursday and a Sunday.
        for (int day = 0; day < 7; day += 3)
        {
            Date = new DateTime(2026, 2, 9 + day, 15, 0, 0, DateTimeKind.Utc);
            LogIn();
            // On its last day the wheel of fortune rests, and only its store is open.
            foreach (string name in Scenario.Events.Where(static name => name != "Carnival:2"))
            {
                Turn(name);
                // Only the part before the colon names a module, so "UnionMatch:4" is looked up as
                // UnionMatch. A name that matches no module is still turned to, but nothing is
                // asserted about it.
                if (Enum.TryParse(name.Split(':')[0], out OpenModuleType module)) Assert.True(LocalDataCenter.IsModuleOpen(module), name);
            }
        }
    }

    [Fact]
    public void The_tips_name_the_days_of_the_modes() => Assert.All(Schedule.Modes, static mode =>
        Assert.Contains(UtcTimeStamp.GetChineseDayOfWeek(mode.Day % Schedule.DaysAWeek) + mode.Title, new DynamicTextAsset("texts/LoadingTips.txt").text!));

    [Theory]
    [InlineData("DogTribute", OpenModuleType.DogAward)]
    [InlineData("DogAward", OpenModuleType.DogTribute)]
    [InlineData("SkinActivityUp", OpenModuleType.SkinActivityDown)]
    [InlineData("GroupBuy", OpenModuleType.GroupBuy2Activity)]
    [InlineData("UnionMatch:4", OpenModuleType.UnionMatchRoom)]
    public void One_event_shuts_out_another(string running, OpenModuleType closed)
    {
        LogIn();
        Turn(running);
        Assert.False(LocalDataCenter.IsModuleOpen(closed));
    }

    [Fact]
    public void Each_screen_of_an_event_learns_that_it_is_over()
    {
        LogIn();
        List<string> open = [];
        for (int week = 1; week <= Schedule.Weeks; week++)
        {
            Turn(Schedule.Names.First(name => Schedule.Places[name].Week == week));
            string[] windows = [.. Schedule.Events.Where(each => each.Week == week).Select(static each => each.Window)];
            // True holds the modules of the windows that run this week, false those of the other
            // windows. A module can be in both, so the running ones are taken out of the false
            // group below.
            ILookup<bool, OpenModuleType> modules = Schedule.Events.SelectMany(static each => each.Modules, static (each, module) => (each.Window, module))
                .ToLookup(each => windows.Contains(each.Window), static each => each.module);
            // The competition's page stays for its results, and says itself that it is over.
            open.AddRange(modules[false].Except([.. modules[true], OpenModuleType.OfficialCompetition]).Where(LocalDataCenter.HasMoreToOffer)
                .Select(module => $"{module} in week {week}"));
        }
        Assert.Equal("", string.Join(", ", open));
    }

    [Fact]
    public void Each_day_has_its_mode_and_its_stage_of_the_contest_while_nobody_turns_anything()
    {
        List<string> days = [];
        for (int day = 0; day < 7; day++)
        {
            // The first week of the six, late in the evening.
            Date = new DateTime(2026, 2, 9, 15, 30, 0, DateTimeKind.Utc).AddDays(day);
            LogIn();
            HttpResponseSettings set = Settings!;
            IEnumerable<string> modes = set.gamePlayTimes.Where(static each => IsDuringActivity(each.time))
                .Select(static each => $"{each.mode}.{each.specType}");
            days.Add($"{(set.isBioOpen ? string.Join('+', modes) : "mess")} {(IsDuringActivity(set.umActivity) ? set.umTime.type : "-")}");
        }
        // Each entry is mode.specType, then the contest's stage: "9.0 0" is mode 9 with specType 0
        // at stage 0. "mess" stands for a day with isBioOpen off, "-" for one outside the contest.
        Assert.Equal(["0.3 4", "10.0 -", "6.2 -", "9.0 0", "6.4 1", "0.5 2", "mess 3"], days);
    }

    [Fact]
    public void The_contests_sessions_count_on_from_year_to_year()
    {
        Calendar calendar = new();
        List<int> sessions = [];
        // Weeks 0, 26, 52 and 78 cross two New Years, and each step must add 26 sessions, one a
        // week. The same Calendar serves them all, so its contest has to follow Date.
        for (int week = 0; week < 104; week += 26)
        {
            Date = new DateTime(2026, 12, 29, 12, 0, 0, DateTimeKind.Utc).AddDays(7 * week);
            sessions.Add(Contest.SeasonOf(calendar.Contest.beginDate));
        }
        Assert.Equal([10, 36, 62, 88], sessions);
    }

    void Turn(string name)
    {
        // The client keeps its old settings until it refreshes, so asserting straight after TurnTo
        // would test the previous event.
        Servers.TurnTo(name);
        bool told = false;
        RefreshSettings(() => told = true);
        Until("the settings are there", () => told);
    }
}
