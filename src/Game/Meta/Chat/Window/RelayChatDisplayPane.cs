using LightUI;

namespace Game;

/// <summary>The lines of a conversation, with the time between them after a pause. It stays at the end unless the player is reading further up.</summary>
public class RelayChatDisplayPane : Component, IDrag, IScroll
{
    public const float TimeRowHeight = 100;

    const int c_PauseSeconds = 3 * UtcTimeStamp.MINUTESECOND;

    /// <summary>How quickly it glides to the end, per second; and so near the end, in canvas units, nobody is reading up.</summary>
    const float c_FollowPace = 14, c_NearEnd = 200;

    public UIScrollRect m_ContentRect;
    public UIDataScrollView m_ScrollView;
    public Text title;

    /// <summary>Seconds after the player has last moved it until it goes back to the end; with 0 it always follows.</summary>
    public float m_AutoScrollRestTime;

    /// <summary>The width at which a text begins another line.</summary>
    public float m_TextWidth = 640;

    /// <summary>The messages that have rows, and whether a row with the time stands before each.</summary>
    readonly List<(ConversationMessageData Message, bool HasTime)> m_MsgList = [];
    ConversationData? m_Conversation;
    float m_AutoScrollCountdown;
    bool m_Entered, m_Following;

    [System.Runtime.Serialization.IgnoreDataMember]
    public ConversationData? Conversation
    {
        get => m_Conversation;
        set
        {
            if (value == m_Conversation) return;
            m_Conversation = value;
            OnConversionCleared();
            MarkEntered();
        }
    }

    float End => Math.Max(m_ContentRect.ContentSize - m_ContentRect.ViewSize, 0);

    /// <summary>Shows the end at once.</summary>
    public void MarkEntered() => (m_Entered, m_AutoScrollCountdown) = (true, 0);

    /// <summary>Brings a message to the top, as if the player had scrolled there.</summary>
    public void ScrollToItem(int index)
    {
        Hold();
        m_ScrollView.ScrollToItem(RowsOf(index), tween: false);
    }

    void IDrag.OnDrag(PointerEvent pointer) => Hold();
    void IScroll.OnScroll(PointerEvent pointer) => Hold();

    protected override void OnEnabled() => MarkEntered();

    protected override void OnLateFrame()
    {
        if (m_Conversation != null && (m_Conversation.dirty || m_Entered)) Mirror(m_Conversation);
        if (m_AutoScrollCountdown > 0 && (m_AutoScrollCountdown -= Clock.RealDelta) <= 0) m_Following = true;
        if (m_Entered || m_Following) Follow();
    }

    void Hold() => (m_Entered, m_Following, m_AutoScrollCountdown) = (false, false, m_AutoScrollRestTime);

    void Follow()
    {
        float end = End, rest = m_Entered ? 0 : (end - m_ContentRect.Scrolled) * MathF.Exp(-c_FollowPace * Clock.RealDelta);
        (m_Entered, m_Following) = (false, rest > 1);
        m_ContentRect.StopMovement();
        m_ContentRect.Scrolled = m_Following ? end - rest : end;
    }

    /// <summary>Messages come at the end and go at the start. After any other change all rows are made anew.</summary>
    void Mirror(ConversationData conversation)
    {
        conversation.dirty = false;
        List<ConversationMessageData> messages = conversation.messagesData;
        bool atEnd = m_AutoScrollCountdown <= 0 || End - m_ContentRect.Scrolled < c_NearEnd;
        int gone = messages.Count == 0 ? -1 : m_MsgList.FindIndex(row => row.Message == messages[0]), kept = m_MsgList.Count - gone;
        if (gone >= 0 && kept <= messages.Count && messages[kept - 1] == m_MsgList[^1].Message && !messages.Exists(static message => message.dirty))
            OnConversionRemoved(gone);
        else
        {
            OnConversionCleared();
            MarkEntered();
        }
        if (m_MsgList.Count == messages.Count) return;
        OnConversionAdded(messages[m_MsgList.Count..]);
        m_Following |= atEnd || LocalDataCenter.IsMyRoleID(messages[^1].roleID);
    }

    void OnConversionAdded(List<ConversationMessageData> messages)
    {
        CommonDataCollection.ArrayWrapper rows = new CommonDataCollection().Array;
        List<float> heights = [];
        foreach (ConversationMessageData message in messages)
        {
            bool hasTime = m_MsgList.Count == 0 || (long)message.timeStamp - m_MsgList[^1].Message.timeStamp > c_PauseSeconds;
            if (hasTime) AddRow(new ConversationMessageData { timeStamp = message.timeStamp, needShowTime = true }, TimeRowHeight);
            AddRow(message, RelayChatMessageItem.GetItemSize(message, m_TextWidth));
            m_MsgList.Add((message, hasTime));
            message.dirty = false;
        }
        m_ScrollView.AddItems(rows, heights, -1);
        m_ScrollView.HasReachedEnd = true;

        void AddRow(ConversationMessageData message, float height)
        {
            rows.Add(CommonDataCollection.Of("message", message).With("height", height).With("textWidth", m_TextWidth));
            heights.Add(height);
        }
    }

    void OnConversionRemoved(int count)
    {
        if (count == 0) return;
        m_ScrollView.RemoveItems(0, RowsOf(count), stayContentPos: true);
        m_MsgList.RemoveRange(0, count);
    }

    void OnConversionCleared()
    {
        m_MsgList.Clear();
        m_ScrollView.ClearItems();
        // Without a conversation there is nobody to whom the player could say the first word.
        m_ScrollView.HasReachedEnd = m_Conversation != null;
    }

    /// <summary>How many rows the first so many messages take.</summary>
    int RowsOf(int messages) => messages + m_MsgList.Take(messages).Count(static row => row.HasTime);
}
