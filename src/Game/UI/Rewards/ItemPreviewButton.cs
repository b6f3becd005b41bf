using GameMessages;

namespace Game;

/// <summary>Has the button on its object open the preview of the item that the object shows.</summary>
public class ItemPreviewButton : Component
{
    public static void Preview(int itemID)
    {
        if (LocalResources.DropItemTable.Find(itemID) is { } item) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.LightPriviewUI, item, null, null);
    }

    public void OnClick() => Preview(Owner.Get<DropItemUI>()?.ItemID ?? 0);
}
