namespace Backend;

/// <summary>Somebody who sits in a room: a player with a link, or one of the invented people.</summary>
sealed class Member(uint roleID)
{
    public uint RoleID => roleID;
    public bool IsInvented => People.Has(roleID);
    public bool IsReady { get; set; }

    /// <summary>Null for invented people, and while a player is away.</summary>
    public ILink? Link { get; set; }

    /// <summary>The room's age at which the last link ended.</summary>
    public double LeftAt { get; set; }

    /// <summary>The room's age at which a player who is away loses the seat.</summary>
    public double KeptUntil { get; set; }
}
