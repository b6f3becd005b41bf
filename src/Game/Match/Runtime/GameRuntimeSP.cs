using GameMessages;

namespace Game;

/// <summary>What is shared about a match that runs on this device.</summary>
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
    public static TrialInfo? m_TrialInfo;
    public static bool IsTrial => m_TrialInfo != null;

    /// <summary>One entry for each snake of the match, the best first: score eaten, kills, and length of the killed.</summary>
    public static List<RankInfo> m_EatRanks = [], m_KillRanks = [], m_DestroyRanks = [];

    /// <summary>The player's own values and places in them; equal scores share the best place.</summary>
    public static int m_Eat, m_Kill, m_Destroy, m_EatRank, m_KillRank, m_DestroyRank;

    public static void RefreshRank()
    {
        Refresh(m_EatRanks, ref m_Eat, out m_EatRank);
        Refresh(m_KillRanks, ref m_Kill, out m_KillRank);
        Refresh(m_DestroyRanks, ref m_Destroy, out m_DestroyRank);
    }

    static void Refresh(List<RankInfo> ranks, ref int own, out int rank)
    {
        ranks.Sort(static (first, second) => second.score.CompareTo(first.score));
        if (ranks.Find(static entry => entry.id == LocalDataCenter.MyRoleID) is { } mine) own = (int)mine.score;
        int value = own;
        rank = 1 + ranks.FindIndex(entry => entry.score == value);
    }
}
