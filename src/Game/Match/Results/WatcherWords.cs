namespace Game;

/// <summary>What a text says instead to spectators, for whom it is about the player whom they watch.</summary>
public class WatcherWords : Component
{
    public string m_Words = "";

    protected override void OnStart()
    {
        if (GameRuntimeMP.WitnessMode) Owner.GetBelow<Text>()?.Value = m_Words;
    }
}
