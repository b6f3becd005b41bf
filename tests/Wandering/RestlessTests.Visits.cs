using System.Numerics;
using Engine;
using Game;

namespace Tests;

// A page that is opened again is a new visit.
public partial class RestlessTests
{
    /// <summary>Scrolls to the end of everything, leaves, and looks whether the next visit begins where the first one did.</summary>
    void VisitAgain()
    {
        Dictionary<string, string> first = Places(), second = Leave(new(1, 0));
        if (first.All(list => second.GetValueOrDefault(list.Key, list.Value) == list.Value)) return;
        // Some lists choose their place, once they know enough.
        Dictionary<string, string> third = Leave(new(0, 1));
        foreach ((string list, string place) in second)
            if (third.TryGetValue(list, out string? now) && now != place) m_Faults.Add($"{m_View}, opened again: {list} is scrolled to {place} in place of {now}");

        Dictionary<string, string> Leave(Vector2 scrolledTo)
        {
            foreach (ScrollRect list in Lists()) list.NormalizedPosition = scrolledTo;
            Pass(.3);
            GoAway([]);
            Open();
            return Places();
        }
    }

    /// <summary>By screen and button, the first row that led there.</summary>
    readonly Dictionary<string, Target[]> m_Doors = [];

    /// <summary>The row of the same list that led to the same screen before, for somebody or something else.</summary>
    Target[]? IsOtherDoor(Target[] way)
    {
        if (way.Length > 1 || UILobby.Current?.Top?.Owner.Name is not { } led || led == way[^1].Screen) return null;
        // The one looks through the machine's own folders, in their time, and the other deals skills by chance.
        if (led is nameof(PhoneAlbumUI) or nameof(JackpotMatchUI)) return null;
        string door = $"{way[^1].Screen} {way[^1].Name} {led}";
        if (m_Doors.TryAdd(door, way)) return null;
        return m_Doors[door][^1].Place != way[^1].Place && s_Met.Add(led) ? m_Doors[door] : null;
    }

    /// <summary>Whoever opens a screen for one and then for another, finds it as who opens it for the other alone.</summary>
    void VisitAnother(Target[] one, Target[] other)
    {
        if (Visit(anew: true, other) is not { } fresh || Visit(anew: false, one, other) is not { } after || fresh.IsSubsetOf(after)) return;
        // Some things change by themselves.
        fresh.IntersectWith(Visit(anew: true, other) ?? []);
        after.UnionWith(Visit(anew: false, one, other) ?? []);
        fresh.ExceptWith(after);
        if (fresh.Count > 0) m_Faults.Add($"{m_View}: {Write(other)}, opened for another before: doesn't show {string.Join(", ", fresh)}");

        HashSet<string>? Visit(bool anew, params Target[][] ways)
        {
            Enter(anew);
            foreach (Target[] way in ways)
            {
                if (way != ways[0])
                {
                    GoAway(ways[0]);
                    Open();
                }
                if (!Follow(way)) return null;
                Pass(.4);
            }
            return [.. UILobby.Current?.Top?.Owner.GetAllBelow<Text>().Select(static text => text.Value) ?? []];
        }
    }

    static List<ScrollRect> Lists() => UILobby.Current?.Top?.Owner.GetAllBelow<ScrollRect>() ?? [];

    static Dictionary<string, string> Places() => Lists().Where(static list => list.Content is { } content && Hidden(content.Size - list.View.Size))
        .DistinctBy(static list => $"{list.Owner}").ToDictionary(static list => $"{list.Owner}", static list => $"{list.NormalizedPosition + new Vector2(.01f):0.0}");

    static bool Hidden(Vector2 size) => Math.Max(size.X, size.Y) > 50;
}
