using System.Text.Json;
using Backend;
using Engine;
using Game;

namespace Tests;

// What comes of one press, to its end.
public partial class RestlessTests
{
    /// <summary>Seconds: for who reads what has come up, for nothing more to come, and for shows that play on the page itself.</summary>
    const double c_Reading = 2.5, c_Calm = 1.5, c_LongestShow = 9, c_Longest = 60;

    sealed record Course(Dictionary<int, int> Gained, Dictionary<int, int> Spent, HashSet<string> Changes, Witness Witness, List<string> Left)
    {
        public bool HasTab { get; init; }
        public bool HasArrow { get; init; }

        /// <summary>On the button that was pressed a double click means two.</summary>
        public bool CountsEach { get; init; }
        public IEnumerable<string> Screens => Witness.Screens;
        public IEnumerable<int> Untold => Gained.Keys.Where(item => !Witness.Knows(item));
        public bool IsPrizeOrPrice => Gained.Count + Spent.Count > 0;

        /// <summary>Something was sent, chosen or recorded.</summary>
        public bool HasTold => Changes.Contains(nameof(Account.answered));
    }

    /// <summary>Refused requests, above all: their first line names the answer.</summary>
    readonly HashSet<string> m_Warnings = [];

    Witness m_Witness = null!;

    /// <summary>Makes these presses, leaves so many seconds after the last one, and then reads all that still comes. Null where one can't be made.</summary>
    Course? Run(Target[] deed, Way way, double moment = 0)
    {
        Enter();
        if (!Follow(deed[..^1]) || Reach(deed[^1]) is not { } button) return null;
        SceneObject? origin = UILobby.Current?.Top?.Owner;
        Holdings before = new(Save);
        m_Witness = new();
        m_Warnings.Clear();
        bool countsEach = button.Get<QuickButton>() != null || button.Get<CountingButton>() != null;
        Click(button);
        if (way != Way.HomeUnanswered) Watch(.1);
        if (way == Way.PressTwice)
        {
            Watch(.2);
            ClickHere();
        }
        (bool hasTab, bool hasArrow) = (OtherTab() != null, Arrow() != null);
        Watch(moment - .1);
        Leave(way);
        ReadOn(origin, before, way == Way.PressTwice ? deed : null);
        Holdings after = new(Save);
        if (UILobby.Current is { } lobby && (lobby.Top == null || lobby.Top.Owner == origin)) lobby.GoHome(false);
        return new(after.MoreThan(before), before.MoreThan(after), [.. after.ChangesSince(before)], m_Witness, [.. LeftOver(), .. m_Warnings]) { HasTab = hasTab, HasArrow = hasArrow, CountsEach = countsEach };
    }

    void KeepWarning(LogLevel level, string text, string stack)
    {
        if (level != LogLevel.Warning) return;
        lock (m_Warnings) m_Warnings.Add($"the log says {text.Split('\n')[0]}");
    }

    void Watch(double seconds)
    {
        for (double passed = 0; passed < seconds - .001; passed += 2 * c_Frame)
        {
            Pass(2 * c_Frame);
            m_Witness.Look();
        }
    }

    void Leave(Way way)
    {
        switch (way)
        {
            case Way.Escape: PressEscape(); break;
            case Way.EscapeTwice:
                PressEscape();
                Watch(.2);
                PressEscape();
                break;
            case Way.Home or Way.HomeUnanswered: UILobby.Current?.GoHome(false); break;
            case Way.Arrow when Arrow() is { } arrow: Click(arrow); break;
            case Way.Tab when OtherTab() is { } tab:
                Click(tab);
                Watch(.3);
                PressEscape();
                break;
        }
    }

    void PressEscape() => Type(Key.Escape);

    static SceneObject? OtherTab() => UILobby.Current?.Top?.Owner.GetAllBelow<UITabButton>().Find(static tab => CanBePressed(tab.Owner))?.Owner;

    /// <summary>The arrow, the cross, or the answer that leads back.</summary>
    static SceneObject? Arrow() => UILobby.Current?.Top?.Owner.GetAllBelow<BackKeyButton>().Select(static way => way.Owner.GetAbove<Button>())
        .Append(UILobby.Current.m_ButtonBack?.GetBelow<Button>()).FirstOrDefault(static button => button != null && Looks.CanBePressed(button))?.Owner;

    static bool CanBePressed(SceneObject thing) => thing.Get<Selectable>() is { } button && Looks.CanBePressed(button);

