/*
 * Checks that the entry button of an event shows itself within a window of time and for players of
 * sufficient grade and level. The player is fixed at grade 5 and level 9, the limits used by the
 * cases.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Ways to events are there while the event runs, for players who have come far enough.</summary>
public class EventEntryTests : GameTest
{
    readonly ActivityBaseButton m_Entry = new SceneObject("Entry").Add<ActivityBaseButton>();

    public EventEntryTests() => LocalPlayerDatabase.PlayerInfo = new HttpResponsePlayerInfo
    {
        bestGrade = 5, publicInfo = new PlayerPublicInfo { levelInfo = new LevelInfo { level = 9 } },
    };

    /// <summary>
    /// Grade 5 and level 9 just suffice; one more of either hides the button. An end equal to now
    /// counts as over.
    /// </summary>
    [Theory]
    [InlineData(-10, 10, 5, 9, true)]
    [InlineData(-10, 10, 6, 0, false)]
    [InlineData(-10, 10, 0, 10, false)]
    [InlineData(-10, 0, 0, 0, false)]
    [InlineData(5, 10, 0, 0, false)]
    public void It_is_there_while_the_event_runs(int begin, int end, int grade, int level, bool there)
    {
        int now = UtcTimeStamp.Now;
        m_Entry.TryShowButton(new ActivityTime(now + begin, now + end), grade, level);
        Assert.Equal(there, m_Entry.Owner.ActiveSelf);
    }

    [Fact]
    public void It_comes_and_goes_by_itself_and_heeds_the_last_window_only()
    {
        int now = UtcTimeStamp.Now;
        m_Entry.TryShowButton(now - 10, now + 5, 0, 0);
        // Replaces the first window. Measured from the start, the checks fall at 7, 13 and 33
        // seconds: before, within and after 10 to 30.
        m_Entry.TryShowButton(now + 10, now + 30, 0, 0);
        Play(7);
        Assert.False(m_Entry.Owner.ActiveSelf);
        Play(6);
        Assert.True(m_Entry.Owner.ActiveSelf);
        Play(20);
        Assert.False(m_Entry.Owner.ActiveSelf);
        m_Entry.TryShowButton(null, 0, 0);
        Assert.False(m_Entry.Owner.ActiveSelf);
    }

    static void Play(int seconds) => Step(seconds * 10, .1);
}
