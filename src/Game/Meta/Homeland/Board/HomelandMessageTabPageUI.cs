using GameMessages;
using LightUI;

namespace Game;

/// <summary>Who visited or swept the home, fetched while the player scrolls.</summary>
public class HomelandMessageTabPageUI : IHomeLandMessageTabPage
{
    public override void OnEnterUI(int param)
    {
        Clear();
        m_DataView.KeyOf = row => GetData()[row.Get<int>("index")].timeStamp;
        m_DataView.Load(static (start, end) => new HttpRequestHLMessage { start = start, end = end }, OnHttpResponse);
    }

    public override void VisitPlayerHomeland(uint roleID)
    {
        if (m_Board.TryClose()) HomelandUI.Inst?.OnChangeUser(roleID);
    }

    /// <summary>Somebody may have come while the other tab was shown.</summary>
    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, ShowNewVisitors);
        this.DrawSoon(ShowNewVisitors);
    }

    void ShowNewVisitors()
    {
        if (LocalPlayerDatabase.HomelandVisitor == 0) return;
        ModuleStatusTip.Inst?.See(ModuleType.HOMELAND_VISITOR);
        m_DataView.Renew();
    }

    CommonDataCollection.ArrayWrapper OnHttpResponse(HttpResponseHLMessage msg)
    {
        HomeLandMessageInfo[] messages = msg.m_Info ?? [];
        m_LastReqTimeStamp = msg.lastTimestamp;
        // Without news the wishes matter more; but not to a player who is already reading older pages.
        if (GetData().Count == 0 && !messages.Any(message => message.timeStamp > msg.lastTimestamp) && HomelandManager.HasFullfillWishlist())
            m_Board.SetTabIndex(HomelandMessageUI.WishTab);
        return Add(messages);
    }
}
