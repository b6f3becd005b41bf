namespace Game;

/// <summary>The reward for a new level, still without content.</summary>
public class LevelRewardUI : Component
{
    public void SetReward(int boxID) { }
}
