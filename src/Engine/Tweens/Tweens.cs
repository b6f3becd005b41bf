using System.Numerics;

namespace Engine;

/// <summary>Runs the tweens of each frame. Those whose target is destroyed end without a word.</summary>
public static class Tweens
{
    static readonly List<Motion?> s_Running = [];
    static readonly Stack<Motion> s_Pool = new();

    /// <summary>Ends all tweens that have this target; completing jumps to their ends first, callbacks included.</summary>
    public static void Kill(object target, bool complete = false)
    {
        for (int i = 0; i < s_Running.Count; i++)
            if (s_Running[i] is { Ended: false } motion && motion.Target == target) End(motion, complete);
    }

    /// <summary>Ends all tweens of an object and of its components.</summary>
    public static void KillTweens(this SceneObject thing, bool complete = false)
    {
        Kill(thing, complete);
        foreach (Component component in thing.Components) Kill(component, complete);
    }

    internal static bool Alive(object? target) => target switch
    {
        SceneObject thing => !thing.Destroyed,
        Component component => !component.Destroyed,
        _ => true,
    };

    internal static Tween Start(object? target, float seconds, Track track, object subject, Vector4? from, Vector4 to)
    {
        Motion motion = Take();
        motion.Begin(target, seconds, track, subject, from, to);
        return new Tween(motion);
    }

    internal static Tween StartSequence(object? target)
    {
        Motion motion = Take();
        motion.BeginSequence(target);
        return new Tween(motion);
    }

    /// <summary>From now on a sequence runs it.</summary>
    internal static void Release(Motion motion)
    {
        int place = s_Running.LastIndexOf(motion);
        if (place >= 0) s_Running[place] = null;
    }

    internal static void End(Motion motion, bool complete)
    {
        if (complete) motion.Complete();
        if (!motion.Ended) motion.End();
    }

    internal static void Run()
    {
        int count = s_Running.Count;
        for (int i = 0; i < s_Running.Count; i++)
        {
            if (s_Running[i] is not { Ended: false } motion) continue;
            if (!Alive(motion.Target)) motion.End();
            else if (i < count) Advance(motion);
            else motion.ShowFirst();
        }
        CloseGaps();
    }

    internal static void Reset()
    {
        s_Running.Clear();
        s_Pool.Clear();
    }

    static void CloseGaps()
    {
        int kept = 0;
        for (int i = 0; i < s_Running.Count; i++)
            if (s_Running[i] is { Ended: true } over) over.Clear(s_Pool);
            else if (s_Running[i] is { } motion) s_Running[kept++] = motion;
        s_Running.RemoveRange(kept, s_Running.Count - kept);
    }

    static void Advance(Motion motion)
    {
        // What was made in this frame begins with it, it has not lived through it.
        if (motion.Born != Clock.FrameCount) motion.Elapsed += motion.RealTime ? Clock.RealDelta : Clock.Delta;
        motion.Seek(motion.Elapsed);
        if (motion.Done && !motion.Ended) motion.End();
    }

    static Motion Take()
    {
        MainThread.Check();
        Motion motion = s_Pool.TryPop(out Motion? used) ? used : new Motion();
        s_Running.Add(motion);
        return motion;
    }
}
