/*
 * Changes what the server or the client knows of an event's time, then opens its door from the
 * lobby's home and checks which page comes up.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Doors to events of the anniversary in the weeks when these run alone.</summary>
public class AnniversaryDoorTests() : DrawTest(nameof(OpenModuleType.AniversatyQNA))
{
    [Fact]
    public void The_quiz_opens_after_its_end_for_the_awards_that_wait_and_then_its_icon_goes()
    {
        EnterLobby();
        Lobby.GoHome(true);
        SceneObject icon = Scenes.Find("Quiz")!;
        // Only the client's copy of the times is set, one second into the past; the press must
        // still open the page, and coming back hides the icon.
        LocalPlayerDatabase.Settings!.AntiepidemicQNATime.endDate = UtcTimeStamp.Now - 1;
        Press(icon);
        Top<NationalDaySignPageUI>();
        Assert.False(icon.ActiveSelf);
    }

    [Fact]
    public void The_dogs_tribute_leads_to_its_award_once_it_is_over_and_then_nowhere()
    {
        EnterLobby();
        Lobby.GoHome(true);
        UILobbyElement? home = Lobby.Top;
        AniversaryActivityUI.JumpModule(OpenModuleType.DogTribute, 0);
        Wait(1);
        Assert.Same(home, Lobby.Top);

        Servers.World.Calendar.TurnTo(nameof(OpenModuleType.DogAward), null);
        bool told = false;
        // The client jumps by the settings it holds, so the turned calendar counts only after this
        // refresh has called back.
        LocalPlayerDatabase.RefreshSettings(() => told = true);
        Until("the settings are there", () => told);
        AniversaryActivityUI.JumpModule(OpenModuleType.DogTribute, 0);
        Top<DogAwardUI>();
    }
}
