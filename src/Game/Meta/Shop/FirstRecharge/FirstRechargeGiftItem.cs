using GameMessages;

namespace Game;

/// <summary>Tells that the gift bag can be had for small change, and leads to it.</summary>
public class FirstRechargeGiftItem : Component
{
    public Text m_IconTitle, m_Rebate;

    public void SetData(DirectionalGift info)
    {
        info.isShowed = true;
        Store.Set(LocalPlayerDatabase.FirstRechargeShownKey, info.expiredTimeStamp);
        (m_IconTitle.Value, m_Rebate.Value) = ($"{info.price}元得皮肤", $"{info.rebate / 10}折");
    }

    /// <summary>Whatever waits for this popup to close waits for the bag instead.</summary>
    public void OnClick()
    {
        if (Owner.GetAbove<UIPopup>() is not { } popup) return;
        VoidCallback? next = popup.OnCloseOnce;
        popup.OnCloseOnce = null;
        popup.GoBack();
        if (JumpModuleManager.Inst is { } modules) modules.JumpModule(OpenModuleType.FirstCharge, next);
        else next.Raise();
    }
}
