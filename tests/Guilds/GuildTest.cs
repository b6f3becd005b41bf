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
}
