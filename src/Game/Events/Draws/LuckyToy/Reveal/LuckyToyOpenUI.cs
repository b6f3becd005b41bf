/*
 * Runs the result page of a draw, from the first card to the buttons for another. After Show,
 * OnEnterUI clears the page and opens an empty presentation; AddItems then records the draw and
 * queues Reveal, which builds the cards and starts the routine that plays the machine and lets
 * them fly. A further draw made here comes back through OnLuckyToyBoom, which resets the page and
 * goes through AddItems again. m_OpenType and m_CurTheme steer the buttons, prices and animation,
 * so they are set before anything is shown.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows what came out of a capsule machine, card by card, and offers the same draw again.</summary>
public partial class LuckyToyOpenUI : LuckyToyPage, IExample
{
    /// <summary>
    /// The order counts: IsForCoins takes everything from CoinSingle on as a draw for coins.
    /// </summary>
    public enum OpenType { Single, Multiple, SingleAgain, MultipleAgain, CoinSingle, CoinSingleAgain, CoinTen, CoinTenAgain }

    public Button m_SingleBtn, m_MultipleBtn;
    public Button? m_CoinSingleBtn, m_CoinTenBtn;
    public Text? m_CoinSinglePriceText;

    /// <summary>What came with the purchase, or that a draw for coins doesn't count.</summary>
    public Caption? m_BuyTip;

    /// <summary>Holds the draws until a look is certain.</summary>
    public SceneObject? m_BuyMoreRow;

    /// <summary>The machine, by its theme.</summary>
    public UIStateImage? m_Machine;

    /// <summary>For the lessons: what the last draw gave, and whether its last piece completed a skin.</summary>
    [NonSerialized] public bool getSkin, getPendant, isComposeUp, isCanCompose;
    [NonSerialized] public OpenType m_OpenType;
    [NonSerialized] public VoidCallback? m_OnComplete;
    [NonSerialized] public int m_HttpIsActivityParam;

    public static LuckyToyOpenUI? Inst { get => field.IfAlive(); private set; }

    public override int HttpIsActivityParam => m_HttpIsActivityParam;
    public bool IsNeedShowAd { get; private set; }

    bool IsForCoins => m_OpenType >= OpenType.CoinSingle;
    bool IsTen => m_OpenType is OpenType.Multiple or OpenType.MultipleAgain or OpenType.CoinTen or OpenType.CoinTenAgain;

    public static LuckyToyOpenUI? Show(LuckyToyOpenUI template, VoidCallback? onComplete, int httpIsActivityParam)
    {
        var page = UILobby.Show<LuckyToyOpenUI>(template.Owner);
        // Without a page the callback is dropped, so a caller that gets null must go on by itself.
        if (page != null) (page.m_OnComplete, page.m_HttpIsActivityParam) = (onComplete, httpIsActivityParam);
        return page;
    }

    /// <summary>
    /// The arms are tried in order. CoinTen precedes the test of the length, or its ten items would
    /// make it Multiple; a Single draw that gave ten items does become Multiple.
    /// </summary>
    public static OpenType TypeOf(HttpResponsePlayLuckyToy response, bool again) => (response.drawType, response.items.Length) switch
    {
        (DrawType.CoinTen, _) => again ? OpenType.CoinTenAgain : OpenType.CoinTen,
        (_, > 1) => again ? OpenType.MultipleAgain : OpenType.Multiple,
        (DrawType.CoinFree or DrawType.CoinSingle, _) => again ? OpenType.CoinSingleAgain : OpenType.CoinSingle,
        (DrawType.Free or DrawType.Single, _) when again => OpenType.SingleAgain,
        _ => OpenType.Single,
    };

    public override void OnEnterUI(int param)
    {
        Reset();
        // AddItems puts the prizes in. Those with a popup are marked as shown one by one, the rest
        // when the cards are turned on.
        m_Presentation = Opening.Present([], static () =>
        {
            ShowDirectionalGift(DirectionalGiftEnum.LuckyToy);
            ShowDirectionalGift(DirectionalGiftEnum.Evolution);
            DressLevelManager.Inst.TryShowLevelUpAnimation();
        });
    }

    public override void OnExitUI()
    {
        // The routine runs on the lobby and would outlive this page, so it is stopped before the
        // callback is told.
        Reset();
        m_OnComplete?.Invoke();
    }

    /// <param name="items">What was drawn.</param>
    /// <param name="awards">What came with the purchase.</param>
    /// <param name="theme">The machine.</param>
    /// <param name="openType">The kind of draw.</param>
    public virtual void AddItems(LuckToyItemInfo[] items, ItemInfo[]? awards, LuckyToyInfo theme, OpenType openType)
    {
        (m_CurTheme, m_OpenType) = (theme, openType);
        m_Presentation?.Add([.. items, .. awards ?? []]);
        // Theme ids count from 1 and the image's states from 0, so theme 3 is state 2.
        m_Machine?.State = theme.id - 1;
        // They are paid for, so they are shown whatever comes of the request.
        RefreshAssetsInfo();
        // The cards read owned skins and piece counts, so they are built after the refresh asked
        // for above.
        GameHttpManager.Inst?.WhenIdle(Opening.Guard(() => Reveal(items)).Invoke);
        // Any other number is only logged: Reveal is already queued, so the cards still come, but
        // buttons, tip and lesson flags stay as they were.
        if (items.Length is not (1 or LuckyToyThemes.Ten))
        {
            Debugger.LogError($"非法数量 : {items.Length}");
            return;
        }
        ShowButtons(single: items.Length == 1);
        m_BuyTip?.Value = TipAbout(awards);
        getSkin = items.Any(static item => KindOf(item) == DropItemType.Skin);
        getPendant = items.Any(static item => KindOf(item) == DropItemType.HangWidget);
    }

    public void RefreshUI(Sprite? ticketSprite)
    {
        if (m_CurTheme is not { } theme) return;
        ShowTicket(ticketSprite);
        if (LuckyToyThemes.InReview) ShowTypeTexts(theme, Localization.PlayLuckyToyOnceAgain, Localization.PlayLuckyToyTenAgain);
        else ShowTypeTexts(theme, Localization.PayLuckyToyOnceAgain, Localization.PayLuckyToyTenAgain);
        ShowPrices(theme);
        IsNeedShowAd = LuckyToyAdverts.AreOnThePage && theme.IsCoinFree() && IsForCoins && !IsTen;
    }

    public virtual void OnLuckyToyInfoChanged()
    {
        Debugger.Log("OnLuckyToyInfoChanged");
        // If the theme has no latest state, m_CurTheme becomes null and RefreshUI does nothing
        // from then on.
        if ((m_CurTheme = m_CurTheme?.Latest()) is not { } theme) return;
        ShowPrices(theme);
        m_CoinSinglePriceText?.Value = $"{theme.coinPrice}";
        // This only hides. With 9 tickets after a draw of ten the button goes, and ShowButtons
        // brings it back at the next draw.
        if (LuckyToyThemes.InReview && !IsForCoins && theme.ticketCount < (IsTen ? LuckyToyThemes.Ten : 1))
            (IsTen ? m_MultipleBtn : m_SingleBtn).Owner.SetActive(false);
    }

    public void OnOKBtn()
    {
        // Read before the page is left. CoinSingleAgain doesn't count, so a repeated draw leads to
        // no offer.
        bool offersAdvert = m_OpenType == OpenType.CoinSingle;
        Owner.Get<UIPage>()!.GoBack();
        if (offersAdvert && LuckyToyAdverts.Offer is { } offer)
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.GetFreeLuckyToyAD, offer,
                static () => LuckyToyAdverts.Report(taken: true), static () => LuckyToyAdverts.Report(taken: false));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Inst = this;
    }

    protected override LuckyToyInfo? FindTheme() => m_CurTheme?.Latest();
    protected override void OnStoreClosed() => OnLuckyToyInfoChanged();

    protected override void OnLuckyToyBoom(HttpResponsePlayLuckyToy response, LuckyToyInfo theme)
    {
        Debugger.Log("OnLuckyToyBoom");
        // The answer can come after the page has ended; the prizes are then shown without it.
        if (Opening.Ended)
        {
            Presentation.Show([.. response.items, .. response.awards ?? []], null);
            return;
        }
        // Old cards must go first, or they would fly again with the new ones.
        Reset();
        AddItems(response.items, response.awards, theme, TypeOf(response, again: true));
    }

    string TipAbout(ItemInfo[]? awards) => LuckyToyThemes.InReview ? "" : IsForCoins ? Localization.CoinBuyTip
        : awards is [{ } award, ..]
            ? StringUtility.Format(Localization.UniversalDebrisBuyTip, LocalResources.DropItemTable.Get(award.itemID).Name, award.itemCount) : "";

    static DropItemType KindOf(ItemInfo item) => LocalResources.DropItemTable.Get(item.itemID).Type;

    void ShowButtons(bool single)
    {
        m_SingleBtn.Owner.SetActive(single && !IsForCoins);
        m_MultipleBtn.Owner.SetActive(!single && !IsForCoins);
        m_CoinSingleBtn?.Owner.SetActive(single && IsForCoins);
        m_CoinTenBtn?.Owner.SetActive(!single && IsForCoins);
        m_BuyMoreRow?.SetActive(single && !IsForCoins);
    }

    void Reveal(LuckToyItemInfo[] items)
    {
        // This fills m_Items, which the search for a piece below goes through.
        LoadItem(items);
        StartRoutineWrapper(Playing());
        DropItem? piece = m_Items.Select(static card => card.m_ItemInfo)
            .LastOrDefault(static item => item.Type == DropItemType.SkinPiece && !IsSkinOwned(item.TypeId));
        // Only the last piece of a skin not yet owned counts. With 50 needed, 50 pieces set
        // isCanCompose and 49 set isComposeUp; without such a piece both are false.
        isCanCompose = piece != null && PiecesOf(piece.TypeId) >= PiecesNeeded(piece.TypeId);
        isComposeUp = piece != null && !isCanCompose;
    }

    void IExample.ShowExample() => RefreshLuckyToyInfo(() => Pretend(OpenType.Multiple,
        Prize(1, 500), Prize(126118, 3), Prize(126104, 1, 4, 10), Prize(4, 2), Prize(300163, 1),
        Prize(20017, 1), Prize(112028, 2), Prize(1, 200), Prize(112058, 1), Prize(10, 1)));

    IEnumerable<ExampleState> IExample.States =>
    [
        new("single", () => Pretend(OpenType.Single, Prize(112064, 1))) { MadeUp = true },
        new("coins", () => Pretend(OpenType.CoinSingle, Prize(126148, 1))) { MadeUp = true },
        new("shaking", () =>
        {
            Reset();
            m_Animator.Owner.SetActive(true);
            m_Animator.Play("LuckyToy2");
        }) { MadeUp = true },
    ];

    static LuckToyItemInfo Prize(int id, int count, int exchangeID = 0, int exchangeCount = 0) =>
        new() { itemID = id, itemCount = count, exchangeItemID = exchangeID, exchangeItemCount = exchangeCount };

    /// <summary>The page as it is after the last card has landed.</summary>
    void Pretend(OpenType type, params LuckToyItemInfo[] items)
    {
        Reset();
        (m_CurTheme, m_OpenType) = (LuckyToyThemes.All[0], type);
        // Comes before OnLuckyToyInfoChanged, which may hide one of these buttons again.
        ShowButtons(single: items.Length == 1);
        m_BuyTip?.Value = TipAbout([Prize(4, items.Length)]);
        RefreshUI(m_TicketIcons[0].Sprite);
        OnLuckyToyInfoChanged();
        LoadItem(items);
        OpenBackground(true);
        ShowCards();
        // Comes after LoadItem, which turns the skip button on; this turns it off.
        EnableButton(true);
    }
}