    /// <summary>Reads and answers what comes up, until all that was won is known and nothing more comes.</summary>
    /// <param name="origin">Where it began.</param>
    /// <param name="before">What the player had then.</param>
    /// <param name="twice">What led here, for who presses each answer once more.</param>
    void ReadOn(SceneObject? origin, Holdings before, Target[]? twice)
    {
        UILobbyElement? top = UILobby.Current?.Top;
        double since = Clock.RealTime;
        for (double end = since + c_Longest; Clock.RealTime < end;)
        {
            Watch(.2);
            if (UILobby.Current?.Top is var now && now != top) (top, since) = (now, Clock.RealTime);
            double rest = Clock.RealTime - since;
            if (now == null || now.Owner == origin)
            {
                if (rest > c_LongestShow || rest > c_Calm && new Holdings(Save).MoreThan(before).Keys.All(m_Witness.Knows)) return;
                continue;
            }
            if (rest < c_Reading) continue;
            // Whoever taps through a show doesn't read each time anew.
            since = Clock.RealTime - c_Reading + .5;
            if (Answer(now.Owner) is not { } answer)
            {
                PressEscape();
                continue;
            }
            if (!Pointers.Counts!(answer, Clock.RealTime)) continue;
            Click(answer);
            if (twice == null) continue;
            Watch(.6);
            string save = Save, meets = Under()?.Name ?? "nothing";
            HashSet<string?> known = [.. m_Witness.Screens, origin?.Name];
            bool isAbroad = UILobby.Current?.Top != null && UILobby.Current.Top.Owner == origin;
            ClickHere();
            Watch(.6);
            string fault = $"{m_View}: {Write(twice)} > {answer.Name}, pressed once more after 0.6 s, meets {meets}: ";
            if (HasDone(ref save, out string cost) && cost != "") m_Faults.Add($"{fault}{cost} paid");
            if (UILobby.Current?.Top is UIPage { Owner.Name: var page } && !known.Contains(page)) m_Faults.Add($"{fault}leads away, to {page}");
            if (UILobby.Current?.Top == null && isAbroad) m_Faults.Add($"{fault}leads home");
        }
    }

    /// <summary>The button that leads on, or all of a page that wants a tap.</summary>
    static SceneObject? Answer(SceneObject screen) => UILobby.Current!.EnterButton?.Owner
        ?? screen.GetAllBelow<Button>().Find(button => (button.Owner.Name.Contains("OK") || button.Owner.Size.X >= screen.Size.X * .8f) && Looks.CanBePressed(button))?.Owner;

    /// <summary>What goes on although all screens are closed.</summary>
    IEnumerable<string> LeftOver()
    {
        UILobby lobby = UILobby.Current!;
        Pass(1);
        if (lobby.Top != null) yield return $"{lobby.Top.Owner.Name} stays open";
        else if (lobby.m_DimmerInst is { Active: true }) yield return "the lobby stays dark";
        foreach (string noise in Noises()) yield return noise;
        using JsonDocument shown = JsonDocument.Parse(Json.Write(LocalPlayerDatabase.PlayerInfo!)), kept = JsonDocument.Parse(Json.Write(Me.info));
        foreach (string field in Differences(shown.RootElement, kept.RootElement)) yield return $"{field} isn't what the servers keep";
    }

    static IEnumerable<string> Differences(JsonElement shown, JsonElement kept, string name = "the player") =>
        shown.ValueKind == JsonValueKind.Object && kept.ValueKind == JsonValueKind.Object
            ? kept.EnumerateObject().SelectMany(field => Differences(shown.GetProperty(field.Name), field.Value, field.Name))
            : shown.GetRawText() == kept.GetRawText() ? [] : [name];

    /// <summary>What never ends by itself: timers of closed screens, looped sounds, open microphones.</summary>
    static IEnumerable<string> Noises()
    {
        foreach ((Component owner, Action call) in TimedCalls.Waiting)
            if (owner.Alive() && owner.Owner.GetAbove<UILobbyElement>() is { Owner.ActiveSelf: false }) yield return $"{call.Method.Name} of {owner} still ticks";
        foreach (SoundSource source in Scenes.GetAll<SoundSource>())
            if (source is { Playing: true, Loop: true, Owner.Name: not "BGM" }) yield return $"{source.Sound?.Name} is still heard";
        foreach (SoundInput input in Scenes.GetAll<SoundInput>())
            if (input.Recording) yield return $"{input.Owner} still records";
    }

    void Click(SceneObject thing)
    {
        Point(thing);
        Step();
        ClickHere();
    }

    void ClickHere()
    {
        Device.Input.Left = true;
        Step();
        Device.Input.Left = false;
        Step();
    }
}
