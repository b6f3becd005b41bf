/*
 * Draws the gift event's popup from the state that GiftGivingEntranceIcon keeps; the popup stores
 * none itself. Entering follows that state's change event and asks for new data, and Draw turns
 * each answer into texts, buttons and red points. Opening a gift or buying a bundle ends in
 * RefreshData, so the result comes back to Draw by the same path.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Who gives the event's gift gets a frame, and who receives one gets a box. A bundle holds the gift.</summary>
public class GiftGivingAwardActivityUI : UIEventListener
{
    public enum Frame { ReceiveButton, Received, GiveButton }
    public enum Stock { BuyBtn, SoldOut }

    public const int MaxBuyCount = 3;
    /// <summary>
    /// The first three are values of hasAwards in the answer; the last two are the type sent when
    /// something is opened. The numbers overlap, so the two groups mustn't be mixed.
    /// </summary>
    const int c_NotEarned = 0, c_Earned = 1, c_Opened = 2, c_GiverAward = 0, c_ReceivedGift = 1;

    public DropItemUI m_SendAwardIcon, m_ReceiveAwardIcon;

    /// <summary>What the bundle holds.</summary>
    public SceneObject m_Pack;
    public DropItemUI m_PackItem;
    public Text m_TotalReceiveTxt, m_RemainText, m_ActivityTimeTxt, m_BuyCountText, m_BuyBtnPrice, m_BuyBtnOriPrice;
    public UIState<Frame> m_ReceiveButtonSt;
    public UIState<Stock> m_BuyButtonSt;
    public SceneObject m_SendRedPoint, m_ReceivedRedPoint;
    public CommonHelpButton m_RuleBtn;

    static HttpResponseGGAwards? Info => GiftGivingEntranceIcon.m_Info;
    static GiftGivingAwardInfo? ggInfo => GiftGivingEntranceIcon.Row;

    public override void OnEnterUI(int param)
    {
        Opening.Follow(ref GiftGivingEntranceIcon.OnInfoChanged, Draw);
        GiftGivingEntranceIcon.RefreshData();
        PaymentUtility.RestorePay();
        Opening.ReportStay("76", "77");
    }

    /// <summary>
    /// An earned award is opened, and one not earned yet gets a hint. After it has been opened, or
    /// before the first answer, neither test holds and a press does nothing.
    /// </summary>
    public void OnReceivedClick()
    {
        if (Info?.hasAwards == c_Earned) OpenGift(c_GiverAward);
        else if (Info?.hasAwards == c_NotEarned) UILobby.Current?.ShowTips(ggInfo?.rewardTips ?? "");
    }

    public void OnOpenClick()
    {
        // A missing answer fails this comparison too, so it leads to the tip.
        if (Info?.hasGifts > 0) OpenGift(c_ReceivedGift);
        else UILobby.Current?.ShowTips(Localization.Gift_Giving_NoReward_Tip);
    }

    public void OnBuyClick()
    {
        // Without a table row there are no goods to name, so the press is ignored. After the
        // payment the shared data is loaded again, which updates the buy count.
        if (ggInfo is { } row) PaymentUtility.BuyPack(row.goods_id, InPack(row), GiftGivingEntranceIcon.RefreshData);
    }

    static ItemInfo[] InPack(GiftGivingAwardInfo row) => LocalDataCenter.WithGift(row.gift_id, LocalDataCenter.string2ItemInfos(row.reward));

    /// <summary>
    /// Lists the names of the items in the box, joined by commas, within a localized format. A row
    /// without ids gives an empty text.
    /// </summary>
    static string OnPressString(GiftGivingAwardInfo row) => row.boxOpenTips.Length == 0 ? ""
        : StringUtility.Format(Localization.Gift_Giving_OpenTip_Format,
            string.Join(", ", row.boxOpenTips.Select(static id => LocalResources.DropItemTable.Get(id).Name)));

    /// <summary>
    /// Asks for one kind of award and hands the list to Claim. The shared data is refreshed first,
    /// so the count and state follow what was taken.
    /// </summary>
    void OpenGift(int type) => Opening.Claim(new HttpRequestOpenGiftAwards { type = type }, static answer =>
    {
        GiftGivingEntranceIcon.RefreshData();
        return answer.awardList;
    });

    void Draw()
    {
        // Before the first answer a blank one is drawn.
        HttpResponseGGAwards info = Info ?? new();
        m_TotalReceiveTxt.FillIn(info.allCrystals);
        m_RemainText.FillIn(info.hasGifts);
        m_ActivityTimeTxt.FillIn((Settings?.ggActivityTime).Written(static at => UITimeText.FormatDate(at, "{0}月{1}日")));
        m_BuyCountText.FillIn(info.buySt, MaxBuyCount);
        // A value outside the known ones falls back to the give button.
        m_ReceiveButtonSt.State = info.hasAwards switch { c_Opened => Frame.Received, c_Earned => Frame.ReceiveButton, _ => Frame.GiveButton };
        // With a limit of 3, counts 0 to 2 leave the bundle on sale, and 3 or more mark it sold
        // out.
        m_BuyButtonSt.State = info.buySt >= MaxBuyCount ? Stock.SoldOut : Stock.BuyBtn;
        m_SendRedPoint.SetActive(info.hasAwards == c_Earned);
        m_ReceivedRedPoint.SetActive(info.hasGifts != 0);
        // Counts and buttons above don't need the row; icons, prices and rule do, and keep what
        // they showed. The warning is only for an answer whose type isn't in the table, not for
        // one still awaited.
        if (ggInfo is not { } row)
        {
            if (Info != null) Debugger.LogWarning($"activity Type :{info.activityType}  not found.");
            return;
        }
        m_SendAwardIcon.SetInfo(row.head_box_id, 1);
        m_ReceiveAwardIcon.SetInfo(row.box_id, 1);
        m_Pack.Fill(m_PackItem, InPack(row));
        m_ReceiveAwardIcon.m_UITips?.SetTips(OnPressString(row), "");
        (m_BuyBtnPrice.Value, m_BuyBtnOriPrice.Value, m_RuleBtn.m_HelpTableId) = (row.price, row.priceOrigin, row.rule);
    }
}
