/*
 * Shows a passing notice of an offer that is about to end. ShowConfirmInfo takes the kind, and
 * ShowInfo draws it and starts the countdown. The notice is destroyed when the countdown ends,
 * when it is clicked, or when the offer turns out to be no longer open.
 */
using GameMessages;

namespace Game;

/// <summary>A notice of an offer that ends within the hour; it goes by itself. The confirmation's data is the offer's kind.</summary>
public class DirectionalGiftSoonExpireUI : Component, IConfirmDialog, IExample
{
    const int c_Seconds = 30;

    public UIState<DirectionalGiftUI.View> m_UiStateImage;
    public Text m_RebateTxt, m_Text;

    DirectionalGiftEnum m_Type;

    public void ShowConfirmInfo(Confirmation info)
    {
        // Missing data, or data of another type, counts as LuckyToy.
        m_Type = info.Data as DirectionalGiftEnum? ?? DirectionalGiftEnum.LuckyToy;
        ShowInfo(LocalPlayerDatabase.GiftOf(m_Type));
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnDirectionalGiftDataChanged, () =>
        {
            // It was bought meanwhile.
            if (!LocalPlayerDatabase.IsOpen(LocalPlayerDatabase.GiftOf(m_Type))) OnClose();
        });
    }

    public void OnClick()
    {
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.DirectionalGift, m_Type, null, null);
        OnClose();
    }

    public void OnClose() => Owner.Destroy();

    void ShowInfo(DirectionalGift? gift)
    {
        // The cast holds because View takes its numbers from DirectionalGiftEnum.
        m_UiStateImage.State = (DirectionalGiftUI.View)m_Type;
        m_RebateTxt.Value = gift == null ? "Error" : $"{DirectionalGiftItem.Rebate(gift)}礼包快结束了";
        // Counts the notice's own 30 seconds from now, not the time left to the offer.
        m_Text.CountTo(UtcTimeStamp.Now + c_Seconds, OnClose, static left => StringUtility.Format(Localization.ViewDetails, left));
    }

    void IExample.ShowExample() => ShowInfo(LocalPlayerDatabase.LuckyToyGift = DirectionalGiftUI.Example(m_Type));
}
