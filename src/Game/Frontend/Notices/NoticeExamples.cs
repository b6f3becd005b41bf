/*
 * Supplies made-up notices for the examples of NoticeUI. Show resets what counts as shown, gives
 * the popup a picture and replaces LocalPlayerDatabase.NoticeInfo, from which the legacy text and
 * the notice centre draw.
 */
using GameMessages;

namespace Game;

/// <summary>What the popups of notices show when they are seen alone.</summary>
static class NoticeExamples
{
    public static GraphicNoticeInfo Picture(string file, int showType) => new()
    {
        guid = file, title = "本周活动", imageURL = Address(file), showType = showType, openModule = OpenModuleType.ActivityLobby,
    };

    public static void Show(NoticeUI notice)
    {
        NoticeUI.NoticeShowState.Clear();
        notice.SetGraphicNoticeInfo(Picture("week-1.jpg", showType: 0));
        NoticePageInfo week = Page(2, "week-2.jpg"), season = Page(NoticeText.Season), coming = Page(NoticeText.Coming, "week-3.jpg", "week-4.jpg");
        week.subTitle = "2月16日 - 2月22日";
        LocalPlayerDatabase.NoticeInfo = new()
        {
            title = season.title, notice = season.content,
            noticeTabs = [new() { tabName = "活动", notices = [week] }, new() { tabName = "公告", notices = [season, coming] }],
        };
    }

    static NoticePageInfo Page(int row, params string[] pictures)
    {
        NoticePageInfo page = LocalResources.NoticeTable.Get(row).Page(0, Array.ConvertAll(pictures, Address));
        // This rule keeps its record only in NoticeShowState, which Show clears, so the same pages
        // may pop up each time. The other known rules write to the store and would hold them back.
        page.popupType = (int)NoticePopupType.EveryTime;
        return page;
    }

    static string Address(string file) => $"{GameServer.Address}/notices/{file}";
}
