/*
 * Sells one or ten tickets for the machine that Show is given. Init keeps that machine's info and
 * fills in the prices; Buy checks the diamonds, sends the request and hands the pieces and tickets
 * to the reward popup. The info is then refreshed and the prices are drawn again. Leaving the
 * store calls back whoever opened it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells pieces that fit every skin, each with a ticket for one machine, at the prices of that machine's draws.</summary>
public class LuckyToyStoreUI : UIEventListener, IExample
{
    const int c_One = 1, c_Ten = 2;

    public Text m_SinglePriceText, m_MultiplePriceText;
    public Caption m_DiscountText;

    /// <summary>By the theme.</summary>
    public UIStateImage[] m_Tickets;
    public CommonRewardPopupUI m_RewardPopupUI;

    LuckyToyInfo? m_CurTheme;
    VoidCallback? m_OnComplete;

    public static LuckyToyStoreUI? Show(LuckyToyStoreUI? template, LuckyToyInfo info, VoidCallback? onComplete)
    {
        var store = UILobby.Show<LuckyToyStoreUI>(template?.Owner);
        store?.m_OnComplete = onComplete;
        store?.Init(info);
        return store;
    }

    public void Init(LuckyToyInfo info)
    {
        m_CurTheme = info;
        (m_SinglePriceText.Value, m_MultiplePriceText.Value, m_DiscountText.Value) = ($"{info.singlePrice}", $"{info.ShownTenPrice()}", info.DiscountText());
        // Ids count from 1 and states from 0, so machine 2 shows state 1.
        foreach (UIStateImage ticket in m_Tickets) ticket.State = info.id - 1;
    }

    public override void OnExitUI() => m_OnComplete?.Invoke();

    public void BuyOneTicket() => Buy(c_One);
    public void BuyTenTickets() => Buy(c_Ten);

    public void RefreshUI()
    {
        // A refresh may bring new objects, so the machine is looked up again by its id; if it is
        // gone, the old info stays.
        if (m_CurTheme != null) Init(m_CurTheme.Latest());
    }

    void Buy(int drawType)
    {
        if (m_CurTheme is not { } theme) return;
        // Can be lower than the price on show: with a price of 100, a discount price of 80 and no
        // discounts left, 100 is shown but 80 is enough to send the request.
        int price = drawType == c_Ten ? theme.LowestTenPrice() : theme.singlePrice;
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, price)) return;
        Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestBuyUniversalDebris { drawType = drawType, luckyToyID = theme.id }, answer =>
        {
            // Both lists must be there, though they may be empty; otherwise nothing is given and
            // no purchase is recorded. The refresh follows either way.
            if (answer is { debris: { } debris, tickets: { } tickets })
            {
                DataAnalytics.Buy(drawType == c_Ten ? "BuyMultipleTickets" : "BuySingleTicket", 1, price);
                give([.. debris, .. tickets]);
            }
            else Debugger.LogWarning("HttpResponseBuyUniversalDebris 数据异常");
            RefreshLuckyToyInfo(Opening.Guard(RefreshUI));
        }), popup: m_RewardPopupUI);
    }

    void IExample.ShowExample() => RefreshLuckyToyInfo(() => Init(LuckyToyThemes.All[0]));

    IEnumerable<ExampleState> IExample.States => [new("discount", () => Init(LuckyToyThemes.All[1]), nameof(OpenModuleType.PendantActivityDown))];
}
