using GameMessages;

namespace Game;

/// <summary>The map of a team match. Besides what every map shows of teams, it points a numbered arrow at each mate.</summary>
public class InGameTeamMiniMap : InGameMiniMap
{
    const int c_Mates = ArrowType.TeamMate5 - ArrowType.TeamMate1 + 1;

    /// <summary>By team order, from 1.</summary>
    public Color[] teamArrowColor = [];

    public override void OnMiniMapSync(RpcMiniMapSync msg)
    {
        base.OnMiniMapSync(msg);
        if (InGameGuideArrowUI.Inst is not { } arrows) return;
        Span<bool> pointed = stackalloc bool[c_Mates];
        if (MyTeamID > 0 && PlayerController.OwnHead is { } head)
        {
            List<MiniSlitherInfo> team = MembersOf(MyTeamID);
            Color color = teamArrowColor[MyTeamID - 1];
            // The first is the captain, who has an arrow of another kind.
            for (int i = 1; i < team.Count; i++)
            {
                if (team[i].id == InGameScene.Inst?.PlayerID || TeamOrderBadge.GetMember(team[i].id) is not { orderID: >= 1 and <= c_Mates and var number })
                    continue;
                pointed[number - 1] = true;
                arrows.SetArrow(ArrowType.TeamMate1 + number - 1, color, null, NumberText.Of(number), color);
                arrows.SetDirection(ArrowType.TeamMate1 + number - 1, head.Position.AsVector2(), team[i].head);
            }
        }
        for (int i = 0; i < c_Mates; i++)
            if (!pointed[i]) arrows.FinishGuideDirection(ArrowType.TeamMate1 + i);
    }
}
