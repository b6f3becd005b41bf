/*
 * Checks what closes, and what stays open, around the end of an event. The first class starts on
 * the last day of the wheel, where turns are off but the store still trades. The second opens an
 * event's page and turns the clock just past the end date, then waits for the page to go away.
 */
using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>On an event's last day nothing more is won, but what was won can still be spent.</summary>
public class LastDayOfTheWheelTests() : DrawTest("Carnival:2")
{
    [Fact]
    public void Turns_are_switched_off_and_the_store_closes_with_the_event()
    {
        TurnTableActivityUI page = Enter<TurnTableActivityUI>("TurnTable");
        Until("the wheel's state is known", static () => LocalPlayerDatabase.CarnivalInfo != null);
        Wait(.1);
        Assert.Equal((1, false, TurnTableActivityUI.SingleTurn.FullPrice), (LocalPlayerDatabase.CarnivalInfo!.type, page.m_Turns.Interactable, page.m_SingleLotteryBtn.State));

        Press("LuckyStoreDoor");
        // The goods must carry the event's own end from the settings, so that both close together.
        Assert.Equal(LocalPlayerDatabase.Settings!.turnTableAwardTime.endDate, Top<CommonGoodsItem>().Goods.endStamp);
    }
}

public class EndOfTheWeekTests() : DrawTest("DecorateUpActivity")
{
    /// <summary>
    /// A page may still exist in the scene after it has stopped, so running is what counts as
    /// shown.
    /// </summary>
    static bool IsShown<T>() where T : Component => Scenes.GetAll<T>().Any(static one => one.Running);

    [Fact]
    public void The_open_page_of_an_event_closes_and_the_lobby_shows_the_next_events()
    {
        Enter<DecorateUpActivityUI>("Decorations");
        TurnClockTo(LocalPlayerDatabase.Settings!.decorateUpActivityTime.endDate + 1);
        Until("the next week is announced", static () => Lobby.Top?.Owner.Name.StartsWith("GraphicNoticeUI", StringComparison.Ordinal) == true);
        Lobby.GoBack();
        Until("the old event is gone", static () => !IsShown<DecorateUpActivityUI>());
        Until("the next one is offered", IsShown<SkinEvolutionActivityIcon>);
    }

    [Theory]
    [InlineData(1, "Jigsaw")]
    [InlineData(2, "Memories")]
    [InlineData(2, "Quiz")]
    [InlineData(3, "NationalDay")]
    [InlineData(3, "HolidayOffers")]
    [InlineData(4, "GirlsDay")]
    [InlineData(5, "LuckyDraw")]
    [InlineData(5, "HangWidgetGiftButton")]
    [InlineData(6, "Anniversary")]
    public void So_does_the_page_of_an_event_that_only_its_door_knows_the_end_of(int week, string door)
    {
        // The class's own scenario lies in another event's week, so the game is started anew in
        // the week where this door exists.
        Restart(new Scenario { Week = week });
        EnterLobby();
        Lobby.GoHome(true);
        Press(door);
        Until("it is open", static () => Lobby.Top != null);
        // The page is kept in a variable because Lobby.Top may soon be the notice of the next
        // week.
        UILobbyElement page = Lobby.Top!;
        TurnClockTo(Calendar.Week.endDate + 1);
        Until("it is closed", () =>
        {
            // The notice can appear at any moment of the wait, so it is closed from inside the
            // condition. Alive is asked before Running, as the page may already be destroyed.
            if (Lobby.Top?.Owner.Name.StartsWith("GraphicNoticeUI", StringComparison.Ordinal) == true) Lobby.GoBack();
            return !page.Alive() || !page.Running;
        });
    }
}
