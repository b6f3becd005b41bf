using GameMessages;

namespace Game;

/// <summary>Fills the words of the older book of memories, which stand in its template.</summary>
public static class AniversaryMemoirs
{
    const int c_ManyFlowers = 10;

    /// <summary>What stands in the gaps of each page.</summary>
    public static object[][] Figures(AniversaryHisData data)
    {
        string friend = StringUtility.AsText(data.bestFriend);
        bool flowers = Math.Min(data.receiveFlowerFriendCount, data.receiveFlowerCount) >= c_ManyFlowers;
        return
        [
            [StringUtility.FormatAmount(data.totalUser), (int)data.totalLengthByEarth, StringUtility.FormatAmount(data.maxDau)],
            [
                $"<color=\"#BE4050FF\">{StringUtility.AsText(data.name)}:</color>", UITimeText.FormatYearMonthDayDate(data.createTime),
                $"{data.maxGrade}  &  {data.maxBattleRoyaleGrade}",
            ],
            [data.maxLength, data.allKill, data.lifeGoldNum, data.continueKill],
            [data.lifeBestTimes, data.teamPlayBestTimes, data.singleBattleRoyaleWinTimes, data.lifeKillNpcBossNum],
            [data.visitCount, friend, StringUtility.AsText(data.mostGiftFriend)],
            [
                flowers ? data.receiveFlowerFriendCount : 0, data.receiveFlowerCount, data.receiveFlowerFromOppositeSexCount, friend,
                data.sendTotalFriendCount, data.sendFlowerCount,
            ],
            [data.skinCount, data.ornamentCount, data.dressCount],
            [UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now), data.alongDays],
        ];
    }

    /// <summary>Bars cut the words into parts, and a part with a figure that is 0 or empty is left out. The page is empty if no figure is left.</summary>
    public static string Fill(string words, object[] figures)
    {
        string[] parts = words.Split('|');
        if (parts.Length > 1)
            parts = Array.FindAll(parts, part => !figures.Index().Any(figure => figure.Item is 0 or "" && part.Contains($"{{{figure.Index}}}")));
        return Array.Exists(parts, static part => part.Contains('{'))
            ? StringUtility.Format(string.Concat(parts), Array.ConvertAll(figures, static object (figure) => $"<color=\"#f7874d\">{figure}</color>")) : "";
    }
}
