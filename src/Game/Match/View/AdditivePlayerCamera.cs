namespace Game;

/// <summary>The camera of a scene that lies over the arena for a while; the arena's own comes back after it.</summary>
public class AdditivePlayerCamera : PlayerCamera
{
    PlayerCamera? m_TempCamera;

    protected override void OnCreated()
    {
        m_TempCamera = Inst;
        base.OnCreated();
    }

    protected override void OnDestroyed() => s_Inst = m_TempCamera;
}
