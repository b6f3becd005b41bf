/*
 * Copies a light from a prefab once the delay after enabling has run, moves it between two objects
 * and raises m_OnArrived at the end. Disabling cancels the wait and destroys the copy, so the next
 * run makes a fresh one.
 */
namespace Game;

/// <summary>Lets a light fly across the page when the match has changed the player's grade.</summary>
public class InGameExpMoveEffect : Component
{
    public SceneObject m_MoveEffectPrefab, m_FromTran, m_ToTran;
    public float m_FromOffsetX, m_MoveDuration = 0.2f, m_DelayMove = 1;
    public AudioItem? m_Audio;
    public bool m_PlayOnce = true;
    public Signal m_OnArrived = new();

    SceneObject? m_MoveEffect;
    bool m_Showed;

    protected override void OnEnabled()
    {
        if ((!m_PlayOnce || !m_Showed) && GameRuntimeMP.GameOverGradeChanged) this.After(m_DelayMove, OnAnimate);
        // Set even when nothing is going to fly, so with m_PlayOnce only the first enabling can
        // start the light.
        m_Showed = true;
    }

    protected override void OnDisabled()
    {
        this.CancelAll();
        m_MoveEffect?.Destroy();
        m_MoveEffect = null;
    }

    void OnAnimate()
    {
        m_MoveEffect = m_MoveEffectPrefab.Copy(Owner);
        m_MoveEffect.Position = m_FromTran.Position + new Vector3(m_FromOffsetX, 0, 0);
        m_MoveEffect.GetOrAdd<UIEffectController>();
        SoundManager.PlayOnce(m_Audio);
        m_MoveEffect.MoveWorldTo(m_ToTran.Position, m_MoveDuration).OnComplete(m_OnArrived.Raise);
    }
}
