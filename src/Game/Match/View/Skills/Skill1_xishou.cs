namespace Game;

/// <summary>A ring around a snake's head that shows how far it draws things in. It hides while that snake is out of sight.</summary>
public class Skill1_xishou : Component
{
    /// <summary>Drawn with a radius of one unit.</summary>
    public SceneObject m_ParticleSystem, m_Ring;

    public uint SlitherID { get; set; }

    public void SetScale(float value) => m_Ring.Scale = m_ParticleSystem.Scale = new Vector3(value);

    protected override void OnLateFrame()
    {
        SceneObject? head = InGameScene.Inst?.FindSlither(SlitherID)?.Body.m_Head;
        m_Ring.SetActive(head is { Active: true });
        m_ParticleSystem.SetActive(head is { Active: true });
        if (head != null) Owner.Position = head.Position;
    }
}
