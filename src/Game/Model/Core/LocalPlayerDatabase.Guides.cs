/*
 * Keeps a done flag for each guide id, read from strings that the server stores, and fetches the
 * notice. GuideValues starts with false for each id in the resource table; RefreshGuide overwrites
 * the flags from an answer, and SetGuide turns one on after its request has been answered. Both
 * then raise OnGuideInfoChanged, so listeners can ask IsGuideComplete again. RefreshNotice works
 * alone: it replaces NoticeInfo and raises its own event.
 */
using GameMessages;

namespace Game;

// Which guides the player has been through, and the notice board.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnGuideInfoChanged;
    public static VoidCallback? OnNoticeChanged;

    const int c_NewPlayerGuide = 301;

    /// <summary>
    /// Built at the first read that finds rows in the guide table. A read before that gives null
    /// and stores nothing, so a later one tries again.
    /// </summary>
    [OutlivesLogin] static Dictionary<int, bool>? m_GuideValues;

    /// <summary>By the guide's id; null until the tables are loaded.</summary>
    public static Dictionary<int, bool>? GuideValues => m_GuideValues ??= LocalResources.GuideTable.Count == 0 ? null
        : LocalResources.GuideTable.DistinctBy(static row => row.Id).ToDictionary(static row => row.Id, static _ => false);

    /// <summary>A guide that doesn't exist counts as complete.</summary>
    public static bool IsGuideComplete(int guideId) => GuideValues?.GetValueOrDefault(guideId, true) ?? true;

    public static GameAsyncCallback? RefreshGuide(VoidCallback? onSuccess = null)
    {
        // One array serves both the request and its answer: values come back without names and are
        // matched to the guides by index.
        GuideInfo[] guides = [.. LocalResources.GuideTable];
        return Ask(new HttpRequestGetStorage { fields = [.. guides.Select(static row => row.FlagName)] }, answer => OnHttpGuide(answer, guides), onSuccess);
    }

    static void OnHttpGuide(HttpResponseGetStorage answer, GuideInfo[] guides)
    {
        if (GuideValues is { } values)
            for (int i = 0; i < guides.Length; i++)
            {
                // A null value counts as empty and marks the guide as not done. Any other text,
                // such as the "1" that SetGuide stores, marks it done.
                string value = answer.values.At(i) ?? "";
                values[guides[i].Id] = value != "";
                if (guides[i].Id == c_NewPlayerGuide) NewPlayerGuideManager.SaveGuideValue(value);
            }
        OnGuideInfoChanged.Raise();
        Debugger.Log("OnHttpGuide");
    }

    /// <summary>The servers are told once.</summary>
    public static GameAsyncCallback? SetGuide(int guideID, VoidCallback? onSuccess = null)
    {
        // Also true while the tables are missing or the id is unknown, so the lookup of FlagName
        // below is only reached for an id that the table has.
        if (IsGuideComplete(guideID))
        {
            onSuccess?.Invoke();
            return null;
        }
        return Ask(new HttpRequestSetStorage { field = LocalResources.GuideTable.Get(guideID).FlagName, value = "1" }, _ =>
        {
            if (GuideValues is { } values) values[guideID] = true;
            OnGuideInfoChanged.Raise();
        }, onSuccess);
    }

    public static void RefreshNotice(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) => Ask(new HttpRequestNotice(), static answer =>
    {
        NoticeInfo = answer;
        OnNoticeChanged.Raise();
        Debugger.Log("OnHttpNotice");
    }, onSuccess, onFailure);
}
