/*
 * Fills one row of the chat from a message and measures how high that row must be. Setting
 * messageData runs UpdateUI, which chooses between emotion, red packet and bubble, and then sizes
 * the bubble in ShowText. GetItemSize measures without a row, through the same TextOf and
 * BubbleSize, so a bubble and the height reserved for it agree only while both use the same text
 * width. OnFrame follows the parts of a recording that can change while the message stays.
 */
using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>One message: who said it, and its text, voice, emotion or red packet. A template may leave out any part.</summary>
public class RelayChatMessageItem : Component
{
    public enum Speech { Bubble, Clip }

    public const float RowHeight = 160, RedPacketHeight = 206, EmotionHeight = 290;

    const float c_AroundBubble = 72, c_SmallestBubble = 112, c_VoiceMark = 56;
    const int c_LongestText = 200;

    /// <summary>From the edge of a bubble to its text, both sides together.</summary>
    static readonly Vector2 s_Padding = new(64, 44);

    /// <summary>The same style as in the templates, to measure lines with.</summary>
    static readonly TextStyle s_Style = new() { Size = 36, Rich = false, Pictures = EmojiText.Find };

    public HeadItem? avatar;
    public Text? message, m_Time;
    public BubbleImageCtrl? m_Bg;
    public SceneObject? m_NameAndBubble, m_HornIcon, m_RedPacketContainer;
    public HomeLandRank? m_HomeLandRank;
    public UnionChatButton? m_UnionChatButton;

    /// <summary>The emotion's parent is shown for emotions alone.</summary>
    public RelayChatEmotion? m_Emotion;
    public RelayChatRedPacketItem? m_RedPacketTemplate;

    public UIState<Speech>? m_UIStates;
    public RecoderDisplay? m_RecoderDisplay;

    /// <summary>Of a recording: its button, the dot until it has been fetched, and what turns while it is written down.</summary>
    public SceneObject? voiceIcon, dot, processIndicator;
    public Animator? m_Animator;

    /// <summary>
    /// Set it before messageData, because that setter lays out the text at once, and to the same
    /// width as is given to GetItemSize.
    /// </summary>
    [NonSerialized] public float m_TextWidth = 640;

    protected ConversationMessageData m_MessageData = new();
    RelayChatRedPacketItem? m_RedPacketItem;

    [System.Runtime.Serialization.IgnoreDataMember]
    public ConversationMessageData messageData
    {
        get => m_MessageData;
        set
        {
            m_MessageData = value;
            UpdateUI();
        }
    }

    public bool isPlaying { get; private set; }

    /// <summary>The height of a message's row, where texts may be so wide.</summary>
    public static float GetItemSize(ConversationMessageData data, float textWidth)
    {
        CustomChat? chat = data.ToCustomChat();
        if (chat?.chatType == ChatType.EMOTION) return EmotionHeight;
        if (chat?.chatType == ChatType.REDPACKET) return RedPacketHeight;
        // The padding of 44 and the 72 around the bubble leave room for text 44 high within the
        // least row of 160; text 100 high needs 216.
        return Math.Max(RowHeight, BubbleSize(TextOf(data, chat), data, textWidth).Y + c_AroundBubble);
    }

    public void OnClick()
    {
        if (isPlaying || m_MessageData.recording.isEmpty) return;
        // Set before playing starts, so that a callback that comes at once still leaves it false.
        SetPlaying(true);
        RelayChatUI.instance?.StartPlayingRecordedVoice(m_MessageData, () => SetPlaying(false));
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref OverDayChecker.OnOverDay, ShowTime);

    /// <summary>Today's messages are yesterday's after midnight.</summary>
    void ShowTime() => m_Time?.Value = UITimeText.GetFormatTime2(m_MessageData.timeStamp);

