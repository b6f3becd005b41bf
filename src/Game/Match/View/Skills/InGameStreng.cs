namespace Game;

/// <summary>Makes the look of a skill larger and richer when its use was strengthened.</summary>
public class InGameStreng : Component
{
    public const int StrengSkillID = 500018;

    /// <summary>The parts that grow, and those that only a strengthened use has.</summary>
    public List<SceneObject> m_Sources = [], m_AddEffSources = [];

    /// <summary>0 for a plain use.</summary>
    [NonSerialized] public float m_Scale;

    /// <param name="type">A <see cref="MessSkillType"/>; a bat stays as large as it is.</param>
    public void SetLevel(float lv, int type)
    {
        m_Scale = lv > 0 ? lv : 1;
        foreach (SceneObject part in m_Sources)
        {
            part.SetActive(true);
            if (type != (int)MessSkillType.Bat) part.Scale *= m_Scale;
        }
        foreach (SceneObject part in m_AddEffSources) part.SetActive(true);
    }

    protected override void OnCreated()
    {
        foreach (SceneObject part in m_AddEffSources) part.SetActive(false);
    }

    /// <summary>The pool puts the parts back itself.</summary>
    public void OnDeSpawn() => m_Scale = 0;
}
