namespace Engine;

/// <summary>
/// What a routine can wait for with "yield return"; null waits for the next frame, another enumerator or routine until it has ended.
/// Subclasses wait for anything that they can ask once a frame.
/// </summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new FrameEnd();

    /// <summary>Seconds of game time, counted from when a routine begins to wait, so that one object can serve many.</summary>
    public static Wait Seconds(float seconds) => new ForSeconds(seconds, false);
    public static Wait RealSeconds(float seconds) => new ForSeconds(seconds, true);
    public static Wait Until(Func<bool> condition) => new ForCondition(condition);

    /// <summary>What it answers when a routine begins to wait is handed to <see cref="Over"/>.</summary>
    protected internal virtual double Begin() => 0;
    protected internal abstract bool Over(double begun);

    internal sealed class FrameEnd : Wait
    {
        protected internal override bool Over(double begun) => true;
    }

    sealed class ForSeconds(float seconds, bool real) : Wait
    {
        double Now => real ? Clock.RealTime : Clock.Time;
        protected internal override double Begin() => Now;
        protected internal override bool Over(double begun) => Now - begun >= seconds;
    }

    sealed class ForCondition(Func<bool> condition) : Wait
    {
        protected internal override bool Over(double begun) => condition();
    }
}
