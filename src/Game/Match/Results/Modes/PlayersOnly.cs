namespace Game;

/// <summary>Hides what is nothing to somebody who only watches the match.</summary>
public class PlayersOnly : Component
{
    protected override void OnStart() => Owner.SetActive(!GameRuntimeMP.WitnessMode);
}
