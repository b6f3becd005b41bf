/*
 * Shows up to three small bundles with a countdown and sells them. The page asks for its data once
 * and keeps the answer, from which later openings draw. Each item holds the answer and its own
 * offer, and after a payment it marks the offer as paid and redraws itself, without a new request.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Three bundles for small change, in the event hall.</summary>
public class MicroPaymentActivityUI : UIEventListener, IExample
{
    public Text m_TimerLabel;
    public SceneObject m_Container;
    public MicroPaymentActivityItem m_Item;

    /// <summary>
    /// Null until the first answer, which is what makes OnEnabled send the request.
    /// </summary>
    HttpResponseMicroPaymentActivityInfos? m_Info;

    protected override void OnEnabled()
    {
        ActivityLobbyTabItem.MarkMicroPaymentSeen();
        ReportClickEvent("81");
        if (m_Info != null) OnHttpResponse(m_Info);
        else this.WhileShown().Send(new HttpRequestMicroPaymentActivityInfos(), OnHttpResponse);
    }

    protected override void OnStart() => PaymentUtility.RestorePay();

    void OnHttpResponse(HttpResponseMicroPaymentActivityInfos msg)
    {
        m_Info = msg;
        // Offers after the third are left out.
        m_Container.Fill(m_Item, msg.infos?.Take(3), (item, offer) => item.SetData(msg, offer));
        // A negative time left shows the closing text; zero or more starts a countdown to the end
        // stamp.
        if (msg.expiredTimeLeft < 0) m_TimerLabel.Value = Localization.ActivityTooLate;
        else m_TimerLabel.CountTo(msg.expiredTimeStamp, null, UITimeText.GetShortTime);
    }
}

public class MicroPaymentActivityItem : Component
{
    public enum View { Hero, MainIcon }
    public enum Sale { Buy, Bought }

    /// <summary>A skin is shown alive.</summary>
    public UIState<View> m_MainViewState;
    public UIState<Sale> m_Btns;
    public Hero m_Hero;
    public Image m_MainIcon;
    public UIStateImage m_QualityStates;
    public Text m_NameTxt, m_Price;
    public SceneObject m_ItemContent;
    public DropItemUI m_ItemTemplate;

    HttpResponseMicroPaymentActivityInfos m_Info = new();
    MicroPaymentActivityInfo m_Offer = new();

    /// <summary>
    /// Draws one offer and remembers it for the buy button. It is called again with the same values
    /// after a payment, to switch the button.
    /// </summary>
    public void SetData(HttpResponseMicroPaymentActivityInfos info, MicroPaymentActivityInfo offer)
    {
        (m_Info, m_Offer) = (info, offer);
        DropItem main = LocalResources.DropItemTable.Get(offer.mainItemId);
        m_ItemContent.Fill(m_ItemTemplate, offer.items);
        m_Btns.State = offer.isPay ? Sale.Bought : Sale.Buy;
        // Wear runs only for a skin, and its result decides as well: if it returns false, the
        // plain icon is shown instead.
        bool isAlive = main.Type == DropItemType.Skin && m_Hero.Wear(LocalResources.SkinTable.Get(main.TypeId).HeadSpritePath);
        m_MainViewState.State = isAlive ? View.Hero : View.MainIcon;
        m_MainIcon.Sprite = SpriteSource.Inst.FindSprite(main.Icon);
        // Qualities start at 1 and states at 0, so quality 3 gives state 2. Quality 0 is held at
        // state 0.
        m_QualityStates.State = Math.Max(main.Quality - 1, 0);
        m_NameTxt.Value = offer.mainName;
        m_Price.Value = LocalResources.GoodsTable.Get(offer.goodsId).PriceText;
    }

    public void OnClickBuy()
    {
        // The callback keeps this offer, so the one that was paid for is marked even if the item
        // has been given another one meanwhile.
        MicroPaymentActivityInfo offer = m_Offer;
        // Tests the time left as the answer gave it; it isn't counted down here.
        if (m_Info.expiredTimeLeft < 1) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else PaymentUtility.BuyPack(offer.goodsId, offer.items, () =>
        {
            offer.isPay = true;
            // The page may be gone when the payment ends. The paid mark is set in any case, but
            // only a living item is redrawn.
            if (this.Alive()) SetData(m_Info, m_Offer);
        });
    }
}
