namespace Game;

/// <summary>What a text says instead to spectators, who see the results of the player whom they watched.</summary>
public class WatcherWords : Component
{
    public string m_Words = "";

    protected override void OnStart()
    {
        if (GameRuntimeMP.WitnessMode) Owner.GetBelow<Text>()?.Value = m_Words;
    }
}
