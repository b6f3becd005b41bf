using Engine;
using Game;
using GameMessages;

namespace Backend;

/// <summary>The authoritative server of online matches: does the matchmaking, lets players in, runs the matches and pays for them.</summary>
sealed partial class MatchServer : Service
{
    /// <summary>
    /// Seconds that a match is kept without any client, and when all have left by choice: a team's room asks for a while who has.
    /// </summary>
    const double c_LongestDeserted = 60, c_LongestGivenUp = 20;

    readonly List<Match> m_Matches = [];
    int m_LastID;

    public Queue Queue => field ??= new Queue(World);
    public IReadOnlyList<Match> Matches => m_Matches;

    public static MatchModeInfo Mode(GamePlayMode playMode, SpecialGameType specType = SpecialGameType.DEFAULT) =>
        LocalResources.MatchModeTable.Find(mode => mode.PlayMode == playMode && mode.SpecType == specType) ?? throw new Refusal(Problem.EventClosed);

    public HttpResponseSingleMatchStatus Poll(HttpRequestSingleMatchStatus request)
    {
        Lineup lineup = Queue.Join(Me.roleID, Mode(GamePlayMode.SINGLE));
        uint[] found = [.. lineup.Found], known = request.roleIDs ?? [];
        return new()
        {
            time = (int)lineup.Age,
            matched = found.Length,
            total = lineup.Mode.Seats,
            interval = 1,
            heads = [.. found.Except(known).Select(World.Head)
                .Select(static head => new GameMatchInfo { roleID = head.roleID, icon = head.icon, headBox = head.curHeadBox, isNPC = People.Has(head.roleID), headInfo = head })],
            cancelRoleIDs = [.. known.Except(found)],
        };
    }

    public HttpResponseSingleMatchCancel Cancel(HttpRequestSingleMatchCancel _) => new() { isSucc = Queue.Leave(Me.roleID) };

    /// <summary>Where the asking player still plays, and for what they are waiting.</summary>
    public HttpResponseExistGame Running(HttpRequestExistGame _)
    {
        MatchModeInfo? mode = MatchOf(Me.roleID)?.Mode;
        return new()
        {
            gameMode = (int?)mode?.PlayMode ?? ClientNeeds.NoMode, specialType = (int?)mode?.SpecType ?? ClientNeeds.NoMode,
            matchMode = World.JackpotMatching.Holds(Me.roleID) ? (int)GamePlayMode.JACKPOT : ClientNeeds.NoMode,
        };
    }

    /// <summary>Only repeats what was paid when the match ended, so it may be asked any number of times.</summary>
    public HttpResponseGameRewards Rewards(HttpRequestGameRewards _) => Me.onlineRewards ?? Settle.Nothing(Me);

    /// <summary>The match in which a player has a seat that still plays, and that they haven't left by choice.</summary>
    public Match? MatchOf(uint roleID) =>
        m_Matches.Find(match => !match.IsOver && match.SeatOf(roleID) is { IsFinished: false, IsUndecided: false, HasQuit: false });

    /// <summary>A player leaves by choice.</summary>
    public void Leave(uint roleID)
    {
        foreach (Match match in m_Matches) match.SeatOf(roleID)?.Viewer?.Leave();
    }

    /// <summary>Whether a player left a match by choice, at least and at most so many seconds ago, and has not come back to it.</summary>
    public bool IsHome(uint roleID, double least, double most)
    {
        foreach (Match match in m_Matches)
            if (match.SeatOf(roleID)?.Viewer?.HomeFor is { } home && home >= least && home <= most) return true;
        return false;
    }

