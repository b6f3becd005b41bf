namespace Game;

/// <summary>Shows the pictures of the grades that are in use: 0 the old ones, 1 the new.</summary>
public class GradeChangeStateItem : Component
{
    public UIStateItem m_StateItem;

    protected override void OnEnabled() => m_StateItem.State = LocalPlayerDatabase.Settings?.isNewGrade == true ? 1 : 0;
}
