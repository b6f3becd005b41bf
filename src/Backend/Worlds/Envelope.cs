using GameMessages;

namespace Backend;

/// <summary>A red packet as the servers keep it.</summary>
sealed class Envelope
{
    public RedPacket packet = new();

    /// <summary>0 for the game itself.</summary>
    public uint sender;

    public int boughtAt;

    /// <summary>When it came into the chat; 0 while its buyer still has it.</summary>
    public int sentAt;

    /// <summary>The diamonds that nobody has taken yet, share by share.</summary>
    public List<int> left = [];
    public List<Share> taken = [];

    /// <summary>What was left has gone back to the sender.</summary>
    public bool isReturned;

    public bool IsExpired => sentAt != 0 && packet.expireTimestamp < Game.UtcTimeStamp.LocalNow();

    /// <summary>Each share is at least 1, and at most twice the mean of what remains: so it doesn't matter who comes first.</summary>
    public static List<int> Split(int diamonds, int number)
    {
        List<int> shares = [];
        for (; number > 1; number--)
        {
            shares.Add(1 + Engine.Chance.Source.Next(2 * (diamonds - number) / number + 1));
            diamonds -= shares[^1];
        }
        return [.. shares, diamonds];
    }

    public Share? ShareOf(uint roleID) => taken.Find(share => share.roleID == roleID);

    public Share Take(uint roleID)
    {
        taken.Add(new Share { roleID = roleID, diamonds = left[0] });
        left.RemoveAt(0);
        return taken[^1];
    }
}

sealed class Share
{
    public uint roleID;
    public int diamonds;
}
