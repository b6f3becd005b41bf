using GameMessages;

namespace Backend;

/// <summary>What is kept of a player.</summary>
sealed class Account
{
    /// <summary>Smaller ids are those of computer snakes in an arena.</summary>
    public const uint FirstRoleID = 1000001;

    public uint roleID;

    /// <summary>Who may log in as this player, and what every later request of that login shows.</summary>
    public string openID = "", key = "";
    public int lastLogin;

    /// <summary>What the client stores here under names of its own, such as the guides that it has shown.</summary>
    public Dictionary<string, string> storage = [];

    /// <summary>The player as the client reads it, with all that is owned.</summary>
    public HttpResponsePlayerInfo info = new();
}
