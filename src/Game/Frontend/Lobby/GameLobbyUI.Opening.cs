using System.Collections;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What the player sees first, and what runs while the lobby is shown.
public partial class GameLobbyUI
{
    const int c_FramesToCome = 3;
    const float c_AppearSeconds = .2f;

    void DoStart()
    {
        OnPlayerInfoChanged();
        if (GameRuntimeSP.m_RetryJoinFree)
        {
            EnterMainGame.Inst?.ShowLoadingPage();
            GameRuntimeSP.m_RetryJoinFree = false;
            OnStartGameClicked();
            return;
        }
        TryContinueLostMatch(() => TryGradeSummary(OpenFirstPage));
        if (m_TeamNameCache.Count > 0) TryShowFriendshipChange([.. m_TeamNameCache.Keys], [.. m_TeamNameCache.Values]);
        m_TeamNameCache.Clear();
        RefreshFollowList();
        RefreshBoxList();
        RefreshMailParcel(CheckMailStatus);
        this.StartRoutine(ShowHome(mLobbyHome?.Owner.Get<CanvasGroup>()));
        UpdateSettings();
        RecoverSoonExpiredList();
        GetGps();
        ValidateLocalOwned();
        this.Every(5, 30, TimerHeartbeat);
        this.Every(1, 1, CheckUIStatus);
        new UIScope(this).Poll(5, c_ContestInterval, ChechUnionMatchState);
        StatisticsReport.Inst?.LossStat("GameLobbyUI");
        StatisticsReport.Inst?.ActiveStat("GameLobbyUI");
        TryShowNoviceImproves();
        CursorUtility.visible = true;
    }

    /// <summary>The home's parts come within its first frames; the player sees it with all of them.</summary>
    static IEnumerator ShowHome(CanvasGroup? home)
    {
        home?.Alpha = 0;
        for (int frame = 0; frame < c_FramesToCome; frame++) yield return null;
        LoadingGameTips.Inst?.HideAndDestroy();
        home?.FadeTo(1, c_AppearSeconds);
    }

    /// <summary>After the login a match that still runs, after a match the page that it was started from; otherwise the home with its notices.</summary>
    void OpenFirstPage()
    {
        // Who has left a team's match is free for other invitations. The servers keep the seat, and the team's page leads back to it.
        if (GameRuntimeMP.BackLobbyWhileGaming) TeamplayRoomContext.GiveWay();
        bool returns = GameRuntimeMP.Has(Trait.Returns) && MayReturn;
        if (GameRuntimeMP.LoadFromLoading)
        {
            DataAnalytics.PageEnd("Loading");
            GameRuntimeMP.LoadFromLoading = false;
            TryContinueIngame(GamePlayMode.NONE, TryPopupDialogs, OnAutoStartGame, OnAutoMatch, TryPopupDialogs, TryPopupDialogs, SpecialGameType.DEFAULT);
        }
        else if (GameRuntimeMP.UnionMatchMode || GameRuntimeMP.WitnessMode && GameRuntimeMP.RemainPageType.Contains(OpenModuleType.UnionMatchRoom))
            TryGoToUnionMatchRoomPage(TryPopupDialogs);
        else if (GameRuntimeMP.ComeBackCustomRoom)
        {
            PlayedMatch.Current.ComeBackCustomRoom = false;
            JumpModuleManager.Inst?.JumpModule(OpenModuleType.CustomRoomList, onClose: TryPopupDialogs);
        }
        else if (GameRuntimeMP.TeamBattleRoyaleMode) ComeBackFromTeamBattleRoyale(returns);
        else if (GameRuntimeMP.WitnessMode || GameRuntimeMP.IsCustomRoom) TryPopupDialogs();
        else if (returns) TryGoToMessPage(TryPopupDialogs, null);
        else if (GameRuntimeMP.SingleMode) TryGoToPotentialFriends(GoOnInMode);
        else if (GameRuntimeMP.TeamMode && !GameRuntimeMP.BackLobbyWhileGaming) TryGoToTeamPage(TeamplayRoomContext.instance, 0, TryPopupDialogs);
        else if (GameRuntimeMP.JackpotMode) TryGoToJackpotPage(TryPopupDialogs);
        else if (GameRuntimeMP.SingleArenaMode)
            JumpModuleManager.Inst?.JumpModule(OpenModuleType.MoreGameMode, TryPopupDialogs, static () =>
                MoreGameMode.Inst?.BackToMode(GamePlayMode.SINGLEARENA, null));
        else TryPopupDialogs();
    }

