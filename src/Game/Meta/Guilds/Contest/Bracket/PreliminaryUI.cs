/*
 * Shows one of two panels, m_Left or m_LeftDetail, chosen by the stage on enabling and by the two
 * OnShow handlers afterwards. The leaders' rows are refilled from PreliminaryRank when it raises
 * OnTopRankChange. UnionPreliminaryRankItemTemplate binds the longer list's rows, which
 * PreliminaryRank files under the key "guild".
 */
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
        // Stages not named here, the knockout rounds among them, open the detail.
        ShowDetail(UnionMatchTypeManager.GetMatchType() switch
        {
            UnionMatchType.None or UnionMatchType.MatchOver => false,
            UnionMatchType.Preliminary => UnionMatchTypeManager.IsMatching(),
            _ => true,
        });
        // The list may be filled already from an earlier showing, so this doesn't wait for the
        // event.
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

/// <summary>Binds a guild's row.</summary>
public class UnionPreliminaryRankItemTemplate
{
    public UnionMatchUnionInfoItem m_Item;

    public void Bind(CommonDataCollection args)
    {
        UnionMatchUnionInfo guild = args.Get<UnionMatchUnionInfo>("guild");
        m_Item.SetInfo(guild.baseInfo, guild.rank, guild.point, guild.time);
    }
}
