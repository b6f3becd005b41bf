/*
 * Opens the page of each listed module while chosen messages are answered bare, then walks through
 * its tabs. Apart from the wait for the page there is no assertion: an error written to the log is
 * what fails the test, through EngineTest.
 */
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Festivals whose servers answer without any lists.</summary>
public class EmptyAnswerTests() : FestivalTest("CampAgainst")
{
    /// <summary>
    /// Each row names a module and the numbers of the messages that its page has to survive without
    /// lists. A new page needs its own row.
    /// </summary>
    [Theory]
    [InlineData(OpenModuleType.CampAgainst, 31320, 31321)]
    [InlineData(OpenModuleType.AniversatyPuzzle, 31220)]
    [InlineData(OpenModuleType.SpringActivity, 30190)]
    [InlineData(OpenModuleType.DailyCollectWord, 30190)]
    [InlineData(OpenModuleType.TimeLimitedTask, 30689, 30692)]
    [InlineData(OpenModuleType.ExchangeTask, 30687, 30691)]
    [InlineData(OpenModuleType.DoubleSevenDayActivity, 30860)]
    [InlineData(OpenModuleType.GroupBuy2Activity, 30963)]
    [InlineData(OpenModuleType.AniversatyQNA, 31223)]
    [InlineData(OpenModuleType.NationalDayActivity, 31220, 31223, 31228)]
    [InlineData(OpenModuleType.NationalDayMicroPay, 31225, 30687)]
    [InlineData(OpenModuleType.DogTribute, 30671)]
    [InlineData(OpenModuleType.DogAward, 30671, 30673)]
    [InlineData(OpenModuleType.AniversatyGift, 31228)]
    [InlineData(OpenModuleType.GroupBuy, 30683)]
    [InlineData(OpenModuleType.BackFlowActivity, 30689, 30830, 30833, 30835)]
    [InlineData(OpenModuleType.AniversaryActivities, 31279)]
    [InlineData(OpenModuleType.AniversaryLuckyDraw, 31272, 31279)]
    [InlineData(OpenModuleType.AniversatyLotteryDrawActivity, 31266)]
    [InlineData(OpenModuleType.AniversatySkinResaleActivity, 31260, 31264, 31265)]
    [InlineData(OpenModuleType.AniversaryHistory, 31271)]
    [InlineData(OpenModuleType.Aniversaty3EntryPage, 31279)]
    [InlineData(OpenModuleType.UnlimitGamePlayIntro, 31279)]
    public void Its_page_opens_all_the_same(OpenModuleType module, params int[] messages)
    {
        // The name of the enum member serves as the name of the stage, so the two have to agree.
        TurnTo($"{module}");
        EnterLobby();
        // The faults are set only after the lobby is entered, so the way there still gets full
        // answers.
        foreach (int message in messages) Servers.Faults[message] = new Fault(FaultKind.Bare);
        UILobbyElement home = Lobby.Top!;

        JumpModuleManager.Inst!.RequestAndJump(module);
        // What was on top before the jump is the only mark: anything else on top counts as the
        // page.
        Until("its page is open", () => Lobby.Top != home);
        Wait(1);
        foreach (UITabPage tabs in Lobby.Top!.Owner.GetAllBelow<UITabPage>())
            for (int i = 0; i < tabs.m_Buttons.Count; i++)
            {
                // A tab may fill itself only when it is selected, so each gets its turn and time
                // for answers.
                tabs.SetSelectedTabIndex(i);
                Wait(.5);
            }
    }
}
