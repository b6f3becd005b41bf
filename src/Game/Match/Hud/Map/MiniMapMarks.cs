using GameMessages;

namespace Game;

/// <summary>Marks of one kind on the minimap, and the snakes they stand for. The marks are used again in the snakes' order.</summary>
sealed class MiniMapMarks(SceneObject? template, SceneObject? parent)
{
    readonly List<SceneObject> m_Marks = [];

    public List<MiniSlitherInfo> Entries { get; } = new(10);

    public SceneObject? this[int index] => index < m_Marks.Count ? m_Marks[index] : null;
    public int IndexOf(uint id)
    {
        for (int i = 0; i < Entries.Count; i++)
            if (Entries[i].id == id) return i;
        return -1;
    }

    /// <summary>There are as many marks as snakes; what is beyond is hidden.</summary>
    public void Fit()
    {
        while (template != null && m_Marks.Count < Entries.Count) m_Marks.Add(template.Copy(parent));
        for (int i = Entries.Count; i < m_Marks.Count; i++) m_Marks[i].SetActive(false);
    }
}
