using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests about guilds.</summary>
public abstract class GuildTest : SocialTest
{
    protected T Ask<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        T? answer = null;
        GameHttpManager.Inst!.Send(request, given => answer = given);
        Until("it is answered", () => answer != null);
        return answer!;
    }

    /// <summary>A second real player in the guild.</summary>
    protected uint AddMate(UnionJob job) => OnServers(world =>
    {
        uint mate = world.AddAccount("mate").roleID;
        world.Guilds.Admit(world.Guilds.Mine!, mate);
        world.Guilds.Mine!.jobs[mate] = job;
        return mate;
    });
}
