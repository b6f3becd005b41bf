using Game;

namespace Backend;

sealed partial class Account
{
    const int c_ReturnDays = 7;

    /// <summary>When the player last came back after a long time.</summary>
    public int cameBack;

    /// <summary>The same for the last welcome whose end was seen to.</summary>
    public int closedReturn;

    /// <summary>How many days the player had been away then.</summary>
    public int daysAway;

    /// <summary>The last second of the date that the client shows, so that the seventh day after the return counts whole.</summary>
    public int ReturnEnd => UtcTimeStamp.GetDayBegin(cameBack) + (c_ReturnDays + 1) * UtcTimeStamp.DAYSECOND - 1;

    /// <summary>The week of welcome runs.</summary>
    public bool IsBack => cameBack <= UtcTimeStamp.LocalNow() && UtcTimeStamp.LocalNow() < ReturnEnd;

    /// <summary>What the player did since coming back.</summary>
    public EventRun SinceReturn => Since(nameof(Returning), cameBack);
}
