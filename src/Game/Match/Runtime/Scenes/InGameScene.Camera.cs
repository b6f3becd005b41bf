namespace Game;

// The camera follows the own head, and sees more the thicker the snake is.
public abstract partial class InGameScene
{
    /// <summary>Changes of the wanted size up to this are not worth a movement.</summary>
    const float c_SmallestZoom = 0.01f;

    public Camera m_Camera;

    /// <summary>Half the height that a snake of a width sees.</summary>
    public Curve m_WidthToView = new((0.32f, 3.8f), (0.62f, 4.5f), (1.3f, 7.2f), (2, 9.5f));

    /// <summary>Seconds of a change of zoom, and factors of the play mode and of anything else.</summary>
    public float m_CameraViewAnimDuration = 1, m_CamaraViewFactor = 1, m_ExtraViewSize = 1;

    float m_LastOrthoSizeTarget;
    Tween m_Zoom;
    Action<float>? m_SetZoom;

    /// <summary>Half the height that the camera should see now.</summary>
    public float GetViewSize()
    {
        if (PlayerController.Inst is not { } player) return m_Camera.HalfHeight;
        float size = m_WidthToView.Evaluate(GameRuntimeMP.IsSingleFree2
            ? player.Slither.Score : player.SlitherBody.ArenaWidth) * m_ExtraViewSize * m_CamaraViewFactor;
        // An upright screen sees the same to its sides as a wide one to its top.
        return m_Camera.Aspect <= 1 ? size / m_Camera.Aspect : size;
    }

    protected override void OnLateFrame()
    {
        if (m_GameOver || PlayerController.Inst is not { } player) return;
        if (player.SlitherBody.m_Head is { } head) m_Camera.Owner.Position = head.Position;
        SetOrthoSize(GetViewSize());
    }

    void SetOrthoSize(float size)
    {
        if (Math.Abs(size - m_LastOrthoSizeTarget) <= c_SmallestZoom) return;
        m_LastOrthoSizeTarget = size;
        m_Zoom.Kill();
        m_Zoom = this.Animate(m_Camera.HalfHeight, size, m_CameraViewAnimDuration, m_SetZoom ??= half => m_Camera.HalfHeight = half);
    }
}
