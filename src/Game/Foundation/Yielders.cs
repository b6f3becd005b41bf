namespace Game;

/// <summary>Wait objects that routines share, so that one that waits often makes none.</summary>
public static class Yielders
{
    static readonly Dictionary<float, Wait> _waitForSecondsYielders = new(100);

    public static bool Enabled = true;

    public static Wait EndOfFrame => Wait.EndOfFrame;

    public static Wait GetWaitForSeconds(float seconds)
    {
        if (!Enabled) return Wait.Seconds(seconds);
        if (!_waitForSecondsYielders.TryGetValue(seconds, out Wait? wait))
            _waitForSecondsYielders[seconds] = wait = Wait.Seconds(seconds);
        return wait;
    }

    public static void ClearWaitForSeconds() => _waitForSecondsYielders.Clear();
}
