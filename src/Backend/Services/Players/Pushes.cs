using Game;
using GameMessages;

namespace Backend;

/// <summary>News for players who are in the lobby, and the echo by which they measure their delay.</summary>
sealed class Pushes : Service
{
    /// <summary>Three heartbeats are missing: the player has left the lobby.</summary>
    const double c_LongestSilence = 35;

    /// <summary>A heartbeat bears no key, so only players who have asked for the address are heard. Null until the first one comes.</summary>
    readonly Dictionary<uint, Peer?> m_Lobbies = [];

    public HttpResponseUdpServer Where(HttpRequestUdpServer request)
    {
        m_Lobbies.TryAdd(request.roleID, null);
        return new() { ip = World.Links.Host, port = World.Links.UdpPort };
    }

    public void Hear(Peer peer, CmdMsgHeartBeat beat)
    {
        if (!m_Lobbies.TryGetValue(beat.roleID, out Peer? last) || last == peer) return;
        last?.Close();
        m_Lobbies[beat.roleID] = peer;
        // After a new login the same link speaks for another player.
        peer.OnRecord = record =>
        {
            if (record is not CmdMsgHeartBeat next || next.roleID == beat.roleID) return;
            m_Lobbies[beat.roleID] = null;
            peer.Close();
        };
    }

    public void Echo(Peer peer, UdpPingBehaviour.Ping ping) => peer.Send(ping);

    /// <summary>Tells a player of an event, if the lobby is open. It may get lost.</summary>
    public void Tell(uint roleID, int about, params int[] values) => m_Lobbies.GetValueOrDefault(roleID)?.Send(
        new RpcMsgEvent { roldID = (int)roleID, moduleID = about, dateTime = UtcTimeStamp.LocalNow(), moduleParams = values });

    public bool Reaches(uint roleID) => m_Lobbies.GetValueOrDefault(roleID) is { IsOpen: true };

    /// <summary>Where no datagrams arrive, the chat's link may still stand.</summary>
    public void RedPoint(uint roleID, ModuleType module, int count)
    {
        if (Reaches(roleID)) Tell(roleID, GameMsgUdpService.RedPoint, (int)module, 0, count);
        else World.Chat.Push(roleID, GameIRCPeerManager.RedPoint, (int)module, 0, count);
    }

    public override void Pump(double seconds)
    {
        foreach (Peer? peer in m_Lobbies.Values)
            if (peer is { Silence: > c_LongestSilence }) peer.Close();
    }
}
