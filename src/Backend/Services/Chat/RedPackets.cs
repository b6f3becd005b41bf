using Game;
using GameMessages;

namespace Backend;

/// <summary>Red packets are paid for, go into the chat once, and give each who may open them one share. After a day the rest is refunded.</summary>
sealed class RedPackets : Service
{
    /// <summary>With the calendar turned to this, it rains all day.</summary>
    public const string RainEvent = nameof(RedPacketParameterType.RedPacketRain);

    const int c_Lasts = UtcTimeStamp.DAYSECOND, c_Remembered = 3 * UtcTimeStamp.DAYSECOND, c_LongestBlessing = 30;

    /// <summary>Seconds between two shares that invented people take: of a packet that only they can open, and of one that a player should have time for.</summary>
    const int c_Eager = 4, c_Patient = 30;

    /// <summary>The game's own rain falls each evening.</summary>
    const int c_RainBegins = 20 * UtcTimeStamp.HOURSECOND, c_RainSeconds = 600, c_RainShares = 60, c_EarlyBirds = 5, c_Reminder = 180;

    static int Now => UtcTimeStamp.LocalNow();

    List<Envelope> All => World.State.envelopes;

    /// <summary>When the rain that is falling began; null at other times.</summary>
    public int? RainBegin => World.Calendar.IsTurnedTo(RainEvent) ? Now - Now % c_RainSeconds
        : Now - Calendar.Midnight is >= c_RainBegins and < c_RainBegins + c_RainSeconds ? Calendar.Midnight + c_RainBegins : null;

    /// <summary>The same, until the player has had their share of it.</summary>
    public int? RainToCatch => RainBegin is { } begin && Find(RainOf(begin))?.ShareOf(Me.roleID) == null ? begin : null;

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.RECHARGE_REDPACKET;

    public override void CheckOrder(Order order) => Read(order);

    public override int Deliver(Order order)
    {
        Fill(Me.roleID, Read(order), Tokens.New());
        return 1;
    }

    public HttpResponseUsableRedPackets Usable(HttpRequestUsableRedPackets request)
    {
        RedPacket[] unsent = [.. All.Where(envelope => envelope.sender == Me.roleID && envelope.sentAt == 0).Select(static envelope => envelope.packet.Copy())];
        // Its day begins when it is sent, which is the next thing that happens.
        foreach (RedPacket packet in unsent) packet.expireTimestamp = Now + c_Lasts;
        return new() { redPackets = unsent };
    }

    /// <summary>Only the relay knows whether it has really gone out, see <see cref="Post"/>. One that was lost on the way stays usable.</summary>
    public void Sent(HttpRequestSendRedPacket request)
    {
        if (Find(request.id)?.sender != Me.roleID) throw new Refusal(Problem.NotAllowed);
    }

    public HttpResponseRedPacketState State(HttpRequestRedPacketState request) => FindOpen(request.id) is not { } envelope
        ? new() { state = RedPacketState.Deleted }
        : envelope.ShareOf(Me.roleID) is { } share ? new() { state = RedPacketState.Received, diamond = share.diamonds }
        : new() { state = envelope.left.Count == 0 ? RedPacketState.RunOut : envelope.IsExpired ? RedPacketState.Expired : RedPacketState.Unreceived };

    public HttpResponseRedPacketState Open(HttpRequestOpenRedPacket request)
    {
        HttpResponseRedPacketState known = State(new() { id = request.id });
        if (known.state != RedPacketState.Unreceived) return known;
        Envelope envelope = Find(request.id)!;
        if (envelope.packet.type == RedPacketType.Single && envelope.packet.receiverID != Me.roleID) throw new Refusal(Problem.NotAllowed);
        if (envelope.packet.HasPassword() && request.password != envelope.packet.password) return new() { state = RedPacketState.TokenInvalid };
        if (envelope.packet.IsForFans() && envelope.sender != Me.roleID) World.Follow(Me.roleID, envelope.sender);
        return new() { state = RedPacketState.Received, diamond = Me.Grant(Account.Diamonds, envelope.Take(Me.roleID).diamonds).itemCount };
    }

