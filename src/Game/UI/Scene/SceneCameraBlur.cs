namespace Game;

/// <summary>
/// While it is enabled, a small blurred picture takes the place of some objects of a canvas. After two frames the picture is frozen,
/// and once it has faded in the objects are no longer drawn.
/// </summary>
public class SceneCameraBlur : Component
{
    /// <summary>Keeps an object from being drawn, while it goes on living.</summary>
    sealed class Cover : Component, IShade
    {
        void IShade.Apply(ref Shade shade) => shade.Alpha = 0;

        protected override void OnEnabled() => Renderer.Regroup(Owner);
        protected override void OnDisabled() => Renderer.Regroup(Owner);
    }

    const int c_CapturedFrames = 2;
    const float c_FadeSeconds = .2f;

    /// <summary>What is blurred, from the back.</summary>
    public SceneObject[] m_Included = [];

    /// <summary>Fills the screen just above them.</summary>
    public RawImage m_Picture;

    /// <summary>The picture is so many times smaller than the screen.</summary>
    public int m_DownSampleRatio = 4;
    public int m_Pass = 1;
    public bool m_UpdateEveryFrame;

    [NonSerialized] public VoidCallback? OnBlurTextureCreate;

    readonly List<Cover> m_Covers = [];
    int m_FirstFrameCounter;
    Vector2 m_LastScreenSize;

    public RenderTexture? BlurTexture { get; private set; }
    public bool IsBlurUpdated { get; private set; }
    public bool CanUpdate => m_UpdateEveryFrame || !IsBlurUpdated || m_FirstFrameCounter < c_CapturedFrames;

    protected override void OnEnabled()
    {
        m_FirstFrameCounter = 0;
        m_Picture.Color = Color.White.WithAlpha(0);
        m_Picture.FadeTo(1, c_FadeSeconds).RealTime();
    }

    protected override void OnDisabled()
    {
        Uncover();
        Tweens.Kill(m_Picture);
        m_Picture.Texture = null;
        BlurTexture?.Dispose();
        BlurTexture = null;
    }

    protected override void OnLateFrame()
    {
        if (m_LastScreenSize != ScreenResolution.Size) m_FirstFrameCounter = 0;
        m_LastScreenSize = ScreenResolution.Size;
        if (CanUpdate) Capture();
        else if (m_Covers.Count == 0 && m_Picture.Color.a == 1) CoverAll();
    }

    void Capture()
    {
        Uncover();
        RenderTexture texture = FittingTexture();
        Canvas.Of(m_Picture.Owner)?.DrawInto(texture, m_Included);
        Blit.Blur(texture, m_Pass);
        IsBlurUpdated = true;
        m_FirstFrameCounter++;
    }

    RenderTexture FittingTexture()
    {
        Vector2 size = Vector2.Max(Vector2.Round(ScreenResolution.Size / m_DownSampleRatio), Vector2.One);
        if (BlurTexture != null && size == new Vector2(BlurTexture.Width, BlurTexture.Height)) return BlurTexture;
        BlurTexture?.Dispose();
        m_Picture.Texture = BlurTexture = new RenderTexture((int)size.X, (int)size.Y);
        IsBlurUpdated = false;
        OnBlurTextureCreate?.Invoke();
        return BlurTexture;
    }

    void CoverAll()
    {
        foreach (SceneObject thing in m_Included) m_Covers.Add(thing.Add<Cover>());
    }

    void Uncover()
    {
        foreach (Cover cover in m_Covers) cover.Destroy();
        m_Covers.Clear();
    }
}
