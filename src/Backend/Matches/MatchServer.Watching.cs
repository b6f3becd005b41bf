using Game;
using GameMessages;

namespace Backend;

// The matches that can be watched.
sealed partial class MatchServer
{
    const int c_MastersGrade = 60, c_AnchorsFans = 800, c_GuildsListed = 4;

    /// <summary>Seconds that a match of invented people has run when its first spectator comes.</summary>
    const float c_HeadStart = 20;

    /// <summary>Of the match that a player sees just now.</summary>
    public Audience? AudienceWith(uint roleID) =>
        m_Matches.FindLast(match => match.Viewers.Any(viewer => viewer.RoleID == roleID && viewer.IsWatching))?.Part<Audience>();

    public HttpResponseWitnessList Watchable(HttpRequestWitnessList _)
    {
        WitnessItemInfo[] guilds = [.. GuildsToWatch()];
        IEnumerable<uint> real = m_Matches.Where(static match => !match.IsOver && match.Mode is not RoomMode).SelectMany(static match => match.Seats)
            .Where(static seat => seat is { Kind: SeatKind.Player, IsFinished: false }).Select(static seat => seat.ID);
        IEnumerable<uint> players = real.Concat(People.RoleIDs.Where(static roleID => People.Status(roleID) == OnlineStatus.INGAME))
            .Except([Me.roleID, .. guilds.Select(static guild => guild.roleID)]);
        return new() { witnessList = [.. players.Select(Recommend).OfType<WitnessItemInfo>(), .. guilds] };
    }

    /// <summary>What somebody plays just now.</summary>
    public MatchModeInfo? ModeOf(uint roleID) => PresentMatch(roleID)?.Mode ?? Pastime(roleID);

    /// <summary>
    /// Invented people leave a match as soon as nobody looks any more: else one that was watched would hold most of them for a minute. They may sit in
    /// several that were left.
    /// </summary>
    Match? PresentMatch(uint roleID) => !People.Has(roleID) ? MatchOf(roleID)
        : m_Matches.FindLast(match => !match.IsOver && match.SeatOf(roleID) is { IsFinished: false } && match.Viewers.Any(static viewer => viewer.IsHeard));

    /// <summary>Invented people take the modes in turn, so that there is always some of each, and twice as much free play.</summary>
    MatchModeInfo? Pastime(uint roleID)
    {
        if (!People.Has(roleID) || People.Status(roleID) != OnlineStatus.INGAME) return null;
        List<MatchModeInfo> modes = [Mode(GamePlayMode.SINGLE), Teams.ModeFor(World.Info(roleID)), Mode(GamePlayMode.BATTLEROYALE), Mode(GamePlayMode.SINGLE)];
        modes.AddRange(Schedule.Modes.Where(mode => World.Calendar.Window(mode) != null).Select(static mode => Mode(mode.PlayMode, mode.SpecialType)));
        if (World.Competition.Running is { } edition && edition.MayPlay(roleID)) modes.Add(edition.Kind);
        return modes[People.RoleIDs.Count(other => other < roleID && People.Status(other) == OnlineStatus.INGAME) % modes.Count];
    }

    /// <summary>The match of an invented person is only played once somebody looks.</summary>
    Match MatchPlayedBy(uint player)
    {
        if (World.ContestRooms.LineupToWatch(player) is { } guilds) return guilds.Match ??= Open(guilds);
        if (PresentMatch(player) is { } running) return running;
        Lineup lineup = Queue.Open(ModeOf(player) ?? throw new Refusal("对方现在没有可以观战的比赛"), Me.roleID, player);
        Match match = lineup.Match = Open(lineup);
        // In a battle royale the watched one might be out by then.
        match.HasBegun = match.Rules is not Royale;
        while (match.HasBegun && match.Time < Math.Min(c_HeadStart, match.Mode.Seconds / 10f)) match.Advance(1);
        return match;
    }

    IEnumerable<WitnessItemInfo> GuildsToWatch()
    {
        Contest week = World.Contests.ThisWeek();
        return World.ContestRooms.Running(new()).infos.Take(c_GuildsListed).Select(guild => new WitnessItemInfo
        {
            roleID = (uint)guild.roleID, battleType = GamePlayMode.UNIONMATCH, recommendType = WitnessRecommendType.None,
            unionBaseInfo = guild.baseInfo, unionGrade = guild.grade,
            unionData = [guild.data[0], Contests.Wins(week, World.Guilds.Find(guild.baseInfo.unionID)!)],
        });
    }

    WitnessItemInfo? Recommend(uint roleID)
    {
        if (ModeOf(roleID) is not { PlayMode: GamePlayMode.SINGLE or GamePlayMode.TEAM or GamePlayMode.BATTLEROYALE or GamePlayMode.GEM_BATTLE } mode)
            return null;
        HttpResponsePlayerInfo player = World.Info(roleID);
        InGameSkinInfo looks = Seat.LooksOf(player);
        bool isAnchor = player.fansNum >= c_AnchorsFans, isNew = People.Trait(roleID, $"new look {Calendar.Today}", 3) == 0;
        bool competes = mode.SpecType == SpecialGameType.OFFICIAL_COMPITITION;
        return new()
        {
            roleID = roleID, publicInfo = World.Public(roleID), isAnchor = isAnchor ? 1 : 0, battleType = mode.PlayMode,
            witnessCount = PresentMatch(roleID) is { } match ? match.Part<Audience>()!.CountFor(match.SeatOf(roleID)!) : 0,
            clothID = looks.clothID, skinID = looks.skinID, pendantID = looks.hangWidgetID,
            specType = (int)mode.SpecType, score = competes ? World.Competition.Running?.ScoreOf(roleID) ?? 0 : 0,
            recommendType = Recommend(),
        };

        WitnessRecommendType Recommend()
        {
            if (isNew && People.Has(roleID))
            {
                if (looks.clothID > 0) return WitnessRecommendType.NewCloth;
                return looks.hangWidgetID > 0 ? WitnessRecommendType.NewPendant : WitnessRecommendType.NewSkin;
            }
            if (player.publicInfo.grade >= c_MastersGrade) return MasterOf(mode.PlayMode);
            if (looks.clothID > 0) return WitnessRecommendType.Cloth;
            if (looks.hangWidgetID > 0) return WitnessRecommendType.Pandant;
            return isAnchor ? WitnessRecommendType.Anchor : WitnessRecommendType.None;
        }
    }

    static WitnessRecommendType MasterOf(GamePlayMode mode) => mode switch
    {
        GamePlayMode.SINGLE => WitnessRecommendType.SingleBattleMaster,
        GamePlayMode.BATTLEROYALE => WitnessRecommendType.BattleRoyale,
        _ => WitnessRecommendType.TeamBattleMaster,
    };
}
