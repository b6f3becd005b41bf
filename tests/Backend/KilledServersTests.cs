/*
 * Checks that every deed is stored whole or not at all, when the servers are killed or their disk
 * is full. Act does something at random and foretells its effect as Books, which are otherwise
 * read from the save on the disk. After a kill the save has to equal the books before the
 * interrupted deed, or those with its change added. BeginWorld has to come first, and each new
 * server process needs a login, and for chat also OpenChat. Bills and packets not yet used are
 * kept in queues that outlive a process, so that the next one has to deal with them.
 */
using System.Net;
using Backend;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>
/// Two players pay, draw, give, talk, found guilds, play and bet in the contest while their servers are killed, or have no room left on the disk.
/// </summary>
public class KilledServersTests : GameTest
{
    /// <summary>KILLS=300 takes some minutes.</summary>
    static readonly int s_Kills = int.TryParse(Environment.GetEnvironmentVariable("KILLS"), out int kills) ? kills : 6;

    /// <summary>The contest's matches are played on Friday, and on Sunday morning one bets on the first round.</summary>
    static readonly DateTime s_Friday = new(2031, 3, 7, 12, 0, 0, DateTimeKind.Utc), s_Sunday = new(2031, 3, 8, 23, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Kills before a new world is begun. The usual 6 give 3, so one world on Friday and one on
    /// Sunday; 300 give 20, so fifteen worlds; a single kill gives 1 and not 0, by which the loop
    /// below would divide.
    /// </summary>
    static readonly int s_KillsAWorld = Math.Clamp(s_Kills / 2, 1, 20);

    /// <summary>
    /// Act foretells changes from these, so prices and amounts have to agree with what the servers
    /// charge and give. A ticket costs one diamond, which is why c_Tickets stands for both sides of
    /// that purchase.
    /// </summary>
    const int c_Sixty = 100001, c_Packet = 700001, c_PacketDiamonds = 100, c_Capsules = 1, c_Rose = 1, c_RosePrice = 10, c_DrawPrice = 30, c_MostBills = 8,
        c_Tickets = 10, c_MostBets = 5, c_Channel = 1, c_MostLines = 25;
    /// <summary>
    /// The index of a name is the player's number throughout, and the order in which they first log
    /// in decides their role IDs.
    /// </summary>
    static readonly string[] s_Names = ["ann", "ben"];

    /// <summary>All that the players own and have done together, from both sides where there are two.</summary>
    readonly record struct Books(int Diamonds = 0, int Paid = 0, int Orders = 0, int Guilds = 0, int Members = 0, int Capsules = 0, int Draws = 0,
        int Packets = 0, int Sent = 0, int Opened = 0, int Given = 0, int Received = 0, int Tickets = 0, int Bets = 0, int Matches = 0, int SecondsPlayed = 0,
        int Lines = 0, int Letters = 0)
    {
        /// <summary>
        /// A count that is added to the record has to be added here too. Left out, it would become
        /// 0 in every sum and no longer match what is read.
        /// </summary>
        public static Books operator +(Books one, Books other) => new(one.Diamonds + other.Diamonds, one.Paid + other.Paid, one.Orders + other.Orders,
            one.Guilds + other.Guilds, one.Members + other.Members, one.Capsules + other.Capsules, one.Draws + other.Draws, one.Packets + other.Packets,
            one.Sent + other.Sent, one.Opened + other.Opened, one.Given + other.Given, one.Received + other.Received,
            one.Tickets + other.Tickets, one.Bets + other.Bets, one.Matches + other.Matches, one.SecondsPlayed + other.SecondsPlayed, one.Lines + other.Lines, one.Letters + other.Letters);

        /// <summary>
        /// Reads the file and doesn't ask the servers, so it shows only what has really been
        /// stored. The values are handed over by position and are all ints, so the compiler would
        /// not notice two that are swapped.
        /// </summary>
        public static Books Read()
        {
            SaveData save = SaveData.Understand(File.ReadAllText(Files.Place("servers/save.json")))!;
            List<Account> players = save.players!;
            List<Envelope> packets = save.world!.envelopes;
            // Packets are the diamonds still inside, not a number of packets. Guilds are only
            // those led by one of the players, as the save may hold others. Matches are counted in
            // ended guilds as well, or quitting a guild would seem to undo them.
            return new(players.Sum(static player => player.info.diamonds), players.Sum(static player => player.paid.Values.Sum()),
                players.Sum(static player => player.orders.Count), save.world.guilds.Count(guild => players.Exists(player => guild.Leader() == player.roleID)),
                players.Count(player => player.info.curUnionID != 0), players.Sum(static player => Count(player, nameof(LuckyToys), LuckyToys.Capsules)),
                players.Sum(static player => Count(player, $"{nameof(LuckyToys)} {c_Capsules}", "draws")), packets.Sum(static packet => packet.left.Sum()),
                packets.Count(static packet => packet.sentAt != 0), packets.Sum(static packet => packet.taken.Count),
                players.Sum(static player => player.info.totalGiftValue), players.Sum(static player => player.info.totalReceiveGiftCount),
                players.Sum(static player => player.contest.tickets), players.Sum(static player => player.contest.bets.Count),
                save.world.guilds.Concat(save.world.endedGuilds).Sum(static guild => guild.contests.Sum(static week => week.played.Count)),
                players.Sum(static player => player.secondsPlayed), save.world.said.Count(static line => line.channel == c_Channel),
                players.Sum(static player => player.waitingChat.Count));
        }

        /// <summary>
        /// A run that the player hasn't begun isn't in the dictionary and counts as 0.
        /// </summary>
        static int Count(Account player, string run, string what) => player.events.GetValueOrDefault(run)?.Count(what) ?? 0;
    }

    /// <summary>The same deeds at each run. Where among them a kill falls is up to the machine.</summary>
    readonly Random m_Random = new(1);
    readonly HttpClient m_Client = new();
    /// <summary>
    /// The answers to the last login, with the role ID and key that Ask puts into each request.
    /// </summary>
    readonly HttpResponseLogin[] m_Players = new HttpResponseLogin[s_Names.Length];
    /// <summary>
    /// Orders not yet paid, with what their payment will change. Only the path of the address is
    /// kept, since a bill may be paid at a later process with another address.
    /// </summary>
    readonly Queue<(string Path, Books Brings)> m_Bills = [];
    /// <summary>
    /// IDs of packets that were sent and that nobody has been seen to open.
    /// </summary>
    readonly Queue<string> m_Packets = [];
    ServerProcess m_Servers;
    /// <summary>
    /// The wanted time less the machine's tick count, so the tick count has to be added to get the
    /// time. See BeginWorld.
    /// </summary>
    DateTime m_Clock;
    /// <summary>
    /// What the save must hold after all deeds that were answered.
    /// </summary>
    Books m_Books;
    /// <summary>
    /// Makes the names of guilds differ. It goes up with refused attempts too and isn't set back
    /// for a new world.
    /// </summary>
    int m_Guilds;

    /// <summary>The first player speaks in a channel, and writes to the second.</summary>
    BareLink? m_Channel, m_Writer, m_Reader;

    /// <summary>
    /// Each round starts servers on the data that the last kill left, acts until the next kill
    /// breaks a request off, and compares the save with the only two states allowed.
    /// </summary>
    [Fact]
    public void Whatever_a_kill_interrupts_is_done_once_or_not_at_all()
    {
        int answered = 0, whole = 0;
        Books done = default;
        for (int kill = 0; kill < s_Kills; kill++)
        {
            // With 3 kills a world, kills 0 to 2 fall on Friday and 3 to 5 on Sunday, since each
            // day allows deeds in the contest that the other doesn't.
            if (kill % s_KillsAWorld == 0) BeginWorld(kill / s_KillsAWorld % 2 == 0 ? s_Friday : s_Sunday);
            // Act writes to this variable directly, as an out argument, so it holds the change of
            // the interrupted deed even though the call ends with an exception.
            Books change = default;
            m_Books = Books.Read();
            using (m_Servers = new ServerProcess(Files.Data, m_Clock))
            {
                // Login and chat come before the timer is started, since an exception from them
                // would not be caught below.
                LogIn();
                OpenChat();
                using Timer end = new(_ => m_Servers.Kill(), null, m_Random.Next(5, 500), Timeout.Infinite);
                // The loop has no other end than the exception that follows the kill: from the
                // HTTP client, from a stream that breaks off, or from Await.
                try
                {
                    while (true)
                    {
                        // A deed that was refused has changed nothing, so its foretold change
                        // isn't added.
                        if (Act(out change)) (m_Books, done) = (m_Books + change, done + change);
                        answered++;
                    }
                }
                catch (Exception error) when (error is HttpRequestException or IOException) { }
            }
            // Read only after the process has been disposed of, so nothing is written any more.
            Books left = Books.Read();
            // The kill may fall after the deed was stored but before the answer came, so both
            // states are right. Anything else, such as diamonds paid for a gift that never
            // arrived, is half a deed.
            if (left == m_Books + change) whole++;
            else Assert.True(left == m_Books, $"Kill {kill}, during {change}: {m_Books} has become {left}");
        }
        TestContext.Current.TestOutputHelper!.WriteLine($"{s_Kills} kills, {answered} answers; what was interrupted was done {whole} times. In all: {done}");
    }

    /// <summary>
    /// Acts on servers that may only write a limited length, and expects that refusals leave no
    /// trace and that deeds which fit are still done.
    /// </summary>
    [Fact]
    public void What_a_full_disk_has_no_room_for_is_refused_whole()
    {
        // On Windows the test passes without checking anything.
        if (OperatingSystem.IsWindows()) return;
        BeginWorld(s_Friday);
        m_Books = Books.Read();
        // The limit lies 3000 bytes above the length of the fresh save, so that some deeds fit
        // before the room runs out.
        int refused = 0, longest = (int)new FileInfo(Files.Place("servers/save.json")).Length + 3000;
        using (m_Servers = new ServerProcess(Files.Data, m_Clock, longest))
        {
            // Chat isn't opened here, so m_Channel stays null and Act leaves out the deeds that
            // need a link.
            LogIn();
            // Only refusals for want of storage are counted; a player may also be refused for
            // other reasons, such as too few diamonds.
            for (int i = 0; i < 300; i++)
                if (Act(out Books change)) m_Books += change;
                else if (m_Problem == Problem.StorageFault) refused++;
            // Read while the servers are still running: what they have confirmed must be on the
            // disk already.
            Assert.Equal(m_Books, Books.Read());
        }
        // At least one deed must have met the limit, and not all of them, or the comparison would
        // prove little.
        Assert.InRange(refused, 1, 299);
        // No half-written file may be left beside the save.
        Assert.Empty(Directory.GetFiles(Files.Place("servers"), "*.new"));
    }

    /// <summary>
    /// The error code of the last request made through Ask, 0 if it succeeded. Act sets it back
    /// first, so a payment, which doesn't go through Ask, can't show an older one.
    /// </summary>
    Problem m_Problem;

    /// <summary>Does something, and answers whether it was done.</summary>
    /// <param name="change">What that changes, or would have.</param>
    bool Act(out Books change)
    {
        int me = m_Random.Next(2);
        uint other = m_Players[1 - me].roleID;
        m_Problem = 0;
        // Where a condition doesn't hold, the number falls through to a later case that fits. A 2
        // with eight bills open pays a bill instead, and a 3 without bills ends in the default, as
        // a 9 does each time. Without chat only 0 to 9 are drawn.
        switch (m_Random.Next(m_Channel == null ? 10 : 14))
        {
            // A player has no more than twenty orders open.
            case 0 or 1 when m_Bills.Count < c_MostBills:
                // Ordering only opens an order. Diamonds and the payment are booked when the bill
                // is paid, which closes the order again.
                change = new(Orders: 1);
                return Order(me, c_Sixty, "", new(Diamonds: 60, Paid: 1, Orders: -1));
            case 2 when m_Bills.Count < c_MostBills:
                change = new(Orders: 1);
                RedPacketPayParam wish = new() { type = RedPacketType.Single, number = 1, receiverID = other, goodsID = c_Packet, message = "", password = "" };
                return Order(me, c_Packet, Json.Write(wish), new(Paid: 1, Orders: -1, Packets: c_PacketDiamonds));
            case < 4 when m_Bills.TryPeek(out var bill):
                // The bill is taken from the queue only after an answer. If a kill cuts the
                // payment off, it stays first and is paid again at the next process, and the
                // change is then expected only if the answer is OK.
                change = bill.Brings;
                bool isPaid = Pay(bill.Path);
                m_Bills.Dequeue();
                return isPaid;
            case 4:
                change = new(Sent: 1);
                // Null means that no packet was sent, so nothing may change.
                if (m_Servers.SendPacket() is not { } sent) return false;
                m_Packets.Enqueue(sent);
                return true;
            case 5 when m_Packets.TryPeek(out string? id):
                change = new(Diamonds: c_PacketDiamonds, Packets: -c_PacketDiamonds, Opened: 1);
                // One that was opened when the servers were killed is opened again, which brings nothing.
                bool isSealed = Ask(0, new HttpRequestRedPacketState { id = id }, out HttpResponseRedPacketState packet) && packet.state == RedPacketState.Unreceived;
                // Only one of the two may open it.
                bool isOpened = Ask(0, new HttpRequestOpenRedPacket { id = id }) || Ask(1, new HttpRequestOpenRedPacket { id = id });
                // Removed only now, so a packet whose opening was cut off is tried again.
                m_Packets.Dequeue();
                return isSealed && isOpened;
            case 6:
                // The gift's price leaves one player while its count arrives at the other, so this
                // catches a save in which only one of the two was stored.
                change = new(Diamonds: -c_RosePrice, Given: 1, Received: 1);
                return Ask(me, new HttpRequestSendGift { requestRoleID = other, giftID = c_Rose, num = 1 });
            case 7:
                change = new(Diamonds: -GuildSigns.FoundingPrice, Guilds: 1, Members: 1);
                // Who is in a guild already is refused, and quits it instead. The change is
                // replaced before that second request, so that a kill during it is judged by the
                // right one.
                if (Ask(me, new HttpRequestCreateUnion { name = $"公会{++m_Guilds}", icon = "1", notice = "" })) return true;
                if (m_Problem != Problem.InGuildAlready) return false;
                change = new(Guilds: -1, Members: -1);
                return Ask(me, new HttpRequestQuitUnion());
            // With no tickets some are bought; with tickets a bet is placed if a guild can be
            // found; otherwise the tickets are turned back into diamonds, so that they can be
            // bought again.
            case 8 when m_Books.Tickets == 0:
                change = new(Diamonds: -c_Tickets, Tickets: c_Tickets);
                return Ask(0, new HttpRequestBuySupportTicket { amount = c_Tickets });
            // Favourite asks the servers before a change has been set. With 0, 1, 2 bets made it
            // takes places 0, 3, 6 of the bracket, so each bet falls into another group of three.
            case 8 when m_Books.Bets < c_MostBets && Favourite() is { } guild:
                change = new(Tickets: -c_Tickets, Bets: 1);
                return Ask(0, new HttpRequestUnionMatchGamble { unionID = guild, amount = c_Tickets }, out HttpResponseUnionMatchGamble bet) && bet.res == 0;
            case 8:
                // There is no such guild, so they are paid back.
                change = new(Diamonds: c_Tickets, Tickets: -c_Tickets);
                return Ask(0, new HttpRequestUnionMatchGamble { amount = c_Tickets });
            case 10 when m_Books.Lines < c_MostLines:
                change = new(Lines: 1);
                // The number of lines so far is a text that no earlier line of this world has, so
                // the wait below can't end with an older one.
                string text = $"{m_Books.Lines}";
                m_Channel!.Send(new CmdRelayChatChannelForward { data = text });
                Await<RpcRelayChatChannelReceive>(m_Channel, line => line.data == text);
                return true;
            case 11:
                change = new(Letters: 1);
                // Emptied first, or the notice of an earlier letter would be taken for this one.
                m_Reader!.Records.Clear();
                m_Writer!.Send(new CmdRelayChatPeerForward { roleID = m_Players[1].roleID, data = "嗯" });
                Await<RpcRelayChatPeerPend>(m_Reader);
                return true;
            case 12:
                // All waiting letters are fetched together, so the count must fall to 0 or stay as
                // it was.
                change = new(Letters: -m_Books.Letters);
                // The second time says that they lie on the player's disk. The request only tells when that was heard.
                for (int i = 0; i < 2; i++) m_Reader!.Send(new CmdRelayChatPeerPull());
                AwaitTurn(m_Reader!);
                return true;
            case 13:
                change = new(Matches: 1, SecondsPlayed: 1);
                // Null means that the match came to no result.
                return m_Servers.PlayMatch() != null;
            default:
                change = new(Diamonds: -c_DrawPrice, Capsules: 1, Draws: 1);
                return Ask(me, new HttpRequestPlayLuckyToy { luckyToyID = c_Capsules, drawType = (int)DrawType.Single });
        }
    }

    /// <summary>A guild of a group on which nobody has bet yet; null while none is drawn.</summary>
    int? Favourite() =>
        Ask(0, new HttpRequestUMKnockout(), out HttpResponseUMKnockout bracket) && bracket.top81.ElementAtOrDefault(m_Books.Bets * 3) is { unionID: not 0 and var guild } ? guild : null;

    /// <summary>
    /// Opens an order and queues its bill. If a kill cuts this off, the order may be stored but its
    /// bill is unknown here, so it stays open and is simply counted in the next books.
    /// </summary>
    bool Order(int player, int goods, string param, Books brings)
    {
        if (!Ask(player, new HttpRequestGetCpOrderID { goodsID = goods, param = param }, out HttpResponseGetCpOrderID order)) return false;
        m_Bills.Enqueue((new Uri(order.payCallbackURL).AbsolutePath, brings));
        return true;
    }

    /// <summary>
    /// Calls the bill's address at the current servers. An answer other than OK counts as a payment
    /// that was not made.
    /// </summary>
    bool Pay(string bill)
    {
        using HttpRequestMessage payment = new(HttpMethod.Get, m_Servers.Address + bill);
        using HttpResponseMessage answer = m_Client.Send(payment);
        return answer.StatusCode == HttpStatusCode.OK;
    }

    bool Ask<T>(int player, HttpRequestCommon<T> request) where T : HttpResponseBase, new() => Ask(player, request, out _);

    /// <summary>
    /// Puts the player's role ID and key into the request, sends it and keeps the error code in
    /// m_Problem for the caller.
    /// </summary>
    bool Ask<T>(int player, HttpRequestCommon<T> request, out T answer) where T : HttpResponseBase, new()
    {
        (request.roleID, request.authKey) = (m_Players[player].roleID, m_Players[player].authKey);
        answer = Send(request);
        m_Problem = (Problem)answer.errorCode;
        return m_Problem == 0;
    }

    /// <summary>
    /// Blocks until the whole answer has been read. If the servers end meanwhile, the exception
    /// goes through to the test's loop.
    /// </summary>
    T Send<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new()
    {
        using FormUrlEncodedContent form = new(LightMessageEncoder.PackMessageWWWForm(request, out _));
        using HttpRequestMessage message = new(HttpMethod.Post, m_Servers.Address + "/messages") { Content = form };
        using HttpResponseMessage answer = m_Client.Send(message);
        using StreamReader text = new(answer.Content.ReadAsStream());
        return Json.Read<T>(text.ReadToEnd())!;
    }

    /// <summary>
    /// Needed for each new process, since Ask uses the keys of these answers. The role IDs must
    /// come out as 0 and 1 above the first, also after a kill, or an account has been lost or made
    /// twice.
    /// </summary>
    void LogIn()
    {
        for (int i = 0; i < s_Names.Length; i++)
        {
            m_Players[i] = Send(new HttpRequestLogin { openID = s_Names[i] });
            Assert.Equal((0, ClientNeeds.FirstRoleID + (uint)i), (m_Players[i].errorCode, m_Players[i].roleID));
        }
    }

    void OpenChat()
    {
        // The old links lead to servers that have ended. In the first round they are all null.
        foreach (BareLink? old in new[] { m_Channel, m_Writer, m_Reader }) old?.Owner.Destroy();
        // Address and key of the chat are asked for by HTTP; the link then registers with that
        // key.
        Ask(0, new HttpRequestIRCChannelServer { channelMaskID = c_Channel }, out HttpResponseIRCChannelServer channel);
        m_Channel = Open(channel.ip, channel.port, new CmdRelayChatChannelRegister
        {
            roleID = m_Players[0].roleID, authKey = channel.authKey, playerInfo = Reply.Complete(new PlayerPublicInfo()),
        });
        (m_Writer, m_Reader) = (OpenPrivate(0), OpenPrivate(1));
    }

    BareLink OpenPrivate(int player)
    {
        Ask(player, new HttpRequestIRCPeerServer(), out HttpResponseIRCPeerServer relay);
        BareLink link = Open(relay.ip, relay.port, new CmdRelayChatPeerRegister
        {
            roleID = m_Players[player].roleID, authKey = relay.authKey, playerInfo = Reply.Complete(new PlayerPublicInfo()),
        });
        // The registration has then been heard, so a letter written next finds its reader known to
        // the servers.
        AwaitTurn(link);
        return link;
    }

    /// <summary>Until the servers have heard all that was sent on a private link, and answer a request that travels there.</summary>
    void AwaitTurn(BareLink link)
    {
        // Relies on a link being heard in order: an answer to a request sent last means that all
        // before it was heard. Older answers are cleared away, or they would end the wait at once.
        link.Records.Clear();
        link.Send(new CmdTcpHttpUrl { url = "", msg = "" });
        Await<RpcTcpHttpUrl>(link);
    }

    static BareLink Open(string host, int port, CmdOrRpc register)
    {
        BareLink link = BareLink.Open(host, port);
        // The registration may be sent only when the link stands.
        StepUntil(() => link.Events.Contains("connected"));
        link.Send(register);
        return link;
    }

    /// <summary>
    /// Steps on until a fitting message has been heard; without a condition any of its type will
    /// do.
    /// </summary>
    void Await<T>(BareLink link, Func<T, bool>? what = null)
    {
        bool hasHeard = false;
        // What was heard counts first, so a message that came just before the servers ended is
        // still accepted.
        StepUntil(() => (hasHeard = link.Heard<T>().Any(what ?? (static _ => true))) || m_Servers.HasEnded);
        // An IOException, because the loop around Act takes that for the kill.
        if (!hasHeard) throw new IOException("The servers have ended.");
    }

    /// <summary>Two new players, who have both bought what is cheaper the first time.</summary>
    void BeginWorld(DateTime date)
    {
        // Less the ticks since the machine was started, so that the clock runs on over restarts.
        // Noon with one hour of ticks gives 11:00, and ten minutes later 11:00 and 1:10 make
        // 12:10.
        m_Clock = date.AddMilliseconds(-Environment.TickCount64);
        if (Directory.Exists(Files.Data)) Directory.Delete(Files.Data, recursive: true);
        // Bills and packets belong to the world that was deleted and would be unknown in the new
        // one.
        m_Bills.Clear();
        m_Packets.Clear();
        using (m_Servers = new ServerProcess(Files.Data, m_Clock))
        {
            LogIn();
            for (int i = 0; i < s_Names.Length; i++)
                for (int times = 0; times < 6; times++)
                {
                    // What this brings is given as nothing, since the books are read only after
                    // the world has been made.
                    Assert.True(Order(i, c_Sixty, "", default));
                    Assert.True(Pay(m_Bills.Dequeue().Path));
                }
            // The first player leads a guild from the start, so her first attempt to found one
            // turns into quitting.
            Assert.True(Ask(0, new HttpRequestCreateUnion { name = "公会", icon = "1", notice = "" }));
        }
    }

    public override void Dispose()
    {
        m_Client.Dispose();
        base.Dispose();
    }
}
