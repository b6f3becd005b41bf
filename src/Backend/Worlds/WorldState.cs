using GameMessages;

namespace Backend;

/// <summary>What is kept of the world, as one file.</summary>
sealed class WorldState
{
    public List<Account> accounts = [];
    public List<Guild> guilds = [];

    /// <summary>What invented players were given by real ones.</summary>
    public Dictionary<uint, int> flowers = [];

    /// <summary>Newest first, and whose boards have some.</summary>
    public List<NoteInfo> notes = [];
    public HashSet<uint> boards = [];
    public int lastNote;

    /// <summary>Newest first.</summary>
    public List<GiftBroadcastInfo> gifts = [];

    public Account Find(uint roleID, string? key) =>
        accounts.Find(account => account.roleID == roleID && account.key == key) ?? throw new Refusal(Problem.LoginExpired);
}
