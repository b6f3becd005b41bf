/*
 * Keeps yes-or-no marks in the device's preferences, under keys that begin with the current
 * season.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Something that a player is shown once a season. This device remembers it.</summary>
public readonly record struct SeasonMark(string Name)
{
    public static SeasonMark AwardsUnlocked => new("openPtoken");
    public static SeasonMark ExclusiveTasksOpened => new("QPtokenOpen");
    public static SeasonMark PassBadge => new("playFlyEffect1");
    public static SeasonMark RapidBadge => new("playFlyEffect2");
    public static SeasonMark BoxOpened => new("PTokenBoxEffect");

    public bool IsSet => GetPrefValue(Key);

    /// <summary>
    /// In season 12 the first mark is stored as "12openPtoken". A new season reads another key, so
    /// its marks start unset without any clearing.
    /// </summary>
    string Key => $"{PlayerInfo?.season}{Name}";

    public void Set() => SetPrefValue(Key, true);

    public void Clear()
    {
        // A mark that was not set is not written.
        if (IsSet) SetPrefValue(Key, false);
    }
}
