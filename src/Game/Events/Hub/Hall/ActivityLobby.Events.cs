using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Which events the hall knows, and what the settings say of them.
public partial class ActivityLobby
{
    const string c_ReplacedWords = "母爱如水";
    const int c_Year = 365 * UtcTimeStamp.DAYSECOND;

    /// <summary>One window of an event, which is a tab while it runs.</summary>
    public class Activity
    {
        public ActivityType type;

        /// <summary>Tells the windows of tasks and exchanges apart; 0 for the others.</summary>
        public int moduleID;
        public ActivityTime? activityTime;
        public ModuleType redPoint;
        public SceneObject? page;
        public string name = "", titleName = "";

        /// <summary>The player has the grade for it.</summary>
        public bool flag;
        public int showPriority;

        public (ActivityType, int) Key => (type, moduleID);
        public bool IsRunning => flag && TimeWindow.Of(activityTime, Includes.Begin).IsOpen;
    }

    /// <param name="RedPoint">The module whose state lights it.</param>
    /// <param name="Click">How a look at it is reported.</param>
    /// <param name="Windows">When it runs.</param>
    /// <param name="Grade">From which grade on; null for every grade.</param>
    sealed record Kind(ModuleType RedPoint, string Click, Func<HttpResponseSettings, ActivityTime?[]> Windows, Func<HttpResponseSettings, int>? Grade = null);

    static readonly Dictionary<ActivityType, Kind> s_Kinds = new()
    {
        [ActivityType.COLLECT_WORD] = new(ModuleType.POINT_COLLECT_WORD, "30", static set => [set.collectActivityTime], static set => set.springUnlockGrade),
        [ActivityType.DAILY_COLLECT_WORD] = new(ModuleType.DAILY_COLLECT_WORD, "31", static set => [set.collectActivityTime], static set =>
            set.springUnlockGrade),
        [ActivityType.CUMULATION_RECHARGE] = new(ModuleType.CUMULATION_RECHARGE, "29", static set => [set.cumulationRechargeTime]),
        [ActivityType.MICRO_PAYMENT] = new(ModuleType.MICROPAYMENT_REDPOINT, "28", static set => [set.microPaymentTime], static set => set.microPayGrade),
        [ActivityType.GROUPBUY_WORD] = new(ModuleType.GROUPBUY_REDPOINT, "27", static set => [set.groupBuyTime]),
        [ActivityType.GOLD_TREE] = new(ModuleType.GOLD_TREE, "25", static set => [set.goldTreeTime]),
        [ActivityType.WEEKMONTH_CARD] = new(ModuleType.WEEKMONTH_CARD, "32", static set => [set.weekMonthTime]),
        [ActivityType.TIME_LIMITED_TASK] = new(ModuleType.TIME_LIMITED_TASK, "33", static set => set.timeLimitedTaskTime ?? []),
        // Exchanges of other types belong to the pages of festivals.
        [ActivityType.EXCHANGE_TASK] = new(ModuleType.EXCHANGE_TASK, "34", static set =>
            Array.FindAll(set.exchangeTaskTime ?? [], static time => time.moduleType == 0)),
        [ActivityType.DIAMOND_SHOOT] = new(ModuleType.DIAMONDSHOOT_TASK, "26", static set => [set.diamondShootTime]),
    };

    /// <summary>Windows, grades and names stay those of the moment when it was made, until there are other settings.</summary>
    readonly List<Activity> m_Activity = [];
    HttpResponseSettings? m_MadeFrom;

    /// <summary>The windows of a kind of event as the settings have them, without names and pages.</summary>
    public static IEnumerable<Activity> WindowsOf(ActivityType type)
    {
        if (Settings is not { } set || !s_Kinds.TryGetValue(type, out Kind? kind)) return [];
        return kind.Windows(set).Select(time => new Activity
        {
            type = type, activityTime = time, redPoint = kind.RedPoint, moduleID = HasSeveralWindows(type) ? time?.moduleID ?? 0 : 0,
            flag = kind.Grade == null || PlayerInfo?.bestGrade >= kind.Grade(set),
        });
    }

    public void Init()
    {
        if (m_Activity.Count > 0 && m_MadeFrom == Settings) return;
        m_MadeFrom = Settings;
        m_Activity.Clear();
        foreach (ActivityLobbyInfo row in LocalResources.ActivityLobby) InitActivity(row.Type, row.Name, row.TitleName);
        // Windows of one kind keep the servers' order.
        List<Activity> sorted = [.. m_Activity.OrderBy(static activity => activity.showPriority)];
        m_Activity.Clear();
        m_Activity.AddRange(sorted);
    }

    public void InitActivity(ActivityType type, string name, string titleName)
    {
        if (SpringActivityUtility.IsReplaced)
        {
            if (type == ActivityType.COLLECT_WORD) name = c_ReplacedWords;
            if (type is ActivityType.COLLECT_WORD or ActivityType.DAILY_COLLECT_WORD) titleName = c_ReplacedWords;
        }
        foreach (Activity activity in WindowsOf(type))
        {
            ActivityTime? own = HasSeveralWindows(type) ? activity.activityTime : null;
            activity.name = string.IsNullOrEmpty(own?.tabName) ? name : own.tabName;
            activity.titleName = string.IsNullOrEmpty(own?.titleName) ? titleName : own.titleName;
            activity.showPriority = LocalResources.ActivityLobby.Find(row => row.Type == type)?.ShowPriority ?? 0;
            activity.page = FindPage(type);
            // Cards are sold in the hall whatever the settings say.
            if (type == ActivityType.WEEKMONTH_CARD) activity.activityTime = new(0, UtcTimeStamp.Now + c_Year);
            m_Activity.Add(activity);
        }
    }

    static bool HasSeveralWindows(ActivityType type) => type is ActivityType.TIME_LIMITED_TASK or ActivityType.EXCHANGE_TASK;

    SceneObject? FindPage(ActivityType type)
    {
        if (FindPrefab(type) is not { activity: var module } || !ResourcePrefabsManager.IsBuilt(module)) return null;
        return HasSeveralWindows(type) || LocalDataCenter.IsModuleOpen(module) ? ResourcePrefabsManager.GetOrLoadPrefab(module)?.gameObject : null;
    }
}
