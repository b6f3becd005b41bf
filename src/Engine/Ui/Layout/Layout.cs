namespace Engine;

/// <summary>
/// Runs the groups and fitters whose content or size changed: before a rectangle
/// below them is read, at the latest before the frame is drawn.
/// </summary>
public static class Layout
{
    static readonly List<SceneObject> s_Waiting = [];
    static int s_Stale;
    static bool s_Running;

    /// <summary>The object asks for another size: whatever places it by that does so again.</summary>
    public static void Changed(SceneObject thing)
    {
        for (SceneObject at = thing; ; at = at.Parent)
        {
            at.Group?.Forget();
            Touch(at);
            if (at.Parent?.Group == null) return;
        }
    }

    internal static void Touch(SceneObject thing)
    {
        if (thing.LayoutStale || (thing.Group == null && thing.Fitter == null)) return;
        thing.LayoutStale = true;
        s_Stale++;
        s_Waiting.Add(thing);
    }

    /// <summary>Makes the object's own rectangle right, and nothing else.</summary>
    internal static void Settle(SceneObject thing)
    {
        if (s_Stale > 0 && !s_Running) Run(thing, itsChildren: false);
    }

    public static void SettleAll()
    {
        // Those that are found to be stale on the way join at the end.
        for (int i = 0; i < s_Waiting.Count; i++)
            if (s_Waiting[i].LayoutStale) Run(s_Waiting[i], itsChildren: true);
        s_Waiting.Clear();
    }

    static void Run(SceneObject thing, bool itsChildren)
    {
        s_Running = true;
        Descend(thing, itsChildren);
        s_Running = false;
    }

    static void Descend(SceneObject at, bool itsChildren)
    {
        if (at.Parent != null) Descend(at.Parent, itsChildren: true);
        if (!at.LayoutStale) return;
        try
        {
            if (!at.PlacedByGroup) at.Fitter?.Fit();
            if (!itsChildren) return;
            at.Group?.Arrange();
        }
        catch (Exception error) { Log.Exception(error, $"Layout of {at}"); }
        at.LayoutStale = false;
        s_Stale--;
    }
}
