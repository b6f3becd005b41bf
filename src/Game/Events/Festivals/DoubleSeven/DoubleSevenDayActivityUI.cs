/*
 * Runs the festival's page, where two head boxes are claimed and a pack is bought. Request stores
 * the answer in m_DoubleSevenDayInfo, redraws, and only then runs the pressed action, so OnHeadBox
 * and OnBuyClickRequest decide on fresh numbers. A claim changes the stored info and draws it
 * again, while a purchase asks anew. The widgets sit in DoubleSevenDayUI on the same object, which
 * OnCreated fetches and wires up before anything is drawn.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lovers' festival: a frame for giving its gift, one for getting it, and a pack that holds it.</summary>
[PerLogin]
public class DoubleSevenDayActivityUI : Component, IHotFixable, IExample
{
    /// <summary>How often the pack is sold.</summary>
    public const int mRemainCount = 3;

    /// <summary>
    /// The first two tell the head boxes apart and are sent as the request's type. The other three
    /// are a box's states, in an order that ShowHeadBox relies on when it compares with c_Earned.
    /// </summary>
    const int c_Send = 1, c_Receive = 2, c_NotEarned = 0, c_Earned = 1, c_Claimed = 2;

    /// <summary>
    /// Static, so that a page opened again can draw the last answer before the new one comes.
    /// </summary>
    static HttpResponseDoubleSevenDay? m_DoubleSevenDayInfo;

    /// <summary>The event's row of the table.</summary>
    public int activityType = 1;

    /// <summary>Makes its answers up, and neither asks the servers nor takes money.</summary>
    public bool debug;
    /// <summary>
    /// The made-up stock, which falls by one with each request: 12, then 11.
    /// </summary>
    public int mDebugRemain = 12;

    DoubleSevenDayUI mUI;
    DoubleSevenTableInfo mTableInfo;

    string GiftName => LocalResources.GiftTable.Find(mTableInfo.giftID)?.Name ?? "";

    // These ask first: a gift may have come or gone since the page was opened.
    public void OnGotoSend() => Request(() => OnHeadBox(c_Send, m_DoubleSevenDayInfo?.sHeadBoxGiftState, Localization.TipsDoubleSevenDaySendGift));
    /// <summary>
    /// The state is read inside the lambda, after the answer was stored. Read outside, it would be
    /// the one from before the request.
    /// </summary>
    public void OnGotoReceive() => Request(() => OnHeadBox(c_Receive, m_DoubleSevenDayInfo?.rHeadBoxGiftState, Localization.TipsDoubleSevenDayReceiveGift));

    /// <summary>Asks first, so that no more is bought than is left.</summary>
    public void OnBuyClick() => Request(OnBuyClickRequest);

    protected override void OnCreated()
    {
        mUI = Owner.Get<DoubleSevenDayUI>()!;
        // A missing row is replaced by an empty one, so that the page can still be drawn.
        mTableInfo = LocalResources.DoubleSevenTable.Find(activityType) ?? new();
        mUI.m_GotoSendBtn.Clicked.Add(OnGotoSend, this);
        mUI.m_SendHeadBoxBtn.Clicked.Add(OnGotoSend, this);
        mUI.m_GotoReceiveBtn.Clicked.Add(OnGotoReceive, this);
        mUI.m_ReceiveHeadBoxBtn.Clicked.Add(OnGotoReceive, this);
        mUI.m_BuyButton.Clicked.Add(OnBuyClick, this);
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        if (DressLevelUpAnimationUI.Inst is { } levelUp)
        {
            shown.Listen(levelUp.OnLevelAnimationStart, () => mUI.m_AnimationObject.SetActive(false));
            shown.Listen(levelUp.OnLevelAnimationEnd, () => mUI.m_AnimationObject.SetActive(true));
        }
        shown.ReportStay("69", "70");
        UpdateContent();
        Request(null);
    }

    void Request(VoidCallback? callback)
    {
        if (debug) Store(new() { remainBuyCount = mDebugRemain--, sHeadBoxGiftState = c_Earned, rHeadBoxGiftState = c_Claimed });
        else this.WhileShown().Send(new HttpRequestDoubleSevenDay(), Store);

        void Store(HttpResponseDoubleSevenDay answer)
        {
            // Stored first, because both the redraw and the callback read it.
            m_DoubleSevenDayInfo = answer;
            UpdateContent();
            callback?.Invoke();
        }
    }

    void UpdateContent()
    {
        // Before the first answer the full stock is assumed, so the limit reads 0 of 3. With 1
        // left it reads 2 of 3, since the text counts what was bought.
        HttpResponseDoubleSevenDay info = m_DoubleSevenDayInfo ?? new() { remainBuyCount = mRemainCount };
        ShowHeadBox(c_Send, info.sHeadBoxGiftState, mUI.m_SendHeadBox, mUI.m_SendHeadBoxGift, mUI.m_GotoSendBtn, mUI.m_GetSentGiftRedPoint);
        ShowHeadBox(c_Receive, info.rHeadBoxGiftState, mUI.m_ReceiveHeadBox, mUI.m_ReceiveHeadBoxGift, mUI.m_GotoReceiveBtn, mUI.m_GetReceiveGiftRedPoint);
        mUI.m_LimitBuyText.FillIn(mRemainCount - info.remainBuyCount, mRemainCount);
        mUI.m_BuyButtonSt.State = info.remainBuyCount < 1 ? Stock.SoldOut : Stock.OnSale;
        mUI.m_BuyButton.LookOff(info.remainBuyCount < 1);
        (mUI.m_BuyBtnPrice.Value, mUI.m_BuyBtnOriPrice.Value) = (PlatformUtil.isPC(false) ? mTableInfo.pcPrice : mTableInfo.price, mTableInfo.priceOrigin);
        mUI.m_Rewards.Fill(mUI.m_Reward, mTableInfo.reward);
        mUI.m_TimeText.Value = $"活动时间:{Settings?.doubleSevenDayActivityTime.Days()}";
    }

    DropItem? HeadBox(int idx) => LocalResources.DropItemTable.Find(idx == c_Send ? mTableInfo.sendHeadBoxID : mTableInfo.receiveHeadBoxID);

    void ShowHeadBox(int idx, int state, Image picture, UIState<DoubleSevenDayUI.Frame> claimed, Button take, SceneObject redPoint)
    {
        if (HeadBox(idx) is { } item) picture.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        // State 0 labels the button with how to earn the box, 1 with the claim and lights the red
        // dot, and 2 turns the frame to Taken.
        claimed.State = state > c_Earned ? DoubleSevenDayUI.Frame.Taken : DoubleSevenDayUI.Frame.Take;
        take.Label!.Value = state == c_NotEarned ? "怎么得" : "领取";
        redPoint.SetActive(state == c_Earned);
    }

    void OnHeadBox(int idx, int? state, string howToEarn)
    {
        // A claimed box, or a state that isn't known, matches neither case, and the press does
        // nothing.
        if (state == c_NotEarned) UILobby.Current?.ShowTips(StringUtility.Format(howToEarn, GiftName, HeadBox(idx)?.Name ?? ""));
        else if (state == c_Earned) OnReceiveGift(idx);
    }

    /// <summary>
    /// The items are given, and the state set to claimed, only once the server has answered, or at
    /// once with debug.
    /// </summary>
    void OnReceiveGift(int idx) => this.WhileShown().Claim(give =>
    {
        if (debug) give(Claimed(idx));
        else GameHttpManager.Inst?.Send(new HttpRequestReceiveDoubleSevenDay { type = idx }, _ => give(Claimed(idx)));
    }, UpdateContent);

    ItemInfo[] Claimed(int idx)
    {
        // The ref lets one assignment write the field of either box. It changes the stored info
        // itself, so UpdateContent shows the claim without another request.
        if (m_DoubleSevenDayInfo is { } info) (idx == c_Send ? ref info.sHeadBoxGiftState : ref info.rHeadBoxGiftState) = c_Claimed;
        return HeadBox(idx) is { } item ? Ownership.Preview([new() { itemID = item.Id, itemCount = 1 }]) : [];
    }

    /// <summary>
    /// Runs as Request's callback, after the answer was stored, so the info isn't null here.
    /// Without debug, an empty stock or a goods ID without a row ends it before the purchase
    /// starts.
    /// </summary>
    void OnBuyClickRequest()
    {
        // Chosen by the same test as the price in UpdateContent, so that what is bought matches
        // the price shown.
        int goodsID = PlatformUtil.isPC(false) ? mTableInfo.pcGoodsID : mTableInfo.goodsID;
        ItemInfo[] pack = LocalDataCenter.WithGift(mTableInfo.giftID, mTableInfo.reward);
        if (debug) CommonRewardPopupUI.Show(null, pack, Refresh);
        else if (m_DoubleSevenDayInfo!.remainBuyCount < 1) UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsBought, GiftName));
        else if (LocalResources.GoodsTable.Find(goodsID) == null) Debugger.LogError($"读取 GoodsTable 配置错误 goodsID:{goodsID}");
        else PaymentUtility.BuyPack(goodsID, pack, Refresh);

        void Refresh()
        {
            // The page may be gone or hidden by the time this is called. Then nothing is asked,
            // and OnEnabled does so when it is shown again.
            if (this.Alive() && Owner.Active) Request(null);
        }
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("earned", () =>
        {
            (debug, mDebugRemain) = (true, 0);
            // With debug on, Request stores its answer before it returns, so debug can be switched
            // off right after. A stock of 0 shows the pack as sold out.
            Request(null);
            debug = false;
        }) { MadeUp = true },
    ];
}
