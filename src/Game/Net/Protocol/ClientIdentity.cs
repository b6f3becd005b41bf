namespace Game;

/// <summary>What every request says about this program and the machine it runs on. Set once at the start.</summary>
public static class ClientIdentity
{
    public static string DeviceID = "", IDFV = "", BundleIdentifier = "", Version = "";
}
