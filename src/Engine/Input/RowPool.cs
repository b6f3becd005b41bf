namespace Engine;

/// <summary>The children of its object are the rows of a list, which are used again for other things.</summary>
public class RowPool : Component;
