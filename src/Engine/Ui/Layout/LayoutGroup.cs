namespace Engine;

/// <summary>Places the active children of its object. Widths come first, since the height of a text depends on its width.</summary>
public abstract class LayoutGroup : LayoutPart, ISized
{
    readonly SizeWish[] m_Wishes = new SizeWish[2];
    readonly bool[] m_Known = new bool[2];
    readonly List<SceneObject> m_Members = [];

    /// <summary>Free space around the children.</summary>
    public Padding Padding { get; set => Set(ref field, value); }

    /// <summary>Where the children stand when they don't fill the group.</summary>
    public Alignment ChildAlignment { get; set => Set(ref field, value); }

    /// <summary>The children that take part, in order.</summary>
    protected List<SceneObject> Members => m_Members;

    public SizeWish Wish(int axis)
    {
        if (m_Known[axis]) return m_Wishes[axis];
        FindMembers();
        if (axis == 1) Place(0, Owner.CurrentSize().X);
        m_Known[axis] = true;
        return m_Wishes[axis] = Measure(axis);
    }

    /// <summary>What the children need along one axis, padding included.</summary>
    protected abstract SizeWish Measure(int axis);

    /// <summary>Places the children along one axis of a group that is <paramref name="size"/> long there.</summary>
    protected abstract void Place(int axis, float size);

    internal void Forget() => m_Known[0] = m_Known[1] = false;

    internal void Arrange()
    {
        FindMembers();
        Place(0, Owner.CurrentSize().X);
        Place(1, Owner.CurrentSize().Y);
    }

    internal override void Resized()
    {
        m_Known[1] = false;
        Layout.Touch(Owner);
    }

    protected override void OnEnabled()
    {
        Owner.Group = this;
        Layout.Changed(Owner);
    }

    protected override void OnDisabled()
    {
        if (Owner.Group == this) Owner.Group = null;
        Layout.Changed(Owner);
    }

    void FindMembers()
    {
        m_Members.Clear();
        // By index: an enumerator would be garbage in each frame of a list that scrolls.
        for (int i = 0; i < Owner.Children.Count; i++)
            if (Owner.Children[i].InLayout) m_Members.Add(Owner.Children[i]);
    }
}
