/*
 * Keeps started routines in one list that two passes advance: one takes those waiting for the end
 * of the frame, the other the rest. Stopping only marks a routine; the end of a pass removes it.
 */
using System.Collections;

namespace Engine;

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
        // Listed before its first steps run, so that StopRoutines called from within them reaches
        // it too.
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
        // Routines started during the pass land beyond this count: they have already run to their
        // first pause.
        int count = s_Running.Count;
        for (int i = 0; i < count; i++)
            if (s_Running[i].WaitsForFrameEnd == frameEnd) s_Running[i].Advance();
        s_Running.RemoveAll(static routine => routine.Ended);
    }
}
