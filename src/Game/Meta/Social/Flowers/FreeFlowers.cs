using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Counts the flowers that the player has sent for nothing today: the servers take only so many, and don't tell how many are left.</summary>
public static class FreeFlowers
{
    const string c_Day = "FreeFlowersDay", c_Sent = "FreeFlowersSent";

    public static int Left => Math.Max(HttpRequestSendFlower.FreeADay - SentToday, 0);

    static int SentToday => GetPrefValueInt(c_Day) == UtcTimeStamp.GetNowDateNumber ? GetPrefValueInt(c_Sent) : 0;

    public static void CountSent(int count)
    {
        int sent = SentToday + count;
        SetPrefValue(c_Day, UtcTimeStamp.GetNowDateNumber);
        SetPrefValue(c_Sent, sent);
    }
}
