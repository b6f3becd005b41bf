/*
 * Checks how lesson marks are stored, merged and passed on, and which lesson holds the screen when
 * several want it. Marks travel as a string of digits, one for each GuideType. Lessons in the
 * queue are asked for through Ask, whose callbacks write to m_Told, so the order of showing and
 * hiding can be compared. NewPlayerGuideManager keeps its state in static members, so the
 * constructor has to empty the queue before each test.
 */
using Game;
using GameMessages;
using static Game.GuideType;

namespace Tests;

/// <summary>The marks of the lobby's lessons, and who has the screen.</summary>
public class LobbyLessonTests : GameTest
{
    /// <summary>
    /// What the callbacks reported, in order. In the queue tests a bare name means shown, and a
    /// minus before it means told to hide.
    /// </summary>
    readonly List<string> m_Told = [];

    public LobbyLessonTests()
    {
        LocalPlayerDatabase.Settings = new HttpResponseSettings { isUseNewPlayerGuide = false };
        while (NewPlayerGuideManager.m_InUseQueueGuide != null) NewPlayerGuideManager.TryShowNextQueueGuide();
    }

    [Fact]
    public void Marks_count_from_the_end_and_end_with_the_login()
    {
        // The digit of a lesson stands as many places from the end as its number says, so a 1
        // followed by n zeros marks lesson n once.
        NewPlayerGuideManager.SaveGuideValue("1" + new string('0', (int)Homeland_SetFurniture));
        Assert.True(NewPlayerGuideManager.GetMark(Homeland_SetFurniture));
        Assert.False(NewPlayerGuideManager.GetMark(Homeland_OpenSelector));
        // The oldest lessons count as done, whatever is stored.
        Assert.True(NewPlayerGuideManager.GetMark(LuckyToy_UseSkinTicket));
        // The mark is true though the count is zero, so GetMark and GetMarkTimes can't stand in
        // for each other.
        Assert.Equal(0, NewPlayerGuideManager.GetMarkTimes(LuckyToy_UseSkinTicket));

        NewPlayerGuideManager.AddMark(BattleRoyale_End, 8);
        NewPlayerGuideManager.AddMark(BattleRoyale_End, 3);
        // 8 and 3 would make 11, but a count has only one digit in the string and stops at 9.
        Assert.Equal(9, NewPlayerGuideManager.GetMarkTimes(BattleRoyale_End));

        LocalPlayerDatabase.Clear();
        Assert.False(NewPlayerGuideManager.GetMark(Homeland_SetFurniture));
    }

    [Fact]
    public void What_is_marked_before_the_stored_marks_arrive_is_added_to_them()
    {
        NewPlayerGuideManager.SetMark(Homeland_SetFurniture);
        NewPlayerGuideManager.AddMark(Homeland_Open, 1);
        NewPlayerGuideManager.SaveGuideValue("5" + new string('0', (int)Homeland_Open));
        // The early mark of the one lesson survives the loading. For the other, the stored 5 and
        // the early 1 give 5, so counts of the same lesson are not added up.
        Assert.Equal((5, 1), (NewPlayerGuideManager.GetMarkTimes(Homeland_Open), NewPlayerGuideManager.GetMarkTimes(Homeland_SetFurniture)));
    }

    /// <summary>
    /// A door pressed once doesn't count as done after a login as long as the lesson behind it is
    /// open. It counts once it was pressed a second time, or when the lesson behind it is marked.
    /// </summary>
    [Theory]
    [InlineData(NoviceImprovesStep2, NoviceImprovesStep3)]
    [InlineData(LuckyToyPendant_SkinPanel_GotoUse, LuckyToyPendant_GarderobeUI_UsePendant)]
    public void Who_left_before_doing_what_lies_behind_a_door_is_led_to_it_again(GuideType door, GuideType behind)
    {
        string pressed = "1" + new string('0', (int)door);
        NewPlayerGuideManager.SaveGuideValue(pressed);
        Assert.False(NewPlayerGuideManager.GetMark(door));
        NewPlayerGuideManager.SetMark(door);
        // The count after the second press, written as the door's digit, as it would be stored.
        string pressedAgain = NewPlayerGuideManager.GetMarkTimes(door) + new string('0', (int)door);

        // Who has left twice knows the way, and who has done it needs none.
        foreach (string later in new[] { pressedAgain, "1" + pressed.PadLeft((int)behind, '0') })
        {
            // Without this, the marks of the round before would be merged into those loaded next.
            // The second string pads the first up to the number of the lesson behind, so that
            // number must be higher than the door's.
            LocalPlayerDatabase.Clear();
            LocalPlayerDatabase.Settings = new HttpResponseSettings();
            NewPlayerGuideManager.SaveGuideValue(later);
            Assert.True(NewPlayerGuideManager.GetMark(door));
        }
    }

