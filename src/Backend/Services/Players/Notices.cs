/*
 * Builds the notice board from fixed texts and takes in the player's advice. Current adds the
 * season and week pages for players who have a last match, and their versions come from the
 * calendar. Advise refuses blank text, thanks the player by letter and counts the advice for the
 * day.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What the makers tell the players, and the other way round.</summary>
sealed class Notices : Service
{
    public HttpResponseNotice Current(HttpRequestNotice request)
    {
        // The season's number sets the version here and in Season, so both change together. For a
        // player without a match, noticeTabs is left unset.
        HttpResponseNotice notice = new()
        {
            title = "糖果公告", notice = "新赛季已经开始，祝大家玩得开心！", noticeVersion = ClientNeeds.NoticeVersion(Calendar.Season),
            adviceTitle = "告诉我们你的想法", adviceContent = "哪里好玩，哪里还不够好，都可以写在这里。", adviceContent2 = "每一条建议我们都会认真看。",
        };
        // Someone who has not played yet wants to play, not to read.
        if (Me.lastMatch != 0) notice.noticeTabs = [new NoticeTableInfo { tabName = "公告", notices = [Season(), Events()] }];
        return notice;
    }

    public void Advise(HttpRequestSubmitAdvice request)
    {
        if (string.IsNullOrWhiteSpace(request.advice)) throw new Refusal(Problem.Unreadable);
        // Reads the counter before it is raised below, so only the first advice of a day brings a
        // letter; in the other order none would.
        if (Me.Today("advice") == 0) Me.Write("谢谢你的建议", "我们收到了你的想法，会和大家一起好好讨论。");
        Me.CountToday("advice");
    }

    static NoticePageInfo Season() => new()
    {
        guid = "season", type = NoticeType.Text, noticeVersion = ClientNeeds.NoticeVersion(Calendar.Season), popupType = (int)NoticePopupType.OnChange,
        tabBtnName = "新赛季",
        title = "新赛季开始啦", content = "段位已经重新整理，荣耀之路和赛季手册都换上了新的奖励。<br>吃糖、冲刺、绕个圈，这个赛季也请多多关照！",
    };

    /// <summary>
    /// The version is the week's start in whole days, so it holds through the week and moves on
    /// with the next one, as OnChange needs.
    /// </summary>
    static NoticePageInfo Events() => new()
    {
        guid = "week", type = NoticeType.Text, noticeVersion = ClientNeeds.NoticeVersion(Calendar.Week.beginDate / UtcTimeStamp.DAYSECOND),
        popupType = (int)NoticePopupType.OnChange,
        tabBtnName = "本周活动", title = "本周活动", content = "每个星期一都会换上新的活动和抽奖，记得来活动中心看看。",
    };
}
