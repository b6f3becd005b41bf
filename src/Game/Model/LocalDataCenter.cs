namespace Game;

/// <summary>Questions that many screens ask of the player's data.</summary>
public static partial class LocalDataCenter
{
    /// <summary>0 before the login.</summary>
    public static uint MyRoleID => LocalPlayerDatabase.LoginInfo?.roleID ?? 0;
}
