using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The courts, as a room numbers them.</summary>
public static class UnionMatchData
{
    public const int TheKingArea = 0, TheQueenArea = 1;
}

/// <summary>A round of the knockout that was decided before its time, as it is stored.</summary>
public class UnionMatchOverData
{
    public const string Key = "UnionMatchOver";

    public int type, time;

    public static UnionMatchOverData OfThisRound() =>
        new() { type = (int)UnionMatchTypeManager.GetMatchType(), time = UnionMatchTypeManager.EndOf(UnionMatchTypeManager.GetMatchInfo()) };
}

/// <summary>Which round of the guilds' contest is the current one, and whom the player may back in it.</summary>
[PerLogin]
public static class UnionMatchTypeManager
{
    /// <summary>Seconds for which the guilds of a round of the knockout get into their rooms early.</summary>
    public const int PrepareTime = 300;

    public static bool MatchOverEarly;
    public static VoidCallback? OnMatchOverEarly;

    static UnionMatchInfo? m_MatchInfo;

    public static int WeekBegin => Settings?.unionMatchTime?.beginDate ?? 0;
    public static int WeekEnd => Settings?.unionMatchTime?.endDate ?? 0;

    /// <summary>The round that countdowns work towards.</summary>
    public static UnionMatchInfo Coming => MatchOverEarly ? LocalResources.UnionMatchTable.ElementAtOrDefault(Position(GetMatchType()) + 1)
        ?? GetMatchInfo() : GetMatchInfo();

    /// <summary>As it was at the last <see cref="RefreshMatchInfo"/>.</summary>
    public static UnionMatchInfo GetMatchInfo() => m_MatchInfo ??= RoundOfNow();

    public static void RefreshMatchInfo() => m_MatchInfo = RoundOfNow();
    public static UnionMatchType GetMatchType() => GetMatchInfo().UnionMatchType;
    public static int StartOf(UnionMatchInfo round) => WeekBegin + round.StartTime;
    public static int EndOf(UnionMatchInfo round) => WeekBegin + round.EndTime;
    public static bool IsMatching() => GetMatchInfo() is { UnionMatchType: not UnionMatchType.MatchOver, EndTime: > 0 } round
        && UtcTimeStamp.Now >= StartOf(round);
    public static bool InMatchingWeek() => WeekBegin <= UtcTimeStamp.Now && UtcTimeStamp.Now < WeekEnd;

    /// <summary>
    /// Calls it from the first match to the last whenever the servers tell of the contest, and with each new day, so that an open page follows
    /// its rounds, its results and the next week.
    /// </summary>
    public static void ListenToContest(this UIScope scope, Action draw)
    {
        bool isPlayed = UmBasicInfo?.mInfoRef == true;
        scope.Listen(ref OnUnionMatchBasicInfoRef, () =>
        {
            // The last match ends the hints, and has a result too.
            bool wasPlayed = isPlayed;
            isPlayed = UmBasicInfo?.mInfoRef == true;
            if (wasPlayed || isPlayed) Draw();
        });
        scope.Listen(ref OverDayChecker.OnOverDay, Draw);

        void Draw()
        {
            RefreshMatchInfo();
            draw();
        }
    }

    /// <summary>Rounds follow each other as in the table, not by their numbers. -1 for what is no round.</summary>
    public static int Position(UnionMatchType type) => LocalResources.UnionMatchTable.FindIndex(round => round.UnionMatchType == type);

    public static bool HasCome(UnionMatchType type) => Position(GetMatchType()) >= Position(type);
    public static List<UnionMatchGambleRecord> GetGambleRecords(UnionMatchType type) =>
        [.. (UnionMatchGambleRecords?.records ?? []).Where(bet => bet.type == (int)type)];
    public static bool IsUnionSupported(UnionMatchType type, int unionID) => GetGambleRecords(type).Exists(bet => bet.unionId == unionID);
    public static bool IsGroupSupported(UnionMatchType type, UnionBaseInfo?[] unions) =>
        unions.Any(guild => guild != null && IsUnionSupported(type, guild.unionID));
    public static bool CanSupportUnion(UnionMatchType type, int unionID) => type == GetMatchType() && !IsGroupSupported(type, GetGroups(type, unionID));

    public static UnionBaseInfo?[] GetGroups(UnionMatchType type, int unionID)
    {
        UnionBaseInfo?[] slots = type switch
        {
            UnionMatchType.Knockout3In1 => UnionMatchKnockoutGroups?.top3,
            UnionMatchType.Knockout9In3 => UnionMatchKnockoutGroups?.top9,
            _ => UnionMatchKnockoutGroups?.top27,
        } ?? [];
        int found = Array.FindLastIndex(slots, guild => guild?.unionID == unionID);
        return [.. Enumerable.Range(0, 3).Select(i => found < 0 ? null : slots.ElementAtOrDefault(found / 3 * 3 + i))];
    }

    static UnionMatchInfo RoundOfNow() => LocalResources.UnionMatchTable.Find(static round => UtcTimeStamp.Now < EndOf(round))
        ?? new UnionMatchInfo { UnionMatchType = UtcTimeStamp.Now < WeekBegin ? UnionMatchType.MatchHide : UnionMatchType.None };
}
