using GameMessages;

namespace Game;

/// <summary>Shows the members of the player's team beside each other, the best in the middle, with what each brought.</summary>
public class InGameSummaryTeamContribution : Component
{
    public enum Seat { Member, Nobody }

    /// <summary>Holds a place for each of at most five members.</summary>
    public SceneObject m_Layout;

    public void SetInfo(TeamContributionInfo[]? infos)
    {
        for (int i = 0; i < m_Layout.Children.Count; i++)
        {
            SceneObject place = m_Layout.Children[i];
            // Smaller teams have no ends.
            if (infos is { Length: <= 3 } && i is 0 or 2) place.SetActive(false);
            int member = GetContributionInfoIndex(i);
            if (infos == null || member >= infos.Length)
            {
                place.Get<UIStateItem>()?.By<Seat>().State = Seat.Nobody;
                continue;
            }
            TeamContributionInfo info = infos[member];
            NameInfo? name = GameRuntimeMP.GetNameInfo(info.id);
            // The best keeps the golden banner, the others have their team's.
            if (member > 0 && name is { teamOrderID: > 0 }) place.Find("Member")?.Get<UIStateImage>()?.State = name.teamOrderID - 1;
            place.GetBelow<InGameOtherResultItem>(inactiveToo: true)?.SetPlayerInfo(name, true);
            place.GetBelow<InGameTeamContributionCups>(inactiveToo: true)?.SetInfo(info.teamCup);
            // The lobby tells how the friendship with them has grown.
            if (LocalPlayerDatabase.IsInFollowList(info.id) || LocalPlayerDatabase.IsInFriendList(info.id))
                LocalPlayerDatabase.m_TeamNameCache.TryAdd(info.id, name?.name ?? "");
        }
    }

    public static int GetContributionInfoIndex(int idx) => idx switch { 0 => 3, 1 => 1, 2 => 4, 3 => 2, _ => 0 };

    protected override void OnStart() => SetInfo(GameRuntimeMP.TeamGameOverSummary?.teamInfos);
}
