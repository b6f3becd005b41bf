using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What the player does with a card. Cards are used again while an answer is on its way, so each action holds on to its own look.
public partial class AdornmentTemplate
{
    /// <summary>The way to pendants that leads through their gift packs.</summary>
    const int c_GiftChannel = 15;

    public void OnSelectButtonClick()
    {
        if (m_Look is not { } look) return;
        ref int tried = ref AdornmentStoreUI.Selected(look.Type);
        tried = tried == look.Id ? 0 : look.Id;
        AdornmentStoreUI.Instance?.Redraw();
        GarderobeUI.Instance?.RefreshRedPoint();
    }

    /// <summary>What can't be worn yet is at least tried on, and so counts as seen.</summary>
    public void OnUseButtonClick()
    {
        if (IsSkinOwned(SkinID))
        {
            Dress(on: true);
            return;
        }
        UILobby.Current?.ShowTips(Localization.NotSkinCanNotUse);
        if (m_Look is { } look && AdornmentStoreUI.Selected(look.Type) != look.Id) OnSelectButtonClick();
    }

    public void OnUndressButtonClick() => Dress(on: false);

    public void OnGoldBuyButtonClick() => Buy(Adornment.Gold);
    public void OnDiamondBuyButtonClick() => Buy(Adornment.Diamonds);

    public void OnGoToGetButtonClick()
    {
        if (m_Look is not { } look) return;
        bool pendant = look.Type == AdornmentType.Pendant, inGift = pendant && IsHangWidgetGiftSelling && ThePendantIsSell(look.Id);
        int[] channels = inGift ? [c_GiftChannel, .. look.ObtainChannel] : look.ObtainChannel;
        ObtainChannel.Show()?.ShowObtainChannelInfo(channels, pendant ? look.Id * 10 + 1 : look.Item.Id, null);
    }

    /// <summary>The dialog that confirms says what speaks against the look. Who lacks the money reads it at once, before they get some for it.</summary>
    void Buy(int priceType)
    {
        if (m_Look is not { } look || look.PriceType != priceType) return;
        if (PriceType.CanPay(priceType, look.Price)) Confirm(look);
        else UILobby.Current?.ShowTips(AdornmentBuyConfirmUI.WarningOf(look.Item));
    }

    static void Confirm(Adornment look) => UILobby.Show<AdornmentBuyConfirmUI>(Templates.Find(nameof(AdornmentBuyConfirmUI)))
        ?.SetInfo(look.Item.Id, look.Price, look.PriceType - Adornment.Gold, () => DoAdornmentBuy(look));

    static void DoAdornmentBuy(Adornment look)
    {
        if (AdornmentStoreUI.Instance is not { } page) return;
        page.Opening.Claim(new HttpRequestBuyAdornment { itemID = look.Id, itemType = (int)look.Type }, _ =>
        {
            if (look.PriceType == Adornment.Diamonds) DataAnalytics.Buy("AdornmentBuy" + look.Type, 1, look.Price);
            return [new ItemInfo { itemID = look.Item.Id, itemCount = 1 }];
        }, page.Redraw);
    }

    void Dress(bool on)
    {
        if (m_Look is not { } look || AdornmentStoreUI.Instance is not { } page) return;
        look.Dress(SkinID, on, page.Opening.Guard(() =>
        {
            page.ShowDressed(look, on);
            if (on && m_ItemID == look.Id) m_DressFX.Copy(Owner);
        }));
    }
}
