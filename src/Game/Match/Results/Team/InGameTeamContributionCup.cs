using GameMessages;

namespace Game;

/// <summary>One kind of cup that a member can win within the team.</summary>
public class InGameTeamContributionCup : Component
{
    public MedalType m_MedalType;
}
