using Game;
using GameMessages;

namespace Backend;

/// <summary>What the makers tell the players, and the other way round. Each notice comes once, and only when it is its turn to greet.</summary>
sealed class Notices : Service
{
    /// <summary>For how many days a season is called new.</summary>
    const int c_NewDays = 14;

    const int c_LongestAdvice = 1000;

    /// <summary>Each week of the calendar, with the event that its poster leads to.</summary>
    static readonly (string Title, OpenModuleType Module, string Text)[] s_Weeks =
    [
        ("新装驾到", OpenModuleType.SkinActivityUp, "新皮肤登场，占卜屋和锦鲤福袋也开张了。<br>翻张卡片加入阵营，为它充能加油吧！"),
        ("许愿之夜", OpenModuleType.WishingTree, "在许愿树下种一个愿望，请好友来浇水。<br>鹊桥会和拼团特惠也在这一周，限时赛里每天还能免费转盘。"),
        ("全服庆典", OpenModuleType.NationalDayActivity, "拼图、答题，和全服一起赢礼物。<br>开宝箱只要一半钻石，饰品上新同时开启。"),
        ("进化时刻", OpenModuleType.SkinEvolutionActivityUp, "元素守护者进化，领取个人和全服奖励。<br>官方赛事开战，还有皮肤可以免费试穿。"),
        ("家族对决", OpenModuleType.SkinResaleActivity, "前三天投票，周四起抽取胜出的皮肤。<br>挂件特惠和友情礼盒也别错过。"),
        ("周年狂欢", OpenModuleType.AniversaryActivities, "甜豆蛇过生日啦！星愿成真、幸运转盘和新云装都在等你。<br>"
            + string.Join('和', GameMode.All.Where(static mode => mode.Anniversary).Select(static mode => mode.Title)) + "整周开放。"),
    ];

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
        title = "糖果公告", notice = "新赛季已经开始，祝大家玩得开心！", noticeVersion = SeasonVersion,
        contact1 = "10000（示例）", contact2 = "4000000000（示例）",
        adviceTitle = "告诉我们你的想法", adviceContent = "哪里好玩，哪里还不够好，都可以写在这里。", adviceContent2 = "这是模拟信箱，写的话只留给你自己。",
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
        (string title, OpenModuleType module, _) = s_Weeks[World.Calendar.WeekNumber - 1];
        if (HasEvents && !(SeasonIsNews && Calendar.SeasonTime.beginDate >= Calendar.Week.beginDate))
            return new() { guid = "week poster", title = title, imageURL = WeekPicture(0), noticeVersion = WeekVersion, openModule = module };
        // In the grade that opens the pass a guide already leads there.
        return Me.info.bestGrade <= Gates.Pass || !SeasonIsNews ? null : new()
        {
            guid = "season poster", imageURL = Picture("season.png"), noticeVersion = SeasonVersion, showType = 1, openModule = OpenModuleType.PTokenPanelNew,
        };
    }

    NoticePageInfo ThisWeek()
    {
        (string title, OpenModuleType module, string text) = s_Weeks[World.Calendar.WeekNumber - 1];
        ActivityTime week = World.Calendar.ThisWeek;
        return new()
        {
            guid = "week", type = NoticeType.Mixture, noticeVersion = WeekVersion, tabBtnName = "本周活动", title = title, content = text,
            subTitle = $"{Day(week.beginDate)} - {Day(week.endDate)}", imagesURL = [WeekPicture(0)],
            openModule = HasEvents ? module : OpenModuleType.NoneType, openBtnName = "去看看",
        };
    }

    NoticePageInfo NextWeek() => new()
    {
        guid = "next week", type = NoticeType.Graphics, noticeVersion = WeekVersion, tabBtnName = "活动预告", imagesURL = [WeekPicture(1), WeekPicture(2)],
    };

    static NoticePageInfo Season() => new()
    {
        guid = "season", type = NoticeType.Text, noticeVersion = SeasonVersion, tabBtnName = "新赛季", title = "新赛季开始啦",
        content = "段位已经重新整理，赛季通行证从头开始，奖励又能再领一遍。<br><br>吃糖、冲刺、绕个圈，这个赛季也请多多关照！",
    };

    static NoticePageInfo Modes() => new()
    {
        guid = "modes", type = NoticeType.Text, noticeVersion = SeasonVersion, tabBtnName = "每日玩法", title = "每天一种新玩法",
        content = "活动和比赛都按北京时间。<br>" + string.Join("<br>", Schedule.Modes.OrderBy(static mode => mode.Day)
            .Select(static mode => $"{UtcTimeStamp.GetChineseDayOfWeek(mode.Day % Schedule.DaysAWeek)}　{mode.Title}")),
    };

    string WeekPicture(int weeksAhead) => Picture($"week-{(World.Calendar.WeekNumber - 1 + weeksAhead) % Schedule.Weeks + 1}.jpg");
    string Picture(string file) => World.Address + Site.Notices + file;
    static string Day(int time) => $"{UtcTimeStamp.GetDate(time).Month}月{UtcTimeStamp.GetDate(time).Day}日";
}
