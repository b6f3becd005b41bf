namespace Game;

/// <summary>The lobby of the special modes, still without content.</summary>
[Unbuilt]
public class MessLobbyMainUI : Component
{
    /// <summary>Whether a window of the battle royale is open now. If not, a tip names the hours of the teams' one.</summary>
    public static bool IsOpen(int beginDate, int continuedTime)
    {
        if (UtcTimeStamp.Now >= beginDate && UtcTimeStamp.Now < beginDate + continuedTime) return true;
        if (LocalPlayerDatabase.Settings?.teamBRTime is { } hours)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.BROpenTime,
                UtcTimeStamp.GetLocalizationTimeStr(hours.beginDate), UtcTimeStamp.GetLocalizationTimeStr(hours.beginDate + hours.continuedTime)));
        return false;
    }
}
