namespace Game;

/// <summary>The mark of a platform's paying members, which is not shown.</summary>
[Unused("It is always hidden, so no row carries it.")]
public class BlueDiamondIcon : Component
{
    public void SetRoleID(uint roleID) => Owner.SetActive(false);
}
