using GameMessages;
using LightUI;

namespace Game;

/// <summary>A rank of the older kind, whose answers are parallel lists. It is fetched page by page, with the own row below it.</summary>
public class RankViewUI : UIEventListener
{
    public const string EntryKey = "Entry";

    /// <summary>One player of an answer. A rank of 0 is that of somebody who is not on the list.</summary>
    public record Entry(RankType Type, int Rank, HeadInfo Head, double Param1, double Param2);

    public RankType m_RankType;
    public UIDataScrollView m_List;
    public RankItem m_SelfItem;
    public RankPodium? m_Podium;
    public int m_PullCount = 10;
    public float m_PullThreshold = 1;

    /// <summary>The servers add no entry for the player to this rank.</summary>
    public bool m_LastIsNotSelf;

    public override void OnEnterUI(int param)
    {
        Opening.After(.2f, Reset);
        Opening.Listen(ref OverDayChecker.OnOverDay, m_List.Renew);
    }

    /// <summary>The player may have taken another name or picture meanwhile.</summary>
    public override void OnComeBackUI()
    {
        if (Owner.Active) m_List.Renew();
    }

    public override void OnExitUI()
    {
        m_List.OnRequestData = null;
        ClearItems();
    }

    /// <summary>Drops the rows, and the answer that may be on its way.</summary>
    public void ClearItems() => m_List.ClearItems();

    public void Reset()
    {
        ClearItems();
        m_List.OnRequestData = RequestRanks;
    }

    protected override void OnCreated()
    {
        (m_List.m_NumPerPage, m_List.m_ViewEndThreshold) = (m_PullCount, m_PullThreshold + 1);
        m_SelfItem.Owner.SetActive(false);
        m_Podium?.Show([]);
    }

    void RequestRanks(int startID, int endID) =>
        m_List.Loading.Send(new HttpRequestRanks { rankType = (int)m_RankType, startID = startID, endID = endID }, ShowInfo);

    void ShowInfo(HttpResponseRanks response)
    {
        int listed = m_List.StartRequestIndex;
        List<Entry> entries = [.. (response.headInfos ?? []).Select((head, i) =>
            new Entry(m_RankType, listed + i + 1, RankTemplate.HeadOf(head), response.param1.At(i), response.param2.At(i)))];
        if (!m_LastIsNotSelf && entries.Count > 0)
        {
            m_SelfItem.Owner.SetActive(true);
            m_SelfItem.SetInfo(entries[^1] with { Rank = response.selfRank });
            entries.RemoveAt(entries.Count - 1);
        }
        if (listed == 0) m_Podium?.Show([.. entries.Select(static entry => (entry.Head, RankItem.ScoreOf(entry)))]);
        m_List.AddItems(CommonDataCollection.Rows(EntryKey, entries));
    }
}
