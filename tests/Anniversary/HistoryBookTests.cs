/*
 * Reads the picture book and the older book page by page, and checks apart from them the words and
 * figures that fill their pages. Records are put into the account before a book is opened, so that
 * the expected texts are known. Each book is then started, leafed through, saved as a picture and
 * claimed for a ticket. The second class needs no open page: it calls the functions that build the
 * texts with figures of its own.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player reads the two books of their own history.</summary>
public class HistoryBookTests() : DrawTest(nameof(OpenModuleType.AniversaryActivities))
{
    [Fact]
    public void The_picture_book_tells_what_was_played_takes_thanks_is_saved_and_pays_once()
    {
        AniversaryActivitiesUI hub = Enter<AniversaryActivitiesUI>("Anniversary");
        ChangeAccount(static me =>
        {
            // The 6200 given here must come out unchanged on the page of lengths below.
            me.Record(new HttpRequestSingleGameRewards { length = 6200, kill = 3 });
            me.CountPlay(1800, 29);
        });
        hub.OnEnterUI((int)OpenModuleType.AniversaryHistory);
        Aniversary4HistoryUI book = Top<Aniversary4HistoryUI>();
        Wait(1);
        // Kept to show two things: that the book plays music of its own, and that closing it
        // brings the hub's back.
        string? music = BGMCtrl.Inst!.m_Path;
        Assert.Matches(">10<.*>121<", book.m_Pages.OfType<AniversaryHisPage3UI>().Single().m_H1Txt.Value);
        Assert.Equal("6200米", book.m_Pages.OfType<AniversaryHisPage5UI>().Single().m_ValueTxts[0].Value);

        Press("StartButton", book.Owner);
        Wait(2);
        Assert.False(hub.m_tabCanvasGroup.Owner.Active || BGMCtrl.Inst.m_Path == music);
        AniversaryHisPage7UI friends = book.m_Pages.OfType<AniversaryHisPage7UI>().Single();
        Drag(up: 400);
        // The second drag goes 400 to the left and only 5 up, so it is a sideways one; page 2 must
        // be showing after the two.
        Drag(up: 5, left: 400);
        Assert.True(book.m_Pages[2].m_Container.Active && !book.m_Pages[1].m_Container.Active);
        while (!friends.m_Container.Active) Turn();
        Press(friends.m_Buttons[2]);
        Press("ThankBtn");
        // The button vanishes only when the answer is there. After the restart below it must still
        // be gone, so the thanks are kept by the server.
        Until("the thanks are sent", () => !friends.m_Buttons[2].Active);

        Turn();
        // The cover has flown past the reader, but lies still in the picture.
        Assert.Equal(1, ((AniversaryHisFirstPage)book.m_Pages[0]).m_Animator.Owner.Scale.X);
        Press("SaveBtn");
        Top<PhoneShareUI>();
        Picture saved = Pictures.Decode(Files.Read("AnniversaryCapture.jpg")!)!;
        // The picture holds eight pages of 540 rows below each other, 4320 in all, whatever page
        // is open when it is saved.
        Assert.Equal((960, 8 * 540), (saved.Width, saved.Height));
        Lobby.GoBack();

        Press("Receive", book.Owner);
        Assert.Contains(BirthdayBoard.Ticket, Reward());
        Press("OK");
        Press("CloseButton", book.Owner);
        Wait(1);
        // Closing has to undo what opening did: the hub's music returns and the snapshot manager
        // is let go.
        Assert.Equal((music, null), (BGMCtrl.Inst.m_Path, AniversarySnapshotManager.Inst));

        // From here on nothing is remembered but what was stored, so the gift and the thanks must
        // be known from the account.
        Restart();
        hub = Enter<AniversaryActivitiesUI>("Anniversary");
        Wait(1);
        Press(hub.m_Tabs.GetAllBelow<AniversaryTab>()[1].Owner);
        book = Top<Aniversary4HistoryUI>();
        Wait(1);
        Assert.Equal(Aniversary4HistoryUI.Gift.Received, book.m_ReceiveBtnSt.State);
        Assert.False(book.m_Pages.OfType<AniversaryHisPage7UI>().Single().m_Buttons[2].ActiveSelf);
        // Set before the book starts, since the start is what would play its music; the button
        // must then show it as paused.
        GameSettings.Inst.MusicEnable = false;
        Press("StartButton", book.Owner);
        Wait(2);
        Assert.Equal(Aniversary4HistoryUI.Music.Paused, book.m_VolumeSt.State);

        // Holds the mouse button for ten frames and moves a tenth of the way in each, as one jump
        // would not pass for a drag. The mouse's y grows downwards, so moving up subtracts.
        void Drag(float up, float left = 0)
        {
            Point(book.Owner);
            Device.Input.Left = true;
            for (int i = 0; i < 10; i++)
            {
                Step(1, 1 / 60.0);
                Device.Input.Mouse += new System.Numerics.Vector2(-left / 10, -up / 10);
            }
            // One more frame with the button down lets the last move be seen before the release.
            Step(1, 1 / 60.0);
            Device.Input.Left = false;
            Wait(1);
        }

        void Turn()
        {
            Press("NextButton", book.Owner);
            Wait(1);
        }
    }

    [Fact]
    public void No_other_tab_opens_while_the_book_does()
    {
        AniversaryActivitiesUI hub = Enter<AniversaryActivitiesUI>("Anniversary");
        hub.OnEnterUI((int)OpenModuleType.AniversaryHistory);
        Aniversary4HistoryUI book = Top<Aniversary4HistoryUI>();
        Press("StartButton", book.Owner);
        // There is no wait after the start, so this press falls into the opening. Had it opened
        // another tab, closing the book would not lead straight home.
        Press(hub.m_Tabs.GetAllBelow<AniversaryTab>()[0].Owner);
        Wait(2);
        Press("CloseButton", book.Owner);
        Assert.True(Lobby.InHome);
    }

    [Fact]
    public void The_older_book_opens_on_an_answer_without_any_figures()
    {
        Enter<AniversaryActivitiesUI>("Anniversary");
        // Must be set before the older book is opened, as it is the answer to that request that
        // comes without figures.
        Servers.Faults[31268] = new Fault(FaultKind.Bare);
        Press("AllEvents");
        Press("OlderBook");
        Aniversary3HistoryUI book = Top<Aniversary3HistoryUI>();
        Press("Cover", book.Owner);
        Wait(.5);
        Assert.Equal((true, true, false), (book.m_Pages[0].m_Container.Active, book.m_NextBtn.Active, book.m_ShareArea.ActiveSelf));
    }

    [Fact]
    public void The_older_book_leaves_out_empty_pages_tells_of_a_failed_save_and_pays_after_sharing()
    {
        Enter<AniversaryActivitiesUI>("Anniversary");
        ChangeAccount(static me =>
        {
            // Pages whose figures are zero are skipped, while one slain king leaves that figure to
            // tell of.
            me.info.historyScore = me.info.killCount = me.info.goldNum = me.info.maxContinueKill = 0;
            me.kingsSlain = 1;
        });
        Press("AllEvents");
        Press("OlderBook");
        Aniversary3HistoryUI book = Top<Aniversary3HistoryUI>();
        Press("Cover", book.Owner);
        Wait(.5);
        Assert.False(book.m_PrevBtn.Active);
        // The button goes away on the last page, which ends the loop. The index then reads 7,
        // although page 2 of the list was never made active.
        while (book.m_NextBtn.Active)
        {
            Press("NextBtn", book.Owner);
            Wait(.5);
        }
        Assert.Equal(("7", false, true), (book.m_PageIndexText.Value, book.m_Pages[2].Owner.ActiveSelf, book.m_Pages[^1].m_Container.Active));

        // A directory that bears the picture's name makes writing the file fail, without any fault
        // in the servers.
        Directory.CreateDirectory(Files.Place("AnniversaryCapture.png"));
        Press("Save", book.Owner);
        Until("the failure is told", static () =>
            Lobby.Owner.GetAllBelow<Text>().Exists(static text => text.Value.StartsWith("图片没能保存", StringComparison.Ordinal)));
        // The failure is both told to the player and logged, exactly once. It is expected, so it
        // is taken off the list again.
        Assert.Contains("can't be written", Assert.Single(Errors));
        Errors.Clear();

        Press("Share", book.Owner);
        Press("CopyWords");
        Press("Receive", book.Owner);
        Assert.Contains(BirthdayBoard.Ticket, Reward());
        // Sharing comes before the claim, and once the ticket is received the same button offers
        // only to share again.
        Until("it is received", () => book.m_ButtonSt.State == Aniversary3HistoryUI.Sharing.ShareAgain);
    }
}

/// <summary>
/// Checks the texts of the books by their functions alone, without a player going through the
/// pages.
/// </summary>
public class HistoryWordsTests : GameTest
{
    [Theory]
    [InlineData(-1, 0, ""), InlineData(1800, 0, "0:30 0"), InlineData(7300, 0, "1:2 0"), InlineData(723_599, 0, "6:200 0")]
    [InlineData(723_600, 2, "7:201 1.6"), InlineData(342 * 3600, 0, "7:342 7"), InlineData(360 * 3600, 1, "7:360 1")]
    public void Time_played_chooses_its_words_and_unit(int seconds, int choice, string told)
    {
        // Each of the eight ranges writes its own number first, so the result tells which was
        // chosen. 1800 seconds are told as 30 minutes in range 0 and 7300 as 2 whole hours in
        // range 1. 723,599 is one second short of 201 hours and stays in range 6 with 200; one
        // second more gives range 7. A negative time has no words.
        AniversaryConfigData config = new()
        {
            TimeDesc = [.. Enumerable.Range(0, 8).Select(static i => new AniversaryTimeDesc { descs = [.. Enumerable.Repeat(i + ":{0} {2}", 3)] })],
        };
        Assert.Equal(told, AniversaryHisPage3UI.Describe(config, seconds, "", _ => choice));
    }

    [Theory]
    [InlineData("7", "7"), InlineData("3.14159", "3.14"), InlineData("2.5", "2.5")]
    public void A_figure_keeps_two_decimals(string value, string cut) => Assert.Equal(cut, AniversaryHisPage5UI.Cut(value));

    /// <summary>
    /// Index 5 must name the same page in the texts and in the figures. Fill answers with an empty
    /// text when a figure is too small, and that is what makes the book leave the page out.
    /// </summary>
    [Theory]
    [InlineData(9, 10, false), InlineData(10, 9, false), InlineData(10, 10, true)]
    public void The_page_of_flowers_needs_ten_of_them_from_ten_friends(int friends, int flowers, bool isShown) =>
        Assert.Equal(isShown, AniversaryMemoirs.Fill(Templates.Find("Aniversary3HistoryUI")!.Get<Aniversary3HistoryUI>()!.m_PageTexts[5].Value,
            AniversaryMemoirs.Figures(new() { receiveFlowerFriendCount = friends, receiveFlowerCount = flowers })[5]) != "");
}
