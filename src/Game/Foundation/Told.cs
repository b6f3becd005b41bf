namespace Game;

/// <summary>Validates numbers from servers and other players, where they decide how much is made.</summary>
public static class Told
{
    /// <summary>More than any screen has of one thing.</summary>
    const int c_MostThings = 1000;

    /// <summary>A count that can be trusted to come to an end.</summary>
    public static int Count(int number) => Math.Clamp(number, 0, c_MostThings);
}
