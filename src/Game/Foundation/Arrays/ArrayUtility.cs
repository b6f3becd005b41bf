/*
 * Changes, searches, creates and shuffles arrays. Add and RemoveAt put a new array behind the ref,
 * so whoever holds the old one doesn't see the change, and each call copies the elements. The
 * searches treat a null array as empty.
 */
namespace Game;

/// <summary>Arrays that records carry, changed as if they were lists.</summary>
public static class ArrayUtility
{
    static Random rnd => Chance.Source;

    public static void Add<T>(ref T[]? source, T v)
    {
        Array.Resize(ref source, (source?.Length ?? 0) + 1);
        source[^1] = v;
    }

    public static void RemoveAt<T>(ref T[] source, int index)
    {
        // Index 1 of [a, b, c] joins [a] and [c]. An index outside the array throws.
        source = [.. source.AsSpan(0, index), .. source.AsSpan(index + 1)];
    }

    public static bool Remove<T>(ref T[] source, T t)
    {
        int index = Array.IndexOf(source, t);
        if (index < 0) return false;
        RemoveAt(ref source, index);
        return true;
    }

    public static bool Contains<T>(T[]? source, T v) => source != null && Array.IndexOf(source, v) >= 0;
    public static T? Find<T>(T[]? source, Predicate<T> match) => source == null ? default : Array.Find(source, match);
    public static int FindIndex<T>(T[]? source, Predicate<T> match) => source == null ? -1 : Array.FindIndex(source, match);
    public static T[] FindAll<T>(T[]? source, Predicate<T> match) => source == null ? [] : Array.FindAll(source, match);

    public static T[] Create<T>(int size) where T : new()
    {
        var made = new T[size];
        for (int i = 0; i < size; i++) made[i] = new T();
        return made;
    }

    public static T[] Create<T>(int size, T initialValue)
    {
        var made = new T[size];
        // Unlike the overload above, which makes an object for each place, this puts the same
        // reference everywhere if T is a class.
        Array.Fill(made, initialValue);
        return made;
    }

    public static void Shuffle<T>(IList<T> list)
    {
        for (int n = list.Count; n > 1; n--)
        {
            // k runs from 0 to n - 1, so an element may stay where it is; without that, some
            // orders could never come up. Place n - 1 is final after the swap.
            int k = rnd.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }
}
