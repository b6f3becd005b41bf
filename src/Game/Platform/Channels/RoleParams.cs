namespace Game;

/// <summary>What a shop wants to know about the player after the login.</summary>
public record RoleParams(string RoleID, string RoleName, string Level, string VipLevel, string Balance, string Server);
