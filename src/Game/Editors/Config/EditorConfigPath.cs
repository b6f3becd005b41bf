namespace Game;

/// <summary>Where the editors write, and the fixed values that the config maker gives its rows. The terms are in <see cref="Term"/>.</summary>
[OutlivesLogin]
public static class EditorConfigPath
{
    public const string m_server_head_box = "head_box", m_server_bubble_box = "bubble_box",
        m_server_head_icon = "head_icon", m_server_rshop_item = "rshop_item";
    public const string csv = ".csv";

    /// <summary>Empty, or ending in a slash. A folder that isn't a full path lies in the user's data folder.</summary>
    public static string m_ServerConfigPath = "";

    /// <summary>Laid out as a bundle, ready to be published.</summary>
    public static string UpdateFolder => Path.Combine(Files.Home, "made/update");
    public static string m_ClientConfigPath => UpdateFolder + "/tables/";

    public static string AsFolder(string typed) => typed.Replace('\\', '/') is { Length: > 0 } folder && !folder.EndsWith('/') ? folder + "/"
        : typed.Replace('\\', '/');

    public static string GetDropItemFrame(int quality) => quality switch { 1 => "GreenFrame", 3 => "PurpleFrame", 4 => "OrangeFrame", _ => "" };

    /// <summary>Empty for a skill that no pendant is meant to have.</summary>
    public static string GetHangWidgetTipsBySkill(int skillID)
    {
        const string Green = "#36b000", Purple = "#c05eff", Orange = "#ff7e00";
        return skillID switch
        {
            201901 => Tip(19, "每次击杀，额外获得", Green, "50", "长度"),
            201902 => Tip(48, "每次击杀，额外获得", Purple, "100", "长度"),
            201903 => Tip(240, "每次击杀，额外获得", Orange, "200", "长度"),
            202101 => Tip(19, "吃糖效率增加", Green, "3%"),
            202102 => Tip(48, "吃静态糖豆效率增加", Purple, "6%"),
            202103 => Tip(240, "吃糖效率增加", Orange, "9%"),
            202201 => Tip(19, "复活额外保留", Green, "200", "长度"),
            202202 => Tip(48, "复活额外保留", Purple, "400", "长度"),
            202203 => Tip(240, "复活额外保留", Orange, "600", "长度"),
            202301 => Tip(19, "吃冰淇淋效果增加", Green, "100%"),
            202302 => Tip(48, "吃冰淇淋效果增加", Purple, "200%"),
            202303 => Tip(240, "吃冰淇淋效果增加", Orange, "300%"),
            262022 => Tip(48, "大冒险中携带技能上限+", Purple, "2"),
            262032 => Tip(48, "大冒险中初始技能+", Purple, "2"),
            262033 => Tip(240, "大冒险中初始技能+", Purple, "3"),
            _ => "",
        };

        static string Tip(int charm, string before, string color, string amount, string after = "") =>
            $"装扮值+{charm}<br>{before}<color={color}>{amount}</color>{after}。" + charm switch { 19 => Renewal(60), 48 => Renewal(100), _ => "" };

        static string Renewal(int diamonds) => $"<br>(续费7天仅需{diamonds}钻石)";
    }

    /// <summary>How the random shop sells a skin's pieces: three lots for coins, three for diamonds, and a rare one.</summary>
    public static void GetRSkinsData(rshop_item_Info row, int index, int quality)
    {
        if (quality is not (1 or 3 or 4)) return;
        bool best = quality == 4;
        row.owned_max = quality switch { 1 => 400, 3 => 1000, _ => 2000 };
        if (index is < 0 or > 6) return;
        float coins = best ? 500 : 250, diamonds = best ? 1.5f : .8f;
        (row.weight, row.price, row.price_rate, row.count, row.count_weight) = index switch
        {
            0 => Lot(10000, [coins], [1], best ? "10_20" : "20_30", "7_4"),
            1 => Lot(800, [coins, best ? 440 : 220], [1, 99], "50"),
            2 => Lot(250, [coins, best ? 425 : 212.5f], [1, 99], "100"),
            3 => Lot(10000, [diamonds, best ? 1 : .6f], [0, 99], "75"),
            4 => Lot(6000, [diamonds, best ? .8f : .5f], [0, 99], "150"),
            5 => Lot(2000, [diamonds, best ? .7f : .45f], [0, 99], "300"),
            _ => (20, [diamonds], [1], "30_60_200", "15_5_1"),
        };
        row.weight2 = index == 6 && quality > 1 ? row.owned_max : 200;

        (int, float[], int[], string, string) Lot(int weight, float[] prices, int[] rates, string count, string chances = "100") =>
            (weight / quality switch { 1 => 1, 3 => 2, _ => 10 }, prices, rates, count, chances);
    }
}
