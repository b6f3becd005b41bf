namespace Game;

/// <summary>What stands under the map, in this order. Each ten begins a line.</summary>
public enum HudRole
{
    Leave = 10, Link, Members, NextChoice, Microphone,
    Mates = 20, Goals = 30,
    Task = 40, Progress, Audience, Bonuses, SlowLink, LinkFigures,
    MemberList = 50,

    /// <summary>Takes the height that is left.</summary>
    Cheers = 60,
}

/// <summary>Has its place from <see cref="HudSides"/>, by its role. Its parent covers the screen.</summary>
public class HudPlace : Component
{
    public HudRole m_Role;

    HudSides? m_Sides;

    public int Line => (int)m_Role / 10;

    protected override void OnCreated() => m_Sides = Owner.GetAbove<HudSides>();

    protected override void OnEnabled() => m_Sides?.Arrange();
    protected override void OnDisabled() => m_Sides.IfAlive()?.Arrange();
}
