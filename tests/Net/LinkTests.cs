/*
 * Runs client links against a Links server over loopback, mostly with the Parrot service echoing
 * what it hears, so a test can compare what was said with what came back. Links is pumped by the
 * Frames.Stepped event, so both ends move only while a test steps frames through Play, Step or
 * StepUntil. LinkFaults adds delay, loss and cuts on the way. A few tests leave this setup and
 * talk to a bare socket or to a whole BackendServer.
 */
using System.Net;
using System.Net.Sockets;
using Backend;
using Engine;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The clients and the servers' ends of their links, over real sockets.</summary>
public sealed class LinkTests : EngineTest
{
    /// <summary>Keeps each link that begins with words, and says them back.</summary>
    internal sealed class Parrot : Service
    {
        public readonly List<Peer> Peers = [];
        public int Closed;

        /// <summary>
        /// Later records go straight back through OnRecord, but that is set only here, so the first
        /// one has to be echoed by hand. The order of Peers is the order in which links first
        /// spoke, which lets a test find a reconnected client at index 1.
        /// </summary>
        public void Hear(Peer peer, CmdSendCustomWords first)
        {
            Peers.Add(peer);
            (peer.OnRecord, peer.OnClosed) = (peer.Send, () => Closed++);
            peer.Send(first);
        }

        /// <summary>
        /// A link that opens with a turn is answered but not added to Peers, and its closing is not
        /// counted.
        /// </summary>
        public void Hear(Peer peer, CmdTurn turn) => peer.Send(turn);
    }

    readonly Parrot m_Parrot = new();
    readonly LinkFaults m_Faults = new();
    readonly Links m_Links;

    public LinkTests()
    {
        m_Links = new Links([m_Parrot], m_Faults);
        Frames.Stepped += m_Links.Pump;
    }

    /// <summary>
    /// The pump is taken off the frame event before the links go, so that no later frame pumps
    /// disposed links.
    /// </summary>
    public override void Dispose()
    {
        Frames.Stepped -= m_Links.Pump;
        m_Links.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// A KCP port of 0 leaves the client with TCP as its stream. Returning waits for the first
    /// event of any kind, which may be "closed" as well as "connected".
    /// </summary>
    BareLink Open(bool kcp, string host = "127.0.0.1")
    {
        BareLink link = BareLink.Open(host, m_Links.TcpPort, m_Links.UdpPort, kcp ? m_Links.KcpPort : 0);
        StepUntil(() => link.Events.Count > 0);
        return link;
    }

    static void Play(double seconds)
    {
        // Counts 50 frames to the second, so .2 is 10 frames. Before each one it waits for pending
        // connects, which take real time and would otherwise eat into the counted frames.
        for (int frame = 0; frame < seconds * 50; frame++)
        {
            StepUntil(static () => LightStreamClient.ConnectingCount == 0);
            Step();
        }
    }

    static void Say(BareLink link, string words) => link.Send(new CmdSendCustomWords { words = words });
    static string[] Echoes(BareLink link) => [.. link.Heard<CmdSendCustomWords>().Select(static echo => echo.words)];

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(true, .1f)]
    public void Records_come_whole_once_and_in_order(bool kcp, float loss)
    {
        BareLink link = Open(kcp);
        (m_Faults.Delay, m_Faults.Loss) = (.15f, loss);
        // More than the 256 that the check value counts, and some longer than a datagram.
        string[] said = [.. Enumerable.Range(0, 300).Select(static i => i + new string('蛇', i % 50 == 0 ? 1500 : 3))];
        foreach (string words in said)
        {
            Say(link, words);
            Play(.06);
        }
        // Gives the last records time to be resent and to make the delayed way there and back.
        Play(4);
        Assert.Equal(said, Echoes(link));
        Assert.Equal(["connected"], link.Events);
    }

