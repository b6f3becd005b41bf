namespace Game;

/// <summary>One word of a set, and how many of it the set needs.</summary>
public class SpringActivityItem : Component
{
    public int m_DropItemID, m_ExchangeCount = 1;
    public Text m_Word, m_Count;
    public Image m_Paper;

    public bool IsEnough => SpringActivityUtility.GetCollectedWordCount(m_DropItemID) >= m_ExchangeCount;

    public void Draw()
    {
        if (LocalResources.DropItemTable.Find(m_DropItemID) is { Name: [char word, ..] }) m_Word.Value = $"{word}";
        m_Count.Value = $"{SpringActivityUtility.GetCollectedWordCount(m_DropItemID)}/{m_ExchangeCount}";
        m_Paper.Grey = !IsEnough;
    }
}
