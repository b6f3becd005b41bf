namespace Game;

/// <summary>
/// The states of a widget by name, so that code needn't know their order: <typeparamref name="T"/> has a member for each look, called like it.
/// The template's order, the enumeration's and its numbers don't matter.
/// </summary>
[Serializable]
public sealed class UIState<T> : IHandle where T : struct, Enum
{
    /// <summary>A member of this name needs no look: it shows none.</summary>
    const string c_None = "None";

    static readonly T[] s_Values = Enum.GetValues<T>();
    static readonly string[] s_Names = Enum.GetNames<T>();

    public UIStateWidget m_Widget;

    /// <summary>For each value the place of its look.</summary>
    int[]? m_Places;

    public T State
    {
        get => s_Values.ElementAtOrDefault(Array.IndexOf(Places, m_Widget.State));
        set => m_Widget.State = Array.IndexOf(s_Values, value) is >= 0 and var index ? Places[index] : int.MaxValue;
    }

    string? IHandle.Fault
    {
        get
        {
            IReadOnlyList<string> looks = m_Widget.Looks;
            string missing = string.Join(", ", s_Names.Except(looks).Where(static name => name != c_None)), unknown = string.Join(", ", looks.Except(s_Names));
            return missing != "" ? $"{m_Widget.Owner} has no state {missing} of {typeof(T).Name}"
                : unknown != "" ? $"{typeof(T).Name} has no {unknown}, which {m_Widget.Owner} shows" : null;
        }
    }

    int[] Places => m_Places ??= FindPlaces([.. m_Widget.Looks]);

    static int[] FindPlaces(string[] looks) =>
        Array.ConvertAll(s_Names, name => Array.IndexOf(looks, name) is >= 0 and var place ? place : looks.Length);
}

/// <summary>Shows one of several looks, by its place in the list. <see cref="UIState{T}"/> goes by their names.</summary>
public abstract class UIStateWidget : Component
{
    /// <summary>What the looks are called, where the things that are shown aren't called so.</summary>
    public List<string> m_Names = [];

    public abstract int State { get; set; }

    public virtual IReadOnlyList<string> Looks => m_Names;

    /// <summary>The same widget by the names of its looks, for code that no template hands it to.</summary>
    public UIState<T> By<T>() where T : struct, Enum => new() { m_Widget = this };
}
