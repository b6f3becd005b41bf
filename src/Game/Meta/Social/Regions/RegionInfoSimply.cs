namespace Game;

/// <summary>Where an address is.</summary>
public class RegionInfoSimply
{
    /// <summary>The country, a blank and the province.</summary>
    public string region = "";
    public string provinceID = "", cityID = "";

    public override string ToString() => Json.Write(this);
}
