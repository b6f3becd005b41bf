namespace Engine;

/// <summary>
/// A value on its way to a goal, or a sequence of such. All calls on one that is over, and on a default one, do nothing.
/// <code>
/// m_Panel.MoveTo(new(0, 40), .3f).Ease(Ease.OutBack).OnComplete(ShowButtons);
/// Tween.Sequence(this).Append(a.ScaleTo(1.2f, .1f)).Append(a.ScaleTo(1, .2f)).Join(b.FadeTo(1, .2f)).Call(Next);
/// </code>
/// </summary>
public readonly struct Tween
{
    readonly Motion? m_Motion;
    readonly int m_Version;

    internal Tween(Motion motion) => (m_Motion, m_Version) = (motion, motion.Version);

    Motion? Live => m_Motion != null && m_Motion.Version == m_Version ? m_Motion : null;

    public bool Playing => Live != null;

    /// <summary>A sequence that ends when its target is destroyed.</summary>
    public static Tween Sequence(object? target = null) => Tweens.StartSequence(target);

    public Tween Ease(Ease ease) => Ease(ease.Curve());

    public Tween Ease(Curve curve) => Ease(curve.Evaluate);

    /// <summary>Any function that leads from 0 to 1.</summary>
    public Tween Ease(Func<float, float> curve)
    {
        Live?.Curve = curve;
        return this;
    }

    /// <summary>Waits before it begins; its first value is taken then.</summary>
    public Tween Delay(float seconds)
    {
        Live?.Delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Repeats it, without end unless a number is given: each time from the start, or back and forth.</summary>
    public Tween Loop(int times = -1, bool yoyo = false)
    {
        if (Live is { } motion) (motion.Loops, motion.Yoyo) = (times == 0 ? 1 : times, yoyo);
        return this;
    }

    /// <summary>Runs on real time, whatever the game's time does.</summary>
    public Tween RealTime(bool real = true)
    {
        Live?.RealTime = real;
        return this;
    }

    public Tween OnStart(Action call)
    {
        if (Live is { } motion) motion.Started += call;
        return this;
    }

    public Tween OnComplete(Action call)
    {
        if (Live is { } motion) motion.Completed += call;
        return this;
    }

    /// <summary>After everything that the sequence holds so far.</summary>
    public Tween Append(Tween part) => Insert(Live?.Seconds ?? 0, part);

    /// <summary>Together with the part that was added last.</summary>
    public Tween Join(Tween part) => Insert(Live?.LastBegin ?? 0, part);

    /// <summary>At a time of the sequence.</summary>
    public Tween Insert(float at, Tween part)
    {
        if (Live is not { } motion || part.Live is not { } inner || inner == motion) return this;
        Tweens.Release(inner);
        motion.Insert(at, inner);
        return this;
    }

    /// <summary>Lets the sequence pause after what it holds so far.</summary>
    public Tween Wait(float seconds)
    {
        Live?.Extend(seconds);
        return this;
    }

    /// <summary>Calls once the sequence has come this far.</summary>
    public Tween Call(Action call) => Append(Tweens.Start(null, 0, Track.Nothing, call, default(System.Numerics.Vector4), default).OnComplete(call));

    /// <summary>Jumps to the end, callbacks included.</summary>
    public void Complete() => Kill(complete: true);

    /// <summary>Ends it where it stands, without callbacks; completing jumps to its end first.</summary>
    public void Kill(bool complete = false)
    {
        if (Live is { } motion) Tweens.End(motion, complete);
    }
}
