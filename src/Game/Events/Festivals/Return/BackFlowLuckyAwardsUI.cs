/*
 * Offers a few skins, of which one can be bought. OnEnabled requests the offer, and UpdateContent
 * fills the slots and selects one. OnBuy tells the server the chosen skin first and starts the
 * payment from that request's callback; the payment's callback then records the skin in m_Awards
 * and presents it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One of a few skins for small change, once.</summary>
public class BackFlowLuckyAwardsUI : Component
{
    public const int GOODSID = 900004;

    public Text m_TimeText;
    public BackFlowLuckyAwardItem[] m_Items;

    public UIState<Stock> m_ButtonState;

    HttpResponseReturnLucky? m_Awards;
    int m_CurSkinItemID;

    public void OnSelect(int idx)
    {
        // Becomes 0 when the offer hasn't come or has no skin at that place.
        m_CurSkinItemID = m_Awards?.skinItemIDs?.ElementAtOrDefault(idx) ?? 0;
        foreach ((int i, BackFlowLuckyAwardItem slot) in m_Items.Index()) slot.Select(i == idx);
    }

    public void OnBuy()
    {
        // Another may be selected by the time that it is delivered.
        if (LocalResources.DropItemTable.Find(m_CurSkinItemID) is not { } chosen) return;
        if (HasForeverOfSkin(chosen.TypeId)) UILobby.Current?.ShowTips(Localization.HasForeverSkin);
        else this.WhileShown().OnceForScreen(new HttpRequestReturnSelectSkin { skinItemID = chosen.Id }, _ =>
            PaymentUtility.Buy(GOODSID, _ => OnPaymentResultReceived(chosen)));
    }

    protected override void OnEnabled()
    {
        // Opening the tab counts as seeing it, which keeps its red point off until a new day.
        SetPrefValue(BackFlowActivityContext.KEY_LUCKY_AWARD, UtcTimeStamp.Now);
        this.WhileShown().Send(new HttpRequestReturnLucky(), answer => UpdateContent(m_Awards = answer));
    }

    void UpdateContent(HttpResponseReturnLucky offer)
    {
        int[] skins = offer.skinItemIDs ?? [];
        m_TimeText.Value = BackFlowActivityContext.Dates(offer.time);
        foreach ((int i, BackFlowLuckyAwardItem slot) in m_Items.Index())
        {
            slot.Owner.SetActive(i < skins.Length);
            if (i < skins.Length) slot.SetInfo(LocalResources.DropItemTable.Get(skins[i]).TypeId, skins[i] == offer.skinItemIDPurchased);
        }
        // A bought skin is selected again: of 11, 12 and 13 with 12 bought, slot 1. An id that
        // isn't among them gives -1, which Max turns into slot 0.
        OnSelect(Math.Max(0, Array.IndexOf(skins, offer.skinItemIDPurchased)));
        m_ButtonState.State = offer.skinItemIDPurchased > 0 ? Stock.SoldOut : Stock.OnSale;
        // Nothing new comes here any more.
        if (offer.skinItemIDPurchased > 0) SetPrefValue(BackFlowActivityContext.KEY_LUCKY_AWARD, offer.time.endDate);
    }

    void OnPaymentResultReceived(DropItem skin)
    {
        m_Awards!.skinItemIDPurchased = skin.Id;
        // The payment can finish after the page has gone. The purchase is recorded and the skin
        // presented even then, but only a living page is redrawn.
        if (this.Alive()) UpdateContent(m_Awards);
        Presentation.AfterRefresh(() => GainNewRoleUI.ShowGainNewRole(null, skin.TypeId, null, 1, skin.Id));
    }
}
