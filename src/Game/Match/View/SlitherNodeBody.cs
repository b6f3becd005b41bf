namespace Game;

/// <summary>Draws the body as overlapping squares from the tail to the head, its glow, and the band of a boosting snake.</summary>
public class SlitherNodeBody : SlitherBody
{
    public SceneObject m_BodyObject, m_GlowObject, m_FXObject;
}
