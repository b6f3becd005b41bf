namespace Game;

/// <summary>The reward for a new level, still without content.</summary>
[Unbuilt]
public class LevelRewardUI : Component
{
    public void SetReward(int boxID) { }
}
