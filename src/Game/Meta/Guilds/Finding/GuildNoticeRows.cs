using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A guild asks the player in, in the panel of invitations.</summary>
public class UnionInviteItem : Component
{
    public Text m_PlayerName, m_UnionName;
    public Image m_UnionIcon, m_UnionGradeIcon;

    int m_UnionID;

    public void SetUnionInviteInfo(InviteUnionInfo info)
    {
        (m_UnionID, m_PlayerName.Value, m_UnionName.Value) = (info.unionID, info.playerName + " 邀请你加入", info.unionName);
        (m_UnionIcon.Sprite, m_UnionGradeIcon.Sprite) = (GuildSigns.Crest(info.unionIcon), GuildSigns.GradeIcon(info.unionGrade));
    }

    public void OnClickJoin() => UnionItem.Join(m_UnionID, m_UnionName.Value, _ => OnClickCancel());
    public void OnClickCancel() => Owner.Destroy();
}

/// <summary>A guild has accepted the player's request.</summary>
public class UnionPassJoinReviewItem : Component
{
    public Text m_Info;

    public void SetInfo(string unionName)
    {
        m_Info.Value = StringUtility.Format(Localization.TipsPassJoinUnion, unionName);
        // The player is a member whatever they answer.
        RefreshPlayerInfo();
    }

    public void OnClickConfirm()
    {
        if (UILobby.Current is { } lobby && lobby.IsCurrentPage<CreateUnionSystemUI>()) lobby.GoHome(true);
        UnionUI.Open(0, 0);
        OnClickCancel();
    }

    public void OnClickCancel() => Owner.Destroy();
}

/// <summary>The player was removed from the guild. Its page, if open, closes by itself.</summary>
public class UnionBeQuitTipsItem : Component
{
    public void OnClickConfirm()
    {
        RefreshPlayerInfo();
        Owner.Destroy();
    }
}
