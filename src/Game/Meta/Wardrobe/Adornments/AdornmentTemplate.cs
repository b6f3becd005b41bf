/*
 * Draws one card of the store and marks its news as seen. The binder writes an item's id and kind
 * into the card and calls OnRefreshPage, which looks up the Adornment and passes its state to
 * RefreshUI, ShowOffer and ShowNews. The page raises m_RefreshPageCallBack to have the same done
 * for the cards in view. The buttons' actions work on m_Look, so it has to match what was drawn
 * last.
 */
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

public class AdornmentTemplate_DataBinder
{
    public AdornmentTemplate m_AdornmentTemplate;

    public void Bind(CommonDataCollection args)
    {
        (m_AdornmentTemplate.m_ItemID, m_AdornmentTemplate.m_AdornmentType) = (args.Get<int>("itemID"), args.Get<AdornmentType>("adornmentType"));
        // Comes after both fields are set, since the look is found by them. The same card may have
        // shown another item before.
        m_AdornmentTemplate.OnRefreshPage();
    }
}

/// <summary>A card of the store: pressed it is tried on, and its button buys, wears or takes off.</summary>
public partial class AdornmentTemplate : Component
{
    /// <summary>
    /// Limits in seconds for FormatTimeLeft, with a month of 31 days. Ninety days lie above one
    /// month and give 90 / 31 + 1 = 3 months; years are used above five of them.
    /// </summary>
    const int c_Year = 365 * UtcTimeStamp.DAYSECOND, c_Month = 31 * UtcTimeStamp.DAYSECOND, c_Hour = 3600;

    public Text m_ItemName, m_CanNotBuyTips, m_ValueText, m_CoinBuyPrice, m_DiamondBuyPrice;
    public SceneObject m_Selected, m_Uncoming, m_New, m_Using, m_NotGetTips, m_RedPoint, m_NewItemFX, m_ValueObj, m_TimeOutText;
    public SceneObject[] m_NotGetMask;
    public Caption m_TimeText;
    public UIStateImage m_AdornmentFrame;
    public Image m_AdornmentIcon;
    public SceneObject m_UseButton, m_UndressButton, m_CoinBuyButton, m_DiamondBuyButton, m_GoToGetButton;
    public SceneObject m_DressFX;

    /// <summary>
    /// Also tells an answer that comes late whether the card still shows the look it was asked for.
    /// </summary>
    [NonSerialized] public int m_ItemID;
    [NonSerialized] public AdornmentType m_AdornmentType;

    /// <summary>
    /// Null for an item that is still to come; the buttons' actions then do nothing.
    /// </summary>
    Adornment? m_Look;

    /// <summary>The look that was last reported as seen; the card is redrawn several times before the answer comes.</summary>
    int m_ReportedID;

    static int SkinID => GarderobeUI.m_NowSelectingSkinID;

    /// <summary>In the largest unit that suits, rounded up.</summary>
    public static string FormatTimeLeft(int seconds) => seconds switch
    {
        > 5 * c_Year => seconds / c_Year + 1 + Localization.AdornmentYear,
        > c_Month => seconds / c_Month + 1 + Localization.AdornmentMonth,
        > UtcTimeStamp.DAYSECOND => (seconds - 1) / UtcTimeStamp.DAYSECOND + 1 + Localization.AdornmentDay,
        > c_Hour => seconds / c_Hour + 1 + Localization.AdornmentHour,
        _ => seconds / 60 + 1 + Localization.AdornmentMinute,
    };

    public void OnRefreshPage()
    {
        // Looked up at each redraw, so that the card shows the present state after buying,
        // dressing or running out.
        m_Look = Adornment.Find(m_AdornmentType, m_ItemID);
        RefreshUI(new AdornmentStorePageItemInfo(m_Look));
    }

    protected override void OnEnabled()
    {
        if (AdornmentStoreUI.Instance is { } page) this.WhileShown().Listen(ref page.m_RefreshPageCallBack, OnRefreshPage);
    }

