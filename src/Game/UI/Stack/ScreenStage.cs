using System.Collections;
using GameMessages;

namespace Game;

/// <summary>
/// Shows one screen alone: a page or popup as the stack opens it, a panel of the HUD over a match, the home in its lobby, anything else as it is.
/// A view is a template's name, or that and one of its states, as in "MailUI.empty".
/// </summary>
public sealed class ScreenStage : Component
{
    const string SceneName = "Stage";

    /// <summary>Long enough for a screen's first requests to leave. Tests and pictures let no time pass until those are answered.</summary>
    const float c_OpeningSeconds = .5f;

    /// <summary>Turns the servers' calendar to an event, or back; null where they aren't the game's own.</summary>
    public static Action<string?>? TurnCalendar { get; set; }

    /// <summary>Null until it is open and in its state.</summary>
    public SceneObject? Screen { get; private set; }

    /// <summary>While this holds, tests and pictures run frames that take no time.</summary>
    public static bool IsWaitingForServers => WebRequest.RunningCount + LightNet.LightStreamClient.ConnectingCount > 0;

    /// <summary>The templates that are pages or popups.</summary>
    public static List<string> Screens =>
        [.. Templates.Names.Order(StringComparer.Ordinal).ToList().Where(static name => Templates.Find(name)?.Get<UILobbyElement>() != null)];

    /// <summary>Whether a template is meant to be seen alone.</summary>
    public static bool IsScreen(string name) =>
        Templates.Find(name) is { } template && (template.Get<UILobbyElement>() != null || template.Get<IExample>() != null || HallModule(name) != null);

    /// <summary>A template and each of its states, or the one state that is named. Empty where there is no such thing.</summary>
    public static List<string> Views(string view)
    {
        (string name, string? state) = Split(view);
        if (!Templates.Has(name)) return [];
        List<string> views = [name, .. StatesOf(Templates.Find(name)).Select(each => $"{name}.{each.Name}")];
        return state == null ? views : views.FindAll(each => each == view);
    }

    /// <summary>Lets a player in, as the start of the game does.</summary>
    public static void LogIn(string player, VoidCallback ready)
    {
        AndroidSDKAdapter.Instance?.Initialize();
        AdSDKManager.Inst.Initialize();
        GameHttpManager servers = GameHttpManager.Inst ?? new SceneObject("Servers", Scenes.Kept.Root).Add<GameHttpManager>();
        servers.URL = GameServer.Address + "/route";
        LocalPlayerDatabase.DoTouristLogin(player, ready);
    }

    /// <summary>Begins to show a view in place of everything else.</summary>
    /// <param name="player">Who is logged in first; null keeps the player who is.</param>
    public static ScreenStage Show(string view, string? player)
    {
        ScreenStage stage = new SceneObject(SceneName, Scenes.Kept.Root).Add<ScreenStage>();
        TurnCalendar?.Invoke(EventOf(view));
        if (player == null) LocalPlayerDatabase.RefreshSettings(() => stage.StartRoutine(stage.Showing(view)));
        else LogIn(player, () => stage.StartRoutine(stage.Showing(view)));
        return stage;
    }

    /// <summary>The event that a view needs running, if any.</summary>
    public static string? EventOf(string view)
    {
        (string name, string? state) = Split(view);
        SceneObject? template = Templates.Find(name);
        return StatesOf(template).FirstOrDefault(each => each.Name == state).Event ?? template?.Get<IExample>()?.Event
            ?? LocalResources.ResourcePrefabs.Find(row => row.Name == name)?.ModuleType.ToString();
    }

    /// <summary>The match over which a panel of the HUD is shown; null for any other view.</summary>
    public static string? MatchOf(string view) => Templates.Find(Split(view).Template)?.Get<IHudExample>()?.Match;

