/*
 * Lists the replies newest first and stores the id of the newest one seen. Entering clears the
 * rows and requests from 0; ShowFirstPage then starts the pager, which asks for what follows
 * LastMsgID. When new notes are announced, the request starts from 0 again, but AddNewer adds only
 * later replies on top and leaves LastMsgID alone, so paging goes on where it was.
 */
using GameMessages;

namespace Game;

/// <summary>What others have answered to the player's notes, on whichever board.</summary>
public class MySpaceNoteReplyPage : UIEventListener, IExample
{
    const float c_FirstPullSeconds = 2;
    const string c_SeenKey = "LastSeenReply";

    public MySpaceNoteItem m_NoteItemPrefab;
    public UIScrollRect m_ScrollRect;
    public PullPager m_Pager;
    public Text m_NoteNumText;
    public SceneObject m_Empty;
    public int m_PullMsgCount = 15;

    NoteList m_NoteList = new();

    /// <summary>Whether the first reply of a page, the newest, came after the player's last look.</summary>
    public static bool IsNew(HttpResponseReplyNotes page) => page.msgs is [var newest, ..] && newest.id > LocalPlayerDatabase.GetPrefValueInt(c_SeenKey);

    public void OnGoTopBtn() => m_ScrollRect.ScrollToStart();

    public override void OnEnterUI(int param)
    {
        m_Pager.Stop();
        m_ScrollRect.Content!.Fill(m_NoteItemPrefab, 0);
        m_Empty.SetActive(false);
        Opening.Listen(GameMsgUdpService.OnVisited, news =>
        {
            if (news == ModuleType.NEW_NOTES) Request(0, AddNewer);
        });
        Request(0, ShowFirstPage);
    }

    public override void OnExitUI() => m_Pager.Stop();

    /// <summary>
    /// A failure has to pause the pager too: before each pull it puts the next one out of reach,
    /// and would never ask again.
    /// </summary>
    void Request(int after, ObjectCallback<HttpResponseReplyNotes> take) =>
        LocalPlayerDatabase.RequestReplyNotes(after, m_PullMsgCount, Opening.Guard(take).Invoke, null, Opening.Guard(m_Pager.Pause));

    void ShowFirstPage(HttpResponseReplyNotes first)
    {
        m_NoteList = new NoteList();
        See(first);
        // Begin has to precede AddPage, which stops the pager after a short page; the other way
        // round, Begin would start it again. The id is read at each pull, so it follows the list.
        m_Pager.Begin(c_FirstPullSeconds, () => Request(m_NoteList.LastMsgID, AddPage));
        AddPage(first);
        m_ScrollRect.JumpToStart();
    }

    void AddNewer(HttpResponseReplyNotes newest)
    {
        See(newest);
        m_NoteList.AddNewer(newest.msgs ?? []);
        m_ScrollRect.KeepPlace<MySpaceNoteItem>(static row => row.Note, Draw);
    }

    void See(HttpResponseReplyNotes newest)
    {
        // IsNew also makes sure that there is a first reply, and as it asks for a greater id, the
        // stored one never goes down.
        if (IsNew(newest)) LocalPlayerDatabase.SetPrefValue(c_SeenKey, newest.msgs[0].id);
        m_NoteNumText.Value = StringUtility.Format(Localization.SpaceNoteReplyNum, newest.msgNum);
    }

    void AddPage(HttpResponseReplyNotes page)
    {
        m_Pager.Pause();
        // Of 15 asked for, 14 mean that the end is reached, while 15 let the pager go on. So does
        // a page without msgs, since null compares as false.
        if (page.msgs?.Length < m_PullMsgCount) m_Pager.Stop();
        m_NoteList.AddPage(page.msgs ?? []);
        Draw();
    }

    void Draw()
    {
        m_ScrollRect.Content!.Fill(m_NoteItemPrefab, m_NoteList.Notes, static (row, note) => row.SetReplyInfo(note));
        m_Empty.SetActive(m_NoteList.Notes.Count == 0);
    }

    IEnumerable<ExampleState> IExample.States => [new("empty", () => ShowFirstPage(new HttpResponseReplyNotes { msgs = [] }))];
}
