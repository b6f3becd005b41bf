using GameMessages;
using LightUI;

namespace Game;

/// <summary>The preliminary on the page of the stages: the leading guilds, or the matches of the player's own.</summary>
public class PreliminaryUI : Component
{
    public SceneObject m_Left, m_LeftDetail, m_concent, m_NoInformationTips;
    public PreliminaryRank m_rankDetail;
    public UnionMatchUnionInfoItem m_item;

    public void OnShowLeft() => ShowDetail(false);
    public void OnShowLeftDetial() => ShowDetail(true);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref m_rankDetail.OnTopRankChange, SetInfo);
        ShowDetail(UnionMatchTypeManager.GetMatchType() switch
        {
            UnionMatchType.None or UnionMatchType.MatchOver => false,
            UnionMatchType.Preliminary => UnionMatchTypeManager.IsMatching(),
            _ => true,
        });
        SetInfo();
    }

    void ShowDetail(bool shown)
    {
        m_Left.SetActive(!shown);
        m_LeftDetail.SetActive(shown);
    }

    void SetInfo() => m_NoInformationTips.SetActive(
        m_concent.Fill(m_item, m_rankDetail.TopUnionInfos, static (row, guild) => row.SetInfo(guild.baseInfo, guild.rank, guild.point, guild.time)).Count == 0);
}

/// <summary>The ranks of the preliminary, page by page, above the player's own guild.</summary>
public class PreliminaryRank : Component
{
    const int c_Leading = 4;

    public UIDataScrollView m_DataScrollViewTop;
    public UnionMatchUnionInfoItem m_MyUnionRank;

    [NonSerialized] public VoidCallback? OnTopRankChange;

    public List<UnionMatchUnionInfo> TopUnionInfos { get; private set; } = [];

    protected override void OnEnabled() =>
        m_DataScrollViewTop.Load(static (start, end) => new HttpRequestUnionMatchPreliminaryRank { startIndex = start, endIndex = end }, answer =>
    {
        if (m_DataScrollViewTop.ItemCount == 0)
        {
            TopUnionInfos = [.. (answer.unionInfos ?? []).Take(c_Leading)];
            OnTopRankChange.Raise();
        }
        m_MyUnionRank.Owner.SetActive(LocalDataCenter.InUnion && answer.myUnionInfo?.baseInfo?.unionID > 0);
        if (answer.myUnionInfo is { } mine) m_MyUnionRank.SetInfo(mine.baseInfo, mine.rank, mine.point, mine.time);
        return CommonDataCollection.Rows("guild", answer.unionInfos);
    });
}

/// <summary>A binder.</summary>
public class UnionPreliminaryRankItemTemplate
{
    public UnionMatchUnionInfoItem m_Item;

    public void Bind(CommonDataCollection args)
    {
        UnionMatchUnionInfo guild = args.Get<UnionMatchUnionInfo>("guild");
        m_Item.SetInfo(guild.baseInfo, guild.rank, guild.point, guild.time);
    }
}
