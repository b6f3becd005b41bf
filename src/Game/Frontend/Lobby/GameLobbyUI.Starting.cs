using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The ways into a match. All but the question whether one still runs work without a lobby.
public partial class GameLobbyUI
{
    /// <summary>Free play; on this device for players of low grades.</summary>
    public static void OnStartGameClicked()
    {
        if (PlaysOffline) EnterMainGame.Inst?.StartSingleFree();
        else StartGate.Pass(GamePlayMode.SINGLE, EnterMainGame.StartSingleWithMatch);
    }

    public static void OnStartMessGameClicked() => StartGate.Pass(GamePlayMode.MESS);
    public static void OnStartBattleRoyaleClicked() => StartGate.Pass(GamePlayMode.BATTLEROYALE);

    /// <summary>The run is paid, and the page that waits for its match has no way on without it.</summary>
    public static void OnStartSingleArenaClicked() => StartGate.Pass(GamePlayMode.SINGLEARENA, static () => EnterOrRetry(GamePlayMode.SINGLEARENA));

    public static void TryOpenCustomRoomList() =>
        StartGate.Pass(GamePlayMode.NONE, static () => JumpModuleManager.Inst?.JumpModule(OpenModuleType.CustomRoomList));

    /// <summary>Up to a grade, a share of the players has free play without a server.</summary>
    internal static bool PlaysOffline => PlayerInfo?.publicInfo is { } mine && Settings is { } settings
        && mine.grade <= settings.singleFreeGrade && LocalDataCenter.MyRoleID % 100 < settings.singleFreeEnterRoleID;

    /// <summary>Who has lost a match is asked whether to go back into it. The lobby opens as usual when they don't, or when it has ended.</summary>
    static void TryContinueLostMatch(VoidCallback onFinished)
    {
        bool lost = PlayedMatch.Current.IsLost;
        PlayedMatch.Current.IsLost = false;
        if (!lost) onFinished();
        else RefreshIngameStatus(() => TryContinueIngame(GamePlayMode.NONE, onFinished, OnAutoStartGame, OnAutoMatch, onFinished, onFinished,
            SpecialGameType.DEFAULT), onFinished);
    }

    static void EnterOrRetry(GamePlayMode mode, int teamID = 0) =>
        EnterMainGame.Inst?.StartGame(mode, () => OnStartGameTimeOut(mode, 0), teamID);

    /// <summary>
    /// Leads back to a match or room of the player that still runs, or asks whether to; <paramref name="OnNoIngame"/> follows when there is
    /// none. It asks no server. A mode of -1 stands for none in particular.
    /// </summary>
    public static void TryContinueIngame(GamePlayMode gamePlayMode, VoidCallback? OnNoIngame, VoidCallback? OnPopupYes, VoidCallback? OnMatchPopupYes,
        VoidCallback? OnPopupNo, VoidCallback? OnMatchPopupNo, SpecialGameType specType)
    {
        if (Inst == null) return;
        (GamePlayMode match, GamePlayMode running) = ((GamePlayMode)(PlayerInfo?.matchMode ?? -1), (GamePlayMode)(PlayerInfo?.inGamePlayMode ?? -1));
        SpecialGameType special = (SpecialGameType)(PlayerInfo?.specialType ?? -1);
        Debugger.Log($"TryContinueIngame matchMode = {match} , inGameMode = {running}, specialType={(int)special}");
        if (match != GamePlayMode.NONE && match != gamePlayMode)
        {
            if (match == GamePlayMode.JACKPOT) GoBack(match, OnMatchPopupYes);
            else Ask(RunningTips(match), OnMatchPopupYes, OnMatchPopupNo);
        }
        else if (running != GamePlayMode.NONE && running != gamePlayMode)
        {
            if (running == GamePlayMode.JACKPOT) GoBack(running, OnPopupYes);
            else Ask(running == GamePlayMode.SINGLE && IsOtherGame(special) ? InGameTips(GameMode.Find(running, special).Title) : RunningTips(running),
                OnPopupYes, OnPopupNo);
        }
        else if (OnPopupYes == null || running != GamePlayMode.SINGLE) OnNoIngame?.Invoke();
        else if (special == specType) OnPopupYes();
        else Ask(InGameTips(IsOtherGame(special) && special != SpecialGameType.SINGLE_2 ? GameMode.Find(running, special).Title : "自由战"), OnPopupYes, OnPopupNo);
    }

    /// <summary>Into what the player has paid for, without a question.</summary>
    static void GoBack(GamePlayMode running, VoidCallback? enter)
    {
        UILobby.Current?.ShowTips(RunningTips(running));
        enter?.Invoke();
    }

    /// <summary>Whether a variant of free play goes by a name of its own.</summary>
    static bool IsOtherGame(SpecialGameType variant) => variant > SpecialGameType.OFFICIAL_COMPITITION;

    static string InGameTips(string mode) => $"已经在{mode}中，是否进入";

    static string? RunningTips(GamePlayMode mode) => LocalResources.PlayModeTable.Find((int)mode)?.AlreadyInGameTips;

    static void Ask(string? question, VoidCallback? yes, VoidCallback? no) => UILobby.Ask(question, yes, no, yes: Localization.MsgBoxEnterInGame);

    /// <summary>Back into the match that still runs.</summary>
    public static void OnAutoStartGame() => EnterOrRetry((GamePlayMode)(PlayerInfo?.inGamePlayMode ?? -1));

    /// <summary>Back into the room, or to where others are waited for.</summary>
    public static void OnAutoMatch()
    {
        int mode = PlayerInfo?.matchMode ?? -1;
        if (mode is GameRuntimeMP.CUSTOM_ROOM_GRADE or GameRuntimeMP.CUSTOM_TEAM_ROOM_GRADE) OnAutoStartGame();
        else if (mode == (int)GamePlayMode.JACKPOT) GameHttpManager.Inst?.Send(new HttpRequestJackpotStartGame(), static answer =>
        {
            if (answer.existGame) EnterOrRetry(GamePlayMode.JACKPOT);
            else UILobby.Show<JackpotMatchUI>(Inst?.m_JackpotMatchUI?.Owner)?.SetJackpotStartGameResponse(answer);
        });
    }

    /// <summary>A start failed. Some modes let the player give up, others only try again.</summary>
    public static void OnStartGameTimeOut(GamePlayMode mode, int roomID)
    {
        if (mode is GamePlayMode.JACKPOT or GamePlayMode.BATTLEROYALE)
        {
            if (EnterMainGame.Inst?.LastRemoteErrorCode != (int)Problem.MatchOver)
                UILobby.Ask(Localization.TimeoutTips, () => EnterOrRetry(mode, roomID), StopRetry, Localization.MsgBoxRetry);
            else UILobby.Tell(ErrorInfo.TextOf((int)Problem.MatchOver), StopRetry);
        }
        else if (mode is GamePlayMode.UNIONMATCH or GamePlayMode.SINGLEARENA)
            UILobby.Tell(Localization.TimeoutAndNeedRetryTips, () => EnterOrRetry(mode), Localization.MsgBoxRetry, byHand: true);
    }

    /// <summary>Gives up and goes back to the lobby.</summary>
    public static void StopRetry()
    {
        if (InGameScene.Inst is { } match) match.BackToLobby();
        else UILobby.Current?.GoHome(true);
    }
}
