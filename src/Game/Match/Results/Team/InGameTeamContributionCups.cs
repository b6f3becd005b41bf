namespace Game;

/// <summary>The cups that a member won for the team. They are not shown yet.</summary>
[Unbuilt]
public class InGameTeamContributionCups : Component
{
    public void SetInfo(byte[]? cups) { }
}
