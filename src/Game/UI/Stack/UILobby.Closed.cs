namespace Game;

// A screen that stays closed for long is destroyed, so that a session doesn't keep every screen that it has seen.
public partial class UILobby
{
    const int c_ClosedCheckSeconds = 60, c_MostClosedChecks = 4;

    /// <summary>At how many checks in a row each screen was found closed.</summary>
    readonly Dictionary<UILobbyElement, int> m_ClosedChecks = [];

    void DestroyLongClosed()
    {
        foreach (UILobbyElement element in m_Instance2Prefab.Keys.ToArray())
        {
            int checks = element.Alive() && (element.Owner.ActiveSelf || IsOpen(element)) ? 0 : m_ClosedChecks.GetValueOrDefault(element) + 1;
            m_ClosedChecks[element] = checks;
            if (checks >= c_MostClosedChecks) DestroyInstance(element);
        }
    }

    /// <summary>On top, or somewhere on the way back.</summary>
    bool IsOpen(UILobbyElement element) => element == m_CurrentPage || element == m_CurrentPopup
        || m_StateStack.Any(state => state.current_page == element || state.current_popup == element);
}
