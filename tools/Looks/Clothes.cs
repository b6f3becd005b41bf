/*
 * Builds the skins, bodies, items, store offers and icons of the clothes from the clothes table.
 * AddClothes goes through each row and its three stars, adds to the caller's lists and through Add
 * to the items, and has DrawGift and DrawCloth make the icons. Those put existing SVG parts
 * together with Drawing and write them with SaveIcon. The materials that all clothes share have to
 * be among s_Items before the call, or they get no channels.
 */
using System.Xml.Linq;
using Game;

namespace Tools.Looks;

// A cloth has a skin for each star, and of each of those one for every team.
static partial class LookTables
{
    const int c_Scale = 4201, c_Thread = 4221, c_Button = 4222, c_Gem = 4223, c_FirstTeamDigit = 4, c_GiftAfterMaterial = 10, c_ClothSkills = 700000;

    /// <summary>Ways to get a material: clothes' own store, the event that brings one cloth, and the store's shelf of goods.</summary>
    const int c_ClothStore = 9, c_ClothEvent = 20, c_GoodsStore = 21;
    const string c_ClothIcons = "content/art/clothes/icons";

    static readonly string[] s_Stars = ["一星", "二星", "三星"], s_TeamLooks = ["blue-team", "red-team", "gold-team"];

    /// <summary>By star: how many of the cloth's own material, then of those that all share.</summary>
    static readonly int[][] s_Needs = [[30, 10], [60, 20, 6], [90, 30, 12, 3]];

    sealed class ClothRow : IdBased
    {
        /// <summary>
        /// Look is part of the names of drawings, icons and the head's path, and ClothSkin reads
        /// its first letter, so it can't be empty. Body is the look of the skin without a team, Hat
        /// the name of a drawing.
        /// </summary>
        public string Look = "", Name = "", Body = "", Hat = "", MaterialName = "", MaterialIcon = "", Desc = "";
        public int Material, IsNew;

        /// <summary>Cells of the picture of all beans: what the cloth leaves behind.</summary>
        public int[] Beans = [];
    }

    static void AddClothes(List<SkinInfo> skins, List<BodyInfo> bodies)
    {
        List<ClothRow> rows = Read<ClothRow>("clothes");
        List<ClothStoreInfo> offers = [];
        foreach (ClothRow row in rows)
        {
            Add(row.Material, DropItemType.ClothMaterial, row.MaterialName, row.MaterialIcon, 3, row.Id, $"召唤{row.Name}的材料");
            // The gift's id is the material's plus 10, so that number has to be free.
            Add(row.Material + c_GiftAfterMaterial, DropItemType.ClothGift, row.Name + "礼包", $"cloth-{row.Look}-gift", 3, row.Id, $"里面有召唤{row.Name}的材料");
            DrawGift(row);
            for (int star = 1; star <= s_Stars.Length; star++)
            {
                int id = row.Id * 10 + star;
                // Teams follow the stars' digits: cloth 50 has 504 to 506 for one star, 507 to 509
                // for two and 510 to 512 for three. The last three reach into the next ten, so ids
                // of clothes have to be at least two apart.
                int[] teams = [.. Enumerable.Range(row.Id * 10 + c_FirstTeamDigit + (star - 1) * s_TeamLooks.Length, s_TeamLooks.Length)];
                // The skin without a team comes first, then blue, red and gold.
                foreach ((int skin, string look) in teams.Zip(s_TeamLooks).Prepend((id, row.Body)))
                {
                    // Only the skin without a team lists the others; theirs stay empty.
                    skins.Add(ClothSkin(row, skin, star, skin == id ? teams : []));
                    bodies.Add(Body(LookOf(look), skin + c_BaseBody, skin, row.Name, star + 1, isBase: true));
                }
                foreach ((int digit, int seconds, string term) in Term.OfSkins.Where(static each => each.Digit is 1 or 2 or 4))
                    Add(id * 10 + digit, DropItemType.Cloth, $"{row.Name}·{s_Stars[star - 1]}{term}", $"cloth-{row.Look}-{star}", star + 2, id,
                        row.Desc, seconds: seconds);
                // The length of the needs also decides which materials are asked for: one star
                // takes the cloth's own and thread, three stars take button and gem too.
                int[] needs = s_Needs[star - 1];
                // The id ends in 4, like that of the item with term digit 4 above. The exchange
                // takes a sixth of the own material: 5, 10 or 15.
                offers.Add(new ClothStoreInfo
                {
                    Id = id * 10 + 4, ClothID = id, expiredTime = -1, startTimeStamp = 1, endTimeStamp = int.MaxValue,
                    MaterialID = [.. new[] { row.Material, c_Thread, c_Button, c_Gem }.Take(needs.Length)], MaterialCount = needs,
                    ExchangeID = [row.Material], ExchangeCount = [needs[0] / 6],
                });
                DrawCloth(row, star);
            }
        }
        // Runs after the loop, when the materials of all rows are there. These fall to the last
        // case and come from the clothes' store alone.
        foreach (DropItem item in s_Items.Where(static item => item.Type == DropItemType.ClothMaterial))
            item.ObtainChannel = item.Id switch { c_Scale => [c_ClothStore, c_ClothEvent], c_Thread or c_Button => [c_ClothStore, c_GoodsStore], _ => [c_ClothStore] };
        Save("ClothStore", offers);
        // The general filter has id 1, which no cloth may use.
        Save("ClothStoreTypeFilter", rows.Select(static row => new ClothStoreTypeFilterInfo { Id = row.Id, name = row.Name, isNew = row.IsNew })
            .Prepend(new ClothStoreTypeFilterInfo { Id = 1, name = "通用" }), "云装类型");
    }

