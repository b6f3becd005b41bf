/*
 * Turns the answer to a purchase into cards and plays their opening. OnCardBagBoom leads to
 * AddItems, which asks for fresh player and shop data, then to Load and Playing, which hands over
 * to Flying. The draw buttons go through BRCardBagPage.Buy back into OnCardBagBoom, so one screen
 * serves repeated purchases. m_CardBagType picks the bag whose tickets, prices and limit apply to
 * them.
 */
using System.Collections;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A bag bursts and its cards are dealt; the same can be bought again from here.</summary>
public class BRCardBagOpenUI : LuckyToyOpenUI, IExample
{
    /// <summary>The bag that is bought again.</summary>
    public int m_CardBagType;

    public static BRCardBagOpenUI? Show(BRCardBagOpenUI template, VoidCallback? onComplete, int httpIsActivityParam) =>
        LuckyToyOpenUI.Show(template, onComplete, httpIsActivityParam) as BRCardBagOpenUI;

    /// <summary>
    /// Pays with what the button shows: Load sets the price state, and TypeOf turns it into the
    /// type that is sent.
    /// </summary>
    public override void SingleDraw() => Draw(1, TypeOf(m_SinglePriceType));
    public override void MultipleDraw() => Draw(BRCardBagPage.Ten, TypeOf(m_MultiplePriceType));
    public override void OnLuckyToyInfoChanged() { }

    public void Draw(int count, int type) => BRCardBagPage.Buy(Opening, count, type, m_CardBagType, answer => OnCardBagBoom(answer, count));

    public void OnCardBagBoom(HttpResponseBuyBRCardBag response, int count)
    {
        // The purchase has gone through even if the screen was closed before the answer, so the
        // rewards are then shown without the bag.
        if (Opening.Ended)
        {
            Presentation.Show(response.rewards ?? [], null);
            return;
        }
        Reset();
        AddItems(response.rewards ?? [], count > 1 ? OpenType.Multiple : OpenType.Single, response.doubleIndex ?? []);
    }

    /// <param name="items">The cards.</param>
    /// <param name="type">One or ten.</param>
    /// <param name="doubleIndex">Which of them were multiplied.</param>
    public void AddItems(ItemInfo[] items, OpenType type, int[] doubleIndex)
    {
        (m_OpenType, m_CurTheme) = (type, new LuckyToyInfo());
        // Another number is only logged; the cards are still dealt.
        if (items.Length is not (1 or BRCardBagPage.Ten)) Debugger.LogError($"非法数量 : {items.Length}");
        LuckToyItemInfo[] cards = CardsOf(items, doubleIndex);
        m_Presentation?.Add(cards);
        RefreshRoyaleSkillInfos();
        RefreshAssetsInfo();
        BRCardBagShopUI.RefreshBRCardBagShop(null);
        // They are paid for, so they are dealt whatever comes of these requests.
        GameHttpManager.Inst?.WhenIdle(Opening.Guard(() =>
        {
            // Load reads the ticket count and prices that the refresh above renews, so it waits
            // for the requests. Run earlier, it could offer a ticket that was just spent.
            Load(cards);
            StartRoutineWrapper(Playing());
        }).Invoke);
    }

    /// <summary>Tutorials look for the page of capsules, which this is not.</summary>
    protected override void OnCreated() { }

    protected override IEnumerator Playing()
    {
        yield return null;
        GetTargetPoints();
        bool isTen = m_OpenType == OpenType.Multiple;
        m_Animator.Owner.SetActive(true);
        m_Animator.Play(isTen ? "LuckyToy2" : "LuckyToy");
        yield return Rest(1);
        SoundManager.PlayOnce(m_BoomAudio);
        OpenBackground(true);
        (isTen ? m_MultipleEffect : m_SingleEffect).SetActive(true);
        yield return Rest(.1f);
        StartRoutineWrapper(Flying());
    }

    /// <summary>
    /// Any state but Ticket pays in diamonds; a free draw cannot be chosen from here.
    /// </summary>
    static int TypeOf(UIState<Price> price) =>
        (int)(price.State == Price.Ticket ? BRCardBagPage.DrawType.TICKET : BRCardBagPage.DrawType.DIAMOND);

    /// <summary>
    /// Here skillID is only a mark: 1 for a card whose index is in doubleIndex, else 0.
    /// BRCardBagOpenItem takes a value above 0 as lucky, so a marked card with 9 pieces shows 3
    /// first and then grows to 9.
    /// </summary>
    static LuckToyItemInfo[] CardsOf(ItemInfo[] items, int[] doubleIndex) => [.. items.Select((item, i) => new LuckToyItemInfo
    {
        itemID = item.itemID, itemCount = item.itemCount, exchangeItemID = item.exchangeItemID, exchangeItemCount = item.exchangeItemCount,
        skillID = doubleIndex.Contains(i) ? 1 : 0,
    })];

    void Load(LuckToyItemInfo[] cards)
    {
        LoadItem(cards);
        // Without shop data the bag is null: both buttons are hidden, and the comparisons with
        // null below give Price.Cost.
        BRCardBag? bag = BRCardBagShopUI.Bag(m_CardBagType);
        m_SingleBtn.Owner.SetActive(bag != null && m_OpenType == OpenType.Single);
        m_MultipleBtn.Owner.SetActive(bag != null && m_OpenType == OpenType.Multiple);
        m_SinglePriceType.State = bag?.ticketCount > 0 ? Price.Ticket : Price.Cost;
        // Ten are never paid partly in tickets. With 4 tickets the single button shows a ticket,
        // but this one shows the cost.
        m_MultiplePriceType.State = bag?.ticketCount >= BRCardBagPage.Ten ? Price.Ticket : Price.Cost;
        (m_SinglePriceText.Value, m_MultiplePriceText.Value) = ($"x{bag?.singleCost}", $"x{bag?.multiCost}");
    }

    void IExample.ShowExample()
    {
        RefreshRoyaleSkillInfos();
        // The cards wait for the shop's answer, since Load hides the buttons while the bag is
        // unknown.
        BRCardBagShopUI.RefreshBRCardBagShop(() => Pretend(4501, 4502, 4022, 4504, 4509, 4505, 4506, 4518, 4503, 4507));
    }

    IEnumerable<ExampleState> IExample.States => [new("single", () => Pretend(4504)) { MadeUp = true }];

    /// <summary>The page as it is after the last card has landed; the fourth was multiplied.</summary>
    void Pretend(params int[] cards)
    {
        Reset();
        m_OpenType = cards.Length > 1 ? OpenType.Multiple : OpenType.Single;
        // Index 3 gets 9 pieces and the mark, so its amount divides evenly by the multiplier; a
        // single card has no index 3 and stays plain.
        Load(CardsOf([.. cards.Select(static (id, i) => new ItemInfo { itemID = id, itemCount = i == 3 ? 9 : 3 })], [3]));
        OpenBackground(true);
        ShowCards();
        EnableButton(true);
    }
}
