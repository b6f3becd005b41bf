using GameMessages;

namespace Game;

/// <summary>Plays the gifts that a player has received, one after another and then again. It fetches them as it goes.</summary>
public class MySpaceGiftAniManager : Component
{
    const float c_FadeIn = .2f, c_FadeOut = .4f, c_RetrySeconds = 2;

    /// <summary>The one whose tune would go on for as long as the tab is open.</summary>
    const int c_LoopingAnimation = 8;

    public SceneObject m_Empty, m_NoEmpty, m_SendGiftBtn;
    public CanvasGroup m_AniInfo;
    public Text m_PlayerName, m_GiftName;
    public GiftStage m_GiftItems;
    public MySpaceGiftWindowUI m_MySpaceGiftWindowUI;
    public int m_AnimationTime = 6, m_PullCount = 5;

    readonly List<GiftRecord> m_ItemInfos = [];
    uint m_RoleID;
    int m_StartIndex, m_Next;
    bool m_PullAll, m_Stopped;

    public void SetPlayerID(uint playerID)
    {
        m_RoleID = playerID;
        m_StartIndex = m_Next = 0;
        m_PullAll = false;
        m_ItemInfos.Clear();
        m_Empty.SetActive(false);
        m_NoEmpty.SetActive(false);
        StopAnimation(false);
    }

    /// <summary>Another gift has come. Only a stage that was still waiting for one begins anew.</summary>
    public void Renew()
    {
        if (m_ItemInfos.Count == 0) SetPlayerID(m_RoleID);
    }

    /// <summary>Pauses it, or lets it go on.</summary>
    public void StopAnimation(bool active)
    {
        m_Stopped = active;
        m_GiftItems.State = 0;
        m_AniInfo.Owner.KillTweens();
        m_AniInfo.Alpha = 0;
        UIScope running = this.RenewScope();
        if (!active && m_RoleID != 0 && Owner.Active) running.After(0, GoOn);
    }

    protected override void OnEnabled() => StopAnimation(m_Stopped);

    void GoOn()
    {
        if (m_Next < m_ItemInfos.Count) ShowItem(m_ItemInfos[m_Next++]);
        else if (!m_PullAll) RequestGiftAniList();
        else if (m_ItemInfos.Count > 0)
        {
            m_Next = 0;
            GoOn();
        }
    }

    void RequestGiftAniList()
    {
        UIScope asking = this.RenewScope();
        // An answer ends the scope, so only a request without one is repeated.
        asking.SendNoWait(new HttpRequestGiftAniList { requestRoleID = m_RoleID, start = m_StartIndex, end = m_StartIndex + m_PullCount - 1 },
            ResponseGiftAniList, () => asking.After(c_RetrySeconds, GoOn));
    }

    void ResponseGiftAniList(HttpResponseGiftAniList msg)
    {
        GiftRecord[] page = msg.giftNewsAni ?? [];
        m_PullAll = page.Length < m_PullCount;
        // Pages overlap by one gift, and by more when new ones have come meanwhile.
        m_StartIndex += Math.Max(0, page.Length - 1);
        foreach (GiftRecord gift in page)
            if (!m_ItemInfos.Exists(held => held.time == gift.time)) m_ItemInfos.Add(gift);
        bool empty = m_ItemInfos.Count == 0;
        m_Empty.SetActive(empty);
        m_NoEmpty.SetActive(!empty);
        m_SendGiftBtn.SetActive(!LocalDataCenter.IsMyRoleID(m_RoleID));
        this.RenewScope().After(0, empty ? m_MySpaceGiftWindowUI.m_TurnButton.NextPage : GoOn);
    }

    void ShowItem(GiftRecord item)
    {
        GiftTableInfo gift = MySpaceShowGiftInfoItem.RowOf(item.giftID);
        (m_PlayerName.Value, m_GiftName.Value) = (item.giverInfo?.name ?? "", $"「{gift.Name}」");
        if (gift.AniPrefabNum == c_LoopingAnimation) m_GiftItems.SlotOf(gift)?.SetMusicLoop(false);
        m_GiftItems.Play(gift);
        m_AniInfo.FadeTo(1, c_FadeIn);
        this.RenewScope().After(c_FadeIn + m_AnimationTime, FinishAnimation);
    }

    void FinishAnimation()
    {
        bool alone = m_ItemInfos.Count == 1;
        if (!alone) m_AniInfo.FadeTo(0, c_FadeOut);
        this.RenewScope().After(alone ? 0 : c_FadeOut, GoOn);
    }
}
