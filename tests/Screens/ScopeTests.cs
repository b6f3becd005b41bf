/*
 * Checks when a UIScope ends and with it the listeners, timers, guarded answers and pollers that
 * were started through it. Most tests take a scope from a page's opening by way of Open, then
 * cover, close or destroy the page and see which callbacks still reach m_Heard. The others step
 * the clock to check a row's scopes, countdowns and time windows.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>What ends with a screen's opening, and what goes by the clock.</summary>
public class ScopeTests : GameTest
{
    readonly UILobby m_Lobby;
    readonly List<string> m_Heard = [];

    public ScopeTests() => m_Lobby = Templates.Make<UILobby>("Stage", Root)!;

    [Fact]
    public void What_an_opening_started_goes_on_under_another_page_and_ends_with_the_closing()
    {
        Delegates.VoidCallback? changed = null;
        Signal signal = new();
        UIScope opening = Open("ComingSoon");
        opening.Listen(ref changed, () => m_Heard.Add("field"));
        opening.Listen(signal, () => m_Heard.Add("signal"));
        opening.Every(1, 1, () => m_Heard.Add("timer"));
        Delegates.VoidCallback answer = opening.Guard(() => m_Heard.Add("answer"));
        void TellAll()
        {
            changed.Raise();
            signal.Raise();
            answer();
            // Long enough for the timer of one second to sound once, and too short for a second
            // time.
            Step(55);
        }

        Open("Kit");
        TellAll();
        m_Lobby.GoHome(false);
        // The scope has ended, so even a delay of zero must not run this.
        opening.After(0, () => m_Heard.Add("too late"));
        // The next opening doesn't wake the last, and clears its listeners away.
        Open("ComingSoon").Listen(ref changed, static () => { });
        // Nothing may be added by this second round: the list below holds each word once, from
        // when the page was only covered.
        TellAll();
        Assert.Equal(["field", "signal", "answer", "timer"], m_Heard);
        Assert.Single(changed!.GetInvocationList());
    }

    /// <summary>Opens its page again as soon as it is closed, as a row of prizes does.</summary>
    sealed class Encore : UIEventListener
    {
        /// <summary>
        /// Without this, each closing would open the page again and it could never stay closed.
        /// </summary>
        bool m_Came;

        public override void OnExitUI()
        {
            if (m_Came) return;
            m_Came = true;
            UILobby.Current!.Open(Templates.Find("ComingSoon")!.Get<UIPage>());
        }
    }

    [Fact]
    public void A_screen_that_is_opened_again_by_its_own_closing_is_open()
    {
        Open("ComingSoon");
        UILobbyElement page = m_Lobby.Top!;
        // The page exists already, so a listener that is added now is handed to it explicitly.
        page.AddUIEventListeners([page.Owner.Add<Encore>()]);
        m_Lobby.GoBack();
        // The same instance is on top again. Its Opening must be the new one, which the closing
        // still under way must not end.
        Assert.Equal((page, false), (m_Lobby.Top, page.Opening.Ended));
    }

    [Fact]
    public void What_greets_at_home_waits_for_a_page_that_is_being_loaded()
    {
        m_Lobby.GoHome(false);
        m_Lobby.ShowLoadModuleWait(false);
        new UIScope(m_Lobby).WhenFree(() => m_Heard.Add("greeting"));
        // Home is in view all this time, but the loading that was announced holds the greeting
        // back.
        Step(120);
        Assert.Empty(m_Heard);
        m_Lobby.HideLoadModuleWait();
        Step(60);
        Assert.Equal(["greeting"], m_Heard);
    }

    [Fact]
    public void An_event_does_not_keep_the_screens_that_listened()
    {
        Delegates.VoidCallback? changed = null;
        // The page is made in a method of its own, so that no local of this one keeps it alive
        // during the collection.
        WeakReference gone = ListenAndGo(ref changed);
        GC.Collect();
        Assert.False(gone.IsAlive);
        changed.Raise();
    }

    static WeakReference ListenAndGo(ref Delegates.VoidCallback? changed)
    {
        UIPage page = Templates.Make<UIPage>("ComingSoon", Root)!;
        // The callback captures the page, so the event would hold on to it if destroying the page
        // didn't take the listener away.
        page.Opening.Listen(ref changed, () => page.GoBack());
        page.Owner.Destroy();
        return new WeakReference(page);
    }

    [Fact]
    public void A_row_hears_only_the_answer_for_its_latest_data_and_none_when_hidden()
    {
        Text row = new SceneObject("Row", Root).Add<Text>();
        // Renewing ends the scope before it, so an answer for older data is dropped, while the
        // scope of being shown goes on.
        UIScope shown = row.WhileShown(), first = row.RenewScope(), second = row.RenewScope();
        Assert.Equal((false, true, false), (shown.Ended, first.Ended, second.Ended));
        row.Owner.SetActive(false);
        row.Owner.SetActive(true);
        // Hiding has ended both for good. Showing the row again gives it a new scope and doesn't
        // revive the old one.
        Assert.Equal((true, true, false), (shown.Ended, second.Ended, row.WhileShown().Ended));
    }

    [Fact]
    public void A_poller_follows_the_server_keeps_a_second_apart_and_survives_a_lost_answer()
    {
        // The first question comes after 1 second. A pace of 3 leads to 4, a pace of 0 is raised
        // to one second and leads to 5, and null falls back on the usual 5 and leads to 10. The
        // queue is then empty, so Next isn't called, and the poller asks again by itself only at
        // 45.
        Queue<float?> paces = new([3, 0, null]);
        List<int> asked = [];
        Open("ComingSoon").Poll(1, 5, poller =>
        {
            asked.Add((int)Clock.Time);
            if (paces.TryDequeue(out float? pace)) poller.Next(pace);
        });
        Step(500, .1);
        m_Lobby.GoHome(false);
        // Fifty more seconds after the page has closed, in which nothing may be asked.
        Step(500, .1);
        Assert.Equal([1, 4, 5, 10, 45], asked);
    }

    [Fact]
    public void A_countdown_ticks_by_itself_and_ends_once()
    {
        Text text = new SceneObject("Time", Root).Add<Text>();
        text.CountTo(UtcTimeStamp.Now + 62, () => m_Heard.Add("end"));
        Assert.Equal("1分钟2秒", text.Value);
        // About three seconds pass, which brings 62 down to 59. The text then drops the minutes.
        Step(3, 1.01);
        Assert.Equal(("59秒", 0), (text.Value, m_Heard.Count));
        // Runs well past zero: the text stays there and the callback isn't called again.
        Step(70, 1);
        Assert.Equal(("0秒", 1), (text.Value, m_Heard.Count));
    }

    [Theory]
    [InlineData(Includes.Neither, false, false)]
    [InlineData(Includes.Begin, true, false)]
    [InlineData(Includes.End, false, true)]
    [InlineData(Includes.Both, true, true)]
    public void A_window_has_the_bounds_that_it_states(Includes bounds, bool first, bool last)
    {
        TimeWindow window = TimeWindow.Of(10, 20, bounds);
        // 9 and 21 are outside and 15 is inside whatever the bounds. Only 10 and 20 depend on
        // which ends are included.
        Assert.Equal([false, first, true, last, false], new[] { 9, 10, 15, 20, 21 }.Select(window.Contains));
    }

    /// <summary>
    /// Gives the scope of this one opening. Opening the same page again later gives another.
    /// </summary>
    UIScope Open(string page) => m_Lobby.Open(Templates.Find(page)!.Get<UIPage>())!.Opening;
}
