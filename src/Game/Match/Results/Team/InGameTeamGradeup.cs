namespace Game;

/// <summary>Greets a new grade on the grade's page itself, where a popup would hold up the team.</summary>
public class InGameTeamGradeup : Component
{
    /// <summary>Seconds for which the badge stays as the page has left it.</summary>
    public float m_Delay = 1.5f;

    /// <summary>The new grade. The parent is what appears.</summary>
    public GradeItem m_GradeItem;
    public DropItemUI m_ItemPrefab;
    public Text m_BubbleTips;

    /// <summary>What makes way for it.</summary>
    public List<SceneObject> mHides = [];

    public void Show() => this.WhileShown().After(m_Delay, () =>
    {
        m_GradeItem.Owner.Parent!.SetActive(true);
        InGameSummaryGradeUpUI.ShowNewGrade(m_GradeItem, m_ItemPrefab, m_BubbleTips);
        int after = GameRuntimeMP.GameRewards?.newGrade ?? 0, before = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? after;
        if (before < after) m_GradeItem.Owner.Get<InGameTeamGradeEffect>()?.SetGrade(before, after, Owner.Position);
        foreach (SceneObject hidden in mHides) hidden.SetActive(false);
    });
}
