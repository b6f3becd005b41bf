/*
 * Tests how guides share the lobby's one screen and when they count as done. Guide builds a button
 * and a presenter for it, and m_Pressed collects the types whose buttons were really clicked. Two
 * types of different rank are used: the urgent one goes first if both are due, and the other takes
 * over when it ends or loses its target. The constructor clears the lobby before a test makes its
 * guides.
 */
using Backend;
using Engine;
using Game;
using static Game.GuideType;

namespace Tests;

/// <summary>Presenters of guides over two buttons of their own; both guides are due until they are marked.</summary>
public class LobbyGuideTests : LobbyTest
{
    const GuideType c_Urgent = Homeland_OpenSelector, c_Later = Plantation_OpenSelector;

    readonly List<GuideType> m_Pressed = [];

    public LobbyGuideTests() : base(Scenario.Beginner)
    {
        EnterLobby();
        Lobby.GoHome(true);
    }

    /// <summary>
    /// Makes a button and a guide that points at it, shown on update and marked on a click. A test
    /// can alter the settings by setUp, which runs before the guide becomes active.
    /// </summary>
    NewPlayerGuideCtrl Guide(GuideType type, Action<NewPlayerGuideCtrl>? setUp = null)
    {
        Button button = Templates.Make<Button>("Button", Lobby.Owner)!;
        button.Clicked.Add(() => m_Pressed.Add(type));
        SceneObject place = new("Guide", Lobby.Owner);
        // The object stays inactive until the guide is fully set up and added, so the guide
        // doesn't wake with half of its settings.
        place.SetActive(false);
        NewPlayerGuideCtrl guide = new()
        {
            m_GuideType = type, m_CallBackButton = button, m_IsQueueCtrl = true, m_ShowFinger = true,
            m_ShowGuideTime = GuideTrigger.Update, m_SetGuideValueTime = GuideTrigger.OnClick,
        };
        setUp?.Invoke(guide);
        place.Add(guide);
        place.SetActive(true);
        Wait(.1);
        return guide;
    }

    [Fact]
    public void Whoever_came_in_by_another_way_is_not_led_to_the_door()
    {
        // Both marks are cleared first, so that the mark found at the end can come only from
        // setting the later step.
        NewPlayerGuideManager.ClearMark([Lobby_PToken, PToken_Start]);
        NewPlayerGuideManager.SetMark(PToken_Start);
        Assert.True(NewPlayerGuideManager.GetMark(Lobby_PToken));
    }

    [Theory]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    [InlineData("presenter destroyed")]
    public void A_guide_whose_target_is_gone_gives_way(string how)
    {
        NewPlayerGuideCtrl first = Guide(c_Urgent), second = Guide(c_Later);
        Assert.True(first.m_Showing && !second.m_Showing);
        if (how == "hidden") first.m_CallBackButton!.Owner.SetActive(false);
        else (how == "destroyed" ? first.m_CallBackButton!.Owner : first.Owner).Destroy();
        Wait(.1);
        Assert.True(!first.m_Showing && second.m_Showing && second.m_FingerObj!.Active);
        // The guide gave way without being followed, so it must stay unmarked and remain due.
        Assert.False(NewPlayerGuideManager.GetMark(c_Urgent));
    }

    [Fact]
    public void A_more_urgent_guide_gets_the_screen_after_the_other_s_delay()
    {
        // The later guide is made first and already has the screen when the urgent one arrives. It
        // keeps it until its hide time of one second is over.
        NewPlayerGuideCtrl later = Guide(c_Later, static guide => guide.m_ForceHideTime = 1), urgent = Guide(c_Urgent);
        Assert.True(later.m_Showing && !urgent.m_Showing);
        Wait(1);
        Assert.True(!later.m_Showing && urgent.m_Showing);
    }

    [Fact]
    public void A_press_on_the_hole_is_one_on_the_button_and_ends_the_guide()
    {
        NewPlayerGuideCtrl guide = Guide(c_Urgent, static guide => guide.m_ShowHoleMaskUI = true);
        Wait(.5);
        Press(guide.m_HoleMaskUI!.Owner);
        Wait(.1);
        // The list holds one entry, so the press was passed on to the button once and not twice.
        Assert.Equal([c_Urgent], m_Pressed);
        Assert.True(NewPlayerGuideManager.GetMark(c_Urgent) && !guide.m_Showing && !guide.m_HoleMaskUI.Owner.Active);
    }

    /// <summary>
    /// Grades 0 and 3 show the hint, while 2, -1 and 12 don't. In the last row the grade is 3
    /// again, but a best grade of 9 hides the hint.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(-1, false)]
    [InlineData(12, false)]
    [InlineData(3, false, 9)]
    public void The_start_hint_goes_by_the_grade_until_it_was_passed(int grade, bool shown, int best = 0)
    {
        LocalPlayerDatabase.PlayerInfo!.publicInfo.grade = grade;
        // The best grade can't lie below the present one, so a row that names none gets its own
        // grade: 12 and 0 give 12.
        LocalPlayerDatabase.PlayerInfo.bestGrade = Math.Max(grade, best);
        Assert.Equal(shown, StartGameNewPlayerGuide.Inst!.NeedShow());
    }
}
