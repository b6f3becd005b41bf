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
    readonly SortedDictionary<uint, SavedPart<Account>> m_Players = [];

    readonly HashSet<ISavedPart> m_Touched = [];

    /// <summary>The last change has not been written.</summary>
    bool m_IsBehind;

    /// <param name="folder">Where the file lies, or is going to.</param>
    /// <param name="address">The servers' own, to which the addresses in the save are moved.</param>
    /// <param name="isExpected">Somebody has played here: without a save the player has lost everything, and is told so.</param>
    /// <param name="files">Those that the save names.</param>
    public WorldSave(string folder, string address, bool isExpected, FileStore files)
    {
        m_File = Path.Combine(folder, c_File);
        SaveData save = Saves.Read(m_File, bytes => SaveData.Understand(FileStore.MoveAddresses(Encoding.UTF8.GetString(bytes), address)), isExpected)
            ?? new() { world = new(), players = [] };
        m_World = new(save.world!, isSaved: true);
        foreach (Account player in save.players!) m_Players.Add(player.roleID, new SavedPart<Account>(player, isSaved: true));
        // A world that is lost may still be found again, with its pictures.
        if (m_Players.Count > 0) files.Tidy([m_World.Text, .. m_Players.Values.Select(static player => player.Text)]);
    }

    /// <summary>Changes are written to the disk.</summary>
    public bool IsKept { get; init; }

    public WorldState World => Touch(m_World);

    /// <summary>All players, to be looked at: what is changed in them isn't saved.</summary>
    public IEnumerable<Account> Players => m_Players.Values.Select(static player => player.Value);

    public Account? Player(uint roleID) => m_Players.TryGetValue(roleID, out SavedPart<Account>? player) ? Touch(player) : null;

    /// <param name="create">Makes the player of a new id.</param>
    public Account Add(Func<uint, Account> create)
    {
        SavedPart<Account> player = new(create(m_Players.Keys.LastOrDefault(ClientNeeds.FirstRoleID - 1) + 1), isSaved: false);
        m_Players.Add(player.Value.roleID, player);
        return Touch(player);
    }

    /// <summary>Begins a transaction.</summary>
    public void Begin() => m_Touched.Clear();

    /// <summary>Writes what the transaction has changed. Where that fails, nothing of it is on the disk.</summary>
    /// <param name="canWait">It holds all the same, and comes to the disk with the next change that is written.</param>
    /// <param name="again">Does the same once more, where it may have been a mere question.</param>
    /// <param name="whenChanged">Adds to a transaction that has changed something.</param>
    public void Commit(bool canWait, Action? again, Action? whenChanged)
    {
        if (!Renew()) return;
        if (whenChanged != null)
        {
            whenChanged();
            Renew();
        }
        if (IsKept) Write(canWait, again);
        foreach (ISavedPart part in m_Touched) part.Keep();
    }

    /// <summary>The rollback to what was there before the transaction. All objects are new ones then: who needs one later keeps its id.</summary>
    public void Rollback()
    {
        foreach (ISavedPart part in m_Touched) part.Revert();
        foreach (uint roleID in m_Players.Where(static player => !player.Value.IsSaved).Select(static player => player.Key).ToArray()) m_Players.Remove(roleID);
    }

    void Write(bool canWait, Action? again)
    {
        byte[] save = Encoding.UTF8.GetBytes(
            $"{{\"world\":{m_World.Text},\n\"players\":[{string.Join(",\n", m_Players.Values.Select(static player => player.Text))}]}}");
        try
        {
            if (!canWait) Saves.Write(m_File, save);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (again == null || !IsSettled(again)) throw;
            canWait = true;
        }
        m_IsBehind = canWait && !Saves.TryWrite(m_File, save);
    }

    /// <summary>Before the servers end. What a full disk had no room for may find some now.</summary>
    public void CatchUp()
    {
        if (m_IsBehind) Write(canWait: true, again: null);
    }

    /// <summary>
    /// Whether nothing more comes of doing it again. So it is with questions, whatever they bring up to date on their way, and with settings:
    /// where those are lost, nothing is. But diamonds are worth money.
    /// </summary>
    bool IsSettled(Action again)
    {
        Dictionary<ISavedPart, string> once = m_Touched.ToDictionary(static part => part, static part => part.Text);
        try { again(); }
        catch (Refusal) { return false; }
        Renew();
        return m_Touched.All(part => once.TryGetValue(part, out string? text) ? text == part.Text : !part.HasChanged)
            && m_Touched.OfType<SavedPart<Account>>().All(static player => player.Value.info.diamonds == player.Before?.info.diamonds);
    }

    /// <summary>Answers whether the transaction has changed anything.</summary>
    bool Renew()
    {
        foreach (SavedPart<Account> player in m_Touched.OfType<SavedPart<Account>>()) player.Value.DropEmptyEntries();
        return m_Touched.Count(static part => part.Renew()) > 0;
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
    public bool HasChanged => Text != m_Saved;

    /// <summary>A copy of what was written last.</summary>
    public T? Before => m_Saved == null ? null : Json.Read<T>(m_Saved);

    public bool Renew()
    {
        Text = Json.Write(Value);
        // An answer has no gaps. So there are none in what is kept either: to tell of it then changes nothing.
        if (HasChanged) Text = Json.Write(Reply.Complete(Value));
        return HasChanged;
    }

    public void Keep() => m_Saved = Text;

    public void Revert()
    {
        if (m_Saved != null) (m_Value, Text) = (null, m_Saved);
    }
}

interface ISavedPart
{
    string Text { get; }

    /// <summary>The text is another one than was written last.</summary>
    bool HasChanged { get; }

    /// <summary>Turns the objects into text again, and answers whether that has changed.</summary>
    bool Renew();

    /// <summary>The text has been written.</summary>
    void Keep();

    /// <summary>Back to the text that was written last.</summary>
    void Revert();
}
