using GameMessages;

namespace Game;

/// <summary>The notice board. It has nothing to show yet, so what waits for it goes on.</summary>
[Unbuilt]
public class NoticeUI : Component
{
    public static GameAsyncCallback? TryPopup(UIPopup? noticeUI, GraphicNoticeInfo info) => null;
    public static GameAsyncCallback? LegacyPopCapability(UIPopup? noticeUI, NoticeTableInfo[]? tabs) => null;
}
