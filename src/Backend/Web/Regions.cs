using Game;

namespace Backend;

/// <summary>Stands in for the service that says where addresses are. All that reach these servers are on this machine, which has to be somewhere.</summary>
static class Regions
{
    public const string Path = "/ipquery", OwnAddress = "127.0.0.1", OwnArea = "浙江";

    public static byte[] Answer(string? ip) => RegionAnswers.Gbk.GetBytes(ip == OwnAddress ? $"var lo=\"{OwnArea}省\", lc=\"杭州市\";" : "var lo=\"\", lc=\"\";");
}
