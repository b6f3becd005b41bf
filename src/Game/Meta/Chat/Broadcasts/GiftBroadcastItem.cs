/*
 * Takes one gift at a time from the queues of GiftBroadcastContext and shows it until its time is
 * over. Taking removes it, so a gift shown in the lobby is not shown again in the chat. A press
 * asks for the receiver's data and holds the banner until the answer or a failure closes it.
 */
using GameMessages;

namespace Game;

/// <summary>Who gave what to whom. A press leads to the receiver's space.</summary>
public class GiftBroadcastItem : BroadcastItem
{
    public Image m_Icon;
    public Text m_GiftCount;

    uint m_ReceiverID;
    bool m_Requesting;

    /// <summary>Shows the next gift that waits, unless one is still showing.</summary>
    public void ShowNext(float duration)
    {
        if (Moving || GiftBroadcastContext.Inst?.Dequeue() is not { } gift) return;
        GiftTableInfo? row = LocalResources.GiftTable.Find(gift.giftID);
        m_Message.Value = StringUtility.Format(Localization.ChatGiftMsgFormat, gift.giverInfo?.name ?? "", gift.receiverName ?? "", row?.Name ?? "");
        (m_GiftCount.Value, m_Icon.Sprite) = ($"x{gift.giftNum}", SpriteSource.Inst.FindSprite(row?.Icon ?? "gift"));
        (m_ReceiverID, m_Requesting) = (gift.receiverID, false);
        StartShow(duration);
    }

    public void OnClicked()
    {
        if (m_Requesting) return;
        m_Requesting = true;
        // The player's own space is opened with 0 and without the fetched data.
        uint id = LocalDataCenter.IsMyRoleID(m_ReceiverID) ? 0 : m_ReceiverID;
        this.WhileShown().Send(new HttpRequestPlayerInfo { requestRoleID = m_ReceiverID }, receiver =>
        {
            ForceFinishShowing();
            JumpModuleManager.GoFromLobby(() => MySpaceUI.Open(id, id == 0 ? null : receiver, SpaceTab.Home));
        }, ForceFinishShowing);
    }

    protected override void OnTimeOver()
    {
        // The request lives only while the banner is shown, so hiding it now would lose the
        // answer.
        if (!m_Requesting) base.OnTimeOver();
    }
}
