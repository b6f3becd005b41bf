/*
 * Draws one band of places with its cup, colours and prizes, and marks the player's own; the
 * band's index picks the look.
 */
using GameMessages;

namespace Game;

/// <summary>A band of places in the timed match, and what it brings.</summary>
public class MatchRankAwardItemUI : Component
{
    public UIState<Whose> m_Bg;
    public SceneObject m_MyRankIcon, m_HorizontalGroup;
    public DropItemUI m_MatchRewardItem;
    public Text m_RankNumTxt;

    /// <summary>Those of the first three, then that of the others.</summary>
    public UIStateImage m_Cup;
    public Color[] m_Colors = [], m_OutLineColors = [];

    public void showItemData(MatchAwardItemInfo info, bool hasAward, int index)
    {
        m_Bg.State = hasAward ? Whose.Own : Whose.Other;
        m_MyRankIcon.SetActive(hasAward);
        UpdateTxtColor(index, info.numStr);
        // Zip pairs by position and stops at the shorter list, so an item without a number is not
        // shown.
        m_HorizontalGroup.Fill(m_MatchRewardItem, info.itemIds.Zip(info.itemNums), static (tile, item) => tile.SetInfo(item.First, item.Second));
    }

    public void UpdateTxtColor(int index, string str)
    {
        // The last look serves all later bands. With four colours, indexes 0 to 2 keep their own,
        // while 3 and 7 both give 3 and show the text unformatted. Each colour needs an outline
        // colour at the same index.
        int look = m_Cup.State = Math.Min(index, m_Colors.Length - 1);
        m_RankNumTxt.Value = look < m_Colors.Length - 1 ? StringUtility.Format(Localization.MatchRankingTxt, str) : str;
        (m_RankNumTxt.Color, m_RankNumTxt.OutlineColor) = (m_Colors[look], m_OutLineColors[look]);
    }
}
