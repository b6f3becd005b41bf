using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// All that the servers know. One request at a time changes it, and what has changed lies on the disk before the answer leaves,
/// so that nothing that a player saw as won can be lost. A request that is refused is rolled back.
/// </summary>
sealed partial class World
{
    readonly Lock m_Turn = new();
    bool m_HasEnded, m_IsChanging;
    readonly Random m_Random = Chance.NewSource();
    readonly string m_Folder;
    readonly Service[] m_Services;
    readonly Dictionary<Type, Func<object, object?>> m_Answers;
    People? m_People;
    WorldSave? m_Save;

    public World(string folder, Calendar calendar, PlayerKind newPlayers, LinkFaults? faults = null)
    {
        m_Folder = Path.GetFullPath(folder);
        NewPlayers = newPlayers;
        Calendar = calendar;
        Files = new FileStore(Path.Combine(m_Folder, "files"));
        m_Services = Service.CreateAll(this);
        m_Answers = Service.Answers(m_Services);
        Links = new Links(m_Services, faults ?? new LinkFaults());
    }

    /// <summary>Whether the world is saved; otherwise it lasts as long as the servers run.</summary>
    public bool IsKept { get; init; } = true;

    /// <summary>Somebody has played on this machine before.</summary>
    public bool ExpectsSave { get; init; }

    /// <summary>What accounts are like when they first log in.</summary>
    public PlayerKind NewPlayers { get; set; }

    /// <summary>Where this machine reaches the servers.</summary>
    public string Address { get; init; } = "";
    public Calendar Calendar { get; }
    public FileStore Files { get; }
    public Links Links { get; }
    public GuildHall Guilds => field ??= new(this);
    public Greetings Greetings => new(this);
    public WorldState State => Save.World;

    /// <summary>Made when first asked for, since the tables come later than the servers.</summary>
    public People People => m_People ??= Invent();

    /// <summary>The player whose request is being answered.</summary>
    public Account Me { get; set; } = null!;

    /// <summary>All players, to be looked at. Who changes one gets it from <see cref="Account(uint)"/>.</summary>
    public IEnumerable<Account> Players => Save.Players;

    /// <summary>What all of them have done this week in an event, so that friends read the same totals.</summary>
    public int Together(string run, string what) => Players.Sum(player => player.Count(run, what));

    /// <summary>The player of this id, null for an invented one.</summary>
    public Account? Account(uint roleID) => Save.Player(roleID);

    /// <summary>The first player of whom this holds, if there is one.</summary>
    public Account? AccountWhere(Func<Account, bool> holds) => Players.FirstOrDefault(holds) is { } known ? Account(known.roleID) : null;

    /// <summary>The player who logs in under this name, if there is one.</summary>
    public Account? AccountOf(string openID) => AccountWhere(player => player.openID == openID);

    public Account? AccountWithPhone(string? phone) => string.IsNullOrEmpty(phone) ? null : AccountWhere(player => player.info.phone == phone);

    /// <param name="openID">The name that they log in under.</param>
    public Account AddAccount(string openID) => Save.Add(roleID => NewPlayer.Create(openID, roleID));

    /// <summary>The real players before the invented ones, and so they stand among equals in every ranking.</summary>
    public IEnumerable<uint> Everybody => Players.Select(static player => player.roleID).Concat(People.RoleIDs);

    public bool Knows(uint roleID) => People.Has(roleID) || Account(roleID) != null;
    public HttpResponsePlayerInfo Info(uint roleID) => Account(roleID)?.info ?? People[roleID];

    public Space SpaceOf(uint roleID)
    {
        if (Account(roleID) is { } account) return account.space;
        if (State.spaces.TryGetValue(roleID, out Space? known)) return known;
        Space space = new() { visitCount = People[roleID].fansNum * 3 + People.Trait(roleID, "visited", 200) };
        Albums.Invent(space, roleID, People.Trait(roleID, "has photos", 6) == 0 ? 0 : 2 + People.Trait(roleID, "photos", 5));
        return State.spaces[roleID] = space;
    }

    public HeadInfo Head(uint roleID)
    {
        PlayerPublicInfo info = Info(roleID).publicInfo;
        HeadInfo head = new()
        {
            roleID = roleID, name = info.name, icon = info.icon, sex = info.sex, vipExpireTime = info.vipExpireTime, curHeadBox = info.curHeadBox,
            reservedParams = [.. info.reservedParams],
        };
        head.reservedParams[(int)PublicParamType.FriendshipValue] = Me?.friendship.GetValueOrDefault(roleID) ?? 0;
        return head;
    }

    public void GiveFlowers(uint roleID, int count)
    {
        Info(roleID).flowerTotalNum += count;
        if (People.Has(roleID)) State.flowers[roleID] = State.flowers.GetValueOrDefault(roleID) + count;
    }

    /// <summary>The states of these modules, or of all for an empty list.</summary>
    public ModuleState[] States(int[] modules)
    {
        foreach (Service service in m_Services) service.CatchUp();
        return [.. m_Services.SelectMany(static service => service.States()).Where(state => modules.Length == 0 || modules.Contains((int)state.Module))];
    }

