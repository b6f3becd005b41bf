using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The graphics of a canvas, or those of the scenes that a camera sees, in painter's order with their triangles joined.
/// Each frame it asks them what changed: an unchanged list costs a comparison for each, a moved graphic is replaced in place.
/// </summary>
sealed class DrawList
{
    struct Item
    {
        public Graphic Graphic;
        public int Order, Group, OrderInGroup, Index;
        public float Alpha;
        public ClipArea? Clip;
        public Matrix3x2 World;
        public int MeshVersion, ClipVersion;
        public BatchList.Place Place;
        public bool TurnedOrGrew;
    }

    readonly List<Item> m_Items = [];
    readonly BatchList m_Batches = new();
    int m_Layers;
    bool m_Ordered;

    /// <summary>Starts the list anew. A graphic is in it when its object's layer is among <paramref name="layers"/>.</summary>
    public void Clear(int layers = -1)
    {
        m_Items.Clear();
        m_Layers = layers;
        m_Ordered = true;
    }

    /// <summary>Adds what is active on an object and below it, but nothing that has a canvas of its own.</summary>
    public void Collect(SceneObject at, Shade shade)
    {
        if (!at.Active) return;
        ClipArea? clip = shade.Clip;
        IReadOnlyList<Component> components = at.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is IShade change && components[i].Running) change.Apply(ref shade);
        if (shade.Alpha <= 0) return;
        if (shade.Clip == null) clip = null;
        if (shade.Grouped && shade.Group == 0) (shade.Group, shade.GroupOrder, shade.Order) = (m_Items.Count + 1, shade.Order, 0);
        if ((m_Layers >> at.Layer & 1) != 0)
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Graphic { Running: true } graphic) Add(graphic, shade, clip);
        IReadOnlyList<SceneObject> children = at.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Canvas is not { IsRoot: true }) Collect(children[i], shade);
    }

    void Add(Graphic graphic, in Shade shade, ClipArea? clip)
    {
        int order = shade.Order + graphic.Order, index = m_Items.Count + 1;
        Item item = new() { Graphic = graphic, Order = order, Group = index, Index = index, Alpha = shade.Alpha, Clip = clip };
        if (shade.Group != 0) (item.Order, item.Group, item.OrderInGroup) = (shade.GroupOrder, shade.Group, order);
        if (m_Items.Count > 0 && Compare(item, m_Items[^1]) < 0) m_Ordered = false;
        m_Items.Add(item);
    }

    static int Compare(Item a, Item b)
    {
        if (a.Order != b.Order) return a.Order.CompareTo(b.Order);
        if (a.Group != b.Group) return a.Group.CompareTo(b.Group);
        return a.OrderInGroup != b.OrderInGroup ? a.OrderInGroup.CompareTo(b.OrderInGroup) : a.Index.CompareTo(b.Index);
    }

    /// <summary>Brings the triangles up to date; <paramref name="regrouped"/> says that the list was collected anew.</summary>
    public void Settle(bool regrouped)
    {
        Span<Item> items = CollectionsMarshal.AsSpan(m_Items);
        if (!m_Ordered) items.Sort(Compare);
        m_Ordered = true;
        if (regrouped)
            foreach (ref Item item in items) (item.Graphic as Backdrop)?.KeepClear();
        Build(items);
        bool join = regrouped;
        foreach (ref Item item in items)
        {
            Graphic graphic = item.Graphic;
            item.Clip?.Refresh();
            Matrix3x2 world = graphic.Owner.World;
            bool reshaped = item.MeshVersion != graphic.MeshVersion, cut = item.Clip != null && item.Clip.Version != item.ClipVersion;
            bool moves = world != item.World;
            bool turnsOrGrows = moves && (world.M11 != item.World.M11 || world.M12 != item.World.M12);
            if (turnsOrGrows || item.TurnedOrGrew) graphic.Follow(world, turnsOrGrows);
            item.TurnedOrGrew = turnsOrGrows;
            if (!reshaped && !cut && !moves) continue;
            item.World = world;
            item.MeshVersion = graphic.MeshVersion;
            if (cut) item.ClipVersion = item.Clip!.Version;
            join = join || !m_Batches.Replace(item.Place, graphic.Mesh, world, item.Alpha, item.Clip, reshaped);
        }
        if (!join) return;
        m_Batches.Clear();
        foreach (ref Item item in items) item.Place = m_Batches.Add(item.Graphic.Mesh, item.World, item.Alpha, item.Clip);
    }

    static void Build(Span<Item> items)
    {
        int missed;
        do
        {
            missed = RenderBudget.Missed;
            foreach (ref Item item in items) item.Graphic.Settle();
        }
        while (missed != RenderBudget.Missed && (GlyphImages.RenderMissing() || RenderBudget.Await()));
    }

    /// <summary>The topmost graphic that catches a pointer at this point of the scene, as it was drawn last.</summary>
    public Graphic? Hit(Vector2 point)
    {
        for (int i = m_Items.Count - 1; i >= 0; i--)
        {
            Graphic graphic = m_Items[i].Graphic;
            if (graphic.Running && Covers(graphic, point) && (graphic.Touchable || graphic.Owner.Get<IPointerHandler>() != null) && !Filtered(graphic, point))
                return graphic;
        }
        return null;
    }

    static bool Covers(Graphic graphic, Vector2 point) => Component.Ask(graphic, point, static (asked, at) => asked.Covers(at));

    static bool Filtered(Graphic graphic, Vector2 point)
    {
        for (SceneObject? at = graphic.Owner; at != null; at = at.Parent)
            for (int i = 0; i < at.Components.Count; i++)
                if (at.Components[i] is IHitFilter filter && at.Components[i].Running && LetsThrough(filter, point)) return true;
        return false;
    }

    static bool LetsThrough(IHitFilter filter, Vector2 point) => Component.Ask(filter, point, static (asked, at) => !asked.Catches(at));

    public void Draw(in Matrix3x2 view) => m_Batches.Draw(view);
}
