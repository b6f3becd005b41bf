using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The note board of a space. Older notes are fetched as the player scrolls down.</summary>
public partial class MySpaceNoteBoardPage : MySpaceTabPage
{
    const float c_FirstPullSeconds = 3;

    public MySpaceNoteItem m_NoteItemPrefab;
    public UIScrollRect m_ScrollRect;
    public PullPager m_Pager;
    public Text m_NoteNumText, m_ShowPermissionText;
    public SceneObject m_EmptyTip, m_ReplyBtn, m_ReplyRedPoint, m_PermissionBtn;
    public MySpaceNoteMoreMenu m_MoreMenu;
    public UIPopup m_ReplyPage;

    /// <summary>Who may write. The options stand in the order in which the servers number them.</summary>
    public UIFoldingMenu m_PermissionMenu;
    public List<Text> m_PermissionOptionsText;

    /// <summary>Null until the shown player's board has come.</summary>
    HttpResponseNoteBoard? m_NoteBoard;
    NoteList m_NoteList = new();
    int m_PullCount = 15;

    /// <summary>Ends when another board is shown, so that no answer reaches the wrong one.</summary>
    UIScope m_Showing;

    /// <summary>The opening of the page in which the board was last shown.</summary>
    UIScope? m_Visit;

    public IReadOnlyList<NoteInfo> Notes => m_NoteList.Notes;

    /// <summary>Back from another tab, the board goes on where it was, with what is being written.</summary>
    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        bool goesOn = m_Visit == Opening && id == m_OtherPlayerID && m_NoteBoard != null;
        base.UseOtherPlayerInfo(id, info);
        m_Visit = Opening;
        if (goesOn) return;
        (m_NoteBoard, m_NoteList) = (null, new NoteList());
        m_ReplyBtn.SetActive(IsMine);
        m_PermissionBtn.SetActive(IsMine);
        Begin();
        m_Pager.Stop();
        SetQuoteStatus(null);
        Draw();
    }

    public void OnGoTopBtn() => m_ScrollRect.ScrollToStart();
    public void OnScrolled() => m_MoreMenu.HideIfMoved();

    public void OpenReplyPage()
    {
        CloseMenus();
        m_ReplyRedPoint.SetActive(false);
        UILobby.Current?.Popup(m_ReplyPage);
    }

    public void OnClickPermissionBtn()
    {
        m_MoreMenu.Hide();
        m_PermissionMenu.Toggle();
    }

    public void OnClickSetPermission(int permission)
    {
        if (m_NoteBoard is not { } board || permission == board.permission) m_PermissionMenu.Close();
        else m_Showing.Send(new HttpRequestChangePermission { permission = permission }, _ =>
        {
            m_PermissionMenu.Close();
            SyncPermission(board.permission = permission);
        });
    }

    /// <summary>A note's menu was opened, or the servers have accepted what the player did with a note.</summary>
    public void OnItemStatusChange(MessageMarkType type, int noteID)
    {
        m_PermissionMenu.Close();
        if (type == MessageMarkType.SetTop) m_NoteList.SetTop(noteID);
        else if (type == MessageMarkType.CancelTop) m_NoteList.CancelTop();
        else if (m_QuoteNote != null && (Typed.Trim() == "" || type == MessageMarkType.Delete && noteID == m_QuoteNote.id)) SetQuoteStatus(null, Typed);
        if (type == MessageMarkType.Delete && m_NoteList.Delete(noteID))
        {
            m_NoteBoard!.msgNum--;
            foreach (NoteInfo quoting in Notes.Where(note => note.refID == noteID)) quoting.refContent = "";
        }
        if (type != MessageMarkType.OpenMore) Draw();
    }

    /// <summary>Has the servers like, pin, unpin or delete a note. When they refuse, nothing changes.</summary>
    public void Mark(NoteInfo note, MessageMarkType type, Action then)
    {
        VoidCallback done = m_Showing.Guard(() =>
        {
            then();
            OnItemStatusChange(type, note.id);
        });
        if (type == MessageMarkType.Delete) DeleteNote(PlayerID, note.id, done);
        else MarkNote(PlayerID, note.id, type, done);
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(GameMsgUdpService.OnVisited, news =>
        {
            if (news == ModuleType.NEW_NOTES) this.DrawSoon(Load);
        });
        Begin();
    }

    void Begin()
    {
        (m_Showing, m_Sending) = (this.RenewScope(), false);
        m_MoreMenu.m_Menu.Hide();
        m_PermissionMenu.Hide();
        ShowWait(0);
        this.DrawSoon(Load);
    }

    void Load()
    {
        RefreshNoteBoard(PlayerID, m_Showing.Guard<HttpResponseNoteBoard>(OnNoteBoard).Invoke);
        m_ReplyRedPoint.SetActive(false);
        if (!IsMine) return;
        ModuleStatusTip.Inst?.See(ModuleType.NEW_NOTES);
        // The lobby counts answers among the new notes, and most of them stand on others' boards.
        m_Showing.SendNoWait(new HttpRequestReplyNotes { msgNum = 1 }, newest => m_ReplyRedPoint.SetActive(MySpaceNoteReplyPage.IsNew(newest)));
    }

    void OnNoteBoard(HttpResponseNoteBoard board)
    {
        // Back from another page, the list stays where the player was, with what has come meanwhile.
        if (m_NoteBoard == null)
        {
            (m_NoteBoard, m_NoteList) = (board, new NoteList(board.tops, board.hots, board.normals));
            if (board.inputLimit > 0) m_InputLimit = board.inputLimit;
            if (board.pullCount > 0) m_PullCount = board.pullCount;
            if (board.timeSpace > 0) m_TimeSpace = board.timeSpace;
            SetQuoteStatus(null);
            Draw();
            SyncPermission(board.permission);
            m_ScrollRect.JumpToStart();
            if (m_NoteList.LastMsgID > 0) m_Pager.Begin(c_FirstPullSeconds, Pull);
        }
        else
        {
            m_NoteBoard.msgNum = board.msgNum;
            m_NoteList.AddNewer(board.normals ?? []);
            m_ScrollRect.KeepPlace<MySpaceNoteItem>(static row => row.Note, Draw);
        }
        ShowWait(board.remainSeconds);
    }

    void Pull() => RequestMoreNotes(PlayerID, m_PullCount, m_NoteList.LastMsgID, m_Showing.Guard<HttpResponseMoreNotes>(page =>
    {
        m_Pager.Pause();
        if (page.normals == null) return;
        if (page.normals.Length < m_PullCount) m_Pager.Stop();
        m_NoteList.AddPage(page.normals);
        Draw();
    }).Invoke, null, m_Showing.Guard(m_Pager.Pause));

    void Draw()
    {
        m_ScrollRect.Content!.Fill(m_NoteItemPrefab, Notes, (row, note) => row.SetInfo(this, note));
        m_NoteNumText.Value = StringUtility.Format(Localization.SpaceNoteNum, m_NoteBoard?.msgNum);
        m_EmptyTip.SetActive(m_NoteBoard is { msgNum: <= 0 });
    }

    /// <summary>The chosen option is listed first.</summary>
    void SyncPermission(int permission)
    {
        if (m_PermissionOptionsText.ElementAtOrDefault(permission) is not { } option) return;
        m_ShowPermissionText.Value = option.Value;
        option.Owner.Parent!.SiblingIndex = 0;
    }

    void CloseMenus()
    {
        m_MoreMenu.Hide();
        m_PermissionMenu.Close();
    }
}
