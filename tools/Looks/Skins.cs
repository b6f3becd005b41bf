/*
 * Writes skins, their bodies, the offers for both and the families, and adds the matching items to
 * s_Items. WriteSkins joins each short row with its drawing from LookOf, first for the skins with
 * their base bodies, then for the bodies sold by themselves. It collects everything in lists and
 * saves them at the end, because AddClothes still gets the lists of skins and bodies. Share and
 * Charm turn price and quality into numbers, and GradeName looks up the words for an unlocking
 * grade in tables of the target folder.
 */
using Game;

namespace Tools.Looks;

static partial class LookTables
{
    // A base body has its skin's id and this.
    const int c_BaseBody = 170000;

    /// <summary>
    /// Skill 0 marks a family without a talent: it isn't shown, has no awards, and its skins' tips
    /// don't speak of collecting.
    /// </summary>
    sealed class Family : IdBased
    {
        public string Name = "", Icon = "", Desc = "";
        public int Background, Skill, Priority, Shown;
    }

    sealed class SkinRow : IdBased
    {
        public string Look = "", Name = "", Desc = "";
        /// <summary>
        /// Ways and Condition test Level first, then Grade: a row with Level 10 and Coins 500 gives
        /// "Level|Compose", not "Buy|Compose". Quality counts from 0, so items and charm get it
        /// plus 1.
        /// </summary>
        public int Family, Quality, Coins, Diamonds, Pieces, Level, Grade, Shown;

        /// <summary>The template of a head that moves, and the tail pipe that the body brings.</summary>
        public string Figure = "";
        public int Pipe;

        /// <summary>Comes also with the first payment (4) or the awards for logging in (8).</summary>
        public int Channel;

        /// <summary>How it is got for good.</summary>
        public string Ways => this switch
        {
            { Level: > 0 } => "Level|Compose",
            { Grade: > 0 } => "Grade|Compose",
            _ => Coins + Diamonds > 0 ? "Buy|Compose" : "Compose",
        };

        /// <summary>The words below a skin that isn't owned.</summary>
        public string Condition => this switch
        {
            { Level: > 0 } => $"{Level}级解锁",
            { Grade: > 0 } => $"{GradeName(Grade)}解锁",
            { Pieces: > 0 } => $"集齐{Pieces}片碎片即可合成",
            _ => "",
        };
    }

    sealed class BodyRow : IdBased
    {
        /// <summary>
        /// Quality counts from 1 here, other than in SkinRow, and goes to Frame and Charm
        /// unchanged.
        /// </summary>
        public int Skin, Quality, Diamonds;
        public string Look = "", Name = "";
    }

    /// <summary>How a skin is drawn; written by the tool that draws them, in the columns of the body table.</summary>
    sealed class Look : BodyInfo
    {
        /// <summary>
        /// These two belong to the skin and its items; Body doesn't copy them into the body table.
        /// </summary>
        public string HeadSpritePath = "", ShopIcon = "";
    }

