using GameMessages;

namespace Game;

/// <summary>The homeland, still without content.</summary>
[Unbuilt]
[PerLogin]
public class HomelandUI : Component
{
    public static bool m_IsOpening;
    public static HomelandUI? Inst => null;

    /// <summary>Whose home is shown; all ones for the neighbour of the first lesson.</summary>
    [NonSerialized] public uint m_RoleID;
    [NonSerialized] public HttpResponseHomelandInfo? m_MyHomelandInfo;

    public static uint m_CurrentOpenRoleID;

    public static void Start(HomeLandJump f, uint uid) { }
    public void TryRefreshUI() { }
    public void OnChangeUser(uint uid) { }
    public void OnChangeNPC() { }
    public void SavePlayerHomelandInfo(HttpResponseHomelandInfo info) { }
    public bool TryEnterWise(HomeLandShopItem m_ShopItem, VoidCallback? onEnterCallBack) => false;
    public void OnChangePlantationClicked() { }
}
