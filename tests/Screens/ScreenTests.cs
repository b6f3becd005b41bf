using System.Xml.Linq;
using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>
/// Tries each page, popup and example in each of its states: see <see cref="ScreenTrial"/> and <see cref="Looks"/>.
/// New ones are found by themselves. An error or a warning in the log fails the test.
/// </summary>
public class ScreenTests(ScreenTests.Servers servers) : EngineTest, IClassFixture<ScreenTests.Servers>
{
    /// <summary>One for all screens, each of which has a player of its own.</summary>
    public sealed class Servers : IDisposable
    {
        readonly string m_Folder = Path.Combine(Path.GetTempPath(), $"snake-arena-servers-{Environment.ProcessId}");
        readonly BackendServer m_Server;

        public Servers()
        {
            // Other tests of this process have had servers and content of their own.
            MainThread.Claim();
            GameMessageRoute.Clear();
            LoadContent();
            BackendServer.StepWithFrames = true;
            m_Server = BackendServer.Start(m_Folder, showcase: true);
            GameServer.Address = m_Server.Address;
            ScreenStage.TurnCalendar = m_Server.TurnTo;
        }

        /// <summary>What the players are like who log in from now on. Those of earlier screens leave their guild, or it would be full.</summary>
        public PlayerKind Players
        {
            set
            {
                World world = m_Server.World;
                world.NewPlayers = value;
                world.Change(() => world.Players.Count(player => player.openID.Contains(' ') && world.Guilds.Of(player.roleID)?.jobs.Remove(player.roleID) == true));
            }
        }

        /// <summary>Changes answers on their way.</summary>
        public Func<Type, string, string>? Rewrite { set => m_Server.Faults.Rewrite = value; }

        public void Dispose()
        {
            ScreenStage.TurnCalendar = null;
            m_Server.Dispose();
            if (Directory.Exists(m_Folder)) Directory.Delete(m_Folder, recursive: true);
        }
    }

    public static IEnumerable<TheoryDataRow<string>> Views
    {
        get
        {
            MainThread.Claim();
            LoadContent();
            return [.. Wanted().Select(static view => new TheoryDataRow<string>(view))];
        }
    }

    /// <summary>SCREENS is a list of names, or a part of all such as "2/4".</summary>
    static IEnumerable<string> Wanted()
    {
        string wanted = Environment.GetEnvironmentVariable("SCREENS") is { Length: > 0 } given ? given : "1/1";
        // A name that means nothing stays, and fails.
        if (wanted.Split('/') is not [string part, string parts])
            return wanted.Split(' ').SelectMany(static name => ScreenStage.Views(name).DefaultIfEmpty(name));
        return Templates.Names.Order(StringComparer.Ordinal).ToList().Where((_, index) => index % int.Parse(parts) == int.Parse(part) - 1)
            .Where(ScreenStage.IsScreen).Where(static name => !IsFrame(name)).SelectMany(ScreenStage.Views);
    }

    /// <summary>What other templates derive from or hold is incomplete alone, and is tried in those. One that bears the name of its example is not.</summary>
    static bool IsFrame(string name) => s_Ingredients.Value.Contains(name) && Templates.Find(name)!.Get<IExample>()?.GetType().Name != name
        && !LocalResources.ResourcePrefabs.Exists(module => module.Name == name);

    static readonly Lazy<HashSet<string?>> s_Ingredients = new(static () =>
    [
        .. Directory.EnumerateFiles(Content.Folder("screens"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(static file => XDocument.Load(file).Descendants())
            .Select(static element => element.Name == "Template" ? element.Attribute("from")?.Value : element.Name.LocalName),
    ]);

    static void LoadContent()
    {
        new GameSettings().ReLoadLocalResources();
        GameContent.Register();
        MatchArena.Read();
    }

    [Theory(SkipTestWithoutData = true)]
    [MemberData(nameof(Views))]
    public void Opens_looks_right_answers_and_closes(string view)
    {
        Enter(view, PlayerKind.Seasoned);
        AssertNone(new ScreenTrial(view, Device, Press).Run());
    }

    /// <summary>The screens behind doors, for who has nothing yet and for who has it all.</summary>
    public static IEnumerable<TheoryDataRow<string, PlayerKind>> Doors
    {
        get
        {
            string[] doors =
            [
                .. Views.Select(static row => row.Data).Where(static view => LocalResources.ResourcePrefabs.Exists(module => module.Name == view)),
            ];
            if (doors.Length == 0) yield return new("", PlayerKind.Complete) { Skip = "None of these screens is a module's." };
            foreach (string view in doors)
            {
                yield return new(view, PlayerKind.Complete);
                // Only members of a guild get into its room.
                if (view != nameof(UnionMatchRoomUI)) yield return new(view, PlayerKind.Beginner);
            }
        }
    }

    [Theory]
    [MemberData(nameof(Doors))]
    public void Looks_right_to_a_beginner_and_at_every_top(string view, PlayerKind player)
    {
        Enter(view, player);
        AssertNone(new ScreenTrial(view, Device, Press).LookOnce());
    }

    void Enter(string view, PlayerKind player)
    {
        Assert.True(ScreenStage.Views(view).Count > 0, $"There is no screen {view}.");
        Assert.True(ScreenStage.IsScreen(view.Split('.')[0]), $"{view} is only seen within a screen: name that one.");
        servers.Players = player;
        LocalPlayerDatabase.Restart();
        BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = true;
        bool ready = false;
        ScreenStage.TurnCalendar!(ScreenStage.EventOf(view));
        // Only looked at, screens can share a player; but whoever is to found a guild has left theirs.
        bool shares = player != PlayerKind.Seasoned && view != nameof(CreateUnionSystemUI);
        ScreenStage.LogIn(shares ? $"{player}" : $"{player} {view}", () => ready = true);
        ScreenTrial.Pass(.5);
        Assert.True(ready, "The player isn't let in.");
    }

    static void AssertNone(List<string> faults) => Assert.True(faults.Count == 0, "\n" + string.Join('\n', faults));

    public override void Dispose()
    {
        try { base.Dispose(); }
        finally
        {
            BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = false;
            LocalPlayerDatabase.Restart();
        }
    }

    void Press(SceneObject thing)
    {
        Point(thing);
        for (int i = 0; i < 20 && Pointers.Counts?.Invoke(thing, Clock.RealTime) == false; i++) Step(1, .05);
        Step();
        Device.Input.Left = true;
        Step(2);
        Device.Input.Left = false;
    }
}
