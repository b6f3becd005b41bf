using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A row of the store's shelves, and what the player can still buy of it.</summary>
public readonly record struct DirectGoods(DirectStoreInfo Row)
{
    /// <summary>The kinds of limit, for one player and for all.</summary>
    public const int Unlimited = 0, Daily = 2;
    const int c_Single = 0, c_RandomPiece = 3;

    public DropItem Item => LocalResources.DropItemTable.Get(Row.DropItemID);
    public int Currency => Row.PriceType == 0 ? PriceType.Gold : PriceType.Diamonds;
    public int Bought => SelectLimitPieceStoreInfo(Row.DropItemID);

    public bool IsOwned => Ownership.InDirectStore(Item) == true;
    public bool IsSoldOut => (Row.LimitType != Unlimited || Row.GlobalLimitType != Unlimited) && IsLimitPieceStoreInfo(Row.DropItemID);
    public string SoldOutText => Row.LimitType == Daily || Row.GlobalLimitType == Daily ? Localization.StoreComeTomorrow : Localization.StoreSoldOut;

    /// <summary>How many purchases are offered in one go: all that are left, if they are more than three.</summary>
    public int AllAtOnce => Row.GlobalLimitType == Unlimited && Row.LimitType != Unlimited && Row.Limit - Bought > 3 ? Row.Limit - Bought : 0;

    /// <summary>Pays from a dialog, which closes at once; the reward follows.</summary>
    public void Buy(UIEventListener dialog, int count)
    {
        if (!dialog.IsOnTop || count < 1 || !PriceType.CanPay(Currency, count * Row.Price)) return;
        int type = Item.Type == DropItemType.RandPiece && Row.Residence != 0 ? c_RandomPiece : c_Single;
        if (!IsOwned)
            dialog.Opening.Claim(new HttpRequestBuyDirecItem { type = type, id = Row.DropItemID, count = count }, static answer =>
            {
                OnPieceStoreInfo();
                OnGlobalPieceStoreInfo(isSelf: true);
                if (Array.Exists(answer.items ?? [], static got => LocalResources.DropItemTable.Get(got.itemID).Type == DropItemType.GhostSkin))
                    RefreshGhostSkinInfo();
                return answer.items;
            });
        UILobby.Current?.GoBack();
    }
}
