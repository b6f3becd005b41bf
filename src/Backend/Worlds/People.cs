using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// The bots: invented players whom one meets in rank lists, guilds and among friends. They are always the same, since everything about them
/// is a hash of their number, or follows from the tables. So only what players do to them is stored: see <see cref="WorldState"/>.
/// </summary>
sealed class People
{
    public const int Count = 60;
    const uint c_FirstRoleID = 2000001;

    /// <summary>What they had won by the first day follows from their skill. They play on, and win as much again in so many days.</summary>
    const int c_FirstDay = 20816, c_CareerDays = 400;

    /// <summary>Three of the last have stopped playing. Guilds miss them.</summary>
    static readonly int[] s_Gone = [54, 56, 58];

    static readonly string[] s_Areas = ["北京", "上海", "广东", "四川", "浙江", "湖北", "陕西", "云南", "福建", "江苏"];

    readonly HttpResponsePlayerInfo[] m_All = [.. Enumerable.Range(0, Count).Select(Invent)];

    /// <summary>The grades, and the battle royale's points, with which they end every season.</summary>
    readonly int[] m_TopGrades, m_TopRoyale;

    /// <summary>For which day they have climbed.</summary>
    int m_Day;

    /// <summary>How well the players are dressed, as far as they have been seen.</summary>
    readonly Dictionary<uint, int> m_PlayersCharm = [];

    public People()
    {
        m_TopGrades = Array.ConvertAll(m_All, static info => info.publicInfo.grade);
        m_TopRoyale = Array.ConvertAll(m_All, static info => RoyaleCareer.ScoresOf(info.publicInfo));
        RankDress();
        EnterDay();
    }

    public int TopGrade(uint roleID) => m_TopGrades[roleID - c_FirstRoleID];
    public int TopRoyale(uint roleID) => m_TopRoyale[roleID - c_FirstRoleID];

    /// <summary>A new season takes them back like any player, and day by day they come nearer to their old place.</summary>
    public void EnterDay()
    {
        if (m_Day == Calendar.Today) return;
        m_Day = Calendar.Today;
        for (int i = 0; i < Count; i++)
        {
            PlayerPublicInfo player = m_All[i].publicInfo;
            player.grade = Between(SeasonEnd.After(m_TopGrades[i]), m_TopGrades[i]);
            player.reservedParams[(int)PublicParamType.BattleRoyaleScores] = Between(RoyaleSeason.After(m_TopRoyale[i]), m_TopRoyale[i]);
        }

        static int Between(int first, int last) => first + (int)((last - first) * Calendar.SeasonProgress);
    }

    /// <summary>Takes a player into the order of the best dressed, and answers the place in it.</summary>
    public int DressRank(uint roleID, int charm)
    {
        if (!m_PlayersCharm.TryGetValue(roleID, out int before) || before != charm)
        {
            m_PlayersCharm[roleID] = charm;
            RankDress();
        }
        return Place(charm);
    }

    void RankDress()
    {
        foreach (HttpResponsePlayerInfo info in m_All) info.publicInfo.reservedParams[(int)PublicParamType.DressRank] = Place(info.charmValue);
    }

    int Place(int charm) => 1 + m_All.Count(other => other.charmValue > charm) + m_PlayersCharm.Values.Count(other => other > charm);

    public static uint RoleID(int index) => c_FirstRoleID + (uint)index;
    public static bool Has(uint roleID) => roleID - c_FirstRoleID < Count;
    public static bool IsGone(uint roleID) => Has(roleID) && s_Gone.Contains((int)(roleID - c_FirstRoleID));
    public static IEnumerable<uint> RoleIDs => Enumerable.Range(0, Count).Select(RoleID);

    /// <summary>Those who still play, for all that happens now.</summary>
    public static IEnumerable<uint> Active => RoleIDs.Where(IsActive);

    /// <summary>Whether this is one of them, who answers and comes along.</summary>
    public static bool IsActive(uint roleID) => Has(roleID) && !IsGone(roleID);

    /// <summary>In random order, to fill matches and rooms: who is free comes first, then who plays elsewhere, and last who is offline.</summary>
    public static IEnumerable<uint> Shuffled => Active.OrderBy(static roleID => Status(roleID) switch
    {
        OnlineStatus.ONLINE => 0,
        OnlineStatus.INGAME => 1,
        _ => 2,
    }).ThenBy(static _ => Chance.Source.Next());

    public HttpResponsePlayerInfo this[uint roleID] =>
        Has(roleID) ? m_All[roleID - c_FirstRoleID] : throw new Refusal(Problem.NoSuchPlayer);

    public HttpResponsePlayerInfo? Find(string name) => Array.Find(m_All, info => info.publicInfo.name == name);

    /// <summary>The same number for the same question, today and tomorrow: from 0 up to, but not, <paramref name="limit"/>.</summary>
    public static int Trait(uint roleID, string question, int limit)
    {
        uint hash = 2166136261;
        foreach (char letter in question) hash = (hash ^ letter) * 16777619;
        hash = (hash ^ roleID) * 16777619;
        hash = (hash ^ hash >> 15) * 2246822519;
        return (int)((hash ^ hash >> 13) % (uint)Math.Max(1, limit));
    }

