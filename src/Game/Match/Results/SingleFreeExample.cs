/*
 * Makes up a match of twenty players for the results screen on the same object. Play writes the
 * rankings and rewards into the static state of GameRuntimeSP, and PlayOnline also hands them to a
 * PlayedMatch, as if a server had sent them. The states on offer depend on which component the
 * object has: pages of the summary, changed grades, or other places.
 */
using GameMessages;

namespace Game;

/// <summary>A match that never was, for results that are shown alone.</summary>
public class SingleFreeExample : Component, IExample
{
    /// <summary>
    /// The own place counts from 0, so 2 is third. The computer players' ids are 900000 plus their
    /// place: 900000, 900001, then 900003 and on.
    /// </summary>
    const int c_Players = 20, c_OwnPlace = 2, c_FirstComputer = 900000, c_Skins = 8;

    static readonly string[] s_Pages = ["best", "analysis", "ranks"];

    /// <summary>As a match server would have told it.</summary>
    public bool m_Online;

    /// <summary>
    /// The first component found decides, in this order, and an object with none has no states. The
    /// summary's pages count from 1, so "best" is page 1.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
        Owner.Get<InGameSummaryUI>() is { } summary ? s_Pages.Select((name, i) => new ExampleState(name, () => summary.GotoPage(i + 1)))
        : Owner.Get<InGameSummaryGrade>() != null ?
        [
            Regrade("missed", static rewards => (rewards.newGrade, rewards.upgradeInfos[0].completed) = (rewards.newGrade - 1, false)),
            Regrade("down", static rewards => (rewards.newGrade, rewards.upgradeInfos[0].ids) = (rewards.newGrade - 2, [302])),
            Regrade("kept", static rewards => (rewards.newGrade, rewards.upgradeInfos[0].ids) = (rewards.newGrade - 1, [302])),
            Regrade("night", static rewards => rewards.gradeUpLockedInEvening = true),
        ]
        : Owner.Get<InGameSelfAnalysisUI>() != null ? [Place("first", 1), Place("sixth", 6), Place("far", 17)]
        : [];

    public void ShowExample()
    {
        if (m_Online) PlayOnline();
        else
        {
            // The match is begun before Play fills in its results, as in PlayOnline.
            PlayedMatch.Begin(new PlayedMatch { Mode = GameMode.Find(GamePlayMode.SINGLEFREE) });
            Play();
        }
    }

    /// <summary>Plays it in a mode like free play, as a match server would have told it.</summary>
    public static PlayedMatch PlayOnline(GamePlayMode mode = GamePlayMode.SINGLE, SpecialGameType variant = SpecialGameType.DEFAULT)
    {
        PlayedMatch match = PlayedMatch.Begin(mode, variant);
        uint[] players = Play();
        (match.GameOverRanks, match.GameOverSelfRank, match.GameRewards) =
            (GameRuntimeSP.GameOverRanks, GameRuntimeSP.GameOverSelfRank, GameRuntimeSP.GameRewards);
        match.GameOver = GameRuntimeSP.GameOver;
        // Needs Play to have run, since that registers the computer players whose names are looked
        // up here.
        match.GameOver.allNameInfos = [.. players.Select(static id => ILGameRuntimeSP.GetNameInfo(id)!.Copy())];
        // All that the tasks have reached counts as gained in this match.
        LocalPlayerDatabase.InGamePTokenTask = new();
        return match;
    }