    protected virtual void UpdateUI()
    {
        ConversationMessageData data = m_MessageData;
        CustomChat? chat = data.ToCustomChat();
        avatar?.SetInfo(data.roleID, data.playerInfo ?? new PlayerPublicInfo { name = "", icon = "" });
        m_HomeLandRank?.SetInfo(data.playerInfo, true, data.roleID);
        ShowTime();
        m_HornIcon?.SetActive(data.hornType != HornType.None);
        m_UnionChatButton?.Owner.SetActive(m_UnionChatButton.SetUp(data, chat));
        voiceIcon?.SetActive(!data.recording.isEmpty);
        // A row that takes another message while it plays must not keep the animation of the last
        // one.
        if (isPlaying) SetPlaying(false);

        // A red packet message whose packet cannot be read counts as neither, and shows an empty
        // bubble instead.
        bool isEmotion = chat?.chatType == ChatType.EMOTION, isRedPacket = chat?.chatType == ChatType.REDPACKET && data.ToRedPacket() != null;
        m_Emotion?.Owner.Parent!.SetActive(isEmotion);
        if (isEmotion) m_Emotion?.SetData(data);
        SetRedPacket(isRedPacket);
        m_NameAndBubble?.SetActive(!isEmotion && !isRedPacket);

        bool isClip = LocalPlayerDatabase.IsAudio(data.text);
        m_UIStates?.State = isClip ? Speech.Clip : Speech.Bubble;
        // Exactly three pieces are needed, of which the first is ignored: x#12#y gives 12 seconds
        // and the address y. Seconds that are no number become 0.
        if (isClip && data.text.Split('#') is [_, string seconds, string address])
            m_RecoderDisplay?.SetInfo(new AudioUploadInfo
            {
                timeSec = uint.TryParse(seconds, CultureInfo.InvariantCulture, out uint time) ? time : 0, uploadUrl = address,
            });
        ShowText(TextOf(data, chat));
    }

    protected override void OnFrame()
    {
        // Checked each frame, because fetching and translating may change the message without
        // going through the setter.
        dot?.SetActive(m_MessageData.recording is { isEmpty: false, isPersistent: false });
        processIndicator?.SetActive(m_MessageData.translating);
    }

    /// <summary>Names and texts come from other players, so no tags are followed, and there is an end to their length.</summary>
    static string TextOf(ConversationMessageData data, CustomChat? chat)
    {
        // A custom message that cannot be read, and a voice clip, give an empty text rather than
        // their raw form.
        string text = chat != null ? ChatNews.OfPlayer(chat) : data.IsCustomChat() || LocalPlayerDatabase.IsAudio(data.text) ? "" : data.text;
        return StringUtility.NoBreakingSpaceString(text.Length > c_LongestText ? text[..c_LongestText] : text);
    }

    static Vector2 BubbleSize(string text, ConversationMessageData data, float textWidth)
    {
        // Text beside the voice mark wraps 56 earlier and the bubble grows by 56: text measured at
        // 300 wide gives 300 + 64 + 56 = 420. Very short text stops at 112.
        float mark = data.recording.isEmpty ? 0 : c_VoiceMark;
        Vector2 size = TextLayout.Measure(text, s_Style, textWidth - mark) + s_Padding;
        return new Vector2(Math.Max(MathF.Ceiling(size.X + mark), c_SmallestBubble), MathF.Ceiling(size.Y));
    }

    void ShowText(string text)
    {
        if (message == null) return;
        message.Value = text;
        if (m_Bg == null) return;
        // A bubble id that the table lacks falls back to entry 0.
        BubbleBoxInfo bubble = LocalResources.BubbleBoxTable.Find(m_MessageData.bubbleId) ?? LocalResources.BubbleBoxTable.Get(0);
        m_Bg.SetInfo(bubble);
        m_Bg.Owner.SizeDelta = BubbleSize(text, m_MessageData, m_TextWidth);
        float mark = m_MessageData.recording.isEmpty ? 0 : c_VoiceMark;
        (message.Color, message.Owner.SizeDelta, message.Owner.AnchoredPosition) = (bubble.Color, -s_Padding - new Vector2(mark, 0), new Vector2(mark / 2, 1));
    }

    void SetRedPacket(bool isRedPacket)
    {
        // The copy is made when the row's first red packet comes, and is then kept for later ones.
        if (isRedPacket && m_RedPacketContainer != null) m_RedPacketItem ??= m_RedPacketTemplate?.Copy(m_RedPacketContainer);
        m_RedPacketContainer?.SetActive(isRedPacket);
        if (isRedPacket) m_RedPacketItem?.SetInfo(m_MessageData.ToRedPacket()!, m_MessageData);
    }

    void SetPlaying(bool playing)
    {
        isPlaying = playing;
        m_Animator?.Set("Playing", playing);
    }
}
