namespace Game;

/// <summary>Screens are made once and then reused.</summary>
public partial class UILobby
{
    /// <summary>Those of each template that are free to be shown; shared ones always stay here.</summary>
    public readonly Dictionary<UILobbyElement, Queue<UILobbyElement>> m_Prefab2Instance = [];
    public readonly Dictionary<UILobbyElement, UILobbyElement> m_Instance2Prefab = [];

    T? GetRuntimeInstanceOf<T>(T? template, List<T> list, SceneObject parent) where T : UILobbyElement
    {
        if (!template.Alive()) return null;
        if (!m_Prefab2Instance.TryGetValue(template, out var free)) m_Prefab2Instance[template] = free = [];
        while (free.TryPeek(out UILobbyElement? dead) && !dead.Alive()) free.Dequeue();
        UILobbyElement? next = template.IsShared ? free.FirstOrDefault(IsAtHand) : free.FirstOrDefault();
        if (next == null)
        {
            list.RemoveAll(static element => !element.Alive());
            T made = MakeInstance(template, parent);
            m_Instance2Prefab[made] = template;
            list.Add(made);
            free.Enqueue(made);
            next = made;
        }
        m_ClosedChecks.Remove(next);
        if (!template.IsShared) free.Dequeue();
        return next as T;
    }

    /// <summary>One that waits below another screen stays as the player left it: whoever opens its template again sees another instance.</summary>
    bool IsAtHand(UILobbyElement element) => element.Alive() && (element == Top || !IsOpen(element));

    /// <summary>Inactive, so that a screen's own creation waits until it is shown.</summary>
    static T MakeInstance<T>(T template, SceneObject parent) where T : UILobbyElement
    {
        bool active = template.Owner.ActiveSelf;
        template.Owner.SetActive(false);
        T made = template.Copy(parent);
        template.Owner.SetActive(active);
        return made;
    }

    void ReleaseRuntimeInstance(UILobbyElement? element)
    {
        if (!element.Alive() || element.IsShared || !m_Instance2Prefab.TryGetValue(element, out UILobbyElement? template)) return;
        // A page below a popup is met several times on the way home; two openings must not get the same one.
        if (m_Prefab2Instance.TryGetValue(template, out var free) && !free.Contains(element)) free.Enqueue(element);
    }

    void TryDestroyUI(UILobbyElement? element)
    {
        if (!element.Alive() || !element.m_DestroyOnCloseAndForceCanNotReusable) return;
        DestroyInstance(element);
    }

    void DestroyInstance(UILobbyElement element)
    {
        m_ClosedChecks.Remove(element);
        m_Instance2Prefab.Remove(element);
        if (element is UIPage page) m_Pages.Remove(page);
        if (element is UIPopup popup) m_Popups.Remove(popup);
        foreach (var (template, free) in m_Prefab2Instance.ToArray())
            if (free.Contains(element)) m_Prefab2Instance[template] = new(free.Where(other => other != element));
        element.Owner.Destroy();
    }

    void ClearPools()
    {
        foreach (UILobbyElement element in m_Prefab2Instance.Values.SelectMany(static free => free).ToArray()) element.Owner.Destroy();
        m_Prefab2Instance.Clear();
        m_Instance2Prefab.Clear();
        m_ClosedChecks.Clear();
    }

    /// <summary>The same one, or two that were made from the same template.</summary>
    bool IsInstanceOfSamePageOrPopup(UILobbyElement? one, UILobbyElement? other)
    {
        if (!one.Alive() || !other.Alive()) return false;
        return m_Instance2Prefab.TryGetValue(one, out UILobbyElement? template) && m_Instance2Prefab.TryGetValue(other, out UILobbyElement? same)
            ? template == same : one == other;
    }
}
