namespace Game;

/// <summary>
/// The layout of a match's HUD beside the arena. Under the map each <see cref="HudPlace"/> stands in the line of its role, and a line begins
/// where the one before ends. For left-handed players the whole HUD is mirrored.
/// </summary>
public class HudSides : Component
{
    /// <summary>Where the lines begin, how long one may be, and how far they stay from the edge and from each other.</summary>
    const float c_Top = 252, c_Longest = 740, c_Edge = 24, c_Gap = 8;

    /// <summary>Until the screen that changed the setting has closed.</summary>
    const float c_HandDelay = .3f;

    /// <summary>What is kept free below the lines, and what spectators need there for their buttons.</summary>
    public float m_Foot = 24, m_WatchersFoot = 112;

    List<HudPlace> m_Places = [];
    bool m_IsMirrored;

    public void Arrange()
    {
        float left = c_Edge, top = c_Top, end = c_Top - c_Gap;
        int line = 0;
        foreach (HudPlace place in m_Places)
        {
            if (!place.Owner.Active) continue;
            Vector2 size = place.Owner.Size;
            if (place.Line != line || left + size.X > c_Longest) (left, top) = (c_Edge, end + c_Gap);
            line = place.Line;
            Put(place.Owner, left, top, place.m_Role == HudRole.Cheers);
            left += size.X + c_Gap;
            end = Math.Max(end, top + size.Y);
        }
    }

    protected override void OnCreated()
    {
        m_Places = [.. Owner.GetAllBelow<HudPlace>(inactiveToo: true).OrderBy(static place => place.m_Role)];
        GameSettings.Inst.OnHandStatusChanged.Add(() => this.After(c_HandDelay, ChooseHand));
        ChooseHand();
    }

    void ChooseHand()
    {
        if (m_IsMirrored != GameSettings.Inst.HandStatus) Mirror(Owner);
        m_IsMirrored = GameSettings.Inst.HandStatus;
        Arrange();
    }

    void Put(SceneObject thing, float left, float top, bool toTheFoot)
    {
        Vector2 size = thing.Size, pivot = thing.Pivot;
        float side = m_IsMirrored ? 1 : 0, x = m_IsMirrored ? -left - size.X * (1 - pivot.X) : left + size.X * pivot.X;
        thing.AnchorMin = new(side, toTheFoot ? 0 : 1);
        thing.AnchorMax = new(side, 1);
        thing.AnchoredPosition = new(x, -top - size.Y * (1 - pivot.Y));
        if (!toTheFoot) return;
        thing.OffsetMin = thing.OffsetMin with { Y = GameRuntimeMP.WitnessMode ? m_WatchersFoot : m_Foot };
        thing.OffsetMax = thing.OffsetMax with { Y = -top };
    }

    /// <summary>
    /// Swaps left and right for all that a container holds; a second call swaps them back. What stands in the middle, and the inside of pictures and
    /// groups, stays as it is read.
    /// </summary>
    static void Mirror(SceneObject container)
    {
        foreach (SceneObject child in container.Children)
        {
            Vector2 min = child.AnchorMin, max = child.AnchorMax, at = child.AnchoredPosition;
            child.AnchorMin = min with { X = 1 - max.X };
            child.AnchorMax = max with { X = 1 - min.X };
            child.Pivot = child.Pivot with { X = 1 - child.Pivot.X };
            child.AnchoredPosition = at with { X = -at.X };
            child.Get<NewPlayerGuideCtrl>()?.Mirror();
            Text? text = child.Get<Text>();
            LayoutGroup? group = child.Get<LayoutGroup>();
            text?.Alignment = text.Alignment.Mirrored();
            group?.ChildAlignment = group.ChildAlignment.Mirrored();
            bool isInTheMiddle = min.X == .5f && max.X == .5f && child.Get<HudPlace>() == null;
            if (!isInTheMiddle && group == null && child.Get<Graphic>() == text) Mirror(child);
        }
    }
}