    /// <summary>Makes a new player a seasoned one: first with what many screens need, then each service adds its own.</summary>
    public void AddSampleData(Account account)
    {
        (Me, account.isSeasoned) = (account, true);
        Showcase.AddSampleData(account, this);
        foreach (Service service in m_Services) service.AddSampleData();
        if (NewPlayers == PlayerKind.Complete) Showcase.Complete(account);
        Greetings.Skip();
    }

    public IEnumerable<DueGreeting> DueGreetings() => m_Services.SelectMany(static service => service.Greetings());

    /// <summary>The JSON text of the answer. Throws a <see cref="Refusal"/> where there is a reason to give none.</summary>
    /// <param name="once">The same for a retry, which gets the first one's answer. Empty for what is never retried.</param>
    public string Answer(object request, string once = "")
    {
        // A retry waits here while the first one is still being answered.
        lock (m_Turn)
        {
            if (once != "" && SenderOf(request)?.AnswerTo(once) is { } known) return known;
            string answer = "";
            Change(() => answer = AnswerAnew(request), request is ICanWait,
                again: () => AnswerAnew(request),
                // Mere questions may be answered anew.
                whenChanged: once == "" || request is not IPlayerRequest ? null : () => Me.KeepAnswer(once, answer));
            return answer;
        }
    }

    /// <summary>Null where nobody is logged in with the key that the request shows.</summary>
    Account? SenderOf(object request) =>
        request is IPlayerRequest { Sender: var (roleID, key) } && Account(roleID) is { key: not "" } account && Tokens.Same(account.key, key) ? account : null;

    string AnswerAnew(object request)
    {
        if (request is IPlayerRequest { Sender: var (roleID, key) })
        {
            Me = SenderOf(request) ?? throw new Refusal(
                !string.IsNullOrEmpty(key) && Account(roleID)?.formerKey == key ? Problem.LoggedInElsewhere : Problem.LoginExpired);
            CloseLastEvents();
            // Whoever stays past midnight has come on the new day as well.
            Me.EnterDay();
        }
        if (!m_Answers.TryGetValue(request.GetType(), out var rules)) Engine.Log.Warning($"No service has rules for {request.GetType().Name}.");
        object? answer = rules?.Invoke(request);
        if (Me is { HasNewlyDonePassTask: true }) SeasonPass.TellOfDoneTask(this);
        return Json.Write(Reply.Complete(answer ?? Activator.CreateInstance(Reply.TypeFor(request.GetType())!)!));
    }

    /// <summary>Makes a change whole or not at all, as a transaction, and saves it.</summary>
    /// <param name="change">Answers what came of it.</param>
    /// <param name="canWait">
    /// It belongs to mere playing, and holds also while a full disk takes nothing, as questions do. What is paid, drawn or given is refused then:
    /// it must not be lost.
    /// </param>
    /// <param name="again">Does the same once more, where it may be a mere question. On a full disk that shows.</param>
    /// <param name="whenChanged">Adds to the change, where it was one.</param>
    public T Change<T>(Func<T> change, bool canWait = false, Action? again = null, Action? whenChanged = null)
    {
        lock (m_Turn)
        {
            if (m_HasEnded) throw new Refusal(Problem.Unreadable);
            // What belongs to a larger change is done or undone with it.
            if (m_IsChanging) return change();
            // Whichever thread has the turn, the draws are the world's.
            Random own = Chance.Source;
            Chance.Source = m_Random;
            m_People?.EnterDay();
            Save.Begin();
            m_IsChanging = true;
            try
            {
                T result = change();
                Save.Commit(canWait, again, whenChanged);
                Files.EndTransaction(holds: true);
                return result;
            }
            catch
            {
                Save.Rollback();
                Files.EndTransaction(holds: false);
                throw;
            }
            finally
            {
                m_IsChanging = false;
                Chance.Source = own;
            }
        }
    }

    public void Pump()
    {
        lock (m_Turn) Links.Pump();
    }

    /// <summary>Waits for the request that is being answered. Those behind it change nothing.</summary>
    public void End()
    {
        lock (m_Turn)
        {
            if (m_HasEnded) return;
            MatchServer.Close();
            Links.Dispose();
            m_Save?.CatchUp();
            m_HasEnded = true;
        }
    }

    /// <summary>Read when first asked for, since the tables come later than the servers.</summary>
    WorldSave Save => m_Save ??= new(m_Folder, Address, ExpectsSave, Files) { IsKept = IsKept };

    People Invent()
    {
        People people = new();
        foreach (uint roleID in People.RoleIDs)
            if (BotVoices.Of(Address, roleID) is { } greeting)
                (people[roleID].mySpaceAudio, people[roleID].audioPlayNum) = (greeting, people[roleID].fansNum / 3);
        foreach (uint idol in Players.SelectMany(static player => player.follows).Where(People.Has)) people[idol].fansNum++;
        foreach ((uint roleID, int count) in State.flowers) people[roleID].flowerTotalNum += count;
        foreach ((uint roleID, Space space) in State.spaces)
        {
            GiftWall.Count(people[roleID], space.gifts);
            people[roleID].audioPlayNum += space.plays;
        }
        return people;
    }
}
