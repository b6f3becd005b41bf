using GameMessages;

namespace Game;

/// <summary>
/// Remembers which of the lobby's lessons the player has been through: a digit for each, in one text that the server keeps, the first
/// lesson's digit last. It also knows which lesson is due, and lets one at a time have the screen.
/// </summary>
[PerLogin]
public static partial class NewPlayerGuideManager
{
    /// <summary>The row of the table of guides that names the stored text.</summary>
    const int guideID = 301;

    /// <summary>Older lessons, which count as done.</summary>
    const int c_FirstMark = 50;

    /// <summary>Marks of a door: who has left without doing what lies behind it is led to it once more, and then no more.</summary>
    const int c_Done = 1, c_DoneAgain = 2;

    /// <summary>Guides to a door, each with the one behind it.</summary>
    static readonly (GuideType Door, GuideType Behind)[] s_Doors =
    [
        (GuideType.LuckyToySkin_SkinPanel_GotoUse, GuideType.LuckyToySkin_GarderobeUI_UseSkin),
        (GuideType.LuckyToyPendant_Lobby_Open, GuideType.LuckyToyPendant_LuckyToyUI_TenDraw),
        (GuideType.LuckyToyPendant_SkinPanel_GotoUse, GuideType.LuckyToyPendant_GarderobeUI_UsePendant),
        (GuideType.GloryRoad_SkinPanel_NewOrnament, GuideType.GloryRoad_GarderobeUI_UseOrnament),
        (GuideType.Lobby_PToken, GuideType.PToken_Start),
        (GuideType.NoviceImprovesStep2, GuideType.NoviceImprovesStep3),
        (GuideType.NoviceImprovesStep4, GuideType.NoviceImprovesStep5),
    ];

    static string m_NewPlayerGuideValue = "";

    /// <summary>Marks of this run of the game.</summary>
    public static readonly HashSet<GuideType> m_TempMarks = [];

    [PerLogin] static readonly HashSet<GuideType> s_LedAgain = [];

    public static bool PToken_Start = true, PToken_Buy = true;

    // What is to be stored. One request at a time, so that an older text never comes last.
    static bool s_Loaded, s_Unsaved;
    static HttpRequestSetStorage? s_Saving;

    /// <summary>One of the unsaved marks is worth a wait, and a word if it fails.</summary>
    static bool s_Urgent;

    public static bool IsUseNewPlayerGuid => LocalPlayerDatabase.Settings is { isUseNewPlayerGuide: true };

    public static bool GetMark(GuideType type) => GetMark(type, 1);

    /// <summary>Without settings all counts as done, so that nothing is shown.</summary>
    public static bool GetMark(GuideType type, int times) =>
        LocalPlayerDatabase.Settings == null || (int)type < c_FirstMark || (int)type < m_NewPlayerGuideValue.Length && Value(type) >= times;

    public static int GetMarkTimes(GuideType type) => LocalPlayerDatabase.Settings == null ? 0 : Value(type);

    public static void SetMark(GuideType type)
    {
        Write(type, s_LedAgain.Contains(type) ? c_DoneAgain : c_Done);
        // Whoever came in by another way needs no guide to the door.
        foreach ((GuideType door, GuideType behind) in s_Doors)
            if (behind == type && Value(door) == 0) Write(door, c_Done);
        Save(quietly: false);
        switch (type)
        {
            case GuideType.LuckyToySkin_LuckyToyUI_TenDraw when LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID != SkinItems.FirstSkin:
            case GuideType.LuckyToySkin_GarderobeUI_UseSkin:
                SetMark(GuideType.LuckyToySkin_End);
                break;
            case GuideType.LuckyToyPendant_LuckyToyUI_TenDraw when WearsPendant():
            case GuideType.LuckyToyPendant_GarderobeUI_UsePendant:
                SetMark(GuideType.LuckyToyPendant_End);
                break;
            case GuideType.GloryRoad_GarderobeUI_UseOrnament:
                SetMark(GuideType.GloryRoad_Ornament_End);
                InvokeShow(GuideType.GloryRoad_GarderobeUI_UseSkinAfterUseOrnamenet);
                InvokeHide(GuideType.GloryRoad_GarderobeUI_UseOrnament);
                break;
        }
    }

    static bool WearsPendant() => LocalPlayerDatabase.PlayerInfo?.currentSkin is { } worn
        && LocalPlayerDatabase.FindSkinRelationFromPlayerInfo(worn.skinID) is { pendantID: >= 1 };

    public static void AddMark(GuideType type, int addTimes)
    {
        Write(type, Math.Min(Value(type) + addTimes, 9));
        Save(quietly: true);
    }

    public static void ClearMark(GuideType[] types)
    {
        foreach (GuideType type in types) Write(type, 0);
        Save(quietly: true);
    }

    /// <summary>The text as the server kept it. What was marked before it came is added.</summary>
    public static void SaveGuideValue(string? hexStr)
    {
        string marked = m_NewPlayerGuideValue;
        m_NewPlayerGuideValue = hexStr ?? "";
        if (!s_Loaded)
            for (int i = 0; i < marked.Length; i++)
                if (marked[^(i + 1)] - '0' is var value && value > Value((GuideType)i)) Write((GuideType)i, value);
        if (!s_Loaded) LeadToDoorsAgain();
        s_Loaded = true;
        SaveNext();
    }

    /// <summary>The game may have been ended between a door and what was to be done behind it.</summary>
    static void LeadToDoorsAgain()
    {
        foreach ((GuideType door, GuideType behind) in s_Doors)
            if (Value(door) == c_Done && Value(behind) == 0 && s_LedAgain.Add(door)) Write(door, 0);
    }

    static int Value(GuideType type) => (int)type < m_NewPlayerGuideValue.Length ? m_NewPlayerGuideValue[^((int)type + 1)] - '0' : 0;

    static void Write(GuideType type, int value)
    {
        char[] marks = m_NewPlayerGuideValue.PadLeft((int)type + 1, '0').ToCharArray();
        marks[^((int)type + 1)] = (char)('0' + value);
        m_NewPlayerGuideValue = new string(marks);
    }

    static void Save(bool quietly)
    {
        s_Unsaved = true;
        s_Urgent |= !quietly;
        SaveNext();
    }

    static void SaveNext()
    {
        if (!s_Loaded || !s_Unsaved || s_Saving != null || GameHttpManager.Inst is not { } servers || LocalResources.GuideTable.Find(guideID) is not { } guide)
            return;
        HttpRequestSetStorage request = new() { field = guide.FlagName, value = m_NewPlayerGuideValue };
        bool urgent = s_Urgent;
        (s_Unsaved, s_Urgent, s_Saving) = (false, false, request);
        if (urgent)
        {
            servers.Send(request, null, Saved, Saved);
            // After some errors neither callback is called.
            servers.WhenIdle(Saved);
        }
        else servers.SendNoWait(request, null, Saved);

        void Saved()
        {
            if (s_Saving != request) return;
            s_Saving = null;
            SaveNext();
        }
    }
}
