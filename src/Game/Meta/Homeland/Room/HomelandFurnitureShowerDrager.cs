namespace Game;

/// <summary>The handle by which a piece is dragged.</summary>
public class HomelandFurnitureShowerDrager : Component, IPointerDown, IPointerUp, IPointerClick, IDrag, IDragEnd
{
    public HomelandFurnitureShower m_Shower;

    public void OnPointerDown(PointerEvent pointer) => m_Shower.OnPointerDown(pointer);
    public void OnPointerUp(PointerEvent pointer) => m_Shower.OnPointerUp();
    public void OnDrag(PointerEvent pointer) => m_Shower.OnDrag(pointer);
    public void OnEndDrag(PointerEvent pointer) => m_Shower.OnEndDrag();

    /// <summary>Keeps the click from the ground behind, which would put the piece down.</summary>
    public void OnPointerClick(PointerEvent pointer) { }
}
