using System.Diagnostics;
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests that play the game as it is, with the mouse and against the servers in miniature.</summary>
public abstract class PlayingTest : GameTest
{
    const double c_Frame = 1 / 60.0;
    static readonly TimeSpan s_LongestAnswer = TimeSpan.FromSeconds(30), s_LongestNews = TimeSpan.FromSeconds(10);

    /// <summary>An error without a row in the table opens no box.</summary>
    const int c_MereTip = 99999;

    readonly Scenario m_Scenario;

    protected BackendServer Servers { get; private set; }

    /// <summary>Without a scenario the player is a seasoned one.</summary>
    protected PlayingTest(Scenario? scenario = null) => Servers = TurnOn(m_Scenario = scenario ?? new Scenario());

    /// <summary>Ends the game with its servers and starts them again. Only what was stored is left.</summary>
    protected void Restart(Scenario? scenario = null, Action? whileOff = null)
    {
        RestartGame(() =>
        {
            Servers.Dispose();
            whileOff?.Invoke();
        });
        Servers = TurnOn(scenario ?? m_Scenario);
    }

    /// <summary>Ends the game and starts it again, while the servers run on.</summary>
    protected void RestartGame(Action? whileOff = null)
    {
        Application.Quit();
        DateTime now = Clock.Utc();
        whileOff?.Invoke();
        Frames.Reset();
        Date = now;
        LocalPlayerDatabase.Restart();
        TurnOnGame(m_Scenario);
    }

    static void TurnOnGame(Scenario scenario)
    {
        RestartAdapter();
        VirtualUniqueDeviceID.Forget();
        GameMessageRoute.Clear();
        LoginController.errorReloadCount = 0;
        SimulatedPhone.TurnOn(scenario.Channel);
    }

    BackendServer TurnOn(Scenario scenario)
    {
        TurnOnGame(scenario);
        BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = true;
        BackendServer servers = BackendServer.Start(Files.Home, scenario: scenario);
        GameServer.Address = servers.Address;
        return servers;
    }

    public override void Dispose()
    {
        Servers.Dispose();
        NativeBridge.Phone = null;
        VArizaToDll.Init();
        RestartAdapter();
        BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = false;
        base.Dispose();
    }

    protected static uint MyID => LocalDataCenter.MyRoleID;

    /// <summary>
    /// The player as the servers have them, to be looked at: <see cref="ChangeAccount"/> changes them. Their transaction, which may run just then on
    /// its own thread, hears nothing of it.
    /// </summary>
    private protected Account Me => Servers.World.Players.Single(static player => player.roleID == MyID);

    protected static int Gold => LocalPlayerDatabase.PlayerInfo!.gold;
    protected static int Diamonds => LocalPlayerDatabase.PlayerInfo!.diamonds;

    protected static UILobby Lobby => UILobby.Current!;

    /// <summary>What the open message box says.</summary>
    protected static string? Message => UILobby.Current?.CurrentPopup()?.Owner.Get<UIMessageBox>()?.m_Message.Value;

    /// <summary>Who was led home before they could see what they have won reads of all of it there, in one line or several, and no page opens.</summary>
    protected void UntilToldAtHome(params IEnumerable<int> items)
    {
        HashSet<string> lines = [];
        Until("it is told in a line", () =>
        {
            if (Lobby.Top == null && Tip is { } line && line.StartsWith("得到了")) lines.Add(line);
            return lines.Count > 0 && items.All(item => lines.Any(line => line.Contains(LocalResources.DropItemTable.Get(item).Name)));
        }, 10);
    }

    /// <summary>What the newest tip says.</summary>
    protected static string? Tip => Lobby.m_TipsBox?.m_Items.Find(static item => item.Alive())?.GetBelow<Text>()?.Value;

    /// <summary>Plays on until something is so. Time only passes while no server is being asked; how long the machine takes to play doesn't matter.</summary>
    protected void Until(string what, Func<bool> so, double seconds = 30, double frame = c_Frame)
    {
        double end = Clock.RealTime + seconds;
        Stopwatch answer = Stopwatch.StartNew();
        while (!so())
        {
            // What the servers send unasked comes to a thread that a busy machine lets wait, so the end of the time is no end yet.
            bool isOver = Clock.RealTime >= end, asks = ScreenStage.IsWaitingForServers, waits = isOver || asks;
            if (waits) Thread.Yield();
            else answer.Restart();
            Frames.Step(waits ? 0 : frame);
            string? late = !waits || answer.Elapsed < (asks ? s_LongestAnswer : s_LongestNews) ? null
                : asks ? "The servers don't answer" : $"Not within {seconds} s";
            Assert.True(late == null, $"{late}: {what}. In {Scenes.Active.Name}, {Lobby?.Top?.Owner} {Message}\n{string.Join('\n', Errors)}");
        }
    }

