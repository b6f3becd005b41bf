namespace Game;

/// <summary>The skills among which the free battle lets a player choose, by the level that offers them.</summary>
public class SingleFree2SkillPanel : Component
{
    public SingleFree2SkillItem m_SkillItem;
    public SceneObject m_Skills1, m_Skills6, m_Skills12, m_Skills18;

    protected override void OnCreated()
    {
        foreach ((int level, SceneObject row) in new[] { (1, m_Skills1), (6, m_Skills6), (12, m_Skills12), (18, m_Skills18) })
            row.Fill(m_SkillItem, LocalResources.FreebattleLevelTable.Find(level)?.Skills, static (item, id) => item.SetInfo(id));
    }
}
