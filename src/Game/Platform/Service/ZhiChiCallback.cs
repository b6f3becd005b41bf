namespace Game;

/// <summary>Hears from the customer service's kit whether an answer waits to be read.</summary>
public class ZhiChiCallback : Component
{
    public static readonly Signal<bool> OnNoticeChanged = new();

    static ZhiChiCallback? s_Instance;
    public static ZhiChiCallback? Instance => s_Instance.IfAlive();

    uint m_Asker;

    /// <summary>An answer waits for this player; somebody else at this machine may have asked.</summary>
    public bool IsReceiveMessage => m_Asker != 0 && m_Asker == LocalDataCenter.MyRoleID;

    /// <summary>The kit knows the player.</summary>
    internal bool IsInitailed { get; set; }

    internal static ZhiChiCallback? GetOrCreate() => Singleton.OrCreate(ref s_Instance);

    public void OnZhiChiSDKReceiveMessage(string content) => UpdateState(content == "1");

    public void UpdateState(bool isReceiveMessage)
    {
        m_Asker = isReceiveMessage ? LocalDataCenter.MyRoleID : 0;
        Debugger.Log($"ZhiChiCallback:{isReceiveMessage}");
        OnNoticeChanged.Raise(isReceiveMessage);
    }
}
