using GameMessages;

namespace Game;

/// <summary>What the popups of notices show when they are seen alone.</summary>
static class NoticeExamples
{
    const int c_EveryTime = (int)NoticePopupType.EveryTime;

    public static GraphicNoticeInfo Picture(string file, int showType) => new()
    {
        guid = file, title = "本周活动", imageURL = Address(file), showType = showType, openModule = OpenModuleType.ActivityLobby,
    };

    public static void Show(NoticeUI notice)
    {
        NoticeUI.NoticeShowState.Clear();
        notice.SetGraphicNoticeInfo(Picture("week-1.jpg", showType: 0));
        NoticePageInfo week = new()
        {
            guid = "week", type = NoticeType.Mixture, popupType = c_EveryTime, tabBtnName = "本周活动", title = "许愿之夜", subTitle = "2月16日 - 2月22日",
            content = "在许愿树下种一个愿望，请好友来浇水。<br>鹊桥会和团购也在这一周。", imagesURL = [Address("week-2.jpg")],
            openModule = OpenModuleType.ActivityLobby, openBtnName = "去看看",
        };
        NoticePageInfo season = new()
        {
            guid = "season", type = NoticeType.Text, popupType = c_EveryTime, tabBtnName = "新赛季", title = "新赛季开始啦",
            content = "段位已经重新整理，赛季通行证从头开始，奖励又能再领一遍。<br><br>吃糖、冲刺、绕个圈，这个赛季也请多多关照！",
        };
        NoticePageInfo coming = new()
        {
            guid = "coming", type = NoticeType.Graphics, popupType = c_EveryTime, tabBtnName = "活动预告",
            imagesURL = [Address("week-3.jpg"), Address("week-4.jpg")],
        };
        LocalPlayerDatabase.NoticeInfo = new()
        {
            title = "糖果公告", notice = "新赛季已经开始，祝大家玩得开心！",
            noticeTabs = [new() { tabName = "活动", notices = [week] }, new() { tabName = "公告", notices = [season, coming] }],
        };
    }

    static string Address(string file) => $"{GameServer.Address}/notices/{file}";
}
