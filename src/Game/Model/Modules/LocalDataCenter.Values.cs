/*
 * Turns ids, grades, qualities and award strings into the names, colours, prices and numbers that
 * screens show. Nothing is stored here: each call reads the resource tables, the settings or the
 * player's record afresh. Input that is missing or unknown mostly ends in a default, such as 0,
 * green or an empty list. Awards pass through two steps, since string2ItemInfos parses them and
 * WithGift can then put a gift before them.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What grades, qualities, items and awards look like or are worth.
public static partial class LocalDataCenter
{
    /// <summary>
    /// Without a player's record GetParam gives 0, so the grade for a score of 0 is looked up.
    /// </summary>
    public static BattleRoyaleGradeInfo? GetMyBRGrade() => LocalResources.GetBRGradeInfo(GetParam(PlayerInfo?.publicInfo, PublicParamType.BattleRoyaleScores));

    /// <summary>Half during the event of chests.</summary>
    public static float GetRealCostDiamond(BoxInfo info) => info.OpenCostDiamond * (IsDuringActivity(Settings?.boxTime) ? .5f : 1);

    public static string GetGradeString(int grade)
    {
        // The step comes with the grade: a star of 2 gives the name, then 2, then the localized
        // star, while 0 leaves the bare name.
        string name = LocalResources.GetGradeInfo(grade, out GradeMappingInfo step).Name;
        return step.Star == 0 ? name : $"{name}{step.Star}{Localization.Star}";
    }

    /// <summary>
    /// Quality 0 and any number outside 1 to 3 is green.
    /// </summary>
    public static Color GetColor(int quality) => quality switch
    {
        1 => QUALITY_COLOR_BLUE,
        2 => QUALITY_COLOR_PURPLE,
        3 => QUALITY_COLOR_ORANGE,
        _ => QUALITY_COLOR_GREEN,
    };

    /// <summary>
    /// The results fit GetColor: 2 is purple and 3 orange there. Any other frame, also null, gives
    /// 0 and so green.
    /// </summary>
    public static int DropItemFrameToQuality(string? frame) => frame switch { "PurpleFrame" => 2, "OrangeFrame" => 3, _ => 0 };

    public static string GetLuckyThemeItemName(int luckyToyID)
    {
        // Missing settings count as not examined.
        bool examined = Settings?.examineStatus == true;
        if (luckyToyID == 2) return StringUtility.Format(examined ? Localization.BuyMoreTipNew : Localization.BuyMoreTip, Localization.HangWidget);
        // Only id 1 has a separate skin text for the examined state; other ids keep the usual one.
        return luckyToyID == 1 && examined ? Localization.BuyMoreTipNewSkin : Localization.BuyMoreTipSkin;
    }

    /// <summary>The dress value of an item, which tables call charm.</summary>
    public static int GetCharmValue(int itemID) => LocalResources.DropItemTable.Find(itemID) is not { } item ? 0 : item.Type switch
    {
        DropItemType.Skin or DropItemType.Cloth => LocalResources.SkinTable.Find(item.TypeId)?.Charm,
        DropItemType.Decoration => LocalResources.DecorationTable.Find(item.TypeId)?.Charm,
        DropItemType.HangWidget => LocalResources.HangWidgetTable.Find(item.TypeId)?.Charm,
        DropItemType.TailPipe => LocalResources.m_TailPipeTable.Find(item.TypeId)?.Charm,
        DropItemType.Wings => LocalResources.m_WingsTable.Find(item.TypeId)?.Charm,
        DropItemType.IconBox => LocalResources.m_HeadBoxTable.Find(item.TypeId)?.Charm,
        DropItemType.BubbleBox => LocalResources.BubbleBoxTable.Find(item.TypeId)?.Charm,
        DropItemType.Body => LocalResources.BodyTable.Find(item.TypeId)?.Charm,
        _ => null,
    } ?? 0;

    /// <summary>Reads awards written as an item's id, a star and a number.</summary>
    public static ItemInfo[]? string2ItemInfos(string[]? rewards) => rewards is not { Length: > 0 } ? null : Array.ConvertAll(rewards, static reward =>
    {
        // "12*3" becomes item 12 with a count of 3.
        string[] parts = reward.Split('*');
        return new ItemInfo { itemID = Number(parts[0]), itemCount = Number(parts.At(1)) };
    });

    /// <summary>Rewards that a present to give away comes with, which leads the list.</summary>
    public static ItemInfo[] WithGift(int giftID, ItemInfo[]? rewards) =>
        LocalResources.DropItemTable.Find(item => item.Type == DropItemType.Gift && item.TypeId == giftID) is { } gift
            ? [new() { itemID = gift.Id, itemCount = 1 }, .. rewards ?? []] : rewards ?? [];

    /// <summary>
    /// Text that is null, no number or too large for an int counts as 0, so one bad award doesn't
    /// stop the others from being read.
    /// </summary>
    static int Number(string? text) => int.TryParse(text, out int number) ? number : 0;

    /// <summary>The number under which tables keep a sub-mode.</summary>
    public static int SubMode2CsvMode(int subMode) => (SubMode)subMode switch
    {
        SubMode.IN_CUSTOM_ROOM => 90,
        SubMode.CUSTOM_SINGLE => GameRuntimeMP.CUSTOM_ROOM_GRADE,
        SubMode.CUSTOM_TEAM => GameRuntimeMP.CUSTOM_TEAM_ROOM_GRADE,
        _ => 0,
    };
}
