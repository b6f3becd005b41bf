namespace Engine;

/// <summary>The objects that one template names itself, or inherits; names inside the templates it uses are not among them.</summary>
sealed class Scope
{
    public Node Root = null!;
}
