using System.Reflection;
using Engine;
using Game;

namespace Tests;

/// <summary>Opens one view of a screen as a player would, looks at it, presses its buttons, looks again, and closes it.</summary>
/// <param name="press">Presses an object with the mouse.</param>
sealed class ScreenTrial(string view, SilentDevice device, Action<SceneObject> press)
{
    /// <summary>Enough for all kinds of buttons. A state shares most of its buttons with the first look, and the rows of a list are alike.</summary>
    const int c_MostPresses = 80, c_MostPressesInState = 20, c_MostPressesOfRows = 3;

    const double c_Frame = .05, c_LongestOpening = 30;

    readonly List<string> m_Faults = [];
    readonly HashSet<int> m_Looked = [];
    readonly HashSet<string> m_Seen = [];
    SceneObject m_Screen;

    bool IsState => view.Contains('.');
    UILobbyElement? Element => m_Screen.Get<UILobbyElement>();
    bool IsOnTop => m_Screen is { Active: true } && (Element == null ? UILobby.Current?.Top == null : UILobby.Current?.Top == Element);

    /// <summary>What is wrong with it. Somebody must be logged in.</summary>
    public List<string> Run() => Try(() =>
    {
        Open();
        Look(m_Screen, "", overlays: IsState);
        if (IsOnTop && Element != null && !IsState) CoverAndReturn();
        if (Element != null) CloseAndListen();
        if (!ScreenStage.IsMadeUp(view)) PressEverything();
        if (Element != null) Close();
    });

    /// <summary>What is wrong at the first sight.</summary>
    public List<string> LookOnce() => Try(() =>
    {
        Open();
        Look(m_Screen, "", overlays: true);
    });

    List<string> Try(Action trial)
    {
        Log.Written += KeepWarning;
        try { trial(); }
        finally { Log.Written -= KeepWarning; }
        lock (m_Faults) return [.. m_Faults.Distinct()];
    }

    /// <summary>Time only passes while no server is being asked.</summary>
    public static void Pass(double seconds, double frame = c_Frame)
    {
        for (double passed = 0; passed < seconds; passed += frame)
        {
            Frames.Step(frame);
            Assert.True(SpinWait.SpinUntil(HasAllAnswers, TimeSpan.FromSeconds(30)), "The servers don't answer.");
        }
    }

    static bool HasAllAnswers()
    {
        if (ScreenStage.IsWaitingForServers) Frames.Step(0);
        return !ScreenStage.IsWaitingForServers;
    }

    /// <summary>Warnings tell of texts that can't be filled, pictures that are missing and requests that the servers have no rules for.</summary>
    void KeepWarning(LogLevel level, string text, string stack)
    {
        if (level == LogLevel.Warning) Add($"Warning: {text}");
    }

    void Add(string fault)
    {
        lock (m_Faults) m_Faults.Add(fault);
    }

    void Open()
    {
        ScreenStage stage = ScreenStage.Show(view, player: null);
        // What was open before may still have the player wait.
        for (double passed = 0; (stage.Screen == null || UILobby.Current?.m_WaitInst is { Owner.Active: true }) && passed < c_LongestOpening; passed += c_Frame)
            Pass(c_Frame);
        m_Screen = stage.Screen ?? throw new InvalidOperationException($"{view} doesn't open. In {Scenes.Active.Name}, {UILobby.Current?.Top?.Owner}\n{string.Join('\n', m_Faults)}");
    }

    void Look(SceneObject screen, string when, bool overlays)
    {
        if (!m_Looked.Add(Looks.Fingerprint(screen))) return;
        foreach (string fault in Looks.Faults(screen, device, static () => Pass(3 * c_Frame), overlays))
            if (m_Seen.Add(fault)) Add(fault + when);
    }

