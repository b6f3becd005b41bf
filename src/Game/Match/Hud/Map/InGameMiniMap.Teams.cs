/*
 * Keeps three teams in step with the map messages and carries out the team's current command.
 * ShowTeams fills the teams first, which also finds the player's own, then places marks, and only
 * then lets captain arrow, command and king follow from the result. OnTeamCommand comes between
 * those messages and leaves its target in m_CommandTarget, which later updates follow until it is
 * gone or its time is over.
 */
using GameMessages;
using static Game.InGameGuideArrowUI;

namespace Game;

// Team play: the own team, the captains of the others, and what a team is told to do.
public partial class InGameMiniMap
{
    sealed record Team(int Order, SceneObject? OwnMark, SceneObject? Captain, MiniMapMarks Marks);

    /// <summary>
    /// In team order, so that order 1 is at index 0; ShowTeams and TeamOf rely on it.
    /// </summary>
    Team[] m_Teams;
    /// <summary>
    /// The command's number is also cast to ArrowType, so TeamCommand and ArrowType must agree on
    /// the values used here.
    /// </summary>
    int m_MyTeamID, m_TeamCmd;
    NameInfo? m_CommandTarget;
    bool m_FirstCheckKing;

    /// <summary>The order of the player's team; 0 until the map has shown it.</summary>
    public int MyTeamID => m_MyTeamID;

    /// <summary>Those of a team who live, the captain first.</summary>
    protected List<MiniSlitherInfo> MembersOf(int order) => TeamOf(order).Marks.Entries;

    void MakeTeams()
    {
        m_FirstCheckKing = m_TeamKingObj != null;
        m_Teams =
        [
            new(1, m_MiniPlayerRed, m_MiniTheFristPlayerRed, new MiniMapMarks(m_MiniOtherTemplateRed, m_NoFriendLayout)),
            new(2, m_MiniPlayerGreen, m_MiniTheFristPlayerGreen, new MiniMapMarks(m_MiniOtherTemplateGreen, m_NoFriendLayout)),
            new(3, m_MiniPlayerYellow, m_MiniTheFristPlayerYellow, new MiniMapMarks(m_MiniOtherTemplateYellow, m_NoFriendLayout)),
        ];
    }

    /// <summary>
    /// An order other than 1 or 3, even 0, gives the second team, so the index stays in range.
    /// </summary>
    Team TeamOf(int order) => order == 1 ? m_Teams[0] : order == 3 ? m_Teams[2] : m_Teams[1];

    void ShowTeams(RpcMiniMapSync msg, InGameScene scene)
    {
        // All three come before the loop: m_MyTeamID must be known when onlyGiven is decided, or a
        // team could be drawn by an old value.
        Fill(m_Teams[0], msg.slithersRed, scene);
        Fill(m_Teams[1], msg.slithersGreen, scene);
        Fill(m_Teams[2], msg.slithersYellow, scene);
        foreach (Team team in m_Teams)
        {
            // ShowMarks visits living snakes only, so an empty team's captain mark has to be
            // hidden here.
            if (team.Marks.Entries.Count == 0) team.Captain?.SetActive(false);
            else if (team.Captain != null) m_Given.Add((team.Marks.Entries[0].id, team.Captain));
            ShowMarks(team.Marks, scene, onlyGiven: team.Order != m_MyTeamID);
        }
        PointAtCaptain(scene);
        // Comes after ShowMarks, which would switch the target's usual mark on again.
        UpdateTeamCommandObj();
        CheckSnakeKing(msg.slithersNpc ?? []);
    }

    void PointAtCaptain(InGameScene scene)
    {
        if (m_MyTeamID == 0 || MembersOf(m_MyTeamID) is not [var captain, ..]) return;
        if (captain.id == scene.PlayerID) FinishArrow(ArrowType.Captain);
        else PointArrow(ArrowType.Captain, captain.head, m_MyTeamID);
    }

