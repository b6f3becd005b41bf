namespace Game;

/// <summary>What a grade brings over the one before it: a larger home, more plots, and awards.</summary>
public class HomelandGradeGains : Component
{
    const int c_Slots = 4;

    public Text m_Grade, m_HomelandMaxText, m_PlantationMaxText;
    public SceneObject m_HomelandMax, m_PlantationMax, m_Awards;
    public DropItemUI m_Tile;

    public void Show(HomelandGradesTableInfo row, HomelandGradesTableInfo before)
    {
        m_Grade.Value = row.Level.ToString();
        m_HomelandMax.SetActive(before.HomelandMaxSize < row.HomelandMaxSize);
        m_HomelandMaxText.Value = HomelandExpandUI.Cells((HomelandAreaSize)row.HomelandMaxSize);
        m_PlantationMax.SetActive(before.Plantation < row.Plantation);
        m_PlantationMaxText.Value = row.Plantation.ToString();
        m_Awards.Fill(m_Tile, row.Awards.Take(c_Slots));
    }
}
