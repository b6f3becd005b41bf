namespace Backend;

static class NewestFirst
{
    /// <summary>Puts the newest first, and forgets the oldest beyond so many.</summary>
    public static void AddNewest<T>(this List<T> list, T newest, int most)
    {
        list.Insert(0, newest);
        if (list.Count > most) list.RemoveAt(most);
    }
}
