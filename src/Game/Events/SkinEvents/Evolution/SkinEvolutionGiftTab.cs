/*
 * Holds the event's two gift tabs and what they share: the awards and rules drawn from the table
 * row, and the question put to players without a skin of the family. The diamond gift is bought
 * with one request, whose answer brings the items. The gifts for real money take two steps, a
 * payment through PaymentUtility and then a claim by OnReceiveClicked. Both tabs mark their offer
 * as seen when they are enabled, which quiets its red point.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells what evolving takes.</summary>
public abstract class SkinEvolutionGiftTab : SkinEvolutionTab
{
    public SceneObject m_AwardItems;
    public DropItemUI m_Tile;
    public Text m_Desc01, m_Desc02;

    protected static string Limit(int bought, int most) => $"限购次数:{bought}/{most}";

    /// <summary>
    /// The awards and the rules come from the table and only the time from the record, so callers
    /// check first that their gift is in the record.
    /// </summary>
    protected void ShowGift(ActivityTime? time)
    {
        m_AwardItems.Fill(m_Tile, SkinItems.Zip(Row.Awards, Row.Counts));
        Facts.Show(Row.RuleDesc, time);
    }

    /// <summary>Asks first who owns no skin of the family: the gift is of no use to them.</summary>
    protected void BuyForFamily(VoidCallback buy)
    {
        // One owned skin is enough to go straight on; otherwise buy runs only if the player agrees
        // in the dialog.
        if (CollectSkinsOwnedOfResidence(Row.ResidenceID, null) > 0) buy();
        else UILobby.AskToPay("您未拥有该主题任意皮肤，无法进化，是否确认购买？", Opening.Guard(buy));
    }
}

public class SkinEvolutionDiamondGiftUI : SkinEvolutionGiftTab
{
    public enum Sale { Bought, ForSale }
    public enum Price { ForFree, ForDiamonds }

    public Text m_Cost;
    public UIState<Price> m_ButtonState;
    public UIState<Sale> m_BuyState;

    protected override SkinEvolutionActivityType Kind => SkinEvolutionActivityType.DiamondGift;

    public override void RefreshUI()
    {
        if (SkinEvolutionActivity?.diamondGift is not { } gift) return;
        ShowGift(gift.time);
        m_BuyState.State = gift.isBuy ? Sale.Bought : Sale.ForSale;
        m_ButtonState.State = gift.cost == 0 ? Price.ForFree : Price.ForDiamonds;
        m_Cost.Value = $"{gift.cost}";
        m_Desc01.Value = Limit(gift.limit, gift.limitMax);
        // Gives the price in tenths of the full one, as 折 counts it: 300 instead of 500 is 300 *
        // 10 / 500 = 6. Integer division drops the rest, so 250 of 300 shows 8. A full price of 0
        // shows 0 instead of dividing by it.
        m_Desc02.Value = $"{(Row.Cost == 0 ? 0 : gift.cost * 10 / Row.Cost)}折";
    }

    public void OnBuyClicked() => BuyForFamily(BuyGift);

    protected override void OnEnabled()
    {
        // Marked before the base call, so that a redraw started from there already finds the gift
        // seen.
        SeenOffers.MarkSeen(SkinEvolutionActivityUpUI.DiamondGiftSeen, Settings?.skinEvolutionActivityTime);
        base.OnEnabled();
    }

    void BuyGift()
    {
        // Read once, so the check and the analytics report use the same price even if the record
        // changes before the answer comes.
        int cost = SkinEvolutionActivity?.diamondGift?.cost ?? 0;
        // With too few diamonds it ends here and no request is sent.
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, cost)) return;
        Opening.OnceForPlayer(new HttpRequestSkinEvolutinActivityBuyDiamondGift(), answer =>
        {
            SkinEvolutionActivityUpUI.ShowAward(answer.items);
            DataAnalytics.Buy("SkinEvolDiamondGift", 1, cost);
        });
    }
}

/// <summary>Two gifts for real money, each claimed once it is paid for.</summary>
public class SkinEvolutionRMBGiftUI : SkinEvolutionGiftTab
{
    public UIState<BuyButtonStateType> m_ButtonState, m_ButtonState2;
    public Text m_Price, m_Price2;

    protected override SkinEvolutionActivityType Kind => SkinEvolutionActivityType.RMBGift;

    public override void RefreshUI()
    {
        if (SkinEvolutionActivity?.rmbGift is not { } gift) return;
        ShowGift(gift.time);
        m_ButtonState.State = gift.buyState;
        m_ButtonState2.State = gift.buyState2;
        m_Desc01.Value = Limit(gift.limit, gift.limitMax);
        m_Desc02.Value = Limit(gift.limit2, gift.limitMax2);
        m_Price.Value = Goods(0).PriceText;
        m_Price2.Value = Goods(1).PriceText;
    }

    /// <summary>
    /// Paying hands out no items here. The callback asks for the record again, and its new buyState
    /// or buyState2 is what changes the gift's button.
    /// </summary>
    public void OnBuyClicked(int type) => BuyForFamily(() => PaymentUtility.Buy(Goods(type).Id, static _ =>
    {
        UILobby.Current?.ShowTips(Localization.BuySuccessTxt);
        RefreshSkinEvolutionActivityInfo();
    }));

    public void OnReceiveClicked(int type) =>
        Opening.OnceForPlayer(new HttpRequestSkinEvolutinActivityReceiveRMBGift { type = type }, static answer =>
            SkinEvolutionActivityUpUI.ShowAward(answer.items));

    protected override void OnStart() => PaymentUtility.RestorePay();

    protected override void OnEnabled()
    {
        SeenOffers.MarkSeen(SkinEvolutionActivityUpUI.RMBGiftSeen, Settings?.skinEvolutionActivityTime);
        base.OnEnabled();
    }

    /// <summary>
    /// Type 0 takes the goods id from Param1, any other type from Param2. Text that isn't a number
    /// leads to id 0.
    /// </summary>
    GoodsInfo Goods(int type) => LocalResources.GoodsTable.Get(int.TryParse(type == 0 ? Row.Param1 : Row.Param2, out int id) ? id : 0);
}
