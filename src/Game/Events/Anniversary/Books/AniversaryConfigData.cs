using GameMessages;

namespace Game;

/// <summary>The words of the history book. The file may leave out any of them.</summary>
public class AniversaryConfigData
{
    public float scrollSpeed = 1;

    /// <summary>By month, and by season from spring on.</summary>
    public string[]? SeasonLabel, SeasonStr;
    public string? P2H1Format, P3H1Format;

    /// <summary>By how long the player has played.</summary>
    public AniversaryTimeDesc[]? TimeDesc;
    public string[]? BattleDesc, AchiveLabel, AchiveLabelUnits, ThankWords;
    public AniversaryAchiveData[]? AchiveDesc;
    public string? SocialDefaultVisit, SocialDefaultFans, SocialDefaultFriend, CareMeFormat, MyCareFormat, FriendFormat;
    public string? shareTitle, shareDesc, shareUrl, iconBaseURL;

    public static AniversaryConfigData? Parse(string? json)
    {
        AniversaryConfigData? config = Json.TryRead<AniversaryConfigData>(json ?? "");
        if (config == null) Debugger.LogError("AniversaryConfigs json parse failed. e:the text is no record");
        return config;
    }

    public string GetThankWord(int type) => ThankWords.At(type) ?? "{0}";
}

public class AniversaryTimeDesc
{
    public string[]? descs;
}

public class AniversaryAchiveData
{
    public int Id;
    public string? label, desc;
}
