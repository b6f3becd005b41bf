/*
 * Hear takes each record of a match, sends it through the real encoder and decoder and keeps the
 * result, then updates the names, snakes, beans and bodies that a client would know. The order of
 * records matters: a name must come before its snake, a snake must be in view before it leaves,
 * and a bean must lie there before it is eaten. RpcReSpawn empties the view but not the names.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>What a client makes of a match's records: packed, read again, and put through the real decoder. It fails on one that comes out of turn.</summary>
sealed class MatchMirror
{
    readonly SlitherBodyDataManager m_Decoder = new();
    readonly List<SlitherBodyData> m_Decoded = [];

    public List<CmdOrRpc> Records { get; } = [];
    public Dictionary<uint, NameInfo> Names { get; } = [];
    public HashSet<uint> Snakes { get; } = [];
    public Dictionary<ushort, Vector2> Beans { get; } = [];
    public int Bytes { get; private set; }

    public IEnumerable<T> Heard<T>() => Records.OfType<T>();
    /// <summary>
    /// Only for a snake whose body has been decoded; another ID fails here.
    /// </summary>
    public List<Vector2> Body(uint id) => m_Decoder.FindSlitherBodyData(id)!.BaseInfo.points;

    public void Hear(CmdOrRpc sent)
    {
        BinaryPacket packet = LightMessageEncoder.PackMessage(sent);
        // A record meant for UDP has the smaller limit of 4096 bytes, as it has to fit into one
        // datagram.
        Assert.True(packet.Length <= (sent is UdpCmdOrRpc ? 4096 : Links.LargestBody));
        Bytes += packet.Length + LightClient.LENGTH_PACK_HEADER;
        // From here on only the record that was read again is used, so whatever packing loses is
        // lost for the tests too.
        var record = (CmdOrRpc)LightMessageDecoder.UnPackMessage(packet)!;
        Records.Add(record);
        switch (record)
        {
            case RpcReSpawn:
                Snakes.Clear();
                Beans.Clear();
                m_Decoder.DestroyAllSlithers();
                break;
            case RpcNameSync sync:
                foreach (NameInfo name in sync.names) Names[name.id] = name;
                break;
            case RpcSlitherBirthDeathSync sync:
                foreach (SlitherBirthDeathInfo change in sync.slithers)
                    Assert.True(change.Type == SlitherBirthDeath.EnterView ? Names.ContainsKey(change.id) && Snakes.Add(change.id) : Snakes.Remove(change.id));
                break;
            case RpcSlitherBodyBaseSync_2 bodies:
                m_Decoder.OnSlitherBodyBaseSync(bodies, m_Decoded);
                break;
            case RpcSlitherBodyFactorsSync_2 moves:
                m_Decoder.OnSlitherBodyFactorsSync(moves, m_Decoded);
                // Fewer decoded bodies than sent ones would mean moves for a snake whose whole
                // body has not come first.
                Assert.Equal(moves.slithers.Length, m_Decoded.Count);
                break;
            case RpcBeanSpawnedByWidth beans:
                Add(beans.beansByWidth);
                break;
            case RpcBeanRefreshByWidth beans:
                Beans.Clear();
                Add(beans.beansByWidth);
                break;
            case RpcBeanDevoured_2 eaten:
                // Fails when a bean is eaten twice or was never shown.
                foreach (ushort id in eaten.beans.SelectMany(static meal => meal.beanIDs)) Assert.True(Beans.Remove(id));
                break;
        }
    }

    void Add(BeanInfoByWidth[] groups)
    {
        // Dictionary.Add throws on an ID that is still lying there, so an ID can be used again
        // only after its bean is gone.
        foreach (BeanIdAndPos bean in groups.SelectMany(static group => group.beans)) Beans.Add(bean.id, bean.pos);
    }
}
