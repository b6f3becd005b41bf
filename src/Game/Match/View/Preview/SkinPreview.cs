namespace Game;

/// <summary>Draws a snake with given looks into a texture.</summary>
public class SkinPreview : Component
{
    public Camera m_Camera;
    public SceneObject m_SlitherPreviewPrefab;

    public SlitherPreview SlitherPreview { get; private set; }

    public void Render(RenderTexture? rt, int skinID, float animatingTime, int hangWidgetID, int decorationID, int tailpipeID, int wingsID, Vector3 offset, int bodyID) { }

    /// <summary>Hides all but the pendant.</summary>
    public void SetOnlyShowHangWidget(bool active) { }
}
