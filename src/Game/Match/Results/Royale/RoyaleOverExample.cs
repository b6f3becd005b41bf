/*
 * Feeds the end screen with a made-up result for the player. ShowExample only tells the match and
 * leaves the showing to the screen, while each state tells another match, calls ShowResult again
 * and moves to its page. Tell puts the result and the rewards into a newly begun PlayedMatch, from
 * which the screen gets its figures.
 */
using GameMessages;

namespace Game;

/// <summary>A battle royale that never was, for its end screen shown alone.</summary>
public class RoyaleOverExample : Component, IExample
{
    /// <summary>
    /// Set by Tell, so that ShowExample doesn't replace a match that a state has already told.
    /// </summary>
    bool m_Shown;

    InGameBattleRoyaleOver Screen => Owner.Get<InGameBattleRoyaleOver>()!;

    /// <summary>
    /// Places 5 and 17 lie on either side of the eight that have a badge.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("fifth", () => Replace(5, 3, page: 0)) { MadeUp = true }, new("far", () => Replace(17, 0, page: 0)) { MadeUp = true },
        new("grade", () => Replace(1, 6, page: 1)) { MadeUp = true }, new("beaten", () => Replace(12, 1, page: 1)) { MadeUp = true },
        new("watching", () => Replace(1, 4, page: 0, watching: true)) { MadeUp = true },
    ];

    public void ShowExample()
    {
        if (!m_Shown) Tell(1, 6, watching: false);
        LocalPlayerDatabase.RefreshDailyMedalInfoNew();
    }

    void Replace(int rank, int kills, int page, bool watching = false)
    {
        Tell(rank, kills, watching);
        Screen.ShowResult();
        if (page == 0 && !watching) return;
        // The first page is not waited for, and offers no way on.
        Screen.m_GameRankPage.Get<InGameSummaryPageUI>()!.m_ReadyShowNextButtonCallback = null;
        Screen.m_ContiueButton.SetActive(false);
        if (page > 0) Screen.GotoNextPage();
        // Who watches never leaves the first page, which has been shown already.
        if (watching) foreach (SceneObject part in (SceneObject[])[Screen.m_RankPage, Screen.m_Buttons]) part.SetActive(true);
    }

    void Tell(int rank, int kills, bool watching)
    {
        m_Shown = true;
        PlayerPublicInfo player = LocalPlayerDatabase.PlayerInfo!.publicInfo;
        // The place brings 60 or 12 points and each kill 2. First with 6 kills makes 72, twelfth
        // with 1 kill makes 14, so the new total is above the old one and the grade page has
        // something to count.
        int forPlace = rank == 1 ? 60 : 12;
        PlayedMatch match = PlayedMatch.Begin(GamePlayMode.BATTLEROYALE);
        match.WitnessMode = watching;
        match.BattleRoyaleOver = new RpcBattleRoyaleOver
        {
            rank = (ushort)rank, kill = kills, rankScores = forPlace, killScores = 2 * kills, achieves = rank == 1 ? [4, 1, 2] : kills > 2 ? [8] : [],
            nameInfo = new NameInfo { id = LocalDataCenter.MyRoleID, name = player.name, publicInfo = player },
        };
        match.GameRewards = new HttpResponseGameRewards
        {
            newGrade = player.grade, newBRScores = LocalDataCenter.GetParam(player, PublicParamType.BattleRoyaleScores) + forPlace + 2 * kills,
            BRUpgradeInfo = new UpGradeInfo { ids = [301], requireValues = [6] },
        };
    }
}