    /// <summary>A view whose data is made up, or whose buttons write files, is only to be looked at.</summary>
    public static bool IsMadeUp(string view) => Split(view) is var (name, state)
        && (Templates.Find(name)?.Get<DeskTool>() != null || StatesOf(Templates.Find(name)).Any(each => each.Name == state && each.MadeUp));

    IEnumerator Showing(string view)
    {
        (string name, string? state) = Split(view);
        SceneObject template = Templates.Find(name)!;
        SceneObject screen;
        if (template.Get<LobbyHomeManager>() != null)
        {
            GoToLobby();
            // The button that starts a match comes last.
            while (LobbyHomeManager.Inst == null || StartGameUI.Inst == null) yield return null;
            screen = LobbyHomeManager.Inst.Owner;
        }
        else if (template.Get<IHudExample>() is { } panel)
        {
            if (InGameScene.Inst == null) MatchStage.Enter(panel.Match);
            while (Scenes.Find("Hud")?.GetBelow<InGameNameUI>() == null) yield return null;
            yield return Wait.RealSeconds(c_OpeningSeconds);
            screen = FindOrAddToHud(template);
        }
        else screen = Open(HallModule(name) == null ? template : Templates.Find(nameof(ActivityLobby))!);
        SceneObject example = HallModule(name) is { } module ? OpenTab(screen.Get<ActivityLobby>()!, module) : screen;
        example.Get<IExample>()?.ShowExample();
        yield return Wait.RealSeconds(c_OpeningSeconds);
        if (state != null)
        {
            StatesOf(example).First(each => each.Name == state).Show();
            yield return Wait.RealSeconds(c_OpeningSeconds);
        }
        Screen = screen;
        Owner.Destroy();
    }

    static void GoToLobby()
    {
        if (Scenes.Active.Name == UILobby.LobbyName) UILobby.Current!.GoHome(false);
        else Scenes.Replace(UILobby.LobbyName);
    }

    static SceneObject Open(SceneObject template)
    {
        // A page that is opened again finds the stack as it left it, as in the game.
        UILobbyElement? element = template.Get<UILobbyElement>();
        if (element != null && Scenes.Active.Name == SceneName && UILobby.Current is { } standing)
        {
            standing.GoHome(false);
            return standing.Open(element)!.Owner;
        }

        Scenes.Replace(SceneName);
        if (template.GetBelow<Canvas>(inactiveToo: true) != null) return template.Copy();
        UILobby lobby = Templates.Make<UILobby>(SceneName)!;
        // Some pages let the lobby's backgrounds show through.
        if (element is UIPage { m_Mode: UIPage.Mode.FullScreenNoBackground }) Templates.Make("Backgrounds", lobby.Owner)!.SiblingIndex = 0;
        if (element != null) return lobby.Open(element)!.Owner;
        SceneObject screen = template.Copy(lobby.m_PopupContainer);
        screen.SetActive(true);
        return screen;
    }

    /// <summary>A page of the event hall is shown there, beside the tabs.</summary>
    static OpenModuleType? HallModule(string name) => LocalResources.ResourcePrefabs.Find(row => row.IsActivityLobbyChild && row.Name == name)?.ModuleType;

    static SceneObject OpenTab(ActivityLobby hall, OpenModuleType module)
    {
        hall.GoToPage(module, 0, "");
        return hall.SelectedTab?.m_Page ?? throw new InvalidOperationException($"The hall has no page for {module}.");
    }

    static SceneObject FindOrAddToHud(SceneObject template)
    {
        SceneObject hud = Scenes.Find("Hud")!.GetBelow<InGameNameUI>()!.Owner.Parent!;
        SceneObject panel = hud.FindBelow(template.Name) ?? template.Copy(hud);
        panel.SetActive(true);
        return panel;
    }

    static IEnumerable<ExampleState> StatesOf(SceneObject? screen) => screen?.Get<IExample>()?.States ?? [];

    static (string Template, string? State) Split(string view) => view.Split('.', 2) is [string name, string state] ? (name, state) : (view, null);
}
