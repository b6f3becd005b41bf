using Game;

namespace GameMessages;

static class Expiry
{
    /// <summary>The seconds left until a time stamp of the servers: 0 once it is over, -1 for a negative one, which never ends.</summary>
    internal static int Left(int stamp) => stamp < 0 ? -1 : Math.Max(0, stamp - UtcTimeStamp.Now);
}
