using GameMessages;

namespace Backend;

/// <summary>A frame for the portrait that an event gives once to who has earned it.</summary>
readonly record struct EarnedFrame(Account Player, EventRun Run, string Taken, bool IsEarned, int Frame)
{
    const int c_NotYet = 0, c_Ready = 1, c_Received = 2;

    /// <summary>A frame that the player has is no reason to give. Who gives all the same has something instead.</summary>
    public int State
    {
        get
        {
            if (Run.Count(Taken) > 0) return c_Received;
            if (IsEarned) return c_Ready;
            return Player.Owns(Frame) ? c_Received : c_NotYet;
        }
    }

    public bool IsReady => State == c_Ready;

    public ItemInfo Take()
    {
        if (!IsReady) throw new Refusal(State == c_Received ? Problem.AlreadyClaimed : Problem.NotYetClaimable);
        Run.Once(Taken);
        return Player.Grant(Frame);
    }
}
