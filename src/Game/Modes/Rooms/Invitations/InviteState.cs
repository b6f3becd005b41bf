namespace Game;

/// <summary>What a row of an invitation list says of its player.</summary>
public enum InviteState
{
    Invitable = 0, Inviting = 1, Joined = 2, Playing = 3,
}
