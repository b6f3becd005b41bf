/*
 * Shows one player of a fate answer, whose values lie in parallel lists that share an index.
 * SetInfo reads one position from them and overwrites what the row showed before. FatePage calls
 * it for each row and leaves out positions without a player.
 */
using GameMessages;

namespace Game;

/// <summary>A player on the fate page.</summary>
public class FateItem : Component
{
    /// <summary>Why the player is proposed, in the order of <see cref="RecommendType"/>.</summary>
    public enum Reason { Glamour, FreeWar, TeamKing, TeamFriend, SameCity }

    public UIState<Reason> m_Title;
    public Text m_AccountName, m_Region;
    public RemoteTexture m_Icon;
    public GradeItem m_Grade;
    public UIStateImage m_Sex;
    public DressLevelItemUI m_DressLevelItemUI;
    public FollowStateItem m_FollowStatus;
    public FlowerButton m_FlowerButton;
    public PhotoPraise m_Praise;
    public PlayerSpaceButton m_PlayerSpaceButton;

    /// <summary>
    /// The player is indexed directly, so the index must lie within msg.players and hit no null.
    /// The other lists are read with At and may be shorter.
    /// </summary>
    public void SetInfo(HttpResponseFateDetails msg, int index)
    {
        (PlayerPublicInfo player, uint roleID, string? photo) = (msg.players[index], msg.roleIDs.At(index), msg.fullPhotos.At(index));
        (m_Title.State, m_AccountName.Value, m_Sex.State) = ((Reason)msg.types.At(index), player.name, player.sex);
        // Without a photo the player's head takes its place, drawn at 0.8 of the size, and the
        // praise button is hidden further down.
        m_Icon.SetTexture(string.IsNullOrEmpty(photo) ? player.icon : photo, null);
        // A round head keeps off the edges.
        m_Icon.Owner.Scale = string.IsNullOrEmpty(photo) ? new(.8f) : Vector3.One;
        m_Grade.SetGrade(player.grade, false);
        m_DressLevelItemUI.SetLevel(LocalDataCenter.GetParam(player, PublicParamType.DressLevel));
        RemoteIPRegion.SetRegionText(m_Region, player.ip, player.area);
        m_FollowStatus.SetFollowInfo(roleID, player.name, false);
        m_FlowerButton.SetFlowerInfo(roleID, player.name, false);
        m_PlayerSpaceButton.SetPlayerID(roleID, -1, player);
        m_Praise.Owner.SetActive(!string.IsNullOrEmpty(photo));
        m_Praise.SetInfo(roleID, msg.photoId, msg.praisedTimes, msg.isPraised, index);
    }
}
