using GameMessages;

namespace Game;

/// <summary>What a match on this device works out for its results: the rankings, and the player's place in them.</summary>
public sealed class LocalResults
{
    public GameRuntimeSP.TrialInfo? TrialInfo;
    public HttpResponseGameRewards? GameRewards;
    public RpcRankSync? LengthRanks;

    /// <summary>How long the player has been at most, which is the score of the endless mode.</summary>
    public float BestLength;

    /// <summary>The length that the player has lost in the last seconds. A shorter life after it doesn't count.</summary>
    public int SparedLength;

    /// <summary>How long each snake has been at most, by its id.</summary>
    public Dictionary<uint, float> Longest = [];
    public List<RankInfo> EatRanks = [], KillRanks = [], DestroyRanks = [];
    public int Length, Eat, Kill, Destroy, LengthRank, EatRank, KillRank, DestroyRank, LengthCup, EatCup, KillCup, DestroyCup;
}

/// <summary>What is shared about a match that runs on this device. Its data are the current match's.</summary>
public static partial class GameRuntimeSP
{
    /// <summary>In free play nobody can make up for a death in so many last seconds, so it costs a player no length and no place.</summary>
    public const float SparedSeconds = 5;

    /// <summary>The looks that a player tries out.</summary>
    public class TrialInfo
    {
        public SkinRelation relation;
        public int clothID;
    }

    /// <summary>Single free play failed to begin, and the lobby starts it once more.</summary>
    public static bool m_RetryJoinFree;

    static LocalResults Match => PlayedMatch.Current.Local;

    public static bool IsSingleFree => PlayedMatch.Current.Mode.PlayMode == GamePlayMode.SINGLEFREE;
    public static TrialInfo? m_TrialInfo => Match.TrialInfo;
    public static bool IsTrial => m_TrialInfo != null;
    public static ref HttpResponseGameRewards? GameRewards => ref Match.GameRewards;

    // One entry for each snake of the match, the best first: score eaten, kills, and length of the killed
    public static ref List<RankInfo> m_EatRanks => ref Match.EatRanks;
    public static ref List<RankInfo> m_KillRanks => ref Match.KillRanks;
    public static ref List<RankInfo> m_DestroyRanks => ref Match.DestroyRanks;

    // The player's own values, places and cups. Equal scores share the best place.
    public static ref int m_Length => ref Match.Length;
    public static ref int m_Eat => ref Match.Eat;
    public static ref int m_Kill => ref Match.Kill;
    public static ref int m_Destroy => ref Match.Destroy;
    public static ref int m_LengthRank => ref Match.LengthRank;
    public static ref int m_EatRank => ref Match.EatRank;
    public static ref int m_KillRank => ref Match.KillRank;
    public static ref int m_DestroyRank => ref Match.DestroyRank;
    public static ref int m_LengthCup => ref Match.LengthCup;
    public static ref int m_EatCup => ref Match.EatCup;
    public static ref int m_KillCup => ref Match.KillCup;
    public static ref int m_DestroyCup => ref Match.DestroyCup;

    /// <summary>Between two lives there is no snake, and the last one's length and place stand. Who never had one is last.</summary>
    static (float Score, int Rank) OwnLength =>
        PlayerController.Inst?.Slither is { Rank: > 0 } own && own.Score >= Match.SparedLength ? (own.Score, own.Rank)
            : (m_Length, m_LengthRank > 0 ? m_LengthRank : m_EatRanks.Count);

    /// <summary>The player has died, and no time is left to grow again.</summary>
    public static void SpareLength() => Match.SparedLength = m_Length;

    public static void RefreshRank()
    {
        (float length, m_LengthRank) = OwnLength;
        m_Length = (int)length;
        m_LengthCup = Rank2Cup((byte)m_LengthRank, m_Length);
        Refresh(m_EatRanks, ref m_Eat, out m_EatRank, out m_EatCup);
        Refresh(m_KillRanks, ref m_Kill, out m_KillRank, out m_KillCup);
        Refresh(m_DestroyRanks, ref m_Destroy, out m_DestroyRank, out m_DestroyCup);
    }

    /// <summary>How many cups a place brings; none without a value.</summary>
    public static byte Rank2Cup(byte rank, float param) => (byte)(param <= 0 ? 0 : rank switch { 1 => 3, < 4 => 2, < 9 => 1, _ => 0 });

    /// <summary>The place of a snake in a list, 0 when it isn't there.</summary>
    public static int GetRank(List<RankInfo> ranks, uint id) => 1 + ranks.FindIndex(entry => entry.id == id);

    static void Refresh(List<RankInfo> ranks, ref int own, out int rank, out int cup)
    {
        // Of equals the player comes first.
        ranks.Sort(static (first, second) =>
            (second.score, second.id == LocalDataCenter.MyRoleID).CompareTo((first.score, first.id == LocalDataCenter.MyRoleID)));
        if (ranks.Find(static entry => entry.id == LocalDataCenter.MyRoleID) is { } mine) own = (int)mine.score;
        int value = own;
        rank = 1 + ranks.FindIndex(entry => entry.score == value);
        cup = Rank2Cup((byte)rank, value);
    }
}
