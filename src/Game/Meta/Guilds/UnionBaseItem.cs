using GameMessages;

namespace Game;

/// <summary>A guild's badge and name.</summary>
[Unbuilt]
public class UnionBaseItem : Component
{
    public void SetInfo(UnionBaseInfo? info) { }
}