    /// <summary>Gives the asking player a seat: the one that waits in their lineup, beside a friend, or in any match of the mode.</summary>
    Match TakeSeat(HttpRequestStartGame request)
    {
        var playMode = (GamePlayMode)request.playMode;
        if (playMode == GamePlayMode.MATCH) TimedMatch.Admit(World);
        if (playMode == GamePlayMode.SINGLEARENA) SingleArena.Admit(World);
        Lineup? waiting = Queue.Of(Me.roleID);
        if (playMode == GamePlayMode.UNIONMATCH && waiting?.Mode.PlayMode != playMode) throw new Refusal(Problem.MatchOver);
        Lineup lineup = request.followID != 0 ? Queue.JoinFriend(Me.roleID, request.followID, ModeWith(request.followID))
            : waiting?.Mode.PlayMode == playMode ? waiting
            : Queue.Join(Me.roleID, playMode == GamePlayMode.TEAM ? Teams.ModeFor(Me.info) : Mode(playMode));
        if (lineup.Match == null) lineup.Match = Open(lineup);
        else lineup.Match.Admit(SeatFor(Me.roleID, Seat.StandIn));
        return lineup.Match;
    }

    /// <summary>What the player and an invented friend begin together: what the friend plays anyway, or free play.</summary>
    MatchModeInfo ModeWith(uint friend)
    {
        MatchModeInfo mode = Pastime(friend) ?? Mode(GamePlayMode.SINGLE);
        return Me.info.bestGrade >= mode.Mode.Grade ? World.Competition.Admit(mode)
            : throw new Refusal($"对方在玩{mode.Mode.Title}，{LocalDataCenter.GetGradeString(mode.Mode.Grade)}解锁");
    }

    /// <summary>For a custom room, whose teams are formed already.</summary>
    public Match Open(RoomMode mode, (uint RoleID, int Team)[] players) =>
        Open(mode, [.. SeatsFor(Array.ConvertAll(players, static player => player.RoleID)).Zip(players, (seat, player) => mode.Equip(seat, player.Team))]);

    Match Open(Lineup lineup)
    {
        // Who can't pay for a jackpot any more must not keep the others from theirs, and is refused alone.
        foreach (uint player in lineup.Players.FindAll(player => player != Me.roleID && !Jackpot.Admits(lineup.Mode, World.Info(player))))
            Queue.Host(player, lineup.Mode, []);
        Match match = Open(lineup.Mode, SeatsFor([.. lineup.Everybody], lineup.Mode));
        lineup.OnOpened?.Invoke(match);
        return match;
    }

    /// <summary>The bots are as good as those whom the best of the players would meet offline.</summary>
    Seat[] SeatsFor(uint[] everybody, MatchModeInfo? mode = null)
    {
        int grade = everybody.Where(static roleID => !People.Has(roleID)).DefaultIfEmpty(everybody[0]).Max(roleID => GradeIn(mode, roleID));
        // Whom chance has put last decides who plays how: else each place in the lineup would always play alike.
        int first = (int)everybody[^1];
        return [.. everybody.Select((roleID, slot) => SeatFor(roleID, People.Has(roleID) ? Seat.Opponent(grade, first + slot) : Seat.StandIn))];
    }

    /// <summary>Who is new to battle royales first meets bots of half the own grade, and better ones from match to match. A competition is alike for all.</summary>
    int GradeIn(MatchModeInfo? mode, uint roleID)
    {
        int grade = World.Info(roleID).publicInfo.grade;
        return mode is { PlayMode: GamePlayMode.BATTLEROYALE, SpecType: not SpecialGameType.OFFICIAL_COMPITITION }
            ? Math.Min(grade, grade / 2 + RoyaleCareer.MatchesOf(World, roleID)) : grade;
    }

    Match Open(MatchModeInfo mode, Seat[] seats)
    {
        Match match = new(++m_LastID, mode, seats, Chance.Source.Next());
        match.Rules.Open(World);
        match.Earned += seat => Pay(match, seat);
        if (mode is not RoomMode)
        {
            match.Part<WordBeans>()?.Open(World);
            // The client tells visitors that a jackpot can't be watched.
            if (mode.PlayMode != GamePlayMode.JACKPOT) match.Part<Audience>()!.Onlookers = OnlookersOf(match);
        }
        m_Matches.Add(match);
        return match;
    }

