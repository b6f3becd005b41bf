using GameMessages;

namespace Game;

/// <summary>A friend, with a mark for what there is to do in their garden. A click leads there.</summary>
public class WishingTreeFriendsItem : HeadItem
{
    /// <summary>The bits of a friend's status.</summary>
    public const int CanHelp = 1, CanPick = 2;
    const int c_Unplaced = 3;

    public Text m_RankLevel, m_RankText;

    /// <summary>The first three places, and any other.</summary>
    public UIStateItem m_Rank;

    /// <summary>A state for each status.</summary>
    public UIStateItem statusIcon;
    public SceneObject myBG;

    /// <summary>Places count from 0.</summary>
    public void SetRankInfo(WishingTreeFriend info, int rank)
    {
        bool isMe = info.roleID == LocalDataCenter.MyRoleID;
        m_RoleID = info.roleID;
        SetInfo(info.roleID, info.player);
        myBG.SetActive(isMe);
        m_RankLevel.Value = StringUtility.Format(Localization.WishingTreeRank, info.level);
        statusIcon.State = isMe ? info.status & CanPick : info.status;
        m_Rank.State = Math.Min(rank, c_Unplaced);
        m_RankText.Value = $"{rank + 1}";
    }

    public void OnClick() => Owner.GetAbove<WishingTreeUI>()?.RefreshUI(m_RoleID);
}
