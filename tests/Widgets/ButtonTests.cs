/*
 * Tests the buttons that do more than click: held, batched, cooling, pending, locked and dropping
 * in. Most tests build a button on the test canvas, let its callbacks write into m_Heard, then
 * play pointer input with Hold, Click, Move and Release and let time go by with Pass. Heard joins
 * the notes with commas, so one comparison covers which callbacks came, how often and in which
 * order.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class ButtonTests : CanvasTest
{
    readonly List<string> m_Heard = [];

    [Theory]
    [InlineData(0, 99, "total 1")]
    [InlineData(1.5, 99, "2,3,4,total 4")]
    [InlineData(3, 3, "2,3,total 3")]
    [InlineData(1.5, 0, "")]
    public void A_held_button_counts_on_until_it_is_let_go_or_refused(double seconds, int most, string heard)
    {
        Hold(Counting<UIContinuousButton>(most).Owner);
        Pass(seconds);
        Release();
        Assert.Equal(heard, Heard);
    }

    [Fact]
    public void A_button_hidden_while_held_spends_no_more()
    {
        SceneObject button = Counting<UIContinuousButton>(99).Owner;
        Hold(button);
        Pass(1.1);
        // Hiding takes the place of the release: the count of 2 is closed with its total, and the
        // two seconds after it add nothing.
        button.SetActive(false);
        Pass(2);
        Assert.Equal("2,total 2", Heard);
    }

    [Fact]
    public void Quick_clicks_are_one_batch_that_is_never_lost()
    {
        SceneObject button = Counting<UIContinuousClickButton>(99).Owner;
        for (int i = 0; i < 3; i++) Click(button);
        // A pause of .6 seconds closes the first batch. The click after it begins again at 1, and
        // hiding the button must still bring its total.
        Pass(.6);
        Click(button);
        button.SetActive(false);
        Pass(1);
        Assert.Equal("1,2,3,total 3,1,total 1", Heard);
    }

    [Theory]
    [InlineData(.3, 0, 0, "")]
    [InlineData(1, 250, 0, "down,up")]
    [InlineData(1, 0, 250, "down,swipe,up,swiped up")]
    [InlineData(2.2, 0, 250, "down,up")]
    public void A_hold_ends_by_release_or_by_time_and_notices_a_swipe_upwards(double seconds, float x, float y, string heard)
    {
        UIHoldButton button = Add(Box(), new UIHoldButton { m_MaxHoldTime = 2 });
        Listen((button.onPointerDown, "down"), (button.onPointerUp, "up"), (button.onPointerSwipe, "swipe"), (button.onPointerSwipeUp, "swiped up"));
        Hold(button.Owner);
        Pass(seconds);
        Move(x, y);
        Release();
        Assert.Equal(heard, Heard);
    }

    [Theory]
    [InlineData(.2, "tap")]
    [InlineData(1, "long,long,long,up")]
    public void A_long_press_is_no_tap(double seconds, string heard)
    {
        // The .2 second case is let go before the first interval of .25 has passed and stays a
        // tap. Once a long press has been told, the release brings "up" instead.
        UIPressedBtn button = Add(Box(), new UIPressedBtn { m_TriggerInterval = .25f });
        Listen((button.m_OnClicked, "tap"), (button.m_OnPressed, "long"), (button.m_OnPressedUp, "up"));
        Hold(button.Owner);
        Pass(seconds);
        Release();
        Assert.Equal(heard, Heard);
    }

    [Fact]
    public void A_cooling_button_takes_no_click_and_sparkles_when_it_is_ready()
    {
        UICdButton button = Templates.Make<UICdButton>("CdButton", Screen)!;
        Listen((button.Owner.Get<Button>()!.Clicked, "click"));
        // A time that is already reached starts no countdown.
        button.StartCd(UtcTimeStamp.Now);
        Assert.False(button.Counting);
        button.StartCd(UtcTimeStamp.Now + 4);
        Pass(1);
        // One of four seconds has gone, so three quarters of the mask are left.
        Assert.Equal(.75, button.m_Mask.FillAmount, .01);
        // Comes while the button still cools and must not be heard. Only the click after 4.1
        // seconds counts, hence the single "click" at the end.
        Click(button.Owner);
        Pass(3.1);
        Assert.Single(button.Owner.GetAllBelow<Particles>());
        Click(button.Owner);
        Assert.Equal("click", Heard);
    }

    [Fact]
    public void An_interval_button_acts_once_in_its_interval()
    {
        UIIntervalButton button = Templates.Make<UIIntervalButton>("IntervalButton", Screen)!;
        button.SetInfo(3, () => m_Heard.Add("refresh"));
        Click(button.Owner);
        Pass(1);
        Click(button.Owner);
        // One of three seconds has passed, so the countdown shows 2, and the second click has done
        // nothing.
        Assert.Equal(("refresh", "2"), (Heard, button.m_Countdown.Value));
        Pass(2);
        Assert.Equal(0, button.Owner.Get<UIStateItem>()!.State);
        Click(button.Owner);
        Assert.Equal("refresh,refresh", Heard);
    }

    [Fact]
    public void A_pending_button_completes_once()
    {
        UIApplyingButton button = Add(Box(), new UIApplyingButton { m_Time = Box().Add<Text>() });
        button.SetInfo(3, null, () => m_Heard.Add($"done at {button.m_Time.Value}"));
        // Twice the needed time, so that a second completion would be heard too. The text already
        // reads 0 when the callback runs.
        Pass(6);
        Assert.Equal("done at 0", Heard);
    }

    [Theory]
    [InlineData(9, false, 1)]
    [InlineData(10, true, 0)]
    [InlineData(11, false, 0)]
    public void A_lock_opens_before_the_eyes_of_a_player_once(int level, bool plays, int lookAfterwards)
    {
        Assert.Equal((plays, lookAfterwards), Show());
        // Show builds new objects, so what stops the second play must be remembered outside them,
        // under the key "mode".
        Assert.Equal((false, lookAfterwards), Show());

        (bool, int) Show()
        {
            SceneObject button = Box(), cover = Box(parent: button);
            // State is the index into both lists: 0 is "Open" and 1 is "Lock".
            UIStateItem looks = Add(button, new UIStateItem { m_Items = [Box(parent: button), cover], m_Names = ["Open", "Lock"] });
            ButtonEffectUnLock effect = Add(button, new ButtonEffectUnLock { m_Key = "mode", m_LockRoot = cover.Add<CanvasGroup>(), m_LockImage = Box() });
            effect.SetUnlockLevel(10, level);
            bool played = effect.TryTriggerPlay();
            // While the effect plays, the button still looks locked. It changes to open only by
            // the end of the 3.6 seconds.
            if (played) Assert.Equal(1, looks.State);
            Pass(3.6);
            return (played, looks.State);
        }
    }

    [Fact]
    public void A_button_hidden_before_it_could_drop_in_drops_the_next_time()
    {
        LocalPlayerDatabase.PlayerInfo = new HttpResponsePlayerInfo { bestGrade = 4 };
        SceneObject slot = Box(), button = Box(parent: slot);
        ButtonEffectAppearAndDrop effect = Add(slot, new ButtonEffectAppearAndDrop { m_Root = button });
        effect.SetUnlockGrade(4);
        effect.TryTriggerPlay();
        // Hidden right after the start, before the drop could be seen. That try must not count as
        // done, so the same two calls play it in full later.
        slot.SetActive(false);
        Pass(1);
        Assert.False(button.ActiveSelf);
        effect.SetUnlockGrade(4);
        effect.TryTriggerPlay();
        Pass(1.3);
        Assert.Equal((true, 0f, 200f), (button.Active, MathF.Round(button.AnchoredPosition.Y), slot.Get<LayoutElement>()!.PreferredWidth));
    }

    [Fact]
    public void A_button_that_grows_under_the_resting_mouse_reaches_its_size()
    {
        SceneObject button = Box().Add<Button>().Owner;
        Step();
        Point(button);
        // The button starts small under the mouse, so the effect of the pointer and the growth
        // work on the scale at the same time.
        button.Scale = new(.3f);
        button.ScaleTo(1, .4f);
        Pass(1);
        Device.Input.Mouse = default;
        Pass(1);
        // M11 of the world matrix is the width scale, read after the mouse has left, so neither
        // the .3 nor a hover effect may have stayed.
        Assert.Equal(1, button.World.M11, .001f);
    }

    string Heard => string.Join(',', m_Heard);

    void Listen(params (Signal Event, string Name)[] events)
    {
        foreach (var (signal, name) in events) signal.Add(() => m_Heard.Add(name));
    }

    /// <summary>
    /// The three callbacks answer whether the count may go on, note each count and note the total.
    /// With most at 0 the first answer is already no.
    /// </summary>
    T Counting<T>(int most) where T : CountingButton, new()
    {
        T button = Box().Add<Button>().Owner.Add<T>();
        button.SetInfo(count => count < most, count => m_Heard.Add($"{count}"), total => m_Heard.Add($"total {total}"));
        return button;
    }
}
