namespace Backend;

// What only the anniversary's books ask for.
sealed partial class Account
{
    public int secondsPlayed, playersMet, kingsSlain;

    /// <summary>Under which the game hall hands out its prizes.</summary>
    public string hallNumber = "";

    public void CountPlay(int seconds, int others) =>
        (secondsPlayed, playersMet) = ((int)Math.Min(int.MaxValue, (long)secondsPlayed + seconds), playersMet + others);
}
