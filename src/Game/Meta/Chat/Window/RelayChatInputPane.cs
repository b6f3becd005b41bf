/*
 * Takes what the player types and raises it as a message on onInputEnter, whose listener does the
 * sending; spoken messages use the same signal. Writing and speaking share m_NextInputTime, so a
 * message of either kind puts both buttons to rest. OnFrame derives the buttons and countdown
 * labels from that time.
 */
namespace Game;

public enum ConversationInputMode { Verbal, Vocal }

/// <summary>The bar in which the player writes or speaks. After each message it rests for a moment.</summary>
public partial class RelayChatInputPane : Component
{
    public ChannelMode m_ChannelMode;
    public CanvasGroup m_CanvasGroup;
    public InputField m_InputField;
    public Button m_EnterButton;
    public Text m_EnterCooldownLabel;
    public RedPacketButton m_RedPacketButton;

    /// <summary>Seconds.</summary>
    public int m_EnterCooldown = 3;

    [NonSerialized] public readonly Signal<ConversationMessageData> onInputEnter = new();

    double m_NextInputTime;
    /// <summary>
    /// No real count is -1, so the first frame sets the buttons and labels in any case.
    /// </summary>
    int m_LastSecondsLeft = -1;

    [System.Runtime.Serialization.IgnoreDataMember]
    public bool interactable
    {
        get => m_CanvasGroup.Interactable;
        set => (m_CanvasGroup.Interactable, m_CanvasGroup.BlocksPointers, m_CanvasGroup.Alpha) = (value, value, value ? 1 : .6f);
    }

    public bool coolingdown => Clock.RealTime < m_NextInputTime;

    /// <summary>
    /// Sent at 10.0 with a cooldown of 3, the bar is free again from 13.0 on.
    /// </summary>
    public void UpdateCoolDown() => m_NextInputTime = Clock.RealTime + m_EnterCooldown;

    /// <summary>Says something for the player, whether the bar rests or not.</summary>
    public void AutoSendMessage(string msg) => onInputEnter.Raise(ConversationMessageData.Mine(msg));

    public void OnEnterButtonClicked()
    {
        string text = m_InputField.Value;
        // An empty field is passed over silently, and during the rest the text stays in the field.
        // Only blanks bring the tip.
        if (text == "" || coolingdown) return;
        if (string.IsNullOrWhiteSpace(text))
        {
            UILobby.Current?.ShowTips(Localization.EmptyInfoTips);
            return;
        }
        m_InputField.Value = "";
        // The emoji would lie over the new line.
        RelayChatUI.instance?.ClosePanels();
        UpdateCoolDown();
        AutoSendMessage(text.Replace("\r\n", ""));
    }

    protected override void OnEnabled()
    {
        m_RedPacketButton.Show(m_ChannelMode);
        m_SwitchModeButton.m_Widget.Owner.SetActive(LocalPlayerDatabase.Settings is { enableVoiceMessage: true });
    }

    protected override void OnFrame()
    {
        m_InputField.Placeholder?.Owner.SetActive(!m_InputField.Focused);
        // Rounded up, so 2.1 seconds left show as 3, and 0 comes only when the rest is over; the
        // buttons don't wake early.
        int secondsLeft = (int)Math.Max(Math.Ceiling(m_NextInputTime - Clock.RealTime), 0);
        // The widgets are touched only when the whole second changes.
        if (secondsLeft == m_LastSecondsLeft) return;
        m_LastSecondsLeft = secondsLeft;
        m_EnterButton.Interactable = m_RecordButton.Interactable = secondsLeft == 0;
        m_EnterCooldownLabel.Value = m_RecordCooldownLabel.Value = $"({secondsLeft})";
        m_EnterCooldownLabel.Owner.SetActive(secondsLeft > 0);
        m_RecordCooldownLabel.Owner.SetActive(secondsLeft > 0);
    }
}
