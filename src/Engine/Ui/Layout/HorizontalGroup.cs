namespace Engine;

/// <summary>Places its children in a row, the first at the left.</summary>
public sealed class HorizontalGroup() : LineGroup(along: 0);
