namespace Engine;

/// <summary>Turns its object for as long as it is shown.</summary>
public sealed class Spin : Component
{
    /// <summary>Negative turns clockwise.</summary>
    public float DegreesPerSecond = -270;

    protected override void OnFrame() => Owner.Rotation = (Owner.Rotation + DegreesPerSecond * Clock.RealDelta) % 360;
}
