/*
 * Draws one tier of ranks with its items, marks the player's own tier and claims the rank award.
 * IsMine is static, so that a list can also find the player's tier by it.
 */
using GameMessages;

namespace Game;

/// <summary>A tier of ranks with its awards.</summary>
public class CampRankAwardItem : Component
{
    const int c_OpenEnd = -1;

    public Text m_Rank;
    public SceneObject m_OpenEnd, m_Mine, m_Items;
    public DropItemUI m_Item;

    /// <summary>Claimable, not to be had, claimed.</summary>
    public UIStateItem m_ButtonState;

    /// <summary>
    /// Both ends belong to the tier, and a rankMax of -1 leaves it open: 101 to -1 holds rank 500.
    /// Without a known rank no tier matches.
    /// </summary>
    public static bool IsMine(Awards tier) =>
        CampAgainstUI.m_OtherInfo?.myRank is int rank && rank >= tier.rankMin && (tier.rankMax == c_OpenEnd || rank <= tier.rankMax);

    public void SetInfo(Awards info)
    {
        m_Rank.Value = info.rankMax == c_OpenEnd || info.rankMax == info.rankMin ? $"{info.rankMin}" : $"{info.rankMin}-{info.rankMax}";
        m_OpenEnd.SetActive(info.rankMax == c_OpenEnd);
        m_Items.Fill(m_Item, info.items);
        m_Mine.SetActive(IsMine(info));
        // The claim state counts for the player's own tier once there is a winner; otherwise the
        // button shows Ahead.
        m_ButtonState.State = IsMine(info) && CampAgainstUI.Winner != CampAgainstUI.Camp.NONE && CampAgainstUI.m_BaseInfo is { } mine
            ? mine.rankAwardsStat : CampAgainstUI.Ahead;
    }

    public void GetRankAward() => CampAgainstUI.ClaimAward(this.WhileShown(), CampAgainstUI.AwardType.Rank);
}
