namespace Game;

/// <summary>Measures how a match runs on this device. It measures nothing yet.</summary>
[Unbuilt]
public class InGameReport : GameNetBehaviour
{
    public static void TryInGameReport() { }
}
