namespace Game;

/// <summary>What darkens the screen below a dialog, and the backgrounds behind the pages.</summary>
public partial class UILobby
{
    /// <summary>The dimmer that is really shown.</summary>
    [NonSerialized] public SceneObject? m_DimmerInst;
    [NonSerialized] public UITweenElement? m_DimmerTween;

    /// <summary>Called by a click beside the current dialog. One that leaves a text field leaves only that, as Escape does.</summary>
    public void OnDimmerClicked()
    {
        if (!InputField.LeftByPress) Dismiss();
    }

    void Dismiss()
    {
        SwitchDimmerButton(false);
        if (!m_DimmerInst.Alive()) return;
        if (m_CurrentPopup.Alive())
        {
            if (m_CurrentPopup.Owner.Get<UIMessageBox>() is { } box) box.OnCancel();
            else m_CurrentPopup.GoBack();
        }
        else if (m_CurrentPage.Alive() && m_CurrentPage.m_Mode == UIPage.Mode.Windowed) GoBack();
    }

    /// <summary>Whether a click beside the popup on top closes it. One that must be answered stays.</summary>
    public bool CanDismissPopup => m_CurrentPopup.Alive() && m_DimmerInst?.Get<Button>() is { Enabled: true, Interactable: true };

    void InitializeDimmer()
    {
        if (!m_Dimmer.Alive()) return;
        m_DimmerInst = m_Dimmer.Parent == m_PopupContainer ? m_Dimmer : m_Dimmer.Copy(m_PopupContainer);
        m_DimmerTween = m_DimmerInst.Get<UITweenElement>();
    }

    void UpdateDimmer()
    {
        if (!m_DimmerInst.Alive()) return;
        (SceneObject? target, SceneObject container) = m_CurrentPopup.Alive() ? (m_CurrentPopup.Owner, m_PopupContainer)
            : m_CurrentPage is { m_Mode: UIPage.Mode.Windowed } page && page.Alive() ? (page.Owner, m_PageContainer)
            : (null, m_PopupContainer);
        if (target == null)
        {
            SetActive(m_DimmerInst, false);
            return;
        }
        if (m_DimmerTween.Alive() && !m_DimmerTween.LogicallyActiveSelf)
        {
            // It begins together with what it lies below.
            UITweenElement? other = target.Get<UITweenElement>();
            m_DimmerTween.m_DelayAnchor = other?.m_DelayAnchor ?? UITweenElement.TimeAnchor.Now;
            m_DimmerTween.m_DelayTime = other?.m_DelayTime ?? 0;
        }
        SwitchDimmerButton(true);
        SetActive(m_DimmerInst, true);
        // Only now: a button that is off would keep the paler look of one that can't be pressed.
        HeedBlocker();
        m_DimmerInst.SetParent(container);
        m_DimmerInst.SiblingIndex = target.SiblingIndex;
        SiblingOrder.SetAsLastSibling(target);
    }

    /// <summary>Only what lies on top says whether it can be closed by a click beside it.</summary>
    internal void HeedBlocker()
    {
        m_DimmerInst?.Get<Button>()?.Enabled = Top?.Owner.GetBelow<UIDimmerBlocker>() is not { Running: true };
    }

    void SwitchDimmerButton(bool on)
    {
        m_DimmerInst?.Get<Button>()?.Interactable = on;
    }

    /// <summary>A page that fades in does so over the backgrounds. They are hidden once it covers them.</summary>
    void UpdateBackground()
    {
        const float CheckSeconds = .1f;
        this.Cancel(UpdateBackground);
        if (m_Backgrounds is not { Length: > 0 } backgrounds) return;
        bool covered = m_CurrentPage is { m_Mode: UIPage.Mode.FullScreenWithBackground } page && page.Alive();
        bool shown = !covered || m_CurrentPage!.Owner.Get<CanvasGroup>() is { Alpha: < 1 };
        foreach (SceneObject? background in backgrounds) background?.SetActive(shown);
        if (covered && shown) this.After(CheckSeconds, UpdateBackground);
    }
}
