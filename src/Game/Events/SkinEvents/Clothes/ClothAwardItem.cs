/*
 * Draws one award of the cloth event: the item's tile, a line of text and, where one is assigned,
 * a button state. SetInfo fills these and keeps the callback that OnGetButtonClick runs later.
 */
using GameMessages;

namespace Game;

public class ClothAwardItem : Component
{
    public DropItemUI m_DropItem;
    public Text m_Desc;
    public UIState<ClothAwardButtonState>? m_ButtonState;

    VoidCallback? m_OnClickCallBack;

    public void SetInfo(ItemInfo award, ClothAwardButtonState buttonState, string descText = "", VoidCallback? onClickCallBack = null)
    {
        m_OnClickCallBack = onClickCallBack;
        // Without a text of its own the tile gets count 0, because the line of text then carries
        // the number: three of an item named Silk read SilkX3.
        m_DropItem.SetInfo(award.itemID, descText == "" ? 0 : award.itemCount);
        m_Desc.Value = descText != "" ? descText : $"{LocalResources.DropItemTable.Get(award.itemID).Name}X{award.itemCount}";
        m_ButtonState?.State = buttonState;
    }

    public void OnGetButtonClick() => m_OnClickCallBack?.Invoke();

    /// <summary>To the packs of what the event's cloth is summoned with.</summary>
    public void OnJumpButtonClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.Cloth, subModule: (int)ClothUI.Tab.Store,
        item: LocalPlayerDatabase.FindDropItemFromTypeId(LocalPlayerDatabase.ClothActivity?.ClothTypeID ?? 0, DropItemType.ClothMaterial));
}
