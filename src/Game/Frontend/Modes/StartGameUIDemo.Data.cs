using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What the settings say about each mode.
public partial class StartGameUIDemo
{
    /// <summary>Fills what follows from the settings. What they say nothing about stays as it was.</summary>
    public static SubGameButtonData GetGameButtonData(SubGameButtonData? data)
    {
        data ??= new();
        data.showGuanFangSai = data.showTime = data.needShow = false;
        if (Settings is not { } set) return data;
        switch (data.type)
        {
            case GameButtonType.Free or GameButtonType.MoreMode: data.needShow = true; break;
            case GameButtonType.Team: Open(data, set.teamplayUnlockGrade, set.teamTime); break;
            case GameButtonType.BattleRoyale: Open(data, set.messUnlockGrade, set.teamBRTime); break;
            case GameButtonType.OfficialCompetition:
                (data.needShow, data.unlockGrade, data.showGuanFangSai) = (IsDuringActivity(set.OfficialCompetitionTime), set.officialCompetitionGrade, true);
                break;
            case GameButtonType.JoyBattleRoyale: OpenAtTimes(data, set, GamePlayMode.BATTLEROYALE, SpecialGameType.JOY); break;
            case GameButtonType.UnlimitFireMode: OpenAtTimes(data, set, GamePlayMode.BATTLEROYALE, SpecialGameType.UNLIMIT_FIRE); break;
            case GameButtonType.LargeHeadMode: OpenAtTimes(data, set, GamePlayMode.SINGLE, SpecialGameType.LARGE_HEAD); break;
            case GameButtonType.Free2: OpenAtTimes(data, set, GamePlayMode.SINGLE, SpecialGameType.SINGLE_2); break;
            case GameButtonType.GemBattleMode: OpenAtTimes(data, set, GamePlayMode.GEM_BATTLE, SpecialGameType.DEFAULT); break;
            case GameButtonType.BioMode:
                OpenAtTimes(data, set, GamePlayMode.BIOHAZARD, SpecialGameType.DEFAULT);
                data.unlockGrade = set.bioUnlockGrade;
                break;
            case GameButtonType.CustomMode:
                (data.needShow, data.unlockGrade, data.showGuanFangSai) = (true, set.crUnlockGrade, IsDuringActivity(m_OfficialRoomTime));
                break;
            case GameButtonType.InfiniteMode:
                (data.needShow, data.unlockGrade, data.showTime) = (true, set.infiniteUnlockGrade, true);
                data.timeText = InfiniteMode.BestScoreText;
                break;
            case GameButtonType.UnionMatchMode:
                (data.needShow, data.unlockGrade, data.showGuanFangSai) = (set.unionMatchModeNeedShow, set.unionMatchUnlockGrade, true);
                if (ModuleStatusTip.Inst?.GetRedPoint(ModuleType.UNION_MATCH_ENERGY, 0) == true) data.tipsText = Localization.TipsUMBuffEnergy;
                break;
        }
        return data;
    }

    /// <summary>Open at certain hours of each day.</summary>
    static void Open(SubGameButtonData data, int unlockGrade, ActivityTime2? time)
    {
        (data.needShow, data.unlockGrade, data.activityTime, data.showTime) = (true, unlockGrade, time, time != null);
        if (time == null) return;
        data.timeText = time.continuedTime >= UtcTimeStamp.DAYSECOND ? Localization.OpenAllDay
            : $"{UITimeText.FormatTime(time.beginDate)} - {UITimeText.FormatTime(time.beginDate + time.continuedTime)}";
    }

    /// <summary>On the page only while it has a time.</summary>
    static void OpenAtTimes(SubGameButtonData data, HttpResponseSettings set, GamePlayMode mode, SpecialGameType variant)
    {
        data.activityTime = set.GetGamePlayTime(mode, variant);
        if (data.activityTime is not { } time) return;
        (data.needShow, data.showTime, data.unlockGrade) = (true, true, set.GetGamePlayGrade(mode, variant));
        data.timeText = new PlayHours(time).Text;
    }
}
