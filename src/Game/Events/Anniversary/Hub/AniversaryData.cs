using GameMessages;
using static GameMessages.OpenModuleType;

namespace Game;

/// <summary>Which events the anniversary has and when they run, as the servers told it last.</summary>
[PerLogin]
public class AniversaryData
{
    HttpResponseAniversaryInfo? mAniversaryTimeInfo;
    AniversaryConfigData? _AniversaryConfigData;

    public static AniversaryData Inst => field ??= new();

    /// <summary>What the hub has a tab for; the index is the tab's slot.</summary>
    public static OpenModuleType[] moduleTypes =>
    [
        AniversaryHistory, CollectionCloth, WishingDraw, OpenModuleType.AniversaryLuckyDraw, Carnival, CollectionDiamondStore, HeavyweightActNotice,
        AniversatyGift, AniversatyPuzzle, SingleFree2ModeIntro, AniversaryLimitFreeSkin,
    ];

    /// <summary>All events, also those without a tab. Null before the first answer.</summary>
    public HttpResponseAniversaryInfo? Info => mAniversaryTimeInfo;
    public bool HasData => mAniversaryTimeInfo?.activities is { Length: > 0 };

    /// <summary>The events with a tab, in the servers' order until <see cref="SortList"/>.</summary>
    public List<AniversaryActivity> SortedAniversaryTimeList { get; private set; } = [];

    /// <summary>The words of the history book; null while they can't be read.</summary>
    public AniversaryConfigData? AniversaryConfigs => _AniversaryConfigData ??= AniversaryConfigData.Parse(GameSettings.Inst.m_Aniversary4Config.text);

    public void RefreshActivityInfo(VoidCallback? onRefresh, bool silent)
    {
        if (silent) GameHttpManager.Inst?.SendNoWait(new HttpRequestAniversaryInfo(), Take);
        else GameHttpManager.Inst?.Send(new HttpRequestAniversaryInfo(), Take);

        void Take(HttpResponseAniversaryInfo answer)
        {
            SetData(answer);
            onRefresh?.Invoke();
        }
    }

    public void SetData(HttpResponseAniversaryInfo info)
    {
        mAniversaryTimeInfo = info;
        SortedAniversaryTimeList = [.. (info.activities ?? []).Where(static activity => moduleTypes.Contains(activity.type))];
    }

    /// <summary>A new day may have other events. Until they are known, open pages show those of the day before.</summary>
    public void Renew()
    {
        if (mAniversaryTimeInfo != null) RefreshActivityInfo(null, silent: true);
    }

    /// <summary>By insertion: without windows the events' order isn't transitive, which a library's sort may refuse.</summary>
    public void SortList()
    {
        List<AniversaryActivity> sorted = [];
        foreach (AniversaryActivity activity in SortedAniversaryTimeList)
            sorted.Insert(sorted.FindLastIndex(earlier => earlier.CompareTo(activity) <= 0) + 1, activity);
        SortedAniversaryTimeList = sorted;
    }

    /// <summary>Null when the event isn't part of the anniversary, and before the first answer, which is then asked for.</summary>
    public ActivityTime? GetActivityTime(OpenModuleType type)
    {
        if (mAniversaryTimeInfo == null) RefreshActivityInfo(null, silent: false);
        return KnownTime(type);
    }

    /// <summary>Answers at once, or after the first answer of the servers.</summary>
    public void GetActivityTime(OpenModuleType type, ObjectCallback<ActivityTime?>? onRes)
    {
        if (mAniversaryTimeInfo == null) RefreshActivityInfo(() => onRes?.Invoke(KnownTime(type)), silent: false);
        else onRes?.Invoke(KnownTime(type));
    }

    /// <summary>Asks nobody.</summary>
    public ActivityTime? KnownTime(OpenModuleType type)
    {
        // Also for each bean of a match that comes into view, so without a delegate.
        foreach (AniversaryActivity activity in mAniversaryTimeInfo?.activities ?? [])
            if (activity.type == type) return activity.time;
        return null;
    }

    public AniversaryActivity? GetAniversaryInfo(int index) => SortedAniversaryTimeList.ElementAtOrDefault(index);
    public AniversaryActivity? GetAniversaryInfo(OpenModuleType type) => SortedAniversaryTimeList.Find(activity => activity.type == type);
}
