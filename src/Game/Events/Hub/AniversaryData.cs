using GameMessages;

namespace Game;

/// <summary>The anniversary and its events. There are none yet.</summary>
[Unbuilt]
public class AniversaryData
{
    public static readonly AniversaryData Inst = new();

    /// <summary>Null when the event isn't part of the anniversary.</summary>
    public ActivityTime? GetActivityTime(OpenModuleType type) => null;
}
