/*
 * Plays the part of a user: the tests write into the device's input, step frames and check what
 * the widgets did. Input goes in two ways: as a state that is read in a frame (Mouse, Left, Keys,
 * Wheel, Typed), or as queued Changes that keep the order of quick events. Place counts pixels
 * from the lower left corner while the mouse counts from the top, so the helpers turn Y round with
 * the screen's height of 1080. Press, Drag, Release and Click step frames themselves, and a key
 * left in Keys stays held until the test removes it.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class WidgetTests : EngineTest
{
    readonly InputState m_Input;
    readonly SceneObject m_Screen;

    public WidgetTests()
    {
        m_Input = Device.Input;
        m_Screen = new SceneObject("Screen", Root);
        m_Screen.Add<Canvas>();
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_button()
    {
        int clicks = 0;
        Button button = Box(m_Screen, 200, 100).Owner.Add<Button>();
        button.Clicked.Add(() => clicks++);
        SceneObject label = Box(button.Owner, 50, 50).Owner;

        // The label lies on top of the button and has no click of its own, so the click must pass
        // up to the button around it.
        Click(Place(label));
        Assert.Equal(1, clicks);

        Press(Place(button.Owner));
        // The button shrinks over several frames, so ten pass before its width is read from the
        // world matrix. The same holds for growing back.
        Step(10);
        Assert.Equal(.94f, Width(button), .001f);
        Assert.Equal(SelectableState.Pressed, button.State);
        // The button is 100 high, so 300 further up is well outside; letting go there must not
        // click.
        Move(Place(button.Owner) + new Vector2(0, 300));
        Release();
        Step(10);
        Assert.Equal(1, clicks);
        Assert.Equal(1, Width(button), .001f);

        button.Owner.Add<CanvasGroup>().Interactable = false;
        // The state follows the group at once, without a frame in between.
        Assert.Equal(SelectableState.Disabled, button.State);
        Click(Place(button.Owner));
        Assert.Equal(1, clicks);

        static float Width(Button button) => button.Owner.World.M11;
    }

    [Fact]
    public void A_button_that_looks_off_stays_grey_under_the_mouse()
    {
        Button button = Box(m_Screen, 200, 100).Owner.Add<Button>();
        Image icon = Box(button.Owner, 50, 50);
        button.Label = new SceneObject("Label", button.Owner).Add<Text>();
        button.DisabledOutline = Color.White;
        button.LookOff(true);
        Move(Place(button.Owner));
        Step(2);
        // LookOff changes the looks alone: the button still answers the mouse and is highlighted,
        // yet its icon stays grey.
        Assert.Equal((SelectableState.Highlighted, true), (button.State, icon.Grey));
        button.LookOff(false);
        Assert.False(icon.Grey);
    }

    [Fact]
    public void The_topmost_graphic_takes_the_pointer_unless_it_lets_it_through()
    {
        List<string> heard = [];
        Button below = Box(m_Screen, 200, 200).Owner.Add<Button>();
        below.Clicked.Add(() => heard.Add("below"));
        Image cover = Box(m_Screen, 200, 200);

        // The cover was added later and therefore lies in front of the button, taking the click
        // although it has no handler.
        Click(Place(below.Owner));
        Assert.Empty(heard);

        // Four ways to let the click through follow, and each one is undone before the next is
        // tried, so that every "below" in the list stands for one of them alone.
        cover.Touchable = false;
        Click(Place(below.Owner));
        cover.Touchable = true;
        cover.Owner.Add<CanvasGroup>().BlocksPointers = false;
        Click(Place(below.Owner));
        cover.Owner.Get<CanvasGroup>()!.BlocksPointers = true;
        // A lower order puts the cover behind the button although it is the later child.
        cover.Order = -1;
        Click(Place(below.Owner));
        cover.Order = 0;
        // What a clip hides can't be touched either.
        cover.Owner.SetParent(Box(m_Screen, 10, 10, at: new(400, 0)).Owner);
        cover.Owner.Parent!.Add<ClipRect>();
        Click(Place(below.Owner));
        Assert.Equal(["below", "below", "below", "below"], heard);
    }

    [Fact]
    public void Transparent_parts_of_a_drawing_let_the_pointer_through()
    {
        Device.Visible = true;
        Image ring = Box(m_Screen, 200, 200);
        ring.Sprite = Sprites.Find("ring");
        ring.TouchOpacity = .2f;
        Step();
        Vector2 middle = new(960, 540);
        // The middle of a 1920 by 1080 screen lies in the ring's hole, where nothing is hit. Going
        // right by up to 100, half the image's width, must meet the drawn part somewhere.
        Assert.Null(Pointers.Find(middle));
        Assert.Contains(Enumerable.Range(0, 100), x => Pointers.Find(middle + new Vector2(x, 0)) == ring.Owner);
    }

    [Fact]
    public void A_key_or_button_held_when_the_window_loses_the_keyboard_is_let_go_without_a_click()
    {
        int clicks = 0;
        Button button = Box(m_Screen, 200, 100).Owner.Add<Button>();
        button.Clicked.Add(() => clicks++);
        m_Input.Keys.Add(Key.Q);
        Press(Place(button.Owner));
        Assert.True(Input.Held(Key.Q));
        // Q and the left button stay set in the input, so it is the lost focus that lets them go.
        // The button must leave its pressed state without taking this for a release.
        m_Input.Focused = false;
        Step();
        Assert.False(Input.AnyHeld);
        Assert.NotEqual(SelectableState.Pressed, button.State);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void Each_press_counts_that_began_and_ended_between_two_frames()
    {
        int clicks = 0, letters = 0;
        Button button = Box(m_Screen, 200, 100).Owner.Add<Button>();
        button.Clicked.Add(() => clicks++);
        Vector2 at = Place(button.Owner);
        // Queued changes count Y from the top, as the mouse does.
        at.Y = Device.Screen.Height - at.Y;
        Step();
        for (int frame = 0; frame < 12; frame++)
        {
            // Three in a row, two of them in one frame.
            for (int press = 0; press < 2 - frame; press++)
                foreach (bool down in new[] { true, false })
                {
                    m_Input.Changes.Enqueue(new InputChange(down, Key.None, MouseButton.Left, at));
                    m_Input.Changes.Enqueue(new InputChange(down, Key.Escape));
                }
            Step();
            // Pressed can say yes just once a frame, so two presses in one frame have to be spread
            // over several to count as 3.
            if (Input.Pressed(Key.Escape)) letters++;
        }
        Assert.Equal((3, 3), (clicks, letters));
        Assert.False(Input.AnyHeld);
    }

    [Theory]
    [InlineData(96, 0)]
    [InlineData(280, 1)]
    public void A_fingertip_may_roll_as_far_on_fine_pixels_as_on_coarse_ones(float dpi, int taps)
    {
        Device.Dpi = dpi;
        int clicks = 0;
        SceneObject row = MakeList(rows: 20).Content!.Children[3];
        row.Add<Button>().Clicked.Add(() => clicks++);
        Step();
        Vector2 at = Place(row);
        // The finger goes down, rolls 14 pixels and is lifted. At 96 dpi that is about .15 inch
        // and starts a drag of the list, so no click follows; at 280 dpi it is .05 inch and still
        // a tap.
        foreach (float roll in (float[])[0, 14])
        {
            m_Input.Touches.Clear();
            m_Input.Touches.Add((0, new Vector2(at.X, 1080 - at.Y + roll)));
            Step();
        }
        m_Input.Touches.Clear();
        Step();
        Assert.Equal(taps, clicks);
    }

    [Fact]
    public void A_key_that_waits_behind_quick_letters_counts_once()
    {
        // The same letter three times can't be shown in one frame, so Return has to wait in the
        // queue behind them.
        foreach (Key key in new[] { Key.L, Key.L, Key.L, Key.Return })
            foreach (bool down in new[] { true, false }) m_Input.Changes.Enqueue(new InputChange(down, key));
        int presses = 0;
        for (int frame = 0; frame < 12; frame++)
        {
            // The keyboard itself is ahead of what is shown.
            m_Input.Keys.Clear();
            // The state says that Return is down while its queued press is still waiting. Counting
            // both would make two presses of one.
            if (frame == 0) m_Input.Keys.Add(Key.Return);
            Step();
            if (Input.Pressed(Key.Return)) presses++;
        }
        Assert.Equal(1, presses);
    }

    [Fact]
    public void A_list_is_dragged_by_its_buttons_which_let_go()
    {
        int clicks = 0;
        ScrollRect list = MakeList(rows: 20);
        foreach (SceneObject child in list.Content!.Children) child.Add<Button>().Clicked.Add(() => clicks++);
        Button row = list.Content.Children[3].Get<Button>()!;

        Press(Place(row.Owner));
        Drag(new(0, -200), frames: 10);
        // Once the drag begins, the list takes the pointer over and the button lets go, so the
        // release can't click it.
        Assert.NotEqual(SelectableState.Pressed, row.State);
        // Pulled down at its upper end, it follows less than the finger.
        Assert.InRange(list.Content.AnchoredPosition.Y, -199, -50);
        Drag(new(0, 500), frames: 10);
        // The way to the threshold counts for nothing.
        float held = list.Content.AnchoredPosition.Y;
        // The finger ends 300 above the press, but the drag counts from where it began, one step
        // of 20 below it: 300 + 20 = 320. Nothing of the damped pull at the upper end may be left
        // in the sum.
        Assert.Equal(320, held, 1f);
        Release();
        Step();
        // The list glides on after the release, since the finger was still moving.
        Assert.True(list.Content.AnchoredPosition.Y > held);
        // A press that stops the glide is no click on the row below it.
        Click(Place(list.Owner));
        Assert.Equal(Vector2.Zero, list.Velocity);
        Assert.Equal(0, clicks);

        list.VerticalNormalizedPosition = 0;
        // Position 0 is the lower end: 20 rows of 100 less the 500 that are visible give 1500.
        Assert.Equal(20 * 100 - 500, list.Content.AnchoredPosition.Y, .1f);
        // Pushes the content 100 past its end; it has to come back within the 200 frames.
        list.Content.AnchoredPosition += new Vector2(0, 100);
        Step(200);
        Assert.Equal(20 * 100 - 500, list.Content.AnchoredPosition.Y, .1f);

        // One that is folded away keeps its place.
        m_Screen.Scale = default;
        Step(200);
        Assert.Equal(20 * 100 - 500, list.Content.AnchoredPosition.Y, .1f);
    }

    [Fact]
    public void The_wheel_stops_at_the_ends_and_bars_follow_and_lead()
    {
        ScrollRect list = MakeList(rows: 20);
        ScrollBar bar = Box(m_Screen, 40, 500, at: new(400, 0)).Owner.Add<ScrollBar>();
        bar.Handle = Box(bar.Owner, 0, 0).Owner;
        // The bar is exchanged while the list is off, so that switching it on connects the two.
        list.Enabled = false;
        list.VerticalBar = bar;
        list.Enabled = true;
        Move(Place(list.Owner));
        Assert.Equal(1, bar.Value);
        // 500 of 2000 are visible, a share of .25. The bar's value is 1 at the upper end.
        Assert.Equal(.25f, bar.ViewShare);

        m_Input.Wheel = -2;
        Step(100);
        // Two notches move 300 in all, however many frames pass. Of the 1500 that can be scrolled
        // that is a fifth, so the bar falls from 1 to .8.
        Assert.Equal(300, list.Content!.AnchoredPosition.Y, .1f);
        Assert.Equal(.8f, bar.Value, .001f);
        m_Input.Wheel = 50;
        Step(200);
        Assert.Equal(0, list.Content.AnchoredPosition.Y, .1f);

        // A press in the middle of the bar leads to the middle of the way: 750 of 1500.
        Click(Place(bar.Owner));
        Assert.Equal(750, list.Content.AnchoredPosition.Y, .1f);

        // A sideways list goes on to the right when the wheel is turned down.
        (list.Horizontal, list.Vertical) = (true, false);
        // The fitter would set the content's height again, so it is switched off before the size
        // is given by hand.
        list.Content.Get<SizeFitter>()!.Enabled = false;
        list.Content.Size = new(1600, 500);
        list.HorizontalNormalizedPosition = 0;
        float start = list.Content.AnchoredPosition.X;
        Move(Place(list.Owner));
        m_Input.Wheel = -2;
        Step(100);
        Assert.Equal(start - 300, list.Content.AnchoredPosition.X, .1f);
    }

    [Fact]
    public void A_sideways_list_in_a_page_takes_sideways_drags_only()
    {
        ScrollRect page = MakeList(rows: 20), shelf = page.Content!.Children[2].Add<ScrollRect>();
        shelf.Content = Box(shelf.Owner, 1000, 100).Owner;
        (shelf.Horizontal, shelf.Vertical) = (true, false);

        Press(Place(shelf.Owner));
        // The drag goes mainly sideways, so the inner list takes it and the page must not move at
        // all. The limit of 50 instead of 100 leaves room for the way that is lost before a drag
        // begins.
        Drag(new(-100, 10), frames: 5);
        Release();
        Assert.True(shelf.Content.AnchoredPosition.X < -50);
        Assert.Equal(0, page.Content.AnchoredPosition.Y);

        float at = shelf.Content.AnchoredPosition.X;
        // Without this the shelf would glide on from the first drag, and its place could not be
        // compared afterwards.
        shelf.StopMovement();
        Press(Place(shelf.Owner));
        Drag(new(-10, 100), frames: 5);
        Assert.True(page.Content.AnchoredPosition.Y > 50);
        Assert.Equal(at, shelf.Content.AnchoredPosition.X, 1f);
    }

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        ToggleGroup group = m_Screen.Add<ToggleGroup>();
        Toggle[] toggles = [.. Enumerable.Range(0, 3).Select(i => Box(m_Screen, 100, 100, at: new(i * 200, 0)).Owner.Add<Toggle>())];
        foreach (Toggle toggle in toggles) toggle.Group = group;
        List<string> heard = [];
        for (int i = 0; i < 3; i++)
        {
            // A copy for each round: the handlers run after the loop, when a shared i would be 3
            // for all of them.
            int index = i;
            toggles[i].ValueChanged.Add(on => heard.Add($"{index} {on}"));
        }
        Click(Place(toggles[1].Owner));
        Click(Place(toggles[2].Owner));
        Click(Place(toggles[2].Owner));
        // The toggle that goes off reports before the new one goes on. The second click on toggle
        // 2 changes nothing, because the one that is on can't be switched off by a click.
        Assert.Equal(["1 True", "1 False", "2 True"], heard);
        Assert.Equal(toggles[2], group.On);

        m_Screen.SetActive(false);
        // Set while the group is inactive, toggle 0 competes with toggle 2, which was on. When the
        // screen comes back, the group must settle on one.
        toggles[0].IsOn = true;
        m_Screen.SetActive(true);
        Assert.Equal([toggles[0]], toggles.Where(static toggle => toggle.IsOn));
    }

    [Fact]
    public void A_dropdown_opens_where_there_is_room_and_closes_on_a_choice_or_a_press_elsewhere()
    {
        // At -400 the box ends 90 above the screen's lower edge, too little for a list of 300, so
        // the list has to open upwards.
        Dropdown dropdown = Box(m_Screen, 300, 100, at: new(0, -400)).Owner.Add<Dropdown>();
        dropdown.Caption = new SceneObject("Caption", dropdown.Owner).Add<Text>();
        dropdown.List = Box(dropdown.Owner, 300, 300).Owner;
        dropdown.List.Add<VerticalGroup>();
        dropdown.Row = Box(dropdown.List, 300, 100).Owner.Add<DropdownRow>();
        dropdown.SetOptions(["全部", "好友", "公会"]);
        List<int> heard = [];
        dropdown.ValueChanged.Add(heard.Add);
        dropdown.List.SetActive(false);

        Click(Place(dropdown.Owner));
        // Lets the group arrange the new rows before their places are asked for.
        Step();
        // The pattern row stays as the first child and the three options follow it, so Children[3]
        // is the option with index 2.
        Assert.Equal(4, dropdown.List.Children.Count);
        Assert.True(dropdown.List.Position.Y > dropdown.Owner.Position.Y);
        Click(Place(dropdown.List.Children[3]));
        Assert.Equal([2], heard);
        Assert.Equal("公会", dropdown.Caption.Value);
        Assert.False(dropdown.IsOpen);

        Click(Place(dropdown.Owner));
        // A click on the open dropdown closes it and must not open it again at once.
        Click(Place(dropdown.Owner));
        Assert.False(dropdown.IsOpen);
        Click(Place(dropdown.Owner));
        Click(Place(dropdown.Owner) + new Vector2(500, 0));
        Assert.False(dropdown.IsOpen || dropdown.List.Active);
        Click(Place(dropdown.Owner));
        m_Input.Keys.Add(Key.Escape);
        Step();
        // Escape is used up by closing the list, so the game doesn't see it as pressed.
        Assert.False(dropdown.IsOpen || Input.Pressed(Key.Escape));
        Assert.Equal([2], heard);
    }

    [Fact]
    public void A_slider_follows_the_pointer_in_steps()
    {
        Slider slider = Box(m_Screen, 400, 60).Owner.Add<Slider>();
        slider.Knob = Box(slider.Owner, 60, 60).Owner;
        (slider.Max, slider.WholeNumbers) = (10, true);
        // 80 left of the middle is 120 along a width of 400: .3 of the way to 10 gives 3. The
        // press alone sets it, without a drag.
        Press(Place(slider.Owner) + new Vector2(-80, 0));
        Assert.Equal(3, slider.Value);
        Drag(new(1000, 0), frames: 3);
        Assert.Equal(10, slider.Value);
        // The pointer goes far past the end, but value and knob stop at it, 200 from the middle.
        Assert.Equal(Place(slider.Owner) + new Vector2(200, 0), Place(slider.Knob));
    }

    [Fact]
    public void A_field_is_written_marked_and_left()
    {
        List<string> heard = [];
        InputField field = MakeField(0), next = MakeField(200);
        field.CharacterLimit = 12;
        field.ValueChanged.Add(text => heard.Add(text));
        field.Submitted.Add(text => heard.Add($"sent {text}"));
        field.EditEnded.Add(text => heard.Add($"left {text}"));

        Click(Place(field.Owner));
        // Q is held while the field has the keyboard, and the game must not see it. The line break
        // in the typed text becomes a space, as "你好 " below shows.
        m_Input.Keys.Add(Key.Q);
        Type("你好\n", Key.None);
        Assert.False(Input.Held(Key.Q));
        m_Input.Keys.Clear();
        Tap(Key.Left);
        Type("，", Key.None);
        Assert.Equal(["你好 ", "你好， "], heard);
        Tap(Key.Home);
        // Shift and right mark the first sign. The first paste replaces it with its own copy, the
        // second adds another, which gives "你你".
        m_Input.Keys.Add(Key.LeftShift);
        Tap(Key.Right);
        m_Input.Keys.Clear();
        m_Input.Keys.Add(Key.LeftControl);
        Tap(Key.C);
        Tap(Key.V);
        Tap(Key.V);
        m_Input.Keys.Clear();
        Assert.Equal("你你好， ", field.Value);
        // The value has 5 chars, and a snake or the heart takes 2. Two snakes and the heart make
        // 11; one more snake would make 13 with a limit of 12, and it is left out whole rather
        // than cut in half.
        Type("🐍🐍❤️🐍🐍", Key.None);
        Assert.Equal("你你🐍🐍❤️好， ", field.Value);
        // The heart consists of two code points, and one Back removes both.
        Tap(Key.Back);
        Assert.Equal("你你🐍🐍好， ", field.Value);

        heard.Clear();
        Tap(Key.Return);
        // Return sends first and then leaves the field, so the handlers are heard in this order.
        Assert.Equal(["sent 你你🐍🐍好， ", "left 你你🐍🐍好， "], heard);
        Assert.False(field.Focused);
        field.Focus();
        Tap(Key.Tab);
        Assert.True(next.Focused);
        m_Input.Keys.Add(Key.Escape);
        Step();
        Assert.False(next.Focused || Input.Pressed(Key.Escape));

        // With Alt the return key is the window's. Escape drops what was changed where the text would be kept by itself.
        m_Input.Keys.Clear();
        field.Focus();
        Type("吗", Key.None);
        m_Input.Keys.Add(Key.LeftAlt);
        Tap(Key.Return);
        Assert.True(field.Focused);
        m_Input.Keys.Clear();
        Tap(Key.Escape);
        Assert.Equal(("你你🐍🐍好， ", false), (field.Value, field.Focused));
    }

    [Fact]
    public void What_is_typed_within_one_slow_frame_counts_in_its_order()
    {
        List<string> sent = [];
        InputField field = MakeField(0);
        // The field keeps the keyboard after Return, so the "d" that follows still goes into it.
        field.WritesOn = true;
        field.Submitted.Add(text =>
        {
            sent.Add(text);
            field.Value = "";
        });
        Device.Clipboard = "蛇";
        field.Focus();
        // Each key goes down before the last one is let go, and a Greek keyboard writes even with Control.
        Key last = Key.None;
        // Back removes the "b". Control is still down when V comes, so the clipboard's "蛇" is
        // pasted and the "ω" dropped. Return sends "ac蛇", and the handler has emptied the field
        // before "d" arrives.
        foreach (var (key, text) in new[] { (Key.A, "a"), (Key.B, "b"), (Key.Back, null), (Key.C, "c"), (Key.LeftControl, null), (Key.V, "ω"),
            (Key.Return, null), (Key.D, "d") })
        {
            m_Input.Changes.Enqueue(new InputChange(true, key));
            if (text != null) m_Input.Changes.Enqueue(new InputChange(Text: text));
            m_Input.Changes.Enqueue(new InputChange(false, last));
            last = key;
        }
        Step(20);
        Assert.Equal(["ac蛇"], sent);
        Assert.Equal("d", field.Value);
    }

    [Fact]
    public void A_book_in_the_clipboard_doesnt_stop_the_game()
    {
        InputField field = MakeField(0);
        Device.Clipboard = new string('x', 2_000_000);
        Click(Place(field.Owner));
        m_Input.Keys.Add(Key.LeftControl);
        Tap(Key.V);
        // The test sets no character limit, so the field must shorten the two million signs by
        // itself, yet still take a good part of them.
        Assert.InRange(field.Value.Length, 10_000, 100_000);
    }

    /// <summary>
    /// A minus counts at the start only, and a decimal number keeps its first point. Alphanumeric
    /// drops the space, the Chinese sign and the underscore.
    /// </summary>
    [Theory]
    [InlineData(InputKind.Integer, "-1-2.a3", "-123")]
    [InlineData(InputKind.Decimal, "1.2.3x", "1.23")]
    [InlineData(InputKind.Alphanumeric, "a 蛇b_1", "ab1")]
    public void A_field_lets_in_what_its_kind_allows(InputKind kind, string typed, string expected)
    {
        InputField field = MakeField(0);
        field.Kind = kind;
        field.Focus();
        Type(typed, Key.None);
        Assert.Equal(expected, field.Value);
    }

    [Fact]
    public void Two_quick_clicks_select_a_word()
    {
        InputField field = MakeField(0);
        field.Value = "sweet,snake";
        Click(Place(field.Owner));
        Click(Place(field.Owner));
        Type("bean", Key.None);
        Assert.Contains("bean", field.Value);
        // Which word lies under the click depends on the letters' widths, so either may be
        // replaced. Both have five letters, and the comma must be left in place.
        Assert.Equal(field.Value.Length, "bean,".Length + (field.Value.Contains("sweet", StringComparison.Ordinal) ? "sweet" : "snake").Length);
        // Waits long enough that the next click doesn't make a pair with the last one and mark the
        // word again.
        Step(30);
        Click(Place(field.Owner));
        Type("!", Key.None);
        Assert.Contains("bean", field.Value);
    }

    [Fact]
    public void A_password_is_neither_shown_nor_copied()
    {
        InputField field = MakeField(0);
        field.Kind = InputKind.Password;
        field.Focus();
        Type("geheim", Key.None);
        m_Input.Keys.Add(Key.LeftControl);
        Tap(Key.A);
        Tap(Key.C);
        // Six letters appear as six dots. Marking and copying everything with Control must not
        // bring them into the clipboard.
        Assert.Equal("••••••", field.Label!.Value);
        Assert.Equal("", Renderer.Device.Clipboard);
    }

    [Fact]
    public void A_resting_screen_allocates_nothing()
    {
        MakeList(rows: 50);
        Move(Place(Box(m_Screen, 100, 100).Owner.Add<Button>().Owner));
        // Fifty frames let the layout and the button's highlight under the mouse settle before
        // allocations are measured.
        Step(50);
        Assert.Equal(0, Allocated(100));
    }

    ScrollRect MakeList(int rows)
    {
        ScrollRect list = Box(m_Screen, 600, 500).Owner.Add<ScrollRect>();
        // Pivot and anchors lie at the upper edge, so an anchored Y of 0 shows the top and grows
        // as the list is scrolled down. The fitter makes the height rows times 100. The closing
        // step arranges the rows, so that tests can ask for their places at once.
        SceneObject content = new("Content", list.Owner) { Size = new(600, 0), Pivot = new(.5f, 1) };
        content.AnchorMin = content.AnchorMax = new(.5f, 1);
        content.Add<VerticalGroup>();
        content.Add<SizeFitter>().Height = true;
        for (int i = 0; i < rows; i++) Box(content, 600, 100);
        list.Content = content;
        Step();
        return list;
    }

    InputField MakeField(float y)
    {
        InputField field = Box(m_Screen, 400, 80, at: new(0, y)).Owner.Add<InputField>();
        field.Label = new SceneObject("Label", field.Owner) { Size = new(380, 60) }.Add<Text>();
        Step();
        return field;
    }

    /// <summary>
    /// The text arrives in the frame in which the key goes down. Key.None stands for text without a
    /// key of its own.
    /// </summary>
    void Type(string text, Key key)
    {
        m_Input.Typed = text;
        Tap(key);
    }

    /// <summary>
    /// Takes two frames, one down and one up. Keys already in the set stay there, which is how the
    /// tests hold Shift, Control or Alt meanwhile.
    /// </summary>
    void Tap(Key key)
    {
        m_Input.Keys.Add(key);
        Step();
        m_Input.Keys.Remove(key);
        Step();
    }

    static Image Box(SceneObject parent, float width, float height, Vector2 at = default) =>
        new SceneObject("Box", parent) { Size = new(width, height), AnchoredPosition = at }.Add<Image>();

    /// <summary>Where an object's middle is, in pixels from the screen's lower left corner.</summary>
    Vector2 Place(SceneObject thing) => m_Screen.Get<Canvas>()!.SceneToScreen(new Vector3(thing.ToScene(thing.Center), 0));

    void Move(Vector2 to)
    {
        m_Input.Mouse = new Vector2(to.X, 1080 - to.Y);
        Step();
    }

    /// <summary>
    /// The pointer gets a frame of its own to arrive before the button goes down.
    /// </summary>
    void Press(Vector2 at)
    {
        Move(at);
        m_Input.Left = true;
        Step();
    }

    /// <summary>
    /// Goes on from where the mouse is, in equal steps of one frame each, and leaves the button as
    /// it was: call Press before and Release after it.
    /// </summary>
    void Drag(Vector2 by, int frames)
    {
        for (int i = 0; i < frames; i++) Move(new Vector2(m_Input.Mouse.X, 1080 - m_Input.Mouse.Y) + by / frames);
    }

    void Release()
    {
        m_Input.Left = false;
        Step();
    }

    void Click(Vector2 at)
    {
        Press(at);
        Release();
    }
}
