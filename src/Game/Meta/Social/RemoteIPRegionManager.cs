namespace Game;

/// <summary>Finds where addresses are. It knows no region yet.</summary>
[Unbuilt]
public static class RemoteIPRegionManager
{
    public static void Acquire(string ip, ObjectCallback<RegionInfoSimply> onComplete) => onComplete(new RegionInfoSimply());
}
