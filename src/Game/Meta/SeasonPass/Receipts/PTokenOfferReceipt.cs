using GameMessages;
using static Game.DropItemType;

namespace Game;

/// <summary>Base of the popups that show received awards in a row, and below them what the pass would have added.</summary>
public abstract class PTokenOfferReceipt : CommonRewardPopupUI
{
    const float c_Interval = .3f;

    /// <summary>The button below the awards: they are all there, or still come.</summary>
    enum Answer { OK, Skip }

    /// <summary>The kinds that are offered first.</summary>
    public static readonly DropItemType[] Order = [Skin, Decoration, Body, Wings, TailPipe, HangWidget, IconBox, BubbleBox, Diamond];

    /// <summary>Holds the list of the pass's awards and the way to buying it.</summary>
    public SceneObject m_Offer, m_AwardView;
    public PTokenHideAwardItem m_OfferItem;
    public ScrollRect m_Received;
    public Text m_ReceiveProgress;

    readonly Queue<ItemInfo> m_ReceivedList = [];
    Presentation? m_Presentation;
    int m_AwardCountMax;
    bool m_Receiving;
    float m_Pause;

    /// <summary>Shows at once what waits; later batches still come one by one.</summary>
    public void SkipPlayReceiveAwardEffect()
    {
        while (m_ReceivedList.Count > 0) ShowNext();
        ShowButtons(Answer.OK);
    }

    /// <summary>A page that has covered it has ended it: the tiles are gone.</summary>
    public override void OnComeBackUI()
    {
        if (m_Items.Count == 0) OnOKClicked();
        else base.OnComeBackUI();
    }

    protected abstract void RefreshDataView();

    protected override void OnEnabled()
    {
        m_ReceivedList.Clear();
        m_ReceiveProgress.Value = "";
        m_Buttons.SetActive(false);
        RefreshDataView();
    }

    protected override void OnLateFrame()
    {
        m_Pause -= Clock.Delta;
        if (m_ReceivedList.Count == 0 || m_Pause > 0) return;
        m_Pause = c_Interval;
        ShowNext();
        if (!m_Receiving && m_ReceivedList.Count == 0) ShowButtons(Answer.OK);
    }

    /// <summary>The total is what the caller expects; it grows when more comes.</summary>
    protected void BeginBatches(int total)
    {
        ClearItems();
        m_BatchEnable = m_Receiving = true;
        m_AwardCountMax = total;
        // The offer leads away while awards still come.
        m_Presentation = Opening.Present([]);
        m_Pause = 0;
        m_Buttons.SetActive(false);
    }

    protected void Enqueue(ItemInfo[] batch)
    {
        Array.ForEach(batch, m_ReceivedList.Enqueue);
        m_Presentation?.Add(batch);
        m_AwardCountMax = Math.Max(m_AwardCountMax, m_Items.Count + m_ReceivedList.Count);
    }

    protected void EndBatches()
    {
        m_Receiving = false;
        ShowButtons(m_ReceivedList.Count > 0 ? Answer.Skip : Answer.OK);
    }

    /// <summary>For a claim whose items are all there.</summary>
    protected void ShowList(IEnumerable<ItemInfo> items)
    {
        ClearItems();
        m_BatchEnable = false;
        foreach (ItemInfo item in items) AddDropItem(item);
        m_Buttons.Get<UIStateItem>()!.By<Answer>().State = Answer.OK;
    }

    void ShowNext()
    {
        ItemInfo next = m_ReceivedList.Dequeue();
        AddDropItem(next);
        m_Presentation?.Shown(next);
        m_ReceiveProgress.Value = $"{m_Items.Count}/{m_AwardCountMax}";
        // Once the row has grown by the new tile.
        this.DrawSoon(ShowNewest);
    }

    void ShowNewest() => m_Received.HorizontalNormalizedPosition = 1;

    void ShowButtons(Answer answer)
    {
        m_Buttons.Get<UIStateItem>()!.By<Answer>().State = answer;
        m_Buttons.SetActive(true);
    }
}
