namespace Game;

/// <summary>A price in pieces: those of the skin as far as the player has them, and universal ones for the rest.</summary>
public class PiecePrice : Component
{
    public SceneObject m_PieceIcon, m_UniversalPieceIcon;
    public Image m_PieceImg;
    public Text m_PieceNum, m_UniversalPieceNum;

    /// <summary>Answers whether universal ones are needed.</summary>
    public bool Show(int skinID, int price)
    {
        int own = Math.Min(LocalPlayerDatabase.PiecesOf(skinID), price), lacking = price - own;
        m_PieceImg.Sprite = SpriteSource.Inst.FindSprite(LocalPlayerDatabase.FindDropItemFromTypeId(skinID, DropItemType.SkinPiece)?.Icon ?? "");
        (m_PieceNum.Value, m_UniversalPieceNum.Value) = (StringUtility.FormatAmountX(own), StringUtility.FormatAmountX(lacking));
        m_PieceIcon.SetActive(own > 0);
        m_UniversalPieceIcon.SetActive(lacking > 0);
        return lacking > 0;
    }
}