    Queue<(uint RoleID, string Name)> OnlookersOf(Match match)
    {
        // Only of friends does one know that they are offline.
        uint[] friends = [.. match.Seats.SelectMany(seat => World.Account(seat.ID)?.Friends ?? [])];
        return new(People.Active
            .Where(roleID => match.SeatOf(roleID) == null && (People.Status(roleID) == OnlineStatus.ONLINE || !friends.Contains(roleID)))
            .Select(roleID => (roleID, World.People[roleID].publicInfo.name)));
    }

    Seat SeatFor(uint roleID, AIConfigInfo character)
    {
        Account? account = World.Account(roleID);
        account?.Refresh(World);
        Seat seat = new(roleID, account == null ? SeatKind.Bot : SeatKind.Player, World.Info(roleID), character) { Perks = account?.ToPerks() ?? default };
        seat.Cards = RoyaleSkills.Cards(World, roleID);
        if (account != null) (seat.Looks.ghostSkinID, seat.ArenaRun, account.onlineRewards) = (account.ghost, account.arenaRun, null);
        else seat.Looks.ghostSkinID = LocalResources.GhostSkinTable[People.Trait(roleID, "ghost", LocalResources.GhostSkinTable.Count)].Id;
        return seat;
    }

    void Pay(Match match, Seat seat) => World.Change(() =>
    {
        World.Me = World.Account(seat.ID)!;
        Me.EnterDay();
        World.Company.Meet(match.Everybody);
        Me.CountPlay((int)match.Time, match.Seats.Count - 1);
        match.Part<WordBeans>()?.Pay(Me, seat);
        Me.onlineRewards = match.Mode is RoomMode ? Settle.Nothing(Me) : RewardsOf(match, seat);
        // The results show what this has brought.
        seat.Name.publicInfo = Reply.Complete(Me.info.publicInfo);
        return Me.onlineRewards;
    }, canWait: true);

    HttpResponseGameRewards RewardsOf(Match match, Seat seat)
    {
        ModeAwards.CountMatch(Me, match.Mode);
        if (match.Part<King>()?.Slayer == seat) Me.kingsSlain++;
        if (match.Mode.Mode.Has(Trait.Records))
            foreach (Seat kept in match.Seats.Where(other => other == seat || other.Kind == SeatKind.Bot)) KeepRecord(kept);
        return match.Rules.Pay(World, seat);
    }

    /// <summary>Who dies shortly before the end has reached it all the same.</summary>
    void KeepRecord(Seat seat)
    {
        HttpResponsePlayerInfo info = World.Info(seat.ID);
        info.historyScore = Math.Max(info.historyScore, seat.Longest);
    }

    public override void Pump(double seconds)
    {
        Queue.Advance(seconds);
        for (int i = m_Matches.Count - 1; i >= 0; i--)
        {
            Match match = m_Matches[i];
            try { match.Advance(seconds); }
            catch (Exception error) { Break(match, error); }
            bool isDeserted = match.Deserted >= (match.IsGivenUp ? c_LongestGivenUp : c_LongestDeserted);
            if (isDeserted && !match.IsAwaited && (match.IsOver || !match.Rules.HasStakes)) Drop(match, Problem.MatchOver);
        }
    }

    /// <summary>A fault ends its own match and no other.</summary>
    void Break(Match match, Exception error)
    {
        Log.Exception(error, $"Match {match.ID}");
        Drop(match, Problem.MatchBroken);
        GiveBack(match);
    }

    /// <summary>The servers end, and with them the game of the player who has closed it. Only that one bears what a broken match costs.</summary>
    public void Close() => m_Matches.ForEach(match => GiveBack(match, except: LocalDataCenter.MyRoleID));

    void GiveBack(Match match, uint except = 0) => World.Change(() =>
    {
        foreach (Seat seat in match.Seats)
            if (seat is { Kind: SeatKind.Player, IsSettled: false, HasQuit: false } && seat.ID != except) match.Rules.GiveBack(World, World.Account(seat.ID)!);
        return true;
    }, canWait: true);

    void Drop(Match match, Problem reason)
    {
        m_Matches.Remove(match);
        match.Close(reason);
    }
}
