/*
 * Makes its object's camera draw into a scaled render texture, which a ScreenQuad on a second
 * camera stretches over the screen. OnCreated builds that camera; UpdateRenderTexture replaces the
 * texture then and whenever the graphics quality changes.
 */
namespace Game;

/// <summary>Lets its camera draw fewer pixels on a very fine display, and shows them magnified.</summary>
[Unused("A general part that no template needs so far.")]
public class ScreenRenderTexture : Component
{
    public float m_HighQualityDPI = 260;
    public float m_LowQualityDPI = 180;

    RenderTexture? m_RT;
    Camera m_ThisCamera;
    Camera m_CameraDummy;
    ScreenQuad m_ScreenQuad;

    public void UpdateRenderTexture()
    {
        float budget = GameSettings.Inst.GraphicsQuality ? m_HighQualityDPI : m_LowQualityDPI;
        // A budget of 180 on a 360 DPI display gives .5, so 1920 by 1080 becomes 960 by 540; the
        // scale never exceeds 1.
        float scale = Math.Clamp(budget / ScreenResolution.NativeDPI, .2f, 1);
        m_RT?.Dispose();
        m_RT = new RenderTexture((int)(scale * ScreenResolution.NativeWidth), (int)(scale * ScreenResolution.NativeHeight));
        m_ScreenQuad.m_Texture = m_ThisCamera.Target = m_RT;
    }

    protected override void OnCreated()
    {
        m_ThisCamera = Owner.GetOrAdd<Camera>();
        m_CameraDummy = new SceneObject("DummyCamera", Owner).Add<Camera>();
        // The greater depth makes it draw after the first camera, whose picture must be finished
        // by then.
        m_CameraDummy.Depth = m_ThisCamera.Depth + 1;
        m_CameraDummy.Layers = 0;
        m_ScreenQuad = m_CameraDummy.Owner.Add<ScreenQuad>();
        UpdateRenderTexture();
        GameSettings.Inst.OnGraphicsQualityChanged.Add(UpdateRenderTexture);
    }

    protected override void OnDestroyed()
    {
        m_CameraDummy.Owner.Destroy();
        m_ThisCamera.Target = null;
        m_RT?.Dispose();
    }
}
