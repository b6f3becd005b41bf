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

    public void OnChangePlantationClicked() { }
}
