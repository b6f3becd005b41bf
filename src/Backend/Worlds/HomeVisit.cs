namespace Backend;

/// <summary>Somebody came to a home, and perhaps swept there.</summary>
sealed class HomeVisit
{
    public uint roleID;
    public int time;
    public bool swept;
}