    static void WriteSkins()
    {
        List<Family> families = Read<Family>("families");
        List<SkinRow> rows = Read<SkinRow>("skins");
        List<SkinInfo> skins = [];
        List<BodyInfo> bodies = [];
        List<BodyStoreInfo> bodyOffers = [];
        List<StoreItem> offers = [];

        foreach (SkinRow row in rows)
        {
            Look look = LookOf(row.Look);
            // Family has to be the id of a row in families, since its skill and name are needed
            // below.
            Family family = families.Find(family => family.Id == row.Family)!;
            skins.Add(new SkinInfo
            {
                Id = row.Id, Name = row.Name, Desc = row.Desc, HeadSpritePath = look.HeadSpritePath, ShopIcon = look.ShopIcon, IsCanShow = row.Shown,
                UnlockCondition = row.Condition,
                UnlockLevel = row.Level, UnlockGrade = row.Grade, GetPieceStr = $"还差一些{row.Name}碎片，去宝箱里找找，有一片就能在公会许愿",
                SkillID = family.Skill, ResidenceID = row.Family, Quality = row.Quality, SpecialObtainChannel = row.Channel,
                EnterLength = 20 + 10 * row.Quality, RespawnLength = 20 + 10 * row.Quality,
                Dexterity = row.Quality, Charm = row.Shown == 1 ? Charm(row.Quality + 1) : 0, SkinHeadPath = row.Figure, ClothScale = row.Figure == "" ? 0 : 1,
            });
            // The base body of skin 12 gets the id 170012. It has no charm of its own, as the skin
            // already counts it.
            BodyInfo body = Body(look, row.Id + c_BaseBody, row.Id, row.Name, row.Quality, isBase: true);
            body.Tailpipe = row.Pipe;
            bodies.Add(body);
            // A skin that isn't shown keeps its row and base body, so that references to it hold,
            // but gets no items, offers or charm.
            if (row.Shown == 1) AddSkinItems(row, family, look, offers);
        }

        foreach (BodyRow row in Read<BodyRow>("bodies"))
        {
            SkinRow skin = rows.Find(skin => skin.Id == row.Skin)!;
            Look look = LookOf(row.Look);
            bodies.Add(Body(look, row.Id, row.Skin, row.Name, row.Quality, isBase: false));
            AddTerms(Term.OfBodies, Item(row.Id, DropItemType.Body, row.Name, look.ShopIcon, row.Quality, row.Id,
                $"装扮后可以改变“{skin.Name}”的身体外观", $"{skin.Name}【{row.Name}】"));
            // With Diamonds 100 a term up to a week costs (100 + 9) / 10 = 10, a longer one (100 +
            // 2) / 3 = 34, and for ever 100. The additions round up, so a small price never
            // becomes 0.
            bodyOffers.AddRange(Term.OfBodies.Select(term => term.BodyOffer(row.Id, row.Name, priceType: 2, Share(row.Diamonds, term.Seconds))));
        }

        // Has to come before the tables are saved, or what it does to the lists would be missing
        // there.
        AddClothes(skins, bodies);
        Save("Skin", skins, "皮肤");
        Save("Body", bodies, "身体");
        Save("BodyStore", bodyOffers, "身体商店");
        Save("Store", offers, "皮肤商店");
        Save("Residence", families.Select(family => Residence(family, rows)), "皮肤家族");
    }

    static void AddSkinItems(SkinRow row, Family family, Look look, List<StoreItem> offers)
    {
        // The doubled braces leave a literal {0} in the text of the table.
        string tips = family.Skill == 0 ? $"“{family.Name}”系列皮肤之一" : $"“{family.Name}”系列皮肤之一，集齐后激活天赋技能。\n收集进度：{{0}}/6";
        foreach ((int digit, int seconds, string term) in Term.OfSkins)
        {
            // Skin 12 with digit 3 has the item 123. The digit 8 is taken by the pieces below, so
            // no term may use it.
            int id = row.Id * 10 + digit;
            // Negative seconds mean for ever. Of the limited terms, just those with digit 2 or 3
            // have a price; the others get an offer with cost 0 and no getType.
            bool forEver = seconds < 0, forSale = forEver || digit is 2 or 3;
            Add(id, DropItemType.Skin, row.Name + term, look.ShopIcon, row.Quality + 1, row.Id,
                forEver ? tips : $"到手后能穿{term.Trim('(', ')')}", forEver ? row.Name : null, seconds: seconds);
            // The offers of one skin share a pos, which holds as long as every skin adds exactly
            // one offer for each term. A skin without a price still sells its limited terms,
            // priced from its pieces: 50 pieces count as 200 diamonds, so a week costs 20 and a
            // longer term 67.
            offers.Add(new StoreItem
            {
                Id = id, id = id, skinID = row.Id, endTimeStamp = -1, pos = offers.Count / Term.OfSkins.Length + 1, expiredTime = seconds,
                costCoin = forSale ? Share(row.Coins, seconds) : 0,
                costDiamond = forSale ? Share(row.Coins + row.Diamonds == 0 && !forEver ? row.Pieces * 4 : row.Diamonds, seconds) : 0,
                getType = !forSale ? "" : forEver ? row.Ways : "Buy",
                needPieces = forEver ? row.Pieces : 0, canUseAll = forEver ? row.Pieces / 2 : 0, givePieces = row.Pieces > 0 ? 2 : 0,
            });
        }
        if (row.Pieces > 0)
            Add(row.Id * 10 + 8, DropItemType.SkinPiece, row.Name + "碎片", look.ShopIcon, row.Quality + 1,
                row.Id, $"集齐{row.Pieces}片可以合成{row.Name}皮肤", $"{row.Name}【碎片】");
    }

