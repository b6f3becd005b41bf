namespace Game;

/// <summary>The first furniture; not shown yet.</summary>
[Unbuilt]
public class HomelandFirstRewardUI : Component
{
    public static void ShowUI(HomelandFirstRewardUI? template) { }
}
