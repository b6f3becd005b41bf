namespace Game;

/// <summary>An entry of the lobby's menu that can have a red point. The menu's button asks for it while the entries are folded away.</summary>
public interface IMenuEntry
{
    bool HasNews { get; }
}
