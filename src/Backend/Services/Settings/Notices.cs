using Game;
using GameMessages;

namespace Backend;

/// <summary>What the makers tell the players, and the other way round. Each notice comes once, and only when it is its turn to greet.</summary>
sealed class Notices : Service
{
    /// <summary>For how many days a season is called new.</summary>
    const int c_NewDays = 14;

    const int c_LongestAdvice = 1000;

    public override IEnumerable<DueGreeting> Greetings()
    {
        // Someone who has not played yet wants to play, not to read.
        if (Me.lastMatch == 0 && !Me.isSeasoned) yield break;
        if (Poster() is { } poster) yield return new(Greeting.PictureNotice, poster.noticeVersion);
        if (HasEvents) yield return new(Greeting.NoticeCenter, WeekVersion);
    }

    /// <summary>Who stayed while a new week began hears of it without another login.</summary>
    public override IEnumerable<ModuleState> States() => IsNews(Poster()) ? [new(ModuleType.FORCE_NOTICE, 1)] : [];

    public HttpResponseNotice Current(HttpRequestNotice request)
    {
        GraphicNoticeInfo? poster = Poster();
        bool isNews = IsNews(poster);
        if (isNews) World.Greetings.Choose(new(Greeting.PictureNotice, poster!.noticeVersion));
        return Told(isNews || World.Greetings.IsTurnOf(Greeting.PictureNotice) ? poster : null);
    }

    HttpResponseNotice Told(GraphicNoticeInfo? poster) => new()
    {
        noticeVersion = SeasonVersion, contact1 = "10000（示例）", contact2 = "4000000000（示例）",
        graphicNotices = poster == null ? [] : [poster],
        noticeTabs = !World.Greetings.IsTurnOf(Greeting.NoticeCenter) ? [] :
        [
            new() { tabName = "活动", notices = [ThisWeek(), NextWeek()] },
            new() { tabName = "公告", notices = SeasonIsNews ? [Season(), Modes()] : [Modes()] },
        ],
    };

    public void Advise(HttpRequestSubmitAdvice request)
    {
        if (string.IsNullOrWhiteSpace(request.advice) || request.advice.Length > c_LongestAdvice) throw new Refusal(Problem.Unreadable);
        Me.Write("你写的建议", $"这是模拟信箱，信没有寄出去。你写的是：<br>{StringUtility.AsText(request.advice)}");
    }

    /// <summary>
    /// The season is news only to who knows an earlier one, and while most of it is ahead: a pass that is bought for it ends with it.
    /// </summary>
    bool SeasonIsNews => Me.created < Calendar.SeasonTime.beginDate && Calendar.Today - Calendar.SeasonBegin < c_NewDays;

    static int SeasonVersion => ClientNeeds.NoticeVersion(Calendar.Season);
    static int WeekVersion => ClientNeeds.NoticeVersion(Calendar.Week.beginDate / UtcTimeStamp.DAYSECOND);
    bool HasEvents => Me.info.bestGrade >= Gates.Events;

    bool IsNews(GraphicNoticeInfo? poster) =>
        poster != null && Me.lastLogin < Calendar.Week.beginDate && !World.Greetings.HasGreeted(new(Greeting.PictureNotice, poster.noticeVersion));

    /// <summary>The week's for those who have its events, unless the season has only just begun.</summary>
    GraphicNoticeInfo? Poster()
    {
        if (HasEvents && !(SeasonIsNews && Calendar.SeasonTime.beginDate >= Calendar.Week.beginDate))
            return new() { guid = "week poster", title = Week.Title, imageURL = WeekPicture(0), noticeVersion = WeekVersion, openModule = Week.Module };
        // In the grade that opens the pass a guide already leads there.
        return Me.info.bestGrade <= Gates.Pass || !SeasonIsNews ? null : new()
        {
            guid = "season poster", imageURL = Picture("season.png"), noticeVersion = SeasonVersion, showType = 1, openModule = OpenModuleType.PTokenPanelNew,
        };
    }

    NoticeText Week => LocalResources.NoticeTable.Get(World.Calendar.WeekNumber);

    NoticePageInfo ThisWeek()
    {
        ActivityTime week = World.Calendar.ThisWeek;
        NoticePageInfo page = Week.Page(WeekVersion, [WeekPicture(0)],
            string.Join('和', GameMode.All.Where(static mode => mode.Anniversary).Select(static mode => mode.Title)));
        page.subTitle = $"{Day(week.beginDate)} - {Day(week.endDate)}";
        if (!HasEvents) page.openModule = OpenModuleType.NoneType;
        return page;
    }

    NoticePageInfo NextWeek() => LocalResources.NoticeTable.Get(NoticeText.Coming).Page(WeekVersion, [WeekPicture(1), WeekPicture(2)]);
    static NoticePageInfo Season() => LocalResources.NoticeTable.Get(NoticeText.Season).Page(SeasonVersion, []);

    static NoticePageInfo Modes() => LocalResources.NoticeTable.Get(NoticeText.Modes).Page(SeasonVersion, [], string.Join('\n', Schedule.Modes
        .OrderBy(static mode => mode.Day).Select(static mode => $"{UtcTimeStamp.GetChineseDayOfWeek(mode.Day % Schedule.DaysAWeek)}　{mode.Title}")));

    string WeekPicture(int weeksAhead) => Picture($"week-{(World.Calendar.WeekNumber - 1 + weeksAhead) % Schedule.Weeks + 1}.jpg");
    string Picture(string file) => World.Address + Site.Notices + file;
    static string Day(int time) => $"{UtcTimeStamp.GetDate(time).Month}月{UtcTimeStamp.GetDate(time).Day}日";
}
