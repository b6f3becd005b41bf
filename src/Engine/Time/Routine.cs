using System.Collections;

namespace Engine;

/// <summary>A coroutine: work that pauses with "yield return" and goes on in later frames. It ends when its object is deactivated or destroyed.</summary>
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
