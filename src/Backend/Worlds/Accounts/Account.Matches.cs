using GameMessages;

namespace Backend;

/// <summary>How well a player did in one respect, over all matches.</summary>
sealed class MatchRecord
{
    public int best, matches;
    public long sum;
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

    /// <summary>Adds a match to the records and answers what they were before, so that the client sees a new best.</summary>
    public MedalHisInfo[] Record(HttpRequestSingleGameRewards match)
    {
        int[] values = [match.length, match.eat, match.kill, match.destroyLength];
        MedalHisInfo[] before = [.. records.Select((record, i) => new MedalHisInfo
        {
            medalType = i + 1, his = record.best, seasonHis = record.best, seasonAvg = (int)(record.sum / Math.Max(1, record.matches)),
        })];
        for (int i = 0; i < values.Length; i++)
        {
            records[i].matches++;
            records[i].sum += values[i];
            records[i].best = Math.Max(records[i].best, values[i]);
        }
        info.historyScore = Math.Max(info.historyScore, match.length);
        info.killCount += match.kill;
        info.maxContinueKill = Math.Max(info.maxContinueKill, match.kill);
        if (match.lengthRank == 1) (info.championCount, info.topScorer) = (info.championCount + 1, info.topScorer + 1);
        if (match.mvp) info.bestOverall++;
        info.bestOverallProbability = 100 * info.bestOverall / records[0].matches;
        foreach (int cup in match.cups ?? [])
            if (cup == 3) info.goldNum++;
            else if (cup == 2) info.silverNum++;
            else if (cup == 1) info.copperNum++;
        info.trophyCount = info.goldNum + info.silverNum + info.copperNum;
        return before;
    }

    public LevelInfo Learn(int experience)
    {
        LevelInfo level = info.publicInfo.levelInfo;
        level.curExp += experience;
        while (level.curExp >= level.nextExp)
        {
            level.curExp -= level.nextExp;
            level.level++;
            level.nextExp = 60 + 20 * level.level;
        }
        return new LevelInfo { level = level.level, curExp = level.curExp, nextExp = level.nextExp };
    }
}
