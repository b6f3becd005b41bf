namespace Game;

/// <summary>Which of the match servers' regions is nearest. It measures none yet, so it is always the first.</summary>
[Unbuilt]
public static class AreaPings
{
    public static int FindBestAreaID() => 0;
    public static void SaveLastUsedAreaID(int areaID) { }
}
