using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows the gifts that arrive for the player, above any page of the lobby.</summary>
public class MySpaceGiftReceiveGiftAniManager : Component
{
    const float c_PopupPause = .5f;

    public MySpaceGiftReceiveUI m_Info;

    readonly List<GiftRecord> m_ShowItemsQueue = [];

    /// <summary>A text is being written, or there is a popup or a modal page, which may celebrate something too.</summary>
    static bool MustWait => InputField.Current is { Value: not "" }
        || UILobby.Current?.Top is { } top && (top is UIPopup || top.Owner.GetBelow<UIDimmerBlocker>() != null);

    /// <summary>What arrives while others are shown is only on the player's wall.</summary>
    public void ReceiveGiftAniData(HttpResponseBeInvitedStatus msg)
    {
        if (UILobby.Current?.CurrentPopup()?.Owner.Get<MySpaceGiftReceiveUI>() != null) return;
        m_ShowItemsQueue.AddRange(msg.myGifts ?? []);
        ShowItems();
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnBeInvitedStatusChanged, ReceiveGiftAniData);

    void ShowItems()
    {
        this.Cancel(ShowItems);
        if (m_ShowItemsQueue.Count == 0) return;
        if (MustWait)
        {
            this.After(c_PopupPause, ShowItems, real: true);
            return;
        }
        UILobby.Show<MySpaceGiftReceiveUI>(m_Info.Owner)?.ShowItems(m_ShowItemsQueue);
        m_ShowItemsQueue.Clear();
    }
}

/// <summary>Acts out gifts that have arrived, one after another, and then closes by itself.</summary>
public class MySpaceGiftReceiveUI : UIEventListener, IExample
{
    public MySpaceShowGiftInfoItem m_Info;
    public GiftStage m_GiftItems;

    readonly Queue<GiftRecord> m_Rest = [];

    IEnumerable<ExampleState> IExample.States =>
        LocalResources.GiftTable.Select(gift => new ExampleState($"{gift.Id}", () => ShowItems([Example(gift.Id)])) { MadeUp = true });

    void IExample.ShowExample() => ShowItems([.. Enumerable.Repeat(Example(12), 9)]);

    public static GiftRecord Example(int giftID) => new() { giftID = giftID, giftNum = 3, giverInfo = LocalDataCenter.MyHeadInfo! };

    public void ShowItems(IEnumerable<GiftRecord> gifts)
    {
        m_Rest.Clear();
        foreach (GiftRecord gift in gifts) m_Rest.Enqueue(gift);
        ShowNext();
    }

    public void ShowNext()
    {
        Opening.Cancel(ShowNext);
        if (!m_Rest.TryDequeue(out GiftRecord? gift))
        {
            Owner.Get<UIPopup>()!.GoBack();
            return;
        }
        GiftTableInfo row = MySpaceShowGiftInfoItem.RowOf(gift.giftID);
        m_Info.SetInfo(gift);
        m_GiftItems.Play(row);
        UILobby.Current?.PageTurned();
        Opening.After(row.AniTime, ShowNext);
    }

    public override void OnEnterUI(int param) => OnGiftEffPanelChange.Raise(true);
    public override void OnExitUI() => OnGiftEffPanelChange.Raise(false);

    /// <summary>The gift's time may have run out below another screen.</summary>
    public override void OnComeBackUI() => ShowNext();
}
