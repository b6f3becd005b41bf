using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Each message of start and lobby goes wrong once, in each way. A player who answers the boxes gets to a lobby that works.</summary>
public class SpoiledStartTests : PlayingTest
{
    /// <summary>The messages are dealt out to so many cases, which run side by side.</summary>
    const int c_Shares = 3;

    public static MatrixTheoryData<string, int> Cases =>
        new(["fail", "cut", "empty", "delay:60", "refuse:1", "refuse:2", "refuse:1234"], Enumerable.Range(0, c_Shares));

    [Theory]
    [MemberData(nameof(Cases))]
    public void No_spoiled_answer_is_a_dead_end(string fault, int share)
    {
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        PlayUntilCalm("the first start");
        int[] messages = [.. Servers.Faults.Asked.Order()];
        Assert.InRange(messages.Length, 15, 100);
        foreach (int message in messages.Where((_, i) => i % c_Shares == share))
        {
            Restart();
            Servers.Faults.Add($"{message}={fault}");
            Scenes.Replace(IntroUI.SceneName);
            PlayUntilCalm($"{message}={fault}", message);
            Errors.RemoveAll(static error => error.StartsWith("Empty Response", StringComparison.Ordinal));
            Assert.True(Errors.Count == 0, $"{message}={fault}: {string.Join('\n', Errors)}");
            // An answer that can't be read ends the game, with a word.
            if (Application.Quitting && fault == "empty") continue;
            bool answered = false;
            GameHttpManager.Inst!.Send(new HttpRequestAssetsInfo(), _ => answered = true);
            Until($"a request is answered after {message}={fault}", () => answered, 2);
        }
    }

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
        Servers.Faults.Clear();
        if (takenBy == "scene") Scenes.Replace(UILobby.LobbyName);
        else if (takenBy == "home") Lobby.GoHome(true);
        else if (takenBy == "popup") Lobby.Open(Templates.Find("KitPopup")!.Get<UIPopup>());
        else Lobby.ShowMessageBoxOK("别的事", "好", "提示");
        PlayUntilCalm(takenBy);
        if (takenBy == "popup") Lobby.GoBack();
        Step(2);
        Assert.Equal((1, null), (answers, Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>()));
    }

    [Fact]
    public void An_error_over_the_agreement_does_not_take_it_away()
    {
        Scenes.Replace(IntroUI.SceneName);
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
        Wait(20);
        OverDayChecker.OnOverDay = null;
        Assert.Equal(1, days);
    }

    /// <summary>Answers each box with its no, which tries again, until the lobby has been left in peace for a second.</summary>
    void PlayUntilCalm(string what, int spoiled = 0)
    {
        double calmSince = Clock.ExactRealTime;
        Until($"the lobby is calm after {what}", () =>
        {
            if (Servers.Faults[spoiled] is { } fault && Servers.Faults.Asked.Contains(spoiled))
            {
                Servers.Faults.Clear();
                if (fault.Kind == FaultKind.Delay) Step(2, 16);
            }
            // The player reads a box before answering, while the loading goes on.
            if (UILobby.Current?.CurrentPopup()?.Owner.Get<UIMessageBox>() is { Answered: false } box && Clock.FrameCount % 40 == 0) box.OnCancel();
            if (UILobby.Current is not { IsInLobby: true, HasMessageBox: false } || GameHttpManager.Inst is not { IsIdle: true })
                calmSince = Clock.ExactRealTime;
            return Application.Quitting || Clock.ExactRealTime - calmSince > 1;
        }, 90);
    }
}
