/*
 * Plays a gem battle from its tile to the next match. The player is handed 40 gems so that its
 * team's countdown starts, and the match then ends by itself after Gems.HoldSeconds. The result
 * page is checked twice, first as the server sent it and then with a made-up tie. "Play again"
 * must lead to a match with nothing carried over.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class GemMatchTests() : ModeMatchTest(OpenModuleType.GemBattleModeIntro)
{
    [Fact]
    public void From_its_tile_a_team_that_holds_its_gems_wins_and_plays_again()
    {
        int gold = LocalPlayerDatabase.PlayerInfo!.gold;
        OpenTile("gems");
        Press("Ok", Top<ModeRulesUI>().Owner);
        Press("Start", Top<GamePlayIntroUI>().Owner);
        UntilPlaying();
        ChangeAccount(_ => Own.Set(ParamKey.GemCount, 40));
        Until("the countdown runs", () => InGameGemBattleRankUI.Inst!.TheWiningGroup == Own.Team, 1);
        CutLinks();
        Wait(.5);
        // This one press is what SkillsUsed counts in the result below.
        Type(Key.Q);

        InGameCommonSlogans banners = InGameCommonSlogans.Inst!;
        banners.TryAddToQueue(new() { wordID = 70030, paramList = ["5", Own.Name.name] });
        Step(2);
        // Teams are numbered from 1, so team 1 takes the first name.
        Assert.Equal(new[] { "BlueSpills", "RedSpills", "YellowSpills" }[Own.Team - 1], Assert.Single(banners.m_EffectPos.Children).Name);

        InGameGemBattleOver end = Top<InGameGemBattleOver>(Gems.HoldSeconds + 4);
        Settle();
        Assert.Equal((InGameGemBattleOver.Outcome.Won, 3, 1), (end.m_WinSt.State, end.Owner.GetAllBelow<InGameGemOverRankItem>().Count, Own.Tally.SkillsUsed));
        Assert.Equal(2, end.Owner.GetAllBelow<InGameGemOverRankItem>().Count(static row => row.m_FreeFlowerBtn.Owner.Active && !row.m_StateBtns.Active));
        string team = LocalResources.TeamLocalTable.Get(Own.Team).Name;
        // Mates may have found one more.
        Assert.Matches($"^{team}以4[0-9]颗宝石获胜$", end.m_Winner.Value);
        Looks.AssertRight(end.Owner, Device, () => Wait(.5));
        // Of equals it names the one that the arena has named.
        foreach (NameInfo name in GameRuntimeMP.GameOver!.allNameInfos) name.reservedParams = [new() { key = (int)ParamKey.GemCount, value = 1 }];
        // With one gem for each player a team of three has 3, like the others, and the text must
        // go by length.
        end.ShowResult();
        Assert.Equal($"同为3颗，{team}更长获胜", end.m_Winner.Value);
        ChangeAccount(me => Assert.Equal(gold + GameRuntimeMP.GameRewards!.rewardCoins, me.info.gold));

        Press("PlayAgainBtn");
        UntilPlaying();
        Assert.Equal((0, false), (Mine.Carried(Own), Match.IsOver));
    }
}
