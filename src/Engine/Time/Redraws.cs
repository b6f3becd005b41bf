namespace Engine;

/// <summary>Debounces redraws: many changes bring one.</summary>
public static class Redraws
{
    static List<(Component Owner, Action Draw)> s_Asked = [], s_Running = [];

    /// <summary>
    /// Calls <paramref name="draw"/> once in the next frame, however often it is asked
    /// for; an inactive component draws when it is active again.
    /// </summary>
    public static void DrawSoon(this Component owner, Action draw)
    {
        MainThread.Check();
        if (!owner.Alive()) return;
        foreach (var asked in s_Asked)
            if (asked.Owner == owner && asked.Draw == draw) return;
        s_Asked.Add((owner, draw));
    }

    internal static void Run()
    {
        if (s_Asked.Count == 0) return;
        (s_Asked, s_Running) = (s_Running, s_Asked);
        foreach ((Component owner, Action draw) in s_Running)
        {
            if (!owner.Alive()) continue;
            if (!owner.Running) { s_Asked.Add((owner, draw)); continue; }
            try { draw(); }
            catch (Exception error) { Log.Exception(error, $"{draw.Method.Name} of {owner}"); }
        }
        s_Running.Clear();
    }

    internal static void Reset() => s_Asked.Clear();
}
