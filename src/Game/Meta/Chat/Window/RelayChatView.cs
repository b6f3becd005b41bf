using GameMessages;

namespace Game;

/// <summary>A tab of the chat's window: lines, and a bar to add to them.</summary>
public abstract class RelayChatView : Component
{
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
            if (isVocal) RelayChatUI.StartTranslatingRecordedVoice(message.recording, (fileID, text) =>
            {
                (message.recording.id, message.text) = (fileID, ConversationMessageExtensions.AsPlainText(text));
                (message.translating, message.dirty, conversation.dirty) = (false, true, true);
                forward(answer.authKey);
            });
            else if (!forward(answer.authKey)) GiveBack();
        }, onFailure: GiveBack);

        void GiveBack()
        {
            if (this.Alive() && m_InputPane.m_InputField.Value == "") m_InputPane.m_InputField.Value = typed;
        }
    }
}
