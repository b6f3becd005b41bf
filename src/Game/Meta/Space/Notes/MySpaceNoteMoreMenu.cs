using GameMessages;

namespace Game;

/// <summary>The small menu of a note: pin, unpin, delete. A board has one, which goes to the note that it is opened for.</summary>
public class MySpaceNoteMoreMenu : Component
{
    /// <summary>So far its note may move before it closes.</summary>
    const float c_Slack = 12;

    public UIFoldingMenu m_Menu;
    public SceneObject m_SetTopBtn, m_CancelTopBtn, m_DeleteBtn;

    MySpaceNoteBoardPage m_Board;
    NoteInfo m_NoteInfo;
    SceneObject m_AnchorTarget;

    /// <summary>Asked again for the same note, it closes.</summary>
    public void Show(SceneObject anchorTarget, MySpaceNoteBoardPage board, NoteInfo note)
    {
        if (m_Menu.IsOpen && m_NoteInfo.id == note.id)
        {
            Hide();
            return;
        }
        (m_Board, m_NoteInfo) = (board, note);
        m_AnchorTarget = anchorTarget;
        Owner.Position = anchorTarget.Position;
        bool myBoard = LocalDataCenter.IsMyRoleID(board.PlayerID), myNote = LocalDataCenter.IsMyRoleID(note.writerID);
        m_SetTopBtn.SetActive(myBoard && myNote && !note.top);
        m_CancelTopBtn.SetActive(myBoard && note.top);
        m_DeleteBtn.SetActive(myBoard || myNote);
        m_Menu.Open();
    }

    public void Hide() => m_Menu.Close();

    /// <summary>Also when a new note has taken the place of its own.</summary>
    public void HideIfMoved()
    {
        if (!m_Menu.IsOpen) return;
        if (m_AnchorTarget.GetAbove<MySpaceNoteItem>()?.Note != m_NoteInfo || Owner.ToLocal(m_AnchorTarget.ToScene(Vector2.Zero)).Length() > c_Slack) Hide();
    }

    public void OnSetTopClick() => m_Board.Mark(m_NoteInfo, MessageMarkType.SetTop, Hide);
    public void OnCancelTopClick() => m_Board.Mark(m_NoteInfo, MessageMarkType.CancelTop, Hide);

    /// <summary>Asks first: the button stands right below the others, and a note would be gone with its likes.</summary>
    public void OnDeleteClick()
    {
        (MySpaceNoteBoardPage board, NoteInfo note) = (m_Board, m_NoteInfo);
        UILobby.Ask("确定删除这条留言吗？", () => board.Mark(note, MessageMarkType.Delete, Hide), yes: Localization.MsgBoxDelete);
    }
}
