/*
 * Shows one team command at a time, as a mark on the map and a guide arrow. A synced command
 * replaces the standing one, and each map sync moves it with its target. It ends after its
 * duration, when the target is missing from its team's entries, or when another player is watched.
 * While m_TeamCommandObjNameInfo is null, no command stands.
 */
using GameMessages;

namespace Game;

// Where the team is told to gather or to attack.
public partial class InGameGemBattleMiniMap
{
    const float m_TeamCmdDuration = 15;

    public UIStateImage m_TeamCommandObj;

    TeamCommand m_TeamCmd;
    NameInfo? m_TeamCommandObjNameInfo;

    public override void OnTeamCommandSync(RpcTeamCommandSync msg)
    {
        // The command that stands is the reason for a refusal.
        if (msg.cmdID == (int)TeamCommand.Refused) return;
        // Runs before m_TeamCmd changes, since it ends the arrow of the old command. It also
        // cancels the old timer, which would cut the new command short.
        FinishTeamCommandEffect();
        m_TeamCmd = (TeamCommand)msg.cmdID;
        // Gather names a player. Other commands name a team, whose richest is picked once here and
        // kept even if another overtakes.
        uint target = m_TeamCmd == TeamCommand.Gather ? (uint)msg.to : GetFirstPlayer(TeamOf(msg.to).Marks.Entries)?.id ?? 0;
        if ((m_TeamCommandObjNameInfo = InGameSceneMP.Inst?.GetNameInfo(target)) is not { } name) return;
        m_TeamCommandObj.ShowOrder(m_TeamCmd, name.teamOrderID);
        this.After(m_TeamCmdDuration, FinishTeamCommandEffect);
        UpdateTeamCommandObj();
    }

    void UpdateTeamCommandObj()
    {
        if (m_TeamCommandObjNameInfo is not { } target) return;
        (MiniMapMarks marks, SceneObject firstMark) = TeamOf(target.teamOrderID);
        int place = marks.IndexOf(target.id);
        if (place < 0)
        {
            FinishTeamCommandEffect();
            return;
        }
        MiniSlitherInfo snake = marks.Entries[place];
        Place(m_TeamCommandObj.Owner, snake.head);
        // The command mark replaces the first mark here. ShowTeam turns that on again at a sync,
        // so this must run after it.
        if (snake.id == GetFirstPlayer(marks.Entries)?.id) firstMark.SetActive(false);
        if (InGameGuideArrowUI.Inst is not { } arrows || PlayerController.OwnHead is not { } head
            || LocalResources.TeamLocalTable.Find(target.teamOrderID) is not { } team) return;
        arrows.SetArrow((ArrowType)m_TeamCmd, team.ArrowColor, m_TeamCommandObj.getImg()?.Sprite, "", Color.White);
        arrows.SetDirection((ArrowType)m_TeamCmd, head.Position.AsVector2(), snake.head);
    }

    void FinishTeamCommandEffect()
    {
        this.Cancel(FinishTeamCommandEffect);
        m_TeamCommandObj.Owner.SetActive(false);
        m_TeamCommandObjNameInfo = null;
        InGameGuideArrowUI.Inst?.FinishGuideDirection((ArrowType)m_TeamCmd);
    }
}
