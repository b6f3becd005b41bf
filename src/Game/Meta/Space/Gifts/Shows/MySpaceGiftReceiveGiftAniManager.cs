using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Plays the gifts that arrive for the player, above any page of the lobby. They wait for popups, which may celebrate something too.</summary>
public class MySpaceGiftReceiveGiftAniManager : Component, IExample
{
    const float c_PopupPause = 0.5f;

    public GiftReceipt m_Info;

    /// <summary>Around the gift. A press there takes it too, and doesn't reach the page behind.</summary>
    public SceneObject m_Dark;

    readonly Queue<GiftRecord> m_ShowItemsQueue = [];

    public void ReceiveGiftAniData(HttpResponseBeInvitedStatus msg)
    {
        if (m_Info.Owner.ActiveSelf || msg.myGifts is not { Length: > 0 }) return;
        foreach (GiftRecord gift in msg.myGifts) m_ShowItemsQueue.Enqueue(gift);
        ShowNext();
    }

    public void OnClickCloseBtn() => ShowNext();

    public void OnClickStopAniBtn()
    {
        m_ShowItemsQueue.Clear();
        ShowNext();
    }

    void IExample.ShowExample() => ReceiveGiftAniData(new() { myGifts = [.. Enumerable.Repeat(GiftReceipt.Example(12), 9)] });

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnBeInvitedStatusChanged, ReceiveGiftAniData);
    protected override void OnDisabled() => OnClickStopAniBtn();

    void ShowNext()
    {
        this.Cancel(ShowNext);
        this.Cancel(TimeOver);
        if (m_Info.Owner.ActiveSelf) ShowPanel(false);
        if (m_ShowItemsQueue.Count > 0 && UILobby.IsPopupSeen)
        {
            this.After(c_PopupPause, ShowNext, real: true);
            return;
        }
        if (!m_ShowItemsQueue.TryDequeue(out GiftRecord? gift)) return;
        ShowPanel(true);
        m_Info.Play(gift, TimeOver);
    }

    /// <summary>The gift stays for who is about to press its buttons: the press would meet what lies behind them.</summary>
    void TimeOver()
    {
        if (!Input.ByFinger && Pointers.Find(Input.Mouse) is { } aimed && aimed != m_Dark && aimed.IsBelow(m_Info.Owner)) this.After(c_PopupPause, TimeOver, real: true);
        else ShowNext();
    }

    void ShowPanel(bool shown)
    {
        m_Info.Owner.SetActive(shown);
        OnGiftEffPanelChange.Raise(shown);
    }
}

/// <summary>The same for a single gift, as a popup that closes by itself.</summary>
public class MySpaceGiftReceiveUI : UIEventListener, IExample
{
    public GiftReceipt m_Info;

    public void ShowItem(GiftRecord giftRecord) => m_Info.Play(giftRecord, () => Owner.Get<UIPopup>()?.GoBack());

    IEnumerable<ExampleState> IExample.States =>
        LocalResources.GiftTable.Select(gift => new ExampleState($"{gift.Id}", () => ShowItem(GiftReceipt.Example(gift.Id))) { MadeUp = true });

    void IExample.ShowExample() => ShowItem(GiftReceipt.Example(1));
}

/// <summary>A gift with its giver and its animation.</summary>
public class GiftReceipt : MySpaceShowGiftInfoItem
{
    public GiftStage m_GiftItems;

    public static GiftRecord Example(int giftID) => new() { giftID = giftID, giftNum = 3, giverInfo = LocalDataCenter.MyHeadInfo! };

    /// <summary>Calls back when the gift's time is over, unless it was hidden before.</summary>
    public void Play(GiftRecord record, Action over)
    {
        GiftTableInfo gift = RowOf(record.giftID);
        SetInfo(record);
        m_GiftItems.Play(gift);
        this.RenewScope().After(gift.AniTime, over);
    }
}
