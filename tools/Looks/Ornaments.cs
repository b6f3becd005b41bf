/*
 * Turns the short rows of decorations, wings and tail pipes into a table for each kind, then adds
 * the items that stand for them. The set of evolved ids comes from the steps of the evolution
 * table, so that list has to exist first; it decides which ways of getting a look are written. The
 * items go to the shared s_Items, so this has to run before Write saves that list.
 */
using Game;

namespace Tools.Looks;

static partial class LookTables
{
    /// <summary>Ways to come by a look.</summary>
    const int c_Evolution = 6, c_Store = 14;

    sealed class Ornament : IdBased
    {
        /// <summary>Whom it fits; 0 for what comes with a body, and can't be had without it.</summary>
        public int Skin;
        /// <summary>
        /// Quality counts from 0 here, while Frame and Charm count from 1, so both get it plus 1: 0
        /// gives GreenFrame and a charm of 10.
        /// </summary>
        public int Quality, Diamonds;
        public string Sprite = "", Template = "", Icon = "", Name = "", Desc = "";
    }

    // Their items have their own ids: screens mix the two.
    static void WriteOrnaments(HashSet<int> evolved)
    {
        int[] Ways(int look, int[] all) => evolved.Contains(look) ? all : [c_Store];

        List<Ornament> decorations = Read<Ornament>("decorations"), wings = Read<Ornament>("wings"), tails = Read<Ornament>("tailpipes");
        // A row with Quality 0 and Diamonds 6 costs 6 * 50 = 300 at price type 1; with Quality 1
        // it costs 6 at type 2.
        Save("Decoration", decorations.Select(row => new DecorationInfo
        {
            Id = row.Id, Name = row.Name, DecorationSpritePath = row.Sprite, SkinID = row.Skin, Sell = 100 * (row.Quality + 1),
            ShowPriority = row.Id % 1000, Charm = Charm(row.Quality + 1),
            ObtainChannel = Ways(row.Id, [c_Store, c_Evolution]), OpenTime = -1,
            // The plainest are sold for coins.
            Price_Type = row.Quality == 0 ? 1 : 2, Price = row.Diamonds * (row.Quality == 0 ? 50 : 1),
        }), "饰品");
        Save("Wings", wings.Select(row => new WingsInfo
        {
            Id = row.Id, WingPrefabName = row.Template, SkinID = row.Skin, Icon = row.Icon, Desc = row.Desc,
            Priority = row.Id % 1000, Quality = row.Quality, WingsOffset = .6f,
            Charm = Charm(row.Quality + 1), ObtainChannel = Ways(row.Id, [c_Evolution, c_Store]), Price_Type = 2, Price = row.Diamonds, OpenTime = -1, FitForTeam = true,
        }), "翅膀");
        Save("TailPipe", tails.Select(row => new TailPipeInfo
        {
            Id = row.Id, PrefabName = row.Template, SkinID = row.Skin, Icon = row.Icon, Desc = row.Desc, Priority = row.Id % 1000, Quality = row.Quality,
            Charm = Charm(row.Quality + 1), ObtainChannel = Ways(row.Id, [c_Evolution, c_Store]), Price_Type = 2, Price = row.Diamonds,
            OpenTime = row.Skin == 0 ? int.MaxValue : -1,
        }), "尾饰");

        // Two skins with one id make ToDictionary throw, and an ornament whose Skin isn't among
        // them fails at the lookup below; Program prints either error and returns 1.
        Dictionary<int, string> skins = Read<SkinRow>("skins").ToDictionary(static skin => skin.Id, static skin => skin.Name);
        foreach (Ornament row in decorations)
            Add(row.Id, DropItemType.Decoration, row.Name, row.Sprite.Replace("head-", "worn-"), row.Quality + 1, row.Id, $"要有{skins[row.Skin]}皮肤才能戴");
        foreach (Ornament row in wings) Add(row.Id, DropItemType.Wings, row.Name, row.Icon, row.Quality + 1, row.Id, $"要有{skins[row.Skin]}皮肤才能戴");
        foreach (Ornament row in tails.Where(static row => row.Skin != 0))
            Add(row.Id, DropItemType.TailPipe, row.Name, row.Icon, row.Quality + 1, row.Id, $"要有{skins[row.Skin]}皮肤才能戴");
    }
}
