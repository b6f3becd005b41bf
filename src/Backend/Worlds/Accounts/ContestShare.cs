using Game;
using GameMessages;

namespace Backend;

/// <summary>A player's part in one week's guilds' contest.</summary>
sealed class ContestShare
{
    public int begin, energyUsed, tickets;

    /// <summary>The guild for which the player has played; only that one's awards are theirs.</summary>
    public int guild;

    /// <summary>The player's first match for it was in the knockout.</summary>
    public bool joinedLate;

    /// <summary>The types of award that were paid.</summary>
    public HashSet<int> paid = [];

    /// <summary>A round of the knockout was won, and the player hasn't been congratulated.</summary>
    public bool wonRound;

    /// <summary>The last round of which the player knows that their guild has won it.</summary>
    public UnionMatchType knownWin;

    public List<UnionMatchGambleRecord> bets = [];
    public HttpResponseUMMatchGameResult? lastMatch;
}
