namespace Game;

/// <summary>The account that a game hall hands over to the game that it starts.</summary>
public static class VArizaToDll
{
    const string c_Helper = "snake_pc_helper";

    public static string m_Openid = "", m_Openkey = "", m_Pid = LocalPlayerDatabase.VARizaPid;
    public static bool m_ForceTourist;

    public static bool HasTicket => !string.IsNullOrEmpty(m_Openid) && !string.IsNullOrEmpty(m_Openkey);

    /// <summary>The hall's own payment dialog can take the place of the payment page.</summary>
    public static bool HasPaymentDialog => HasTicket && m_Pid == LocalPlayerDatabase.VARizaPid;

    /// <summary>Takes over what the hall started the game with. A game that no hall started gets no account here.</summary>
    public static void Init()
    {
        string start = NativeBridge.Call<string>(c_Helper, "fetch_param") ?? "";
        (m_Openid, m_Openkey, m_Pid) = start.Split('&') is [var id, var key, var platform] ? (id, key, platform) : ("", "", LocalPlayerDatabase.VARizaPid);
    }

    /// <summary>Opens a payment page.</summary>
    public static void Pay(string payUrl) => NativeBridge.Call(c_Helper, "open_url", payUrl);
}
