namespace Game;

/// <summary>The tabs of a personal space, by their places.</summary>
public static class SpaceTab
{
    public const int Home = 0, Album = 1, Dress = 2, Gifts = 3, Honour = 4, Notes = 5;
}
