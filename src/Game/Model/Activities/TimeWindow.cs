using GameMessages;

namespace Game;

/// <summary>Which of its very first and last second belong to a window. Events differ in this, so each says it.</summary>
[Flags]
public enum Includes { Neither = 0, Begin = 1, End = 2, Both = Begin | End }

/// <summary>A stretch of the server's time, from its first second to its last, both counted.</summary>
public readonly record struct TimeWindow(long First, long Last)
{
    /// <summary>Over before any time.</summary>
    public static readonly TimeWindow Never = new(0, -1);

    public static TimeWindow Of(int begin, int end, Includes bounds) =>
        new(bounds.HasFlag(Includes.Begin) ? begin : begin + 1L, bounds.HasFlag(Includes.End) ? end : end - 1L);

    /// <summary>An event without times never runs.</summary>
    public static TimeWindow Of(ActivityTime? time, Includes bounds) => time == null ? Never : Of(time.beginDate, time.endDate, bounds);

    public bool IsOpen => Contains(UtcTimeStamp.Now);
    public bool IsAhead => UtcTimeStamp.Now < First;
    public bool IsOver => UtcTimeStamp.Now > Last;

    public bool Contains(int time) => First <= time && time <= Last;
}
