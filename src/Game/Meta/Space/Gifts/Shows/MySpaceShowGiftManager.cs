/*
 * Asks for the gift news of the shown space and runs it through one item that unfolds, stays and
 * fades. Begin hides the item and drops the old records, RequestGiftNewsList fills m_ItemInfos,
 * and ShowItem shows a record and schedules itself for the next one. When ShowItem finds nothing
 * to show, it ends this chain, and OnTabValueChanged or Begin has to start it again.
 */
using GameMessages;

namespace Game;

/// <summary>The ribbon above a space, which names its notable gifts in turn. It rests while the gifts have their own tab open, and gives way to the marquee.</summary>
public class MySpaceShowGiftManager : MySpaceTabPage
{
    const float c_Fade = .2f;

    public MySpaceShowGiftInfoItem m_ItemTemp;
    public int m_AnimationTime = 4;

    GiftRecord[]? m_ItemInfos;
    int m_Next;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        Begin();
    }

    public void OnTabValueChanged()
    {
        // An active item still has its follow-up scheduled, so only a hidden one is started here.
        if (!m_ItemTemp.Owner.ActiveSelf) ShowItem();
    }

    protected override void OnEnabled()
    {
        Begin();
        this.WhileShown().Every(0, c_Fade, GiveWay);
        ListenForGifts(Begin);
    }

    void GiveWay() => Owner.Get<CanvasGroup>()!.Alpha = MarqueeManager.IsRunning ? 0 : 1;

    void Begin()
    {
        m_ItemTemp.Owner.KillTweens();
        m_ItemTemp.Owner.SetActive(false);
        (m_ItemInfos, m_Next) = (null, 0);
        this.RenewScope().After(0, RequestGiftNewsList);
    }

    void RequestGiftNewsList() => this.RenewScope().SendNoWait(new HttpRequestAboveGiftNews { requestRoleID = PlayerID }, answer =>
    {
        m_ItemInfos = answer.aboveGiftNews ?? [];
        ShowItem();
    });

    void ShowItem()
    {
        SceneObject item = m_ItemTemp.Owner;
        item.SetActive(false);
        if (m_ItemInfos is not { Length: > 0 } || Page?.m_TabPage.GetSelectedTabIndex() == SpaceTab.Gifts) return;
        // The index wraps round: three records are shown as 0, 1, 2, 0.
        m_ItemTemp.SetInfo(m_ItemInfos[m_Next++ % m_ItemInfos.Length]);
        CanvasGroup fade = item.Get<CanvasGroup>()!;
        (fade.Alpha, item.Scale) = (0, new Vector3(0, 1, 1));
        item.SetActive(true);
        fade.FadeTo(1, c_Fade);
        item.ScaleTo(1, c_Fade).Ease(Ease.OutBack);
        UIScope showing = this.RenewScope();
        showing.After(m_AnimationTime + 1, () => fade.FadeTo(0, c_Fade));
        // With m_AnimationTime at 4, the fade starts after 5 s and ends at 5.2 s, and the next
        // record follows at 5.4 s.
        showing.After(m_AnimationTime + 1 + 2 * c_Fade, ShowItem);
    }
}
