/*
 * Draws one row of the exchange list and passes its toggle on, with the skin's id, to the
 * ExchangePieceUI above it, which keeps the choice.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The pieces that are left over of one skin.</summary>
public class ExchangePieceSkinItem : Component
{
    public Image m_PieceIcon;
    public Text m_PieceLable, m_SkinName;
    public Toggle m_ChoseToggle;
    public List<Color> m_SkinNameColorList;

    int m_SkinID;

    public void UpdateInfo(SkinPieceInfo held, bool chosen)
    {
        // The quality picks the colour and is clamped to the list: with 4 colours, quality 6 takes
        // index 3.
        SkinInfo skin = LocalResources.SkinTable.Get(m_SkinID = held.skinID);
        (m_SkinName.Value, m_SkinName.Color) = (skin.Name, m_SkinNameColorList[Math.Clamp(skin.Quality, 0, m_SkinNameColorList.Count - 1)]);
        m_PieceLable.Value = StringUtility.FormatAmountX(held.pieceNum);
        m_PieceIcon.Sprite = SpriteSource.Inst.FindSprite(FindDropItemFromTypeId(skin.Id, DropItemType.SkinPiece)?.Icon ?? skin.ShopIcon);
        // Set silently, since a toggle event would go back to Choose, which redraws the rows.
        m_ChoseToggle.SetSilently(chosen);
    }

    public void OnToggleChanged(bool chosen) => Owner.GetAbove<ExchangePieceUI>()?.Choose(m_SkinID, chosen);
}
