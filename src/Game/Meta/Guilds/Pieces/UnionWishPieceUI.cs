/*
 * Lets the player pick a skin to wish pieces for and confirm it. OnEnterUI gathers the skins the
 * player knows, keeps those that pass CanBeWished and makes an item of each. An item's press comes
 * back through Choose, which opens UnionConfirmWishUI with a callback; only confirming there sends
 * the request, and its answer closes this popup.
 */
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
        // Skins of which the player has pieces and skins they own can overlap, hence Distinct
        // below. Without PlayerInfo both are empty and m_Nothing shows.
        IEnumerable<int> known = [.. PlayerInfo?.skinsOwnedPiece?.Select(static pieces => pieces.skinID)
            ?? [], .. PlayerInfo?.skinsOwned?.Select(static skin => skin.skinID) ?? []];
        // True sorts before false in descending order, so owned skins lead; the sort is stable and
        // keeps the order within both groups.
        List<int> skins = [.. known.Distinct().Where(CanBeWished).OrderByDescending(static skin => HasForeverOfSkin(skin))];
        m_SkinOwnedContent.Fill(m_UnionWishPieceItemTemp, skins, static (item, skin) => item.SetInfo(LocalResources.SkinTable.Get(skin)));
        m_Nothing.SetActive(skins.Count == 0);
    }

    public void Choose(Game.SkinInfo skin, DropItem piece) => UILobby.Show<UnionConfirmWishUI>(m_UnionConfirmWishUI.Owner)?.SetInfo(skin, piece, () =>
        Opening.OnceForPlayer(new HttpRequestUnionPiece { pieceID = piece.Id }, _ => Owner.Get<UIPopup>()?.GoBack()));

    /// <summary>
    /// A skin needs a piece item, a permanent offer in the shop and a residence that can be shown
    /// with DownFrameTimeLeft other than 0. An owned one must also have its evolution open, or more
    /// pieces would have no use here.
    /// </summary>
    static bool CanBeWished(int skin) => FindDropItemFromTypeId(skin, DropItemType.SkinPiece) != null
        && FindSkinStoreItemInfo(skin, StoreData.BuyForeverSec) != null
        && LocalResources.ResidenceTable.Find(LocalResources.SkinTable.Get(skin).ResidenceID) is { IsCanShow: 1, DownFrameTimeLeft: not 0 }
        && (!HasForeverOfSkin(skin) || EvolutionData.IsOpenEvolution(skin));
}

/// <summary>
/// Asks once more before a wish is made. It knows nothing of the request: what confirming does is
/// up to the callback given to SetInfo.
/// </summary>
public class UnionConfirmWishUI : UIEventListener, IExample
{
    public DropItemUI m_Piece;
    public Text m_SkinNameText;
    public SceneObject m_Double;

    VoidCallback? OnConfirmCallBack;

    public void SetInfo(Game.SkinInfo skin, DropItem piece, VoidCallback? onConfirm)
    {
        // Doubles the amount in the text: quality 3 asks for 40 instead of 20, the others for 60
        // instead of 30.
        bool isDouble = IsDoublePiece(skin.ResidenceID);
        m_Piece.SetInfo(piece.Id, 0);
        (m_SkinNameText.Value, OnConfirmCallBack) = ($"{skin.Name}x{PieceWish.Wanted(skin.Quality, isDouble)}", onConfirm);
        m_Double.SetActive(isDouble);
    }

    public void OnClickWishBtn()
    {
        // This popup goes first, so that the callback runs with the list of skins on top again.
        Owner.Get<UIPopup>()!.GoBack();
        OnConfirmCallBack?.Invoke();
    }

    void IExample.ShowExample()
    {
        DropItem piece = LocalResources.DropItemTable.Find(static item => item.Type == DropItemType.SkinPiece)!;
        // Without a callback, confirming the example only closes it and wishes for nothing.
        SetInfo(PieceWish.SkinOf(piece.Id)!, piece, null);
    }
}
