namespace Game;

/// <summary>Keeps its children as a pool of like items: as many are shown as asked for, missing ones are copied, none is destroyed.</summary>
public class UIBlockBatching : Component
{
    /// <summary>The first child is the template, and is left alone.</summary>
    public bool m_HaveTemplate = true;

    readonly List<SceneObject> m_ActiveObjects = [];

    public int Count => m_ActiveObjects.Count;

    int First => m_HaveTemplate ? 1 : 0;

    /// <summary>The children that are shown, in a list that the next call refills. Without a template there may be fewer.</summary>
    public List<SceneObject> Arrange(int number, SceneObject? blockTemplate)
    {
        m_ActiveObjects.Clear();
        int wanted = number + First;
        while (blockTemplate != null && Owner.Children.Count < wanted) NewBlock(blockTemplate, Owner);
        for (int i = First; i < Owner.Children.Count; i++)
        {
            Owner.Children[i].SetActive(i < wanted);
            if (i < wanted) m_ActiveObjects.Add(Owner.Children[i]);
        }
        return m_ActiveObjects;
    }

    public List<T> ArrangeT<T>(int number, T blockTemplate) where T : Component =>
        Arrange(number, blockTemplate.Owner).ConvertAll(static block => block.Get<T>()!);

    /// <summary>Shows so many more.</summary>
    public void AddRange(int number, SceneObject? blockTemplate) => ShowMore(number, blockTemplate, inFront: false);

    /// <summary>Shows so many more, each in front of all others.</summary>
    public void InsertRange(int number, SceneObject? blockTemplate) => ShowMore(number, blockTemplate, inFront: true);

    public void Clear() => Arrange(0, null);

    internal static SceneObject NewBlock(SceneObject template, SceneObject parent)
    {
        SceneObject block = template.Copy(parent);
        block.Scale = Vector3.One;
        return block;
    }

    void ShowMore(int number, SceneObject? template, bool inFront)
    {
        for (int i = 0; i < number; i++)
        {
            SceneObject? block = Owner.Children.Skip(First).FirstOrDefault(static child => !child.ActiveSelf);
            if (block == null && template == null) return;
            block ??= NewBlock(template!, Owner);
            block.SetActive(true);
            if (inFront) block.SiblingIndex = First;
            m_ActiveObjects.Add(block);
        }
    }
}
