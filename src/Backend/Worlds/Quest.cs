using GameMessages;

namespace Backend;

/// <summary>A task that a player is at.</summary>
sealed class Quest
{
    public int id, target, value;
    public Deed deed;
    public bool received;

    public TaskTypes State => received ? TaskTypes.Received : value >= target ? TaskTypes.CanReceive : TaskTypes.NotComplete;

    /// <summary>The task as the client lists it.</summary>
    public TimeLimitedTaskInfo Show(params ItemInfo[] awards) => new()
    {
        taskID = id, taskType = (int)deed, completedTimes = value, targetTimes = target, receiveStatus = (int)State, awardItems = awards,
    };

    public void Advance(Deed done, int count)
    {
        if (done != deed) return;
        // A length has to be reached in one match.
        value = Math.Min(target, deed == Deed.Length ? Math.Max(value, count) : value + count);
    }
}
