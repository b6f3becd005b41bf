namespace Game;

/// <summary>The swinging rope of a pendant. It hangs still yet.</summary>
public class HangSimulation : Component
{
    /// <summary>What it is tied to.</summary>
    [NonSerialized] public SceneObject? Anchor;
    [NonSerialized] public float Scale, PreviewTime;
    [NonSerialized] public bool Stopped;
}
