namespace Game;

/// <summary>The label of a developer's build.</summary>
public class GameDevelopMode : Component
{
    protected override void OnStart() => Owner.Get<Text>()?.Value = "develop mode";
}
