namespace Game;

/// <summary>Places the arrows below it near the screen's edge, clear of each other and of whatever else of the HUD hangs there.</summary>
public class ArrowPlaces : Component
{
    /// <summary>How far an arrow's middle stays from other things, and how near to the player's head it may come, in canvas units.</summary>
    const float c_Room = 50, c_Nearest = 330;

    static readonly Vector2 s_ArrowRadius = new(30);

    /// <summary>Degrees by which an arrow may stand beside its direction where that is full, and the steps in which it looks for a place.</summary>
    const int c_Aside = 60, c_Step = 4;

    /// <summary>For each degree aside that it saves, it may stand this share of the way further inside.</summary>
    const float c_InwardsPerDegree = .04f;

    /// <summary>Seconds after which the HUD is looked at again, and how quickly an arrow moves over to a new place.</summary>
    const float c_LookTime = .25f, c_Pace = 14;

    readonly List<Box> m_Taken = [];
    int m_HudBoxes;
    double m_NextLook;

    protected override void OnLateFrame()
    {
        m_Taken.RemoveRange(m_HudBoxes, m_Taken.Count - m_HudBoxes);
        for (int i = 0; i < Owner.Children.Count; i++)
        {
            if (Owner.Children[i] is not { ActiveSelf: true } child || child.Get<InGameGuideArrowItem>() is not { } arrow) continue;
            if (Clock.Time >= m_NextLook) LookAtHud();
            arrow.m_Math.UpdateLocation();
            Vector2 place = PlaceFor(arrow.m_Math);
            Take(new Box(place - s_ArrowRadius, place + s_ArrowRadius));
            arrow.MoveTo(place, 1 - MathF.Exp(-c_Pace * Clock.Delta));
        }
    }

    void LookAtHud()
    {
        m_NextLook = Clock.Time + c_LookTime;
        m_Taken.Clear();
        TakeEdges(Owner.Parent!);
        m_HudBoxes = m_Taken.Count;
    }

    /// <summary>What is anchored to an edge of the screen stays there; the rest moves with the snakes, as names do.</summary>
    void TakeEdges(SceneObject screen)
    {
        for (int i = 0; i < screen.Children.Count; i++)
        {
            SceneObject child = screen.Children[i];
            if (!IsSeen(child)) continue;
            Vector2 from = child.AnchorMin, to = child.AnchorMax;
            if (from == Vector2.Zero && to == Vector2.One) TakeEdges(child);
            else if (from.X == to.X && from.X is 0 or 1 || from.Y == to.Y && from.Y is 0 or 1) TakeAll(child);
        }
    }

    void TakeAll(SceneObject at)
    {
        if (at.Get<Graphic>() is { Running: true } and not Text { Value: "" }) Take(Box.Of(at).In(Owner));
        for (int i = 0; i < at.Children.Count; i++)
            if (IsSeen(at.Children[i])) TakeAll(at.Children[i]);
    }

    static bool IsSeen(SceneObject thing) => thing.ActiveSelf && thing.Scale.X != 0 && thing.Get<CanvasGroup>() is not { Alpha: 0 };

    void Take(Box box)
    {
        box = new Box(box.Min - new Vector2(c_Room), box.Max + new Vector2(c_Room));
        foreach (Box taken in m_Taken)
            if (box.Within(taken) == box) return;
        m_Taken.Add(box);
    }

    /// <summary>In its direction if possible, otherwise as little beside it as can be.</summary>
    Vector2 PlaceFor(InGameDirectionMath math)
    {
        // 0, 4, -4, 8, -8 and so on.
        for (int aside = 0; aside <= c_Aside; aside = aside > 0 ? -aside : c_Step - aside)
        {
            Vector2 edge = math.PositionIn(Owner.Size, aside), place = OutermostFree(edge);
            if (place.Length() >= Math.Max(c_Nearest, edge.Length() * (1 - c_InwardsPerDegree * Math.Abs(aside)))) return place;
        }
        return math.PositionIn(Owner.Size);
    }

    /// <summary>On the way from the middle of the screen to a point at its edge.</summary>
    Vector2 OutermostFree(Vector2 edge)
    {
        Vector2 place = edge;
        for (int i = 0; i < m_Taken.Count; i++)
        {
            Box box = m_Taken[i];
            if (place.X <= box.Min.X || place.X >= box.Max.X || place.Y <= box.Min.Y || place.Y >= box.Max.Y) continue;
            Vector2 entry = new Vector2(edge.X > 0 ? box.Min.X : box.Max.X, edge.Y > 0 ? box.Min.Y : box.Max.Y) / edge;
            float share = Math.Max(edge.X == 0 ? 0 : entry.X, edge.Y == 0 ? 0 : entry.Y) - .001f;
            if (share <= 0) return Vector2.Zero;
            place = edge * share;
            // Another thing may stand there.
            i = -1;
        }
        return place;
    }
}
