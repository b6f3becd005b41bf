namespace Game;

/// <summary>Stays at one height of the scene.</summary>
[Unused("A general part that no template needs so far.")]
public class FixedPosY : Pin
{
    public float m_PosY;

    public void SetHeight() => Owner.Position = Owner.Position with { Y = m_PosY };

    protected override void Apply() => SetHeight();
}
