namespace Game;

/// <summary>Has its text show where a player is from.</summary>
public class RemoteIPRegion : Component
{
    const string c_Nowhere = "0.0.0.0";

    string? m_ip;
    string m_End = "";

    /// <summary>The address is only looked up for a player without an area. <paramref name="end"/> stands behind the region.</summary>
    public static void SetRegionText(Text text, string? ip, string? area, string end = "")
    {
        bool known = !string.IsNullOrEmpty(area) || ip == c_Nowhere;
        // Also where nothing is asked: the answer for the text's last player may still come.
        RemoteIPRegion region = text.Owner.GetOrAdd<RemoteIPRegion>();
        region.m_End = end;
        region.SetRegion(known ? null : ip);
        if (known) text.Value = region.Shown(area);
    }

    public void SetRegion(string? ip)
    {
        m_ip = ip;
        Owner.Get<Text>()?.Value = m_End;
        RemoteIPRegionManager.Inst?.Acquire(ip, found =>
        {
            if (this.Alive() && m_ip == ip) Owner.Get<Text>()?.Value = Shown(found.region);
        });
    }

    public string GetRegion() => Owner.Get<Text>()?.Value ?? "";

    string Shown(string? region) => region?.Replace(RegionAnswers.HomeCountry, "") + m_End;
}
