using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The collecting of words: what the player has of it.</summary>
public static class SpringActivityUtility
{
    /// <summary>For a while the servers may give the event other words and another look.</summary>
    public static bool IsReplaced => UtcTimeStamp.Now < Settings?.wordBeanReplaceTime;

    public static int GetCollectedWordCount(int id) => SpringActivityInfo?.collectdWords?.FirstOrDefault(word => word.itemID == id)?.itemCount ?? 0;
    public static bool CanExchangeAllWords(IEnumerable<SpringActivityItem> slots) => slots.All(static slot => slot.IsEnough);
    public static bool CanCollectDailyRewards() => SpringActivityInfo is { isReceive: false };

    /// <summary>The name of an item's drawing; words have another while they are replaced.</summary>
    public static string IconOf(DropItem item) => item.Type == DropItemType.Word && IsReplaced ? item.Icon + "_p" : item.Icon;
}
