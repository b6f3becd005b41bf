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

    static List<ScrollRect> Lists() => UILobby.Current?.Top?.Owner.GetAllBelow<ScrollRect>() ?? [];

    static Dictionary<string, string> Places() => Lists().Where(static list => list.Content is { } content && Hidden(content.Size - list.View.Size))
        .DistinctBy(static list => $"{list.Owner}").ToDictionary(static list => $"{list.Owner}", static list => $"{list.NormalizedPosition + new Vector2(.01f):0.0}");

    static bool Hidden(Vector2 size) => Math.Max(size.X, size.Y) > 50;
}
