using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of the journeys through personal spaces.</summary>
public abstract class SpaceTest : PlayingTest
{
    protected static readonly uint Host = People.RoleID(1);

    protected static MySpaceUI Space => Lobby.CurrentPage()!.Owner.Get<MySpaceUI>()!;
    protected static T Tab<T>() where T : Component => Space.Owner.GetBelow<T>()!;

    protected void OpenSpace(string tab = "TabHome")
    {
        EnterLobby();
        Press("Portrait");
        Press(tab);
        Settle();
    }

    protected void Visit(uint roleID, int tab)
    {
        var button = new SceneObject("Way", Lobby.Owner).Add<PlayerSpaceButton>();
        (button.m_PlayerID, button.m_OpenMySpaceTabIndex) = (roleID, tab);
        button.OnButtonClicked();
        Until("the space is open", () => Lobby.IsCurrentPage<MySpaceUI>() && Space.OtherPlayerID == roleID);
        Settle();
    }

    /// <summary>Until what moves has come to rest, and what was asked meanwhile is answered.</summary>
    protected void Settle()
    {
        for (int round = 0; round < 3; round++)
        {
            Wait(.2);
            Until("the servers have answered", static () => !ScreenStage.IsWaitingForServers);
        }
    }

    /// <summary>Presses a part of one row.</summary>
    protected void Press(Component row, string part)
    {
        Press(row.Owner.GetAllBelow<Selectable>().First(thing => thing.Owner.Name == part).Owner);
        Settle();
    }

    /// <summary>Moves the clock of the game and of its servers.</summary>
    protected void Skip(int seconds) => Date = Clock.Utc().AddSeconds(seconds);
}
