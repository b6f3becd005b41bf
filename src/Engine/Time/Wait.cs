namespace Engine;

/// <summary>What a routine can wait for with "yield return"; null waits for the next frame, another enumerator until it has ended.</summary>
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new FrameEnd();

    /// <summary>Seconds of game time, counted from when a routine begins to wait, so that one object can serve many.</summary>
    public static Wait Seconds(float seconds) => new ForSeconds(seconds, false);
    public static Wait RealSeconds(float seconds) => new ForSeconds(seconds, true);
    public static Wait Until(Func<bool> condition) => new ForCondition(condition);
    public static Wait While(Func<bool> condition) => new ForCondition(() => !condition());

    internal virtual double Begin() => 0;
    internal abstract bool Over(double begun);

    internal sealed class FrameEnd : Wait
    {
        internal override bool Over(double begun) => true;
    }

    sealed class ForSeconds(float seconds, bool real) : Wait
    {
        double Now => real ? Clock.ExactRealTime : Clock.ExactTime;
        internal override double Begin() => Now;
        internal override bool Over(double begun) => Now - begun >= seconds;
    }

    sealed class ForCondition(Func<bool> condition) : Wait
    {
        internal override bool Over(double begun) => condition();
    }
}
