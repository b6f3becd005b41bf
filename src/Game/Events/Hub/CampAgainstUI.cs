namespace Game;

/// <summary>The contest of two camps. There is none yet.</summary>
[Unbuilt]
public static class CampAgainstUI
{
    public static void RefreshBaseInfo(VoidCallback? callback) => callback?.Invoke();
}
