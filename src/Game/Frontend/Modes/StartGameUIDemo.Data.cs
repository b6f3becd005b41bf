using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What the settings say about each mode.
public partial class StartGameUIDemo
{
    /// <summary>Fills what follows from the settings. Whether the button shows, and with what marks, begins anew; the rest stays where they say nothing.</summary>
    public static SubGameButtonData GetGameButtonData(SubGameButtonData? data)
    {
        data ??= new();
        data.showGuanFangSai = data.showTime = data.needShow = false;
        if (Settings is not { } set) return data;
        if (data.type is GameButtonType.Free or GameButtonType.MoreMode)
        {
            data.needShow = true;
            return data;
        }
        if (data.Mode is not { } mode) return data;
        data.unlockGrade = mode.UnlockGrade;
        switch (data.type)
        {
            case GameButtonType.Team: Open(data, set.teamTime); break;
            case GameButtonType.BattleRoyale: Open(data, set.teamBRTime); break;
            case GameButtonType.OfficialCompetition: (data.needShow, data.showGuanFangSai) = (IsDuringActivity(set.OfficialCompetitionTime), true); break;
            // It has its door among the further modes.
            case GameButtonType.MessMode: break;
            case GameButtonType.CustomMode: (data.needShow, data.showGuanFangSai) = (true, IsDuringActivity(m_OfficialRoomTime)); break;
            case GameButtonType.InfiniteMode: (data.needShow, data.showTime, data.timeText) = (true, true, InfiniteMode.BestScoreText); break;
            case GameButtonType.UnionMatchMode:
                (data.needShow, data.showGuanFangSai) = (set.unionMatchModeNeedShow, true);
                if (ModuleStatusTip.Inst?.GetRedPoint(ModuleType.UNION_MATCH_ENERGY, 0) == true) data.tipsText = Localization.TipsUMBuffEnergy;
                break;
            default: OpenAtTimes(data, mode.Hours); break;
        }
        return data;
    }

    /// <summary>Open at certain hours of each day.</summary>
    static void Open(SubGameButtonData data, ActivityTime2? time)
    {
        (data.needShow, data.activityTime, data.showTime) = (true, time, time != null);
        if (time == null) return;
        data.timeText = time.continuedTime >= UtcTimeStamp.DAYSECOND ? Localization.OpenAllDay
            : $"{UITimeText.FormatTime(time.beginDate)} - {UITimeText.FormatTime(time.beginDate + time.continuedTime)}";
    }

    /// <summary>On the page only while it has a time.</summary>
    static void OpenAtTimes(SubGameButtonData data, ActivityTime? time)
    {
        data.activityTime = time;
        if (time == null) return;
        (data.needShow, data.showTime, data.timeText) = (true, true, new PlayHours(time).Text);
    }
}
