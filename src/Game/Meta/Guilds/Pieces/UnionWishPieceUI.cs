using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The skins whose pieces can be wished for: first those that can still grow, then those that the player lacks.</summary>
public class UnionWishPieceUI : UIEventListener
{
    public UnionWishPieceItem m_UnionWishPieceItemTemp;
    public SceneObject m_SkinOwnedContent, m_Nothing;
    public UnionConfirmWishUI m_UnionConfirmWishUI;

    public override void OnEnterUI(int param)
    {
        IEnumerable<int> known = [.. PlayerInfo?.skinsOwnedPiece?.Select(static pieces => pieces.skinID)
            ?? [], .. PlayerInfo?.skinsOwned?.Select(static skin => skin.skinID) ?? []];
        List<int> skins = [.. known.Distinct().Where(CanBeWished).OrderByDescending(static skin => HasForeverOfSkin(skin))];
        m_SkinOwnedContent.Fill(m_UnionWishPieceItemTemp, skins, static (item, skin) => item.SetInfo(LocalResources.SkinTable.Get(skin)));
        m_Nothing.SetActive(skins.Count == 0);
    }

    public void Choose(Game.SkinInfo skin, DropItem piece) => UILobby.Show<UnionConfirmWishUI>(m_UnionConfirmWishUI.Owner)?.SetInfo(skin, piece, () =>
        Opening.Once(new HttpRequestUnionPiece { pieceID = piece.Id }, _ =>
        {
            RefreshPlayerUnionInfo(0);
            RefreshUnionPieceDonateList();
            Owner.Get<UIPopup>()!.GoBack();
        }));

    static bool CanBeWished(int skin) => FindDropItemFromTypeId(skin, DropItemType.SkinPiece) != null
        && FindSkinStoreItemInfo(skin, StoreData.BuyForeverSec) != null
        && LocalResources.ResidenceTable.Find(LocalResources.SkinTable.Get(skin).ResidenceID) is { IsCanShow: 1, DownFrameTimeLeft: not 0 }
        && (!HasForeverOfSkin(skin) || EvolutionData.IsOpenEvolution(skin));
}

public class UnionWishPieceItem : Component
{
    public Image m_PieceIcon, m_SkinFrame, m_PieceProgressImage;
    public Text m_SkinName, m_PieceProgressText, m_SkinLevelText;
    public SceneObject m_SkinLevelObj, m_DoublePiece;

    Game.SkinInfo skinInfo = new();

    DropItem Piece => FindDropItemFromTypeId(skinInfo.Id, DropItemType.SkinPiece)!;

    public void SetInfo(Game.SkinInfo skin)
    {
        skinInfo = skin;
        bool owned = HasForeverOfSkin(skin.Id);
        int level = Array.Find(PlayerInfo!.skinsOwned, each => each.skinID == skin.Id)?.level ?? 0, have = PiecesOf(skin.Id);
        int target = (owned ? EvolutionData.GetEvolutionInfo(skin.Id, level)?.CostPieces : FindSkinStoreItemInfo(skin.Id, StoreData.BuyForeverSec)?.needPiece)
            ?? 0;
        (m_PieceIcon.Sprite, m_SkinFrame.Sprite) = (SpriteSource.Inst.FindSprite(Piece.Icon), SpriteSource.Inst.FindSprite(Piece.Frame));
        (m_SkinName.Value, m_SkinLevelText.Value, m_PieceProgressText.Value) = (skin.Name, $"Lv.{level}", $"{have}/{target}");
        m_PieceProgressImage.FillAmount = Math.Min((float)have / Math.Max(target, 1), 1);
        m_PieceProgressImage.Color = Color.FromRgba(have >= target ? 0x5FC93AFF : 0xFFB02EFF);
        m_SkinLevelObj.SetActive(owned);
        m_DoublePiece.SetActive(IsDoublePiece(skin.ResidenceID));
    }

    public void OnToggleClick() => Owner.GetAbove<UnionWishPieceUI>()!.Choose(skinInfo, Piece);
}

public class UnionConfirmWishUI : UIEventListener, IExample
{
    public DropItemUI m_Piece;
    public Text m_SkinNameText;
    public SceneObject m_Double;

    VoidCallback? OnConfirmCallBack;

    public void SetInfo(Game.SkinInfo skin, DropItem piece, VoidCallback? onConfirm)
    {
        bool isDouble = IsDoublePiece(skin.ResidenceID);
        m_Piece.SetInfo(piece.Id, 0);
        (m_SkinNameText.Value, OnConfirmCallBack) = ($"{skin.Name}x{PieceWish.Wanted(skin.Quality, isDouble)}", onConfirm);
        m_Double.SetActive(isDouble);
    }

    public void OnClickWishBtn()
    {
        Owner.Get<UIPopup>()!.GoBack();
        OnConfirmCallBack?.Invoke();
    }

    void IExample.ShowExample()
    {
        DropItem piece = LocalResources.DropItemTable.Find(static item => item.Type == DropItemType.SkinPiece)!;
        SetInfo(PieceWish.SkinOf(piece.Id)!, piece, null);
    }
}
