using GameMessages;

namespace Game;

/// <summary>What an achievement asks for, and when each of its stars was reached. It floats beside the badge; a press anywhere closes it.</summary>
public class BattleRoyaleAchievementsDetailUI : Component
{
    public SceneObject m_Panel;
    public AchievementRecord[] m_Achievements;
    public Text m_Title, m_Desc;
    public Vector3 anchorOffset;

    public void SetInfo(Achievement? record, BattleRoyaleAchievement row)
    {
        (m_Title.Value, m_Desc.Value) = (row.name, row.desc);
        int[] needed = [row.star1, row.star2, row.star3];
        for (int i = 0; i < m_Achievements.Length; i++)
            m_Achievements[i].SetInfo(i < needed.Length ? needed[i] : row.star1, record?.achieveDates?.ElementAtOrDefault(i) ?? 0);
    }

    /// <summary>Places the details beside a tile, and within the screen.</summary>
    public void PlaceBeside(SceneObject tile)
    {
        m_Panel.Position = tile.Position;
        Vector2 room = (Owner.Size - m_Panel.Size) / 2;
        m_Panel.AnchoredPosition = Vector2.Clamp(m_Panel.AnchoredPosition + new Vector2(anchorOffset.X, anchorOffset.Y), -room, room);
    }

    public void OnClose() => Owner.SetActive(false);
}
