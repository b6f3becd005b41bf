namespace Game;

/// <summary>The measures of a room of one size.</summary>
/// <param name="GridCount">Cells along each edge of the floor.</param>
/// <param name="Wall">The picture of both walls.</param>
/// <param name="Floor">The picture of the floor.</param>
/// <param name="NearWidth">Of what can be scrolled, at the largest zoom and before it is zoomed.</param>
/// <param name="Height">Of what can be scrolled.</param>
/// <param name="Zoom">At first.</param>
/// <param name="Scroll">At first; its x only counts beside the list of homes.</param>
public sealed record RoomSize(int GridCount, Vector2 Wall, Vector2 Floor, int NearWidth, int Height, float Zoom, Vector2 Scroll)
{
    /// <summary>Of what can be scrolled at the smallest zoom.</summary>
    public const int FarWidth = 6000;

    public static readonly RoomSize Max = new(48, new(2831, 1116), new(2831, 1416), 4000, 2750, .5f, new(.75f, .92f));

    static readonly RoomSize[] s_All =
    [
        new(24, new(1415, 763), new(1415, 708), 2500, 2050, .8f, new(.62f, .83f)),
        new(32, new(1887, 881), new(1889, 945), 3000, 2283, .7f, new(.64f, .876f)),
        new(40, new(2359, 999), new(2361, 1180), 3500, 2516, .6f, new(.68f, .9f)),
        Max,
    ];

    public static RoomSize? Of(HomelandAreaSize size) => s_All.ElementAtOrDefault(size - HomelandAreaSize.Small);
}
