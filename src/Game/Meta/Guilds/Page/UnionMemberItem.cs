/*
 * Draws one member in the list of the guild's members: job, liveness and presence. SetInfo keeps
 * the record, so that the admin button can hand it to the dialog that changes jobs.
 */
using GameMessages;

namespace Game;

public class UnionMemberItem : Component
{
    public HeadItem m_Person;
    public Text m_CurUnoinJob, m_WeekPerUnionLiveness, m_SeasonPerLiveness;
    public UIState<UnionJob> m_JobPlate;
    public SceneObject m_AdminBtn, m_SelfBG;
    public UnionMembersManageUI m_UnionMemberManageUI;

    public UIState<Presence> m_OnlineStatus;
    public Text m_Playing;

    UnionMemberInfo m_unionMemberInfo = new();

    public enum Presence { Offline, Online, Playing }

    public void SetInfo(UnionMemberInfo info)
    {
        m_unionMemberInfo = info;
        m_Person.SetInfo(info.player, info.grade);
        m_CurUnoinJob.Value = GuildSigns.JobName(info.curUnionJob);
        m_JobPlate.State = info.curUnionJob;
        m_WeekPerUnionLiveness.Value = $"{info.weekPerLiveness}";
        m_SeasonPerLiveness.Value = $"{info.seasonPerLiveness}";
        // Converted by number, so Presence must keep the same order as OnlineStatus.
        m_OnlineStatus.State = (Presence)info.status;
        if (info.status == OnlineStatus.INGAME) m_Playing.Value = LocalResources.GetPlayModeStatus((int)info.gameMode);
        m_SelfBG.SetActive(LocalDataCenter.IsMyRoleID(info.player.roleID));
        // The player must be an officer and also outrank this member: a second leader can manage
        // neither the leader, nor another second leader, nor themselves.
        m_AdminBtn.SetActive(UnionUI.MyJob <= UnionJob.SecondLeader && UnionUI.MyJob < info.curUnionJob);
    }

    /// <summary>
    /// The page's Reset goes along, to reload the list after a change.
    /// </summary>
    public void OnClickAdmin() => UILobby.Show<UnionMembersManageUI>(m_UnionMemberManageUI.Owner)?.SetPlayerID(m_unionMemberInfo, Owner.GetAbove<UnionMembersPage>()!.Reset);
}
