namespace Game;

/// <summary>A key flies into the track. It keeps pointers from the page meanwhile.</summary>
public class NoviceImprovesEffectEvent : Component
{
    VoidCallback? m_Complete;

    public void ShowPushKeyEff(VoidCallback? complete)
    {
        m_Complete = complete;
        Owner.SetActive(true);
        Owner.Get<Animator>()!.Restart();
    }

    /// <summary>Called by the animation at its end.</summary>
    public void PushComplete() => m_Complete?.Invoke();
}
