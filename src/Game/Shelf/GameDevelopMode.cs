namespace Game;

/// <summary>The label of a developer's build.</summary>
[Unused("A general part that no template needs so far.")]
public class GameDevelopMode : Component
{
    protected override void OnStart() => Owner.Get<Text>()?.Value = "develop mode";
}
