using HomelandSocial;

namespace Game;

// Zooming and panning.
public partial class HomelandController
{
    const float m_LocalScaleMin = .5f, m_LocalScaleMax = 1.5f, c_ZoomPerNotch = .1f, c_ZoomPerPixel = .0015f;

    const float c_PanSeconds = .25f;

    /// <summary>What buttons, drawer and shopping list leave free of the screen: from its lower left and from its upper right corner.</summary>
    static readonly Vector2 s_FreeFrom = new(760, 500), s_FreeTo = new(260, 200);

    /// <summary>What is zoomed and dragged.</summary>
    public SceneObject m_HomelandAreaTransform;
    public ScrollRect m_ScrollRect;

    /// <summary>How far two fingers were apart in the last frame; null without a pinch.</summary>
    float? m_Spread;

    /// <summary>Whether wheel and pinch zoom.</summary>
    public bool Scrollable { get; set; } = true;
    public float Zoom => m_HomelandAreaTransform.Scale.X;

    public void DragSwitch(bool value) => m_ScrollRect.Enabled = value;

    public void OnWheel(float notches)
    {
        if (Scrollable) SetHomelandScale(Zoom + notches * c_ZoomPerNotch);
    }

    /// <summary>What is in the middle of the screen stays there.</summary>
    public void SetHomelandScale(float scale)
    {
        scale = Math.Clamp(scale, m_LocalScaleMin, m_LocalScaleMax);
        m_HomelandAreaTransform.AnchoredPosition *= scale / Zoom;
        m_HomelandAreaTransform.Scale = new(scale);
        m_HomelandAreaTransform.Size = new(GetSizeX(), Measures.Height);
        m_FurnitureShower.FitButtons(scale);
    }

    public int GetSizeX() => RoomSize.FarWidth
        + (int)((Measures.NearWidth - RoomSize.FarWidth) * (Zoom - m_LocalScaleMin) / (m_LocalScaleMax - m_LocalScaleMin));

    /// <summary>Pans a point of the scene out from under the buttons around the room.</summary>
    public void Reveal(Vector3 point)
    {
        SceneObject view = m_ScrollRect.View;
        Vector2 at = view.ToLocal(point.AsVector2()) - view.Corner, spare = Vector2.Max(m_HomelandAreaTransform.Size * Zoom - view.Size, Vector2.Zero) / 2;
        Vector2 way = Vector2.Max(Vector2.Min(at, view.Size - s_FreeTo), s_FreeFrom) - at;
        if (way == Vector2.Zero) return;
        Tweens.Kill(m_HomelandAreaTransform);
        m_HomelandAreaTransform.MoveTo(Vector2.Clamp(m_HomelandAreaTransform.AnchoredPosition + way, -spare, spare), c_PanSeconds);
    }

    /// <summary>The view on arriving: the whole room, beside the list of homes where that is open.</summary>
    public void ShowWhole()
    {
        Tweens.Kill(m_HomelandAreaTransform);
        SetHomelandScale(Measures.Zoom);
        m_ScrollRect.NormalizedPosition = HomeLandSocialRanksUI.Inst is { visible: true } ? Measures.Scroll : Measures.Scroll with { X = .5f };
    }

    /// <summary>Glides back there from wherever the view has got to.</summary>
    public void ReturnToWhole()
    {
        Vector2 from = m_HomelandAreaTransform.AnchoredPosition / Zoom;
        ShowWhole();
        Vector2 to = m_HomelandAreaTransform.AnchoredPosition;
        m_HomelandAreaTransform.AnchoredPosition = from * Zoom;
        m_HomelandAreaTransform.MoveTo(to, c_PanSeconds);
    }

    /// <summary>Lifts most of the floor above the editor's drawer.</summary>
    public void RevealFloor() => Reveal(new(m_FloorSprite.Owner.ToScene(new(0, Measures.Floor.Y * -.6f)), 0));

    void FollowPinch()
    {
        float? before = m_Spread;
        m_Spread = null;
        if (Scrollable && Input.Touches.Count == 2)
        {
            Vector2 apart = Vector2.Abs(Input.Touches[0].Position - Input.Touches[1].Position);
            m_Spread = apart.X + apart.Y;
        }
        if (m_Spread - before is { } grown) SetHomelandScale(Zoom + grown * c_ZoomPerPixel);
        if (m_Spread.HasValue == before.HasValue) return;
        DragSwitch(m_Spread == null);
        m_Mask.SetActive(m_Spread != null || !IsComplete);
    }
}
