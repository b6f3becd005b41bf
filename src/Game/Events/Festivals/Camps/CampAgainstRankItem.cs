/*
 * Fills one row of a rank list with a player's head, contribution and place, and marks the row if
 * the player is the one logged in.
 */
using GameMessages;

namespace Game;

/// <summary>A player's place in their camp.</summary>
public class CampAgainstRankItem : Component
{
    /// <summary>
    /// Places count from 1: the first three give the states 0 to 2, and any later place, such as 4
    /// or 50, gives 3.
    /// </summary>
    const int c_Medals = 3;

    public HeadItem m_Head;
    public Text m_Contribute, m_Rank;

    /// <summary>The three medals, and a plain number.</summary>
    public UIStateItem m_RankState;
    public SceneObject m_Mine;

    public void SetInfo(HeadInfo head, int contribute, int rankNum)
    {
        m_Head.SetInfo(head);
        m_Head.Owner.GetBelow<ShowVipInfo>()?.SetHeadInfo(head);
        m_Mine.SetActive(head.roleID == LocalDataCenter.MyRoleID);
        m_Contribute.Value = StringUtility.Format(Localization.ContributeFormat, contribute);
        (m_RankState.State, m_Rank.Value) = (Math.Min(rankNum - 1, c_Medals), $"{rankNum}");
    }
}
