using GameMessages;

namespace Game;

/// <summary>What a server's error code tells the player, and the buttons of its dialog.</summary>
public class ErrorInfo : IdBased
{
    /// <summary>May hold {0} for what the server said.</summary>
    public string Error = "";
    public bool CanReLogin, CanQuitGame, OnlyOKBox;

    /// <summary>For a refusal that comes as a mere number, as on the links of rooms and matches. Never empty: whoever is refused reads something.</summary>
    public static string TextOf(int code) => LocalResources.ErrorTable.Find(code) is { Error: not "" } row ? row.Error : Localization.ErrorUnknown;
}

/// <summary>A text found by its key.</summary>
public class SpecialText : IdBased
{
    public string Param = "", Text = "";
}

/// <summary>A word that no name may hold.</summary>
public class SensitiveWordInfo
{
    public string Name = "";
}

/// <summary>A word that makes a chat message look like advertising.</summary>
public class AdBlockVocabularyInfo
{
    public string Word = "";
}

/// <summary>A reminder that the device shows by itself.</summary>
public class NotificationLocalInfo : IdBased
{
    public string Title = "", Desc = "";
    public int RepeatInterval;
}

/// <summary>A page of the notice centre. The first rows are the weeks of the events' calendar.</summary>
public class NoticeText : IdBased
{
    public const int Coming = 7, Season = 8, Modes = 9;

    public NoticeType Type;
    public string Tab = "", Title = "", Text = "";
    public OpenModuleType Module;

    /// <param name="modes">The play modes that the text names.</param>
    public NoticePageInfo Page(int version, string[] pictures, string modes = "") => new()
    {
        guid = Tab, noticeVersion = version, type = Type, tabBtnName = Tab, title = Title, content = StringUtility.Format(Text, modes), imagesURL = pictures,
        openModule = Module,
    };
}

/// <summary>A page of rules.</summary>
public class HelpDescriptionTableInfo : IdBased
{
    public string Remark = "", Title = "", Description = "";
}

/// <summary>A step of the tutorial.</summary>
public class GuideInfo : IdBased
{
    public const int Tutorial = 102;

    public string Name = "", FlagName = "", ExchangeCode = "", SceneName = "";
}

/// <summary>Where the servers of a platform are.</summary>
public class ServerURLInfo : IdBased
{
    public URLPlatformType type;
    public string URL = "";
}

/// <summary>Where the template of a module lies, and when it is loaded.</summary>
public class ResourcePrefabInfo : IdBased
{
    public string PrefixPath = "", Name = "";
    public OpenModuleType ModuleType;
    public bool IsActivityLobbyChild;

    /// <summary>Loaded when it is needed, and released after.</summary>
    public bool DontPreload;
    public bool LoadAsync, Synchronizationl, NeedCache;
}

/// <summary>How important reports of a click are.</summary>
public class ReportClickEventInfo : IdBased
{
    public int Priority;
}

public enum URLPlatformType { NONE, PC, Android, iOS, Mobile_Former }
