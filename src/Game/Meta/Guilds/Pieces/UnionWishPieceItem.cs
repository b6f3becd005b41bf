/*
 * Shows a skin that can be wished for, with the player's pieces measured against what the next
 * step costs. A press hands the skin and its piece to the UnionWishPieceUI above, which must
 * therefore be an ancestor.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

public class UnionWishPieceItem : Component
{
    public Image m_PieceIcon, m_SkinFrame, m_PieceProgressImage;
    public Text m_SkinName, m_PieceProgressText, m_SkinLevelText;
    public SceneObject m_SkinLevelObj, m_DoublePiece;

    Game.SkinInfo skinInfo = new();

    /// <summary>
    /// Never null for skins from UnionWishPieceUI, whose CanBeWished drops those without a piece.
    /// </summary>
    DropItem Piece => FindDropItemFromTypeId(skinInfo.Id, DropItemType.SkinPiece)!;

    public void SetInfo(Game.SkinInfo skin)
    {
        skinInfo = skin;
        bool owned = HasForeverOfSkin(skin.Id);
        int level = Array.Find(PlayerInfo!.skinsOwned, each => each.skinID == skin.Id)?.level ?? 0, have = PiecesOf(skin.Id);
        // An owned skin aims at the cost of evolving from its level, another one at the pieces
        // that the shop asks. Without either the target is 0, which counts as reached.
        int target = (owned ? EvolutionData.GetEvolutionInfo(skin.Id, level)?.CostPieces : FindSkinStoreItemInfo(skin.Id, StoreData.BuyForeverSec)?.needPiece)
            ?? 0;
        (m_PieceIcon.Sprite, m_SkinFrame.Sprite) = (SpriteSource.Inst.FindSprite(Piece.Icon), SpriteSource.Inst.FindSprite(Piece.Frame));
        bool atTop = owned && level >= EvolutionData.GetSkinMaxLevel(skin.Id);
        (m_SkinName.Value, m_SkinLevelText.Value, m_PieceProgressText.Value) = (skin.Name, $"Lv.{level}", atTop ? Localization.MaxLvl : $"{have}/{target}");
        // 12 of 40 fills 0.3; 60 of 40 stays at 1.
        m_PieceProgressImage.FillAmount = Math.Min((float)have / Math.Max(target, 1), 1);
        m_PieceProgressImage.Color = Color.FromRgba(have >= target ? 0x5FC93AFF : 0xFFB02EFF);
        m_SkinLevelObj.SetActive(owned);
        m_DoublePiece.SetActive(IsDoublePiece(skin.ResidenceID));
    }

    public void OnToggleClick() => Owner.GetAbove<UnionWishPieceUI>()!.Choose(skinInfo, Piece);
}
