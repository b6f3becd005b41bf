using System.Globalization;
using Backend;
using Engine;
using Game;

namespace Tests;

// Finding what brings or costs something.
public partial class RestlessTests
{
    const int c_MostPresses = 60, c_MostOfAKind = 2, c_Depth = 4;

    const double c_LongestPause = .7;

    /// <summary>Seconds between two presses on the same spot.</summary>
    static readonly double[] s_Pauses = [.35, c_LongestPause];

    /// <summary>What was found below a button already.</summary>
    static readonly HashSet<string> s_Met = [];

    readonly Dictionary<string, int> m_Pressed = [];

    /// <summary>A button, by its place on the screen that is on top.</summary>
    sealed record Target(string Screen, string Place, string Name);

    /// <summary>All presses, with those that lead there, that bring or cost something.</summary>
    List<Target[]> Explore()
    {
        List<Target[]> deeds = [];
        Queue<Target[]> open = new([[]]);
        HashSet<string> looks = [Look()];
        string? origin = Shown?.Name;
        // Where the player is; null after anything that has changed the screen.
        Target[]? at = [];
        string save = Save;
        // The way there has changed something on the servers, which the next way is not to find.
        bool isChanged = false;
        for (int presses = 0; open.TryDequeue(out Target[]? path);)
        {
            if (!GoTo(path)) continue;
            foreach (Target target in Targets())
            {
                string kind = $"{target.Screen} {target.Name}";
                if (presses >= c_MostPresses || m_Pressed.GetValueOrDefault(kind) >= c_MostOfAKind
                    || !GoTo(path) || Reach(target) is not { } button) continue;
                presses++;
                m_Pressed[kind] = m_Pressed.GetValueOrDefault(kind) + 1;
                string look = Look();
                int asked = WebRequest.StartedCount;
                Target[] way = [.. path, target];
                bool isRead = MustBeRead(button);
                Click(button);
                Pass(.3);
                (string cost, bool hasTold) = ("", false);
                if (WebRequest.StartedCount != asked && HasDone(ref save, out cost, out hasTold))
                {
                    if (cost != "" && !isRead) m_Faults.Add($"{m_View}: {Write(way)} takes {cost}, but can be pressed unread: see PriceTag");
                    deeds.Add(way);
                    Restore();
                    continue;
                }
                if (hasTold) deeds.Add(way);
                if (Look() != look || Noises().Any()) LookFurther(way, button);
                if (hasTold) Restore();
            }
        }
        return deeds;

        bool GoTo(Target[] path)
        {
            if (at != null && at.SequenceEqual(path)) return true;
            if (at == null) GoAway(path);
            if (IsInLobby && !isChanged) Open();
            else Enter();
            at = path;
            isChanged = deeds.Exists(deed => path.Take(deed.Length).SequenceEqual(deed));
            bool isThere = Follow(path);
            save = Save;
            return isThere;
        }

        void LookFurther(Target[] way, SceneObject button)
        {
            at = null;
            if (IsOtherDoor(way) is { } first)
            {
                VisitAnother(first, way);
                return;
            }
            if (way.Length < c_Depth && (UILobby.Current?.Top is UIPopup && !IsHome(m_View) || Shown?.Name == origin) && looks.Add(Look())) open.Enqueue(way);
            if (Under() is { } other && other != button && s_Met.Add($"{way[^1].Name} {other}")) PressTwice(way);
        }

        void Restore()
        {
            Enter();
            (at, save, isChanged) = ([], Save, false);
        }

        void PressTwice(Target[] way)
        {
            foreach (double pause in s_Pauses)
            {
                if (!GoTo(way[..^1]) || !Press(way[^1], pause, out string cost, out string meets) || cost == "") continue;
                // Sure is only what follows from the beginning, and not from the first press alone.
                Restore();
                bool isSure = Follow(way[..^1]) && Press(way[^1], pause, out cost, out meets) && cost != "";
                Restore();
                bool isDeed = isSure && Follow(way[..^1]) && Press(way[^1], null, out _, out _);
                Restore();
                if (isDeed) deeds.Add(way);
                else if (isSure) m_Faults.Add($"{m_View}: {Write(way)}, pressed once more after {pause} s, meets {meets}: {cost} paid");
                if (isDeed) return;
            }
        }

        // False when nothing was gained or spent.
        bool Press(Target target, double? pause, out string cost, out string meets)
        {
            (cost, meets, at) = ("", "nothing", null);
            if (Reach(target) is not { } button) return false;
            Click(button);
            Pass(pause ?? c_LongestPause);
            if (pause != null)
            {
                meets = Under()?.Name ?? meets;
                ClickHere();
            }
            Pass(.6);
            return HasDone(ref save, out cost);
        }
    }

