namespace Backend;

/// <summary>What a player has done in the jackpot, and has at stake there.</summary>
sealed class JackpotRecord
{
    public int rounds, wins;

    /// <summary>The beans of the first visit were given, and the wheel's free turn was taken.</summary>
    public bool wasWelcomed, hasTurned;

    /// <summary>The talents for the next match. They stay until it is settled, so that nobody cancels for better ones.</summary>
    public int[] hand = [];

    /// <summary>The beans paid for a match that is not settled yet.</summary>
    public int ticket;

    /// <summary>The beans that the player owes for that match if the servers end now.</summary>
    public int owed;

    /// <summary>Who has given beans since the player last asked.</summary>
    public List<uint> givers = [];
}
