namespace Game;

public partial class UILobby
{
    /// <summary>What was shown at a time.</summary>
    public sealed class State
    {
        public readonly DictionaryPro<UIPage, bool> pages = [];
        public readonly DictionaryPro<UIPopup, bool> popups = [];
        public UIPage? current_page;
        public UIPopup? current_popup;
        public bool home, menu, back;
    }

    /// <summary>Stores the default for a key that it lacks when it is asked for it.</summary>
    public sealed class DictionaryPro<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
    {
        public TValue Get(TKey key)
        {
            if (!TryGetValue(key, out TValue? value)) this[key] = value = default!;
            return value;
        }
    }

    void PushState()
    {
        State state = new()
        {
            current_page = m_CurrentPage, current_popup = m_CurrentPopup,
            home = GetActive(m_Home), menu = GetActive(m_Menu), back = GetActive(m_ButtonBack),
        };
        foreach (UIPage page in m_Pages) state.pages[page] = GetActive(page.Owner);
        foreach (UIPopup popup in m_Popups) state.popups[popup] = GetActive(popup.Owner);
        m_StateStack.Push(state);
    }

    void PopState()
    {
        if (m_StateStack.TryPop(out State? state))
        {
            (m_CurrentPage, m_CurrentPopup) = (null, null);
            // By index: what is hidden may end others.
            for (int i = 0; i < m_Pages.Count; i++)
            {
                UIPage page = m_Pages[i];
                SetActive(page.Owner, state.pages.Get(page));
                if (page == state.current_page) m_CurrentPage = page;
            }
            for (int i = 0; i < m_Popups.Count; i++)
            {
                UIPopup popup = m_Popups[i];
                SetActive(popup.Owner, state.popups.Get(popup));
                if (popup == state.current_popup) m_CurrentPopup = popup;
            }
            SetActive(m_Home, state.home);
            SetActive(m_Menu, state.menu);
            SetActive(m_ButtonBack, state.back);
        }
        if (m_StateStack.Count == 0) GoHome(false);
        UpdateDimmer();
    }

    /// <summary>
    /// An object that is being hidden is active until its animation ends, but no longer counts as shown. Behind a trial match nothing is animated,
    /// and what was shown comes back.
    /// </summary>
    bool GetActive(SceneObject? thing) =>
        thing.Alive() && (Owner.Active && thing.Get<UITweenElement>() is { } tween ? tween.LogicallyActiveSelf : thing.ActiveSelf);

    void SetActive(SceneObject? thing, bool active)
    {
        if (!thing.Alive()) return;
        if (thing.Get<UITweenElement>() is { } tween) tween.SetActiveUI(m_TweenManager, active);
        else thing.SetActive(active);
    }
}
