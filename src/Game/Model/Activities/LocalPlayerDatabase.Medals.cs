using GameMessages;

namespace Game;

// The daily medals and the pools of the medal event.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnDailyMedalChanged;
    public static VoidCallback? OnDailyMedalNewChanged;
    public static VoidCallback? OnMedalActivityInfoChange;

    public static HttpResponseDailyMedalAward? DailyMedalsInfo;
    public static HttpResponseDailyMedalTaskNew? DailyMedalsInfoNew;
    public static HttpResponseMedalActivityInfo? MedalActivityInfo;

    /// <summary>The pool of medals that is open to everyone, or else the player's own.</summary>
    public static MedalActivityData? RunningMedalActivity => MedalActivityInfo?.mActivityEveryOne is { TimeLeft: > 0 } all ? all
        : MedalActivityInfo?.mActivityPersonal is { TimeLeft: > 0 } personal ? personal : null;

    /// <summary>Medals left in the running pool when the match ended; -1 without one.</summary>
    public static int MedalActivityResidueMedal = -1;

    /// <summary>The results of a match gave medals to the pool.</summary>
    public static bool MedalActivityDevelop;

    /// <summary>Medals gained that the lobby has still to show.</summary>
    public static int AddMedalCount;

    public static void RefreshDailyMedalInfo(VoidCallback? onSuccess = null) => AskQuietly(new HttpRequestDailyMedalAward(), static answer =>
    {
        DailyMedalsInfo = answer;
        OnDailyMedalChanged.Raise();
        Debugger.Log("RefreshDailyMedalInfo");
    }, onSuccess);

    /// <summary>With <paramref name="record"/> what was gained since the last answer is counted.</summary>
    public static void RefreshDailyMedalInfoNew(VoidCallback? onSuccess = null, bool record = false) => AskQuietly(new HttpRequestDailyMedalTaskNew(), answer =>
    {
        Debugger.Log($"RefreshDailyMedalInfoNew{record}");
        int before = DailyMedalsInfoNew is { nRefTime: < 1 } last ? last.dmTask?.value ?? 0 : 0, now = answer.dmTask?.value ?? 0;
        // Fewer than before are those of a new day.
        if (record && MedalActivityDevelop) AddMedalCount = answer.nRefTime >= 1 ? 0 : now < before ? now : now - before;
        DailyMedalsInfoNew = answer;
        OnDailyMedalNewChanged.Raise();
    }, onSuccess);

    /// <summary>When it fails, the event counts as over.</summary>
    public static void OnMedalActivityInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestMedalActivityInfo(), static answer =>
    {
        KeepResidue(answer.mActivityEveryOne, MedalActivityInfo?.mActivityEveryOne);
        KeepResidue(answer.mActivityPersonal, MedalActivityInfo?.mActivityPersonal);
        MedalActivityInfo = answer;
        OnMedalActivityInfoChange.Raise();
    }, onSuccess, static () =>
    {
        if (MedalActivityInfo is not { } info) return;
        info.mActivityEveryOne?.endDate = UtcTimeStamp.Now;
        info.mActivityPersonal?.endDate = UtcTimeStamp.Now;
        OnMedalActivityInfoChange.Raise();
    });

    static void KeepResidue(MedalActivityData? pool, MedalActivityData? before)
    {
        pool?.oldResidueMedal = (before ?? pool).residueMedal;
    }

    /// <summary>Notes at the end of a match what is left in the running pool.</summary>
    public static void OnRefMedalActivityResidueMedal() => MedalActivityResidueMedal = (int?)RunningMedalActivity?.residueMedal ?? -1;
}
