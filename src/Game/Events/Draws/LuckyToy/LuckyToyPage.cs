using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A page with the buttons of a capsule machine: the machine's own, and the one that shows what came out.</summary>
public abstract class LuckyToyPage : UIEventListener
{
    public enum Price { Cost, Ticket }
    public enum Promise { Later, WillGetTip }

    public UIState<Price> m_SinglePriceType, m_MultiplePriceType;
    public Caption? m_DiscountText;
    public Text m_SinglePriceText, m_MultiplePriceText, m_SingleBtnText, m_MultipleBtnText;
    public Text? m_CoinTenPriceText;
    public Image[] m_TicketIcons = [];

    /// <summary>The draws until a look is certain, and the words around them.</summary>
    public Text? m_BuyMoreText, m_BuyMoreTip, m_WillGetTip;
    public UIState<Promise>? m_TipType;
    public LuckyToyStoreUI? m_StoreUI;

    [NonSerialized] public LuckyToyInfo? m_CurTheme;

    public abstract int HttpIsActivityParam { get; }

    public virtual void SingleDraw() => WithTheme(theme =>
    {
        if (theme.ticketCount >= 1) Pay(theme, DrawType.Free, 0);
        else PlayForDiamonds(theme, DrawType.Single, theme.singlePrice);
    });

    public virtual void MultipleDraw() => WithTheme(theme =>
    {
        if (theme.ticketCount >= LuckyToyThemes.Ten) Pay(theme, DrawType.TenFree, 0);
        else PlayForDiamonds(theme, DrawType.Multiple, theme.LowestTenPrice());
    });

    public void CoinDraw() => WithTheme(theme =>
    {
        if (theme.IsCoinFree()) Play(theme, DrawType.CoinFree);
        else PlayForCoins(theme, DrawType.CoinSingle, theme.coinPrice);
    });

    public void CoinDrawTen() => WithTheme(theme => PlayForCoins(theme, DrawType.CoinTen, theme.coinTenPrice));

    /// <summary>The store takes this page's place.</summary>
    public void OpenStoreUI() => WithTheme(theme =>
    {
        Owner.Get<UIPage>()!.GoBack();
        LuckyToyStoreUI.Show(m_StoreUI, theme, OnStoreClosed);
    });

    /// <summary>Shows what was drawn. It is called even if the page was closed meanwhile.</summary>
    protected abstract void OnLuckyToyBoom(HttpResponsePlayLuckyToy response, LuckyToyInfo theme);
    protected abstract LuckyToyInfo? FindTheme();
    protected virtual void OnStoreClosed() { }

    protected void ShowTicket(Sprite? ticket)
    {
        foreach (Image icon in m_TicketIcons) icon.Sprite = ticket;
    }

    protected void ShowTypeTexts(LuckyToyInfo theme, string once, string ten)
    {
        m_BuyMoreTip?.Value = LocalDataCenter.GetLuckyThemeItemName(theme.id);
        m_WillGetTip?.Value = theme.CompleteTip() ?? (theme.id == LuckyToyThemes.Skins ? Localization.WillSkinTipNew : Localization.WillHangWidgetTip);
        (m_SingleBtnText.Value, m_MultipleBtnText.Value) = (once, ten);
    }

    protected void ShowPrices(LuckyToyInfo theme)
    {
        m_BuyMoreText?.Value = $"{theme.buyMore}";
        m_TipType?.State = theme.buyMore == 1 || theme.CompleteTip() != null ? Promise.WillGetTip : Promise.Later;
        (m_SinglePriceText.Value, m_MultiplePriceText.Value) = ($"{theme.singlePrice}", $"{theme.ShownTenPrice()}");
        m_CoinTenPriceText?.Value = $"{theme.coinTenPrice}";
        m_SinglePriceType.State = PriceOf(theme, 1);
        m_MultiplePriceType.State = PriceOf(theme, LuckyToyThemes.Ten);
        m_DiscountText?.Value = m_MultiplePriceType.State == Price.Cost ? theme.DiscountText() : "";
    }

    static Price PriceOf(LuckyToyInfo theme, int draws) => LuckyToyThemes.InReview || theme.ticketCount >= draws ? Price.Ticket : Price.Cost;

    /// <summary>A button that is pressed before the servers have told of the machines asks them, once.</summary>
    void WithTheme(Action<LuckyToyInfo> use)
    {
        if (FindTheme() is { } known) use(known);
        else RefreshLuckyToyInfo(Opening.Guard(() =>
        {
            if (FindTheme() is { } theme) use(theme);
        }));
    }

    void PlayForDiamonds(LuckyToyInfo theme, DrawType type, int price)
    {
        if (LuckyToyThemes.InReview) OpenStoreUI();
        else Pay(theme, type, price);
    }

    void Pay(LuckyToyInfo theme, DrawType type, int diamonds) => Draws.Pay(nameof(LuckyToyPage), diamonds, () => Play(theme, type));

    void PlayForCoins(LuckyToyInfo theme, DrawType type, int price)
    {
        if (ConfirmCtrl.IsGoldEnough(PlayerInfo?.gold ?? 0, price)) Play(theme, type);
    }

    // The model reports the purchase.
    void Play(LuckyToyInfo theme, DrawType type) => Opening.Once(() => PlayLuckToy(HttpIsActivityParam, theme.id, type, theme, response =>
    {
        // Whoever has made ten draws needs no lesson about them, and is ready for the one about pendants.
        if (type == DrawType.TenFree && theme.id == LuckyToyThemes.Skins && !NewPlayerGuideManager.GetMark(GuideType.LuckyToySkin_LuckyToyUI_TenDraw))
            NewPlayerGuideManager.SetMark(GuideType.LuckyToySkin_LuckyToyUI_TenDraw);
        CheckDirectionalGift(DirectionalGiftEnum.LuckyToy);
        OnLuckyToyBoom(response, theme);
    }));
}
