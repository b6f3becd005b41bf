namespace Game;

/// <summary>Writes into its object's text how long it is until a moment of the server's clock, anew each second while it is shown.</summary>
public class Countdown : Component
{
    /// <summary>The words around the time, as in "剩余{0}".</summary>
    public string m_Format = "{0}";

    Func<int, string>? m_Write;
    VoidCallback? m_OnEnd;
    int m_End, m_Shown;

    /// <param name="end">A time stamp of the server.</param>
    /// <param name="onEnd">Called once when it is reached, in a frame and only while the text is shown.</param>
    /// <param name="write">Turns the seconds that are left into words, such as a format of <see cref="UITimeText"/>; else the two largest units.</param>
    public void CountTo(int end, VoidCallback? onEnd = null, Func<int, string>? write = null)
    {
        (m_End, m_OnEnd, m_Write) = (end, onEnd, write ?? TwoUnits);
        Show(SecondsLeft);
    }

    /// <summary>Leaves the text as it is, for others to write.</summary>
    public void Stop() => (m_Write, m_OnEnd) = (null, null);

    public int SecondsLeft => (int)Math.Clamp((long)m_End - UtcTimeStamp.Now, 0, int.MaxValue);

    protected override void OnFrame()
    {
        if (m_Write == null) return;
        int left = SecondsLeft;
        if (left != m_Shown) Show(left);
        if (left > 0) return;
        VoidCallback? ended = m_OnEnd;
        Stop();
        ended?.Invoke();
    }

    void Show(int left)
    {
        m_Shown = left;
        Owner.Get<Text>()?.Value = StringUtility.Format(m_Format, m_Write!(left));
    }

    static string TwoUnits(int seconds) => seconds > 0 ? UITimeText.GetFormatTime(seconds, "") : "0" + Localization.Second;
}

public static class Countdowns
{
    /// <summary>Has any text count down, see <see cref="Countdown.CountTo"/>.</summary>
    public static void CountTo(this Text text, int end, VoidCallback? onEnd = null, Func<int, string>? write = null) =>
        text.Owner.GetOrAdd<Countdown>().CountTo(end, onEnd, write);
}