    /// <summary>The best luck is known only when all shares are taken.</summary>
    public HttpResponseRedPacketRecords Records(HttpRequestRedPacketRecords request)
    {
        Envelope envelope = FindOpen(request.id) ?? new();
        Share? best = envelope.left.Count == 0 ? envelope.taken.MaxBy(static share => share.diamonds) : null;
        return new()
        {
            allReceivedNum = envelope.taken.Count, allReceivedDiamond = envelope.taken.Sum(static share => share.diamonds),
            records = [.. envelope.taken.Select(share =>
                new RedPacketRecord { head = World.Head(share.roleID), diamond = share.diamonds, isBest = share == best }).Reverse()],
        };
    }

    /// <summary>The relay asks whether a player may send this packet there. They may once, and only as they have bought it.</summary>
    public bool Post(uint sender, RedPacket? claimed, RedPacketType type, uint receiverID)
    {
        if (claimed == null || Find(claimed.id) is not { sentAt: 0, packet: var kept } envelope) return false;
        kept.expireTimestamp = claimed.expireTimestamp;
        if ((envelope.sender, kept.type, kept.receiverID) != (sender, type, receiverID) || Json.Write(kept) != Json.Write(claimed)) return false;
        Send(envelope);
        return true;
    }

    /// <summary>An invented person is generous.</summary>
    public RedPacket Treat(uint person, uint channel)
    {
        GoodsInfo goods = RedPacketRules.Goods[0];
        RedPacketPayParam wish = new()
        {
            goodsID = goods.Id, number = goods.GiftCount, receiverID = channel, message = "今天赢了，请大家吃糖",
            password = People.Trait(person, $"password {Now}", 3) == 0 ? "越吃越长" : "",
        };
        return Send(Fill(person, wish, Tokens.New())).packet;
    }

    /// <summary>The game's own packet while it rains, for who has not heard of it, and every few minutes again for who has not caught it.</summary>
    public RedPacketBroadcastInfo[] Rain(int knownUntil)
    {
        if (RainBegin is not { } begin) return [];
        int told = RainToCatch == null ? begin : begin + (Now - begin) / c_Reminder * c_Reminder;
        if (told <= knownUntil) return [];
        if (Find(RainOf(begin)) is not { } rain)
        {
            RedPacketPayParam wish = new()
            {
                goodsID = RedPacketRules.Goods.Find(RedPacketRules.IsRain)!.Id, number = c_RainShares,
                message = "天天开心，越吃越长", password = ""
            };
            rain = Send(Fill(0, wish, RainOf(begin)));
            rain.packet.flag |= RedPacketParameterType.Official;
            rain.sentAt -= c_EarlyBirds * c_Patient;
        }
        return [new() { redPacket = rain.packet, sendTimestamp = told, message = "红包雨来啦，快来抢！", blessings = rain.packet.message }];
    }

    /// <summary>Writes to the player what nobody has taken out of their packets, or what was never sent, and forgets old ones.</summary>
    public void ReturnExpired()
    {
        foreach (Envelope unsent in All.FindAll(envelope => envelope.sender == Me.roleID && envelope.sentAt == 0 && Now - envelope.boughtAt > c_Lasts))
        {
            All.Remove(unsent);
            Me.Write("红包退回", "你买的红包没有发出去，钻石都在这里。", Luck.Item(Account.Diamonds, unsent.left.Sum()));
        }
        foreach (Envelope envelope in All.FindAll(envelope => envelope.sender == Me.roleID && envelope is { IsExpired: true, isReturned: false }))
        {
            LetPeopleOpen(envelope);
            envelope.isReturned = true;
            if (envelope.left.Count > 0)
                Me.Write("红包退回", "你发的红包过期了，没人领的钻石都在这里。", Luck.Item(Account.Diamonds, envelope.left.Sum()));
        }
        All.RemoveAll(static envelope => envelope.IsExpired && Now - envelope.sentAt > c_Remembered
            && (envelope.isReturned || envelope.sender == 0 || People.Has(envelope.sender)));
    }

    static string RainOf(int begin) => $"rain-{begin}";

    static Envelope Send(Envelope envelope)
    {
        (envelope.sentAt, envelope.packet.expireTimestamp) = (Now, Now + c_Lasts);
        return envelope;
    }

