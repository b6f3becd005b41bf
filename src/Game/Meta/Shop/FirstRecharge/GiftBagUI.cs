/*
 * Lets the player choose a skin and get its chest, either by a first payment or by buying the
 * offer. UpdateStatus turns the state and offer of FirstRecharge into what is shown, and runs on
 * opening, on news and when the countdown ends. Both ways to a chest pass through WithChoice,
 * which settles the skin, and end in GetAward, which collects and then closes the page.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A skin of the player's choice for the first payment, or for small change while that is offered.</summary>
public class GiftBagUI : UIEventListener, IExample
{
    /// <summary>A skin, and the chest that it comes in.</summary>
    [Serializable]
    public class GiftAward
    {
        public int boxId, skinId;
    }

    public enum Confirm { Recharge, Collect, BuyOffer, None }

    /// <summary>
    /// Needs at least one entry: the extras and the preselected skin come from the first.
    /// </summary>
    public List<GiftAward> m_Awards = [];
    public GiftSkinItem m_SkinItemPrefab;
    public SceneObject m_Choices, m_Offer, m_Extras;
    public DropItemUI m_Tile;
    public UIState<Confirm> m_ConfiremState;
    public UIPage m_DiamondPage;
    public Text m_Promise, m_Price, m_Rebate, m_GiftTime;

    List<GiftSkinItem> m_Toggles = [];
    /// <summary>
    /// The state last drawn. Null makes the first UpdateStatus of an opening draw in full.
    /// </summary>
    Confirm? m_Shown;

    public override void OnEnterUI(int param)
    {
        m_Toggles = m_Choices.Fill(m_SkinItemPrefab, m_Awards, static (item, award) => item.SetInfo(award.boxId, award.skinId));
        // The skins are choices already, so only the other contents are listed, and those of the
        // first chest stand for them all.
        m_Extras.Fill(m_Tile, LocalResources.BoxTable.Get(m_Awards[0].boxId).CommonAwards?
            .Where(static item => LocalResources.DropItemTable.Get(item.itemID).Type != DropItemType.Skin));
        m_Shown = null;
        FirstRecharge.Listen(Opening, UpdateStatus);
        UpdateStatus();
        ReportClickEvent("1");
    }

    protected override void OnStart() => PaymentUtility.RestorePay();

    /// <summary>Null chooses none.</summary>
    public void NotifyToggleOn(GiftSkinItem? toggle)
    {
        // Selecting one deselects the rest, so WithChoice finds at most one.
        foreach (GiftSkinItem item in m_Toggles) item.Select(item == toggle);
    }

    public void OnRechargeClick()
    {
        UILobby.Current?.GoToPage(m_DiamondPage);
        ReportClickEvent("2");
    }

    public void OnAwardClick() => WithChoice(box => Opening.Once(() => GetAward(box)));

    public void OnFirstRechargeGiftClick()
    {
        // The skin is settled before payment, because the payment's callback collects that very
        // chest. The offer's items go along to be shown with its contents.
        if (FirstRecharge.Offer is not { } offer) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else WithChoice(box => PaymentUtility.Buy(offer.goodsId, _ => GetAward(box, DirectionalGiftItem.ItemsOf(offer))));
    }

    /// <summary>Goes on with the chest of the chosen skin; who owns that skin is asked first.</summary>
    void WithChoice(Action<int> next)
    {
        if (m_Toggles.Find(static item => item.IsSelected) is not { BoxID: var box } choice) UILobby.Current?.ShowTips(Localization.SelectSkinFirst);
        else if (!choice.IsOwned) next(box);
        else UILobby.Ask(StringUtility.Format(Localization.GiftBagSkinOwnedTip, choice.m_SkinName.Value), () => next(box));
    }

    /// <summary>
    /// The page may be gone when the chest's show ends; then there is nothing to close.
    /// </summary>
    void GetAward(int boxId, params ItemInfo[] bought) => FirstRecharge.Collect(boxId, () => this.IfAlive()?.Owner.Get<UIPage>()?.GoBack(), bought);

    void UpdateStatus()
    {
        DirectionalGift? offer = FirstRecharge.Offer;
        Confirm state = FirstRecharge.State switch
        {
            FirstRecharge.Stage.Unpaid => offer == null ? Confirm.Recharge : Confirm.BuyOffer,
            FirstRecharge.Stage.Waiting => Confirm.Collect,
            _ => Confirm.None,
        };
        // News of other things must not undo the player's choice.
        if (state == m_Shown) return;
        // Remembered for the check above: while Waiting, a change in the player's info alone
        // leaves the selected skin as it is.
        m_Shown = state;
        m_ConfiremState.State = state;
        m_Promise.Value = state switch
        {
            Confirm.Recharge => "任意充值一次，永久皮肤二选一",
            Confirm.BuyOffer => "任意充值都送，特惠还多送钻石",
            Confirm.None => "礼包已经领过啦",
            _ => "选一位喜欢的伙伴，带它回家",
        };
        // Only Recharge preselects a skin. In the other states the player has to pick, and until
        // then WithChoice answers with a tip.
        NotifyToggleOn(state == Confirm.Recharge ? m_Toggles[0] : null);
        m_Offer.SetActive(offer != null);
        if (offer == null) return;
        (m_Price.Value, m_Rebate.Value) = (Localization.Rmb + offer.price, $"{offer.rebate / 10}折");
        // UpdateStatus runs again at the end, so an offer that is no longer open gives way to
        // Recharge.
        m_GiftTime.CountTo(offer.expiredTimeStamp, UpdateStatus, UITimeText.GetShortTime);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("offer", () => Pretend(0, DirectionalGiftUI.Example(DirectionalGiftEnum.FirstRecharge))) { MadeUp = true },
        new("waiting", () => Pretend(1, null)) { MadeUp = true },
    ];

    /// <summary>
    /// Writes into the shared player data, so PlayerInfo must be loaded, and the toggles must have
    /// been filled by OnEnterUI. Status 0 reads as Unpaid and 1 as Waiting.
    /// </summary>
    void Pretend(int status, DirectionalGift? offer)
    {
        (PlayerInfo!.firstChargeStatus, FirstRechargeGift) = (status, offer);
        UpdateStatus();
        NotifyToggleOn(m_Toggles[^1]);
    }
}
