/*
 * Sets Date to ten hours in each of eight consecutive weeks and writes one line per moment on how
 * the contest stands. It asserts nothing, so the result is the text file.
 */
using Backend;
using Game;
using GameMessages;
namespace Tests;
public class TempTests : GuildTest
{
    [Fact]
    public void Stats()
    {
        EnterLobby();
        System.Text.StringBuilder all = new();
        foreach (int week in Enumerable.Range(0, 8))
        {
            foreach (double hour in new[] { 3, 6, 9, 12.05, 12.2, 12.7, 12.9, 16.9, 19.9, 23.2 })
            {
                // Hours count from Saturday 16:00 UTC. Week 1 with hour 12.05, for example, is 16
                // March 2031, 04:03 UTC.
                Date = new DateTime(2031, 3, 8, 16, 0, 0, DateTimeKind.Utc).AddDays(7 * week).AddHours(hour);
                string line = OnServers(world =>
                {
                    Contest c = new(world, world.Calendar.Contest.beginDate);
                    // The contest is built anew for each moment, inside the servers' world.
                    return string.Join(" ", Contest.Knockouts.Select(r => $"{c.GroupsOf(r).Count(s => s.Winner != null)}w/{c.GroupsOf(r).Count(s => s.AwaitsRematch)}r/{c.GroupsOf(r).Count(s => s.HasNoWinner)}n/{c.GroupsOf(r).Count(s=>s.Guilds.Length<3)}short")) + $" champion {c.Champion?.name} order {c.FinalOrder().Length} own {c.RankOf(world.Guilds.Mine)} place {c.Place(world.Guilds.Mine!)}";
                });
                all.AppendLine($"{week} {hour}: {line}");
            }
        }
        File.WriteAllText("/tmp/guilds-stats.txt", all.ToString());
    }
}
