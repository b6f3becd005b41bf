namespace Game;

/// <summary>The wait for the next task of the season pass.</summary>
public static class PTokenCountdown
{
    /// <summary>Counts down, and then asks the servers, one question at a time, until a new answer ends the scope.</summary>
    /// <param name="scope">Of the row that shows it.</param>
    /// <param name="text">Shows the time.</param>
    /// <param name="end">A time stamp of the server.</param>
    /// <param name="refresh">Asks, and calls its argument whatever comes of it.</param>
    /// <param name="onTick">Hears each second how many are left.</param>
    public static void Start(UIScope scope, Text text, int end, Action<VoidCallback> refresh, Action<int>? onTick = null)
    {
        scope.Every(1, 1, Tick);
        Tick();

        void Tick()
        {
            int left = end - UtcTimeStamp.Now;
            text.Value = left > 0 ? UITimeText.GetFormatTime(left, "") : "update";
            onTick?.Invoke(left);
            if (left > 0) return;
            scope.Cancel(Tick);
            scope.Poll(1, 1, poller => refresh(() => poller.Next()));
        }
    }
}