    void RefreshUI(AdornmentStorePageItemInfo info)
    {
        Adornment? look = info.Look;
        bool tried = look != null && AdornmentStoreUI.Selected(look.Type) == look.Id, worn = look?.IsWornBy(SkinID) == true;
        // Owned with exactly 0 left is run out. A negative time is neither run out nor printed
        // below.
        bool expired = info.isOwn && info.expirationTimeLeft == 0;
        m_Uncoming.SetActive(look == null);
        m_ItemName.Value = look?.Name ?? Localization.AdornmentUncoming;
        m_AdornmentIcon.Owner.SetActive(look != null);
        (m_AdornmentIcon.Sprite, m_AdornmentIcon.Grey) = (look?.Icon, expired);
        // Quality counts from 1 and the frame's states from 0, so quality 3 shows state 2.
        m_AdornmentFrame.State = info.quality - 1;
        m_AdornmentFrame.getImg()!.Grey = look == null;
        m_ValueObj.SetActive(look != null);
        m_ValueText.Value = NumberText.Of(info.charm);
        foreach (SceneObject mask in m_NotGetMask) mask.SetActive(!info.isOwn);
        m_New.SetActive(info.isNew);
        m_Selected.SetActive(tried);
        m_Using.SetActive(worn);
        m_TimeOutText.SetActive(expired);
        m_TimeText.Value = info.expirationTimeLeft > 0 ? FormatTimeLeft(info.expirationTimeLeft) : "";
        // Owned, not run out and not worn. The button to undress asks just whether it is worn.
        m_UseButton.SetActive(info.isOwn && !expired && !worn);
        m_UndressButton.SetActive(worn);
        ShowOffer(info, tried);
        ShowNews(info, tried);
    }

    /// <summary>How the player can come by it.</summary>
    void ShowOffer(AdornmentStorePageItemInfo info, bool tried)
    {
        bool pendant = info.adornmentType == AdornmentType.Pendant, expired = info.isOwn && info.expirationTimeLeft == 0;
        // A body that has run out is got anew; a pendant is renewed.
        bool wanted = info.Look != null && (!info.isOwn || expired && !pendant);
        // A pendant with no channel, or with 0 as its first, can't be got from here. The look
        // isn't null where it is read, as wanted has been checked first.
        bool eventOnly = wanted && pendant && info.Look!.ObtainChannel is [] or [0, ..];
        // -1 means no offer, and hides the buy buttons, the way to get it and its tip. 0 is a look
        // with another way to it: the tried card shows the button, the others the tip.
        int currency = wanted && !eventOnly ? info.Look!.PriceType : -1;
        m_CoinBuyButton.SetActive(currency == Adornment.Gold);
        m_DiamondBuyButton.SetActive(currency == Adornment.Diamonds);
        m_CoinBuyPrice.Value = m_DiamondBuyPrice.Value = NumberText.Of(info.Look?.Price ?? 0);
        m_GoToGetButton.SetActive(currency == 0 && tried);
        m_NotGetTips.SetActive(currency == 0 && !tried);
        // A pendant that has run out isn't wanted, so it gets past this case to the text about
        // renewing.
        if (eventOnly) m_CanNotBuyTips.Value = Localization.AdornmentActivityGet;
        else if (pendant && expired) m_CanNotBuyTips.Value = IsCanRenewPendantShow(info.itemID) ? Localization.AdornmentRenewToUse
            : Localization.AdornmentCanNotRenew;
        else m_CanNotBuyTips.Value = "";
    }

    /// <summary>Marks a look that is new. One that was tried on was seen, and loses its mark.</summary>
    void ShowNews(AdornmentStorePageItemInfo info, bool tried)
    {
        string key = LocalDataCenter.NEW_ARRIVAL_PENDANTS + info.itemID;
        // New until its stored value is 1, which trying it on writes below.
        bool arrived = info.isNew && GetNewArrivalPendants(2).Contains(info.itemID) && GetPrefValueInt(key) != 1;
        if (tried && arrived) SetPrefValue(key, 1);
        // Item 7 is reported when it is tried on, and the next redraws find 7 in m_ReportedID and
        // skip it. The field returns to 0 when the card is no longer tried or no longer new.
        if (tried && info.isNewGet && m_ReportedID != info.itemID) info.Look!.MarkSeen();
        m_ReportedID = tried && info.isNewGet ? info.itemID : 0;
        // arrived was read before the value was stored, so tried is asked again to hide the mark
        // in this same redraw.
        m_RedPoint.SetActive(!tried && (arrived || info.isNewGet));
        m_NewItemFX.SetActive(m_RedPoint.ActiveSelf);
    }
}
