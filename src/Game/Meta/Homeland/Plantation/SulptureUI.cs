/*
 * Shows the standing sculpture and answers pointing and pressing. Normally both bring up its tip;
 * while arranging, a press selects it on the page instead. PlantationMainUI reads DataInfo to
 * describe or remove it.
 */
using GameMessages;

namespace Game;

/// <summary>The sculpture beside the plots, which makes the harvest better.</summary>
public class SulptureUI : Component, IPointerEnter, IPointerExit, IPointerClick
{
    public Image m_Icon;
    public SulptureItemTips m_Tips;

    public SculputureInfo DataInfo { get; private set; } = new();

    public void SetInfo(SculputureInfo info)
    {
        DataInfo = info;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(LocalResources.PlantationSulptureTable.Get(info.itemID).Image);
        m_Tips.SetInfo(info);
    }

    public void OnSelect()
    {
        if (PlantationMainUI.m_ContrlModel)
        {
            // Null stands for the sculpture, as it has no plot.
            PlantationMainUI.Inst?.Select(null);
            return;
        }
        // Deselect hides this tip as well, so ShowTips has to come after it.
        PlantationMainUI.Inst?.Deselect();
        ShowTips();
    }

    /// <summary>
    /// Hides the tip when called while arranging, where the details panel describes the sculpture.
    /// </summary>
    public void ShowTips() => m_Tips.Owner.SetActive(!PlantationMainUI.m_ContrlModel);
    public void HideTips() => m_Tips.Owner.SetActive(false);

    public void OnPointerEnter(PointerEvent pointer) => ShowTips();

    public void OnPointerExit(PointerEvent pointer)
    {
        if (!Input.ByFinger) HideTips();
    }

    public void OnPointerClick(PointerEvent pointer) => OnSelect();
}
