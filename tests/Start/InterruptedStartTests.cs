/*
 * Plays starts in which a scene change, a jump home, another box or a second login comes between a
 * question and its answer. Most tests first reach a calm lobby through PlayUntilCalm, which also
 * answers open boxes with their cancel, then set a fault and send a request that runs into it.
 * What counts afterwards is that the request's callback ran once, that no box is lost, or that the
 * player gets back to the lobby.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Questions of the start that something else comes between.</summary>
public class InterruptedStartTests : TroubledStartTest
{
    [Theory]
    [InlineData("scene")]
    [InlineData("home")]
    [InlineData("popup")]
    [InlineData("other box")]
    public void A_question_that_goes_unanswered_comes_again(string takenBy)
    {
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        PlayUntilCalm("the start");
        Servers.Faults.Add("0=fail");
        int answers = 0;
        GameHttpManager.Inst!.Send(new HttpRequestAssetsInfo(), _ => answers++);
        Until("the player is asked", static () => Lobby.HasMessageBox);
        // Cleared while the question is still open, so that the request gets through once it is
        // tried again.
        Servers.Faults.Clear();
        if (takenBy == "scene") Scenes.Replace(UILobby.LobbyName);
        else if (takenBy == "home") Lobby.GoHome(true);
        else if (takenBy == "popup") Lobby.Open(Templates.Find("KitPopup")!.Get<UIPopup>());
        else Lobby.ShowMessageBoxOK("别的事", "好", "提示");
        PlayUntilCalm(takenBy);
        // The popup opened by the test is not a message box, so PlayUntilCalm leaves it alone and
        // it has to be closed here.
        if (takenBy == "popup") Lobby.GoBack();
        Step(2);
        // One answer exactly: 0 would mean that the request was lost with its box, 2 that it was
        // answered twice.
        Assert.Equal((1, null), (answers, Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>()));
    }

    [Fact]
    public void A_jump_home_does_not_answer_that_the_player_leaves_the_game()
    {
        const string UnderRepair = "0=refuse:20";
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        PlayUntilCalm("the start");
        Servers.Faults.Add(UnderRepair);
        GameHttpManager.Inst!.Send(new HttpRequestAssetsInfo());
        Until("the player is told", static () => Lobby.HasMessageBox);
        Lobby.GoHome(true);
        Step(2);
        Assert.Equal((false, true), (Application.Quitting, Lobby.HasMessageBox));
    }

    [Fact]
    public void Who_hears_that_the_account_was_taken_logs_in_again_and_hears_it_no_more()
    {
        StartGame();
        PlayUntilCalm("the start");
        // Logs in with the same device ID straight at the servers, past the game, so the game's
        // own login is no longer the latest when it sends its next request.
        Servers.World.Answer(new HttpRequestLogin { openID = VirtualUniqueDeviceID.ID });
        LocalPlayerDatabase.RefreshPlayerInfo();
        Until("the player is told", static () => Lobby.HasMessageBox);
        Lobby.CurrentPopup()!.Owner.Get<UIMessageBox>()!.OnConfirm();
        // So do many screens as they close.
        LocalPlayerDatabase.RefreshAssetsInfo();
        Until("the login begins anew", static () => Scenes.Active.Name == IntroUI.SceneName);
        UntilLobby();
    }

    [Fact]
    public void An_error_over_the_agreement_does_not_take_it_away()
    {
        Scenes.Replace(IntroUI.SceneName);
        // Waiting for idle keeps the fault below away from requests that the start itself has
        // under way.
        Until("the player is to agree", static () => UILobby.Current?.CurrentPopup()?.Owner.Get<PrivatePolicyUI>() != null && GameHttpManager.Inst!.IsIdle);
        Servers.Faults.Add("0=refuse:1");
        GameHttpManager.Inst!.Send(new HttpRequestAssetsInfo());
        Press("Ok");
        Servers.Faults.Clear();
        Agree();
        UntilLobby();
    }

    [Fact]
    public void A_day_that_stays_over_is_asked_about_once_a_minute()
    {
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        PlayUntilCalm("the start");
        int days = 0;
        OverDayChecker.OnOverDay = () => days++;
        // The servers' own clock stays where it is.
        UtcTimeStamp.Now += 2 * UtcTimeStamp.DAYSECOND;
        // The first call comes within 20 seconds. The next 60 seconds bring exactly one more, so
        // 80 seconds make two.
        Wait(20);
        Assert.Equal(1, days);
        Wait(60);
        // The handler is static and would outlive this test, so it is taken off before the last
        // assertion can throw.
        OverDayChecker.OnOverDay = null;
        Assert.Equal(2, days);
    }
}
