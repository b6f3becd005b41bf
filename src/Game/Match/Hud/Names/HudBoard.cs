namespace Game;

/// <summary>A board with lines to read. The names of snakes below it would mix with them, and are hidden.</summary>
public class HudBoard : Component
{
    /// <summary>Names are wider than high, and reach under it before their middle does.</summary>
    const float c_HalfName = 80;

    [OutlivesLogin] static readonly List<HudBoard> s_Shown = [];

    public static bool Covers(SceneObject tag)
    {
        Vector2 at = tag.ToScene(tag.Center), side = new(c_HalfName, 0);
        foreach (HudBoard board in s_Shown)
            if (board.Owner.Contains(at - side) || board.Owner.Contains(at + side)) return true;
        return false;
    }

    protected override void OnEnabled() => s_Shown.Add(this);
    protected override void OnDisabled() => s_Shown.Remove(this);
}
