/*
 * Plays two matches in a row and checks that their coins, the last grade and the last chest are
 * still the player's in the lobby, then again after a restart. PlayToResults takes one match from
 * its first frames to its last results page and returns the rewards left in GameRuntimeSP. The
 * test adds their coins to the gold it read before the first match. AssertOwned reads these
 * captured locals, so it may run only after both matches.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

// A few matches, and what they bring.
public partial class EveningTests
{
    [Fact]
    public void Matches_bring_coins_stars_and_chests_that_are_still_there_after_a_restart()
    {
        StartGame();
        int coins = LocalPlayerDatabase.PlayerInfo!.gold, grade = LocalPlayerDatabase.PlayerInfo.publicInfo.grade;
        Press("Free");
        coins += PlayToResults().rewardCoins;
        Press("ContinueButton");
        HttpResponseGameRewards last = PlayToResults();
        coins += last.rewardCoins;
        Press("GoBackLobbyButton");
        UntilLobby();
        AssertOwned();

        Restart();
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        AssertOwned();

        void AssertOwned()
        {
            Until("the home is there", () => GameLobbyUI.Inst?.mLobbyHome != null && LocalPlayerDatabase.BoxListInfo != null);
            Assert.Equal((coins, last.newGrade), (LocalPlayerDatabase.PlayerInfo!.gold, LocalPlayerDatabase.PlayerInfo.publicInfo.grade));
            Until("the coins are shown", () => Scenes.Find("Coins")?.Find("Amount")?.Get<Text>()?.Value.Replace(",", "") == $"{coins}");
            // Skipped when the last match gave no box or its position is -1. Otherwise the same
            // box must be listed at that position.
            if (last.box is { boxPosition: not -1 } box) Assert.Equal(box.boxID, LocalPlayerDatabase.FindOneBoxListInfo(box.boxPosition)?.boxID);
        }
    }

    /// <summary>From the start of a match to the last page of its results.</summary>
    HttpResponseGameRewards PlayToResults()
    {
        // Emptied first, so that what is returned below can't be the rewards of the match before.
        GameRuntimeSP.GameRewards = null;
        Until("the match runs", static () => InGameSummaryUI.Inst == null && PlayerController.Inst is { SlitherBody.Visible: true }, 5);
        InGameSceneSP.Inst!.Owner.Add<SteeringBot>();
        InGameSceneSP.Inst.ResetTimeLimit(60);
        // The limit is computed once at this call, from the time left, so ResetTimeLimit has to
        // come first.
        Until("the results are there", static () => InGameSummaryUI.Inst is { CurrentPage: not null }, InGameSceneSP.Inst.TimeLeft + 3);
        for (int page = 0; page < 4; page++)
        {
            // Four pages need three presses, as the first one is open already.
            if (page > 0) Press("RightButton");
            Until("the page has come to rest", static () => InGameSummaryUI.Inst!.CurrentPage!.ReadyShowNextButton, 6);
            Lobby.CurrentPopup()?.GoBack();
            Looks.AssertRight(Lobby.CurrentPage()!.Owner, Device, () => Wait(.5));
        }
        Assert.Contains(Scenes.GetAll<InGameOtherResultItem>(), static row => row.m_RoleID == LocalDataCenter.MyRoleID && row.m_Bg is { State: Whose.Own });
        return GameRuntimeSP.GameRewards!;
    }
}
