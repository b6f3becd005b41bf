/*
 * Fills one row with the prizes for a number of wins, under a blue head or, from c_FirstPurple
 * wins on, a purple one.
 */
using GameMessages;

namespace Game;

/// <summary>The prizes for one number of wins.</summary>
public class SingleArenaShowAwardListItem : Component
{
    const int c_FirstPurple = 5;

    public DropItemUI m_AwardItem;
    public SceneObject m_AwardItemGrid;

    /// <summary>Each is shown together with its parent.</summary>
    public Text m_Head_Blue, m_Head_Purple;

    public void SetInfo(int winCount, SingleArenaAward award)
    {
        m_Head_Blue.Value = m_Head_Purple.Value = StringUtility.Format(Localization.SingleArenaShowAwardListItemTitleStr, winCount);
        // The two tests are opposites on one constant, so just one head shows: blue at 4 wins,
        // purple at 5.
        m_Head_Blue.Owner.Parent!.SetActive(winCount < c_FirstPurple);
        m_Head_Purple.Owner.Parent!.SetActive(winCount >= c_FirstPurple);
        m_AwardItemGrid.Fill(m_AwardItem, award.items, static (tile, item) => tile.SetInfo(item.itemID, item.itemCount));
    }
}
