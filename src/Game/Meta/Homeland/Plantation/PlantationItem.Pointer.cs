/*
 * Decides what pointing, pressing and dragging on a plot do, from the plot's state and the page's
 * two static modes. A press ends in OnSelect, which sows, selects, removes or shows the tip. A
 * drag lifts a plant only while arranging; m_Moving carries that decision from OnBeginDrag to the
 * later drag calls, which do nothing without it. Page expects a living PlantationMainUI, whereas
 * HideTips copes with none.
 */
using GameMessages;

namespace Game;

// What pointing at a plot, pressing it and dragging its plant do in the page's modes.
public partial class PlantationItem : IPointerEnter, IPointerExit, IPointerClick, IDragBegin, IDrag, IDragEnd, IHitFilter
{
    static readonly Vector2 s_TipOffset = new(60, 130);

    /// <summary>How far a plant reaches to each side, and upwards.</summary>
    static readonly Vector2 s_PlantReach = new(48, 140);

    bool m_Moving;

    static PlantationMainUI Page => PlantationMainUI.Inst!;

    public void ShowTips()
    {
        if (PlantationMainUI.m_ContrlModel || !IsPlanted || Page.m_QuickPlant.ActiveSelf) return;
        HideGuideTips();
        Page.m_Tips.Owner.SetActive(true);
        Page.m_Tips.Owner.AnchoredPosition = Owner.AnchoredPosition + s_TipOffset;
        Page.m_Tips.SetInfo(this);
    }

    public static void HideTips() => PlantationMainUI.Inst?.m_Tips.Owner.SetActive(false);

    public void OnSelect()
    {
        // The order matters: the modes are asked about only once the plot is known to bear a
        // plant. Ground that is neither empty nor planted counts as a press beside everything.
        if (State == HomelandPlantedItemState.Empty) OnQuickPlant();
        else if (!IsPlanted) Page.OnClick();
        else if (PlantationMainUI.m_ContrlModel) Page.Select(this);
        else if (PlantationMainUI.m_EliminateSelect)
        {
            // PlantationOperateClear takes no plot but reads these two. If m_State were still
            // Sculpture from an earlier selection, the sculpture would be removed instead of this
            // plant.
            PlantationMainUI.m_SelectItem = this;
            Page.m_State = PlantationContrlState.Planted;
            Page.PlantationOperateClear();
        }
        else
        {
            Page.Deselect();
            ShowTips();
        }
    }

    public void OnQuickPlant() => Page.ShowQuickPlant(this);

    public void OnPointerEnter(PointerEvent pointer) => ShowTips();

    /// <summary>A finger that is lifted leaves too, and has only just asked for the tip.</summary>
    public void OnPointerExit(PointerEvent pointer)
    {
        if (!Input.ByFinger) HideTips();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!pointer.Dragging) OnSelect();
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!PlantationMainUI.m_ContrlModel || !IsPlanted) return;
        Page.Deselect();
        Page.m_MovingPlant.Sprite = m_Tree.Sprite;
        Lift(true);
        // Puts the carried picture under the pointer at once. It has to follow Lift, because
        // OnDrag does nothing until m_Moving is set.
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (m_Moving) Page.m_MovingPlant.Owner.AnchoredPosition = pointer.In(Page.m_Plots);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!m_Moving) return;
        Debugger.Log($"OnEndDrag{DataInfo.index}");
        Lift(false);
        // Relies on the numeric order of the states: a plot whose state comes before Empty is
        // refused. A planted one is accepted as target, and a drop beside the plots or on the same
        // plot just puts the plant back.
        if (pointer.Over?.GetAbove<PlantationItem>() is { State: >= HomelandPlantedItemState.Empty } target && target != this) Page.Move(this, target);
    }

    /// <summary>The plots are diamonds, whose corners belong to their neighbours.</summary>
    bool IHitFilter.Catches(Vector2 scenePoint)
    {
        Vector2 at = Owner.ToLocal(scenePoint), share = Vector2.Abs(at) / (Owner.Size / 2);
        // For a plot 200 wide and 100 high, the point (50, 20) gives .5 + .4 = .9 and is inside,
        // while (80, 20) gives 1.2 and is a neighbour's. A plant adds an upright box above the
        // centre, so that its crown can be pressed too.
        return share.X + share.Y <= 1 || IsPlanted && Math.Abs(at.X) < s_PlantReach.X && at.Y > 0 && at.Y < s_PlantReach.Y;
    }

    /// <summary>
    /// Swaps the plot's own tree for the page's carried picture or back, so that one of the two is
    /// shown.
    /// </summary>
    void Lift(bool lifted)
    {
        m_Moving = lifted;
        m_Tree.Owner.SetActive(!lifted);
        Page.m_MovingPlant.Owner.SetActive(lifted);
    }
}
