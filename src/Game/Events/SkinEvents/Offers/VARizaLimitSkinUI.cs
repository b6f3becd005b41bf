/*
 * Runs the page where pieces are bought, counted and exchanged for the skin. Request is the
 * centre: it stores the answer, redraws and passes the answer on to the lobby icon. Buying,
 * exchanging, returning from tasks and the change of day all lead back to it. Both kinds of pack
 * go through DoSkinPicesBuy, which checks the diamonds and may ask for consent before it sends
 * anything.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A skin for those who gather its pieces in time, from tasks and from packs.</summary>
[PerLogin]
public class VARizaLimitSkinUI : UIEventListener
{
    /// <summary>
    /// Sent to the servers as the type of the purchase, and used here to choose the price.
    /// </summary>
    public const int LimitedPack = 0, MultiPack = 1;

    /// <summary>Of all the pieces, as the servers count the states.</summary>
    public enum Exchange { Lacking, Ready, Owned }
    public enum Daily { LimitBuy, Bought }

    public static ObjectCallback<HttpResponseVARizaLimitSkinActivity>? OnRedpointRefresh;

    public SkinStand m_Stand;
    public UIState<Exchange> m_ExchangeSt;
    public UIState<Daily> m_LimitBuySt;
    public Text m_LimitBuyCost, m_MultiBuyCost, m_Progress, m_LimitText, m_ActivityTime, m_ActivityExchangeTime;
    public Image m_ProgressBar;
    public SceneObject m_PacksLimit, m_PacksMulti;
    public DropItemUI m_Tile;

    HttpResponseVARizaLimitSkinActivity m_LimitSkinActInfo = new();

    public static VARizaLimitSkinActivityInfo Row => LocalResources.VARizaLimitSkinActivityTable.Get(1);

    /// <summary>
    /// Compared as a nullable in OnTaskClick: without a window the test is false and the jump goes
    /// ahead.
    /// </summary>
    static ActivityTime? BuyTime => EventFacts.WindowOf(Row.activityStart, Row.activityDeadline, Settings?.qqLimitSkinTime);

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OverDayChecker.OnOverDay, Request);
        // Draws what is at hand, so that the page isn't blank while the answer is awaited.
        RefreshUI();
        Request();
    }

    public void LimitBuy() => DoSkinPicesBuy(LimitedPack, 1);
    public void OnMultiBuy() => UILobby.Show<VARizaLimitSkinMultiBuyUI>(Templates.Find(nameof(VARizaLimitSkinMultiBuyUI)))?.Show(this);

    public void OnTaskClick()
    {
        // Once buying has ended the tasks aren't opened, and a tip is shown instead.
        if (BuyTime?.endDate < UtcTimeStamp.Now) UILobby.Current?.ShowTips(Localization.VARizaSkinLinimtActivityNoOpen);
        else JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.MainTask, Opening.Guard(Request));
    }

    public void ExchangeClick() => Opening.OnceForPlayer(new HttpRequestVARizaLimitSkinExchange(), answer =>
    {
        // An answer without items changes nothing here: no new request and no presentation.
        if (answer.item is not [var skin, ..]) return;
        Request();
        // The item id divided by ten is the skin id, so item 1230 would present skin 123.
        Presentation.AfterRefresh(() => GainNewRoleUI.ShowGainNewRole(null, skin.itemID / 10, null, 0));
    });

    /// <summary>
    /// Checks the whole price first: 5 multi packs at 60 need 300 diamonds. An unknown player
    /// counts as having none. Whoever owns the skin already has to confirm, since the pieces are no
    /// longer needed for it; others buy at once.
    /// </summary>
    public void DoSkinPicesBuy(int type, int count)
    {
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, count * (type == LimitedPack ? Row.limitBuyCost : Row.multiBuyCost))) return;
        if (m_ExchangeSt.State == Exchange.Owned)
            ConfirmCtrl.Inst.ShowConfirmUI(Localization.LimitSkinOwnedConfirm, Localization.MsgBoxOK, Opening.Guard(Buy), cancel: Localization.MsgBoxCancel, costs: true);
        else Buy();

        // Request comes along as the follow-up, so that pieces, limit and exchange state are read
        // again after the purchase.
        void Buy() => Opening.Claim(new HttpRequestVARizaLimitSkinBuy { type = type, count = count }, static answer => answer.items, Request);
    }

    void Request() => Opening.Send(new HttpRequestVARizaLimitSkinActivity(), answer =>
    {
        m_LimitSkinActInfo = answer;
        RefreshUI();
        // Comes last, so the page is already up to date when listeners such as the lobby icon
        // react.
        OnRedpointRefresh?.Invoke(answer);
    });

    void RefreshUI()
    {
        m_Stand.Show(Row.skinId / 10);
        m_ExchangeSt.State = (Exchange)m_LimitSkinActInfo.exchangeSt;
        m_LimitBuySt.State = m_LimitSkinActInfo.limitBuySt > 0 ? Daily.Bought : Daily.LimitBuy;
        m_LimitBuyCost.Value = $"{Row.limitBuyCost}";
        m_MultiBuyCost.Value = $"{Row.multiBuyCost}";
        m_Progress.FillIn(m_LimitSkinActInfo.collectPices, Row.total);
        m_LimitText.FillIn(m_LimitSkinActInfo.limitBuySt);
        // The cast avoids whole-number division: 30 of 120 gives 0.25. Surplus pieces stop at 1,
        // and a total of 0 is divided as 1.
        m_ProgressBar.FillAmount = Math.Min(1, (float)m_LimitSkinActInfo.collectPices / Math.Max(Row.total, 1));
        m_PacksLimit.Fill(m_Tile, Row.limitItems);
        m_PacksMulti.Fill(m_Tile, Row.multiBuyItems);
        // A missing window is written with the default dates of an empty one.
        WriteDates(m_ActivityTime, BuyTime ?? new());
        WriteDates(m_ActivityExchangeTime, EventFacts.WindowOf(Row.exchangeStart, Row.exchangeDeadline, Settings?.qqLimitSkinTime) ?? new());
    }

    void WriteDates(Text text, ActivityTime time) =>
        text.FillIn(UITimeText.FormatDate(time.beginDate, true), UITimeText.FormatDate(time.endDate, true));
}
