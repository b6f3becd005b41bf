namespace Game;

/// <summary>The lists from which players are invited.</summary>
public enum InviteType
{
    NONE = -1, FRIEND = 0, FAN = 1, UNION_MEMBER = 2, RECENT_TEAMMATE = 3,
}
