/*
 * Fills one rank row and highlights it when the entry is the local player's; SetRank may run
 * repeatedly on a row, as DressLevelRankUI does.
 */
using GameMessages;

namespace Game;

/// <summary>A row of <see cref="DressLevelRankUI"/>.</summary>
public class DressLevelRankAnimatItemUI : Component
{
    public HeadItem m_HeadItem;
    public Text m_RankText, m_NameText;
    public SceneObject m_UpBg, m_ShiningEff;
    public Color txtMeColor, txtColor;

    string? m_RankTextFormat;

    public void SetRank(RankMsgInfo info)
    {
        bool mine = info.headInfo?.roleID == LocalDataCenter.MyRoleID;
        m_HeadItem.SetInfo(info.headInfo);
        m_UpBg.SetActive(mine);
        m_RankText.Color = m_NameText.Color = mine ? txtMeColor : txtColor;
        // The label's own text serves as the format and is kept at first use, because this
        // assignment overwrites it.
        m_RankText.Value = StringUtility.Format(m_RankTextFormat ??= m_RankText.Value, info.rank);
        ShowEff(false);
    }

    public void ShowEff(bool flag) => m_ShiningEff.SetActive(flag && m_UpBg.ActiveSelf);
}
