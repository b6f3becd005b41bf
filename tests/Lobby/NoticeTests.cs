/*
 * Checks when a notice may pop up, and that greetings come one after another and wait for whatever
 * is open. The first test asks the rule directly; the others run the lobby against the test's
 * servers, moving the date to bring a new week or season. News reaches a lobby that is already
 * open through ModuleStatusTip, whose raw FORCE_NOTICE point tells that a poster is due, and the
 * lobby shows it once the player is back at home. ReportMatch and ComeBackNextWeek bring about
 * what the servers react to.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Notices, and that the servers greet with one thing at a time.</summary>
public class NoticeTests : LobbyTest
{
    [Theory]
    [InlineData(NoticePopupType.OnChange, 1, "yes no no yes")]
    [InlineData(NoticePopupType.OnChange, 0, "no no no yes")]
    [InlineData(NoticePopupType.EveryDay, 1, "yes no yes yes")]
    [InlineData(NoticePopupType.EveryTime, 1, "yes no no no")]
    [InlineData((NoticePopupType)3, 1, "no no no no")]
    public void A_notice_comes_at_first_again_the_next_day_and_in_a_new_version_as_its_rule_says(NoticePopupType rule, int version, string comes)
    {
        // The state is static and each case uses the same id, so what an earlier case has shown
        // must be forgotten.
        NoticeUI.NoticeShowState.Clear();
        // The four answers are: first time, again at once, a day later, and a newer version on
        // that same later day. Version 0 counts as known already, so OnChange gives its first yes
        // only for version 1. EveryTime gives a yes just the first time, and a rule of 3 never.
        List<bool> came = [Pop(version), Pop(version)];
        UtcTimeStamp.offset += UtcTimeStamp.DAYSECOND;
        came.AddRange([Pop(version), Pop(version + 1)]);
        Assert.Equal(comes, string.Join(' ', came.Select(static yes => yes ? "yes" : "no")));

        // Asking also records the showing, so the order and the number of calls matter.
        bool Pop(int which) => NoticeUI.CanPopupNotice("notice", (int)rule, which);
    }

    [Fact]
    public void A_new_week_greets_with_its_poster_and_only_after_a_match_with_the_centre()
    {
        EnterLobby();
        Assert.True(Lobby.InHome);
        ComeBackNextWeek();
        // The texture is there only once the picture has been loaded, so this waits for more than
        // the page.
        Until("the poster is there", static () => OnTop<NoticeUI>()?.m_Content?.GetBelow<RawImage>() is { Texture: not null });
        PressEscape();
        Until("the new week's sign-in follows", static () => OnTop<Login7DayAwardUI>() != null);
        PressEscape();
        Assert.True(Lobby.InHome);
        // Both greetings have been seen this week, so coming in again leads straight home.
        EnterLobby();
        Assert.True(Lobby.InHome);

        ReportMatch(1);
        EnterLobby();
        Until("the centre is there", static () => OnTop<NoticeCenterPanel>() != null);
        Wait(.5);
        Assert.Equal(["活动", "公告"], Lobby.Top!.Owner.Find("Body/Tabs")!.GetAllBelow<UITabButton>().Select(static tab => tab.m_TextNormal!.Value));
        Press("Close");

        // A second match brings the centre no more.
        ReportMatch(2);
        EnterLobby();
        Assert.True(Lobby.InHome);
    }

    /// <summary>The test's day is the twentieth of a season of 35.</summary>
    [Theory]
    [InlineData(4, 20, false)]
    [InlineData(5, 20, true)]
    [InlineData(5, 7, false)]
    [InlineData(5, 40, false)]
    public void The_seasons_poster_comes_once_the_pass_is_known_to_who_was_there_before_and_while_the_season_is_young(int grade, int daysLater, bool comes)
    {
        EnterLobby();
        // Changes the account on the servers' side, for they decide whether the poster is sent.
        ChangeAccount(me => me.info.bestGrade = me.info.publicInfo.grade = grade);
        bool? came = null;
        // Day 20 plus 20 is day 40, the fifth of the next season, so the poster comes. Plus 7 is
        // still the same season, and plus 40 is the next one's day 25, too late. Grade 4 is too
        // low on any day.
        Date = Clock.Utc().AddDays(daysLater);
        // The answer comes later; null tells that it is still awaited, apart from an answer
        // without notices.
        GameHttpManager.Inst!.Send(new HttpRequestNotice(), answer => came = answer.graphicNotices.Length > 0);
        Until("the servers have answered", () => came != null);
        Assert.Equal(comes, came);
    }

    [Fact]
    public void Who_stays_while_a_new_week_begins_gets_its_poster_on_the_way_back_from_a_page()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MoreGameMode);
        Until("a page is open", static () => OnTop<MoreGameMode>() != null);
        Date = Clock.Utc().AddDays(7);
        // The week changes while the page is open, and the lobby learns of it from this request.
        ModuleStatusTip.Inst!.RefreshStatus();
        Until("the servers have news", static () => ModuleStatusTip.Inst!.GetRawRedPoint(ModuleType.FORCE_NOTICE, null));
        PressEscape();
        Until("the poster is there", static () => OnTop<NoticeUI>() != null);
        PressEscape();
        // The poster has been seen, so asking again must not bring it back; three seconds give it
        // time to come wrongly.
        ModuleStatusTip.Inst!.RefreshStatus();
        Wait(3);
        Assert.Null(OnTop<NoticeUI>());
    }

    [Theory]
    [InlineData(OpenModuleType.Login7DayAward)]
    [InlineData(OpenModuleType.MySpace)]
    public void A_new_weeks_poster_waits_until_an_open_popup_or_page_is_closed(OpenModuleType module)
    {
        EnterLobby();
        JumpModuleManager.Inst!.RequestAndJump(module);
        // Not being at home holds for a popup as well as for a page, so both cases can wait for
        // it.
        Until("it is open", static () => !Lobby.InHome);
        UILobbyElement open = Lobby.Top!;
        Date = Clock.Utc().AddDays(7);
        GameLobbyUI.Inst!.RefreshOverDayInfo(null);
        Until("the servers have news", static () => ModuleStatusTip.Inst!.GetRawRedPoint(ModuleType.FORCE_NOTICE, null));
        // The news is known by now. The wait gives the poster time to push in, which it must not
        // do.
        Wait(3);
        Assert.Equal(open, Lobby.Top);
        PressEscape();
        Until("the poster is there", static () => OnTop<NoticeUI>() != null);
    }

    [Fact]
    public void What_waits_for_a_notice_goes_on_once_however_it_ends()
    {
        EnterLobby();
        int done = 0;
        NoticeUI Show(string file, int showType, OpenModuleType module)
        {
            // The count of those done serves as the id, so each of the three notices is a new one.
            GraphicNoticeInfo info = new()
            {
                guid = $"{done}", noticeVersion = 1, imageURL = $"{Servers.Address}/notices/{file}", showType = showType, openModule = module,
            };
            // The callback is set on what TryPopup returns, and is what tells that the notice has
            // ended.
            NoticeUI.TryPopup(GameLobbyUI.Inst!.m_GraphicNoticeUI, info)!.onSuccess = () => done++;
            NoticeUI notice = OnTop<NoticeUI>()!;
            Wait(1);
            return notice;
        }

        // With type 1 a picture that can't be loaded closes the notice by itself, and the waiting
        // work goes on.
        Show("missing.png", showType: 1, OpenModuleType.NoneType);
        Assert.Equal((1, true), (done, Lobby.InHome));

        // With type 0 the notice stays and shows that it failed, until a press beside it ends it.
        Assert.True(Show("missing.png", showType: 0, OpenModuleType.NoneType).m_Failed!.Active);
        PressBeside();
        Assert.Equal(2, done);

        Assert.Equal(1, Show("season.png", showType: 1, OpenModuleType.MoreGameMode).m_ContentWithoutFrame!.Scale.X, 3);
        // The notice leads on to a page, so the work waits for that page too: the count is still 2
        // here and becomes 3 only back at home.
        Press("OpenBtn");
        Assert.Equal((2, true), (done, OnTop<MoreGameMode>() != null));
        // The key waits for what the page still asks the servers.
        PressEscape();
        Until("the page is closed", static () => Lobby.InHome, 3);
        Assert.Equal(3, done);
    }

    /// <summary>
    /// Each match needs its own number. Waiting for the answer makes sure that the servers have
    /// counted it before the lobby is entered again.
    /// </summary>
    void ReportMatch(int number)
    {
        bool paid = false;
        GameHttpManager.Inst!.Send(new HttpRequestSingleGameRewards { gameOverID = number, lengthRank = 20 }, _ => paid = true);
        Until("the match has counted", () => paid);
    }

    void ComeBackNextWeek()
    {
        // Worked out before the restart and set after it, so the week counts from the time the
        // player left.
        DateTime later = Clock.Utc().AddDays(7);
        Restart();
        Date = later;
        EnterLobby();
    }

    [Fact]
    public void Nothing_opens_behind_the_way_into_a_match()
    {
        EnterLobby();
        Templates.Make("Lasting");
        bool told = false;
        new UIScope(Lobby).WhenFree(() => told = true);
        // The callback is still waiting when the match starts. It is read only once the match is
        // there, so it may not have come on the way either.
        Wait(.6);
        EnterMainGame.Inst!.StartSingleFree();
        Until("the match begins", static () => InGameScene.Inst != null);
        Assert.False(told);
    }
}
