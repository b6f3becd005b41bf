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
        new("paid", () => MakeUp(rapid: false)) { MadeUp = true },
        new("rapid", () =>
        {
            MakeUp(rapid: true);
            GoToTaskView();
        }) { MadeUp = true },
        new("guide", () => NewPlayerGuideManager.ClearMark([GuideType.PToken_Start])) { MadeUp = true },
    ];

    void IExample.ShowExample() => RefreshPTokenInfosNew(RefreshLevelUI);

    void MakeUp(bool rapid)
    {
        HttpResponsePTokenInfosNew pass = MyPTokenInfosNew!;
        (pass.isPay, pass.isRapidly) = (true, rapid);
        pass.speRecv = [.. PTokenAwardTableInfoNew.OfSeason.Where(row => pass.norRecv.Contains(row.Level))
            .SelectMany(static row => row.PayAward.Select(award => new PTokenRecv { lvl = row.Level, dropId = award.itemID }))];
        foreach (SeasonMark seen in (SeasonMark[])[SeasonMark.PassBadge, SeasonMark.RapidBadge, SeasonMark.BoxOpened, SeasonMark.AwardsUnlocked]) seen.Set();
        RefreshUIs();
    }
}
