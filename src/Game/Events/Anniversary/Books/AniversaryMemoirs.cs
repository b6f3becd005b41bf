using GameMessages;

namespace Game;

/// <summary>The words of the older book of memories.</summary>
public static class AniversaryMemoirs
{
    /// <summary>The texts of its eight pages. One with nothing to tell is empty.</summary>
    public static string[] Write(AniversaryHisData data) =>
    [
        $"累计已有{Mark(StringUtility.FormatAmount(data.totalUser))}位蛇宝一起前行\n所有蛇宝长度加起来可绕地球{Mark((int)data.totalLengthByEarth)}圈\n\n"
            + $"在最热闹的一天里\n总共有{Mark(StringUtility.FormatAmount(data.maxDau))}位蛇宝在这天欢聚一堂！",

        $"Hi~<color=\"#BE4050FF\">{StringUtility.AsText(data.name ?? "")}:</color>\n与你第一次相识，是在{Mark(UITimeText.FormatYearMonthDayDate(data.createTime))}\n"
            + $"彼时，我们共同埋下缘分的种子\n\n{Mark($"{data.maxGrade}  &  {data.maxBattleRoyaleGrade}")}\n是你历史达到的最高段位&阶位\n这份荣耀，值得我们共同守护。",

        Line(data.maxLength, "历史最长{0}米\n") + Line(data.allKill, "总击杀{0}次\n") + Line(data.lifeGoldNum, "累计获得{0}枚金牌\n")
            + Line(data.continueKill, "最多连杀{0}次\n"),

        Line(data.lifeBestTimes, "自由战全场最佳{0}次\n") + Line(data.teamPlayBestTimes, "团战队内最佳次数{0}次\n")
            + Line(data.singleBattleRoyaleWinTimes, "海底大冒险吃鸡{0}次\n") + Line(data.lifeKillNpcBossNum, "累计击杀魔王{0}次\n"),

        Line(data.visitCount, "空间的总访客数为{0}位！\n") + Line(data.bestFriend, "{0}\n是否是你最中意的那个ta呢？\n你与ta的亲密度是最高的！\n")
            + Line(data.mostGiftFriend, "{0}\n是送你礼物最多的朋友\n记得给他回赠上一份礼物哦~~"),

        Flowers(data),

        Line(data.skinCount, "{0}个皮肤\n") + Line(data.ornamentCount, "{0}个挂件\n") + Line(data.dressCount, "{0}个饰品") is { Length: > 0 } looks
            ? "累计拥有" + looks : "",

        $"截止至{Mark(UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now))}\n与你共同走过了{Mark(data.alongDays)}天\n 今后的时光\n 让《Tarnvale》与你共同培育这份缘分！",
    ];

    static string Flowers(AniversaryHisData data)
    {
        string received = data is { receiveFlowerFriendCount: > 9, receiveFlowerCount: > 9 }
            ? $"回想过去\n总共有{Mark(data.receiveFlowerFriendCount)}个人给你送了{Mark(data.receiveFlowerCount)}朵花\n" : "";
        string more = Line(data.receiveFlowerFromOppositeSexCount, "有{0}名异性给你送了花\n") + Line(data.bestFriend, "\n{0}，\n是和你最亲密的那个ta\n")
            + (data is { sendTotalFriendCount: > 0, sendFlowerCount: > 0 } ? $"总共给{Mark(data.sendTotalFriendCount)}人送了{Mark(data.sendFlowerCount)}朵花。" : "");
        return received + more == "" ? "" : $"{received}\n偶然的遇见，是我们最美丽的意外， \n{more}";
    }

    static string Mark(object value) => $"<color=\"#f7874d\">{value}</color>";
    static string Line(int count, string format) => count > 0 ? StringUtility.Format(format, Mark(count)) : "";
    static string Line(string? name, string format) => string.IsNullOrEmpty(name) ? "" : StringUtility.Format(format, Mark(StringUtility.AsText(name)));
}