    void Fill(Team team, MiniSlitherInfo[]? snakes, InGameScene scene)
    {
        team.Marks.Entries.Clear();
        team.Marks.Entries.AddRange(snakes ?? []);
        // A player in none of the lists keeps the last team and own mark.
        if (team.Marks.IndexOf(scene.PlayerID) < 0) return;
        m_MyTeamID = team.Order;
        UseOwnMark(team.OwnMark ?? m_MiniPlayer);
    }

    /// <summary>The team gathers at a player, or attacks the captain of a team.</summary>
    public void OnTeamCommand(RpcTeamCommandSync msg)
    {
        if (m_TeamCommandObj == null) return;
        // Later calls know only the new command, so the arrow of the old one must end now.
        if (m_TeamCmd != msg.cmdID) FinishArrow((ArrowType)m_TeamCmd);
        m_TeamCmd = msg.cmdID;
        // For Gather msg.to is a player's id, for Attack the order of a team, whose first entry is
        // the target. An empty team gives 0, no target.
        uint target = (TeamCommand)msg.cmdID switch
        {
            TeamCommand.Gather => (uint)msg.to,
            TeamCommand.Attack when TeamOf(msg.to).Marks.Entries is [var captain, ..] => captain.id,
            _ => 0,
        };
        if (target != 0)
        {
            m_CommandTarget = InGameSceneMP.Inst?.GetNameInfo(target);
            m_TeamCommandObj.Owner.SetActive(true);
            // Without this the timer of an earlier command would cut the new one short.
            this.Cancel(FinishTeamCommandEffect);
            this.After(m_TeamCmdDuration, FinishTeamCommandEffect);
        }
        if (m_CommandTarget != null) m_TeamCommandObj.ShowOrder((TeamCommand)m_TeamCmd, m_CommandTarget.teamOrderID);
        UpdateTeamCommandObj();
    }

    void UpdateTeamCommandObj()
    {
        if (m_CommandTarget == null || m_TeamCommandObj is not { Owner.ActiveSelf: true }) return;
        Team team = TeamOf(m_CommandTarget.teamOrderID);
        int place = team.Marks.IndexOf(m_CommandTarget.id);
        // The target is no longer among its team's living, so the command ends before its time.
        if (place < 0)
        {
            FinishTeamCommandEffect();
            return;
        }
        Vector2 head = team.Marks.Entries[place].head;
        // The command's mark replaces the usual one: a target at place 0 loses the captain's mark,
        // one at place 2 the common mark with index 2.
        Place(m_TeamCommandObj.Owner, head);
        (place == 0 ? team.Captain : team.Marks[place])?.SetActive(false);
        ArrowType arrow = (ArrowType)m_TeamCmd;
        // While the king's mark is shown, the command has no arrow.
        if (m_TeamKingObj is { ActiveSelf: true }) FinishArrow(arrow);
        else PointArrow(arrow, head, m_CommandTarget.teamOrderID);
    }

    void FinishTeamCommandEffect()
    {
        // The end may come early, from a lost target or from Forget; the timer left over would
        // then end the next command.
        this.Cancel(FinishTeamCommandEffect);
        m_TeamCommandObj!.Owner.DestroyChildren();
        m_TeamCommandObj.Owner.SetActive(false);
        m_CommandTarget = null;
        FinishArrow((ArrowType)m_TeamCmd);
    }

    void PointArrow(ArrowType type, Vector2 target, int teamOrder)
    {
        // An arrow starts at the own head, so without one nothing is changed.
        if (InGameGuideArrowUI.Inst is not { } arrows || PlayerController.OwnHead is not { } head) return;
        Sprite? sign = type switch
        {
            ArrowType.Gather or ArrowType.Attack => m_TeamCommandObj?.getImg()?.Sprite,
            ArrowType.Captain => TeamOf(teamOrder).Captain?.GetBelow<Image>(inactiveToo: true)?.Sprite,
            _ => null,
        };
        // The king belongs to no team and comes with order 0, so only its direction is set.
        if (type != ArrowType.SnakeKing && LocalResources.TeamLocalTable.Find(teamOrder) is { } team)
            arrows.SetArrow(type, team.ArrowColor, sign, "", Color.White);
        arrows.SetDirection(type, head.Position.AsVector2(), target);
    }
}
