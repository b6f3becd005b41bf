using GameMessages;

namespace Game;

/// <summary>One bag of the shop: its prices, the day's limit, and the buttons that buy it.</summary>
public class BRCardBagPage : UIEventListener
{
    public enum DrawType { DIAMOND, TICKET, FREE }

    public const int Ten = 10;

    /// <summary>The place among the shop's bags.</summary>
    public int m_CardBagType;
    public Text m_Limited, m_SingleCost, m_MultiCost, m_Tickets;

    /// <summary>By <see cref="DrawType"/>; ten are never free.</summary>
    public UIStateItem m_SingleState, m_MultiState;
    public BRCardBagOpenUI m_OpenUI;
    public UIPopup m_ProbabilityUI;

    /// <summary>Only what is bought for diamonds counts against the day's limit. Nobody pays diamonds for pieces that no skill can use.</summary>
    public static bool IsCanDraw(int count, int type, int cardBagType)
    {
        if (BRCardBagShopUI.Bag(cardBagType) is not { } bag) return false;
        switch ((DrawType)type)
        {
            case DrawType.DIAMOND when BRCardBagShopUI.IsLimited(cardBagType, count):
                UILobby.Current?.ShowTips(Localization.TipsLeftTimesNotEnough);
                return false;
            case DrawType.DIAMOND when BRCardBagShopUI.AreAllPiecesFull():
                UILobby.Current?.ShowTips(Localization.SkillPiecesFull);
                return false;
            case DrawType.DIAMOND: return ConfirmCtrl.IsDiamondEnough(LocalPlayerDatabase.PlayerInfo?.diamonds ?? 0, CostOf(bag, count));
            case DrawType.TICKET: return bag.ticketCount >= count;
            default: return type == (int)DrawType.FREE;
        }
    }

    /// <summary>Buys once however often it is pressed. <paramref name="onBought"/> follows even if the screen was closed meanwhile.</summary>
    public static void Buy(UIScope screen, int count, int type, int cardBagType, Action<HttpResponseBuyBRCardBag> onBought)
    {
        if (!IsCanDraw(count, type, cardBagType)) return;
        int price = type == (int)DrawType.DIAMOND ? CostOf(BRCardBagShopUI.Bag(cardBagType)!, count) : 0;
        Draws.Pay(nameof(BRCardBag), price, () => screen.OnceForPlayer(new HttpRequestBuyBRCardBag { count = count, costType = type }, answer =>
        {
            onBought(answer);
            if (price > 0) DataAnalytics.Buy(count < Ten ? "BRCardBag1" : "BRCardBag2", 1, price);
        }));
    }

    public void SingleDraw(int type) => Draw(1, type);
    public void MultiDraw(int type) => Draw(Ten, type);
    public void ShowProbability() => UILobby.Current?.Popup(m_ProbabilityUI);

    public void RefreshContent()
    {
        if (BRCardBagShopUI.Bag(m_CardBagType) is not { } bag) return;
        m_Limited.Value = $"{Localization.DayBuyLimited}：{bag.buyed}/{bag.limited}";
        (m_SingleCost.Value, m_MultiCost.Value) = ($"x{bag.singleCost}", $"x{bag.multiCost}");
        m_SingleState.State = (int)(bag.freeCount > 0 ? DrawType.FREE : bag.ticketCount > 0 ? DrawType.TICKET : DrawType.DIAMOND);
        m_MultiState.State = (int)(bag.ticketCount >= Ten ? DrawType.TICKET : DrawType.DIAMOND);
        m_Tickets.Value = StringUtility.FormatAmount(bag.ticketCount);
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref BRCardBagShopUI.m_Refresh, RefreshContent);

    static int CostOf(BRCardBag bag, int count) => count < Ten ? bag.singleCost : bag.multiCost;

    void Draw(int count, int type) => Buy(Opening, count, type, m_CardBagType, answer => BRCardBagOpenUI.Show(m_OpenUI, null, 0)?.OnCardBagBoom(answer, count));
}
