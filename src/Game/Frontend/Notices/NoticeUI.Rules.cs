using System.Globalization;
using GameMessages;

namespace Game;

// When a notice may pop up. Showing it records it, so that it stays away until its rule allows it again.
public partial class NoticeUI
{
    const string c_LegacyGuid = "Legacy";

    /// <summary>The notices that come once in a run of the game, and have come.</summary>
    public static readonly HashSet<string> NoticeShowState = [];

    /// <summary>Whether its rule lets a notice pop up now. An unknown rule never does.</summary>
    public static bool GetPopupNotice(string guid, int type, int version) => (NoticePopupType)type switch
    {
        NoticePopupType.OnChange => Store.Get(VersionKey(guid), 0) != version,
        NoticePopupType.EveryDay => Store.Get(DayKey(guid), "") != DayStamp(version),
        NoticePopupType.EveryTime => !NoticeShowState.Contains(guid),
        _ => false,
    };

    /// <summary>The same; one that may is recorded as shown.</summary>
    public static bool CanPopupNotice(string guid, int type, int version)
    {
        if (!GetPopupNotice(guid, type, version)) return false;
        if (type == (int)NoticePopupType.EveryTime) return NoticeShowState.Add(guid);
        if (type == (int)NoticePopupType.EveryDay) Store.Set(DayKey(guid), DayStamp(version));
        else Store.Set(VersionKey(guid), version);
        Store.Flush();
        return true;
    }

    public static bool HasNoticeInTab(NoticeTableInfo? tab) =>
        Array.Exists(tab?.notices ?? [], static page => GetPopupNotice(page.guid, page.popupType, page.noticeVersion));

    /// <summary>Shows a picture notice. Like the two below it answers null when nothing was shown, else what tells when the player is done.</summary>
    public static GameAsyncCallback? TryPopup(UIPopup? template, GraphicNoticeInfo info)
    {
        if (template == null || !CanPopupNotice(info.guid, info.popupType, info.noticeVersion)) return null;
        GameAsyncCallback callback = new();
        if (InstantiateNoticeUI(template, callback) is not { } notice) return null;
        notice.SetGraphicNoticeInfo(info);
        return callback;
    }

    /// <summary>Shows the one text that older servers have.</summary>
    public static GameAsyncCallback? TryPopup(UIPopup? template, int type, int version, int tabCount) =>
        template != null && tabCount >= 1 && CanPopupNotice(c_LegacyGuid, type, version) ? Open(template) : null;

    /// <summary>Shows the notice centre, which records its pages itself.</summary>
    public static GameAsyncCallback? LegacyPopCapability(UIPopup? template, NoticeTableInfo[]? tabs) =>
        template != null && Array.Exists(tabs ?? [], HasNoticeInTab) ? Open(template) : null;

    public static NoticeUI? InstantiateNoticeUI(UIPopup template, GameAsyncCallback cb)
    {
        NoticeUI? notice = UILobby.Show<NoticeUI>(template.Owner);
        notice?.SetAsyncCallback(cb);
        return notice;
    }

    static GameAsyncCallback? Open(UIPopup template)
    {
        GameAsyncCallback callback = new();
        return InstantiateNoticeUI(template, callback) != null ? callback : null;
    }

    static string VersionKey(string guid) => $"{LocalDataCenter.MyRoleID}NoticeVersion_{guid}";
    static string DayKey(string guid) => $"{LocalDataCenter.MyRoleID}NoticeDailyTimeStamp_{guid}";
    static string DayStamp(int version) => string.Create(CultureInfo.InvariantCulture, $"{UtcTimeStamp.NowDateTime:yyyy/M/d}-{version}");
}
