using System.Collections;
using static Game.GloryRoadItem;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The road of all grades, from the bottom up, with the reward of each and the player's head on their own.</summary>
public class GloryRoadUI : UIEventListener
{
    /// <summary>The grade that the widest gap leads to.</summary>
    public const int SummitGradeID = 18;

    /// <summary>Each of these begins a new stretch, above a bank of clouds.</summary>
    static readonly int[] m_SpecialGradeIdArray = [7, 10, 13, SummitGradeID, 23];

    /// <summary>Where the road showed the player last; from there the head climbs to a newer grade.</summary>
    [PerLogin] public static GradeInfo? m_MyGradeInfo;

    public GloryRoadItem m_GloryRoadItemPrefab;
    public SceneObject m_SpacePrefab;
    public UIScrollRect m_ScrollView;
    public GloryRoadTreeTrunk m_TreeTrunk;
    public SceneObject m_LimitAwards;
    public GloryLimitAwardItem m_LimitAwardTemplate;

    /// <summary>Shared by the limited awards.</summary>
    public RandomStorePreviewUI m_LimitPreview;

    readonly Dictionary<int, GloryRoadItem> m_GradeItemDict = [];
    readonly Dictionary<int, int> m_GradeIndexDict = [];
    readonly List<SceneObject> m_Rows = [];
    int? m_CurrSeason;
    bool m_IsScroll, m_Climbing;

    /// <summary>The grade of the reward that the road has led to in this visit. It leads on once that one is claimed.</summary>
    int m_LedTo;

    public static bool OpensStretch(int gradeID) => m_SpecialGradeIdArray.Contains(gradeID);

    public static GradeInfo CurrentGrade => LocalResources.GetGradeInfo(PlayerInfo?.publicInfo?.grade ?? 0);

    public GloryRoadItem Station(int gradeID) => m_GradeItemDict[gradeID];

    public override void OnExitUI()
    {
        m_IsScroll = false;
        m_LedTo = 0;
    }

    public void MarkDirty() => this.DrawSoon(UpdateContent);

    public void UpdateContent()
    {
        if (GloryRoadInfo is not { } road) return;
        int best = LocalResources.GetGradeInfo(road.bestGrade).Id;
        foreach ((int id, GloryRoadItem station) in m_GradeItemDict) station.SetReceivedStatus(StatusOf(id, best, road.receivedGrades));
        if (m_Climbing) return;

        GradeInfo current = LocalResources.GetGradeInfo(road.currentGrade);
        int begin = m_MyGradeInfo?.Id ?? current.Id;
        if (begin < current.Id && m_GradeItemDict.ContainsKey(begin)) this.StartRoutine(PlayGradeUp(begin, current.Id - begin));
        else
        {
            m_MyGradeInfo = current;
            foreach ((int id, GloryRoadItem station) in m_GradeItemDict) station.SetMyGrade(id == current.Id);
            ShowWaitingReward(best, road.receivedGrades);
        }
    }

    /// <summary>Leaves some of the way that lies behind the grade in view.</summary>
    public void ScrollToItemById(int id)
    {
        int position = m_GradeIndexDict.GetValueOrDefault(id);
        if (id >= m_GradeItemDict.Count - 2) m_ScrollView.ScrollToEnd();
        else m_ScrollView.ScrollToItem(position >= 8 ? position - 2 : Math.Max(position - 1, 0), tween: true, bottomToTop: true);
    }

    public void InitGradeItems()
    {
        m_Rows.ForEach(static row => row.Destroy());
        m_Rows.Clear();
        m_GradeItemDict.Clear();
        m_GradeIndexDict.Clear();

        IdBasedList<GloryRoadTableInfo> rewards = LocalResources.GetGloryRoadInForce(m_CurrSeason ?? 0);
        foreach (GradeInfo grade in LocalResources.GetGradeTable())
        {
            if (grade.Id == SummitGradeID) AddSpace(decorated: false);
            if (OpensStretch(grade.Id))
                for (int i = 0; i < 3; i++) AddSpace(decorated: i == 1);
            GloryRoadItem station = m_GloryRoadItemPrefab.Copy(m_ScrollView.Content);
            station.SetInfo(grade, LocalResources.GetGloryRoadInfo(rewards, grade.Id));
            (m_GradeItemDict[grade.Id], m_GradeIndexDict[grade.Id]) = (station, m_Rows.Count);
            AddRow(station.Owner);
        }
        // Room for the last badge, which is taller than its row.
        AddSpace(decorated: false);
        InitLimitGradeAward(rewards.FindAll(static row => row.LimitGradeAward != 0));
        m_TreeTrunk.InitTrunkItems(m_GradeItemDict.Count);
        m_TreeTrunk.SetHeight();
    }

