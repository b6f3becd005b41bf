namespace Game;

/// <summary>Guides through the first steps. None is shown yet.</summary>
public static class NewPlayerGuideManager
{
    public static bool GetMark(GuideType type) => GetMark(type, 1);
    public static bool GetMark(GuideType type, int times) => true;
    public static int GetMarkTimes(GuideType type) => 0;
    public static void SetMark(GuideType type) { }
    public static void AddMark(GuideType type, int addTimes) { }
    public static void ClearMark(GuideType[] types) { }
    public static void SaveGuideValue(string? hexStr) { }

    public static bool NeedShow(GuideType guideType, object? param, int showTimes) => false;
    public static bool NewPlayerGuideValid(GuideType guideType) => false;
    public static bool IsUseNewPlayerGuid => LocalPlayerDatabase.Settings is { isUseNewPlayerGuide: true };

    public static bool TryShowQueueGuide(GuideType type, VoidCallback? guide, VoidCallback? hide, bool clearGuideQueue) => false;
    public static void TryShowNextQueueGuide() { }

    public static void AddShowListener(GuideType type, ObjectCallback<GuideType> callback) { }
    public static void AddHideListener(GuideType type, ObjectCallback<GuideType> callback) { }
    public static void RemoveShowListener(GuideType type, ObjectCallback<GuideType> callback) { }
    public static void RemoveHideListener(GuideType type, ObjectCallback<GuideType> callback) { }
    public static void InvokeShow(GuideType type) { }
    public static void InvokeHide(GuideType type) { }
}
