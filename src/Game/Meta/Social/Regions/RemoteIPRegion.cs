namespace Game;

/// <summary>Has its text show where a player is from.</summary>
public class RemoteIPRegion : Component
{
    const string c_Nowhere = "0.0.0.0";

    string? m_ip;

    /// <summary>The address is only looked up for a player without an area.</summary>
    public static void SetRegionText(Text text, string? ip, string? area)
    {
        bool known = !string.IsNullOrEmpty(area) || ip == c_Nowhere;
        // Also where nothing is asked: the answer for the text's last player may still come.
        text.Owner.GetOrAdd<RemoteIPRegion>().SetRegion(known ? null : ip);
        if (known) text.Value = Shown(area);
    }

    public void SetRegion(string? ip)
    {
        m_ip = ip;
        Owner.Get<Text>()?.Value = "";
        RemoteIPRegionManager.Inst?.Acquire(ip, found =>
        {
            if (this.Alive() && m_ip == ip) Owner.Get<Text>()?.Value = Shown(found.region);
        });
    }

    public string GetRegion() => Owner.Get<Text>()?.Value ?? "";

    static string Shown(string? region) => region?.Replace(RegionAnswers.HomeCountry, "") ?? "";
}
