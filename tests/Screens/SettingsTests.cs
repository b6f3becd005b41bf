/*
 * Opens the settings pages in a lobby, works their switches as a pointer or the keyboard would,
 * and compares the page with GameSettings and with what lies in the Store. Open brings a page up,
 * Press acts on one toggle directly, and the row test goes through the simulated mouse instead.
 * Stored sums up the saved keys in one string, so that two moments can be compared.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>The pages on which players change their preferences.</summary>
public class SettingsTests : GameTest
{
    static readonly string[] s_Keys = ["MusicEnable", "SoundEnable", "HandStatus", "BulletScreenStatus",
        "VoiceChatStatus3", "SwiperType", "FullScreen", "AccelarateEnable"];

    static GameSettings Settings => GameSettings.Inst;

    /// <summary>
    /// The template is looked up by the name of the type, so both must be called the same.
    /// </summary>
    static T Open<T>() where T : Component
    {
        UILobby lobby = Templates.Make<UILobby>("Stage")!;
        lobby.GoToPage(Templates.Find(typeof(T).Name)!.Get<UIPage>());
        Step(30);
        return lobby.CurrentPage()!.Owner.Get<T>()!;
    }

    /// <summary>
    /// A missing key reads as -1, so a page that merely writes a default on opening also changes
    /// this string.
    /// </summary>
    static string Stored => string.Join(' ', s_Keys.Select(static key => Store.Get(key, -1)));

    static void Press(UIToggleButton toggle)
    {
        toggle.OnPointerDown(new PointerEvent(0));
        toggle.OnClicked();
        toggle.OnPointerUp(new PointerEvent(0));
    }

    [Theory]
    [InlineData(SwiperInputType.Arrow)]
    [InlineData(SwiperInputType.Swiper)]
    [InlineData(SwiperInputType.FixSwiper)]
    public void Looking_at_them_changes_nothing(SwiperInputType style)
    {
        Settings.SwiperType = style;
        Settings.SavePlayerSettings();
        string before = Stored;
        SettingUI page = Open<SettingUI>();
        Assert.Equal(before, Stored);
        // Shows that the page does react once a tab is clicked: the third one selects Arrow,
        // whichever style was set before.
        page.m_SwiperTabPage.OnTabButtonClicked(page.m_SwiperTabPage.m_Buttons[2]);
        Assert.Equal(SwiperInputType.Arrow, Settings.SwiperType);
    }

    [Fact]
    public void The_left_hand_swaps_the_controls_and_voices_stay_off_on_a_phone()
    {
        SettingUI page = Open<SettingUI>();
        (float stick, float boost) = (page.m_SwipeImage.AnchoredPosition.X, page.m_AccelarateImage.AnchoredPosition.X);
        Press(page.m_HandleSwitch);
        // Changing hands mirrors both controls about the middle, so that each x changes its sign.
        Assert.Equal((-stick, -boost), (page.m_SwipeImage.AnchoredPosition.X, page.m_AccelarateImage.AnchoredPosition.X));
        Assert.Equal(1, Store.Get("HandStatus", 0));
        int voices = Store.Get("VoiceChatStatus3", -1);
        // Put to off first, so that the press is sure to turn it on. It then falls back by itself
        // within 20 steps, and the stored value stays as it was.
        page.m_VoiceChatToggleButton.Toggle(false, true, true);
        Press(page.m_VoiceChatToggleButton);
        Assert.True(page.m_VoiceChatToggleButton.On);
        Step(20);
        Assert.False(page.m_VoiceChatToggleButton.On);
        Assert.Equal(voices, Store.Get("VoiceChatStatus3", -1));
    }

    [Fact]
    public void The_desktop_page_follows_the_keys_of_the_full_screen()
    {
        SettingUIPC page = Open<SettingUIPC>();
        Press(page.m_FullScreenToggleButton);
        Assert.True(Application.FullScreen);
        // Both keys are down in the same step. The switch on the page has to follow the window,
        // hence neither may still be on.
        Device.Input.Keys.UnionWith([Key.LeftAlt, Key.Return]);
        Step();
        Assert.False(Application.FullScreen || page.m_FullScreenToggleButton.On);
    }

    [Fact]
    public void A_press_anywhere_on_a_row_turns_its_switch()
    {
        SceneObject row = Open<SettingUIPC>().Owner.FindBelow("Sound")!;
        // Sound starts on, so the four presses give off, on, off, on. If the row and its switch
        // both answered one press, the value would turn twice and stay the same.
        foreach ((string part, bool on) in new[] { ("Icon", false), ("Switch", true), ("Switch", false), ("Icon", true) })
        {
            Point(row.Find(part)!);
            Device.Input.Left = true;
            Step(2);
            Device.Input.Left = false;
            Step(2);
            Assert.Equal(on, Settings.SoundEnable);
        }
    }
}
