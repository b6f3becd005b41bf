using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The game's own reminders. They are scheduled when the player leaves, and cancelled when the player is back.</summary>
public class CustomNotificationManager : Component
{
    /// <summary>Rows of the table. A chest's is followed by that for the next day; the awards' count on by the days of login.</summary>
    const int c_ChestReady = 100, c_ChestWaits = 102, c_WishingTree = 104, c_FirstAward = 110, c_SecondAward = 120, c_ComeBack = 128;
    const int c_LastAwardDay = 6, c_ComeBackSeconds = 2 * UtcTimeStamp.DAYSECOND;

    /// <summary>Hours of the day: for yesterday's chest, and the two for the login award.</summary>
    public int m_NextDayTime = 12, m_NextTime1 = 13, m_NextTime2 = 19;

    /// <summary>No chest calls the player back sooner.</summary>
    public int m_LimitSeconds = 1800;

    static CustomNotificationManager? s_Ins;

    protected override void OnCreated() => this.BecomeOnly(ref s_Ins);

    protected override void OnPaused(bool paused)
    {
        Debugger.Log($"OnApplicationPause pause = {paused}");
        if (!IsLogined) return;
        if (paused) RegisterBoxNotification();
        else
        {
            DeviceLocalNotification.CleanAllNotification();
            RegisterNotifications();
        }
    }

    /// <summary>However the game ends: by the back key or with its window.</summary>
    protected override void OnQuit()
    {
        if (IsLogined) RegisterBoxNotification();
    }

    public void RegisterBoxNotification()
    {
        RemindOfChests();
        if (ModuleStatusTip.Inst?.GetValue(ModuleType.WISHINGTREE, 0) is > 0 and int planted)
            Remind(c_WishingTree, planted + WishingTreeItem.HarvestTime - UtcTimeStamp.Now);
        RemindOfLoginAward();
        Remind(c_ComeBack, c_ComeBackSeconds);
    }

    void RemindOfChests()
    {
        int unlocking = TreasureBox.HaveBoxUnlocking();
        if (TreasureBox.HaveBoxCanOpen()) RemindTwice(c_ChestReady, m_LimitSeconds);
        else if (unlocking > m_LimitSeconds) RemindTwice(c_ChestReady, unlocking);
        else if (TreasureBox.HaveBoxCanBeUnlocked()) RemindTwice(c_ChestWaits, m_LimitSeconds);

        void RemindTwice(int row, int seconds)
        {
            Remind(row, seconds);
            Remind(row + 1, SecondsTo(m_NextDayTime, daysAhead: 1));
        }
    }

    void RemindOfLoginAward()
    {
        if (LocalPlayerDatabase.LoginAwardInfo is not { loginCount: >= 2 and var day } award || award.isReceive && day > c_LastAwardDay) return;
        int hour = UtcTimeStamp.NowDateTime.Hour, daysAhead = award.isReceive || hour >= m_NextTime2 ? 1 : 0;
        if (daysAhead == 0 && hour >= m_NextTime1) Remind(c_FirstAward + day, SecondsTo(m_NextTime2, 0));
        else
        {
            Remind(c_FirstAward + day, SecondsTo(m_NextTime1, daysAhead));
            Remind(c_SecondAward + day, SecondsTo(m_NextTime2, daysAhead));
        }
    }

    static int SecondsTo(int hour, int daysAhead)
    {
        DateTime now = UtcTimeStamp.NowDateTime;
        return (int)(now.Date.AddDays(daysAhead).AddHours(hour) - now).TotalSeconds;
    }

    static void Remind(int id, int seconds)
    {
        if (LocalResources.NotificationLocalInfo.Find(id) is { } row)
            DeviceLocalNotification.SendNotification(id, seconds, row.Title, row.Desc, row.RepeatInterval);
    }
}
