/*
 * Draws one piece of a suit with either its price or its owned mark, and IsOwned reads that mark
 * back, so SetInfo must come first.
 */
namespace Game;

/// <summary>One of the three looks of a suit.</summary>
public class SuitPiece : Component
{
    public DropItemUI m_Item;
    public Text m_Price;
    public SceneObject m_Cost, m_Owned;

    public bool IsOwned => m_Owned.ActiveSelf;

    public void SetInfo(int itemID, int price, bool owned)
    {
        m_Item.SetInfo(itemID, 1);
        m_Price.Value = $"{price}";
        m_Cost.SetActive(!owned);
        m_Owned.SetActive(owned);
    }
}
