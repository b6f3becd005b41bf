/*
 * Turns the month card's state into a lobby button. Draw reads VipCard.Month.State and sets the
 * door, marks and label from it, while OnClick reads the same state afresh to offer the card,
 * collect the award or show a tip. Draw runs on enabling, on changes of card or player info, and
 * at the card's expiry.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's month card: it offers the card, or hands out its award of the day.</summary>
public class MonthlyAwardButton : Component
{
    const int c_OfferGrade = 10;

    public SceneObject m_Door, m_RedPoint, m_Collected;
    public Text m_Label;
    public UIPopup m_BuyMonthCardUI;

    /// <summary>Remembers that the card was offered.</summary>
    public string m_Key = "";

    public void ShowVipAwardPanel(int itemID, VoidCallback? onComplete) => ModuleStatusTip.GoOnAfter(() => VipAwardUI.Show(itemID), onComplete);

    /// <summary>Offers the card once, at one grade, to who has none.</summary>
    public void TryTriggerPlay(VoidCallback? onComplete)
    {
        // Each path hands on onComplete, so a caller's sequence goes on even when there is nothing
        // to offer.
        if (PlayerInfo?.publicInfo?.grade != c_OfferGrade || IsMyVip || GetPrefValue(m_Key)) onComplete?.Invoke();
        else
        {
            SetPrefValue(m_Key, true);
            ModuleStatusTip.GoOnAfter(OnBuyMonthCard, onComplete);
        }
    }

    public void OnClick()
    {
        if (VipCard.Month.State == VipCard.Offer.Buy) OnBuyMonthCard();
        else if (VipCard.Month.State == VipCard.Offer.Collect) VipCard.Month.Collect(this.WhileShown());
        else UILobby.Current?.ShowTips(Localization.TipsSpringDailyRewardCollected);
    }

    protected override void OnStart()
    {
        if (MyVipInfo == null) GetMyVipInfo();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnMyVipInfoChanged, Draw);
        this.WhileShown().Listen(ref OnPlayerInfoChanged, Draw);
        Draw();
    }

    void OnBuyMonthCard() => UILobby.Current?.Popup(m_BuyMonthCardUI);

    void Draw()
    {
        VipCard.Offer state = VipCard.Month.State;
        // Missing info or settings make the comparison with null false, which keeps the door
        // hidden.
        m_Door.SetActive(MyVipInfo != null && PlayerInfo?.publicInfo?.levelInfo?.level > Settings?.singleUnlockLevel);
        m_RedPoint.SetActive(state == VipCard.Offer.Collect);
        m_Collected.SetActive(state is VipCard.Offer.Collected or VipCard.Offer.Renew);
        m_Label.Value = state == VipCard.Offer.Collect ? "领月卡" : Localization.MonthCardStr;
        VipCard.RefreshRedPoint();
        // Expiry raises no signal by itself; at that second SecondsLeft is 0 and the state turns
        // to Buy.
        if (VipCard.Month.SecondsLeft > 0) this.RenewScope().At(VipCard.Month.ExpireTime, Draw);
    }
}
