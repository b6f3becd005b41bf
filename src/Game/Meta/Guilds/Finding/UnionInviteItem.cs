using GameMessages;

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

    /// <summary>Who has joined another guild can't follow it any more.</summary>
    protected override void OnEnabled() => this.WhileShown().Follow(ref LocalPlayerDatabase.OnUnionChanged, () =>
    {
        if (LocalDataCenter.InUnion) OnClickCancel();
    });
}