    protected override void OnEnabled()
    {
        m_Climbing = false;
        this.WhileShown().Listen(ref OnGloryRoadInfoChanged, MarkDirty);
        if (GloryRoadInfo == null) RefreshGloryRoadInfo();
        if (m_CurrSeason != (Settings?.seasonID ?? 0))
        {
            m_CurrSeason = Settings?.seasonID ?? 0;
            InitGradeItems();
        }
        m_MyGradeInfo ??= CurrentGrade;
        this.StartRoutine(DelayDirty(m_MyGradeInfo.Id));
    }

    /// <summary>The scroll view is not yet running in the frame in which the road appears.</summary>
    IEnumerator DelayDirty(int lastShownId)
    {
        yield return null;
        if (!m_IsScroll) ScrollToItemById(lastShownId);
        m_IsScroll = true;
        MarkDirty();
    }

    /// <summary>One that was left on the way up lies below the player's grade, out of view.</summary>
    void ShowWaitingReward(int best, int[]? received)
    {
        int waiting = m_GradeItemDict.Keys.Where(id => StatusOf(id, best, received) == ReceiveStatus.notYetReceive).DefaultIfEmpty().Max();
        if (waiting > 0 && waiting != m_LedTo) ScrollToItemById(waiting);
        m_LedTo = waiting;
    }

    static ReceiveStatus StatusOf(int id, int best, int[]? received)
    {
        if (id > best) return ReceiveStatus.unableRecive;
        if (ArrayUtility.Contains(received, id)) return ReceiveStatus.alreadyReceive;
        return id > 1 ? ReceiveStatus.notYetReceive : ReceiveStatus.nullReceive;
    }

    void InitLimitGradeAward(List<GloryRoadTableInfo> list) => m_LimitAwards.Fill(m_LimitAwardTemplate, list, (card, row) =>
    {
        if (LocalResources.GetGradeMappingByGradeId(row.GradeID) is { } step && LocalResources.DropItemTable.Find(row.LimitGradeAward) is { } item)
            card.SetInfo(item, step.Id, m_LimitPreview);
    });

    void AddSpace(bool decorated)
    {
        SceneObject space = m_SpacePrefab.Copy(m_ScrollView.Content);
        space.Find("Root")?.SetActive(decorated);
        AddRow(space);
    }

    /// <summary>All rows are equally high, and each stands on the one before, but behind it.</summary>
    void AddRow(SceneObject row)
    {
        float height = m_SpacePrefab.SizeDelta.Y;
        row.AnchoredPosition = new(0, m_Rows.Count * height);
        row.SiblingIndex = 0;
        m_Rows.Add(row);
        m_ScrollView.Content!.SizeDelta = m_ScrollView.Content.SizeDelta with { Y = m_Rows.Count * height };
    }

    IEnumerator PlayGradeUp(int beginId, int spaceCount)
    {
        m_Climbing = true;
        Station(beginId).SetMyGrade(true);
        yield return Wait.Seconds(.5f);
        for (int id = beginId; id < beginId + spaceCount; id++)
        {
            (GloryRoadItem from, GloryRoadItem to) = (Station(id), Station(id + 1));
            from.ShowGradeUpper(to.Layout);
            yield return Wait.Seconds(.2f);
            from.SetGradeEffect(false);
            yield return Wait.Seconds(.2f);
            ScrollToItemById(id + 1);
            yield return Wait.Seconds(.4f);
            // The head changes stations as it lands. Who leaves before that sees the rest of the way the next time.
            from.SetHeadItemShow(false);
            to.SetMyGrade(true);
            m_MyGradeInfo = LocalResources.GetGradeInfoWithGradeID(id + 1);
            yield return Wait.Seconds(.7f);
        }
        m_Climbing = false;
    }
}