    [Fact]
    public void Frames_that_find_the_window_full_are_dropped_without_spoiling_the_later_ones()
    {
        BareLink link = Open(kcp: true);
        // No frame is stepped between these, so nothing leaves the window: 0 to 31 fill it and 32
        // to 99 are dropped for good.
        for (int i = 0; i < 100; i++) Say(link, $"{i}");
        Play(1);
        Say(link, "later");
        Play(1);
        Assert.Equal([.. Enumerable.Range(0, 32).Select(static i => $"{i}"), "later"], Echoes(link));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Broken_link_comes_back_and_a_closed_one_does_not(bool kcp)
    {
        BareLink link = Open(kcp);
        Say(link, "before");
        Play(.2);
        m_Faults.Cut();
        Step();
        // Over KCP only the missing answers tell of it.
        if (kcp) link.TriggerReConnect();
        StepUntil(() => link.Events.Count > 1);
        Assert.Equal(["connected", "reconnected"], link.Events);
        // The server keeps a link only once it has spoken, so this has to arrive before Peers[1]
        // can be used.
        Say(link, "after");
        Play(.2);

        m_Parrot.Peers[1].Send(new CmdSendCustomWords { words = "farewell" });
        // Closing right after sending must still let the farewell through, as the echoes below
        // show.
        m_Parrot.Peers[1].Close();
        Play(.2);
        StepUntil(() => link.Events.Count > 2);
        // Attempts to come back are a second apart, so three seconds would reveal one after the
        // proper close.
        Play(3);
        Assert.Equal(["before", "after", "farewell"], Echoes(link));
        Assert.Equal(["connected", "reconnected", "closed"], link.Events);
        // One for the link that was cut and one for the link closed on purpose.
        Assert.Equal(2, m_Parrot.Closed);
        Assert.False(link.IsConnected);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Server_whose_frames_make_no_sense_gets_a_new_link(bool kcp)
    {
        BareLink link = Open(kcp);
        Say(link, "before");
        Play(.2);
        // A frame head is ten bytes: two for the record's number, four for the length and four for
        // the check value. The length here is 0x7FFFFFFF, with no body behind it.
        m_Parrot.Peers[0].SendRaw([1, 0, 255, 255, 255, 127, 0, 0, 0, 0]);
        StepUntil(() => link.Events.Count > 1);
        Say(link, "after");
        Play(.2);
        Assert.Equal(["connected", "reconnected"], link.Events);
        Assert.Equal(["before", "after"], Echoes(link));
    }

    [Fact]
    public void Attempts_to_come_back_are_a_second_apart()
    {
        BareLink link = Open(kcp: true);
        // These are the values before any attempt to come back.
        Assert.Equal((-2, -1), (link.KCPLastReconnectPassingMS, link.TCPLastReconnectPassingMS));
        // 25 triggers, .1 apart, span 2.5 seconds. With a second between attempts they succeed at
        // about 0, 1 and 2, which makes three.
        for (int i = 0; i < 25; i++)
        {
            link.TriggerReConnect();
            Play(.1);
        }
        Assert.Equal(3, link.Events.Count(static happened => happened == "reconnected"));
    }

    [Fact]
    public void Client_that_has_gone_without_a_word_is_noticed()
    {
        BareLink link = Open(kcp: true);
        Say(link, "hello");
        Play(.2);
        link.Disconnect();
        // Gives the server something to send to a client that no longer answers.
        m_Parrot.Peers[0].Send(new CmdPing());
        // The limit lies between these two checks: still open after 9 seconds, closed after 11.
        Play(9);
        Assert.Equal(0, m_Parrot.Closed);
        Play(2);
        Assert.Equal(1, m_Parrot.Closed);
    }

    /// <summary>
    /// Port 1 stands for a place where nobody listens, 70000 is above the highest port, 65535, and
    /// a name of 300 characters is longer than a host name may be. The three seconds afterwards
    /// show that "closed" is not repeated.
    /// </summary>
    [Theory]
    [InlineData("127.0.0.1", 1)]
    [InlineData("127.0.0.1", 70000)]
    [InlineData("no name at all", 1)]
    public void Server_that_cannot_be_reached_is_told_once(string host, int port)
    {
        BareLink link = BareLink.Open(host == "no name at all" ? new string('x', 300) : host, port);
        StepUntil(() => link.Events.Count > 0);
        Play(3);
        Assert.Equal(["closed"], link.Events);
    }

    [Fact]
    public void Steering_goes_by_datagram_until_that_is_given_up()
    {
        BareLink link = Open(kcp: true);
        link.EnableStatFlow = true;
        link.Send(new CmdTurn());
        // The flow text covers a full second, hence a little more than one. One record of 15 bytes
        // rounds to 0.0KB.
        Play(1.1);
        Assert.Equal((15, 15, 0), (link.UdpClient!.SendTotal, link.RecvTotal, link.KcpClient!.SendTotal));
        Assert.Contains("=====UDP=====\nTime:1s\n8101:0.0KB 1p/s\n", link.StatFlow);

        // The reconnect must not bring UDP back: the client stays null, and the second turn is
        // echoed over the stream instead.
        link.DisconnectUdp();
        link.TriggerReConnect();
        Play(.2);
        link.Send(new CmdTurn());
        Play(.2);
        Assert.Null(link.UdpClient);
        Assert.Equal(2, link.Heard<CmdTurn>().Count());
    }

    /// <summary>
    /// After 5 has come, 3 is overtaken and dropped unless UdpOnly is set. An equal number is kept
    /// in both cases, so the second 5 is heard either way.
    /// </summary>
    [Theory]
    [InlineData(false, "5 5 9")]
    [InlineData(true, "5 3 5 9")]
    public void Overtaken_datagrams_count_only_without_a_stream(bool udpOnly, string heard)
    {
        using Socket server = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        server.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        List<ushort> ids = [];
        LightUdpClient client = new() { UdpOnly = udpOnly, OnReceiveMessage = packet => ids.Add(((BinaryPacket)packet!).protocalID) };
        client.Initialize(8192, 4096);
        client.Connect(IPAddress.Loopback, ((IPEndPoint)server.LocalEndPoint!).Port);
        // The server learns the client's address from this datagram and needs it for its answers.
        client.SendRaw([0]);
        EndPoint sender = new IPEndPoint(IPAddress.Any, 0);
        server.ReceiveFrom(new byte[1], ref sender);

        // Claims 200 bytes but carries 11, so its number 1 must not appear among the ids.
        server.SendTo([1, 0, 200, 0, 0, 0, 1, 0, 0, 0, 42], sender);
        foreach (byte number in new byte[] { 5, 3, 5, 9 }) server.SendTo([number, 0, 10, 0, 0, 0, number, 0, 0, 0], sender);
        StepUntil(() => { client.Run(); return ids.Contains(9); });
        client.Close();
        Assert.Equal(heard, string.Join(' ', ids));
    }

    [Theory]
    [InlineData("length")]
    [InlineData("check value")]
    [InlineData("unknown record")]
    [InlineData("short body")]
    [InlineData("flood")]
    [InlineData("silence")]
    public void Hostile_client_ends_only_its_own_link(string attack)
    {
        // The two share a server but not a link. The friend's "after" at the end proves that the
        // foe's end did not touch it.
        BareLink friend = Open(kcp: true), foe = Open(kcp: false);
        Say(friend, "before");
        if (attack != "silence") Say(foe, "hello");
        switch (attack)
        {
            case "length": foe.SendRawTcp([1, 0, 255, 255, 255, 127, 0, 0, 0, 0]); break;
            // The length of 10 is just the head, so it is the check value that is tested here.
            case "check value": foe.SendRawTcp([0xA9, 0x1F, 10, 0, 0, 0, 0, 0, 0, 0]); break;
            case "unknown record": foe.TcpClient!.Send(new BinaryPacket(77, [], 0)); break;
            case "short body": foe.TcpClient!.Send(new BinaryPacket(8103, [1], 1)); break;
            case "flood":
                // All are sent without stepping a frame, so the server meets them as one heap.
                for (int i = 0; i < 1100; i++) foe.Send(new CmdWantNameInfo());
                break;
        }
        // A silent foe needs longer, as the server first has to give up waiting for its first
        // word.
        Play(attack == "silence" ? 6 : 1);
        // A player whose login was held up may try again.
        StepUntil(() => foe.Events.Contains(attack == "silence" ? "reconnected" : "closed"));
        Say(friend, "after");
        Play(.2);
        Assert.Equal(["before", "after"], Echoes(friend));
    }

    [Fact]
    public void Servers_pump_their_links_without_any_frame()
    {
        // The test steps no frame after this, so an answer proves that the servers pump by
        // themselves.
        BackendServer.StepWithFrames = false;
        using BackendServer servers = BackendServer.Start(Files.Data);
        using UdpClient client = new(AddressFamily.InterNetwork) { Client = { ReceiveTimeout = 30_000 } };
        // Record 1000 with a length of 14, which is ten of head and four of body. The same bytes
        // are expected back.
        byte[] ping = Convert.FromHexString("E803" + "0E000000" + "00000000" + "00002041");
        IPEndPoint? server = new(IPAddress.Loopback, servers.World.Links.UdpPort);
        client.Send(ping, server);
        Assert.Equal(ping, client.Receive(ref server));
    }

    /// <summary>
    /// A text that is refused, such as a drop of 10 or a delay without its number, must also leave
    /// no fault switched on.
    /// </summary>
    [Theory]
    [InlineData("link=delay:0.15", true)]
    [InlineData("link=drop:0.1", true)]
    [InlineData("link=cut:20", true)]
    [InlineData("link=noudp", true)]
    [InlineData("link=nokcp", true)]
    [InlineData("link=drop:10", false)]
    [InlineData("link=delay", false)]
    public void Faults_are_read_from_the_command_line(string text, bool understood)
    {
        Faults faults = new();
        Assert.Equal((understood, understood), (faults.Add(text), faults.Links.Any));
    }

    [Fact]
    public void Noise_from_many_strangers_keeps_nobody_out()
    {
        BareLink friend = Open(kcp: true);
        Say(friend, "before");
        Random random = new(7);
        for (int i = 0; i < 600; i++)
        {
            using UdpClient stranger = new(AddressFamily.InterNetwork);
            byte[] noise = new byte[random.Next(60)];
            random.NextBytes(noise);
            // Overwrites bytes 4 to 19 with the fields of a first data segment, so that the noise
            // is not refused for its command alone. Conversation and length stay random.
            if (noise.Length >= Kcp.Overhead) Convert.FromHexString("51004000000000000000000000000000").CopyTo(noise, 4);
            stranger.Send(noise, new IPEndPoint(IPAddress.Loopback, i % 2 == 0 ? m_Links.KcpPort : m_Links.UdpPort));
            Step(1, 0);
        }
        BareLink late = Open(kcp: true);
        Say(friend, "after");
        Say(late, "late");
        // The noise may still wait in front of them.
        for (int i = 0; i < 10 && Echoes(late) is []; i++) Play(.2);
        Assert.Equal(["before", "after", "late"], [.. Echoes(friend), .. Echoes(late)]);
    }
}
