namespace Game;

/// <summary>Says where something can be got. Nothing opens yet.</summary>
[Unbuilt]
public static class ObtainChannelCtrl
{
    public static void ShowObtainChannel(int ObtainID) { }
}
