namespace Game;

/// <summary>A play mode's button beside the page of play modes. It does nothing yet.</summary>
[Unbuilt]
public abstract class GameModeElement : Component
{
    public virtual void OnEnterUI() { }
    public virtual void OnExitUI() { }
}
