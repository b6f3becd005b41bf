/*
 * Plays a space's latest gifts as a chain of timed steps. GoOn either shows the next gift already
 * held or asks for another page, and ShowItem and the answer each schedule GoOn again. The chain
 * rests when m_MostRows is reached or the servers have no more, and while hidden; OnEnabled takes
 * it up again.
 */
using GameMessages;

namespace Game;

/// <summary>The latest gifts of another's space. They come in row by row, and one that the visitor sends comes next.</summary>
public class MySpaceGiftOtherGiftNews : Component
{
    const float c_Grow = .2f, c_RowHeight = 112, c_RetrySeconds = 2;

    public MySpaceShowGiftInfoItem m_ItemTemp;
    public SceneObject m_Content, m_EmptyTips;
    public int m_PullCount = 5, m_AnimationTime = 3, m_MostRows = 10;

    /// <summary>
    /// The entry at index m_Rows.Count is the next to show; those before it have had their turn.
    /// </summary>
    readonly List<GiftRecord> m_ItemInfos = [];
    readonly List<MySpaceShowGiftInfoItem> m_Rows = [];
    uint m_RoleID;
    bool m_PullAll;

    public void SetPlayerID(uint roleID)
    {
        // For the same player it goes on where it is.
        if (roleID == m_RoleID) return;
        (m_RoleID, m_PullAll) = (roleID, false);
        m_ItemInfos.Clear();
        foreach (MySpaceShowGiftInfoItem row in m_Rows) row.Owner.Destroy();
        m_Rows.Clear();
        m_EmptyTips.SetActive(false);
        this.RenewScope().After(0, GoOn);
    }

    /// <summary>
    /// The listener has a scope of its own, since the steps keep renewing the component's.
    /// </summary>
    protected override void OnCreated() => new UIScope(this).Listen(ref LocalPlayerDatabase.OnSendGiftSuccess, OnSendGiftSuccess);
    protected override void OnEnabled() => this.RenewScope().After(0, GoOn);

    void OnSendGiftSuccess(GiftBroadcastInfo gift)
    {
        if (gift.receiverID != m_RoleID) return;
        if (m_Rows.Count == m_MostRows)
        {
            m_Rows[^1].Owner.Destroy();
            m_Rows.RemoveAt(m_MostRows - 1);
        }
        // Put in as already shown: with 3 rows it goes to index 3, ShowItem makes 4 rows, and the
        // gift that was waiting, now at index 4, is still next.
        m_ItemInfos.Insert(m_Rows.Count, gift);
        // It is the newest, and those stand at the top.
        ShowItem(gift, 0);
    }

    void GoOn()
    {
        if (m_RoleID == 0 || m_Rows.Count == m_MostRows) return;
        if (m_Rows.Count < m_ItemInfos.Count) ShowItem(m_ItemInfos[m_Rows.Count], m_Rows.Count);
        else if (!m_PullAll) RequestOtherGiftNews();
    }

    void RequestOtherGiftNews()
    {
        UIScope asking = this.RenewScope();
        // The end is inclusive: with 5 gifts held and 5 per page it asks for 5 to 9. A failure
        // tries again after c_RetrySeconds.
        asking.SendNoWait(new HttpRequestGiftNews { requestRoleID = m_RoleID, start = m_ItemInfos.Count, end = m_ItemInfos.Count + m_PullCount - 1 },
            ResponseOtherGiftNews, () => asking.After(c_RetrySeconds, GoOn));
    }

    void ResponseOtherGiftNews(HttpResponseGiftNews msg)
    {
        GiftRecord[] page = msg.giftNews ?? [];
        m_ItemInfos.AddRange(page);
        // A short page is the last. If the last one is exactly full, one more request gets an
        // empty page and ends it.
        m_PullAll = page.Length < m_PullCount;
        m_EmptyTips.SetActive(m_ItemInfos.Count == 0);
        this.RenewScope().After(0, GoOn);
    }

    void ShowItem(GiftRecord gift, int place)
    {
        m_EmptyTips.SetActive(false);
        MySpaceShowGiftInfoItem row = m_ItemTemp.Copy(m_Content);
        m_Rows.Insert(place, row);
        row.Owner.SiblingIndex = place;
        row.SetInfo(gift);
        CanvasGroup fade = row.Owner.Get<CanvasGroup>()!;
        (fade.Alpha, row.Owner.Scale) = (0, new Vector3(0, 1, 1));
        fade.FadeTo(1, c_Grow);
        row.Owner.ScaleTo(1, c_Grow).Ease(Ease.InBack);
        row.Animate(0, c_RowHeight, c_Grow, height => row.Owner.Size = row.Owner.Size with { Y = height });
        // A sent gift can arrive while this is hidden; then no step is scheduled.
        if (Owner.Active) this.RenewScope().After(m_AnimationTime, GoOn);
    }
}
