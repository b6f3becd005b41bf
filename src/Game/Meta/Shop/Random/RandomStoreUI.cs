using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A shelf of surprises, which changes by the clock or for diamonds. A page of its own, and a section of the store.</summary>
public class RandomStoreUI : Component
{
    public RandomGoodsItem m_RandomGoodsItemPrefab;
    public SceneObject m_Cards, m_DiamondIcon, m_HourHand, m_MinuteHand;
    public Text m_RefreshTime, m_RefreshRemainTimes, m_RefreshPrice;
    public RandomGoodsRefreshUI m_RandomGoodsRefreshUI;

    int m_ShownShelf;
    bool m_AdSceneReported, m_Asking;

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        (m_ShownShelf, m_AdSceneReported) = (0, false);
        shown.Listen(ref OnRandomStoreUpdated, UpdateContent);
        shown.Listen(ref LocalPlayerDatabase.OnRandomGoodsBought, OnRandomGoodsBought);
        shown.Every(0, 2, ClockTick);
        ReportClickEvent("4");
        this.DrawSoon(UpdateContent);
        // A month card or a new day may have changed the refreshes that are left.
        DropItem? wanted = JumpModuleManager.Inst?.Wanted;
        AutoRefreshStore(shown.Guard(() => TellIfMissing(wanted)));
    }

    protected override void OnDisabled() => MarkRandomStoreSeen();

    public void RefreshStore()
    {
        if (RandomStoreInfo is not { } shelf) AutoRefreshStore();
        else if (shelf.leftRefreshTimes < 1) UILobby.Current?.ShowTips(Localization.RefreshTimesNotEnough);
        else if (!PriceType.CanPay(PriceType.Diamonds, shelf.nextRefreshCost)) return;
        else if (!HideRefreshTip && shelf.nextRefreshCost != 0) UILobby.Show<RandomGoodsRefreshUI>(m_RandomGoodsRefreshUI.Owner);
        else RandomGoodsRefreshUI.Refresh(this.WhileShown(), null);
    }

    /// <summary>The first of the times of day that is still to come, or else the first of all.</summary>
    public static string NextRefreshText(HttpResponseRandomStore shelf, DateTime now)
    {
        TimeSpan[] times = [.. (shelf.refrshTimePoints ?? []).Select(static text => TimeSpan.TryParse(text, out TimeSpan time) ? time : TimeSpan.Zero)];
        TimeSpan next = times.FirstOrDefault(time => time > now.TimeOfDay, times.FirstOrDefault());
        string day = UtcTimeStamp.GetDate(shelf.nextRefreshTime).Date > now.Date ? Localization.Tomorrow : "";
        return day + StringUtility.Format(Localization.NextRefreshTimeFormat, $"{next.Hours:00}:{next.Minutes:00}");
    }

    /// <summary>Who was led here for one thing hears that it is not on the shelf. A skin comes in pieces.</summary>
    static void TellIfMissing(DropItem? wanted)
    {
        if (wanted is { Type: DropItemType.Skin }) wanted = FindDropItemFromTypeId(wanted.TypeId, DropItemType.SkinPiece);
        if (wanted == null || Array.Exists(RandomStoreInfo?.items ?? [], goods =>
            LocalResources.DropItemTable.Get(goods.id) is var item && (item.Type, item.TypeId) == (wanted.Type, wanted.TypeId))) return;
        // The item of a pendant also names for how long it is.
        UILobby.Current?.ShowTips(StringUtility.Format(Localization.RandomStoreLacks,
            wanted.Type == DropItemType.HangWidget ? LocalResources.HangWidgetTable.Get(wanted.TypeId).Name : wanted.Name));
    }

    void AutoRefreshStore(VoidCallback? onRefreshed = null)
    {
        if (m_Asking || GameHttpManager.Inst is not { } servers) return;
        m_Asking = true;
        servers.WhenIdle(() => m_Asking = false);
        RequestRandomStore(onRefreshed);
    }

    void UpdateContent()
    {
        if (RandomStoreInfo is not { } shelf) return;
        bool isNew = shelf.refreshTime != m_ShownShelf;
        m_ShownShelf = shelf.refreshTime;
        m_Cards.Fill(m_RandomGoodsItemPrefab, shelf.items, (card, goods) => card.SetInfo(goods, isNew));
        m_RefreshPrice.Value = shelf.nextRefreshCost < 1 ? $"({Localization.FreeRefresh})" : $"{shelf.nextRefreshCost}";
        m_DiamondIcon.SetActive(shelf.nextRefreshCost > 0);
        m_RefreshTime.Value = NextRefreshText(shelf, UtcTimeStamp.NowDateTime);
        m_RefreshRemainTimes.Value = $"{shelf.leftRefreshTimes}";
        if (m_AdSceneReported || !Array.Exists(shelf.items, static goods => goods.IsAdGoods && !goods.sold)) return;
        m_AdSceneReported = true;
        ReportClickEvent("22");
    }

    void ClockTick()
    {
        DateTime now = UtcTimeStamp.NowDateTime;
        m_HourHand.Rotation = -30f * (now.Hour % 12) - now.Minute / 2f;
        m_MinuteHand.Rotation = -6f * now.Minute;
        if (!(RandomStoreInfo?.nextRefreshTime < UtcTimeStamp.Now)) return;
        Debugger.Log("时间到，刷新");
        AutoRefreshStore();
    }

    void OnRandomGoodsBought(int pos, ItemInfo reward)
    {
        if (UILobby.Current is { } lobby && lobby.Top?.Owner.Get<RandomGoodsConfirmUI>() != null) lobby.GoBack();
        UpdateContent();
    }
}
