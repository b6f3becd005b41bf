namespace Game;

/// <summary>A bar in the arena: it grows from one of its ends.</summary>
public class UISpriteRendererProgressBar : Component
{
    public SpriteRenderer m_Renderer;
    public bool m_IsHeight;

    /// <summary>Length and place of a full bar.</summary>
    public float m_Full, m_StartPos;

    /// <summary>Keeps the upper or right end in place, not the lower or left one.</summary>
    public bool m_OppoDirec;

    public void SetProgress(float current, float total)
    {
        if (total == 0 || !m_Renderer.Alive()) return;
        float length = current / total * m_Full, at = m_StartPos + (m_Full - length) * (m_OppoDirec ? .5f : -.5f);
        SceneObject bar = m_Renderer.Owner;
        m_Renderer.Size = m_IsHeight ? m_Renderer.Size with { Y = length } : m_Renderer.Size with { X = length };
        bar.LocalPosition = m_IsHeight ? bar.LocalPosition with { Y = at } : bar.LocalPosition with { X = at };
    }
}
