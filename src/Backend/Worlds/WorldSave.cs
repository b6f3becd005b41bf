using System.Text;
using Engine;
using Game;

namespace Backend;

/// <summary>
/// The save file of the servers: the world and all its players in one, so that a transaction is on the disk whole or not at all, however
/// many of them it touches. Only what was touched is turned into text again.
/// </summary>
sealed class WorldSave
{
    const string c_File = "save.json";

    readonly string m_File;
    readonly SavedPart<WorldState> m_World;
    readonly List<SavedPart<Account>> m_Players;
    readonly HashSet<ISavedPart> m_Touched = [];

    /// <param name="folder">Where the file lies, or is going to.</param>
    /// <param name="address">The servers' own, to which the addresses in the save are moved.</param>
    /// <param name="isExpected">Somebody has played here: without a save the player has lost everything, and is told so.</param>
    public WorldSave(string folder, string address, bool isExpected)
    {
        m_File = Path.Combine(folder, c_File);
        if (!Saves.Exists(m_File) && EarlierSaves.Collect(folder) is { } earlier) Saves.Write(m_File, Encoding.UTF8.GetBytes(earlier));
        EarlierSaves.SetAside(folder);
        SaveData save = Saves.Read(m_File, bytes => SaveData.Understand(FileStore.MoveAddresses(Encoding.UTF8.GetString(bytes), address)), isExpected)
            ?? new() { world = new(), players = [] };
        m_World = new(save.world!, isSaved: true);
        m_Players = save.players!.ConvertAll(static player => new SavedPart<Account>(player, isSaved: true));
    }

    public WorldState World => Touch(m_World);

    /// <summary>The last transaction has changed something.</summary>
    public bool HasChanged { get; private set; }
    public int PlayerCount => m_Players.Count;

    /// <summary>All players, to be looked at: what is changed in them isn't saved.</summary>
    public IEnumerable<Account> Players => m_Players.Select(static player => player.Value);

    /// <summary>By their place in <see cref="Players"/>.</summary>
    public Account Player(int number) => Touch(m_Players[number]);

    public Account Add(Account player)
    {
        m_Players.Add(new(player, isSaved: false));
        return Player(PlayerCount - 1);
    }

    /// <summary>Begins a transaction.</summary>
    public void Begin() => m_Touched.Clear();

    /// <summary>Writes what the transaction has changed. Where that fails, nothing of it is on the disk.</summary>
    /// <param name="canWait">It holds all the same, and comes to the disk with the next change that is written.</param>
    public void Commit(bool canWait)
    {
        HasChanged = false;
        foreach (ISavedPart part in m_Touched) HasChanged |= part.Renew();
        if (!HasChanged) return;
        byte[] save = Encoding.UTF8.GetBytes($"{{\"world\":{m_World.Text},\n\"players\":[{string.Join(",\n", m_Players.Select(static player => player.Text))}]}}");
        if (canWait) Saves.TryWrite(m_File, save);
        else Saves.Write(m_File, save);
        foreach (ISavedPart part in m_Touched) part.Keep();
    }

    /// <summary>Goes back to what was there before the transaction. All objects are new ones then: who needs one later keeps its id.</summary>
    public void Rollback()
    {
        foreach (ISavedPart part in m_Touched) part.Revert();
        m_Players.RemoveAll(static player => !player.IsSaved);
    }

    T Touch<T>(SavedPart<T> part) where T : class
    {
        m_Touched.Add(part);
        return part.Value;
    }
}

/// <summary>A part of the save, with its text as it was last written.</summary>
sealed class SavedPart<T> : ISavedPart where T : class
{
    T? m_Value;
    string? m_Saved;

    public SavedPart(T value, bool isSaved)
    {
        (m_Value, Text) = (value, isSaved ? Json.Write(value) : "");
        if (isSaved) m_Saved = Text;
    }

    public T Value => m_Value ??= Json.Read<T>(m_Saved!)!;
    public string Text { get; private set; }
    public bool IsSaved => m_Saved != null;

    public bool Renew()
    {
        Text = Json.Write(Value);
        return Text != m_Saved;
    }

    public void Keep() => m_Saved = Text;

    public void Revert()
    {
        if (m_Saved != null) (m_Value, Text) = (null, m_Saved);
    }
}

interface ISavedPart
{
    /// <summary>Turns the objects into text again, and answers whether that has changed.</summary>
    bool Renew();

    /// <summary>The text has been written.</summary>
    void Keep();

    /// <summary>Back to the text that was written last.</summary>
    void Revert();
}
