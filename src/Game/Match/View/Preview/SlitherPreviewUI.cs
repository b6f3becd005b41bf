namespace Game;

/// <summary>Shows a swaying snake on a screen.</summary>
public class SlitherPreviewUI : Component
{
    public RawImage m_Preview;
    public SkinPreview m_SkinPreview;
    public Vector3 m_CameraOffset;
    public UIStateItem? m_QualityStates;
    public Text? m_NameTxt;

    public void PreviewSkins(int skinId, int hangWidget, int decorationID, int tailpipeID, int wingsID, int bodyID) { }
    public void PreviewHangWidget(int hangWidget) { }
    public void SetDecoration(int decorationID, int tailpipeID, int wingsID, int bodyID) { }
    public void SetNameAndQuality(string name, int quality) { }

    /// <summary>Whether the snake sways.</summary>
    public void EnableMove(bool enable) { }
    public void Reset() { }
}
