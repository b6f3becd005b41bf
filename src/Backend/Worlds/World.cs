using Engine;
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// All that the servers know. One request at a time changes it, and what has changed lies on the disk before the answer leaves,
/// so that nothing that a player saw as won can be lost. A request that is refused has changed nothing.
/// </summary>
sealed class World
{
    readonly Lock m_Turn = new();
    readonly string m_File;
    readonly Service[] m_Services;
    readonly Dictionary<Type, Func<object, object?>> m_Answers;
    WorldState? m_State;
    People? m_People;
    string? m_Saved;

    public World(string folder, bool showcase)
    {
        IsShowcase = showcase;
        Calendar = new Calendar(showcase);
        m_File = Path.GetFullPath(Path.Combine(folder, "world.json"));
        Files = new FileStore(Path.GetFullPath(Path.Combine(folder, "files")));
        m_Services = Service.CreateAll(this);
        m_Answers = Service.Answers(m_Services);
    }

    public WorldState State => m_State ??= Load();

    /// <summary>The player whose request is being answered.</summary>
    public Account Me { get; set; } = null!;

    /// <summary>Made when first asked for, since the tables come later than the servers.</summary>
    public People People => m_People ??= Invent();

    public bool IsShowcase { get; }

    /// <summary>Where this machine reaches the servers.</summary>
    public string Address { get; set; } = "";
    public Calendar Calendar { get; }
    public GuildHall Guilds => new(this);
    public FileStore Files { get; }

    /// <summary>The player of this id, null for an invented one.</summary>
    public Account? Account(uint roleID) => State.accounts.Find(account => account.roleID == roleID);

    public bool Knows(uint roleID) => People.Has(roleID) || Account(roleID) != null;
    public HttpResponsePlayerInfo Info(uint roleID) => Account(roleID)?.info ?? People[roleID];

    public HeadInfo Head(uint roleID)
    {
        PlayerPublicInfo info = Info(roleID).publicInfo;
        return new()
        {
            roleID = roleID, name = info.name, icon = info.icon, sex = info.sex, vipExpireTime = info.vipExpireTime, curHeadBox = info.curHeadBox,
            reservedParams = info.reservedParams,
        };
    }

    public void GiveFlowers(uint roleID, int count)
    {
        Info(roleID).flowerTotalNum += count;
        if (People.Has(roleID)) State.flowers[roleID] = State.flowers.GetValueOrDefault(roleID) + count;
    }

    /// <summary>The states of these modules, or of all for an empty list.</summary>
    public IEnumerable<ModuleState> States(int[] modules) =>
        m_Services.SelectMany(static service => service.States()).Where(state => modules.Length == 0 || modules.Contains((int)state.Module));

    /// <summary>The JSON text of the answer. Throws a <see cref="Refusal"/> where there is a reason to give none.</summary>
    public string Answer(object request) => Change(() =>
    {
        Me = Service.IsFromPlayer(request, out uint roleID, out string? key) ? State.Find(roleID, key) : null!;
        object? answer = m_Answers.GetValueOrDefault(request.GetType())?.Invoke(request);
        return Json.Write(Reply.Complete(answer ?? Activator.CreateInstance(Reply.TypeFor(request.GetType())!)!));
    });

    /// <summary>The money for an order has arrived. False for an order that nobody waits for.</summary>
    public bool Pay(string order) => Change(() =>
    {
        foreach (Account account in State.accounts)
        {
            if (account.orders.Find(one => one.id == order) is not { } paid) continue;
            account.orders.Remove(paid);
            account.Deliver(paid);
            return true;
        }
        return false;
    });

    T Change<T>(Func<T> change)
    {
        lock (m_Turn)
        {
            try
            {
                T result = change();
                Save();
                return result;
            }
            catch
            {
                m_State = null;
                throw;
            }
        }
    }

    People Invent()
    {
        People people = new();
        foreach ((uint roleID, int count) in State.flowers) people[roleID].flowerTotalNum += count;
        return people;
    }

    WorldState Load()
    {
        if (m_Saved == null && Engine.Files.Read(m_File) is { } bytes) m_Saved = System.Text.Encoding.UTF8.GetString(bytes);
        try
        {
            if (m_Saved != null) return Json.Read<WorldState>(m_Saved) ?? new WorldState();
        }
        catch (System.Text.Json.JsonException error)
        {
            Engine.Files.SetAside(m_File, error.Message);
            m_Saved = null;
        }
        return new WorldState();
    }

    void Save()
    {
        if (m_State == null) return;
        string text = Json.Write(m_State);
        if (text == m_Saved) return;
        Engine.Files.Write(m_File, text);
        m_Saved = text;
    }
}
