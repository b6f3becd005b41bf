namespace Game;

/// <summary>Draws a snake with given looks into a texture, whenever it is asked to. The snake and the camera stand outside of all that is seen else.</summary>
public class SkinPreview : Component
{
    /// <summary>The distance between two such snakes, so that no camera sees both.</summary>
    const float c_Apart = 1000;

    /// <summary>Cameras of previews don't see this layer.</summary>
    const int c_HiddenLayer = 10;

    public Camera m_Camera;
    public SlitherPreview m_SlitherPreviewPrefab;

    /// <summary>A picture less wide than this share of its height shows the snake smaller, on the same ground, so that its tail is not cut off.</summary>
    const float c_Narrowest = 0.92f;

    static int s_Places;

    SceneObject? m_Place;
    float m_HalfHeight;

    public SlitherPreview? SlitherPreview { get; private set; }

    public void Render(RenderTexture? rt, int skinID, float animatingTime, int hangWidgetID,
        int decorationID, int tailpipeID, int wingsID, Vector3 offset, int bodyID)
    {
        if (rt == null) return;
        Dress(skinID, animatingTime, hangWidgetID, decorationID, tailpipeID, wingsID, bodyID);
        m_Camera.Target = rt;
        m_Camera.HalfHeight = m_HalfHeight * MathF.Max(1, c_Narrowest * rt.Height / rt.Width);
        m_Camera.Owner.LocalPosition = m_Camera.Owner.LocalPosition with { Y = offset.Y + m_Camera.HalfHeight - m_HalfHeight };
        m_Camera.Draw();
    }

    public void Dress(int skinID, float animatingTime, int hangWidgetID, int decorationID, int tailpipeID, int wingsID, int bodyID)
    {
        SlitherPreview preview = Init();
        preview.SetSkinID(skinID, animatingTime, 0, 0, 0);
        preview.SlitherBody.PutOn(hangWidgetID, decorationID, tailpipeID, wingsID, bodyID);
    }

    /// <summary>Hides all but the pendant.</summary>
    public void SetOnlyShowHangWidget(bool active)
    {
        if (SlitherPreview?.SlitherBody is not { } body) return;
        foreach (SceneObject part in body.Owner.Children)
            if (part != body.HangInstance?.Owner) EngineUtilities.SetLayer(part, active ? c_HiddenLayer : 0);
        Renderer.Regroup(body.Owner);
    }

    protected override void OnCreated() => Init();

    protected override void OnDestroyed() => m_Place?.Destroy();

    SlitherPreview Init()
    {
        if (SlitherPreview.Alive()) return SlitherPreview;
        m_Place = new SceneObject(Owner.Name + " place", Scenes.Active.Root) { Position = new Vector3(-c_Apart * ++s_Places, 0, 0) };
        m_Camera.Owner.SetParent(m_Place, keepWorldPlacement: false);
        m_HalfHeight = m_Camera.HalfHeight;
        // It draws only when it is told to.
        (m_Camera.Enabled, m_Camera.Background) = (false, Color.Clear);
        m_Camera.Layers = ~(1 << c_HiddenLayer);
        SlitherPreview = m_SlitherPreviewPrefab.Copy(m_Place);
        SlitherPreview.Owner.SetActive(true);
        return SlitherPreview;
    }
}
