using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Remembers what of an event the player has looked at, also after the next start of the game. Its next run is new again.</summary>
public static class SeenOffers
{
    public static void MarkSeen(string key, ActivityTime? run)
    {
        if (run != null) SetPrefValue(key, run.endDate);
    }

    public static bool IsUnseen(string key, ActivityTime? run) => GetPrefValueInt(key) < run?.endDate;
}
