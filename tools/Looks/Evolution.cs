using Game;

namespace Tools.Looks;

static partial class LookTables
{
    /// <summary>The top level of each band, and the price and the growth of a step in it.</summary>
    static readonly (int Top, int Pieces, int Coins, int Growth)[] s_Bands = [(4, 5, 500, 2), (8, 10, 1200, 3), (12, 20, 3000, 4), (16, 30, 6000, 6)];

    /// <summary>
    /// A skin evolves towards the looks that were made for it, the plainest first; one without any doesn't. Another body comes in no
    /// other way, so it is always among them.
    /// </summary>
    static List<SkinEvolutionInfo> Evolution()
    {
        var looks = Read<Ornament>("decorations").Concat(Read<Ornament>("tailpipes")).Concat(Read<Ornament>("wings"))
            .Select(static row => (row.Skin, row.Quality, Item: row.Id, IsBody: false))
            .Concat(Read<BodyRow>("bodies").Select(static row => (row.Skin, row.Quality, Item: row.Id * 10 + 1, IsBody: true)));
        return [.. looks.Where(static look => look.Skin != 0).GroupBy(static look => look.Skin).OrderBy(static skin => skin.Key).SelectMany(static skin => skin
            .OrderBy(static look => look.IsBody).ThenBy(static look => look.Quality).TakeLast(s_Bands.Length)
            .OrderBy(static look => look.Quality).Select(static (look, i) => new SkinEvolutionInfo
            {
                Id = look.Item, SkinId = look.Skin, ItemId = look.Item, MinLevel = i == 0 ? 1 : s_Bands[i - 1].Top + 1, MaxLevel = s_Bands[i].Top,
                CostPieces = s_Bands[i].Pieces, CostCoins = s_Bands[i].Coins, OpenTime = -1,
                EnterLengthGrowth = s_Bands[i].Growth, RespawnLengthGrowth = s_Bands[i].Growth - 1,
            }))];
    }
}
