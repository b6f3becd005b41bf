namespace Backend;

sealed partial class Account
{
    public Space space = new();

    /// <summary>The photo that is being uploaded.</summary>
    public Photo? newPhoto;

    /// <summary>The address of the voice that is being uploaded.</summary>
    public string newVoice = "";

    /// <summary>The photo of the identity card, until the end of the account is applied for.</summary>
    public string cardPhoto = "";

    /// <summary>When the player last wrote a note, on whichever board.</summary>
    public int lastNoteTime;

    public int teamMatches;

    /// <summary>Counts a team match for the honours.</summary>
    public void RecordTeamMatch(bool won, bool best)
    {
        teamMatches++;
        if (won) info.teamplayWinningTimes++;
        if (best) info.teamplayBestTimes++;
        (info.teamplayWinningProbability, info.teamplayBestProbability) =
            (100 * info.teamplayWinningTimes / teamMatches, 100 * info.teamplayBestTimes / teamMatches);
    }

    /// <summary>The titles that are earned by playing come by themselves.</summary>
    void EarnTitles()
    {
        const int Star = 950011, Eater = 950012, Lone = 950013, Mate = 950014;
        Earn(Star, records[0].matches >= 10);
        Earn(Eater, records[1].sum >= 10000);
        Earn(Lone, royaleAlone.wins > 0);
        Earn(Mate, info.teamplayWinningTimes >= 20);

        void Earn(int title, bool deserved)
        {
            if (deserved && !Owns(title)) Grant(title);
        }
    }
}
