/*
 * Fills one row with a note for either of two lists. A board calls SetInfo, which leaves the
 * common part to SetReplyInfo; the list of replies calls SetReplyInfo alone, so there m_Board
 * stays null. Clicks go back to the board, which sends the request and redraws its rows once it is
 * accepted.
 */
using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>A note: who wrote it when, and what it answers. On a board it can be liked and answered; among the replies it leads to its board.</summary>
public class MySpaceNoteItem : Component
{
    public HeadItem m_Head;
    public Text m_TimeText, m_MessageText, m_QuoteText;
    public UIStateImage m_RefSex;

    /// <summary>The room for the writer's title.</summary>
    public SceneObject m_Title;

    /// <summary>Only replies have it.</summary>
    public PlayerSpaceButton? m_MasterBoardBtn;

    /// <summary>What only rows of a board have.</summary>
    public SceneObject? m_Top, m_Hot, m_MoreBtn, m_LikeBtn, m_LikeEffect;
    public UIState<Praise>? m_LikeState;
    public Text? m_LikeText;

    MySpaceNoteBoardPage? m_Board;

    public NoteInfo Note { get; private set; } = new();

    public static string ShowTimeFormat(DateTime date) => date.ToString("M-d HH:mm", CultureInfo.InvariantCulture);

    public void SetInfo(MySpaceNoteBoardPage board, NoteInfo note)
    {
        m_Board = board;
        SetReplyInfo(note);
        m_Top?.SetActive(note.top);
        m_Hot?.SetActive(note.hot);
        m_LikeState?.State = note.liked ? Praise.Given : Praise.Open;
        m_LikeText?.Value = StringUtility.FormatAmount(note.likeNum);
        // The same condition as for the menu's delete button, so the menu never opens with nothing
        // in it.
        m_MoreBtn?.SetActive(LocalDataCenter.IsMyRoleID(board.PlayerID) || LocalDataCenter.IsMyRoleID(note.writerID));
    }

    public void SetReplyInfo(NoteInfo note)
    {
        // Must come before Note is assigned: compared afterwards, the notes would be equal and the
        // head would keep the former writer.
        if (Note != note) m_Head.SetInfo(note.headInfo ?? new HeadInfo { roleID = note.writerID, name = "", icon = "" });
        Note = note;
        m_Title.SetActive(LocalDataCenter.GetParam(note.headInfo, PublicParamType.UseTitle) > 0);
        m_MasterBoardBtn?.SetPlayerID(note.masterID, -1, null);
        m_TimeText.Value = ShowTimeFormat(UtcTimeStamp.GetDate(note.addTime));
        m_MessageText.Value = note.content;
        // The board empties refContent in the notes that quote a deleted one. A note that quotes
        // nothing has refWriterID 0, which hides the whole quote.
        bool deleted = string.IsNullOrEmpty(note.refContent);
        m_QuoteText.Owner.Parent!.SetActive(note.refWriterID != 0);
        m_QuoteText.Value = deleted ? "  " + Localization.SpaceNoteDeleted : $"{note.refWriterName}:{note.refContent}";
        m_RefSex.Owner.SetActive(!deleted);
        m_RefSex.State = note.refWriterSex;
    }

    public void OnSwitchQuoteStatus() => m_Board?.OnSwitchQuoteStatus(Note);

    public void OnLikeBtn()
    {
        m_Board!.m_MoreMenu.Hide();
        // Kept for the answer, by which time the row may show another note.
        NoteInfo note = Note;
        if (note.liked) UILobby.Current?.ShowTips(Localization.SpaceNotePraised);
        else m_Board.Mark(note, MessageMarkType.Like, () =>
        {
            // Two quick clicks may both be accepted, yet 7 likes become 8 and stay 8. Changing the
            // note is enough, as the board draws right after this.
            if (!note.liked) (note.liked, note.likeNum) = (true, note.likeNum + 1);
            m_LikeEffect?.Copy(m_LikeBtn);
        });
    }

    public void OnMoreBtn()
    {
        m_Board!.OnItemStatusChange(MessageMarkType.OpenMore, Note.id);
        m_Board.m_MoreMenu.Show(m_MoreBtn!, m_Board, Note);
    }
}
