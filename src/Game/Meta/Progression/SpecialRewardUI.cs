namespace Game;

/// <summary>A reward for a special occasion, still without content.</summary>
[Unbuilt]
public class SpecialRewardUI : Component
{
    public void SetReward(int boxID) { }
}
