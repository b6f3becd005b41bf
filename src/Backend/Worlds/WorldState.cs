namespace Backend;

/// <summary>What is kept of the world, as one file.</summary>
sealed class WorldState
{
    public List<Account> accounts = [];
    public List<Guild> guilds = [];

    public Account Find(uint roleID, string? key) =>
        accounts.Find(account => account.roleID == roleID && account.key == key) ?? throw new Refusal(Problem.LoginExpired);
}
