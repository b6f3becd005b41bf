/*
 * Lists states in which the page can be seen alone, reached by moving to a tab or an award. The
 * paid and rapid ones first go through MakeUp, which rewrites the loaded pass, so that must not be
 * null, and then redraws the page.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The page seen alone.
public partial class PTokenPanelNew : IExample
{
    IEnumerable<ExampleState> IExample.States =>
    [
        new("tasks", GoToTaskView),
        new("prize", () => m_AwardPanel.GoToGreatPrize()),
        new("emotion", static () => Select(7)),
        new("coins", static () => Select(9)),
        new("pendant", static () => Select(22)),
        new("bonus", () => OnMedalActivityInfo(GoToTaskView), "Medals"),
        new("draw", GoToTaskView, nameof(OpenModuleType.PTokenActivities)),
        new("paid", () => MakeUp(rapid: false)) { MadeUp = true },
        new("rapid", () =>
        {
            MakeUp(rapid: true);
            GoToTaskView();
        }) { MadeUp = true },
    ];

    static void Select(int level)
    {
        if (PTokenAwardTableInfoNew.FindLevelConfig(level) is { } row) PTokenAwardPayItemNew.Select(row, row.PayAward[0]);
    }

    void MakeUp(bool rapid)
    {
        HttpResponsePTokenInfosNew pass = MyPTokenInfosNew!;
        (pass.isPay, pass.isRapidly, pass.extraExp) = (true, rapid, rapid ? 0 : pass.extraExp);
        // Marks the paid awards as received at just the levels in norRecv: with 1 and 2 there,
        // each PayAward item of those rows gets an entry.
        pass.speRecv = [.. PTokenAwardTableInfoNew.OfSeason.Where(row => pass.norRecv.Contains(row.Level))
            .SelectMany(static row => row.PayAward.Select(award => new PTokenRecv { lvl = row.Level, dropId = award.itemID }))];
        // Set before RefreshUIs, or m_Infos would find a paid pass with an unseen badge and start
        // the flight or the box.
        SeasonMark[] seen = [SeasonMark.PassBadge, SeasonMark.RapidBadge, SeasonMark.BoxOpened, SeasonMark.AwardsUnlocked, SeasonMark.ExclusiveTasksOpened];
        foreach (SeasonMark mark in seen) mark.Set();
        RefreshUIs();
    }
}
