namespace Game;

/// <summary>The contest of two camps. There is none yet.</summary>
public static class CampAgainstUI
{
    public static void RefreshBaseInfo(VoidCallback? callback) => callback?.Invoke();
}
