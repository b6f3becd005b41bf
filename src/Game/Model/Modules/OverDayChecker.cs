namespace Game;

/// <summary>The client's daily reset: sees in the lobby when the server's day changes, and has everything renewed that belongs to a day.</summary>
public class OverDayChecker : Component
{
    /// <summary>Seconds after which a refresh that failed is tried again.</summary>
    const float c_Retry = 60;

    /// <summary>Raised once the new day's data is there.</summary>
    public static VoidCallback? OnOverDay;

    public float m_Interval = 5;

    public static OverDayChecker? Inst { get => field.IfAlive(); private set; }

    bool m_Refreshed;

    /// <summary>
    /// The day is in its last second, or over while this client hasn't asked for the next one's settings yet. What ends with a day may
    /// begin anew with the next, such as a season, so nothing is taken from the player's eyes meanwhile.
    /// </summary>
    public static bool IsDayChanging =>
        LocalPlayerDatabase.Settings?.serverOverDayTimeStamp - LocalPlayerDatabase.ServerOverDayTimeStampRandomOffest <= UtcTimeStamp.Now + 1;

    static bool IsDayOver => LocalPlayerDatabase.Settings?.serverOverDayTimeStamp < UtcTimeStamp.Now;

    protected override void OnCreated() => Inst = this;
    protected override void OnStart() => StartTimer();

    public void StartTimer()
    {
        this.Cancel(CheckOverDay);
        // Settings that were just fetched and still name a day that is over would be fetched again without a pause.
        this.Every(m_Refreshed && IsDayOver ? c_Retry : 0, m_Interval, CheckOverDay);
    }

    public void CheckOverDay()
    {
        if (!IsDayOver) return;
        m_Refreshed = true;
        this.Cancel(CheckOverDay);
        this.Every(c_Retry, m_Interval, CheckOverDay);
        GameLobbyUI.Inst?.RefreshOverDayInfo(static () => OnOverDay.Raise());
    }
}