    [Fact]
    public void A_lesson_leads_to_the_next()
    {
        NewPlayerGuideManager.SaveGuideValue("");
        NewPlayerGuideManager.AddShowListener(GloryRoad_GarderobeUI_UseSkinAfterUseOrnamenet, type => m_Told.Add($"show {type}"));
        NewPlayerGuideManager.AddHideListener(GloryRoad_GarderobeUI_UseOrnament, type => m_Told.Add($"hide {type}"));
        NewPlayerGuideManager.SetMark(GloryRoad_GarderobeUI_UseOrnament);
        Assert.True(NewPlayerGuideManager.GetMark(GloryRoad_Ornament_End));
        // One mark sets off all of this: the end of the lesson is marked too, and the next one is
        // shown before the finished one is hidden.
        Assert.Equal(["show GloryRoad_GarderobeUI_UseSkinAfterUseOrnamenet", "hide GloryRoad_GarderobeUI_UseOrnament"], m_Told);

        // Saving furniture is due only after furniture was set.
        Assert.False(NewPlayerGuideManager.NeedShow(Homeland_SaveFurniture, null, 1));
        NewPlayerGuideManager.SetMark(Homeland_SetFurniture);
        Assert.True(NewPlayerGuideManager.NeedShow(Homeland_SaveFurniture, null, 1));
        // Without settings nothing is due.
        LocalPlayerDatabase.Settings = null;
        Assert.False(NewPlayerGuideManager.NeedShow(Homeland_SaveFurniture, null, 1));
    }

    [Fact]
    public void The_most_urgent_lesson_gets_the_screen_next()
    {
        Assert.True(Ask(BattleRoyale_SkillUse_PC));
        Assert.True(Ask(BattleRoyale_SkillUse_Mobile));
        Assert.True(Ask(BattleRoyale_Team_Enemy_Warning));
        Assert.False(Ask(BattleRoyale_Team_Enemy_Warning));
        // The first lesson gets the screen at once, and the others have to wait. Each of the three
        // later requests, even the refused repeat, tells the one on the screen to hide, hence
        // three times the minus.
        Assert.Equal("BattleRoyale_SkillUse_PC, -BattleRoyale_SkillUse_PC, -BattleRoyale_SkillUse_PC, -BattleRoyale_SkillUse_PC", string.Join(", ", m_Told));
        m_Told.Clear();

        bool empty = false;
        void Emptied() => empty = true;
        NewPlayerGuideManager.m_NoQueueGuideInUse += Emptied;
        // Two lessons wait, so the third call finds the queue empty and raises the event. The
        // enemy warning comes first although it was asked for last.
        for (int i = 0; i < 3; i++) NewPlayerGuideManager.TryShowNextQueueGuide();
        // The event is static, so a handler left on it would be called in later tests.
        NewPlayerGuideManager.m_NoQueueGuideInUse -= Emptied;
        Assert.Equal("BattleRoyale_Team_Enemy_Warning, BattleRoyale_SkillUse_Mobile", string.Join(", ", m_Told));
        Assert.True(empty && NewPlayerGuideManager.m_InUseQueueGuide == null);
    }

    [Fact]
    public void A_lesson_that_clears_the_queue_drops_the_others_and_lets_only_more_urgent_ones_wait()
    {
        Ask(Homeland_Open);
        Ask(BattleRoyale_End);
        Ask(Homeland_GotoPlantation, clears: true);
        NewPlayerGuideManager.TryShowNextQueueGuide();
        Assert.Equal(Homeland_GotoPlantation, NewPlayerGuideManager.m_InUseQueueGuide?.type);
        Assert.False(NewPlayerGuideManager.ListContains(BattleRoyale_End));
        // The same lesson was accepted into the queue above. While a clearing lesson has the
        // screen it is refused, but the more urgent one below may wait.
        Assert.False(Ask(BattleRoyale_End));
        Assert.True(Ask(Homeland_OpenSelector));
    }

    /// <summary>
    /// The result is true when the lesson is shown or may wait, and false when it is turned away.
    /// </summary>
    bool Ask(GuideType type, bool clears = false) =>
        NewPlayerGuideManager.TryShowQueueGuide(type, () => m_Told.Add($"{type}"), () => m_Told.Add($"-{type}"), clears);
}
