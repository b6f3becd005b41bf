using System.Globalization;

namespace Game;

/// <summary>
/// Tells the player something, or asks for a yes or no. It closes first and then runs the callback, which may open the next box. Closed from outside,
/// as by a jump home, it counts as cancelled.
/// </summary>
public class UIMessageBox : Component
{
    public enum Mode { ShowOK, ShowYesNo }

    /// <summary>What a box shows and whom it answers.</summary>
    public sealed class MessageBoxInfo
    {
        public Mode ShowMode;
        public string? Title, Message, OK, Yes, No;
        public bool ShowCloseButton;

        /// <summary>Yes costs something: no key gives that answer.</summary>
        public bool Costs;

        /// <summary>No is what most want: it is the golden one at the right.</summary>
        public bool FavoursNo;

        /// <summary>Only the player answers, and not whatever else closes the box, since the answer ends the game or starts a match or a login anew.</summary>
        public bool ByHand;
        public Delegates.VoidCallback? OnConfirm;
        public Delegates.ObjectCallback<string>? OnInputConfirm;
        public Delegates.VoidCallback? OnCancel;
    }

    public Text m_Title, m_Message;

    /// <summary>The buttons' labels; each one's parent is its button.</summary>
    public Text m_OK, m_Yes, m_No;
    public SceneObject? m_CloseButton;

    [NonSerialized] public MessageBoxInfo? m_Info;

    bool m_FavoursNo;

    public bool Answered { get; private set; }

    public void Show(MessageBoxInfo info)
    {
        if (UILobby.Current is not { } lobby || IsShown(lobby, info)) return;
        // Asked again above whatever covers it, a question needn't be answered below as well.
        foreach (UIPopup popup in lobby.m_Popups)
            if (popup.Alive() && popup.Owner.Get<UIMessageBox>() is { Answered: false, m_Info: { } covered } box && Look(covered) == Look(info)) box.Answered = true;
        UILobby.Show<UIMessageBox>(Owner)?.SetInfo(info);
        if (info.Message == Localization.ErrorNetwork) ReportTimeout(GameMessages.Event.HTTP_REQUEST_TIMEOUT);
    }

    public void SetInfo(MessageBoxInfo info)
    {
        m_Info = info;
        Answered = false;
        Owner.Get<UIPopup>()?.OnCloseOnce += () =>
        {
            if (!Answered && !info.ByHand) OnCancel();
        };
        m_Title.Value = info.Title;
        m_Message.Value = info.Message;
        m_OK.Value = info.OK;
        m_No.Value = info.No;
        m_Yes.Value = info.Yes;
        m_CloseButton?.SetActive(info.ShowCloseButton);
        m_Yes.Owner.Parent?.GetOrAdd<PriceTag>().Enabled = info.Costs;
        bool asks = info.ShowMode == Mode.ShowYesNo;
        m_Yes.Owner.Parent?.SetActive(asks);
        m_No.Owner.Parent?.SetActive(asks);
        m_OK.Owner.Parent?.SetActive(!asks);
        Favour(info.FavoursNo);
    }

    void Favour(bool no)
    {
        if (no == m_FavoursNo || m_Yes.Owner.Parent?.Get<Image>() is not { } yesButton || m_No.Owner.Parent?.Get<Image>() is not { } noButton) return;
        m_FavoursNo = no;
        (yesButton.Sprite, noButton.Sprite) = (noButton.Sprite, yesButton.Sprite);
        (m_Yes.OutlineColor, m_No.OutlineColor) = (m_No.OutlineColor, m_Yes.OutlineColor);
        (yesButton.Owner.SiblingIndex, noButton.Owner.SiblingIndex) = (noButton.Owner.SiblingIndex, yesButton.Owner.SiblingIndex);
    }

    public virtual void OnConfirm()
    {
        MessageBoxInfo? answered = m_Info;
        Close();
        answered?.OnConfirm?.Invoke();
        if (answered != null && answered.Yes == Localization.MsgBoxRetry && answered.Message == Localization.ErrorNetwork)
            ReportTimeout(GameMessages.Event.HTTP_TIMEOUT_RETRY);
    }

    public void OnCancel()
    {
        MessageBoxInfo? answered = m_Info;
        Close();
        answered?.OnCancel?.Invoke();
    }

    protected void Close()
    {
        Answered = true;
        Owner.Get<UIPopup>()?.GoBack();
    }

    /// <summary>A box that was answered elsewhere while another screen covered it has nothing more to ask.</summary>
    protected override void OnFrame()
    {
        if (Answered) Close();
    }

    /// <summary>The same question twice is one question; the first one's callbacks stay.</summary>
    static bool IsShown(UILobby lobby, MessageBoxInfo info) =>
        lobby.CurrentPopup()?.Owner.Get<UIMessageBox>() is { Answered: false, m_Info: { } shown } && Look(shown) == Look(info);

    static (string?, string?, string?, string?, Mode, bool) Look(MessageBoxInfo info) =>
        (info.Message, info.No, info.Yes, info.Title, info.ShowMode, info.ShowCloseButton);

    static void ReportTimeout(GameMessages.Event what)
    {
        if (LocalPlayerDatabase.Settings is not { closeHttpReport: false }) return;
        LocalPlayerDatabase.ReportEvent(what, LocalPlayerDatabase.SecondsPlayed.ToString("G7", CultureInfo.InvariantCulture), "");
    }
}
