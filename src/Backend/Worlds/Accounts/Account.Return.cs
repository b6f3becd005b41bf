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

    public int ReturnEnd => cameBack + c_ReturnDays * UtcTimeStamp.DAYSECOND;

    /// <summary>The week of welcome runs.</summary>
    public bool IsBack => cameBack > 0 && UtcTimeStamp.LocalNow() < ReturnEnd;

    /// <summary>What the player did since coming back.</summary>
    public EventRun SinceReturn => Since(nameof(Returning), cameBack);
}
