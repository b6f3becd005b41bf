namespace Game;

/// <summary>Clips what is below it with a soft edge, and tells the items of a list when they come into view or leave it.</summary>
public class UIMask : Component
{
    const float c_Tiny = .000001f;

    /// <summary>Width and height of the soft edge.</summary>
    public Vector2 m_ClipSize;

    /// <summary>Children that are a <see cref="UIMaskItem"/> are told whether they can be seen.</summary>
    public SceneObject? m_ContentRect;

    ClipRect m_Clip;

    public UIMask? ParentMask => Owner.Parent?.GetAbove<UIMask>();

    Vector2 Softness => Vector2.Max(m_ClipSize, Vector2.One);

    /// <summary>
    /// What can be seen through it and the masks around it: its centre as shares of the canvas from the upper left corner,
    /// then two divided by its shares of the canvas's width and height.
    /// </summary>
    public Vector4 GetMaskRect()
    {
        Box canvas = Box.Of(Canvas.Of(Owner)?.Owner ?? Owner);
        Box seen = SeenBox();
        Vector2 whole = Vector2.Max(canvas.Size, new Vector2(c_Tiny));
        Vector2 centre = ((seen.Min + seen.Max) / 2 - canvas.Min) / whole;
        Vector2 share = Vector2.Max(seen.Size / whole, new Vector2(c_Tiny));
        return new Vector4(centre.X, 1 - centre.Y, 2 / share.X, 2 / share.Y);
    }

    /// <summary>How often the soft edge fits into the screen.</summary>
    public Vector2 GetClipSize() => ScreenResolution.Size / Softness;

    protected override void OnCreated() => m_Clip = Owner.GetOrAdd<ClipRect>();

    protected override void OnEnabled()
    {
        m_Clip.Softness = Softness;
        m_Clip.Enabled = true;
    }

    protected override void OnDisabled() => m_Clip.Enabled = false;

    protected override void OnLateFrame()
    {
        if (!m_ContentRect.Alive()) return;
        Box seen = SeenBox();
        // By index: an item that comes into view may ask for more.
        for (int i = 0; i < m_ContentRect.Children.Count; i++)
        {
            SceneObject child = m_ContentRect.Children[i];
            if (child.ActiveSelf && child.Get<UIMaskItem>() is { } item) Tell(item, seen);
        }
    }

    static void Tell(UIMaskItem item, Box seen)
    {
        Box box = Box.Of(item.Owner);
        if (box.Touches(seen))
        {
            if (item.maskState != UIMaskItem.MaskState.Visible) item.OnVisibleInUIMask();
            item.maskState = UIMaskItem.MaskState.Visible;
        }
        else if (!box.IsEmpty)
        {
            if (item.maskState != UIMaskItem.MaskState.Invisible) item.OnInvisibleInUIMask();
            item.maskState = UIMaskItem.MaskState.Invisible;
        }
    }

    Box SeenBox()
    {
        Box box = Box.Of(Owner);
        for (UIMask? outer = ParentMask; outer != null; outer = outer.ParentMask) box = box.Within(Box.Of(outer.Owner));
        return box;
    }
}
