namespace Game;

/// <summary>A board with lines to read. The names of snakes below it would mix with them, and are hidden.</summary>
public class HudBoard : Component
{
    [OutlivesLogin] static readonly List<HudBoard> s_Shown = [];

    public static bool Covers(InGameNameItem tag)
    {
        // The number of a team mate stands before the name.
        const float Number = 44;
        Vector2 middle = tag.Owner.Center, half = new(tag.m_NameText.Owner.Size.X / 2 + Number, tag.Owner.Size.Y / 2);
        Box name = new(tag.Owner.ToScene(middle - half), tag.Owner.ToScene(middle + half));
        foreach (HudBoard board in s_Shown)
            if (name.Touches(Box.Of(board.Owner))) return true;
        return false;
    }

    protected override void OnEnabled() => s_Shown.Add(this);
    protected override void OnDisabled() => s_Shown.Remove(this);
}
