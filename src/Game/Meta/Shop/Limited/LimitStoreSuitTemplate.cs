/*
 * Shows one suit of three pieces and sells either a piece or the whole. SetData fills the pieces
 * and then requests the suit's price, which stays null until the answer comes. The buy buttons
 * meet in Ask, which checks for the skin and puts the price to the player before SendBuy sends the
 * order. The pieces hold the ownership that the state, the prices and the buttons read back, so
 * SetData has to run first.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A skin in its body, ornament and wings, which are sold one by one or together for less.</summary>
public class LimitStoreSuitTemplate : Component
{
    /// <summary>
    /// Tells the servers how to read the id beside it: an item's id for a piece, the suit's own row
    /// id for a suit.
    /// </summary>
    const int c_Piece = 1, c_Suit = 2;

    public enum Suit { OnSale, Complete }

    public SlitherPreviewUI m_SlitherPreview;
    public SuitPiece m_Body, m_Decoration, m_Wings;
    public Text m_SkinNameTxt, m_SuitOldPrice, m_SuitPrice;

    /// <summary>Says that the suit costs less than its pieces.</summary>
    public SceneObject m_Bargain;

    public UIState<Suit> m_SuitState;

    DirectSuitStoreInfo m_Data = new();

    /// <summary>What the servers ask for the pieces that the player lacks; unknown until they have answered.</summary>
    int? m_Price;

    public void SetData(DirectSuitStoreInfo data)
    {
        m_Data = data;
        m_SkinNameTxt.Value = LocalResources.SkinTable.Get(data.SkinId).Name;
        // The suit's table names items, while the preview and the ownership checks take the looks
        // behind them, so each item is turned into its TypeId.
        int body = LookOf(data.Body), decoration = LookOf(data.Decoration), wings = LookOf(data.Wings);
        m_SlitherPreview.PreviewSkins(data.SkinId, 0, decoration, 0, wings, body);
        m_Body.SetInfo(data.Body, data.BodyPrice, IsBodyOwned(body));
        m_Decoration.SetInfo(data.Decoration, data.DecorationPrice, IsOrnamentOwned(decoration));
        m_Wings.SetInfo(data.Wings, data.WingsPrice, IsWingsOwned(wings));
        // Reads IsOwned back from the pieces, so it must follow the three SetInfo calls.
        m_SuitState.State = m_Body.IsOwned && m_Decoration.IsOwned && m_Wings.IsOwned ? Suit.Complete : Suit.OnSale;
        SetSuitPrice();
    }

    public void OnBuyBody() => Buy(m_Body, m_Data.Body, m_Data.BodyPrice);
    public void OnBuyDecoration() => Buy(m_Decoration, m_Data.Decoration, m_Data.DecorationPrice);
    public void OnBuyWings() => Buy(m_Wings, m_Data.Wings, m_Data.WingsPrice);

    public void OnBuySuit()
    {
        // Without a price there is nothing to ask the player for, so the press requests it again.
        // That also makes the button a retry after a failed request.
        if (m_Price is not { } price) SetSuitPrice();
        else Ask(price, $"{m_SkinNameTxt.Value}套装", () => SendBuy(c_Suit, m_Data.Id), m_Data.Body, m_Data.Decoration, m_Data.Wings);
    }

    static int LookOf(int itemID) => LocalResources.DropItemTable.Get(itemID).TypeId;

    void SetSuitPrice()
    {
        (m_Price, m_SuitPrice.Value) = (null, "");
        // Zero is not more than zero, so this hides the old price and the bargain mark during the
        // wait.
        ShowBargain(0, 0);
        // The answer is compared with m_Data and the pieces as they are when it arrives, so it
        // must belong to the suit on display; each request therefore gets a renewed scope.
        this.RenewScope().Send(new HttpRequestSuitPrice { suitId = m_Data.Id }, answer =>
        {
            (m_Price, m_SuitPrice.Value) = (answer.price, $"{answer.price}");
            // Only the pieces that are still missing are paid for, so only they can be cheaper.
            ShowBargain(PriceOf(m_Body, m_Data.BodyPrice) + PriceOf(m_Decoration, m_Data.DecorationPrice) + PriceOf(m_Wings, m_Data.WingsPrice), answer.price);
        });

        // With pieces at 10, 20 and 30 and the first one owned, the sum is 50. A suit price of 45
        // is then a bargain, one of 50 is not.
        static int PriceOf(SuitPiece piece, int price) => piece.IsOwned ? 0 : price;
    }

    void ShowBargain(int oneByOne, int together)
    {
        m_SuitOldPrice.Value = $"原价:{oneByOne}";
        m_SuitOldPrice.Owner.SetActive(oneByOne > together);
        m_Bargain.SetActive(oneByOne > together);
    }

    void Buy(SuitPiece piece, int itemID, int price)
    {
        // The same button previews a piece that is owned and sells one that is not.
        if (piece.IsOwned) ItemPreviewButton.Preview(itemID);
        else Ask(price, LocalResources.DropItemTable.Get(itemID).Name, () => SendBuy(c_Piece, itemID), itemID);
    }

    void Ask(int price, string name, VoidCallback buy, params int[] looks)
    {
        // The skin is checked for single pieces as well as for the suit, since looks are sold only
        // to those who own the skin they belong to.
        if (!IsAbsoluteSkinOwned(m_Data.SkinId)) UILobby.Current?.ShowTips(Localization.SkinIsNotOwn);
        else PriceType.AskToPay(price, name, this.WhileShown().Guard(buy), SkinEvolutionInfo.GiftTip(looks.Select(LocalResources.DropItemTable.Get)));
    }

    void SendBuy(int type, int id) => this.WhileShown().Claim(new HttpRequestBuyDirecItem { type = type, id = id }, static answer => answer.items);
}
