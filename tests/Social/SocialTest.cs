/*
 * Opens the friends page, entering the lobby first if needed, and gives derived tests its rows and
 * server-side player data.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests about other players.</summary>
public abstract class SocialTest : PlayingTest
{
    protected static SceneObject Screen => Lobby.Top!.Owner;
    protected static List<FollowItem> Rows => Screen.GetAllBelow<FollowItem>();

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
        // A press may send its request only some frames later, so checking for idleness at once
        // could pass too early; the wait below lets the answer reach the screen.
        Wait(.5);
        Until("all is answered", static () => GameHttpManager.Inst!.IsIdle);
        Wait(.3);
    }

    protected PlayerPublicInfo InfoOf(uint roleID) => OnServers(world => world.Public(roleID));
}
