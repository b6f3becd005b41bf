using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The collecting of words: what the player has of it.</summary>
public static class SpringActivityUtility
{
    const int c_FirstWord = 210001;
    const string c_Word = "字";

    /// <summary>For a while the servers may give the event other words and another look.</summary>
    public static bool IsReplaced => UtcTimeStamp.Now < Settings?.wordBeanReplaceTime;

    public static int GetCollectedWordCount(int id) => SpringActivityInfo?.collectdWords?.FirstOrDefault(word => word.itemID == id)?.itemCount ?? 0;
    public static bool CanExchangeAllWords(IEnumerable<SpringActivityItem> slots) => slots.All(static slot => slot.IsEnough);
    public static bool CanCollectDailyRewards() => SpringActivityInfo is { isReceive: false };

    /// <summary>Gives the items the words and the looks that they have now, for all screens that show them.</summary>
    public static void RefreshWords()
    {
        foreach (WordBeanInfo word in LocalResources.WordBeanTable)
            if (LocalResources.DropItemTable.Find(c_FirstWord + word.Id - 1) is { } item)
                (item.Name, item.Icon) = IsReplaced ? (word.ReplaceTxt + c_Word, $"word-{word.Id}_p") : (word.Text + c_Word, $"word-{word.Id}");
    }
}
