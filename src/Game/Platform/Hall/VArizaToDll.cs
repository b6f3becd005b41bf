namespace Game;

/// <summary>The account that a game hall hands over to the game that it starts.</summary>
public static class VArizaToDll
{
    public static string m_Openid = "", m_Openkey = "", m_Pid = LocalPlayerDatabase.VARizaPid;
    public static bool m_ForceTourist;

    public static bool HasTicket => !string.IsNullOrEmpty(m_Openid) && !string.IsNullOrEmpty(m_Openkey);
}
