/*
 * Runs the store of one feature: it loads the goods, shows them in pages of six and keeps the
 * balances in step with purchases. OnEnterUI subscribes to purchases, page changes and the new
 * day, but the first load waits for Init, which sets the store number and currencies. Load fetches
 * the goods and UpdateContent fills one page of cards from m_goodsInfo. A purchase comes back
 * through OnGoodsBought, which closes the confirmation, counts it locally, tells OnBought and
 * refreshes the feature's own data.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The servers count these from 1.</summary>
public enum CommonStoreType { WishingTree, Lottory, Gift, WorldCup, OfficialCompetition, PTokenStore }

/// <summary>The store of a feature that has a currency of its own. Whoever opens it calls <see cref="Init"/>.</summary>
public class CommonStoreUI : UIEventListener, IExample
{
    public const int NUM_PER_PAGE = 6;

    /// <summary>
    /// Indexed by CommonStoreType, so a new store needs its entry at the same place here and in
    /// m_Titles.
    /// </summary>
    static readonly int[] s_Currencies =
        [PriceType.WishFruit, PriceType.LuckyCoins, PriceType.GiftCoins, PriceType.Support, PriceType.GloryPoints, PriceType.PassCoins];

    /// <summary>Told of each purchase, for the page that the store was opened from.</summary>
    public Signal OnBought = new();

    public CommonGoodsItem m_CommonGoodsItemPrefab;
    public SceneObject m_Cards, m_Currency2, m_Empty, m_record, m_address, tips, tips2;
    public Text m_CurrencyText, m_Currency2Text, m_title;
    public Image m_CurrencyIcon;
    public UIPageSelector m_Pager;

    /// <summary>In the order of <see cref="CommonStoreType"/>.</summary>
    public string[] m_Titles;
    public UIPopup m_addressUI, m_recordUI;

    [NonSerialized] protected CommonGoodsInfo[] m_goodsInfo = [];
    [NonSerialized] protected int m_storeType;

    public int Currency { get; protected set; }
    public int Currency2 { get; protected set; }

    /// <summary>
    /// Undoes the 1 that Init adds for the servers.
    /// </summary>
    CommonStoreType Type => (CommonStoreType)(m_storeType - 1);

    public override void OnEnterUI(int param)
    {
        // Bound to this opening, as are the two below.
        Opening.Listen(ref OnCommonGoodsBought, OnGoodsBought);
        Opening.Listen(m_Pager.OnPageChanged, () => UpdateContent(m_Pager.CurrentNum));
        // Shelves change with the week.
        Opening.Listen(ref OverDayChecker.OnOverDay, () => Load(m_Pager.CurrentNum));
    }

    public override void OnExitUI() => Clear();

    /// <summary>A second currency below 0 is none. Pages count from 1.</summary>
    public virtual void Init(CommonStoreType type, int Currency, int Currency2, int pageIndex)
    {
        (m_storeType, this.Currency, this.Currency2) = ((int)type + 1, Currency, Currency2);
        m_title.Value = m_Titles[(int)type];
        m_CurrencyIcon.Sprite = PriceType.Icon(s_Currencies[(int)type]);
        // Also the mark for a store with one currency, such as -1 from the example.
        m_Currency2.SetActive(Currency2 >= 0);
        UpdateCurrencyText();
        foreach (SceneObject part in (SceneObject[])[m_record, m_address, tips]) part.SetActive(type == CommonStoreType.Lottory);
        tips2.SetActive(type == CommonStoreType.WorldCup);
        if (type == CommonStoreType.Lottory) ReportClickEvent("102");
        Load(pageIndex);
    }

    /// <summary>
    /// Asks for the whole store at once; turning a page afterwards needs no request.
    /// </summary>
    void Load(int pageIndex) => this.RenewScope().Send(new HttpRequestCommonStore { type = m_storeType }, answer =>
    {
        m_goodsInfo = answer.items ?? [];
        // Rounds pages up and keeps the page in range: 13 goods make 3 pages, and a wish for page
        // 5 gives 3. With no goods pages is 0, and Max keeps the upper bound at 1, since Clamp
        // throws when it lies below the lower one.
        int pages = (m_goodsInfo.Length + NUM_PER_PAGE - 1) / NUM_PER_PAGE, page = Math.Clamp(pageIndex, 1, Math.Max(pages, 1));
        m_Pager.Owner.SetActive(pages > 1);
        m_Pager.SetPageNum(page, pages);
        m_Empty.SetActive(pages == 0);
        UpdateContent(page);
    });

    /// <summary>
    /// Page 2 skips 6 goods and shows the 7th to the 12th; the last page may hold fewer.
    /// </summary>
    public virtual void UpdateContent(int pageIndex) =>
        m_Cards.Fill(m_CommonGoodsItemPrefab, m_goodsInfo.Skip((pageIndex - 1) * NUM_PER_PAGE).Take(NUM_PER_PAGE), (card, goods) =>
        {
            card.OnItemClick = OnItemClick;
            card.SetInfo(goods, m_storeType);
        });

    /// <summary>For the season pass, whose goods are selected (0) before they are bought (1).</summary>
    public virtual void OnItemClick(CommonGoodsInfo info, int clickType) { }

    public void UpdateCurrencyText() =>
        (m_CurrencyText.Value, m_Currency2Text.Value) = (StringUtility.FormatAmount(Currency), StringUtility.FormatAmount(Currency2));
    public void OnClickAddress() => UILobby.Current?.Popup(m_addressUI);
    public void OnClickRecord() => UILobby.Current?.Popup(m_recordUI);

    /// <summary>
    /// Empties goods and cards and hides the pager, so a later opening doesn't begin with this
    /// store's shelves.
    /// </summary>
    public void Clear()
    {
        m_goodsInfo = [];
        m_Cards.Fill(m_CommonGoodsItemPrefab, 0);
        m_Pager.Owner.SetActive(false);
    }

    void OnGoodsBought(int id, ItemInfo info)
    {
        // Goes back just when the confirmation is on top; a purchase by advert may have come
        // without it.
        if (UILobby.Current is { } lobby && lobby.Top?.Owner.Get<CommonGoodsConfirmUI>() != null) lobby.GoBack();
        // Goods that are no longer on the shelves are logged and not counted, but the steps below
        // still run.
        if (Array.Find(m_goodsInfo, goods => goods.id == id) is { } bought) Count(bought, info);
        else Debugger.LogError($"OnGoodsBought id:{id} info:{string.Join(',', m_goodsInfo.Select(static goods => goods.id))}");

        // Comes after the counting, so listeners read the new balances.
        OnBought.Raise();
        if (Type == CommonStoreType.Lottory) RefreshCarnivalInfo();
        if (Type == CommonStoreType.Gift) RefreshMyGiftValueInfo(LocalDataCenter.MyRoleID, 2);
        // Glory points are asked for anew, and Init then reloads the same page with them; without
        // an answer's value the local balance stays.
        if (Type == CommonStoreType.OfficialCompetition)
            RefreshOfficialCompetitionMyInfo(Opening.Guard(() => Init(Type, OfficialCompetitionMyInfo?.gloryPoint ?? Currency, -1, m_Pager.CurrentNum)));
    }

    /// <summary>The counters and the stock are copies, which follow the purchase without asking again.</summary>
    void Count(CommonGoodsInfo goods, ItemInfo received)
    {
        // Just one branch runs. A price of 20 in Support takes a Currency of 60 to 40; goods with
        // another price that bring 5 Cheer add 5 to Currency2. Of the remaining prices, those
        // numbered above Advert are the store's own currency, and the others leave both counters
        // alone.
        if (goods.priceType == PriceType.Cheer) Currency2 -= goods.price;
        else if (goods.priceType == PriceType.Support) Currency -= goods.price;
        else if (received.itemID == PriceType.Cheer) Currency2 += received.itemCount;
        else if (received.itemID == PriceType.Support) Currency += received.itemCount;
        else if (goods.priceType > PriceType.Advert) Currency -= goods.price;
        // Leaves 0 and the negative mark for uncounted stock as they are.
        if (goods.stock > 0) goods.stock--;
        UpdateCurrencyText();
        // Cards hold the goods just changed, so drawing them again shows the new stock, hidden
        // ones included.
        foreach (CommonGoodsItem card in m_Cards.GetAllBelow<CommonGoodsItem>(inactiveToo: true)) card.SetInfo();
    }

    void IExample.ShowExample() => Init(CommonStoreType.Lottory, 120, -1, 1);
    IEnumerable<ExampleState> IExample.States => [new("two-currencies", () => Init(CommonStoreType.WorldCup, 60, 25, 2))];
}
