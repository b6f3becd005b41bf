namespace Game;

/// <summary>A pool of arrays that are used for a moment and given back, so that drawing a frame allocates none. Main thread only.</summary>
public static class ArrayCache<T>
{
    static readonly Queue<T[]> cache = new();
    static int usingCount;

    public static int UsingCount => usingCount;

    /// <summary>An array of at least so many elements, with whatever its last user left in it.</summary>
    public static T[] Acquire(int n)
    {
        T[] array = Take(n);
        if (usingCount > 64) LogUtility.Log("Possible memory leak in ArrayCache " + typeof(T).Name);
        return array;
    }

    public static void Release(T[] a)
    {
        usingCount--;
        cache.Enqueue(a);
    }

    public static int RoundCount(int n) => (n + 999) / 1000 * 1000;

    internal static T[] Take(int n)
    {
        usingCount++;
        if (!cache.TryDequeue(out T[]? array)) return new T[RoundCount(n)];
        if (array.Length < n) Array.Resize(ref array, RoundCount(n));
        return array;
    }
}
