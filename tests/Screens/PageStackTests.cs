/*
 * Checks how UILobby stacks pages and popups, what their listeners hear, and which presses count
 * while screens change. The constructor makes a lobby and four bare templates, the pages A and B
 * and the popups p and q, each with a Listener that writes to one shared list. Do plays a script
 * of words against the lobby, and tests compare that list or the active screens with what they
 * expect. Tests about fading open real templates of the kit, and those about clicks drive
 * Device.Input. Both pass time with Step, whose first number counts frames and whose second is the
 * seconds that each lasts.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests;

public class PageStackTests : GameTest
{
    /// <summary>Writes down what its page hears.</summary>
    sealed class Listener : UIEventListener
    {
        /// <summary>
        /// Static because the lobby opens instances of a template, and all their listeners must
        /// write to the same list in the order of events. It outlives a test, so the constructor
        /// empties it.
        /// </summary>
        public static readonly List<string> Heard = [];

        /// <summary>
        /// A parameter of 0 is left out: "A+" for 0, but "A+5" for 5.
        /// </summary>
        public override void OnEnterUI(int param) => Heard.Add($"{Owner.Name}+{(param == 0 ? "" : param)}");
        public override void OnExitUI() => Heard.Add($"{Owner.Name}-");
        public override void OnComeBackUI() => Heard.Add($"{Owner.Name} back");
        public override void OnLeave() => Heard.Add($"{Owner.Name} left");
        public override void OnDisableUI() => Heard.Add($"{Owner.Name} off");
    }

    readonly UILobby m_Lobby;
    readonly Dictionary<string, UILobbyElement> m_Templates = [];

    public PageStackTests()
    {
        m_Lobby = Templates.Make<UILobby>("UILobby")!;
        foreach (string page in new[] { "A", "B" }) Make<UIPage>(page);
        foreach (string popup in new[] { "p", "q" }) Make<UIPopup>(popup);
        Listener.Heard.Clear();
    }

    /// <summary>
    /// The name given here becomes Owner.Name, which is what both the heard events and the lists of
    /// shown screens are compared by. The component is kept as a template, so a test can set its
    /// flags before the first opening.
    /// </summary>
    T Make<T>(string name) where T : UILobbyElement, new()
    {
        SceneObject template = new(name);
        template.Add<Listener>();
        m_Templates[name] = template.Add<T>();
        return (T)m_Templates[name];
    }

    /// <summary>A page or popup by its name opens it; "back", "close" and "home" do as they say.</summary>
    void Do(string steps)
    {
        // A word that is no command must be a key of m_Templates, or the lookup throws. The type
        // of the template decides between GoToPage and Popup.
        foreach (string step in steps.Split(' '))
            if (step == "back") m_Lobby.GoBack();
            else if (step == "close") m_Lobby.CloseCurrent();
            else if (step == "home") m_Lobby.GoHome(true);
            else if (m_Templates[step] is UIPage page) m_Lobby.GoToPage(page);
            else m_Lobby.Popup((UIPopup)m_Templates[step]);
    }

    [Fact]
    public void A_screen_that_stays_closed_is_destroyed_and_made_anew()
    {
        Do("A B");
        UIPage closed = m_Lobby.CurrentPage()!;
        Do("back");
        UIPage covered = m_Lobby.CurrentPage()!;
        Do("p");
        // Three hundred frames of one second each. B has been closed all that time and is
        // destroyed, while A is only covered by p and has to survive, as "back" will show it
        // again.
        Step(300, 1);
        Assert.Equal((false, true), (closed.Alive(), covered.Alive()));
        // The first word closes p. The second must make a new B, since the old instance is gone.
        Do("back B");
        Assert.Equal("B", m_Lobby.CurrentPage()!.Owner.Name);
    }

    /// <summary>
    /// Each row gives the steps, the events in order and what is active at the end. "A A" opens
    /// once, as A is already on top, but "A p A" opens A a second time above p, and "back" then
    /// returns to "A p". "back" ends one opening, while "close" can end several: "A p q p close"
    /// ends all three popups and leaves A.
    /// </summary>
    [Theory]
    [InlineData("A", "A+", "A")]
    [InlineData("A A", "A+", "A")]
    [InlineData("A back", "A+, A off, A-", "")]
    [InlineData("A B back", "A+, A left, B+, B off, B-, A back", "A")]
    [InlineData("A p", "A+, A left, p+", "A p")]
    [InlineData("A p q back", "A+, A left, p+, A left, q+, q off, q-, p back, A back", "A p")]
    [InlineData("p q", "p+, p left, q+", "p q")]
    [InlineData("A p A back", "A+, A left, p+, A left, A+, A off, A-, p back, A back", "A p")]
    [InlineData("A p home", "A+, A left, p+, p off, A off, A-, p-", "")]
    [InlineData("A B A close", "A+, A left, B+, B left, A+, A-, B-, A-", "")]
    [InlineData("A p q p close", "A+, A left, p+, A left, q+, A left, p+, p-, q-, p-", "A")]
    [InlineData("A p close", "A+, A left, p+, p off, p-, A back", "A")]
    [InlineData("back close", "", "")]
    public void Screens_hear_of_each_step_in_order(string steps, string heard, string shown)
    {
        Do(steps);
        Assert.Equal(heard, string.Join(", ", Listener.Heard));
        // Pages come before popups in this list, whatever order they were opened in, and the
        // expected strings follow that.
        var elements = m_Lobby.GetPages().Cast<UILobbyElement>().Concat(m_Lobby.GetPopups());
        Assert.Equal(shown, string.Join(' ', elements.Where(static element => element.Owner.Active).Select(static element => element.Owner.Name)));
        Assert.Equal(shown == "", m_Lobby.InHome);
    }

    [Fact]
    public void A_template_that_is_not_shared_has_an_instance_for_each_opening_and_reuses_them()
    {
        // Set on the template before the first opening, so that both instances are made under this
        // rule.
        m_Templates["p"].m_Reusable = false;
        Do("p");
        UIPopup first = m_Lobby.CurrentPopup()!;
        Do("p");
        UIPopup second = m_Lobby.CurrentPopup()!;
        Assert.NotEqual(first, second);
        Do("close");
        // One "close" ends both openings of p, so two exits are heard, one for each instance.
        Assert.Equal(["p+", "p left", "p+", "p-", "p-"], Listener.Heard);

        // Below another page it is met twice on the way home, but two openings still get two.
        m_Templates["A"].m_Reusable = false;
        Do("A q home A A");
        // The first A went back to the store on the way home. "A A" takes that one and makes one
        // more, which gives two and not three.
        Assert.Equal(2, m_Lobby.GetPages().Count);
        Do("home p p");
        // Two instances of p and one of q exist by now. Both openings of p reuse what is there, so
        // the count stays at three.
        Assert.Equal(3, m_Lobby.GetPopups().Count);
    }

    [Fact]
    public void A_template_that_is_destroyed_on_close_starts_anew()
    {
        m_Templates["p"].m_DestroyOnCloseAndForceCanNotReusable = true;
        Do("p");
        UIPopup first = m_Lobby.CurrentPopup()!;
        int closed = 0;
        // Counts how often the closing is reported, which has to be once even though the popup is
        // destroyed as well.
        first.OnCloseOnce = () => closed++;
        first.GoBack();
        // No frame passes between closing and this check, so the popup has to be gone at once.
        Assert.False(first.Alive());
        Assert.Equal(1, closed);
        Do("p");
        Assert.True(m_Lobby.CurrentPopup().Alive());
    }

    [Fact]
    public void A_page_that_is_opened_again_begins_at_its_top_and_one_that_was_covered_stays_as_it_was_left()
    {
        // Anchored and pivoted at the middle of the upper edge, the content begins with its top in
        // view.
        Vector2 top = new(.5f, 1);
        SceneObject list = new("List", m_Templates["A"].Owner) { Size = new(100) };
        // Content of 500 in a list of 100 leaves 400 to scroll. It is added to the template, so
        // the instance that the lobby opens has it too.
        list.Add(new ScrollRect { Content = new("Content", list) { AnchorMin = top, AnchorMax = top, Pivot = top, Size = new(100, 500) } });
        Do("A");
        Step(2);
        ScrollRect shown = m_Lobby.CurrentPage()!.Owner.GetBelow<ScrollRect>()!;
        // In the normalized position 0 is the bottom and 1 the top, so the list is now scrolled as
        // far from its start as it can be.
        shown.VerticalNormalizedPosition = 0;
        // The steps go on from one case to the next. Being covered by p or by B keeps 0, while
        // "back A" closes the page and opens it again, which puts it at 1. The same ScrollRect is
        // read throughout, so this relies on A being reused.
        foreach ((string steps, float place) in new[] { ("p back", 0f), ("B back", 0), ("back A", 1) })
        {
            Do(steps);
            Step(2);
            // The steps stand on both sides only so that a failure names its case.
            Assert.Equal((steps, place), (steps, shown.VerticalNormalizedPosition));
        }
    }

    [Fact]
    public void Listeners_hear_that_their_page_is_destroyed()
    {
        Do("A");
        Listener.Heard.Clear();
        // Destroyed directly and not through the lobby. The exit must still be heard, and without
        // "off" or "left" before it.
        m_Lobby.CurrentPage()!.Owner.Destroy();
        Assert.Equal(["A-"], Listener.Heard);
    }

    [Fact]
    public void A_box_closes_before_it_answers_so_that_the_answer_can_open_the_next()
    {
        m_Lobby.ShowMessageBoxYesNo("first", "yes", "no", "", null, () => m_Lobby.ShowMessageBoxOK("second", "ok", ""));
        // A box with the same text is already open, so this call must not replace it. If it did,
        // its answer would fail the test.
        m_Lobby.ShowMessageBoxYesNo("first", "yes", "no", "", null, () => Assert.Fail("The first question stays."));
        Step(70);
        // A press beside the box counts as "no", whose action is the last argument.
        PressBeside();
        // If the box closed only after its answer had run, that closing would hit the box just
        // opened, and "second" would not be on top.
        Assert.Equal("second", m_Lobby.CurrentPopup()!.Owner.Get<UIMessageBox>()!.m_Message.Value);
        m_Lobby.GoBack();
        // One step back is enough to be home, which shows that nothing of the first question was
        // left below.
        Assert.True(m_Lobby.InHome);
    }

    [Fact]
    public void A_question_waits_below_the_news_that_came_after_it()
    {
        int answers = 0;
        m_Lobby.ShowMessageBoxYesNo("question", "yes", "no", "", () => answers++);
        // An error's box closes the screen that has asked, which this one hasn't.
        m_Lobby.ShowMessageBoxOK("error", "ok", "", ((IRequestScreen)m_Lobby).GoBack);
        m_Lobby.CurrentPopup()!.Owner.Get<UIMessageBox>()!.OnConfirm();
        // The error's answer has run GoBack by now, and the question must not have been taken for
        // the screen to close.
        Assert.Equal("question", m_Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>()!.m_Message.Value);
        m_Lobby.CurrentPopup()!.Owner.Get<UIMessageBox>()!.OnConfirm();
        Assert.Equal(1, answers);
        Assert.True(m_Lobby.InHome);
    }

    [Fact]
    public void A_dialog_that_must_be_answered_leaves_the_one_above_it_free()
    {
        // Added to the template of p, so each instance of p has to be answered, while q stays
        // free.
        m_Templates["p"].Owner.Add<UIDimmerBlocker>();
        // The lobby must judge by the popup on top: p alone can't be dismissed, q above it can,
        // and after "back" p is on top again and can't.
        foreach (var (step, canDismiss) in new[] { ("p", false), ("q", true), ("back", false), ("back", false), ("q", true) })
        {
            Do(step);
            Step(2);
            Assert.Equal(canDismiss, m_Lobby.CanDismissPopup);
        }
    }

    [Fact]
    public void A_quick_second_click_on_a_dialog_does_nothing()
    {
        int answers = 0;
        m_Lobby.ShowMessageBoxOK("bought", "ok", "", () => answers++);
        Step(45);
        // m_OK sits on a child of the button, so the thing to point at is its parent.
        SceneObject button = m_Lobby.CurrentPopup()!.Owner.Get<UIMessageBox>()!.m_OK.Owner.Parent!;
        Point(button);
        // Two whole clicks in four frames. The second falls on a box that is already closing and
        // must not answer again.
        for (int click = 0; click < 2; click++)
            foreach (bool down in new[] { true, false })
            {
                Device.Input.Left = down;
                Step();
            }
        Assert.Equal(1, answers);
    }

    [Fact]
    public void What_is_being_hidden_is_active_until_it_is_gone_from_sight_unless_it_is_shown_again()
    {
        UIPopup dialog = Templates.Find("KitPopup")!.Get<UIPopup>()!;
        m_Lobby.Popup(dialog);
        SceneObject shown = m_Lobby.CurrentPopup()!.Owner;
        // Twenty frames are enough for the dialog to fade in fully.
        Step(20);
        Assert.Equal(1, shown.Get<CanvasGroup>()!.Alpha);
        m_Lobby.GoBack();
        Step(2);
        // Two frames into the fade the object is still active so that it can be seen, while
        // LogicallyActiveSelf already says that it is closed.
        Assert.True(shown.Active && !shown.Get<UITweenElement>()!.LogicallyActiveSelf);
        // Shown again in the midst of hiding. The fade that was running must not switch the dialog
        // off when it would have ended.
        m_Lobby.Popup(dialog);
        Step(20);
        Assert.Equal((true, 1f, 1f), (shown.Active, shown.Get<CanvasGroup>()!.Alpha, shown.Scale.X));
        m_Lobby.GoBack();
        Step(2);
        // Without tweening there is no fade in to restore the state step by step, so showing must
        // do it at once. Each push needs its pop, or later fades would be skipped as well.
        m_Lobby.TweenManager.PushDisableTweening(true);
        m_Lobby.Popup(dialog);
        m_Lobby.TweenManager.PopDisableTweening();
        // No frame has passed since Popup. A dialog that is visible but lets pointers through
        // would pass clicks to what lies behind it.
        Assert.True(shown.Get<CanvasGroup>()!.BlocksPointers);
        m_Lobby.GoBack();
        Step(20);
        Assert.False(shown.Active);
    }

    [Fact]
    public void Backgrounds_are_seen_until_a_page_covers_them()
    {
        SceneObject background = new("Background", m_Lobby.Owner);
        m_Lobby.m_Backgrounds = [background];
        foreach (string name in new[] { "KitCards", "KitBoards" })
        {
            m_Lobby.GoToPage(Templates.Find(name)!.Get<UIPage>());
            CanvasGroup page = m_Lobby.CurrentPage()!.Owner.Get<CanvasGroup>()!;
            Assert.True(page.Alpha < 1);
            // The background shows through a page that isn't opaque yet, so it must be active in
            // each of these frames. This holds for the second page too, although the first had
            // already hidden the background.
            for (; page.Alpha < 1; Step()) Assert.True(background.Active);
            Step(10);
            Assert.False(background.Active);
        }
        m_Lobby.GoBack();
        Step(2);
        // The second step back comes while the first page is still fading, so the two changes
        // overlap and must still end with the background shown.
        m_Lobby.GoBack();
        Step(30);
        Assert.True(background.Active);
    }

    [Fact]
    public void A_short_wait_is_never_seen_and_one_that_is_seen_covers_all()
    {
        m_Lobby.ShowWait(false);
        CanvasGroup seen = m_Lobby.m_WaitInst!.m_Alpha!;
        // For 45 frames the wait is neither seen nor in the way of pointers.
        Step(45);
        Assert.Equal((0, false), (seen.Alpha, IsCovered()));
        m_Lobby.HideWait();
        Step(5);
        m_Lobby.ShowWait(false);
        // Only 25 frames after the second ShowWait it is visible, though 45 were too few for the
        // first. The break of 5 frames doesn't start the delay anew, so both waits count as one.
        Step(25);
        Assert.True(seen.Alpha > 0 && IsCovered());
        m_Lobby.HideWait();
        // Pointers are free as soon as the wait ends, while the object stays active until its fade
        // is over.
        Assert.False(IsCovered());
        Step(30);
        Assert.False(m_Lobby.m_WaitInst.Owner.Active);

        // The middle of a screen of 1920 by 1080. When nothing is hit there, the comparison with
        // true gives false.
        bool IsCovered() => Pointers.Find(new(960, 540))?.IsBelow(m_Lobby.m_WaitInst!.Owner) == true;
    }

    [Fact]
    public void The_second_press_of_a_double_click_is_not_for_the_screen_that_the_first_one_led_to()
    {
        int clicks = 0;
        SceneObject button = new("Button", m_Lobby.Owner) { Size = new(200, 100) };
        button.Add<Image>().Touchable = true;
        button.Add<Button>().Clicked.Add(() =>
        {
            clicks++;
            // The popup closes at once, so the button is under the pointer again, but the lobby
            // has changed screens in between.
            Do("p back");
        });
        Step(20);
        Point(button);
        // The second number is the total so far: the first click counts, one after .1 seconds is
        // swallowed, and one after another .4 counts again.
        foreach ((double pause, int heard) in new[] { (0, 1), (.1, 1), (.4, 2) })
        {
            Step(1, pause);
            Device.Input.Left = true;
            Step();
            Device.Input.Left = false;
            Step();
            Assert.Equal(heard, clicks);
        }
    }

    [Theory]
    [InlineData(.02, false), InlineData(.02, true)]
    // The first screen of its kind may take a slow computer long.
    [InlineData(.6, false)]
    public void Several_quick_clicks_do_not_close_again_what_the_first_has_opened(double frameThatOpens, bool isQuick)
    {
        // First among its siblings, so it lies behind what the lobby opens and a click there can
        // land beside the popup.
        SceneObject door = new("Door", m_Lobby.Owner) { Size = new(200, 100), SiblingIndex = 0 };
        door.Add<Image>().Touchable = true;
        door.Add<Button>().Clicked.Add(() => Do("p"));
        // A flower's counts each click, but its first may ask about the price.
        if (isQuick) door.Add<QuickButton>();
        Step(20);
        Point(door);
        Click(1);
        Step(2);
        // These two clicks would fall beside the popup and close it if they were taken as meant
        // for it.
        Click(2);
        // One frame lasts as long as the case says. With .6 seconds the clicks must be ignored
        // although much time has passed by the clock.
        Step(1, frameThatOpens);
        Step(30);
        Assert.False(m_Lobby.InHome);
        // After a rest the same click is meant for the popup and closes it, so the guard must not
        // last.
        Click(1);
        Step(2);
        Assert.True(m_Lobby.InHome);

        void Click(int times)
        {
            // Even numbers press and odd ones release. All changes are queued at once, so they
            // don't each wait for a frame of their own.
            for (int i = 0; i < 2 * times; i++) Device.Input.Changes.Enqueue(new(i % 2 == 0, Button: MouseButton.Left, At: Device.Input.Mouse));
        }
    }

    [Fact]
    public void Who_clicks_at_the_arrow_until_home_is_there_presses_nothing_behind_it()
    {
        int pressed = 0;
        foreach (string name in new[] { "KitCards", "KitBoards" }) m_Lobby.GoToPage(Templates.Find(name)!.Get<UIPage>());
        Step(30);
        SceneObject arrow = m_Lobby.CurrentPage()!.Owner.FindBelow("Back")!;
        // Larger than the screen and behind all else, so any click that gets past the pages would
        // press it.
        SceneObject behind = new("Portrait", m_Lobby.Owner) { Size = new(4000, 4000), SiblingIndex = 0 };
        behind.Add<Image>().Touchable = true;
        behind.Add<Button>().Clicked.Add(() => pressed++);
        Point(arrow);
        // Two clicks are enough to close both pages. The other two fall where the arrow was, with
        // home already in reach.
        for (int click = 0; click < 4; click++)
        {
            Device.Input.Left = true;
            Step(2);
            Device.Input.Left = false;
            Step(6);
        }
        Assert.Equal((true, 0), (m_Lobby.InHome, pressed));
        // After twenty quiet frames the same spot takes a press again.
        Step(20);
        Device.Input.Left = true;
        Step(2);
        Device.Input.Left = false;
        Step(2);
        Assert.Equal(1, pressed);
    }

    /// <summary>
    /// The second value is how many presses are lost before one buys: one if the button appears
    /// soon after the last click, none if .8 seconds more have passed.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(.8, 0)]
    public void What_costs_something_where_one_has_just_clicked_lights_up_when_it_takes_a_press_and_who_has_waited_for_it_buys_at_once(double pause, int lost)
    {
        int bought = 0;
        // Both have the same size and place, so the button that costs something appears right
        // under the pointer.
        SceneObject next = Made(), buy = Made();
        buy.Add<PriceTag>();
        buy.SetActive(false);
        buy.Get<Button>()!.Clicked.Add(() => bought++);
        Point(next);
        Press();
        next.SetActive(false);
        Step(1, pause);
        buy.SetActive(true);
        Step(2);
        Step(1, .35);
        // With lost at 1, the button is disabled in the first round and nothing is bought, and the
        // second round buys. With lost at 0 there is only the round that buys.
        for (int i = 0; i <= lost; i++)
        {
            Assert.Equal(i < lost, buy.Get<Button>()!.State == SelectableState.Disabled);
            Press();
            Assert.Equal(i < lost ? 0 : 1, bought);
        }

        SceneObject Made()
        {
            SceneObject made = new("Button", m_Lobby.Owner) { Size = new(200, 100) };
            made.Add<Image>().Touchable = true;
            made.Add<Button>();
            return made;
        }

        void Press()
        {
            Device.Input.Left = true;
            Step();
            Device.Input.Left = false;
            // Half a second after the release, so the next press isn't taken for the second half
            // of a double click.
            Step(1, .5);
        }
    }

    [Fact]
    public void What_the_game_asks_by_itself_in_the_midst_of_a_click_does_not_take_it()
    {
        int clicked = 0;
        SceneObject button = new("Button", m_Lobby.Owner) { Size = new(200, 100) };
        button.Add<Image>().Touchable = true;
        button.Add<Button>().Clicked.Add(() => clicked++);
        Step(1, .5);
        Point(button);
        Device.Input.Left = true;
        Step(2);
        // The wait opens between press and release without the click having caused it, so the
        // release must still complete the click.
        m_Lobby.ShowWait(false);
        Device.Input.Left = false;
        Step();
        Assert.Equal(1, clicked);
    }

    /// <summary>
    /// The third click goes to the button that asked or, with x at 300, to the other one. The same
    /// button needs a longer pause after the answer: .1 seconds are too short and .35 enough. The
    /// other one is heard after .1 already.
    /// </summary>
    [Theory]
    [InlineData(0, .1, "asking"), InlineData(0, .35, "asking,asking"), InlineData(300, .1, "asking,other")]
    public void A_press_during_a_wait_does_nothing_and_the_answer_is_seen_before_the_same_button_asks_again(float x, double pause, string heard)
    {
        List<string> clicked = [];
        SceneObject asking = Button("asking", 0), other = Button("other", 300);
        asking.Get<Button>()!.Clicked.Add(() => m_Lobby.ShowWait(false));
        Step(1, .5);
        Click(asking);
        // The first click has opened the wait, so this one must leave no second "asking" in the
        // list.
        Click(asking);
        if (x != 0) Click(other);
        m_Lobby.HideWait();
        Step();
        Step(1, pause);
        Click(x == 0 ? asking : other);
        Assert.Equal(heard, string.Join(",", clicked));

        SceneObject Button(string name, float x)
        {
            SceneObject made = new(name, m_Lobby.Owner) { Size = new(200, 100), AnchoredPosition = new(x, 0) };
            made.Add<Image>().Touchable = true;
            made.Add<Button>().Clicked.Add(() => clicked.Add(name));
            return made;
        }

        void Click(SceneObject thing)
        {
            Point(thing);
            foreach (bool down in new[] { true, false })
            {
                Device.Input.Left = down;
                Step();
            }
        }
    }
}
