using GameMessages;

namespace Backend;

/// <summary>How well a player did in one respect, over all matches and in this season.</summary>
sealed class MatchRecord
{
    public int best, matches, season, seasonBest, seasonMatches;
    public long sum, seasonSum;

    /// <summary>Answers what was best before, so that the client sees a new record, and the average with this match.</summary>
    public MedalHisInfo Add(int medalType, int value, int currentSeason)
    {
        if (season != currentSeason)
        {
            season = currentSeason;
            seasonSum = seasonBest = seasonMatches = 0;
        }
        matches++;
        sum += value;
        seasonMatches++;
        seasonSum += value;
        long average = (seasonSum + seasonMatches / 2) / seasonMatches;
        MedalHisInfo history = new() { medalType = medalType, his = best, seasonHis = seasonBest, seasonAvg = (int)average };
        best = Math.Max(best, value);
        seasonBest = Math.Max(seasonBest, value);
        return history;
    }
}

sealed partial class Account
{
    public ArenaRun arenaRun = new();
    public JackpotRecord jackpot = new();
    public int lastMatch;
    public HttpResponseGameRewards? lastRewards;

    /// <summary>The last offline matches, newest first.</summary>
    public List<int> paidMatches = [];

    /// <summary>What the last online match has brought; null while it runs, and where it brought nothing.</summary>
    public HttpResponseGameRewards? onlineRewards;
    public MatchRecord[] records = [new(), new(), new(), new()];

    internal int KillsEachMatch => (info.killCount + records[0].matches / 2) / Math.Max(1, records[0].matches);

    /// <summary>Adds a match to the records of length, eating, kills and destroyed length.</summary>
    public MedalHisInfo[] Record(HttpRequestSingleGameRewards match)
    {
        int[] values = [match.length, match.eat, match.kill, match.destroyLength];
        MedalHisInfo[] history = [.. values.Select((value, i) => records[i].Add(i + 1, value, season))];
        info.historyScore = Math.Max(info.historyScore, match.length);
        info.killCount += match.kill;
        info.maxContinueKill = Math.Max(info.maxContinueKill, match.kill);
        if (match.lengthRank == 1) info.championCount++;
        // The gold cup for eating.
        if (match.cups is [_, 3, _, _]) info.topScorer++;
        if (match.mvp) info.bestOverall++;
        info.bestOverallProbability = 100 * info.bestOverall / records[0].matches;
        foreach (int cup in match.cups ?? [])
            if (cup == 3) info.goldNum++;
            else if (cup == 2) info.silverNum++;
            else if (cup == 1) info.copperNum++;
        info.trophyCount = info.goldNum + info.silverNum + info.copperNum;
        return history;
    }

    /// <summary>The experience that leads from a level to the next.</summary>
    public static int ExpOf(int level) => 60 + 20 * level;

    public LevelInfo Learn(int experience)
    {
        LevelInfo level = info.publicInfo.levelInfo;
        level.curExp += experience;
        while (level.curExp >= level.nextExp)
        {
            level.curExp -= level.nextExp;
            level.level++;
            level.nextExp = ExpOf(level.level);
        }
        return new LevelInfo { level = level.level, curExp = level.curExp, nextExp = level.nextExp };
    }
}