    /// <summary>Where the results begin no other match, the mode's page does.</summary>
    void GoOnInMode()
    {
        if (GameRuntimeMP.Mode is { Again: Again.None, Module: not OpenModuleType.NoneType } && MayReturn) TryGoToMessPage(TryPopupDialogs, null);
        else TryPopupDialogs();
    }

    /// <summary>
    /// The match was played to its end, and its mode still lets the player in. A competition goes by the present grade and keeps its page open
    /// between the hours of play; its free play leads back there also when it is left early.
    /// </summary>
    static bool MayReturn
    {
        get
        {
            if (!GameRuntimeMP.IsOfficialCompetition) return !GameRuntimeMP.BackLobbyWhileGaming && PlayerInfo?.bestGrade >= GameRuntimeMP.Mode.UnlockGrade;
            if (GameRuntimeMP.BackLobbyWhileGaming && !GameRuntimeMP.SingleMode) return false;
            return PlayerInfo?.publicInfo.grade >= Settings?.officialCompetitionGrade && IsDuringActivity(Settings.OfficialCompetitionTime);
        }
    }

    void ComeBackFromTeamBattleRoyale(bool returns)
    {
        // The page may open later, when the mark is gone.
        bool toRoom = GameRuntimeMP.ComeBackTeamBRRoom;
        PlayedMatch.Current.ComeBackTeamBRRoom = false;
        if (!returns || !GameRuntimeMP.IsMember) TryPopupDialogs();
        else TryGoToMessPage(TryPopupDialogs, () =>
        {
            if (toRoom) TryGoToTeamPage(TeamBRRoomContext.instance, 1, null);
        });
    }

    /// <summary>The variant of the last match.</summary>
    static SpecialGameType Variant => GameRuntimeMP.ResponseStartGame?.specType ?? SpecialGameType.DEFAULT;

    // The programme for novices, and the presents for the first grades

    void TryShowNoviceImproves()
    {
        if (PlayerInfo?.bestGrade >= 1 && IsDuringActivity(Settings?.noviceNew) && ResourcePrefabsManager.IsBuilt(OpenModuleType.NoviceImprovesLogin))
            GameHttpManager.Inst?.Send(new HttpRequestNoviceImprovesBasicsData(), answer =>
            {
                if (answer.optedRid != 0) TryRequestNewPlayerAwards();
                else JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.NoviceImprovesLogin, TryRequestNewPlayerAwards);
            }, null, TryRequestNewPlayerAwards);
        else TryRequestNewPlayerAwards();
    }

    void TryRequestNewPlayerAwards()
    {
        int? grade = PlayerInfo?.publicInfo?.grade;
        // One match can leap over the very grade of a present.
        bool due = grade is >= 2 and <= 9 && !IsSkinOwned(LobbyFirstRewardUI.SkinID)
            || grade is >= 5 and <= 9 && !IsPendantOwned(LobbyFirstRewardUI.HangWidgetID);
        if (!due) return;
        GameHttpManager.Inst?.Send(new HttpRequestNewPlayerReward(), static answer =>
        {
            if (answer.rewardTypeId == 0) return;
            JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.LobbyFirstReward);
            UILobby.Current?.CurrentPopup()?.Owner.Get<LobbyFirstRewardUI>()?.type = answer.rewardTypeId;
        });
    }
}
