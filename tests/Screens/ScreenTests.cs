using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>
/// Opens each page and popup as a player does, looks at it at three shapes of the screen, presses its buttons and closes it.
/// New ones are found by themselves. An error in the log fails the test.
/// </summary>
public class ScreenTests : EngineTest, IClassFixture<ScreenTests.Servers>
{
    /// <summary>One for all screens, each of which has a player of its own.</summary>
    public sealed class Servers : IDisposable
    {
        readonly string m_Folder = Path.Combine(Path.GetTempPath(), $"snake-arena-servers-{Environment.ProcessId}");
        readonly BackendServer m_Server;

        public Servers()
        {
            m_Server = BackendServer.Start(m_Folder, showcase: true);
            GameServer.Address = m_Server.Address;
            ScreenStage.TurnCalendar = m_Server.TurnTo;
        }

        public void Dispose()
        {
            ScreenStage.TurnCalendar = null;
            m_Server.Dispose();
            if (Directory.Exists(m_Folder)) Directory.Delete(m_Folder, recursive: true);
        }
    }

    /// <summary>Enough for all kinds of buttons, and for a few rows of a long list.</summary>
    const int MostPresses = 60;

    public static IEnumerable<TheoryDataRow<string>> Screens
    {
        get
        {
            MainThread.Claim();
            new GameSettings().ReLoadLocalResources();
            GameContent.Register();
            return ScreenStage.Screens.Where(Wanted).Select(static name => new TheoryDataRow<string>(name));
        }
    }

    /// <summary>SCREENS is a list of names, or a part of all such as "2/4".</summary>
    static bool Wanted(string name, int index)
    {
        string? wanted = Environment.GetEnvironmentVariable("SCREENS");
        if (string.IsNullOrEmpty(wanted)) return true;
        string[] part = wanted.Split('/');
        return part.Length == 2 ? index % int.Parse(part[1]) == int.Parse(part[0]) - 1 : wanted.Split(' ').Contains(name);
    }

    [Theory]
    [MemberData(nameof(Screens))]
    public void Opens_looks_right_answers_and_closes(string name)
    {
        bool ready = false;
        ScreenStage.TurnCalendar!(ScreenStage.EventOf(name));
        ScreenStage.LogIn(name, () => ready = true);
        Step();
        Assert.True(ready);
        UILobby lobby = Stand(null);
        UILobbyElement template = Templates.Find(name)!.Get<UILobbyElement>()!;
        UILobbyElement screen = Open(lobby, template);
        Looks.AssertRight(screen.Owner, Device, static () => Step(3));

        HashSet<string> pressed = [];
        while (pressed.Count < MostPresses)
        {
            if (!IsTop(lobby, screen)) screen = Open(lobby = Stand(lobby), template);
            if (screen.Owner.GetAllBelow<Selectable>()
                .Find(thing => thing.IsInteractable && pressed.Add(Place(thing.Owner, screen.Owner))) is not { } next) break;
            Press(next);
        }

        if (!IsTop(lobby, screen)) screen = Open(lobby = Stand(lobby), template);
        screen.GoBack();
        Step(30);
        Assert.True(lobby.InHome && !screen.Owner.Active);
    }

    /// <summary>Time only passes while no server is being asked.</summary>
    static void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            EngineTest.Step();
            if (WebRequest.RunningCount > 0) StepUntil(static () => WebRequest.RunningCount == 0);
        }
    }

    /// <summary>Where the screen stands. Some buttons lead to another scene.</summary>
    static UILobby Stand(UILobby? before)
    {
        if (before.Alive()) return before;
        Scenes.Replace("Screens");
        return Templates.Make<UILobby>("Stage")!;
    }

    /// <summary>From home, whatever was open before.</summary>
    static UILobbyElement Open(UILobby lobby, UILobbyElement template)
    {
        lobby.GoHome(false);
        lobby.Open(template)?.Owner.Get<IExample>()?.ShowExample();
        Step(30);
        return lobby.Top!;
    }


    static bool IsTop(UILobby lobby, UILobbyElement screen) => screen.Alive() && lobby.Top == screen;

    /// <summary>Names an object by where it stands, so that it is known again when the screen was opened anew.</summary>
    static string Place(SceneObject thing, SceneObject screen) => thing == screen ? "" : $"{Place(thing.Parent!, screen)}/{thing.SiblingIndex}";

    void Press(Selectable thing)
    {
        Point(thing.Owner);
        Step(2);
        Device.Input.Left = true;
        Step(2);
        Device.Input.Left = false;
        Step(10);
    }
}
