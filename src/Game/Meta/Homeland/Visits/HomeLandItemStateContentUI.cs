namespace Game;

/// <summary>The marks of a home in a list; each child stands for one bit.</summary>
public class HomeLandItemStateContentUI : Component
{
    public const int NewState = 1, CleanState = 2, GiftState = 4;

    static readonly int[] states = [NewState, CleanState, GiftState];

    public void SetOperateCode(int operate)
    {
        foreach ((int i, SceneObject mark) in Owner.Children.Index()) mark.SetActive((operate & states.ElementAtOrDefault(i)) != 0);
    }
}
