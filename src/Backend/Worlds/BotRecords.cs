using Game;
using GameMessages;

namespace Backend;

/// <summary>The match records, titles and looks that bots have to show in their spaces. Skill goes from 0 to 100.</summary>
static class BotRecords
{
    /// <summary>More pendants than the worn one, and skins that have grown.</summary>
    public static void Collect(HttpResponsePlayerInfo info, uint roleID, int skill)
    {
        foreach (GameMessages.SkinInfo skin in info.skinsOwned) skin.level = 1 + People.Trait(roleID, $"level {skin.skinID}", 1 + skill / 25);
        info.pendants = [.. info.pendants.Concat(LocalResources.HangWidgetTable.Where(row => People.Trait(roleID, $"pendant {row.Id}", 400) < 20 + skill)
            .Select(static row => new PendantInfo { pendantID = row.Id, skillID = row.SkillID, expiredTimeStamp = ClientNeeds.Forever }))
            .DistinctBy(static pendant => pendant.pendantID)];
    }

    /// <summary>Figures of all modes, and further titles, of which the first are on show. What adds up follows from the career.</summary>
    public static void Achieve(HttpResponsePlayerInfo info, uint roleID, int skill, int career)
    {
        const int Places = 3;
        info.titles = [.. info.titles.Concat(LocalResources.TitleConfigsTable.Where(row => People.Trait(roleID, $"title {row.Id}", 150) < 15 + skill)
            .Select(static row => new TitleServerData { id = row.Id })).DistinctBy(static title => title.id)];
        info.showTitleIds = [.. Enumerable.Range(0, Places).Select(place => info.titles.ElementAtOrDefault(place)?.id ?? 0)];
        info.trophyCount = info.goldNum + info.silverNum + info.copperNum;
        (info.bestOverall, info.bestOverallProbability, info.topScorer) = (Figure("best", 2 * career), Share("best", 30), Figure("scorer", 3 * career));
        (info.teamplayWinningTimes, info.teamplayWinningProbability) = (Figure("team", 4 * career), 30 + Share("team", 40));
        (info.teamplayBestTimes, info.teamplayBestProbability) = (Figure("team's best", career), Share("team's best", 25));
        (info.jackpotWinningRatio, info.sugarBeanMostWin) = (Share("jackpot", 50) / 100.0, Figure("beans", 30 * skill) * 10);
        info.sugarBean = Figure("purse", skill * skill) * 50 + 3000;

        int Figure(string what, int least) => least + 1 + People.Trait(roleID, what, 20);
        int Share(string what, int most) => skill * most / 100 + 1 + People.Trait(roleID, $"share {what}", 8);
    }
}
