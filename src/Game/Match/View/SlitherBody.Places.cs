namespace Game;

/// <summary>Where head, tail and all that the snake carries stand.</summary>
public partial class SlitherBody
{
    Vector3 m_HeadScale = Vector3.One, m_TailScale = Vector3.One, m_TailPipeOffset;

    /// <summary>How many points the line gets beyond its end, or loses there.</summary>
    int m_PointCountOffset;

    /// <summary>The points that carry the wings, and the effect at the neck.</summary>
    int m_WingsOffset, m_NeckEffectBodyPoint;

    Vector2 HeadPosition => m_Head == null ? default : m_Head.LocalPosition.AsVector2();

    void Place()
    {
        int last = m_PosList.Count - 1;
        if (last < 0) return;
        if (last == 0)
        {
            PlaceHead(m_PosList[0], PredictSpeed);
            return;
        }
        PlaceHead(m_PosList[0], m_PosList[0] - m_PosList[1]);
        Put(m_Tail, last, m_Width * m_TailScale);
        if (m_TailPipe != null)
        {
            const float PipeScale = 1.34f;
            Put(m_TailPipe, last, new Vector3(m_Width * PipeScale));
            if (m_TailPipe.Children.Count > 0) m_TailPipe.Children[0].LocalPosition = m_TailPipeOffset;
        }
        if (m_NeckEffectTemp != null && m_NeckEffectBodyPoint <= last) Put(m_Neck, Math.Max(m_NeckEffectBodyPoint, 1), new Vector3(m_Width));
        if (m_WingsOffset > 0)
        {
            m_WingsOffset = Math.Min(m_WingsOffset, last);
            Put(m_Wings, m_WingsOffset, new Vector3(m_Width));
        }
        m_HangInstance?.Simulation?.Scale = m_Width * c_RopeScale;
    }

    void PlaceHead(Vector2 at, Vector2 direction)
    {
        if (m_Head == null) return;
        const float LargeHead = 1.5f;
        Put(m_Head, at, direction, m_Width * m_HeadScale * (GameRuntimeMP.InGame && GameRuntimeMP.IsLargeHeadMode ? LargeHead : 1));
        if (m_WingsOffset == 0 && m_Wings != null) Put(m_Wings, at, direction, new Vector3(m_Width));
    }

    /// <summary>On a point of the body, turned as the body lies there.</summary>
    void Put(SceneObject? thing, int point, Vector3 scale)
    {
        if (thing != null) Put(thing, m_PosList[point], m_PosList[point - 1] - m_PosList[point], scale);
    }

    static void Put(SceneObject thing, Vector2 at, Vector2 direction, Vector3 scale)
    {
        // Two points in one place give no direction: it keeps its own.
        if (direction.LengthSquared() > 1e-12f) thing.Rotation = MathUtility.GetRotation(direction);
        thing.LocalPosition = new Vector3(at, thing.LocalPosition.Z);
        thing.Scale = scale;
    }

    void ShowAttachments(bool show)
    {
        m_Head?.SetActive(show);
        m_Tail?.SetActive(show);
        m_TailPipe?.SetActive(show);
        m_Wings?.SetActive(show);
    }
}
