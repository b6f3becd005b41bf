namespace Game;

/// <summary>The account that a game hall hands over to the game that it starts. No hall starts this one.</summary>
public static class VArizaToDll
{
    public static string m_Openid = "", m_Openkey = "", m_Pid = LocalPlayerDatabase.VARizaPid;
    public static bool m_ForceTourist;
}
