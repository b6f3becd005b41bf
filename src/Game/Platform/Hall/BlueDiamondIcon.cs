namespace Game;

/// <summary>The mark of a platform's paying members, which is not shown.</summary>
[Unused("Only phones and other platforms need it.")]
public class BlueDiamondIcon : Component
{
    public void SetRoleID(uint roleID) => Owner.SetActive(false);
}
