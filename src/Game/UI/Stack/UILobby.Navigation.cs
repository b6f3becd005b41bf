namespace Game;

public partial class UILobby
{
    /// <summary>Shows a page or popup made from this template, and answers the one that is shown.</summary>
    public UILobbyElement? Open(UILobbyElement? template, int defaultParam = 0)
    {
        switch (template)
        {
            case UIPage page: GoToPage(page, defaultParam); return CurrentPage();
            case UIPopup popup: Popup(popup, defaultParam); return CurrentPopup();
            default: return null;
        }
    }

    /// <summary>The same where the current scene has screens; answers the script of the page or popup.</summary>
    public static T? Show<T>(SceneObject? template) where T : Component =>
        Current?.Open(template?.Get<UILobbyElement>())?.Owner.Get<T>();

    /// <summary>Opens a page or popup and hands these arguments to its binder.</summary>
    public UILobbyElement? ShowUI(UILobbyElement? ui, LightUI.CommonDataCollection args)
    {
        if (ui is not (null or UIPage or UIPopup))
            Debugger.LogWarning($"Unsupported UILobbyElement type '{ui.GetType().Name}', only UIPage or UIPopup is supported");
        UILobbyElement? shown = Open(ui);
        shown?.Owner.Get<LightUI.UIDataBinder>()?.Args = args;
        return shown;
    }

    /// <summary>Shows a page made from this template in place of the current one.</summary>
    public void GoToPage(UIPage? page) => GoToPage(page, 0);

    public void GoToPage(UIPage? page, int defaultParam)
    {
        UIPage? instance = GetRuntimeInstanceOf(page, m_Pages, m_PageContainer);
        if (instance != null) OnNotifyPageChange.Raise(instance.Owner.Name != m_CurrentPageName);
        if (instance != null && instance == m_CurrentPage && !m_CurrentPopup.Alive())
        {
            // Who is on it already may be led to another part of it, or back from there.
            if (defaultParam != 0)
            {
                instance.BeginVisit();
                Enter(instance, defaultParam);
            }
            return;
        }
        if (instance == null)
        {
            GoHome(true);
            return;
        }
        LeaveCurrent();
        PushState();
        SetActive(m_Home, false);
        SetActive(m_Menu, false);
        SetActive(m_ButtonBack, true);
        HideAll();
        m_CurrentPopup = null;
        instance.BeginVisit();
        SetActive(instance.Owner, true);
        (m_CurrentPage, m_CurrentPageName) = (instance, instance.Owner.Name);
        Enter(instance, defaultParam);
        UpdateDimmer();
        UpdateBackground();
    }

    /// <summary>Shows a popup made from this template above everything else.</summary>
    public void Popup(UIPopup? popup) => Popup(popup, 0);

    public void Popup(UIPopup? popup, int defaultParam)
    {
        OnNotifyPopupChange.Raise();
        UIPopup? instance = GetRuntimeInstanceOf(popup, m_Popups, m_PopupContainer);
        if (instance == null || instance == m_CurrentPopup) return;
        LeaveCurrent();
        PushState();
        instance.BeginVisit();
        SetActive(instance.Owner, true);
        SiblingOrder.SetAsLastSibling(instance.Owner);
        m_CurrentPopup = instance;
        Enter(instance, defaultParam);
        UpdateDimmer();
    }

    /// <summary>Closes the topmost popup, or without one the current page.</summary>
    public void GoBack()
    {
        if (m_StateStack.Count == 0) return;
        UILobbyElement? closing = Top;
        if (closing.Alive()) closing.DisableUI();
        PopState();
        ReleaseRuntimeInstance(closing);
        (UIPage? page, UIPopup? popup) = (m_CurrentPage, m_CurrentPopup);
        Exit(closing);
        TryDestroyUI(closing);
        // What follows the closing may have opened another, which hasn't come back from anywhere.
        if (m_CurrentPopup == popup && popup.Alive()) popup.ComeBackUI();
        if (m_CurrentPage == page && page.Alive()) page.ComeBackUI();
        UpdateBackground();
    }

