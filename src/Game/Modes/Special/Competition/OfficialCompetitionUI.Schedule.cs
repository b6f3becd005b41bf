using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The games of an edition, for all who ask, and what the last one has brought.
public partial class OfficialCompetitionUI
{
    /// <summary>How a stage has ended for the player, or that the whole edition has.</summary>
    public const int Lost = 0, Won = 1, Over = 2;

    static CompetitionData[] Games => OfficialCompetitionPublicInfo?.gameData ?? [];

    /// <summary>The first game that hasn't ended, or the last; null without games.</summary>
    public static CompetitionData? GetCurrentGameData() => Games.FirstOrDefault(static game => game.endTimestamp > UtcTimeStamp.Now) ?? Games.LastOrDefault();

    /// <summary>The latest game that has begun, or the first; null without games.</summary>
    public static CompetitionData? GetLastStartGame() => Games.LastOrDefault(static game => game.startTimestamp < UtcTimeStamp.Now) ?? Games.FirstOrDefault();

    public static string GetGameName(GamePlayMode playMode, int teamMode) => (playMode, teamMode) switch
    {
        (GamePlayMode.SINGLE, _) => Localization.ClassicSingle,
        (GamePlayMode.BATTLEROYALE, 0) => Localization.Single + Localization.BRoyale,
        (GamePlayMode.BATTLEROYALE, 1) => Localization.Team + Localization.BRoyale,
        _ => LocalResources.GetPlayModeName(playMode),
    };

    public static string GetGameName(CompetitionGameStage gameStage) => gameStage switch
    {
        CompetitionGameStage.HaiXuanSai => Localization.HaiXuanSai,
        CompetitionGameStage.JinJiSai => Localization.JinJiSai,
        CompetitionGameStage.JueSai => Localization.JueSai,
        _ => "",
    };

    /// <summary>The first stage asks for a grade, and each later one for a place in the stage before.</summary>
    public static string GetRequireStr()
    {
        CompetitionData? next = Array.Find(Games, static game => game.endTimestamp > UtcTimeStamp.Now);
        if (next is { gameStage: > CompetitionGameStage.HaiXuanSai })
            return StringUtility.Format(Localization.EnterRequirePlace, GetGameName(next.gameStage - 1), next.promotionCount);
        return StringUtility.Format(Localization.EnterRequire, LocalResources.GetGradeInfo(Settings?.officialCompetitionEnterGrade ?? 0).Name,
            LocalResources.GetBRGrade(Settings?.officialCompetitionEnterBRGrade ?? 0)?.gradeInfo.name);
    }

    /// <summary>Shows how a stage has ended for the player, when the servers have marked one.</summary>
    public static void TryGetAward(VoidCallback? onCompleteAwardCallBack, VoidCallback? onFailCallBack)
    {
        if (UILobby.Current is not { IsInLobby: true } || !(ModuleStatusTip.Inst?.GetValue(ModuleType.OFFICIALCOMPETITION_RESULT, 0) > 0))
        {
            onFailCallBack?.Invoke();
            return;
        }
        // At once: going home asks too, and the result is told only once.
        ModuleStatusTip.Inst.ClearStatus(ModuleType.OFFICIALCOMPETITION_RESULT, 0);
        GameHttpManager.Inst?.Send(new HttpRequestOfficialCompetitionResultAward(), answer =>
            ShowResult(answer, onCompleteAwardCallBack), null, onFailCallBack);
    }

    static void ShowResult(HttpResponseOfficialCompetitionResultAward answer, VoidCallback? onComplete)
    {
        if (CommonRewardPopupUI.Show(null, answer.result == Over ? [] : answer.awards, onComplete) is not { } popup) return;
        if (answer.result == Over)
        {
            popup.SetTitle(RewardPopupTitleType.OfficialCompetitionResultOver);
            popup.SetTips1(StringUtility.Format(Localization.OfficialCompetitionRankResult, answer.rank));
            popup.SetTips(Localization.OfficialCompetitionRankGetMailTips);
            popup.SetUnionMatchMascotState(true);
        }
        else if (answer.result is Lost or Won)
        {
            bool goesOn = answer.result == Won;
            popup.SetTitle(goesOn ? RewardPopupTitleType.OfficialCompetitionResultWin : RewardPopupTitleType.OfficialCompetitionResultLose);
            popup.SetTips1(StringUtility.Format(goesOn ? Localization.OfficialCompetitionGoesOn : Localization.OfficialCompetitionIsOut, answer.rank));
        }
        popup.EnableButton();
    }
}
