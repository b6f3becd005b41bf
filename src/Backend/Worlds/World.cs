using Engine;
using Game;

namespace Backend;

/// <summary>
/// All that the servers know. One request at a time changes it, and what has changed lies on the disk before the answer leaves,
/// so that nothing that a player saw as won can be lost. A request that is refused has changed nothing.
/// </summary>
sealed class World
{
    readonly Lock m_Turn = new();
    readonly string m_File;
    readonly Dictionary<Type, Func<object, object?>> m_Services;
    WorldState? m_State;
    string? m_Saved;

    public World(string folder)
    {
        m_File = Path.GetFullPath(Path.Combine(folder, "world.json"));
        m_Services = Service.All(this);
    }

    public WorldState State => m_State ??= Load();

    /// <summary>The player whose request is being answered.</summary>
    public Account Me { get; set; } = null!;

    /// <summary>The JSON text of the answer. Throws a <see cref="Refusal"/> where there is a reason to give none.</summary>
    public string Answer(object request)
    {
        lock (m_Turn)
        {
            try
            {
                Me = Service.IsFromPlayer(request, out uint roleID, out string? key) ? State.Find(roleID, key) : null!;
                object? answer = m_Services.TryGetValue(request.GetType(), out Func<object, object?>? service) ? service(request) : null;
                string text = Json.Write(Reply.Complete(answer ?? Activator.CreateInstance(Reply.TypeFor(request.GetType())!)!));
                Save();
                return text;
            }
            catch
            {
                m_State = null;
                throw;
            }
        }
    }

    WorldState Load()
    {
        if (m_Saved == null && Files.Read(m_File) is { } bytes) m_Saved = System.Text.Encoding.UTF8.GetString(bytes);
        try
        {
            if (m_Saved != null) return Json.Read<WorldState>(m_Saved) ?? new WorldState();
        }
        catch (System.Text.Json.JsonException error)
        {
            Files.SetAside(m_File, error.Message);
            m_Saved = null;
        }
        return new WorldState();
    }

    void Save()
    {
        if (m_State == null) return;
        string text = Json.Write(m_State);
        if (text == m_Saved) return;
        Files.Write(m_File, text);
        m_Saved = text;
    }
}