    /// <summary>
    /// A match's results stay: behind them lies only the arena, whose match is over. So does a question that waits for its answer, and a reward.
    /// </summary>
    void IRequestScreen.GoBack()
    {
        bool isLastPage = !IsInLobby && Top is UIPage && m_StateStack.All(static state => !state.current_page.Alive());
        if (!isLastPage && !HasMessageBox && Top?.Owner.Get<IReward>() == null && Top?.Owner.Get<IUnsavedWork>() is not { HasUnsavedWork: true }) GoBack();
    }

    /// <summary>Goes back to what was shown before the current element was first opened.</summary>
    public void CloseCurrent()
    {
        State[] states = [.. m_StateStack];
        UILobbyElement? current = Top;
        int oldest = Array.FindLastIndex(states, state =>
            IsInstanceOfSamePageOrPopup(current is UIPopup ? state.current_popup : state.current_page, current));
        if (oldest < 0)
        {
            GoBack();
            return;
        }
        // What was shown before then stays open: it is below in every later state too.
        State? kept = oldest + 1 < states.Length ? states[oldest + 1] : null;
        // Of a template with several instances no state knows the one on top.
        if (!Array.Exists(states, state => state.current_page == current || state.current_popup == current)) Close(current);
        for (int i = 0; i <= oldest; i++)
        {
            if (states[i].current_page != kept?.current_page) Close(states[i].current_page);
            if (states[i].current_popup != kept?.current_popup) Close(states[i].current_popup);
            m_StateStack.TryPop(out _);
        }
        PopState();
        UpdateBackground();
    }

    /// <summary>Closes everything.</summary>
    public void GoHome(bool forceToLobby)
    {
        OnNotifyGoHome.Raise();
        OnNotifyGoHomeForceToLobby.Raise(forceToLobby);
        // All are gone before the first hears of it: what follows its closing may open another.
        List<UILobbyElement> closing = [];
        Collect(m_CurrentPage, m_CurrentPopup);
        while (m_StateStack.TryPop(out State? state)) Collect(state.current_page, state.current_popup);
        // Going back ends here, too, with nothing left to close.
        if (closing.Count > 0) Stay++;
        foreach (UILobbyElement element in closing.OrderBy(element => element != m_CurrentPopup)) element.DisableUI();
        HideAll();
        (m_CurrentPageName, m_CurrentPopup, m_CurrentPage) = (null, null, null);
        SetActive(m_Home, true);
        SetActive(m_Menu, true);
        SetActive(m_ButtonBack, false);
        UpdateDimmer();
        UpdateBackground();
        foreach (UILobbyElement element in closing.Where(element => !IsOpen(element)))
        {
            Close(element);
            TryDestroyUI(element);
        }
        OnNotifyGoHomeComplete.Raise();
        OfficialCompetitionUI.TryGetAward(null, null);

        void Collect(UILobbyElement? page, UILobbyElement? popup)
        {
            if (page.Alive() && !closing.Contains(page)) closing.Add(page);
            if (popup.Alive() && !closing.Contains(popup)) closing.Add(popup);
        }
    }

    /// <summary>The same, with nothing that fades.</summary>
    internal void GoHomeAtOnce()
    {
        m_TweenManager.PushDisableTweening(true);
        GoHome(false);
        m_TweenManager.PopDisableTweening();
    }

    void Close(UILobbyElement? element)
    {
        ReleaseRuntimeInstance(element);
        Exit(element);
    }

    void LeaveCurrent()
    {
        if (m_CurrentPage.Alive()) m_CurrentPage.LeaveUI();
        else if (m_CurrentPopup.Alive()) m_CurrentPopup.LeaveUI();
    }

    void Enter(UILobbyElement element, int param)
    {
        m_OpenedAt = Clock.RealTime;
        Pointers.ScreenOpened();
        element.EnterUI(param);
        OnUIEntered.Raise();
    }

    static void Exit(UILobbyElement? element)
    {
        if (!element.Alive()) return;
        Current?.m_ClosedAt = Clock.RealTime;
        element.ExitUI();
        OnUIExited.Raise();
    }

    void HideAll()
    {
        // By index: what is hidden may end others.
        for (int i = 0; i < m_Pages.Count; i++) SetActive(m_Pages[i].Owner, false);
        for (int i = 0; i < m_Popups.Count; i++) SetActive(m_Popups[i].Owner, false);
    }
}
