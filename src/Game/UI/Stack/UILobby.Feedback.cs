namespace Game;

/// <summary>What screens tell the player besides their own pages.</summary>
public partial class UILobby
{
    public UITipsBox? m_TipsBox;
    public UITipsDialog? m_TipsDialog;

    /// <summary>Popups of their own; these are the templates.</summary>
    public UIMessageBox? m_MessageBox;
    public UIMessageBoxInput? m_MessageBoxInput;
    public UIWait? m_Wait, m_ModuleWaitingInLoading;

    [NonSerialized] public UIWait? m_WaitInst, m_LoadModuleWaitingInst;
    [NonSerialized] public bool m_LoadModuleWaitingShow;

    public bool LoadModuleWaiting => m_LoadModuleWaitingShow;

    public bool HasMessageBox => CurrentPopup()?.Owner.Get<UIMessageBox>() is { Answered: false };

    /// <summary>Shows a line that goes by itself.</summary>
    public void ShowTips(string? msg)
    {
        if (m_TipsBox.Alive() && !string.IsNullOrEmpty(msg)) m_TipsBox.Show(msg);
    }

    /// <summary>Shows a bubble above a widget, or below it when flipped; it stays until it is hidden unless it has a duration.</summary>
    public void ShowTipDialog(string? msg, string? title, SceneObject? anchorTarget, Vector2 offset, float duration, bool flip)
    {
        if (!m_TipsDialog.Alive() || string.IsNullOrEmpty(msg)) return;
        m_TipsDialog.Show(msg, title, offset, anchorTarget, flip);
        this.Cancel(HideTipDialog);
        if (duration > 0) this.After(duration, HideTipDialog);
    }

    public void HideTipDialog()
    {
        if (!m_TipsDialog.Alive()) return;
        this.Cancel(HideTipDialog);
        m_TipsDialog.Hide();
    }

    /// <summary>In a scene without boxes the answer is yes.</summary>
    public void ShowMessageBox(UIMessageBox.MessageBoxInfo info)
    {
        if (m_MessageBox.Alive()) m_MessageBox.Show(info);
        else (info.OnConfirm ?? info.OnCancel)?.Invoke();
    }

    /// <summary>Whatever closes the box runs <paramref name="onOK"/>, unless only the player answers it.</summary>
    public void ShowMessageBoxOK(string? msg, string ok, string title, Delegates.VoidCallback? onOK = null, bool showCloseButton = false, bool byHand = false)
    {
        if (m_MessageBox.Alive() && string.IsNullOrEmpty(msg)) return;
        ShowMessageBox(new() { Title = title, Message = msg, OK = ok, OnConfirm = onOK, OnCancel = onOK, ShowCloseButton = showCloseButton, ByHand = byHand });
    }

    public void ShowMessageBoxYesNo(string? msg, string yes, string no, string title, Delegates.VoidCallback? onYes = null, Delegates.VoidCallback? onNo = null,
        bool showCloseButton = false) => ShowMessageBox(new()
        {
            ShowMode = UIMessageBox.Mode.ShowYesNo, Title = title, Message = msg, Yes = yes, No = no, OnConfirm = onYes, OnCancel = onNo,
            ShowCloseButton = showCloseButton,
        });

    /// <summary>The usual question; closing it is a no.</summary>
    public static void Ask(string? question, Delegates.VoidCallback? onYes, Delegates.VoidCallback? onNo = null, string? yes = null) =>
        Current?.ShowMessageBoxYesNo(question, yes ?? Localization.MsgBoxConfirm, Localization.MsgBoxCancel, Localization.MsgBoxTitle, onYes, onNo, true);

    /// <summary>The same where yes costs something, in whatever words and currency: no key gives that answer.</summary>
    public static void AskToPay(string question, Delegates.VoidCallback pay, string? yes = null) => Current?.m_MessageBox.IfAlive()?.Show(new()
    {
        ShowMode = UIMessageBox.Mode.ShowYesNo, Title = Localization.MsgBoxTitle, Message = question, Yes = yes ?? Localization.MsgBoxConfirm,
        No = Localization.MsgBoxCancel, OnConfirm = pay, ShowCloseButton = true, Costs = true,
    });

    /// <summary>The usual notice.</summary>
    public static void Tell(string? text, Delegates.VoidCallback? onOK = null, string? ok = null, bool byHand = false) =>
        Current?.ShowMessageBoxOK(text, ok ?? Localization.MsgBoxOK, Localization.MsgBoxTitle, onOK, true, byHand);

    /// <summary>Asks for a text.</summary>
    public void ShowMessageBoxInputYesNo(string? msg, string yes, string no, string title, Delegates.ObjectCallback<string>? onYes = null,
        Delegates.VoidCallback? onNo = null, bool showCloseButton = false)
    {
        if (m_MessageBoxInput.Alive())
            m_MessageBoxInput.Show(new()
            {
                ShowMode = UIMessageBox.Mode.ShowYesNo, Title = title, Message = msg, Yes = yes, No = no, OnInputConfirm = onYes, OnCancel = onNo,
                ShowCloseButton = showCloseButton,
            });
        else if (onYes != null) onYes("");
        else onNo?.Invoke();
    }

    /// <summary>Keeps the player from pressing anything until <see cref="HideWait"/>. Calls are not counted: one hide ends any number of them.</summary>
    public void ShowWait(bool immediately)
    {
        if (GameHttpManager.Inst is { LastError.HoldsRequests: true }) return;
        if (!m_WaitInst.Alive()) m_WaitInst = m_Wait?.Copy(m_PopupContainer);
        m_WaitInst?.Show(immediately);
        OnShowWaitCallBack.Raise(true);
    }

    public void HideWait()
    {
        if (m_WaitInst.Alive()) m_WaitInst.Hide();
        Pointers.Answered();
        OnShowWaitCallBack.Raise(false);
    }

    /// <summary>The same while a module's screen is being loaded.</summary>
    public void ShowLoadModuleWait(bool immediately)
    {
        if (!m_LoadModuleWaitingInst.Alive()) m_LoadModuleWaitingInst = m_ModuleWaitingInLoading?.Copy(Owner);
        if (m_LoadModuleWaitingInst == null) return;
        m_LoadModuleWaitingInst.Show(immediately);
        m_LoadModuleWaitingShow = true;
    }

    public void HideLoadModuleWait()
    {
        if (!m_LoadModuleWaitingInst.Alive()) return;
        m_LoadModuleWaitingInst.Hide();
        m_LoadModuleWaitingShow = false;
    }
}
