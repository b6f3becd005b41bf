namespace Game;

/// <summary>Where an address is.</summary>
public class RegionInfoSimply
{
    public string region = "", provinceID = "", cityID = "";
}
