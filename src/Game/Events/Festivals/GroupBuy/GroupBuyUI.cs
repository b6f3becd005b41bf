/*
 * Shows how far the purchases of all players have come, as lit points with a plane at the last of
 * them, and which boxes that opens for this player. Boxes are paired with table rows by position
 * when the page is created. Each time it is enabled, after a purchase and after a claim, the page
 * asks for the state, and ResponseGroupBuyInfo redraws everything from the answer. The player's
 * own purchase count from that answer also decides whether more can be bought and which tip a box
 * gives.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The hall's group buy: the purchases of all players fly a plane from box to box.</summary>
public class GroupBuyUI : Component, IExample
{
    public enum RewardState { Lock, CanReceive, NoBuy }
    public enum Flight { Level, Landing, TakingOff }

    const int c_Goods = 900001, c_PointsAHop = 5;

    public Image[] m_PointsPos;
    public Color m_PointColor_Hide, m_PointColorShow;
    public UIState<Flight> m_Plane;
    public Text m_TotalNumNowText, m_PurchasesNumText, m_TimeText;

    /// <summary>In the order of the table.</summary>
    public GroupBuyItem[] m_GroupBuyItems;
    public int m_MaxBuyCount = 3;

    int m_PurchasesNum;

    public bool CanBuyMore() => m_PurchasesNum < m_MaxBuyCount;

    /// <summary>The last point that is reached. Close before the first box counts as at it.</summary>
    public static int CaculatePoint(int total, int most, int points)
    {
        float share = UIProgressBar.Share(total, most);
        // With 20 points, a share of .22 is raised to .25 and gives point 5, where it would have
        // been 4. A full share would give 20, one past the end, so the result is capped at 19.
        return Math.Min((int)((share is >= .2f and < .25f ? .25f : share) * points), points - 1);
    }

    public void GetGroupBuyInfo() => this.RenewScope().Send(new HttpRequestGruopBuyInfos(), ResponseGroupBuyInfo);

    public void OnClickBuy()
    {
        // Without settings the end counts as 0, so the purchase is refused as too late.
        if (UtcTimeStamp.Now >= (Settings?.groupBuyTime?.endDate ?? 0)) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (!CanBuyMore()) UILobby.Current?.ShowTips(Localization.GroupBuyMaxTimeTips);
        else PaymentUtility.Buy(c_Goods, OnBuySuccess);
    }

    protected override void OnCreated()
    {
        foreach ((GroupBuyItem box, GroupBuyTableInfo row) in m_GroupBuyItems.Zip(LocalResources.GroupBuyTable)) box.SetItemInfo(row, this);
        // The plane has no place until the first answer, so it stays hidden till then.
        m_Plane.m_Widget.Owner.SetActive(false);
    }

    protected override void OnStart() => PaymentUtility.RestorePay();

    protected override void OnEnabled()
    {
        m_TimeText.CountTo(Settings?.groupBuyTime?.endDate ?? 0, null,
            static left => $"{UITimeText.GetHourPure(left):00}:{UITimeText.GetMinute(left):00}:{UITimeText.GetSecond(left):00}");
        GetGroupBuyInfo();
    }

    void OnBuySuccess(int amount)
    {
        UILobby.Current?.ShowTips(Localization.BuySuccessTxt);
        RefreshAssetsInfo();
        // A payment can finish after the page is closed. The player's assets are refreshed all the
        // same, but the page's own request waits for the next time it is enabled.
        if (this.Alive() && Owner.Active) GetGroupBuyInfo();
    }

    void ResponseGroupBuyInfo(HttpResponseGroupBuyInfo info)
    {
        m_PurchasesNum = info.purchasesNum;
        (m_TotalNumNowText.Value, m_PurchasesNumText.Value) = ($"{info.totalProgress}", $"{info.purchasesNum}/{m_MaxBuyCount}");

        // The highest threshold in the table is the end of the way, so the last point is reached
        // when the total gets there.
        int reached = CaculatePoint(info.totalProgress, LocalResources.GroupBuyTable.Max(static row => row.MaxNum), m_PointsPos.Length);
        foreach ((int i, Image point) in m_PointsPos.Index()) point.Color = i <= reached ? m_PointColorShow : m_PointColor_Hide;
        m_Plane.m_Widget.Owner.SetActive(true);
        m_Plane.m_Widget.Owner.Position = m_PointsPos[reached].Owner.Position;
        // With five points a hop, points 0, 5 and 10 are take-offs, 4 and 9 landings, and those
        // between are level.
        m_Plane.State = (reached % c_PointsAHop) switch { 0 => Flight.TakingOff, c_PointsAHop - 1 => Flight.Landing, _ => Flight.Level };

        foreach ((int i, (GroupBuyItem box, GroupBuyTableInfo row)) in m_GroupBuyItems.Zip(LocalResources.GroupBuyTable).Index())
        {
            // The total is tested first: a box below its threshold is locked even for a player who
            // has bought. Past it, a player without purchases gets NoBuy.
            RewardState state = info.totalProgress < row.MaxNum ? RewardState.Lock : m_PurchasesNum > 0 ? RewardState.CanReceive : RewardState.NoBuy;
            // Counts are matched to boxes by position. A missing or short array gives 0, and so
            // does a box that is not in CanReceive.
            box.SetLockState(state, state == RewardState.CanReceive ? info.canReceivedTimes?.ElementAtOrDefault(i) ?? 0 : 0);
        }
    }

    IEnumerable<ExampleState> IExample.States =>
        [new("bought", () => ResponseGroupBuyInfo(new() { totalProgress = 640, purchasesNum = 2, canReceivedTimes = [0, 2] })) { MadeUp = true }];
}
