using GameMessages;

namespace Game;

/// <summary>A notice of a card that ends soon or has ended, with the way to renew it. The confirmation's data are the days, as a text.</summary>
public class VipSoonExpireConfirm : Component, IConfirmDialog, IExample
{
    const float c_Seconds = 10;

    public Text m_ExpireTxt;
    public Image m_SkinImg;
    public UIPopup m_BuyMonthCardUI;

    VipCard m_Card = VipCard.Month;

    public void ShowConfirmInfo(Confirmation info)
    {
        m_Card = info.Type == ConfirmType.WeekCardSoonExpire ? VipCard.Week : VipCard.Month;
        m_SkinImg.Sprite = SpriteSource.Inst.FindSprite(m_Card.Row.Icon);
        m_ExpireTxt.Value = m_Card.SecondsLeft > 0
            ? StringUtility.Format(m_Card.IsWeek ? Localization.WeekCardSoonExpireConfirmStr : Localization.VipSoonExpireConfirmStr, info.Data)
            : m_Card.IsWeek ? Localization.WeekCardExpireTips : Localization.VipExpireTips;
        this.After(c_Seconds, Owner.Destroy);
    }

    public void CloseNow()
    {
        if (m_Card.IsWeek) JumpModuleManager.Inst?.JumpModule(OpenModuleType.WeekMonthCard);
        else UILobby.Current?.Popup(m_BuyMonthCardUI);
        Owner.Destroy();
    }

    void IExample.ShowExample() => m_ExpireTxt.Value = StringUtility.Format(Localization.VipSoonExpireConfirmStr, 3);
}
