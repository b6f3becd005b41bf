/*
 * Shows the player's balances, opens the ways to get more, and plays the flight of won coins. The
 * texts and pages are optional, so a screen can have just the currencies it needs. OnStart wires
 * the buttons, and the player's data drives the amounts from OnEnabled on. TryCoinFly uses up the
 * CoinFly flag and reports to OnCoinFlyEffEnd with or without a flight, so its caller should set
 * that callback first.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What the player owns of each currency, and the ways to get more. In the lobby, coins won in a match fly to it.</summary>
public class MoneyItem : Component
{
    /// <summary>Follows the flight of the coins.</summary>
    [NonSerialized] public VoidCallback? OnCoinFlyEffEnd;

    public Text? m_CoinText, m_DiamondText, m_SugarBeanText, m_UniversalPieceText, m_GogokText, m_RefinedGoldText, m_SambucusText;
    public UIPage? m_DiamondStoreUI, m_SugarBeanStoreUI, m_ExchangePieceUI;
    public bool m_AsPopup;
    public SceneObject? m_CoinFlyFx;

    protected override void OnStart()
    {
        Listen(m_CoinText, OnCoinClick);
        // Decided once, at the start. With status 0 the diamonds don't react at all; with another
        // status, or before the settings are known, they do, and OnDiamondClick checks again at
        // each press.
        if (Settings is not { rechargeStatus: 0 }) Listen(m_DiamondText, OnDiamondClick);
        Listen(m_SugarBeanText, OnSugarBeanClick);
        Listen(m_UniversalPieceText, OnExchangePieceClick);
    }

    /// <summary>All buttons around a currency do the same.</summary>
    static void Listen(Text? amount, Action click)
    {
        // The search starts at the amount's parent and includes inactive buttons, which would
        // otherwise do nothing when shown later. A missing text gives an empty list.
        foreach (Button button in amount?.Owner.Parent?.GetAllBelow<Button>(inactiveToo: true) ?? []) button.Clicked.Add(click);
    }

    /// <summary>
    /// The signal needs its class name here, because this class has a method of the same name.
    /// </summary>
    protected override void OnEnabled() => this.WhileShown().Follow(ref LocalPlayerDatabase.OnPlayerInfoChanged, OnPlayerInfoChanged);

    public void OnPlayerInfoChanged()
    {
        Show(m_CoinText, PlayerInfo?.gold);
        Show(m_DiamondText, PlayerInfo?.diamonds);
        Show(m_SugarBeanText, PlayerInfo?.sugarBean);
        // Universal pieces are kept among the skin pieces rather than in PlayerInfo.
        Show(m_UniversalPieceText, FindSkinPieceInfo(StoreData.UniversalPieceId)?.pieceNum);
        Show(m_GogokText, PlayerInfo?.gogok);
        Show(m_RefinedGoldText, PlayerInfo?.refinedGold);
        Show(m_SambucusText, PlayerInfo?.sambucus);
    }

    static void Show(Text? amount, double? value)
    {
        // An unknown balance, such as before the player's data has come, is shown as 0.
        amount?.Value = StringUtility.FormatAmount(value ?? 0);
    }

    public void OnCoinClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.GoldTree);

    public void OnDiamondClick()
    {
        // CheckOpen gives the tip itself, so nothing more is said here.
        if (!PaymentUtility.CheckOpen()) return;
        // Without a store page of its own, this takes the shared one. The click is reported only
        // if there is a page to open.
        if ((m_DiamondStoreUI ?? ResourcePrefabsManager.GetUIPage(OpenModuleType.DiamondStore)) is not { } store) return;
        ReportClickEvent("57");
        GoToUI(store, m_AsPopup);
    }

    public void OnSugarBeanClick() => GoToUI(m_SugarBeanStoreUI, m_AsPopup);
    public void OnExchangePieceClick() => GoToUI(m_ExchangePieceUI, m_AsPopup);

    public void GoToUI(UIPage? page, bool asPopup)
    {
        if (page == null) return;
        // A page opened this way must have a UIPopup on its own object.
        if (asPopup) UILobby.Current?.Popup(page.Owner.Get<UIPopup>());
        else UILobby.Current?.GoToPage(page);
    }

    // The coins of the last match

    public void TryCoinFly()
    {
        // The end is reported even when no coins fly, so whoever waits for it can go on.
        if (!CoinFly)
        {
            OnEffEnd();
            return;
        }
        // Cleared before the flight, so a second call doesn't start it again.
        CoinFly = false;
        m_CoinFlyFx?.SetActive(true);
        this.After(1.5f, HideEff);
    }

    public void HideEff()
    {
        m_CoinFlyFx?.SetActive(false);
        OnEffEnd();
    }

    public void OnEffEnd()
    {
        if (OnCoinFlyEffEnd != null) OnCoinFlyEffEnd();
        else Debugger.LogError("Error:Lobby MoneyItem.OnCoinFlyEffEnd is null ");
    }
}
