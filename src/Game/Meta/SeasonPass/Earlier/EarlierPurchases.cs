/*
 * Holds three windows of the earlier pass: one sells the pass, one sells levels, and one is a
 * receipt that offers the pass. The first also supplies the others' common ground: its Awards
 * lists what the pass gives up to a level, and its Buy starts the payment, both of which the
 * receipt uses. Levels are paid for with diamonds through a request of their own. Each purchase
 * closes its window first.
 */
using GameMessages;
using static Game.DropItemType;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells the earlier pass, alone or with levels.</summary>
public class PTokenBuyTokenUI : UIEventListener
{
    public const int TokenGoodsId = 2100001, DeluxeGoodsId = 2100003;

    /// <summary>
    /// At level 10 the list holds the paid awards of all levels up to 55, those already passed
    /// included.
    /// </summary>
    const int c_LevelsAhead = 45;

    static readonly DropItemType[] s_Order = [HangWidget, IconBox, Skin, Decoration, Body, Wings, TailPipe, BubbleBox, Diamond];

    public SceneObject m_AwardView;
    public PTokenHideAwardItem m_Item;
    public Text m_SeasonTxt;

    /// <summary>The paid awards up to a level, each item once.</summary>
    public static IEnumerable<PassAwardEntry> Awards(int upToLevel, DropItemType[] order) => PTokenAwardTableInfo.OfSeason.Where(row => row.Level <= upToLevel)
        .SelectMany(static row => row.Paid).Select(PassAwardEntry.ByFrame).Merged().OrderBy(award => PassAwards.PlaceIn(order, award.Item));

    /// <summary>
    /// Assets and pass data are reloaded in the payment's callback, not when the payment starts.
    /// </summary>
    public static void Buy(int goodsID) => PaymentUtility.Buy(goodsID, static _ =>
    {
        RefreshAssetsInfo();
        RefreshPTokenInfos();
    });

    public override void OnEnterUI(int param)
    {
        m_SeasonTxt.Value = StringUtility.Format(Localization.SeasonTxt, PlayerInfo?.season ?? 0);
        m_AwardView.Fill(m_Item, Awards(PTokenAwardTableInfo.MyLevel() + c_LevelsAhead, s_Order));
    }

    public void OnConfirm() => CloseAndBuy(TokenGoodsId);
    public void OnConfirm2() => CloseAndBuy(DeluxeGoodsId);

    void CloseAndBuy(int goodsID)
    {
        Owner.Get<UIPage>()!.GoBack();
        Buy(goodsID);
    }
}

/// <summary>Sells levels of the earlier pass.</summary>
public class PTokenBuyExpUI : PTokenLevelShop, IConfirmDialog, IExample
{
    public Text m_TipsLabel, m_Label;

    /// <summary>The data is the price.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        HttpResponseBuyPTokenExpInfo price = info.Data as HttpResponseBuyPTokenExpInfo ?? new();
        // Both labels speak of a number of levels, so they are hidden when there is none to sell.
        m_TipsLabel.Owner.SetActive(price.count > 0);
        m_Label.Owner.SetActive(price.count > 0);
        Offer(price.count, price.diamonds);
    }

    /// <summary>
    /// At level 10, a num of 3 covers levels 11 to 13. Paid awards come first and only for owners
    /// of the pass; missing pass data counts as not owning it. Unlike in Awards, equal items aren't
    /// merged here.
    /// </summary>
    public override void RefreshAwardDataView(int num)
    {
        int mine = PTokenAwardTableInfo.MyLevel();
        PTokenAwardTableInfo[] levels = [.. PTokenAwardTableInfo.OfSeason.Where(row => row.Level > mine && row.Level <= mine + num)];
        IEnumerable<ItemInfo> paid = MyPTokenInfos?.isPayers == true ? levels.SelectMany(static row => row.Paid) : [];
        int count = m_AwardView.Fill(m_Item, paid.Concat(levels.SelectMany(static row => row.Free)).Select(PassAwardEntry.ByFrame));
        m_Label.Value = StringUtility.Format(Localization.BuyPTokenLvlAward, mine + num, count);
        m_TipsLabel.Value = StringUtility.Format(Localization.BuyPTokenLvl, num, mine + num);
    }

    public void OnConfirm()
    {
        (int price, int count) = (Price, m_NumInputWidget.CurNum);
        // A press after the window has ended must not buy again.
        if (Opening.Ended) return;
        Owner.Get<UIPopup>()!.GoBack();
        // The window is closed by now, so an offer that has run out or a price that can't be paid
        // ends here without a request.
        if (!PTokenOffers.IsLate(m_End) && CanPay(price))
            GameHttpManager.Inst?.Send(new HttpRequestBuyPTokenExp { count = count }, answer =>
            {
                // The experience comes from the answer, so nothing is queued until the server has
                // replied.
                PTokenPanel.AddExpChangeQueue(answer.exp);
                Paid("PTokenExp", price);
            });
    }

    void IExample.ShowExample() =>
        Opening.Send(new HttpRequestBuyPTokenExpInfo(), price => ShowConfirmInfo(new(ConfirmType.PTokenBuyExpUI, price, null, null, null)));
}

/// <summary>The receipt of the earlier pass's claim of many, with its offer.</summary>
public class PTokenBuyPromptUI : PTokenOfferReceipt, IExample
{
    IEnumerable<ExampleState> IExample.States => [];

    /// <summary>
    /// Batches are queued between BeginBatches and EndBatches; the caller's callback runs only
    /// after the end has been marked.
    /// </summary>
    public void OnBatchReceivePToken(int awardCount, VoidCallback? complete, HttpResponseBatchReceiveLvlReward res)
    {
        BeginBatches(awardCount);
        PTokenBatches.Follow(Opening, res, Enqueue, () =>
        {
            EndBatches();
            complete.Raise();
        });
    }

    public void OnBuyPToken()
    {
        Owner.Get<UIPopup>()!.GoBack();
        PTokenBuyTokenUI.Buy(PTokenBuyTokenUI.TokenGoodsId);
    }

    protected override void RefreshDataView()
    {
        // Missing pass data counts as not having paid, so the offer then shows.
        m_Offer.SetActive(MyPTokenInfos?.isPayers != true);
        // Goes up to the player's own level only, without the levels ahead that the shop adds:
        // these are the awards the pass would give right now.
        m_AwardView.Fill(m_OfferItem, PTokenBuyTokenUI.Awards(PTokenAwardTableInfo.MyLevel(), Order));
    }

    void IExample.ShowExample() => ShowList(PTokenAwardTableInfo.OfSeason.Take(3).SelectMany(static row => row.Free));
}
