using GameMessages;

namespace Game;

/// <summary>What is shared about a match that runs on this device: the rankings, and the player's place in them.</summary>
public static partial class GameRuntimeSP
{
    /// <summary>The looks that a player tries out.</summary>
    public class TrialInfo
    {
        public SkinRelation relation;
        public int clothID;
    }

    /// <summary>The match is single free play.</summary>
    public static bool IsSingleFree;

    /// <summary>The rewards of the last single free play.</summary>
    public static HttpResponseGameRewards? GameRewards;
    public static TrialInfo? m_TrialInfo;
    public static bool IsTrial => m_TrialInfo != null;

    /// <summary>Single free play failed to begin, and the lobby starts it once more.</summary>
    public static bool m_RetryJoinFree;

    /// <summary>One entry for each snake of the match, the best first: score eaten, kills, and length of the killed.</summary>
    public static List<RankInfo> m_EatRanks = [], m_KillRanks = [], m_DestroyRanks = [];

    /// <summary>The player's own values, places and cups. Equal scores share the best place.</summary>
    public static int m_Length, m_Eat, m_Kill, m_Destroy, m_LengthRank, m_EatRank, m_KillRank, m_DestroyRank, m_LengthCup, m_EatCup, m_KillCup, m_DestroyCup;

    /// <summary>A match begins in the active scene.</summary>
    public static void Init()
    {
        Clear();
        IsSingleFree = EnterMainGame.Inst is { } entry && Scenes.Active.Name == entry.m_SingleFreeScene;
    }

    /// <summary>The scene of the match ended. Its last length ranking and its rewards are kept for the results.</summary>
    public static void Exit()
    {
        Clear();
        (IsSingleFree, m_TrialInfo) = (false, null);
        ILGameRuntimeSP.ClearAIList();
    }

    static void Clear()
    {
        (m_EatRanks, m_KillRanks, m_DestroyRanks) = ([], [], []);
        m_Length = m_Eat = m_Kill = m_Destroy = m_LengthRank = m_EatRank = m_KillRank = m_DestroyRank = 0;
        m_LengthCup = m_EatCup = m_KillCup = m_DestroyCup = 0;
    }

    public static void RefreshRank()
    {
        Slither? own = PlayerController.Inst?.Slither;
        (m_Length, m_LengthRank) = own == null ? (0, m_EatRanks.Count) : ((int)own.Score, own.Rank);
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
        ranks.Sort(static (first, second) => second.score.CompareTo(first.score));
        if (ranks.Find(static entry => entry.id == LocalDataCenter.MyRoleID) is { } mine) own = (int)mine.score;
        int value = own;
        rank = 1 + ranks.FindIndex(entry => entry.score == value);
        cup = Rank2Cup((byte)rank, value);
    }
}
