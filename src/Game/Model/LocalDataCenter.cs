using GameMessages;

namespace Game;

/// <summary>Questions that many screens ask of the player's data.</summary>
public static partial class LocalDataCenter
{
    /// <summary>0 before the login.</summary>
    public static uint MyRoleID => LocalPlayerDatabase.LoginInfo?.roleID ?? 0;

    public static int GetParam(PlayerPublicInfo? info, PublicParamType type) => Param(info?.reservedParams, type);
    public static int GetParam(HeadInfo? info, PublicParamType type) => Param(info?.reservedParams, type);

    static int Param(int[]? values, PublicParamType type) => values != null && (int)type < values.Length ? values[(int)type] : 0;
}
