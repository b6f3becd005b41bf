namespace Backend;

/// <summary>One team in a match.</summary>
/// <param name="order">Its number and colour, from 1.</param>
sealed class Squad(int order, Seat[] seats)
{
    public int Order => order;
    public Seat[] Seats => seats;

    /// <summary>The team's longest snake as of the last second; null while it has none.</summary>
    public Seat? Captain { get; set; }
}
