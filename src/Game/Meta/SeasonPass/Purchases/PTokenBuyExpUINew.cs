/*
 * Lets the player choose how many pass levels to buy with diamonds and lists the awards they
 * bring. The price arrives as the dialog's data; Offer in the base class then sets up the number
 * widget, and a change of number redraws the cost and, through RefreshAwardDataView, the awards.
 * OnConfirm sends the purchase and takes the diamonds off the local balance once the answer is
 * back. It checks the season end that the base stores in OnEnterUI.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells levels of the season pass, and the step to the rapid pass.</summary>
public class PTokenBuyExpUINew : PTokenLevelShop, IConfirmDialog, IExample
{
    public Text m_MyLvlLabel, m_BuyToLvlLabel, m_extraExp;
    public SceneObject m_SpeedPToken;

    IEnumerable<ExampleState> IExample.States =>
        [new("most", m_NumInputWidget.OnMax), new("upgrade", () => m_SpeedPToken.SetActive(true)) { MadeUp = true }];

    /// <summary>Those of the next so many levels: the paid ones, and then the free ones added up.</summary>
    public static IEnumerable<PassAwardEntry> OnSortPTokenAward(int num)
    {
        int mine = PTokenAwardTableInfoNew.MyLevel();
        // At level 10 with num 5 this takes levels 11 to 15. False sorts before true, so rows
        // whose Season is 1 or more come first; the sort is stable, so rows otherwise keep their
        // order.
        PTokenAwardTableInfoNew[] levels =
            [.. PTokenAwardTableInfoNew.OfSeason.Where(row => row.Level > mine && row.Level <= mine + num).OrderBy(static row => row.Season < 1)];
        return levels.Paid().Concat(levels.Where(static row => row.Award.itemID > 0).Select(static row => new PassAwardEntry(row.Award)).Merged());
    }

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        Opening.ReportStay("74", "75");
        m_SpeedPToken.SetActive(MyLobbyPTokenInfosNew is { isPay: true, isRapidly: false });
    }

    /// <summary>The data is the price.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        HttpResponseBuyPTokenExpInfoNew price = info.Data as HttpResponseBuyPTokenExpInfoNew ?? new();
        m_extraExp.Value = PTokenPurchase.ExpOffer;
        m_MyLvlLabel.Value = $"{PTokenAwardTableInfoNew.MyLevel()}";
        Offer(price.count, price.diamonds);
    }

    public override void RefreshAwardDataView(int num)
    {
        m_BuyToLvlLabel.Value = $"{PTokenAwardTableInfoNew.MyLevel() + num}";
        m_AwardView.Fill(m_Item, OnSortPTokenAward(num));
    }

    public void OnConfirm()
    {
        // Read before the request, so that the sum taken off afterwards is the one CanPay checked,
        // even if the number changes meanwhile.
        int price = Price;
        VoidCallback close = Close();
        if (PTokenOffers.IsLate(m_End))
        {
            close();
            return;
        }
        if (!CanPay(price)) return;
        Opening.OnceForPlayer(new HttpRequestBuyPTokenExpNew { count = m_NumInputWidget.CurNum }, answer =>
        {
            PTokenPurchase.ShowBoughtExp(answer.exp, counted: false);
            Paid("PTokenExpNew", price);
            RefreshPTokenInfosNew();
            close();
        });
    }

    public void OnBuySpeedPToken() => PTokenPurchase.Buy(PTokenPurchase.AccelerateGoodsId, Close(), listAwards: false);

    VoidCallback Close() => Opening.Guard(Owner.Get<UIPage>()!.GoBack);

    void IExample.ShowExample() =>
        Opening.Send(new HttpRequestBuyPTokenExpInfoNew(), price => ShowConfirmInfo(new(ConfirmType.PTokenBuyExpUINew, price, null, null, null)));
}
