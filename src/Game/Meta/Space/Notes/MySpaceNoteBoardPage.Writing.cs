/*
 * Runs the input field of the note board: typing, answering a note, sending, and the wait
 * afterwards. The field holds QuotePrefix and then the typed text, and SetQuoteStatus changes the
 * quoted note, the length limit and the text together so that they agree. OnSendNote makes its
 * checks before Write sends the text; InsertNewNote then puts the new note into the list and
 * starts the countdown.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Writing a note, answering one, and the wait before the next.
public partial class MySpaceNoteBoardPage
{
    public InputField m_InputField;
    public Text m_SentBtnText;

    /// <summary>Covers the button while the player has to wait.</summary>
    public SceneObject m_InactiveImage;
    public Text m_InactiveText;

    /// <summary>
    /// The limit counts typed characters without the prefix; the other two are seconds, the whole
    /// wait and what is left of it.
    /// </summary>
    int m_InputLimit = 29, m_TimeSpace = 15, m_SecondsLeft;
    bool m_Sending;

    /// <summary>The note that is being answered. Its writer's name stands at the start of the field, and is not sent.</summary>
    NoteInfo? m_QuoteNote;

    string QuotePrefix => m_QuoteNote == null ? "" : $" @{m_QuoteNote.headInfo?.name} ";
    string Typed => m_InputField.Value[QuotePrefix.Length..];

    public void OnSwitchQuoteStatus(NoteInfo note)
    {
        CloseMenus();
        // Choosing the quoted note again ends the answer. Typed is read before the call changes
        // the note, while the old prefix still matches the field.
        SetQuoteStatus(note.id == m_QuoteNote?.id ? null : note, Typed);
    }

    /// <summary>Changing the name gives up the answer.</summary>
    public void OnInputChanged()
    {
        if (!m_InputField.Value.StartsWith(QuotePrefix, StringComparison.Ordinal)) SetQuoteStatus(null);
    }

    public void OnSendNote()
    {
        if (m_Sending || m_NoteBoard == null) return;
        string content = Typed.Trim();
        if (m_SecondsLeft > 0) FocusInputField(.1f);
        else if (!IsMine && Settings is { leaveNoteToOthersUnlockGrade: var needed } && PlayerInfo?.publicInfo.grade < needed)
        {
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.SpaceNoteToOthersUnlock, LocalResources.GetGradeInfo(needed).Name));
            SetQuoteStatus(null);
        }
        else if (content == "")
        {
            UILobby.Current?.ShowTips(Localization.SpaceNoteSendEmptyTip);
            FocusInputField(.1f);
        }
        else Write(content);
    }

    /// <summary>A typed "@" would look like an answer.</summary>
    protected override void OnCreated() => m_InputField.Filter = static (_, _, sign) => sign == '@' ? '\0' : sign;

    void Write(string content)
    {
        m_Sending = true;
        WriteNote(PlayerID, m_QuoteNote?.id ?? 0, m_QuoteNote?.writerID ?? 0, content, m_Showing.Guard<HttpResponseWriteNote>(InsertNewNote).Invoke, null,
            m_Showing.Guard(() =>
            {
                m_Sending = false;
                FocusInputField(1);
            }));
    }

    void InsertNewNote(HttpResponseWriteNote answer)
    {
        // The field is emptied and the wait starts even when the answer brings no note to insert.
        m_Sending = false;
        SetQuoteStatus(null);
        ShowWait(m_TimeSpace);
        if (answer.normal is not { } note) return;
        m_NoteList.AddNew(note);
        m_NoteBoard!.msgNum++;
        Draw();
        m_ScrollRect.ScrollToStart();
        TryShowFriendshipChange(PlayerID, ShownInfo?.publicInfo?.name ?? "");
    }

    /// <summary>With null the next note answers nobody.</summary>
    void SetQuoteStatus(NoteInfo? note, string typed = "")
    {
        m_QuoteNote = note;
        // The prefix does not use up the player's limit: 29 and a prefix of 5 allow 34 characters.
        m_InputField.CharacterLimit = m_InputLimit + QuotePrefix.Length;
        m_InputField.SetSilently(QuotePrefix + typed);
        m_InputField.Placeholder?.Value = Localization.SpaceNoteSendPlaceholder;
        m_SentBtnText.Value = note == null ? Localization.SpaceNoteSendBtnText : Localization.SpaceNoteReplyBtnText;
        if (note != null) FocusInputField(0);
    }

    void FocusInputField(float delay) => m_Showing.After(delay, () =>
    {
        m_InputField.Focus();
        m_InputField.CaretPosition = m_InputField.Value.Length;
    });

    void CountDown() => ShowWait(m_SecondsLeft - 1);

    void ShowWait(int seconds)
    {
        m_SecondsLeft = seconds;
        m_InactiveImage.SetActive(seconds > 0);
        m_SentBtnText.Owner.SetActive(seconds <= 0);
        m_InactiveText.Value = StringUtility.Format(Localization.SpaceNoteSendWait, seconds);
        // Drops a step that is still pending, as two of them would make the seconds run twice as
        // fast. From 15 the steps go on once a second and end at 0.
        m_Showing.Cancel(CountDown);
        if (seconds > 0) m_Showing.After(1, CountDown);
    }
}
