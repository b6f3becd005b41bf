using GameMessages;

namespace Game;

/// <summary>The latest prizes of a draw. It asks for them again and again and lets new ones in one at a time; super prizes stay on top.</summary>
public partial class RewardPageUI : UIEventListener
{
    public Type m_Type;
    public SceneObject m_Container;
    public ScrollRect m_ScrollRect;
    public LotteryRecordItem m_RecordItemTemplate;
    public SceneObject? m_Empty;
    public int m_CountLimit = 100;

    /// <summary>Seconds between two questions, and between two new rows.</summary>
    public float m_RefreshInterval = 30, m_RefreshContentInterval = 1;

    /// <summary>Raised when the player's own list holds a prize that has to be sent.</summary>
    [NonSerialized] public VoidCallback? m_OnNeedRewardAddress;

    /// <summary>What is shown and what still waits, each the oldest first.</summary>
    readonly List<WheelRewardInfo> m_Rewards = [], m_NewRewards = [];
    bool m_FirstRefresh;

    /// <summary>A page that never hears this itself, such as a tab of the event hall, calls it when it is shown.</summary>
    public override void OnEnterUI(int param)
    {
        ForceClear();
        // They may be another wheel's. Whether there are any now is not known yet.
        m_Rewards.Clear();
        m_NewRewards.Clear();
        Draw();
        m_Empty?.SetActive(false);
        StartRequestRewards();
        Opening.Cancel(UpdateContent);
        Opening.Every(.5f, m_RefreshContentInterval, UpdateContent);
        ScrollToTop();
    }

    public override void OnExitUI() => this.CancelAll();

    public void StartRequestRewards()
    {
        StopRequestRewards();
        Opening.Every(1, m_RefreshInterval, RequestRewards);
    }

    /// <summary>While a machine runs, the list must not give its result away.</summary>
    public void StopRequestRewards() => Opening.Cancel(RequestRewards);

    /// <summary>The next answer replaces the whole list.</summary>
    public void ForceClear() => m_FirstRefresh = true;
    public void ScrollToTop() => m_ScrollRect.VerticalNormalizedPosition = 1;

    public void OnRefreshRewards(IEnumerable<WheelRewardInfo?>? rewards)
    {
        WheelRewardInfo[] rows = [.. (rewards ?? []).OfType<WheelRewardInfo>().OrderBy(static row => row.time)];
        if (!m_FirstRefresh)
        {
            int newest = m_Rewards.Concat(m_NewRewards).Select(static row => row.time).DefaultIfEmpty().Max();
            m_NewRewards.AddRange(rows.Where(row => row.time > newest));
            return;
        }
        m_FirstRefresh = false;
        m_NewRewards.Clear();
        m_Rewards.Clear();
        m_Rewards.AddRange(rows);
        Draw();
        if (m_Type == Type.MyReward && rows.Any(static row => LocalResources.GetLotteryItem(row.itemID, row.itemCount) is { Entity: 1 }))
            m_OnNeedRewardAddress?.Invoke();
    }

    void UpdateContent()
    {
        if (m_NewRewards.Count == 0) return;
        if (m_Rewards.Count >= m_CountLimit && m_Rewards.Find(static row => !row.isSuperReward) is { } oldest) m_Rewards.Remove(oldest);
        m_Rewards.Add(m_NewRewards[0]);
        m_NewRewards.RemoveAt(0);
        Draw();
    }

    void Draw()
    {
        m_Empty?.SetActive(m_Rewards.Count == 0);
        m_Container.Fill(m_RecordItemTemplate, Enumerable.Reverse(m_Rewards).OrderByDescending(static row => row.isSuperReward).Take(m_CountLimit),
            static (row, reward) => row.SetInfo(reward));
    }
}
