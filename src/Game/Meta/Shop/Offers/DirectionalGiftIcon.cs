using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way back to an offer of one kind, for as long as that stands.</summary>
public class DirectionalGiftIcon : Component
{
    public DirectionalGiftEnum m_IconType;
    public Text m_Time;

    /// <summary>Each match brings new icons, and one offer stands at a time.</summary>
    [PerLogin] static DirectionalGift? s_WarnedOf;

    public void OnClick() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.DirectionalGift, m_IconType, null, null);

    protected override void OnStart()
    {
        new UIScope(this).Follow(ref OnDirectionalGiftDataChanged, Refresh);
    }

    void Refresh()
    {
        DirectionalGift? gift = GiftOf(m_IconType);
        Owner.SetActive(IsOpen(gift));
        if (!IsOpen(gift)) return;
        m_Time.CountTo(gift.expiredTimeStamp, Refresh, UITimeText.GetShortTime);
        if (gift == s_WarnedOf || gift.expiredTimeLeft >= UtcTimeStamp.HOURSECOND) return;
        s_WarnedOf = gift;
        CheckDirectionalGiftSoonExpire(m_IconType);
    }
}