    public static OnlineStatus Status(uint roleID) => Status(roleID, UtcTimeStamp.LocalNow());

    /// <summary>People come and go by the hour.</summary>
    public static OnlineStatus Status(uint roleID, int time) => IsGone(roleID) ? OnlineStatus.OFFLINE
        : Trait(roleID, $"online {time / UtcTimeStamp.HOURSECOND}", 5) switch
        {
            0 or 1 => OnlineStatus.ONLINE,
            2 => OnlineStatus.INGAME,
            _ => OnlineStatus.OFFLINE,
        };

    /// <summary>Who came by at a player's place on a day, the latest first. A few people do every day.</summary>
    public static IEnumerable<(uint RoleID, int Time)> Visitors(uint host, string place, int daysAgo)
    {
        int day = Calendar.Midnight - daysAgo * UtcTimeStamp.DAYSECOND;
        return Active.Where(roleID => Trait(roleID, $"{place} {host} {day}", 12) == 0)
            .Select(roleID => (roleID, day + Trait(roleID, $"{place} {day}", UtcTimeStamp.DAYSECOND)))
            .Where(static visit => visit.Item2 <= UtcTimeStamp.LocalNow()).OrderByDescending(static visit => visit.Item2);
    }

    static HttpResponsePlayerInfo Invent(int index)
    {
        uint roleID = RoleID(index);
        // A few are very good, most are not.
        int skill = 100 * (Count - index) / Count * (Count - index) / Count;
        int career = Grown(skill);
        Random random = new((int)roleID);
        int grade = 2 + skill * 60 / 100 + random.Next(4);
        HttpResponsePlayerInfo info = Reply.Complete(new HttpResponsePlayerInfo
        {
            publicInfo = new PlayerPublicInfo
            {
                name = Pick(LocalResources.RandomNameTable, index)?.Name ?? $"糖果{index + 1}", sex = random.Next(2), age = random.Next(12, 40),
                grade = grade,
                icon = $"{Pick(LocalResources.HeadIconTable, random.Next(1000))?.Id ?? 1}", area = s_Areas[random.Next(s_Areas.Length)],
                levelInfo = new LevelInfo { level = 5 + career / 2 + random.Next(10), curExp = 50, nextExp = 400 },
            },
            bestGrade = grade + random.Next(5), description = SmallTalk.Line(TalkOccasion.Motto, random.Next(1000) + index),
            inGamePlayMode = ClientNeeds.NoMode,
            specialType = ClientNeeds.NoMode,
            historyScore = 3000 + skill * 900 + random.Next(4000), killCount = career * 90 + random.Next(400), maxContinueKill = 2 + skill / 4 + random.Next(5),
            championCount = career * 3 + random.Next(10), goldNum = career * 4 + random.Next(20), silverNum = career * 5 + random.Next(20),
            copperNum = career * 6 + random.Next(20), fansNum = skill * 12 + random.Next(40), followNum = random.Next(5, 80), friendNum = random.Next(3, 40),
            flowerTotalNum = skill * 20 + random.Next(99), flowerWeekNum = skill + random.Next(20),
            totalGiftValue = skill * 40 + Trait(roleID, "gifts sent", 6000), totalReceiveGiftValue = skill * 60 + Trait(roleID, "gifts received", 8000),
        });
        info.totalReceiveGiftCount = GiftWall.Invent(roleID, info.totalReceiveGiftValue).Sum(static gift => gift.count);
        Dress(info, random, 3 + skill / 8);
        BotRecords.Collect(info, roleID, skill);
        WearPattern(info, roleID, skill);
        if (Trait(roleID, "wears a cloth", 200) < skill) WearCloth(info, roleID);
        info.publicInfo.reservedParams = new int[(int)PublicParamType.Size];
        info.charmValue = DressValue.Of(info);
        info.publicInfo.reservedParams[(int)PublicParamType.DressLevel] = DressValue.LevelOf(info.charmValue);
        int deluxe = Homes.Deluxe(Homes.Layout(roleID));
        info.publicInfo.reservedParams[(int)PublicParamType.HomelandDeluxe] = deluxe;
        info.publicInfo.reservedParams[(int)PublicParamType.HomelandExp] = Grown(deluxe * (2 + random.Next(6)));
        int royale = skill * 11 + Trait(roleID, "royale points", 160);
        info.publicInfo.reservedParams[(int)PublicParamType.BattleRoyaleScores] = royale;
        info.publicInfo.reservedParams[(int)PublicParamType.HistoryBattleRoyaleScores] = royale + Trait(roleID, "royale best", 200);
        Honour(info, roleID, skill);
        BotRecords.Achieve(info, roleID, skill, career);
        return info;

        int Grown(int atFirst) => atFirst + (IsGone(roleID) ? 0 : atFirst * Math.Max(0, Calendar.Today - c_FirstDay) / c_CareerDays);
    }

