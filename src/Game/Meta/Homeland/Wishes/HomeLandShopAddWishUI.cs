/*
 * Asks for a number of pieces and hands it to a callback. Show opens the popup only if more than
 * one can still be had and the wish list has room; otherwise it shows a tip or, for exactly one,
 * calls back at once.
 */
namespace Game;

/// <summary>Asks how many of a piece are wished for.</summary>
public class HomeLandShopAddWishUI : Component, IExample
{
    public NumInputWidget m_NumInput;
    public DropItemUI m_Item;

    IntCallback? m_Confirm;

    /// <summary>Null where nothing can be wished, or nothing has to be asked.</summary>
    public static HomeLandShopAddWishUI? Show(HomeLandShopAddWishUI? template, int id, IntCallback? callback)
    {
        if (LocalResources.HomeLandShopInfoTable.Find(id) is not { } offer) return null;
        // With a MaxCount of 4 and 1 owned, 3 remain, and the input runs from 1 to 3.
        int remaining = offer.MaxCount - HomelandManager.FurnitureOwnCount(id);
        if (remaining < 1) UILobby.Current?.ShowTips(Localization.HLShopAreadyBought);
        else if (HomelandManager.m_HLWishList is { } list && (list.items?.Length ?? 0) >= list.maxWhishCount)
            UILobby.Current?.ShowTips(Localization.WishListFull);
        else if (remaining == 1) callback?.Invoke(1);
        else if (UILobby.Show<HomeLandShopAddWishUI>(template?.Owner) is { } shown)
        {
            shown.SetInfo(id, remaining, callback);
            return shown;
        }
        return null;
    }

    public void SetInfo(int id, int maxCount, IntCallback? callback)
    {
        m_Confirm = callback;
        m_Item.SetInfo(id, 0);
        m_NumInput.init(1, maxCount, 1);
    }

    public void OnConfirm()
    {
        // Kept aside because OnCancel clears m_Confirm. The popup is closed before the callback
        // runs.
        IntCallback? confirm = m_Confirm;
        OnCancel();
        confirm?.Invoke(m_NumInput.CurNum);
    }

    public void OnCancel()
    {
        m_Confirm = null;
        Owner.Get<UIPopup>()?.GoBack();
    }

    void IExample.ShowExample() => SetInfo(LocalResources.HomeLandShopInfoTable[2].Id, 4, null);
}