    /// <param name="frame">Seconds. With long ones, which lobby and servers bear but no match, minutes pass soon.</param>
    protected void Wait(double seconds, double frame = c_Frame)
    {
        double end = Clock.RealTime + seconds;
        Until("time passes", () => Clock.RealTime >= end, seconds + 1, frame);
    }

    /// <summary>Waits until something is on top and has had its answers.</summary>
    protected T Top<T>(double seconds = 30) where T : Component
    {
        Until($"{typeof(T).Name} is on top", static () => UILobby.Current?.Top?.Owner.GetBelow<T>() != null && !ScreenStage.IsWaitingForServers, seconds);
        return Lobby.Top!.Owner.GetBelow<T>()!;
    }

    protected void UntilLobby(double seconds = 30) => Until("the lobby is open", static () => Scenes.Active.Name == UILobby.LobbyName, seconds);

    /// <summary>Runs a match's own snake into the edge of the arena.</summary>
    protected void Die(InGameScene scene, Action? meanwhile = null)
    {
        PlayerController player = PlayerController.Inst!;
        Vector3 head = player.SlitherBody.m_Head!.Position;
        player.SetTargetDirection(Vector2.Normalize(new Vector2(head.X, head.Y) - scene.Center));
        Until("the snake has died", () =>
        {
            meanwhile?.Invoke();
            return player.SlitherBody.Dead;
        }, 60);
    }

    /// <summary>From the first scene on, which brings the lobby's news and the way into matches.</summary>
    protected void StartGame()
    {
        Scenes.Replace(IntroUI.SceneName);
        Agree();
        UntilLobby();
    }

    /// <summary>The same, until the servers know where to send what others do to the player.</summary>
    protected void StartGameWithNews()
    {
        StartGame();
        Until("news finds the lobby", () => Servers.World.Pushes.Reaches(MyID));
    }

    /// <summary>The player comes in, and no scene is opened.</summary>
    protected void LogIn()
    {
        bool ready = false;
        ScreenStage.LogIn("lobby", () => ready = true);
        Until("the player is in", () => ready);
    }

    /// <summary>Straight into the lobby, without the scenes before it.</summary>
    protected void EnterLobby()
    {
        if (LocalPlayerDatabase.LoginInfo == null)
        {
            LogIn();
            // The lobby would tell a season's end first.
            LocalPlayerDatabase.GradeSummaryInfo = null;
        }
        Scenes.Replace(UILobby.LobbyName);
        Until("the home is there", () => GameLobbyUI.Inst?.mLobbyHome != null && StartGameUI.Inst != null);
        Wait(1);
    }

    /// <summary>Has the servers do or answer something as if the player had asked.</summary>
    private protected T OnServers<T>(Func<World, T> ask) => Servers.World.Change(() =>
    {
        Servers.World.Me = Servers.World.Account(MyID)!;
        return ask(Servers.World);
    });

    private protected void OnServers(Action<World> change) => OnServers(world =>
    {
        change(world);
        return 0;
    });

    /// <summary>Changes what the servers know of the player; the client hears of it when it asks next.</summary>
    private protected void ChangeAccount(Action<Account> change) => OnServers(world =>
    {
        change(world.Me);
        world.Me.Refresh(world);
    });

    /// <summary>Somebody else who is logged in, at a client without screens.</summary>
    protected sealed class Other(HttpResponseLogin login)
    {
        public uint ID => login.roleID;
        public string Key => login.authKey;

        /// <summary>To the room or match that they have entered.</summary>
        public BareLink Link { get; set; } = null!;

        /// <summary>How they come into their match.</summary>
        public HttpResponseStartGame Start { get; set; } = null!;
    }

    /// <summary>All of them.</summary>
    protected List<Other> Others { get; } = [];

    /// <summary>Another real player comes in, who has what the scenario gives to everybody.</summary>
    protected Other LogIn(string name)
    {
        Others.Add(new Other(Json.Read<HttpResponseLogin>(Servers.World.Answer(new HttpRequestLogin { openID = name }))!));
        return Others[^1];
    }

