namespace Game;

/// <summary>A token that flies across the screen to where it is kept.</summary>
public class PTokenFlight : Component
{
    const int c_Swarm = 6;
    const float c_SwarmGap = .05f;

    public float m_Seconds = .5f, m_StartScale = .6f, m_EndScale = .2f;

    /// <summary>What it leaves where it lands; that removes itself.</summary>
    public SceneObject m_Burst;

    /// <summary>Called on the template: sends a copy from a place in the scene.</summary>
    public SceneObject Send(Vector3 from, SceneObject to, float delay = 0, Action? onArrived = null)
    {
        SceneObject token = Owner.Copy(to);
        (token.Position, token.Scale) = (from, new(m_StartScale));
        Tween.Sequence(token).Wait(delay).Append(token.MoveLocalTo(Vector3.Zero, m_Seconds).Ease(Ease.Linear))
            .Join(token.ScaleTo(m_EndScale, m_Seconds).Ease(Ease.InSine)).OnComplete(() =>
            {
                token.Destroy();
                if (to.Active) m_Burst.Copy(to).LocalPosition = Vector3.Zero;
                onArrived?.Invoke();
            });
        return token;
    }

    public void SendSwarm(SceneObject from, SceneObject to)
    {
        for (int i = 0; i < c_Swarm; i++) Send(from.Position, to, i * c_SwarmGap);
    }
}
