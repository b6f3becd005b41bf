namespace Game;

/// <summary>A pendant on its rope. Not drawn yet.</summary>
public class HangRenderer : Component
{
    public HangSimulation? m_Simulation;
    public int SortingOrder { set { } }
    public float Opacity { set { } }

    public void SetInfo(HangWidgetInfo info) { }
    public void RefreshPreviewMode() { }
}
