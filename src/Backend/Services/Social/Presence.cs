using Game;
using GameMessages;

namespace Backend;

/// <summary>Who is there, and what they play. Real players count as online while their lobby keeps asking for news: that is their heartbeat.</summary>
sealed class Presence : Service
{
    const int c_LongestSilence = 45;

    readonly Dictionary<uint, int> m_LastSeen = [];

    /// <summary>True when the player has only just come.</summary>
    public bool See(uint roleID)
    {
        bool came = Status(roleID) == OnlineStatus.OFFLINE;
        m_LastSeen[roleID] = UtcTimeStamp.LocalNow();
        return came;
    }

    public OnlineStatus Status(uint roleID)
    {
        if (People.Has(roleID)) return People.Status(roleID);
        if (World.MatchServer.MatchOf(roleID) != null) return OnlineStatus.INGAME;
        return m_LastSeen.TryGetValue(roleID, out int seen) && UtcTimeStamp.LocalNow() - seen <= c_LongestSilence ? OnlineStatus.ONLINE : OnlineStatus.OFFLINE;
    }

    /// <summary>The mode of the match that a player is in, as the records have it.</summary>
    public int Mode(uint roleID) => Status(roleID) != OnlineStatus.INGAME ? ClientNeeds.NoMode
        : (int)(World.MatchServer.ModeOf(roleID)?.PlayMode ?? GamePlayMode.SINGLE);

    /// <summary>Whether a player sits in a custom room, or plays its match.</summary>
    public SubMode SubModeOf(uint roleID)
    {
        if (People.Has(roleID)) return SubMode.DEFAULT;
        if (World.MatchServer.MatchOf(roleID)?.Mode is RoomMode mode) return mode.TeamSize > 0 ? SubMode.CUSTOM_TEAM : SubMode.CUSTOM_SINGLE;
        return World.Rooms.Of(roleID) is CustomRoom { IsPlaying: false } ? SubMode.IN_CUSTOM_ROOM : SubMode.DEFAULT;
    }

    public string Describe(uint roleID) => Status(roleID) switch
    {
        OnlineStatus.INGAME => "比赛中",
        OnlineStatus.ONLINE => "在线",
        _ => "离线",
    };
}
