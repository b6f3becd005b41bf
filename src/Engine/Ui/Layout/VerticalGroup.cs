namespace Engine;

/// <summary>Places its children in a column, the first at the top.</summary>
public sealed class VerticalGroup() : LineGroup(along: 1);