    RedPacketPayParam Read(Order order)
    {
        RedPacketPayParam? wish = Json.TryRead<RedPacketPayParam>(order.param);
        bool fits = wish != null && wish.goodsID == order.goodsID && wish.number >= 1 && wish.number <= order.Goods.GiftCount
            && (wish.message ??= "").Length <= c_LongestBlessing && (wish.password ??= "").Length <= RedPacketRules.WidestPassword && wish.type switch
            {
                RedPacketType.Group => true,
                RedPacketType.Union => wish.receiverID == Me.info.curUnionID,
                RedPacketType.Single => wish.number == 1 && wish.receiverID != Me.roleID && World.Knows(wish.receiverID),
                _ => false,
            };
        return fits ? wish! : throw new Refusal("这个红包发不出去，再看看填的内容吧");
    }

    Envelope Fill(uint sender, RedPacketPayParam wish, string id)
    {
        GoodsInfo goods = LocalResources.GoodsTable.Get(wish.goodsID);
        All.Add(new Envelope
        {
            sender = sender, boughtAt = Now, left = Envelope.Split(goods.ItemCount, wish.number),
            packet = new RedPacket
            {
                id = id, type = wish.type, receiverID = wish.receiverID, goodsID = goods.Id, number = wish.number,
                message = Profiles.Clean(wish.message), password = Profiles.Clean(wish.password),
                flag = wish.flag & RedPacketParameterType.Follow | (RedPacketRules.IsRain(goods) ? RedPacketParameterType.RedPacketRain : 0),
            },
        });
        return All[^1];
    }

    Envelope? Find(string? id) => All.Find(envelope => envelope.packet.id == id);

    /// <summary>One that is in the chat and meant for the player, or from them.</summary>
    Envelope? FindOpen(string? id)
    {
        if (Find(id) is not { sentAt: not 0, packet: var packet } envelope) return null;
        uint mine = packet.type switch { RedPacketType.Single => Me.roleID, RedPacketType.Union => (uint)Me.info.curUnionID, _ => packet.receiverID };
        if (packet.receiverID != mine && envelope.sender != Me.roleID) return null;
        LetPeopleOpen(envelope);
        return envelope;
    }

    /// <summary>Those that stand in a channel for a player: until they have had their share, or it is empty or has gone back.</summary>
    public Envelope[] In(ChatChannel channel, uint roleID)
    {
        RedPacketType type = channel.IsGuild ? RedPacketType.Union : RedPacketType.Group;
        List<Envelope> sent = All.FindAll(envelope => envelope is { sentAt: not 0, isReturned: false, IsExpired: false, left.Count: > 0 }
            && envelope.packet.type == type && envelope.packet.receiverID == channel.MaskID);
        sent.ForEach(LetPeopleOpen);
        return [.. sent.Where(envelope => envelope.left.Count > 0 && envelope.ShareOf(roleID) == null)];
    }

    /// <summary>Catches up on what the invented people have taken since somebody last looked.</summary>
    void LetPeopleOpen(Envelope envelope)
    {
        RedPacket packet = envelope.packet;
        IEnumerable<uint> people = packet.type switch
        {
            RedPacketType.Single => [packet.receiverID],
            RedPacketType.Union => World.Guilds.Find((int)packet.receiverID)?.jobs.Keys.ToArray() ?? [],
            _ => People.RoleIDs,
        };
        int pace = World.Account(envelope.sender) != null && !IsWantedByOthers(envelope) ? c_Eager : c_Patient;
        int due = (Math.Min(Now, packet.expireTimestamp) - envelope.sentAt) / pace;
        foreach (uint person in people.Where(People.IsActive).OrderBy(person => People.Trait(person, packet.id, 1000)).Take(due))
        {
            if (envelope.isReturned || envelope.left.Count == 0 || envelope.ShareOf(person) != null) continue;
            envelope.Take(person);
            if (packet.IsForFans()) World.Follow(person, envelope.sender);
        }
    }

    /// <summary>Whether another player is there who has taken nothing of it yet.</summary>
    bool IsWantedByOthers(Envelope envelope) => envelope.packet.type != RedPacketType.Single && World.Players.Any(player => player.roleID != envelope.sender
        && World.Presence.Status(player.roleID) != OnlineStatus.OFFLINE && envelope.ShareOf(player.roleID) == null);
}