    /// <summary>
    /// Look "fox" with two stars gives the head path "ClothFox2". Over the stars ClothScale grows
    /// from .5 to .58, while ClothHeadShowScale falls from 1.12 to .88.
    /// </summary>
    static SkinInfo ClothSkin(ClothRow row, int id, int star, int[] teams) => new()
    {
        Id = id, Name = row.Name, Desc = row.Desc, ClothTypeID = row.Id, Star = star, ShopIcon = $"cloth-{row.Look}-{star}", SkillID = c_ClothSkills + star,
        Quality = star + 1, EnterLength = 20, Dexterity = 3 + star, Charm = 120 * star, ClothTeamArray = teams, BeanIndexArray = row.Beans,
        ClothHeadPath = $"Cloth{char.ToUpperInvariant(row.Look[0])}{row.Look[1..]}{star}", ClothScale = .46f + .04f * star, ClothHeadOffset = -.5f,
        ClothHeadShowScale = 1.24f - .12f * star, ClothHeadShowOffset = star == 1 ? 0 : -6,
    };

    /// <summary>The figure at rest, for lists. Places count from the middle of its head.</summary>
    static void DrawCloth(ClothRow row, int star)
    {
        string Part(string part) => Drawing($"cloth-{row.Look}-{part}");
        // Mirrors at x = 0, which is the middle of the head, so a part placed on one side gets its
        // twin on the other.
        static string Both(string drawing) => $"{drawing}<g transform='scale(-1 1)'>{drawing}</g>";
        // The second star adds cape and hat, the third also wings.
        string wings = star < 3 ? "" : Both($"<g transform='translate(30 120) scale(.8)'>{Part("wing")}</g>");
        string cape = star < 2 ? "" : $"<g transform='translate(0 80)'>{Part("cape")}</g>";
        string arms = $"<g transform='translate(130 160) rotate(12)'>{Part("prop")}</g>" + Both($"<g transform='translate(58 108)'>{Part("arm")}</g>");
        string head = Drawing($"hero-{row.Look}") + Drawing("mood-smile") + (star < 2 ? "" : Drawing(row.Hat));
        // Later parts cover earlier ones, so wings and cape come first and the head last. From two
        // stars on the view is wider, to hold what was added.
        SaveIcon($"cloth-{row.Look}-{star}", star == 1 ? "-215 -180 450 450" : "-255 -232 510 510", wings + cape + Part("coat") + arms + head);
    }

    static void DrawGift(ClothRow row) => SaveIcon($"cloth-{row.Look}-gift", "-206 -196 430 430",
        Drawing($"hero-{row.Look}") + Drawing("mood-cheer") + $"<g transform='translate(0 60)'>{Drawing("cloth-box")}</g>"
        + $"<g transform='translate(82 108) scale(1.05)'>{Drawing(row.MaterialIcon)}</g>");

    /// <summary>
    /// The name has to be unique in all folders below content/art, as Single throws on none or
    /// several. The icons written here lie there too, so none may be called like a part.
    /// </summary>
    static string Drawing(string name) =>
        Snakes.Pieces.Inner(XDocument.Load(Directory.GetFiles("content/art", name + ".svg", SearchOption.AllDirectories).Single()).Root!);

    static void SaveIcon(string name, string box, string drawing)
    {
        // Parsing makes a malformed part fail before anything is written, and gives the tree from
        // which repeated ids are removed.
        XElement svg = XElement.Parse($"<svg xmlns='http://www.w3.org/2000/svg' width='256' height='256' viewBox='{box}'>{drawing}</svg>");
        // A part that is there twice needs its gradients once.
        svg.Descendants().Where(static part => part.Attribute("id") != null).GroupBy(static part => part.Attribute("id")!.Value)
            .SelectMany(static same => same.Skip(1)).Remove();
        Directory.CreateDirectory(c_ClothIcons);
        File.WriteAllText($"{c_ClothIcons}/{name}.svg", svg + "\n");
    }
}
