/*
 * Writes the tables of the homeland: furniture, themes, shop offers, plants and sculptures.
 * WriteHomeland reads the source tables, crosses each theme with each piece, takes the rows of
 * room parts from Cuts and makes an offer and an item for everything on sale. FurnitureArt.Draw
 * has to run first, because the sizes of the pieces come from its sizes.csv. The fruits have to be
 * among s_Items already, as the plants' descriptions name them.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tools.Looks;

static partial class LookTables
{
    sealed class Theme : IdBased
    {
        /// <summary>
        /// Prefix goes before the name of each piece, and Look is the end of its drawing's name, so
        /// it has to match the theme's name in furniture.txt.
        /// </summary>
        public string Name = "", Look = "", Icon = "", Prefix = "";
        public int Priority;
    }

    /// <summary>A piece that exists in each theme.</summary>
    sealed class Piece : IdBased
    {
        /// <summary>
        /// Model is the middle of the drawing's name, and Max is how many the shop sells.
        /// </summary>
        public string Model = "", Name = "";
        public int Deluxe, Coins, Diamonds, Max;
        public FurnitureType Type;
        public bool TopStack, CanStack;

        /// <summary>Everyone has one of the first theme from the start.</summary>
        public bool Starter;
    }

    /// <summary>What belongs to a room itself: floors, wallpapers and what hangs on the wall.</summary>
    sealed class Room : IdBased
    {
        public string Name = "", Sprite = "";
        public int Theme, Deluxe, Coins, Diamonds;
        public FurnitureType Type;
    }

    sealed class Plant : IdBased
    {
        /// <summary>
        /// Sprite is a stem: -1, -2 and -3 are added for the three stages of growth. Fruit is the
        /// id of an item.
        /// </summary>
        public string Name = "", Sprite = "";
        public int Minutes, Fruit, Turnout, Coins, Diamonds;
    }

    sealed class Sculpture : IdBased
    {
        public string Name = "", Sprite = "";
        public float Turnout, TurnoutMax, Faster;
        public int Diamonds;
    }

    static void WriteHomeland()
    {
        List<Theme> themes = Read<Theme>("themes");
        List<Plant> plants = Read<Plant>("plants");
        List<Sculpture> sculptures = Read<Sculpture>("sculptures");
        List<FurnitureTableInfo> furniture = [];
        List<HomeLandShopInfo> offers = [];

        // Keyed by drawing, such as home-sofa- and the theme's look. A name that is there twice
        // throws.
        Dictionary<string, FurnitureTableInfo> sizes = ReadFile<FurnitureTableInfo>("content/art/furniture/sizes.csv").ToDictionary(size => size.PrefabName);
        foreach (Theme theme in themes)
            foreach (Piece piece in Read<Piece>("furniture"))
            {
                // Theme 2 and piece 7 give 810207. Piece ids have to stay below 100, or they run
                // into the next theme.
                int id = 810000 + theme.Id * 100 + piece.Id;
                string name = theme.Prefix + piece.Name;
                // The row from the file is completed in place and keeps its measures. Two pieces
                // with the same model would share one row, and the later would overwrite the
                // earlier. A piece that wasn't drawn throws.
                FurnitureTableInfo row = sizes[$"home-{piece.Model}-{theme.Look}"];
                row.Id = row.ShopId = id;
                row.Name = name;
                row.ThemeID = theme.Id;
                row.Type = piece.Type;
                (row.TopStack, row.CanStack, row.Deluxe) = (piece.TopStack, piece.CanStack, piece.Deluxe);
                furniture.Add(row);
                // The first row of the themes table decides which theme the free starters come
                // from.
                offers.Add(Offer(id, name, 0, piece.Coins, piece.Diamonds, piece.Max, piece.Starter && theme == themes[0]));
                Add(id, DropItemType.HomelandItem, name, row.PrefabName, piece.Diamonds > 0 ? 3 : 1, id, $"豪华度+{piece.Deluxe}");
            }
        foreach (Room room in Read<Room>("rooms"))
        {
            // Adds one row or, for a wallpaper, four, while the shop gets a single offer under the
            // room's id.
            furniture.AddRange(Cuts(room));
            offers.Add(Offer(room.Id, room.Name, 0, room.Coins, room.Diamonds, room.Type == FurnitureType.WallDeco ? 4 : 1));
            Add(room.Id, DropItemType.HomelandItem, room.Name, room.Sprite, room.Diamonds > 0 ? 3 : 1, room.Id, $"豪华度+{room.Deluxe}");
        }
        foreach (Plant row in plants)
        {
            // A plant stays for good, so more than there are plots would be of no use.
            offers.Add(Offer(row.Id, row.Name, 1, row.Coins, row.Diamonds, 9));
            // The division drops a remainder, so times from an hour on are best kept to whole
            // hours: 480 minutes become 8小时.
            string time = row.Minutes < 60 ? $"{row.Minutes}分钟" : $"{row.Minutes / 60}小时";
            // Throws if the fruit isn't among the items yet. The icon is that of the ripe plant.
            Add(row.Id, DropItemType.PlantTree, row.Name, row.Sprite + "-3", row.Diamonds > 0 ? 3 : 1, row.Id, $"{time}成熟，结{s_Items.First(item => item.Id == row.Fruit).Name}");
        }
        foreach (Sculpture row in sculptures)
        {
            // Sculptures have no price in coins, so one without diamonds counts as free.
            offers.Add(Offer(row.Id, row.Name, 2, 0, row.Diamonds, 1));
            Add(row.Id, DropItemType.PlantSculpture, row.Name, row.Sprite, 4, row.Id, row.Faster > 0 ? "田边只能立一座，熟得更快" : "田边只能立一座，果实和金币更多");
        }

        // The two tabs that aren't themes take their ids from the enum, which the ids of themes
        // must not repeat.
        Save("FurnitureGroupInfo", themes.Select(row => new FurnitureGroupTableInfo
        {
            Id = row.Id, Name = row.Name, ShowPriority = row.Priority, IsCanShow = 1, IsCanShowInShop = 1,
            UpFrameTime = -1, DownFrameTime = -1, Icon = row.Icon,
        }).Concat([Tab(HomelandSpecialTheme.All, "全部", "sofa", 1000), Tab(HomelandSpecialTheme.Recommend, "推荐方案", "like", 999)]), "家具主题");
        Save("FurnitureInfo", furniture, "家具");
        // Building the dictionary throws if two rows share an id, be they pieces or cuts.
        WritePlans(furniture.ToDictionary(row => row.Id));
        Save("HomeLandShop", offers, "家园商店");
        // The time is stored in seconds, and the highest yield is twice the usual one.
        Save("HomelandPlantation", plants.Select(row => new HomelandPlantationItemInfo
        {
            Id = row.Id, Name = row.Name, InitialIcon = row.Sprite + "-1", MetaphaseIcon = row.Sprite + "-2", MatureIcon = row.Sprite + "-3",
            MaturationTime = row.Minutes * 60, Fruit = row.Fruit, Turnout = row.Turnout, TurnoutMax = row.Turnout * 2,
        }), "种植");
        Save("HomelandPlantationSulpture", sculptures.Select(row => new HomelandPlantationSulptureInfo
        {
            Id = row.Id, Name = row.Name, Image = row.Sprite, Icon = row.Sprite, TurnoutAddition = row.Turnout,
            TurnoutMaxAddition = row.TurnoutMax, CdWeaken = row.Faster,
        }), "雕塑");
    }

    /// <summary>A tab beside those of the themes.</summary>
    static FurnitureGroupTableInfo Tab(HomelandSpecialTheme id, string name, string icon, int priority) => new()
    {
        Id = (int)id, Name = name, Icon = icon, ShowPriority = priority, IsCanShow = 1, IsCanShowInShop = 1, UpFrameTime = -1, DownFrameTime = -1,
    };

    /// <summary>
    /// A wallpaper is cut for each size of the room; the first cut has the offer's id. What
    /// hangs on the wall covers the cells behind its slanted drawing.
    /// </summary>
    static IEnumerable<FurnitureTableInfo> Cuts(Room room)
    {
        // The same measures as c_Across and c_Up in IsoPicture; they have to change together.
        const float Across = 29.5f, Up = 34;
        bool paper = room.Type == FurnitureType.WallPaper;
        // Only what hangs on the wall is measured; everything else gets zero cells. A drawing 59
        // wide and 98 high covers 59 / 29.5 = 2 cells across. Its slant takes half the width from
        // the height, so (98 - 29.5) / 34 gives 2 cells up.
        Vector2 size = room.Type == FurnitureType.WallDeco ? Sprites.Find(room.Sprite).Size : Vector2.Zero;
        // Wallpaper 500 gives rows 500 to 503 for sizes 1 to 4, so the three ids after a
        // wallpaper's have to be free. All four share one ShopId.
        for (int i = 0; i < (paper ? 4 : 1); i++)
            yield return new FurnitureTableInfo
            {
                Id = room.Id + i, ShopId = room.Id, Name = room.Name, PrefabName = room.Sprite, ThemeID = room.Theme,
                Type = room.Type, Size = (HomelandAreaSize)(paper ? i + 1 : 0),
                X = (int)MathF.Round(size.X / Across), Y = (int)MathF.Round((size.Y - size.X / 2) / Up),
                Z = size.X > 0 ? 1 : 0, SizeX = (int)size.X, SizeY = (int)size.Y, Deluxe = room.Deluxe,
            };
    }

    /// <summary>
    /// Type is 0 for furniture and room parts, 1 for plants and 2 for sculptures. Furniture for 100
    /// diamonds can also be had for 50 GogokPrice and 25 of a second material, which an even or odd
    /// id chooses. Whatever costs nothing is free even without isFree. The priority puts dear goods
    /// higher: 2500 coins count as much as 25 diamonds.
    /// </summary>
    static HomeLandShopInfo Offer(int id, string name, int type, int coins, int diamonds, int max, bool isFree = false) => new()
    {
        // Furniture that costs diamonds can be earned in the plantation instead: with wood, and bricks or dye.
        GogokPrice = type == 0 ? diamonds / 2 : 0, RefinedGoldPrice = type == 0 && id % 2 == 0 ? diamonds / 4 : 0,
        SambucusPrice = type == 0 && id % 2 == 1 ? diamonds / 4 : 0, WishlistType = type == 0 && diamonds > 0 ? 1 : 0,
        Id = id, Name = name, Type = type, CoinPrice = coins, DiamondPrice = diamonds, ShowPriority = diamonds + coins / 100, MaxCount = max,
        IsFree = isFree || coins + diamonds == 0 ? 1 : 0, UpFrameTime = -1, DownFrameTime = -1,
    };
}
