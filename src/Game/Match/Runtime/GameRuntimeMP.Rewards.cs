using GameMessages;

namespace Game;

// What is asked for when a match is over.
public static partial class GameRuntimeMP
{
    /// <summary>Asks for the rewards, then for what each mode shows with them.</summary>
    public static void RequestGameRewards(GamePlayMode playMode, VoidCallback? onSuccess, VoidCallback? OnFailure)
    {
        // The answer is this match's, also when it comes late.
        PlayedMatch match = Match;
        GameHttpManager.Inst?.Send(new HttpRequestGameRewards(), answer => match.GameRewards = answer,
            () => OnGameRewards(playMode, onSuccess, OnFailure), OnFailure);
    }

    static void OnGameRewards(GamePlayMode mode, VoidCallback? onSuccess, VoidCallback? onFailure)
    {
        SpecialGameType special = Mode.SpecialType;
        Debugger.Log($"OnGameRewards playMode:{mode} spec:{special}");
        if (Has(Trait.Pays)) TakeRewards(GameRewards);
        if (mode == GamePlayMode.TEAM) TeamPlayagainMgr.Inst?.SetReplayKey(GameRewards?.teamReplayKey ?? "", false);
        if (mode == GamePlayMode.BIOHAZARD) LocalPlayerDatabase.RefreshBioInfo();
        if (mode == GamePlayMode.MESS) LocalPlayerDatabase.RefreshSkillMessInfo(onSuccess, onFailure);
        else if (SingleBattleRoyaleMode) LocalPlayerDatabase.RefreshMessInfo(1, onSuccess, onFailure);
        else if (Mode.HasAwards && !IsCustomRoom) LocalPlayerDatabase.RefreshGamePlayAward(mode, (int)special, onSuccess, onFailure);
        else onSuccess?.Invoke();
        if (Has(Trait.Pays)) TryPreloadData();
    }

    /// <summary>The lobby shows the coins and the chest that were won.</summary>
    internal static void TakeRewards(HttpResponseGameRewards? rewards)
    {
        if (rewards?.box is { boxPosition: not -1 } box) LocalPlayerDatabase.BoxID = box.boxID;
        if (rewards?.rewardCoins > 0) LocalPlayerDatabase.CoinFly = true;
    }

    /// <summary>Asks for what the results and the lobby are about to want.</summary>
    public static void TryPreloadData()
    {
        if (GamePreloadManager.Inst is not { DisablePreload: false } ahead) return;
        if (!BattleRoyaleMode)
        {
            if (LocalPlayerDatabase.BoxID > 0) ahead.Preload(new HttpRequestBoxList(), 60, 1);
            if (LocalPlayerDatabase.DailyMedalsInfo is not { dailyMedalNum: >= PTokenIconNew.MedalTotal }) ahead.Preload(new HttpRequestDailyMedalAward(), 60, 1);
        }
        ahead.Preload(new HttpRequestRoyaleTaskInfo(), 30, 1);
    }
}