    /// <summary>
    /// Copies the drawing's arrays and numbers into a new BodyInfo, because a Look is shared
    /// through s_Looks by all rows that name it, while id, name and Tailpipe differ.
    /// </summary>
    static BodyInfo Body(Look look, int id, int skin, string name, int quality, bool isBase) => new()
    {
        Id = id, Name = name, SkinID = skin, BaseBody = isBase ? 1 : 0, Quality = quality,
        Charm = isBase ? 0 : Charm(quality), OpenTime = isBase ? -1 : 0, Priority = id % 1000,
        AtlasName = $"snake-body-{look.AtlasId}", AtlasId = look.AtlasId, SkinIndexArray = look.SkinIndexArray,
        SkinCountArray = look.SkinCountArray, SkinHighArray = look.SkinHighArray,
        AngularVelocity = look.AngularVelocity, FrameNumber = look.FrameNumber, FrameInterval = look.FrameInterval, TailIndex = look.TailIndex,
        NeckCount = look.NeckCount, NeckIndexArray = look.NeckIndexArray, NeckCountArray = look.NeckCountArray,
        HemCount = look.HemCount, HemIndexArray = look.HemIndexArray, HemCountArray = look.HemCountArray,
        DensityInterval = look.DensityInterval, BodyScaler = 1, GlowScaler = 1,
        GlowIndexArray = look.GlowIndexArray, GlowCountArray = [1], GlowIntensity = 1, AccelarateFXId = quality >= 3 ? 2 : 1,
        TailSpritePath = look.TailSpritePath, ObtainChannel = [c_Evolution],
    };

    /// <summary>
    /// SkinCount takes in skins that aren't shown. The awards are four ids in a row: family 3 has
    /// 31 to 34.
    /// </summary>
    static ResidenceInfo Residence(Family family, List<SkinRow> skins) => new()
    {
        Id = family.Id, Name = family.Name, ResidenceName = family.Name, ResidenceBg = family.Background, Icon = family.Icon,
        SkinCount = skins.Count(skin => skin.Family == family.Id), Awards = family.Skill == 0 ? [] : [.. Enumerable.Range(family.Id * 10 + 1, 4)],
        ShowPriority = family.Priority, IsCanShow = family.Skill > 0 ? family.Shown : 0,
        DescPanel = family.Skill > 0 ? 0 : 1, UpFrameTime = -1, DownFrameTime = -1,
    };

    static Look LookOf(string name)
    {
        // The file is read twice, once for the names and once for the drawings, and the rows are
        // paired by position. A name that occurs twice throws here, an unknown one at the lookup
        // below.
        s_Looks ??= ReadFile<Named>("content/art/snakes/looks.csv").Zip(ReadFile<Look>("content/art/snakes/looks.csv"))
            .ToDictionary(pair => pair.First.Look, pair => pair.Second);
        return s_Looks[name];
    }

    /// <summary>
    /// Holds the column Look by itself, since in C# a class can't have a member with its own name.
    /// </summary>
    sealed class Named { public string Look = ""; }

    /// <summary>
    /// Null until LookOf is first called, then kept for the whole run.
    /// </summary>
    static Dictionary<string, Look>? s_Looks;

    /// <summary>What a term costs of the price for ever.</summary>
    static int Share(int price, int seconds) => seconds switch
    {
        < 0 => price,
        <= 604800 => (price + 9) / 10,
        _ => (price + 2) / 3,
    };

    /// <summary>
    /// Goes from the grade's step to its GradeId and from there to the name. Both tables have to
    /// lie in the target folder and contain these rows.
    /// </summary>
    static string GradeName(int grade)
    {
        int id = ReadFile<GradeMappingInfo>($"{c_Target}/GradeMapping.csv").Find(step => step.Id == grade)!.GradeId;
        return ReadFile<GradeInfo>($"{c_Target}/Grade2.csv", 1).Find(row => row.Id == id)!.Name;
    }

    /// <summary>
    /// What isn't 1 to 4 gets 240, and that includes 0, so a quality that counts from 0 has to be
    /// raised by 1 before the call.
    /// </summary>
    static int Charm(int quality) => quality switch { 1 => 10, 2 => 20, 3 => 48, 4 => 120, _ => 240 };
}