    static uint[] Play()
    {
        // Removes the computer players of an earlier run before new ones are added.
        ILGameRuntimeSP.ClearAIList();
        uint[] players = [.. Enumerable.Range(0, c_Players)
            .Select(static place => place == c_OwnPlace ? LocalDataCenter.MyRoleID : (uint)(c_FirstComputer + place))];
        // The player's own place is skipped, as only computer players are registered. Skins repeat
        // after eight: player 8 has the first again, player 19 the fourth.
        for (int i = 0; i < players.Length; i++)
            if (i != c_OwnPlace)
                ILGameRuntimeSP.AddAIServerInfo(players[i], LocalResources.RandomNameTable[i].Name, (uint)LocalResources.SkinTable[i % c_Skins].Id, 0);
        // The player, at index 2, gets 4210 - 2 * 187 = 3836, the same as the length set below
        // with rank 3. Change these figures together.
        GameRuntimeSP.m_LengthRanks = new RpcRankSync { topRanks = Ranking(players, 4210, 187), totalPlayerNum = c_Players };
        GameRuntimeSP.m_EatRanks = [.. Ranking(players, 3806, 171)];
        // The first two players move to the end, which puts the player on top with 14 kills. From
        // index 14 on the score is 0.
        GameRuntimeSP.m_KillRanks = [.. Ranking([.. players.Skip(c_OwnPlace), .. players.Take(c_OwnPlace)], 14, 1)];
        GameRuntimeSP.m_DestroyRanks = [.. Ranking(players, 5120, 240)];
        GameRuntimeSP.RefreshRank();
        (GameRuntimeSP.m_Length, GameRuntimeSP.m_LengthRank, GameRuntimeSP.m_LengthCup) = (3836, 3, 2);
        LevelInfo level = LocalPlayerDatabase.PlayerInfo?.publicInfo?.levelInfo ?? new();
        LocalPlayerDatabase.RefreshDailyMedalInfoNew();
        int grade = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0;
        // Grade and level are each one above the stored ones, so that the screens have a rise to
        // show. Without a profile they start from 0 and an empty LevelInfo.
        GameRuntimeSP.GameRewards = new HttpResponseGameRewards
        {
            rewardCoins = 186, newGrade = grade + 1, box = new BoxItemInfo { boxPosition = 1, boxID = 1002 },
            addExp = 65, newLevelInfo = new LevelInfo { level = level.level + 1, curExp = 40, nextExp = 100 },
            upgradeInfos = [new UpGradeInfo { ids = [301], requireValues = [20], completed = true }],
            medalHisInfos =
            [
                new MedalHisInfo { medalType = 1, seasonAvg = 2210, seasonHis = 4800, his = 6120 },
                new MedalHisInfo { medalType = 2, seasonAvg = 1980, seasonHis = 3100, his = 5200 },
                new MedalHisInfo { medalType = 4, seasonAvg = 2640, seasonHis = 7300, his = 7300 },
                new MedalHisInfo { medalType = 3, seasonAvg = 4, seasonHis = 9, his = 11 },
            ],
        };
        return players;
    }

    /// <summary>
    /// Changes the current rewards in place and shows them again. With the grade + 1 that Play
    /// sets, "missed" and "kept" come back to the stored grade, and "down" ends one below it.
    /// </summary>
    ExampleState Regrade(string name, Action<HttpResponseGameRewards> change) => new(name, () =>
    {
        change(GameRuntimeSP.GameRewards!);
        Owner.Get<InGameSummaryGrade>()!.SetInfo(GameRuntimeSP.GameRewards);
    });

    ExampleState Place(string name, int place) => new(name, () =>
    {
        GameRuntimeSP.m_LengthRank = place;
        RpcGameOverSelfRank own = GameRuntimeSP.GameOverSelfRank;
        // A place that earns no cup clears the cups of all four rankings; otherwise they stay as
        // they are.
        if (GameRuntimeSP.Rank2Cup((byte)place, 1) == 0) own.lengthRank.cup = own.eatRank.cup = own.killRank.cup = own.destroyRank.cup = 0;
        Owner.GetBelow<InGameSummaryOver>()!.SetInfo(own);
    });

    /// <summary>
    /// Scores fall by one step per place and stop at 0, and the order of the ids is the ranking.
    /// </summary>
    static RankInfo[] Ranking(uint[] players, float best, float step) =>
        [.. players.Select((id, place) => new RankInfo { id = id, score = Math.Max(best - place * step, 0) })];
}
