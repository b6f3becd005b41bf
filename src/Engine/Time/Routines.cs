using System.Collections;

namespace Engine;

/// <summary>Work that pauses with "yield return" and goes on in later frames. It ends when its object is deactivated or destroyed.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> m_Calls = new();
    internal readonly Component Owner;
    Wait? m_Wait;
    Routine? m_Other;
    double m_Begun;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        m_Calls.Push(steps);
    }

    public bool Ended { get; private set; }
    internal bool WaitsForFrameEnd => m_Wait is Wait.FrameEnd;

    public void Stop() => Ended = true;

    /// <summary>Runs to the next pause, if what it waits for is there.</summary>
    internal void Advance()
    {
        if (Ended || m_Other is { Ended: false }) return;
        try
        {
            if (m_Wait != null && !m_Wait.Over(m_Begun)) return;
            m_Wait = null;
            m_Other = null;
            while (!Ended)
            {
                IEnumerator steps = m_Calls.Peek();
                if (!steps.MoveNext())
                {
                    m_Calls.Pop();
                    if (m_Calls.Count == 0) Ended = true;
                    continue;
                }
                if (steps.Current is IEnumerator inner) { m_Calls.Push(inner); continue; }
                m_Wait = steps.Current as Wait;
                m_Other = steps.Current as Routine;
                m_Begun = m_Wait?.Begin() ?? 0;
                return;
            }
        }
        catch (Exception error)
        {
            Ended = true;
            Log.Exception(error, $"Routine of {Owner}");
        }
    }
}

public static class Routines
{
    static readonly List<Routine> s_Running = [];

    /// <summary>Runs at once to its first pause. On an inactive object nothing starts.</summary>
    public static Routine StartRoutine(this Component owner, IEnumerator steps)
    {
        MainThread.Check();
        Routine routine = new(owner, steps);
        if (!owner.Alive() || !owner.Owner.Active) { routine.Stop(); return routine; }
        owner.HasRoutines = true;
        s_Running.Add(routine);
        routine.Advance();
        return routine;
    }

    public static void StopRoutines(this Component owner) => StopAll(owner);

    internal static void StopAll(Component owner)
    {
        if (!owner.HasRoutines) return;
        owner.HasRoutines = false;
        foreach (Routine routine in s_Running)
            if (routine.Owner == owner) routine.Stop();
    }

    internal static void Reset() => s_Running.Clear();
    internal static void RunFrame() => Run(frameEnd: false);
    internal static void RunEndOfFrame() => Run(frameEnd: true);

    static void Run(bool frameEnd)
    {
        int count = s_Running.Count;
        for (int i = 0; i < count; i++)
            if (s_Running[i].WaitsForFrameEnd == frameEnd) s_Running[i].Advance();
        s_Running.RemoveAll(static routine => routine.Ended);
    }
}
