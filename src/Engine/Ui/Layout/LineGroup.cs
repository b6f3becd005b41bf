/*
 * Serves rows and columns with the same code: a subclass passes the axis its line runs along, and
 * the methods branch on whether they are asked about that axis. Measure adds up the members'
 * wishes along the line and takes the largest across it; Place divides the space inside the
 * padding by the same wishes. The base class refills Members before it calls either.
 */
namespace Engine;

/// <summary>Places its children one after another.</summary>
public abstract class LineGroup : LayoutGroup
{
    readonly int m_Along;
    /// <summary>
    /// Filled anew by PlaceAlong, index for index with Members, with expansion already counted in.
    /// </summary>
    readonly List<SizeWish> m_Wishes = [];

    private protected LineGroup(int along) => m_Along = along;

    /// <summary>Free space between the children.</summary>
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>Children share the whole width, also those that didn't ask for more.</summary>
    public bool ExpandWidth { get; set => Set(ref field, value); }
    public bool ExpandHeight { get; set => Set(ref field, value); }

    protected override SizeWish Measure(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (SceneObject member in Members)
        {
            SizeWish wish = member.Wish(axis);
            if (axis == m_Along)
            {
                min += wish.Min;
                preferred += wish.Preferred;
                flexible += wish.Flexible;
            }
            else
            {
                min = Math.Max(min, wish.Min);
                preferred = Math.Max(preferred, wish.Preferred);
                flexible = Math.Max(flexible, wish.Flexible);
            }
        }
        float around = Padding.Both(axis) + (axis == m_Along ? Gaps : 0);
        // ExpandWidth and ExpandHeight don't count here: they share out space that is there, but
        // ask for none.
        return new(min + around, preferred + around, flexible > 0 ? flexible : -1);
    }

    protected override void Place(int axis, float size)
    {
        float space = size - Padding.Both(axis);
        if (axis == m_Along) PlaceAlong(axis, space);
        else PlaceAcross(axis, space);
    }

    void PlaceAcross(int axis, float space)
    {
        foreach (SceneObject member in Members)
        {
            // SceneObject.Wish keeps Preferred at or above Min, else Math.Clamp would throw. In a
            // space of 200, a wish of 50 to 120 gets 120, or 200 if it fills.
            SizeWish wish = member.Wish(axis);
            bool fill = Expands(axis) || wish.Flexible > 0;
            float length = fill ? Math.Max(space, wish.Min) : Math.Clamp(space, wish.Min, wish.Preferred);
            // A row takes the width of its list, also where its template is wider.
            if (fill && Expands(axis) && space > 0 && member.Element == null) length = space;
            member.Put(axis, Padding.Before(axis) + (space - length) * ChildAlignment.Share()[axis], length);
        }
    }

    void PlaceAlong(int axis, float space)
    {
        m_Wishes.Clear();
        float min = 0, preferred = 0, shares = 0;
        foreach (SceneObject member in Members)
        {
            SizeWish wish = member.Wish(axis);
            if (Expands(axis)) wish = wish with { Flexible = Math.Max(wish.Flexible, 1) };
            m_Wishes.Add(wish);
            min += wish.Min;
            preferred += wish.Preferred;
            shares += wish.Flexible;
        }
        space -= Gaps;
        float spare = space - preferred, perShare = spare > 0 && shares > 0 ? spare / shares : 0;
        // Too little space takes from each as much of what it could do without.
        float shrink = spare < 0 && preferred > min ? Math.Min(-spare / (preferred - min), 1) : 0;
        // Spare space shifts the line only when no member takes a share of it. A line that is too
        // long starts at the padding, and runs over the end once all are down to Min.
        float at = Padding.Before(axis) + (perShare > 0 || spare < 0 ? 0 : spare * ChildAlignment.Share()[axis]);
        for (int i = 0; i < m_Wishes.Count; i++)
        {
            SizeWish wish = m_Wishes[i];
            // Space 125 for wishes of 0 to 100 and 50 to 100: spare is -75, shrink .5, the lengths
            // 50 and 75.
            float length = wish.Preferred - (wish.Preferred - wish.Min) * shrink + wish.Flexible * perShare;
            Members[i].Put(axis, at, length);
            at += length + Spacing;
        }
    }

    /// <summary>
    /// 0 without members, not minus one Spacing.
    /// </summary>
    float Gaps => Math.Max(Members.Count - 1, 0) * Spacing;
    bool Expands(int axis) => axis == 0 ? ExpandWidth : ExpandHeight;
}
