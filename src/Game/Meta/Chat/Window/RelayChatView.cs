using GameMessages;

namespace Game;

/// <summary>A tab of the chat's window: lines, and a bar to add to them.</summary>
public abstract class RelayChatView : Component
{
    /// <summary>Seconds.</summary>
    const float c_LongestUpload = 20;

    public RelayChatDisplayPane m_DisplayPane;
    public RelayChatInputPane m_InputPane;

    /// <summary>There are emotions that the player hasn't seen.</summary>
    public SceneObject m_RedPoint;

    /// <summary>Sends what needs no check of its text, such as an emotion.</summary>
    public abstract void SendCustomChat(ConversationMessageData message);

    public abstract void OnInputEntered(ConversationMessageData message);

    protected override void OnEnabled() => this.WhileShown().Listen(m_InputPane.onInputEnter, OnInputEntered);
    protected override void OnFrame() => m_RedPoint.SetActive(RelayChatUI.HasNew(ModuleType.NEW_EMOTION));

    /// <summary>Has the servers check a message, shows it and sends it. A text that doesn't go out returns to the field.</summary>
    /// <param name="message">A text or a voice.</param>
    /// <param name="type">Where it is said.</param>
    /// <param name="conversation">What it becomes part of.</param>
    /// <param name="add">Puts it there.</param>
    /// <param name="forward">Sends it with the key of the check.</param>
    protected void Submit(ConversationMessageData message, TextType type, ConversationData conversation, Action add, Func<string?, bool> forward)
    {
        bool isVocal = !message.recording.isEmpty;
        string typed = isVocal || message.isIsAudio ? "" : message.text;
        LocalPlayerDatabase.CheckText(type, isVocal, isVocal ? "" : message.text, answer =>
        {
            if (!message.isIsAudio) message.text = ConversationMessageExtensions.AsPlainText(answer.data ?? "");
            if (message.text == "" && !isVocal) return;
            add();
            message.translating = isVocal;
            if (isVocal) SendVoice(message, conversation, () => forward(answer.authKey));
            else if (!forward(answer.authKey)) GiveBack();
        }, onFailure: GiveBack);

        void GiveBack()
        {
            if (this.Alive()) ReturnText(typed, conversation);
        }
    }

    protected virtual void ReturnText(string text, ConversationData conversation) => m_InputPane.m_InputField.GiveBack(text);

    /// <summary>Takes back a message that has not reached the others.</summary>
    protected virtual void Withdraw(ConversationMessageData message, ConversationData conversation) => conversation.Remove(message);

    /// <summary>The voice service doesn't tell of a failure, so a recording that takes too long is given up.</summary>
    void SendVoice(ConversationMessageData message, ConversationData conversation, Action forward)
    {
        RelayChatUI.StartTranslatingRecordedVoice(message.recording, (fileID, text) =>
        {
            if (!message.translating) return;
            (message.recording.id, message.text) = (fileID, ConversationMessageExtensions.AsPlainText(text));
            (message.translating, message.dirty, conversation.dirty) = (false, true, true);
            forward();
        });
        GameVoice.GameVoiceService.instance?.After(c_LongestUpload, () =>
        {
            if (!message.translating) return;
            message.translating = false;
            Withdraw(message, conversation);
            UILobby.Current?.ShowTips(Localization.UploadError);
        });
    }
}
