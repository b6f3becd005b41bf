using Game;
using GameMessages;

namespace Backend;

/// <summary>The official competition: one edition in each round of the schedule, with three stages in its week.</summary>
sealed class Competition : Service
{
    const int c_FirstRound = 470, c_LastHour = 22, c_MatchesKept = 500, c_PointsForGlory = 5;

    static readonly (int First, int Last)[] s_Days = [(Schedule.Monday, Schedule.Thursday), (Schedule.Friday, Schedule.Saturday),
        (Schedule.Sunday, Schedule.Sunday)];

    /// <summary>By the last place that gets it.</summary>
    static readonly (int Last, int Frame, int Diamonds, int Glory)[] s_Prizes =
        [(1, 410071, 500, 900), (2, 410141, 300, 750), (3, 410081, 200, 600), (8, 0, 100, 450), (32, 0, 40, 300), (-1, 0, 0, 100)];

    /// <summary>Null in the other weeks.</summary>
    public Edition? Running => World.Calendar.Runs(nameof(HttpResponseSettings.OfficialCompetitionTime))
        ? new(World, Round, GamesIn(World.Calendar)) : null;

    /// <summary>
    /// The number of the edition in this round of the schedule, which may be still to come. Who has turned the calendar to a kind of edition
    /// finds the next of that kind.
    /// </summary>
    int Round
    {
        get
        {
            int number = Math.Max(Calendar.Round - c_FirstRound, 2);
            string? rules = World.Calendar.IsTurnedTo(Schedule.RoyaleCompetition) ? nameof(CompetitionRoyale)
                : World.Calendar.IsTurnedTo(Schedule.TeamCompetition) ? nameof(CompetitionTeamRoyale) : null;
            while (rules != null && Edition.KindOf(number).Rules != rules) number++;
            return number;
        }
    }

    /// <summary>The one that runs, or else the last.</summary>
    Edition Latest => Running ?? Numbered(World.Calendar.WeekNumber > Schedule.Places[$"{OpenModuleType.OfficialCompetition}"].Week ? Round : Round - 1);

    static Awards[] Bands => [.. s_Prizes.Select(static (prize, i) => new Awards
    {
        rankMin = i == 0 ? 1 : s_Prizes[i - 1].Last + 1, rankMax = prize.Last,
        items = [.. new[] { Luck.Item(prize.Frame), Luck.Item(Account.Diamonds, prize.Diamonds), Luck.Item(PriceType.GloryPoints, prize.Glory) }
            .Where(static item => item is { itemID: > 0, itemCount: > 0 })],
    })];

    /// <summary>When matches of the stage that runs can be played; null in other weeks, and once the final is over.</summary>
    public static ActivityTime? PlayTime(Calendar calendar) => calendar.Runs(nameof(HttpResponseSettings.OfficialCompetitionTime))
        && Array.Find(GamesIn(calendar), static game => game.endTimestamp > UtcTimeStamp.LocalNow()) is { } game
            ? new(game.startTimestamp, game.endTimestamp) : null;

    /// <summary>The stage whose end the player hasn't heard of yet, as a number of its own; 0 without one.</summary>
    int ResultToTell => Unsettled() is var (edition, stage) ? edition.Number * Edition.Stages + stage : 0;

    public override IEnumerable<ModuleState> States() => [new(ModuleType.OFFICIALCOMPETITION_RESULT, ResultToTell)];

    public override void AddSampleData() => Me.Grant(PriceType.GloryPoints, 260);

    /// <summary>The prize doesn't wait until the player has heard in the lobby how it ended.</summary>
    public override string CollectRest()
    {
        Edition edition = Latest;
        if (Me.competitionSettled.GetValueOrDefault(edition.Number, Edition.Stages) < Edition.Stages) Me.Grant(TakePrize(edition));
        return TitleOf(edition);
    }

    public HttpResponseOfficialCompetitionPublicInfo Describe(HttpRequestOfficialCompetitionPublicInfo _) =>
        new()
        {
            awards = Bands, gameData = Latest.Games, playMode = Latest.Kind.PlayMode, teamMode = TeamModeOf(Latest.Kind), sessionNumber = Latest.Number,
        };

    /// <summary>Who looks at the competition hears there how a stage has ended, whatever else waits to greet them.</summary>
    public HttpResponseOfficialCompetitionMyInfo Standing(HttpRequestOfficialCompetitionMyInfo _)
    {
        Edition edition = Latest;
        if (ResultToTell is > 0 and var result) World.Greetings.Choose(new(Greeting.CompetitionResult, result));
        return new()
        {
            score = edition.ScoreOf(Me.roleID), rank = edition.RankOf(Me.roleID), round = edition.Rounds(Me.roleID, edition.StageOf(Me.roleID)),
            winRate = edition.WinRate(Me.roleID),
            lastRank = Numbered(edition.Number - 1).RankOf(Me.roleID), gameOver = edition.StagesOver == Edition.Stages ? 1 : 0,
            gloryPoint = Me.Amount(PriceType.GloryPoints),
        };
    }