    /// <summary>The better players are, the more of them wear a frame and a title.</summary>
    static void Honour(HttpResponsePlayerInfo info, uint roleID, int skill)
    {
        const int Fewest = 20;
        List<HeadBoxTableInfo> frames = LocalResources.m_HeadBoxTable.FindAll(static frame => frame is { Id: < ShowVipInfo.DefaultHeadBoxID, Type: 0 });
        if (Trait(roleID, "wears a frame", 150) < Fewest + skill) info.publicInfo.curHeadBox = Pick(frames, Trait(roleID, "frame", 1000))?.Id ?? 0;
        if (Trait(roleID, "wears a title", 200) >= Fewest + skill || Pick(LocalResources.TitleConfigsTable, Trait(roleID, "title", 1000)) is not { } title)
            return;
        info.titles = [new TitleServerData { id = title.Id }];
        info.publicInfo.reservedParams[(int)PublicParamType.UseTitle] = title.Id;
    }

    /// <summary>The one they tell of this week: of those that took them pieces, if there are any.</summary>
    public static int NewestSkin(HttpResponsePlayerInfo info)
    {
        int[] skins = Array.ConvertAll(info.skinsOwned, static skin => skin.skinID);
        int[] collected = Array.FindAll(skins, static skin => LocalResources.GetSkinShopInfo(skin)?.needPieces > 0);
        if (collected.Length > 0) skins = collected;
        return skins.ElementAtOrDefault(Calendar.Today / Schedule.DaysAWeek % Math.Max(1, skins.Length));
    }

    /// <summary>Gives so many skins and wears one of them, with what goes with it.</summary>
    static void Dress(HttpResponsePlayerInfo info, Random random, int count)
    {
        Game.SkinInfo[] skins = [.. LocalResources.SkinTable.Where(static skin => skin.IsCanShow == 1).OrderBy(_ => random.Next()).Take(count)];
        if (skins.Length == 0) return;
        info.skinsOwned = Array.ConvertAll(skins,
            static skin => new GameMessages.SkinInfo { skinID = skin.Id, skillID = skin.SkillID, expiredTimeStamp = ClientNeeds.Forever });
        info.currentSkin = info.skinsOwned[0];
        int worn = info.currentSkin.skinID;
        HangWidgetInfo? pendant = random.Next(3) > 0 ? Pick(LocalResources.HangWidgetTable, random.Next(1000)) : null;
        if (pendant != null) info.pendants = [new PendantInfo { pendantID = pendant.Id, skillID = pendant.SkillID, expiredTimeStamp = ClientNeeds.Forever }];
        info.ornaments = [.. LocalResources.DecorationTable.Where(row => row.SkinID == worn).Take(1)
            .Select(static row => new OrnamentInfo { ornamentID = row.Id, count = 1 })];
        // Few have wings or a tail pipe, so that they stay something to look at.
        info.wings = [.. LocalResources.m_WingsTable.Where(row => row.SkinID == worn).Take(random.Next(5) == 0 ? 1 : 0)
            .Select(static row => new WingsMsgInfo { wingsID = row.Id })];
        info.tailPipes = [.. LocalResources.m_TailPipeTable.Where(row => row.SkinID == worn).Take(random.Next(4) == 0 ? 1 : 0)
            .Select(static row => new TailPipeMsgInfo { tailPipeID = row.Id })];
        info.skinRelation =
        [
            new SkinRelation
            {
                skinID = worn, pendantID = pendant?.Id ?? 0, ornamentID = info.ornaments.FirstOrDefault()?.ornamentID ?? 0,
                wingsID = info.wings.FirstOrDefault()?.wingsID ?? 0, tailPipeID = info.tailPipes.FirstOrDefault()?.tailPipeID ?? 0,
            },
        ];
    }

    /// <summary>The better players are, the more of them have the second body pattern of their skin.</summary>
    static void WearPattern(HttpResponsePlayerInfo info, uint roleID, int skill)
    {
        const int Fewest = 20;
        Game.BodyInfo? pattern = LocalResources.BodyTable.Find(row => row.SkinID == info.currentSkin.skinID && row is { BaseBody: not 1, OpenTime: >= 0 });
        if (pattern == null || Trait(roleID, "wears a pattern", 200) >= Fewest + skill) return;
        info.bodysOwned = [new() { bodyID = pattern.Id }];
        info.skinRelation[0].bodyID = pattern.Id;
    }

    static void WearCloth(HttpResponsePlayerInfo info, uint roleID)
    {
        if (Pick(LocalResources.ClothStoreTable, Trait(roleID, "cloth", 1000)) is not { } offer) return;
        (info.currentCloth, info.clothOwned) = (offer.ClothID, [new ClothInfo { clothID = offer.ClothID, expiredTimeStamp = ClientNeeds.Forever }]);
    }

    static T? Pick<T>(List<T> table, int index) => table.Count == 0 ? default : table[index % table.Count];
}
