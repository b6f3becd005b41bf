/*
 * Fills a grid with the bubbles on offer whenever it is shown. If the module has a red point, it
 * asks which bubbles are new, marks those and scrolls to the first.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The chat bubbles that are on offer, the player's own first, with the new ones marked.</summary>
public class BubblePicker : Component, IExample
{
    /// <summary>
    /// Has to match the columns that the grid lays out, or the scroll below misses the line.
    /// </summary>
    const int c_PerLine = 3;

    public SceneObject m_Content;
    public BubbleItem m_Item;

    /// <summary>Everybody has the plain one.</summary>
    public static IEnumerable<BubbleBoxInfo> Offered => LocalResources.GetAllBubbleBoxList()
        .Where(static row => row.startTimeStamp <= UtcTimeStamp.Now || IsOwnedBubbleBox(row.Id))
        .OrderByDescending(static row => row.Id == 0 || GetMsgInfo(row.Id) is { isValid: true }).ThenBy(static row => row.Id);

    protected override void OnEnabled()
    {
        List<BubbleItem> items = m_Content.Fill(m_Item, Offered, static (item, row) => item.SetData(row));
        if (ModuleStatusTip.Inst?.GetRedPoint(ModuleType.NEW_BUBBLE_BOX, 0) != true) return;
        LocalDataCenter.RefreshRedPointModuleInfo(ModuleType.NEW_BUBBLE_BOX, 0, this.WhileShown().Guard<HttpResponseRedPointModuleInfo>(answer =>
        {
            // An answer without items marks nothing.
            List<BubbleItem> marked = items.FindAll(item => Array.Exists(answer.items ?? [], mark => mark.itemID == item.ItemId));
            marked.ForEach(static item => item.ShowRedPoint());
            if (marked is [var first, ..]) BubbleListGoToIndex(items.IndexOf(first));
        }));
    }

    void BubbleListGoToIndex(int index)
    {
        if (m_Content.Get<GridGroup>() is not { } grid) return;
        // 0 when the content fits into its parent, so it doesn't move.
        float end = Math.Max(m_Content.Size.Y - m_Content.Parent!.Size.Y, 0);
        m_Content.AnchoredPosition = new Vector2(0, Math.Min(index / c_PerLine * (grid.Cell.Y + grid.Spacing.Y), end));
    }
}
