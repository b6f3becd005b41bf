namespace Engine;

/// <summary>What takes part in the layout: a change of one of its properties has that done again.</summary>
public abstract class LayoutPart : Component
{
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Running) Layout.Changed(Owner);
    }
}
