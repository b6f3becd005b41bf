using GameMessages;

namespace Game;

/// <summary>All chat bubbles, with the new ones marked.</summary>
public class BubblePicker : Component, IExample
{
    public SceneObject m_Content;
    public BubbleItem m_Item;

    protected override void OnEnabled()
    {
        List<BubbleItem> items = m_Content.Fill(m_Item, LocalResources.GetAllBubbleBoxList(), static (item, row) => item.SetData(row));
        if (ModuleStatusTip.Inst?.GetRedPoint(ModuleType.NEW_BUBBLE_BOX, 0) != true) return;
        LocalDataCenter.RefreshRedPointModuleInfo(ModuleType.NEW_BUBBLE_BOX, 0, this.WhileShown().Guard<HttpResponseRedPointModuleInfo>(answer =>
        {
            foreach (RedPointItemInfo mark in answer.items ?? []) items.Find(item => item.ItemId == mark.itemID)?.ShowRedPoint();
        }));
    }
}
