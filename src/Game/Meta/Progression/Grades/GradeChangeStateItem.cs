namespace Game;

/// <summary>Shows the pictures of the grades that are in use.</summary>
public class GradeChangeStateItem : Component
{
    public enum Set { Old, New }

    public UIState<Set> m_StateItem;

    protected override void OnEnabled() => m_StateItem.State = LocalPlayerDatabase.Settings?.isNewGrade == true ? Set.New : Set.Old;
}
