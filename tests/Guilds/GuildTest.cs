/*
 * Gives guild tests a way to ask the servers as the player, and shortcuts that change guilds
 * directly in the world, past the screens.
 */
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests about guilds.</summary>
public abstract class GuildTest : SocialTest
{
    /// <summary>
    /// Sends as the client does and runs the game until the callback has stored the answer.
    /// </summary>
    protected T Ask<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        T? answer = null;
        GameHttpManager.Inst!.Send(request, given => answer = given);
        Until("it is answered", () => answer != null);
        return answer!;
    }

    protected void LeaveGuild() => OnServers(static world => world.Guilds.Dismiss(world.Guilds.Mine!, world.Me.roleID));

    /// <summary>All matches of the week, for the guild of the player who asks.</summary>
    internal static void WinTheContest(World world)
    {
        (Guild guild, Contest week) = (world.Guilds.Mine!, world.Contests.ThisWeek());
        // Ten bouts: turn / 5 makes turns 0 to 4 kind 0 and 5 to 9 kind 1.
        week.Enter(guild).played.AddRange(Enumerable.Range(0, 10).Select(turn =>
            new Bout { kind = turn / 5, round = UnionMatchType.Preliminary, order = [guild.id] }));
        week.Enter(guild).played.AddRange(Contest.Knockouts.SelectMany(round =>
            Enumerable.Range(0, 3).Select(_ => new Bout { kind = Bout.InSeries, round = round, order = [guild.id] })));
    }

    /// <summary>A second real player in the guild.</summary>
    protected uint AddMate(UnionJob job)
    {
        uint mate = AddPlayer("mate");
        return OnServers(world =>
        {
            world.Guilds.Admit(world.Guilds.Mine!, mate);
            // The present leader keeps the job, so who passes Leader must demote them.
            world.Guilds.Mine!.jobs[mate] = job;
            return mate;
        });
    }
}
