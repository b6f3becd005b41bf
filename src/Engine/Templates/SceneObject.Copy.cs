namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>What is still to be set in a template before it is copied.</summary>
    internal TemplateBuilder? TemplateRest;

    /// <summary>
    /// Copies it with all below it: from a template or from a live object. The copy stands below <paramref name="parent"/>,
    /// or in the active scene, and comes alive there once it is complete.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null) => Copied(this, this, parent ?? Scenes.Active.Root);

    internal static T Copied<T>(SceneObject original, T wanted, SceneObject parent) where T : class
    {
        original.FinishTemplate();
        Copier copier = new();
        copier.Copy(original).SetParent(parent, keepWorldPlacement: false);
        return copier.Counterpart(wanted);
    }

    internal void FinishTemplate()
    {
        TemplateBuilder? rest = TemplateRest;
        TemplateRest = null;
        rest?.Finish();
    }

    /// <summary>Makes the objects and bare components, and notes which belongs to which.</summary>
    internal SceneObject CopyTree(Dictionary<object, object> copies)
    {
        SceneObject copy = new(Name)
        {
            Layer = Layer, ActiveSelf = ActiveSelf, m_Z = m_Z, m_Scale = m_Scale, m_Angles = m_Angles, m_Pivot = m_Pivot,
            m_AnchorMin = m_AnchorMin, m_AnchorMax = m_AnchorMax, m_AnchoredPosition = m_AnchoredPosition, m_SizeDelta = m_SizeDelta,
            OwnSize = OwnSize,
        };
        copies[this] = copy;
        foreach (Component component in m_Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copies[component] = copy.Add(twin);
        }
        foreach (SceneObject child in m_Children)
        {
            SceneObject twin = child.CopyTree(copies);
            twin.Parent = copy;
            copy.m_Children.Add(twin);
        }
        return copy;
    }
}

public static class Copies
{
    /// <summary>Copies the component's object with all below it, and answers the copy's own component.</summary>
    public static T Copy<T>(this T original, SceneObject? parent = null) where T : Component =>
        SceneObject.Copied(original.Owner, original, parent ?? Scenes.Active.Root);
}