    public HttpResponseOfficialCompetitionResultList Matches(HttpRequestOfficialCompetitionResultList _) =>
        new()
        {
            result = [.. Latest.MatchesOf(Me.roleID).Select(static match =>
                new OfficialCompetitionResult { timestamp = match.time, score = match.points, rank = match.place })]
        };

    public HttpResponseOfficialCompetitionQualification Qualification(HttpRequestOfficialCompetitionQualification request) =>
        new() { canEnter = World.Knows(request.targetID) && IsQualified(request.targetID) ? 1 : 0 };

    public HttpResponseOfficialCompetitionGameData Editions(HttpRequestOfficialCompetitionGameData _) =>
        new()
        {
            gameData = [.. Enumerable.Range(1, Latest.Number).Select(Edition.KindOf).Select(static kind =>
                new OfficialCompetitionGameData { playMode = kind.PlayMode, teamMode = TeamModeOf(kind) })]
        };

    public HttpResponseOfficialCompetitionHistoryRecords History(HttpRequestOfficialCompetitionHistoryRecords request)
    {
        uint roleID = request.playerID;
        OfficialCompetitionHistoryRecordInfo[] all =
        [
            .. Enumerable.Range(1, Latest.Number).Reverse().Select(number => Numbered(number))
                .Where(edition => edition.StagesOver == Edition.Stages && edition.RankOf(roleID) > 0).Select(edition => new OfficialCompetitionHistoryRecordInfo
                {
                    sessionNumber = edition.Number, playMode = edition.Kind.PlayMode, rank = edition.RankOf(roleID), score = edition.ScoreOf(roleID),
                    winRate = edition.WinRate(roleID),
                }),
        ];
        return new() { records = [.. Ranks.Slice(all, request.startID, request.endID)] };
    }

    /// <summary>Tells how the latest stage has ended for the player, and pays for all until then. The prize for the whole edition comes by letter.</summary>
    public HttpResponseOfficialCompetitionResultAward Result(HttpRequestOfficialCompetitionResultAward _)
    {
        (Edition edition, int stage) = Unsettled() ?? throw new Refusal(Problem.AlreadyClaimed);
        if (stage == Edition.Final)
        {
            int rank = edition.RankOf(Me.roleID);
            if (TakePrize(edition) is { Length: > 0 } prize) Me.Write($"{TitleOf(edition)}奖励", $"你的最终名次是第{rank}名。荣耀点下一届也能兑换，到时见！", prize);
            Me.competitionSettled[edition.Number] = Edition.Stages;
            return new() { result = OfficialCompetitionUI.Over, rank = rank };
        }
        int glory = UnpaidGlory(edition, stage);
        Me.competitionSettled[edition.Number] = stage + 1;
        return new()
        {
            result = edition.MayPlay(Me.roleID, stage + 1) ? OfficialCompetitionUI.Won : OfficialCompetitionUI.Lost,
            rank = Array.IndexOf(edition.Ranking(stage), Me.roleID) + 1, awards = Me.Grant([Luck.Item(PriceType.GloryPoints, glory)]),
        };
    }

    /// <summary>Whether <see cref="Service.Me"/> may play a match of it now.</summary>
    public bool IsOpenToMe => Running is { IsOpen: true } && IsQualified(Me.roleID);

    /// <summary>Lets nobody wait for a match of the competition who may not play one now.</summary>
    internal MatchModeInfo Admit(MatchModeInfo mode)
    {
        if (mode.SpecType != SpecialGameType.OFFICIAL_COMPITITION) return mode;
        if (Running is not { IsOpen: true } edition || edition.Kind != mode) throw new Refusal(Problem.EventClosed);
        return IsQualified(Me.roleID) ? mode : throw new Refusal("你没有晋级到这个阶段");
    }

    /// <summary>How long a team's room may still start matches.</summary>
    internal int SecondsLeftForTeams => Running is { IsOpen: true, Kind.TeamSize: > 1 } edition
        ? edition.Games[edition.Stage].endTimestamp - UtcTimeStamp.LocalNow() : 0;

    /// <summary>Counts a match of <see cref="Service.Me"/> for the stage in which it began, also when that is over by now, if they may play in it.</summary>
    internal HttpResponseGameRewards Count(HttpResponseGameRewards rewards, int place, HttpRequestSingleGameRewards figures, Match match)
    {
        int began = UtcTimeStamp.LocalNow() - (int)match.Time;
        if (Running is not { } edition || edition.StageAt(began) is not { } stage || !IsQualified(Me.roleID, edition, stage)) return rewards;
        // Who has been away from the match may have heard already how the stage ended.
        if (Me.competitionSettled.GetValueOrDefault(edition.Number) > stage) return rewards;
        rewards.officialScore = Edition.PointsFor(place, Math.Max(edition.Kind.TeamSize, 1));
        Me.competitionMatches.AddNewest(new CompetitionMatch
        {
            edition = edition.Number, stage = stage, time = UtcTimeStamp.LocalNow(), place = place, points = rewards.officialScore,
            kills = figures.kill, length = figures.length, eaten = figures.eat, destroyed = figures.destroyLength,
        }, c_MatchesKept);
        Me.competitionSettled.TryAdd(edition.Number, 0);
        if (Settle.Share(rewards.officialScore, match.TimePlayed) / c_PointsForGlory is > 0 and var glory) Me.Grant(PriceType.GloryPoints, glory);
        rewards.officialPlayedCount = edition.Rounds(Me.roleID, stage);
        return rewards;
    }

