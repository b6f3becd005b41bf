using GameMessages;

namespace Game;

/// <summary>A garden's owner, and how much they have ever harvested.</summary>
public class WishingTreeHeadInfo : HeadItem
{
    /// <summary>The fruit that leads from each level to the next.</summary>
    static ReadOnlySpan<int> Capacities => [200, 400, 800, 1600, 3200, 6400, 9999];

    public Text m_rank, m_processText;
    public Text? m_age, m_area;
    public Image m_process;

    int m_harvestHistory;

    /// <summary>Levels count from 1. The last one is always full.</summary>
    public static (int Level, int Gathered, int Capacity) ProgressOf(int harvestHistory)
    {
        for (int i = 0; i < Capacities.Length; i++)
        {
            if (harvestHistory < Capacities[i]) return (i + 1, harvestHistory, Capacities[i]);
            harvestHistory -= Capacities[i];
        }
        return (Capacities.Length + 1, 100, 100);
    }

    public void SetRankInfo(int rank, int harvestHistory, PlayerPublicInfo? publicInfo)
    {
        m_age?.Value = StringUtility.Format(Localization.AgeFormat, publicInfo?.age ?? 0);
        m_area?.Value = publicInfo?.area ?? "";
        m_rank.Value = StringUtility.Format(Localization.WishingTreeRank, rank);
        SetProcess(harvestHistory);
    }

    public void AddHarvest(int fruit) => SetProcess(m_harvestHistory + fruit);

    void SetProcess(int harvestHistory)
    {
        (_, int gathered, int capacity) = ProgressOf(m_harvestHistory = harvestHistory);
        (m_process.FillAmount, m_processText.Value) = ((float)gathered / capacity, $"{gathered}/{capacity}");
    }
}
