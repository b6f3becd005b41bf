/*
 * Shows claimed awards and, to players without the pass, what buying it would add. ShowConfirmInfo
 * either lists finished items at once or, given a first batch, follows the remaining ones and
 * queues them for the base class to reveal one by one. Both ways gather the items in m_Awards,
 * which OnExitUI settles when the popup closes.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The receipt that offers the pass, after one claim or a claim of many.</summary>
public class PTokenBuyPromptUINew2 : PTokenOfferReceipt, IConfirmDialog, IExample
{
    public Text m_AwardCountText;

    /// <summary>How far the player has come, which the offer's words go by.</summary>
    public enum Season { First, Middle, Late }

    public UIState<Season> m_TipState;

    readonly List<ItemInfo> m_Awards = [];

    IEnumerable<ExampleState> IExample.States =>
    [
        new("many", () => OnBatchReceivePToken(null, new() { rewards = [.. PTokenAwardTableInfoNew.OfSeason.Take(10).Select(static level => level.Award)] })),
    ];

    /// <summary>
    /// Both limits are inclusive: level 20 is First, 21 and 80 are Middle, 81 is Late.
    /// </summary>
    public static Season GetTipStateIndex() => PTokenAwardTableInfoNew.MyLevel() switch { <= 20 => Season.First, <= 80 => Season.Middle, _ => Season.Late };

    /// <summary>The data is the items, or the first batch of them.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        if (info.Data is HttpResponseBatchReceiveLvlRewardNew first) OnBatchReceivePToken(info.OnSuccess, first);
        else
        {
            m_Awards.AddRange(info.Data as IEnumerable<ItemInfo> ?? []);
            ShowList(m_Awards);
        }
    }

    public void OnBatchReceivePToken(VoidCallback? complete, HttpResponseBatchReceiveLvlRewardNew res)
    {
        // Has to precede Follow, which hands over the first batch before it returns; BeginBatches
        // clears the tiles and opens the presentation that Enqueue adds to. The total starts at 0
        // and grows with each Enqueue.
        BeginBatches(0);
        PTokenBatches.Follow(Opening, res, batch =>
        {
            m_Awards.AddRange(batch);
            Enqueue(batch);
        }, () =>
        {
            EndBatches();
            complete.Raise();
            PTokenReceipt.Refresh();
        });
    }

    public void OnBuyPToken()
    {
        Owner.Get<UIPopup>()!.GoBack();
        PTokenOffers.BuyPass(HasPass, fromLobby: false);
    }

    public override void OnExitUI() => PTokenReceipt.Settle(m_Awards);

    /// <summary>
    /// The base calls this from OnEnabled, so the offer is drawn before awards are revealed.
    /// </summary>
    protected override void RefreshDataView()
    {
        // Missing pass data counts as not paid, so the offer shows then too.
        m_Offer.SetActive(MyLobbyPTokenInfosNew?.isPay != true);
        int count = m_AwardView.Fill(m_OfferItem, PassAwards.Locked(PTokenAwardTableInfoNew.MyLevel()).Where(static award => award.Quality > 0)
            .Merged().Ranked(Order));
        m_AwardCountText.Value = StringUtility.Format(Localization.PTokenHideAwardCount2, count);
        m_TipState.State = GetTipStateIndex();
    }

    void IExample.ShowExample() => ShowList([new() { itemID = 2, itemCount = 10 }]);
}