    /// <summary>The rows asked for, then the own one. The points are those of a stage; the other figures are of the whole edition.</summary>
    internal HttpResponseNewRanks RankPage(HttpRequestNewRanks request)
    {
        Edition edition = request.param1 > 0 && request.param1 < Latest.Number ? Numbered(request.param1) : Latest;
        var type = (RankType)request.rankType;
        bool byPoints = type == RankType.OFFICIAL_COMPETITION;
        int stage = byPoints ? Math.Clamp(request.tabType, 0, Edition.Final) : 0;
        uint[] order = [.. edition.Ranking(stage).OrderByDescending(Value)];
        return new() { infos = [.. Ranks.Slice(order, request.startID, request.endID).Append(Me.roleID).Select(Row)] };

        int Value(uint roleID) => byPoints ? edition.Score(roleID, stage) : edition.Best(roleID, type);

        RankMsgInfo Row(uint roleID) =>
            new()
            {
                rank = Array.IndexOf(order, roleID) + 1, param1 = $"{Value(roleID)}", param3 = $"{edition.Rounds(roleID, stage)}",
                headInfo = World.Head(roleID)
            };
    }

    /// <summary>What the final place brings, with what is left of the stages: nothing before the end, and once.</summary>
    ItemInfo[] TakePrize(Edition edition)
    {
        if (edition.StagesOver < Edition.Stages || !Me.competitionPrizes.Add(edition.Number)) return [];
        ItemInfo[] prize = Bands.Last(band => band.rankMin <= edition.RankOf(Me.roleID)).items;
        // Each band ends with glory points.
        prize[^1].itemCount += UnpaidGlory(edition, Edition.Final - 1);
        return prize;
    }

    /// <summary>For the stages that the player hasn't been told of, up to this one.</summary>
    int UnpaidGlory(Edition edition, int last)
    {
        int glory = 0;
        for (int stage = Me.competitionSettled[edition.Number]; stage <= last; stage++)
            if (edition.Ranking(stage).Contains(Me.roleID)) glory += (edition.MayPlay(Me.roleID, stage + 1) ? 100 : 30) * (stage + 1);
        return glory;
    }

    static string TitleOf(Edition edition) => $"第{edition.Number}届官方赛事";

    static int TeamModeOf(MatchModeInfo kind) => kind.TeamSize > 1 ? 1 : 0;

    Edition Numbered(int number) => new(World, number, number == Round ? Running?.Games : null);

    /// <summary>The first stage asks for a grade, in matches or in battle royales, and the later ones for a place in the stage before.</summary>
    bool IsQualified(uint roleID, Edition edition, int stage)
    {
        if (!edition.MayPlay(roleID, stage)) return false;
        PlayerPublicInfo player = World.Info(roleID).publicInfo;
        return stage > 0 || player.grade >= Gates.Of(GamePlayMode.OFFICIAL_COMPITITION)
            || LocalDataCenter.GetParam(player, PublicParamType.BattleRoyaleScores) >= new HttpResponseSettings().officialCompetitionEnterBRGrade;
    }

    /// <summary>For the stage that runs or comes next.</summary>
    bool IsQualified(uint roleID) => Running is { } edition && edition.StagesOver < Edition.Stages && IsQualified(roleID, edition, edition.Stage);

    /// <summary>
    /// The latest stage that is over and not settled: how an earlier one ended is no news any more, and an earlier edition's prize has come by letter.
    /// Who went out before the final hears only of the end.
    /// </summary>
    (Edition, int)? Unsettled()
    {
        Edition edition = Latest;
        int settled = Me.competitionSettled.GetValueOrDefault(edition.Number, Edition.Stages);
        for (int stage = edition.StagesOver - 1; stage >= settled; stage--)
            if (stage == Edition.Final || edition.Ranking(stage).Contains(Me.roleID)) return (edition, stage);
        return null;
    }

    /// <summary>The stages of a week. The last evening is left for the results.</summary>
    static CompetitionData[] GamesIn(Calendar calendar) => [.. s_Days.Select((days, stage) => Game(calendar.Span(days.First, days.Last), stage))];

    static CompetitionData Game(ActivityTime span, int stage) => new()
    {
        startTimestamp = span.beginDate, promotionCount = Edition.Fields[stage], gameStage = (CompetitionGameStage)(stage + 1),
        endTimestamp = stage == Edition.Final ? span.beginDate + c_LastHour * UtcTimeStamp.HOURSECOND : span.endDate,
    };
}
