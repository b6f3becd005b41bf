/*
 * Writes, answers, pins and deletes notes on the boards of the player and of invented people.
 * Actions of the player go through the page's buttons; those of others go through AskAs or
 * straight into the world with Notes.Add, which also lets a test fill a board quickly. Board.Notes
 * is what the page has loaded and Rows what it shows, so comparing them with the servers' answers
 * reveals late, lost or doubled notes. Several tests change a board that is already open and check
 * that the reader's place or unfinished text survives.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Players write on each other's boards.</summary>
public class NoteTests : SpaceTest
{
    const int c_Write = 30422;

    static MySpaceNoteBoardPage Board => Tab<MySpaceNoteBoardPage>();
    static List<MySpaceNoteItem> Rows => Board.Owner.GetAllBelow<MySpaceNoteItem>();

    [Fact]
    public void A_note_to_an_invented_person_survives_a_failure_makes_the_writer_wait_and_is_answered()
    {
        EnterLobby();
        Visit(Host, SpaceTab.Notes);
        // The text is typed in two parts around the quoting, and a like follows, because neither
        // may wipe what stands in the field.
        Board.m_InputField.Value = "<size=99>你";
        Press(Rows[0], "QuoteBtn");
        Board.m_InputField.Value += "好</size> ";
        Press(Rows[0], "LikeBtn");
        Settle();
        Refuse(c_Write);
        Press("SendBtn");
        Settle();
        // Nothing was stored, so the text stays for another try, down to its last space.
        Assert.EndsWith("</size> ", Board.m_InputField.Value);

        Servers.Faults.Clear();
        Press("SendBtn");
        Settle();
        NoteInfo mine = Assert.Single(Board.Notes, static note => LocalDataCenter.IsMyRoleID(note.writerID));
        // The successful note loses the space at its end but keeps its tags as written; the field
        // is emptied and the wait begins.
        Assert.Equal(("<size=99>你好</size>", Host, "", true), (mine.content, mine.refWriterID, Board.m_InputField.Value, Board.m_InactiveImage.Active));
        Until("the wait is over", static () => !Board.m_InactiveImage.Active, seconds: 16);

        // Gives the invented person time to answer while the player is elsewhere.
        Skip(60);
        EnterLobby();
        Press("Notes");
        Settle();
        Assert.True(Board.m_ReplyRedPoint.Active, "the answer stands on another's board, so the way to it is marked");
        Press("ReplyBtn");
        Settle();
        MySpaceNoteItem reply = Lobby.CurrentPopup()!.Owner.GetBelow<MySpaceNoteItem>()!;
        Assert.Equal((Host, mine.content), (reply.Note.writerID, reply.Note.refContent));
        // The reply's button leads to the board on which it was written, where the same note must
        // be found by its id.
        Press(reply, "MasterBoardBtn");
        Assert.Contains(Board.Notes, note => note.id == reply.Note.id);

        EnterLobby();
        OpenSpace("TabNotes");
        Assert.False(Board.m_ReplyRedPoint.Active, "a reply that was read is no longer new");
    }

    [Fact]
    public void A_note_that_comes_while_the_board_is_open_joins_it_and_what_is_being_typed_stays()
    {
        StartGameWithNews();
        Press("Portrait");
        Press("TabNotes");
        Settle();
        Board.m_InputField.Value = "还没写完";
        // An ordinary note is taken because those move down when a new one arrives, whereas the
        // menu stays where it was opened.
        Press(Rows.First(static row => row.Note is { top: false, hot: false }), "MoreBtn");
        uint guest = AddPlayer();
        AskAs(guest, new HttpRequestWriteNote { masterID = MyID, content = "我来看看你" });
        Until("the note is on the board", static () => Board.Notes.Any(static note => note.content == "我来看看你"));
        Settle();
        Assert.False(Board.m_MoreMenu.m_Menu.IsOpen, "its menu would delete another note than the one beside it");
        Press("TabHome");
        Press("TabNotes");
        Settle();
        Assert.Equal("还没写完", Board.m_InputField.Value);

        Press("ReplyBtn");
        Settle();
        // Put into the world directly while the list of replies is open, so that the friend has a
        // note of the player to answer.
        int note = OnServers(static world => Notes.Add(world, MyID, MyID, "有人吗？", UtcTimeStamp.LocalNow(), null).id);
        AskAs(AddPlayer("朋友"), new HttpRequestWriteNote { masterID = MyID, refMsgID = note, refRoleID = MyID, content = "我在" });
        Until("the answer is among the others", static () => Lobby.Top!.Owner.GetBelow<MySpaceNoteItem>()?.Note.content == "我在");
    }

    [Fact]
    public void A_note_that_comes_moves_none_of_those_that_are_being_read_further_down()
    {
        StartGameWithNews();
        ChangeAccount(me =>
        {
            // Makes the board long enough to be scrolled well away from its top.
            for (int i = 0; i < 15; i++) Notes.Add(Servers.World, me.roleID, Host, $"{i}", UtcTimeStamp.Now, null);
        });
        Press("Portrait");
        Press("TabNotes");
        Settle();
        Board.m_ScrollRect.Scrolled = 700;
        NoteInfo read = Board.Notes[8];
        float place = PlaceOf(read);
        AskAs(AddPlayer(), new HttpRequestWriteNote { masterID = MyID, content = "我来看看你" });
        Until("the note is on the board", static () => Board.Notes.Any(static note => note.content == "我来看看你"));
        Assert.Equal(place, PlaceOf(read), 1f);

        // Finds the row by its note each time, as another row may show it after the change, and
        // measures inside the scrolled area, which is the place the reader sees.
        static float PlaceOf(NoteInfo note) => Board.m_ScrollRect.Owner.ToLocal(Rows.First(row => row.Note == note).Owner.ToScene(Vector2.Zero)).Y;
    }

    [Fact]
    public void The_owner_pins_likes_and_deletes_and_finds_it_so_again()
    {
        OpenSpace("TabNotes");
        (int pinned, int count) = (Board.Notes[0].id, Board.Notes.Count);
        Board.m_InputField.Value = "新的公告";
        Press("SendBtn");
        Settle();
        MySpaceNoteItem row = Rows.First(static row => row.Note.content == "新的公告");
        Press(row, "LikeBtn");
        Press(row, "MoreBtn");
        Press("SetTopBtn");
        Settle();
        // Pinning the new note releases the old one, so one note at most stands on top.
        Assert.Equal(("新的公告", 1, 1), (Board.Notes[0].content, Board.Notes[0].likeNum, Board.Notes.Count(static note => note.top)));

        // The old announcement goes by its id, since it no longer stands first. One note written
        // and one deleted bring the count back to where it was.
        Board.Mark(Board.Notes.First(note => note.id == pinned), MessageMarkType.Delete, static () => { });
        Settle();
        Assert.Equal(count, Board.Notes.Count);
        Restart();
        OpenSpace("TabNotes");
        Assert.Equal(("新的公告", true, true), (Board.Notes[0].content, Board.Notes[0].liked, Rows[0].m_Top!.Active));
        // A note that quotes the deleted one stays and says that its source is gone.
        Assert.Contains(Localization.SpaceNoteDeleted, Rows.First(row => row.Note.refID == pinned).m_QuoteText.Value);
    }

    [Fact]
    public void Scrolling_brings_every_older_note_once()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            for (int i = 0; i < 30; i++) Notes.Add(Servers.World, me.roleID, Host, $"{i}", UtcTimeStamp.Now, null);
        });
        Press("Portrait");
        Press("TabNotes");
        Settle();
        int all = int.Parse(Board.m_NoteNumText.Value.Split(' ')[1]);
        // Opening loads only the first part of the board, so there is something left for the
        // scrolling to fetch.
        Assert.InRange(Board.Notes.Count, 15, 19);
        Until("all have come", () =>
        {
            // Pushed to the bottom at each check, because newly loaded notes make the content
            // longer and move the end away again.
            Board.m_ScrollRect.VerticalNormalizedPosition = 0;
            return Board.Notes.Count >= all;
        });
        // Counts distinct ids among the rows, so a note that was fetched twice cannot hide one
        // that is missing.
        Assert.Equal(all, Rows.Select(static row => row.Note.id).Distinct().Count());
    }

    [Fact]
    public void Guests_go_on_writing_on_an_invented_persons_board()
    {
        EnterLobby();
        int before = Count();
        // Asking again at once must add nothing: guests write as time goes by, not with each look.
        Assert.Equal(before, Count());
        Skip(7 * UtcTimeStamp.DAYSECOND);
        Assert.InRange(Count(), before + 1, 2 * before);

        int Count() => AskAs(LocalDataCenter.MyRoleID, new HttpRequestNoteBoard { masterID = Host }).msgNum;
    }

    [Fact]
    public void Who_has_left_greeted_once_and_answers_no_guest()
    {
        EnterLobby();
        uint gone = People.RoleIDs.First(People.IsGone);
        HttpResponseNoteBoard board = AskAs(LocalDataCenter.MyRoleID, new HttpRequestNoteBoard { masterID = gone });
        Assert.NotEmpty(board.normals);
        // The pinned notes are exactly those that the owner wrote: all of them are by the owner,
        // and none among the hot and normal ones is.
        Assert.Equal(board.tops, board.tops.Concat(board.hots).Concat(board.normals).Where(note => note.writerID == gone));
    }

    [Fact]
    public void Guests_still_say_different_things_on_a_board_that_is_full()
    {
        EnterLobby();
        string[] texts = [];
        ChangeAccount(me =>
        {
            // The empty texts mark the filling, so the notes that guests add later can be told
            // from it.
            for (int i = 0; i < 300; i++) Notes.Add(Servers.World, me.roleID, Host, "", UtcTimeStamp.Now, null);
            Skip(Guests.RememberedDays * UtcTimeStamp.DAYSECOND);
            Guests.Receive(Servers.World);
            // New notes stand in front, so reading up to the first empty text yields just what the
            // guests wrote.
            texts = [.. me.space.notes.Select(static note => note.text).TakeWhile(static text => text != "")];
        });
        Assert.True(texts.Length > 3 && texts.Distinct().Count() > texts.Length / 2, string.Join('\n', texts));
    }

    [Fact]
    public void What_was_written_while_the_owner_was_on_another_page_is_there_on_the_way_back()
    {
        OpenSpace("TabNotes");
        int count = Board.Notes.Count;
        // Leaves the board without closing it, so coming back must fetch what was added meanwhile.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Mail);
        ChangeAccount(me =>
        {
            foreach (string text in new[] { "早", "晚" }) Notes.Add(Servers.World, me.roleID, Host, text, UtcTimeStamp.Now, null);
        });
        Settle();
        Lobby.GoBack();
        Settle();
        Assert.Equal(["晚", "早"], Board.Notes.Where(static note => !note.top && !note.hot).Take(2).Select(static note => note.content));
        Assert.Equal(count + 2, Rows.Count);
    }

    [Fact]
    public void A_board_that_comes_late_does_not_reach_the_next_player_shown()
    {
        EnterLobby();
        Visit(Host, SpaceTab.Notes);
        Space.UseOtherPlayerInfo(Host, Space.OtherPlayerInfo, SpaceTab.Notes);
        // The switch below has to happen while the answer is still under way; after it has arrived
        // the test would prove nothing.
        Until("the board is asked for", static () => !GameHttpManager.Inst!.IsIdle);
        Space.UseOtherPlayerInfo(0, null, SpaceTab.Notes);
        Settle();
        Assert.NotEmpty(Board.Notes);
        // A late answer that was still applied would put notes with Host's masterID on the
        // player's own page.
        Assert.All(Board.Notes, static note => Assert.Equal(LocalDataCenter.MyRoleID, note.masterID));
    }

    [Fact]
    public void Nobody_changes_anothers_space_or_writes_against_its_owners_will()
    {
        OpenSpace("TabNotes");
        uint me = LocalDataCenter.MyRoleID, other = AddPlayer("路人");
        int note = Board.Notes[0].id, photo = AskAs(other, new HttpRequestPhotoList { requestRoleID = me }).id[1];
        Press("PermissionBtn");
        Press("Friends");
        Settle();
        Assert.Equal("仅好友可留言", Board.m_ShowPermissionText.Value);

        Assert.Throws<Refusal>(() => AskAs(other, new HttpRequestWriteNote { masterID = me, content = "你好" }));
        Assert.Throws<Refusal>(() => AskAs(other, new HttpRequestDeleteNote { masterID = me, msgID = note }));
        Assert.Throws<Refusal>(() => AskAs(other, new HttpRequestMarkNote { masterID = me, msgID = note, type = (int)MessageMarkType.CancelTop }));
        Assert.Throws<Refusal>(() => AskAs(other, new HttpRequestChangePlayerIcon { id = photo }));
        // These two are answered without a Refusal, so their lack of effect is checked through the
        // photo's id, which must keep its place.
        AskAs(other, new HttpRequestDeletePhoto { id = photo });
        AskAs(other, new HttpRequesrPhotoOperate { otherPlayerId = me, stickPhotoId = photo });
        Assert.Equal(photo, AskAs(other, new HttpRequestPhotoList { requestRoleID = me }).id[1]);

        ChangeAccount(account =>
        {
            // Following and being followed together make a friend, which the permission asks for.
            account.follows.Add(other);
            account.fans.Add(other);
        });
        AskAs(other, new HttpRequestWriteNote { masterID = me, content = "你好" });
        // The same friend was just allowed to write, so this refusal comes from the wait between
        // two notes.
        Assert.Throws<Refusal>(() => AskAs(other, new HttpRequestWriteNote { masterID = me, content = "太快了" }));
    }
}