    protected T Ask<T>(Other player, HttpRequestCommon<T> request) where T : HttpResponseBase, new() => AskAs(player.ID, request);

    /// <summary>Another real player on the same servers, who is new and not there.</summary>
    protected uint AddPlayer(string name = "another") => Servers.World.Change(() =>
    {
        Account other = Servers.World.AddAccount(name);
        (other.key, other.info.publicInfo.name) = ("key", name);
        return other.roleID;
    });

    /// <summary>Sends a request in the name of any player on the servers.</summary>
    protected T AskAs<T>(uint roleID, HttpRequestCommon<T> request) where T : HttpResponseBase, new()
    {
        (request.roleID, request.authKey) = (roleID, Servers.World.Players.Single(player => player.roleID == roleID).key);
        return Json.Read<T>(Servers.World.Answer(request))!;
    }

    /// <summary>The servers refuse a message from now on, with an error that opens no box.</summary>
    protected void Refuse(int message) => Servers.Faults[message] = new Fault(FaultKind.Refuse, Code: c_MereTip);

    /// <summary>Confirms the phone's payment dialog, and waits until the servers have told of the delivery.</summary>
    protected void Pay()
    {
        Press("PhonePay");
        Until("the payment is made", static () => PaymentUtility.Querying);
        Until("the delivery is awaited no more", static () => !PaymentUtility.Querying);
    }

    /// <summary>Sits through the phone's advert; only the games of some shops have one, such as that of <c>Scenario.Channel</c> "MI".</summary>
    protected void WatchAdvert() => Press("PhoneReward");

    /// <summary>Has the card of the result that is shown photographed, and comes back to it.</summary>
    protected void ShareResult()
    {
        Press("ShareButton", Lobby.CurrentPage()!.Owner);
        Until("the card was photographed", static () => UILobby.Current!.Top!.Owner.Get<SharePreviewUI>() is { m_ShareButton.Interactable: true });
        Assert.NotEmpty(SharePreviewInfo.Current!.m_TitleText.Value);
        Lobby.GoBack();
        Wait(.5);
    }

    /// <summary>What new players are asked.</summary>
    protected void Agree()
    {
        Press("Agree");
        Press("Next");
    }

    /// <summary>Presses what is shown under this name, anywhere or inside something.</summary>
    protected void Press(string name, SceneObject? inside = null)
    {
        SceneObject? thing = null;
        Until($"{name} can be pressed", () => (thing = inside == null ? Scenes.Find(name) : inside.FindBelow(name)) is { Active: true }
            && thing.Get<Selectable>() is { IsInteractable: true });
        // What is just coming in moves.
        Wait(.45);
        // A press does nothing while a request is out, so none may be out, and no timer may start one under the finger. What an answer has brought is seen
        // first.
        double calm = Clock.RealTime;
        Until("nothing waits, and who pays or answers has read what for", () =>
        {
            if (ScreenStage.IsWaitingForServers || UILobby.Current?.m_WaitInst is { Owner.Active: true }) calm = Clock.RealTime + .15;
            return Clock.RealTime >= calm && Pointers.Counts?.Invoke(thing!, Clock.RealTime) != false;
        });
        Press(thing!, frame: 0);
        StepUnanswered(c_Frame);
    }

    protected void Press(SceneObject thing)
    {
        Point(thing);
        Step(1, c_Frame);
        Until($"{thing.Name} takes a press", () => Pointers.Counts?.Invoke(thing, Clock.RealTime) != false);
        PressAtOnce(thing);
    }

    protected void PressAtOnce(SceneObject thing) => Press(thing, c_Frame);

    protected void Type(Key key)
    {
        Device.Input.Keys.Add(key);
        Step(2);
        Device.Input.Keys.Remove(key);
        Step();
    }

    void Press(SceneObject thing, double frame)
    {
        Point(thing);
        Step(2, frame);
        Device.Input.Left = true;
        Step(2, frame);
        Device.Input.Left = false;
        StepUnanswered(frame);
    }

    /// <summary>No answer is so fast that a press has it before the next frames, on whatever machine.</summary>
    static void StepUnanswered(double frame)
    {
        WebRequest.Paused = true;
        Step(2, frame);
        WebRequest.Paused = false;
    }
}