    /// <summary>Goes home as a player does, and hears whether all is quiet there.</summary>
    void GoAway(Target[] path)
    {
        for (int i = 0; i < 5 && UILobby.Current?.Top != null; i++)
        {
            if (i % 2 == 1 && Arrow() is { } arrow) Click(arrow);
            else PressEscape();
            Pass(.3);
        }
        if (UILobby.Current is not { Top: null } || !Noises().Any()) return;
        // What only ends an effect does so soon.
        ScreenTrial.Pass(3, .25);
        foreach (string noise in Noises()) m_Faults.Add($"{m_View}: {Write(path)} and one more press, then back home: {noise}");
    }

    static bool MustBeRead(SceneObject button) => button.Get<QuickButton>() != null || UILobby.Current!.MustBeRead(button);

    /// <summary>Whether the player has gained or spent something since that save, which becomes the present one.</summary>
    bool HasDone(ref string save, out string cost) => HasDone(ref save, out cost, out _);

    /// <param name="hasTold">The servers keep something else than before.</param>
    bool HasDone(ref string save, out string cost, out bool hasTold)
    {
        (cost, hasTold) = ("", false);
        string before = save;
        save = Save;
        if (before == save) return false;
        Holdings had = new(before), has = new(save);
        hasTold = has.ChangesSince(had).Contains(nameof(Account.answered));
        Dictionary<int, int> spent = had.MoreThan(has);
        cost = has.HasPaidSince(had) ? "real money" : Write(spent);
        return cost != "" || has.MoreThan(had).Count > 0;
    }

    List<Target> Targets() => Shown is not { } screen ? []
        : [.. screen.GetAllBelow<Selectable>().Where(static thing => thing is Button or Toggle && !LeadsAway(thing.Owner) && Looks.CanBePressed(thing))
            .Select(thing => new Target(screen.Name, Place(thing.Owner, screen), thing.Owner.Name))];

    /// <summary>Back, to a player, or to an item's preview, which are screens of their own.</summary>
    static bool LeadsAway(SceneObject thing) =>
        thing.Get<BackKeyButton>() != null || thing.Get<PlayerSpaceButton>() != null || thing.Get<ItemPreviewButton>() != null;

    static string Place(SceneObject thing, SceneObject screen) => thing == screen ? "" : $"{Place(thing.Parent!, screen)}/{thing.SiblingIndex}";

    SceneObject? Find(Target target)
    {
        SceneObject? at = Shown;
        if (at?.Name != target.Screen) return null;
        foreach (string index in target.Place.Split('/', StringSplitOptions.RemoveEmptyEntries))
            at = at?.Children.ElementAtOrDefault(int.Parse(index, CultureInfo.InvariantCulture));
        return at?.Name == target.Name ? at : null;
    }

    /// <summary>Waits for what lies above it for a moment, such as a celebration. Some of those want a press.</summary>
    SceneObject? Reach(Target target)
    {
        for (int i = 0; i < 16 && Find(target) is { } thing; i++)
        {
            if (CanBePressed(thing) && Pointers.Counts!(thing, Clock.RealTime)) return thing;
            Pass(.5);
            if (i % 4 == 3) Click(thing);
        }
        return null;
    }

    bool Follow(Target[] path)
    {
        foreach (Target target in path)
        {
            if (Reach(target) is not { } thing) return false;
            Click(thing);
            Pass(.6);
            FillIn();
        }
        return true;
    }

    /// <summary>Nothing is sent without a word, and this one also does as a name.</summary>
    void FillIn()
    {
        foreach (InputField field in Shown?.GetAllBelow<InputField>() ?? [])
            if (field is { IsInteractable: true, Value: "" }) field.Value = "12";
    }

    /// <summary>Differs when another screen is on top, or other buttons are there.</summary>
    string Look() => Shown is { } screen
        ? $"{screen} {string.Join(' ', screen.GetAllBelow<Selectable>().Select(thing => Place(thing.Owner, screen)))}" : "";

    /// <summary>The button below the pointer.</summary>
    static SceneObject? Under() => Pointers.Find(Input.Mouse)?.GetAbove<Selectable>() is { IsInteractable: true } thing ? thing.Owner : null;
}
