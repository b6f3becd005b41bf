namespace Game;

/// <summary>Guides through the first steps. None is shown yet.</summary>
public static class NewPlayerGuideManager
{
    public static void SaveGuideValue(string? hexStr) { }
    public static bool NeedShow(GuideType guideType, object? param, int showTimes) => false;
}