    /// <summary>What a press brought up is pressed first, so that each tab is tried before the next one hides it.</summary>
    void PressEverything()
    {
        Dictionary<string, int> firstSeen = [], pressesOfRows = [];
        HashSet<string> pressed = [];
        while (pressed.Count < (IsState ? c_MostPressesInState : c_MostPresses))
        {
            bool reopened = !IsOnTop;
            if (reopened) Open();
            List<Selectable> left = m_Screen.GetAllBelow<Selectable>().FindAll(thing => thing.IsInteractable
                && !pressed.Contains(Place(thing.Owner)) && pressesOfRows.GetValueOrDefault(thing.Owner.ToString()) < c_MostPressesOfRows);
            foreach (Selectable thing in left) firstSeen.TryAdd(Place(thing.Owner), pressed.Count);
            if (left.OrderByDescending(thing => firstSeen[Place(thing.Owner)]).FirstOrDefault(Looks.CanBePressed) is not { } next) return;

            string name = next.Owner.ToString();
            pressed.Add(Place(next.Owner));
            if (next is Button && next.Owner.GetAbove<ScrollRect>() != null) pressesOfRows[name] = pressesOfRows.GetValueOrDefault(name) + 1;
            press(next.Owner);
            Pass(.3);
            if (IsOnTop) Look(m_Screen, $", after a press on {name}", overlays: true);
            else if (UILobby.Current?.Top is UIPopup popup) Look(popup.Owner, $", after a press on {name}", overlays: true);
        }
    }

    /// <summary>Names an object by where it stands, so that it is known again when the screen was opened anew.</summary>
    string Place(SceneObject thing) => thing == m_Screen ? "" : $"{Place(thing.Parent!)}/{thing.SiblingIndex}";

    /// <summary>A notice or a gift may lead to another page at any time. A screen that is still there afterwards isn't an empty one.</summary>
    void CoverAndReturn()
    {
        int before = CountShown();
        UILobby.Current!.GoToPage(Templates.Find("ComingSoon")!.Get<UIPage>());
        Pass(.5);
        UILobby.Current.GoBack();
        Pass(1);
        if (m_Screen.Active && CountShown() < before / 2) Add($"After another page had covered it, {CountShown()} of {before} texts and buttons are left.");
    }

    int CountShown() => m_Screen.GetAllBelow<Text>().Count(static text => text.Value != "") + m_Screen.GetAllBelow<Selectable>().Count;

    void Close()
    {
        if (!IsOnTop) Open();
        UILobby lobby = UILobby.Current!;
        // A reward that waits there may have shown itself.
        if (!IsOnTop) lobby.GoBack();
        Element!.GoBack();
        Pass(.3);
        if (UILobby.HasUnsavedWork) lobby.CurrentPopup()?.Owner.Get<UIMessageBox>()?.OnConfirm();
        Pass(3, frame: .25);
        if (m_Screen.Active || lobby.Top?.Owner == m_Screen) Add("It doesn't close.");
        foreach ((Component owner, Action call) in TimedCalls.Waiting)
            if (IsOfScreen(owner)) Add($"Closed, but {call.Method.Name} of {owner} still ticks");
    }

    /// <summary>Neither time nor news of the player's data may make a closed screen ask the servers.</summary>
    void CloseAndListen()
    {
        Close();
        foreach (FieldInfo field in typeof(LocalPlayerDatabase).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            if (field.FieldType != typeof(Delegates.VoidCallback)) continue;
            foreach (Delegates.VoidCallback listener in Delegate.EnumerateInvocationList((Delegates.VoidCallback?)field.GetValue(null)))
            {
                if (listener.Target is not Component owner || !IsOfScreen(owner)) continue;
                int before = WebRequest.StartedCount;
                listener();
                Pass(3 * c_Frame);
                if (WebRequest.StartedCount != before) Add($"Closed, but {listener.Method.Name} of {owner} asks the servers at {field.Name}");
            }
        }
    }

    bool IsOfScreen(Component component) => component.Alive() && component.Owner.IsBelow(m_Screen);
}
