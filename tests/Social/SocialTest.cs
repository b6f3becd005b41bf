using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests about other players.</summary>
public abstract class SocialTest : PlayingTest
{
    /// <summary>An error without a row in the table opens no box.</summary>
    protected const int MereTip = 99999;

    protected static int Gold => LocalPlayerDatabase.PlayerInfo!.gold;
    protected static SceneObject Screen => Lobby.Top!.Owner;
    protected static List<FollowItem> Rows => Screen.GetAllBelow<FollowItem>();

    /// <summary>From the first scene on, which brings the lobby's news and the way into matches.</summary>
    protected void StartGame()
    {
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        UntilLobby();
    }

    protected void OpenSocial(string? tab = null)
    {
        if (GameLobbyUI.Inst == null) EnterLobby();
        Press("Friends");
        Until("the page is open", static () => Lobby.IsCurrentPage<SocialUI>());
        if (tab != null) Press(tab);
        Settle();
    }

    protected void PressIn(Component holder, string name)
    {
        Press(name, holder.Owner);
        Settle();
    }

    protected void Settle()
    {
        Wait(.5);
        Until("all is answered", static () => GameHttpManager.Inst!.IsIdle);
        Wait(.3);
    }

    private protected T OnServers<T>(Func<World, T> change) => Servers.World.Change(() =>
    {
        Servers.World.Me = Servers.World.Account(LocalDataCenter.MyRoleID)!;
        return change(Servers.World);
    });

    protected PlayerPublicInfo InfoOf(uint roleID) => OnServers(world => world.Public(roleID));
}
