using GameMessages;

namespace Game;

// The rankings as a match server would send them at the end.
public static partial class GameRuntimeSP
{
    /// <summary>The last length ranking. The server tells only of the best; what is set here is completed with the other snakes.</summary>
    public static RpcRankSync? m_LengthRanks
    {
        get => Match.LengthRanks;
        set
        {
            Match.LengthRanks = value;
            if (value == null) return;
            foreach (RankInfo rank in value.topRanks ?? []) Match.Longest[rank.id] = Math.Max(rank.score, Match.Longest.GetValueOrDefault(rank.id));
            Complete(value);
        }
    }

    /// <summary>Built anew at each reading.</summary>
    public static RpcGameOverRanks GameOverRanks
    {
        get
        {
            var ranks = new RpcGameOverRanks
            {
                lengthRanks = Summary((m_LengthRanks?.topRanks ?? []).Select(AsPaid)), killRanks = Summary(m_KillRanks),
                eatRanks = Summary(m_EatRanks), destroyRanks = Summary(m_DestroyRanks),
            };
            ranks.mvp = BestPlayer(ranks);
            return ranks;
        }
    }

    public static RpcGameOverSelfRank GameOverSelfRank
    {
        get
        {
            RpcGameOverRanks ranks = GameOverRanks;
            return new RpcGameOverSelfRank
            {
                lengthRank = new() { cup = (byte)m_LengthCup, id = LocalDataCenter.MyRoleID, param = m_Length, rank = (short)m_LengthRank },
                killRank = Own(ranks.killRanks, m_KillCup)!,
                eatRank = Own(ranks.eatRanks, m_EatCup)!,
                destroyRank = Own(ranks.destroyRanks, m_DestroyCup)!,
            };

            // The cup that was paid for, which the medals show too.
            static PlayerSummaryRankInfo? Own(PlayerSummaryRankInfo[] list, int cup)
            {
                PlayerSummaryRankInfo? own = Find(list, LocalDataCenter.MyRoleID);
                own?.cup = (byte)cup;
                return own;
            }
        }
    }

    public static RpcGameOver GameOver => new() { medalCurInfos = Medals };

    /// <summary>The player's own medals: length, eaten, kills, destroyed.</summary>
    public static MedalCurInfo[] Medals =>
    [
        Medal(1, m_Length, m_LengthCup, m_LengthRank), Medal(2, m_Eat, m_EatCup, m_EatRank),
        Medal(3, m_Kill, m_KillCup, m_KillRank), Medal(4, m_Destroy, m_DestroyCup, m_DestroyRank),
    ];

    public static bool GameOverBoxExist => GameRewards?.box is { boxPosition: not -1 };

    /// <summary>Tells the server how the match went, and asks what it brings.</summary>
    public static void RequestGameRewards(VoidCallback? onSuccess, VoidCallback? OnFailure)
    {
        if (GameHttpManager.Inst is not { } servers)
        {
            OnFailure?.Invoke();
            return;
        }
        PlayedMatch match = PlayedMatch.Current;
        // What was eaten since the lists came, up to a second ago, counts too.
        RefreshRank();
        // The place that the list shows: others have passed the player since the last news of it, or were passed.
        if (Find(GameOverRanks.lengthRanks, LocalDataCenter.MyRoleID) is { } listed)
        {
            m_LengthRank = listed.rank;
            m_LengthCup = Rank2Cup((byte)m_LengthRank, m_Length);
        }
        servers.Send(new HttpRequestSingleGameRewards
        {
            lengthRank = m_LengthRank, length = m_Length, eat = m_Eat, kill = m_Kill, destroyLength = m_Destroy,
            cups = [m_LengthCup, m_EatCup, m_KillCup, m_DestroyCup],
            mvp = m_KillRanks.Count > 0 && m_KillRanks[0].id == LocalDataCenter.MyRoleID, gameOverID = UtcTimeStamp.Now,
        }, answer =>
        {
            match.Local.GameRewards = answer;
            GameRuntimeMP.TakeRewards(answer);
            GameRuntimeMP.TryPreloadData();
            Debugger.Log("OnMatchGameRewards");
        }, onSuccess, OnFailure);
    }

    /// <summary>Adds the snakes that a ranking leaves out, with scores that fit its end and the player's.</summary>
    static void Complete(RpcRankSync ranking)
    {
        if (ILGameRuntimeSP.Inst?.GetAllID() is not { } ids || ranking.topRanks is not { Length: > 0 } top) return;
        uint self = LocalDataCenter.MyRoleID;
        if (!ids.Contains(self)) ids.Add(self);
        if (top.Length >= ids.Count) return;
        List<RankInfo> all = [.. top];
        bool listed = Array.Exists(top, rank => rank.id == self);
        (float own, int place) = OwnLength;
        float last = top[^1].score;
        // So many have a place between the ranking's end and the player.
        int ahead = place - 1 - top.Length;
        for (int i = 0; i < ids.Count; i++)
        {
            uint id = ids[i];
            if (Array.Exists(top, rank => rank.id == id)) continue;
            int step = i * Chance.Source.Next(11, 15);
            float score;
            if (id == self) score = own;
            else if (listed) score = Math.Max(last - step, 0);
            else if (ahead-- > 0) score = Math.Max(last - step, own + 1);
            else score = Math.Max(Math.Min(last, own) - step, 0);
            all.Add(new RankInfo { id = id, score = score });
        }
        ranking.topRanks = [.. all];
    }

    /// <summary>Who dies in the last moment keeps the length that the rewards go by, in the list too.</summary>
    static RankInfo AsPaid(RankInfo rank) => rank.id == LocalDataCenter.MyRoleID ? new RankInfo { id = rank.id, score = m_Length } : rank;

    static PlayerSummaryRankInfo[] Summary(IEnumerable<RankInfo> ranks) =>
        [.. ranks.OrderByDescending(static rank => rank.score).Select(static (rank, place) => new PlayerSummaryRankInfo
        {
            id = rank.id, param = rank.score, rank = (short)(place + 1), cup = (byte)Math.Max(3 - place, 0),
        })];

    /// <summary>Who killed most; one whom the length ranking lacks counts as its last.</summary>
    static PlayerSummaryInfo BestPlayer(RpcGameOverRanks ranks)
    {
        if (ranks.killRanks.Length == 0) return new PlayerSummaryInfo { cups = new byte[4], ranks = new byte[4] };
        PlayerSummaryRankInfo best = ranks.killRanks[0];
        PlayerSummaryRankInfo?[] places =
            [Find(ranks.lengthRanks, best.id) ?? ranks.lengthRanks.LastOrDefault(), best, Find(ranks.eatRanks, best.id), Find(ranks.destroyRanks, best.id)];
        float length = places[0]?.param ?? 0, longest = Match.Longest.GetValueOrDefault(best.id);
        if (best.id == LocalDataCenter.MyRoleID) longest = Math.Max(longest, LocalPlayerDatabase.PlayerInfo?.historyScore ?? 0);
        return new PlayerSummaryInfo
        {
            id = best.id, totalKillCount = (int)best.param, length = length, maxLengthHis = Math.Max(length, longest),
            ranks = Array.ConvertAll(places, static place => (byte)(place?.rank ?? 0)), cups = Array.ConvertAll(places, static place => place?.cup ?? 0),
        };
    }

    static PlayerSummaryRankInfo? Find(PlayerSummaryRankInfo[] ranks, uint id) => Array.Find(ranks, rank => rank.id == id);

    static MedalCurInfo Medal(int type, int value, int cup, int rank) => new() { medalType = type, value = value, cup = (byte)cup, rank = (byte)rank };
}
