namespace Game;

/// <summary>The things in which a member was the best of the team.</summary>
public class InGameTeamContributionCups : Component
{
    /// <summary>Holds an <see cref="InGameTeamContributionCup"/> for each kind.</summary>
    public SceneObject m_Layout;

    public void SetInfo(byte[]? cups)
    {
        foreach (InGameTeamContributionCup cup in m_Layout.GetAllBelow<InGameTeamContributionCup>(inactiveToo: true))
            cup.Owner.SetActive(cups?.Contains((byte)cup.m_MedalType) == true);
    }
}
