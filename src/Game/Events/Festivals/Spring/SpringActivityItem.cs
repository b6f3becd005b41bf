/*
 * Draws one word slot from the shared item table and the player's collected counts, and greys its
 * paper while the count is below what the set needs.
 */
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
        DropItem item = LocalResources.DropItemTable.Get(m_DropItemID);
        // RefreshWords adds a suffix to each word's name, so only the first character is shown; on
        // an empty name the range would throw.
        m_Word.Value = item.Name.Length > 0 ? item.Name[..1] : "";
        m_Paper.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_Count.Value = $"{SpringActivityUtility.GetCollectedWordCount(m_DropItemID)}/{m_ExchangeCount}";
        m_Paper.Grey = !IsEnough;
    }
}
