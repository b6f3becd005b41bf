namespace Game;

/// <summary>An item on a ladder of awards. The last one is the largest.</summary>
public class LadderStep : Component
{
    public RewardStep m_Step;
    public DropItemUI m_Tile;
    public SceneObject m_Best;
    public Vector2 m_Size = new(176, 184), m_BestSize = new(232, 216);

    /// <summary>How much of a ladder's rail is filled. Each goal stands in the middle of its share of the rail.</summary>
    public static float Progress(IReadOnlyList<int> goals, long count)
    {
        int reached = goals.TakeWhile(goal => goal <= count).Count();
        if (reached == goals.Count) return Math.Min(reached, 1);
        int last = reached == 0 ? 0 : goals[reached - 1];
        float part = (float)Math.Max(count - last, 0) / Math.Max(goals[reached] - last, 1);
        return (reached == 0 ? part / 2 : reached - .5f + part) / goals.Count;
    }

    public static RewardStep.Stage StageOf(bool claimed, bool reached) =>
        claimed ? RewardStep.Stage.Claimed : reached ? RewardStep.Stage.Claimable : RewardStep.Stage.Locked;

    public void Show(int itemID, int count, string goal, RewardStep.Stage stage, bool isLast)
    {
        m_Tile.SetInfo(itemID, count);
        m_Step.SetGoal(goal);
        m_Step.State = stage;
        m_Step.m_Prize.Size = isLast ? m_BestSize : m_Size;
        m_Best.SetActive(isLast);
    }
}
