using Game;
using GameMessages;
using LightNet;

namespace Backend;

// Private messages wait in the account of whom they are for, until they lie on that player's disk. The same link carries news and web requests.
sealed partial class ChatRelay
{
    const int c_MostWaiting = 100, c_FriendshipForTalking = 2;

    /// <summary>Answers to requests that came through the tunnel and are late on purpose.</summary>
    readonly PriorityQueue<(Peer Link, RpcTcpHttpUrl Answer), double> m_LateAnswers = new();

    /// <summary>What answers the requests that come over the web.</summary>
    public Messages? Web { get; set; }

    public HttpResponseIRCPeerServer FindPrivate(HttpRequestIRCPeerServer request) =>
        new() { ip = World.Links.Host, port = World.Links.TcpPort, timeStamp = Now, authKey = Issue(ConversationType.Peer, null).Key };

    public void Register(Peer peer, CmdRelayChatPeerRegister register) => Admit(peer, register.roleID, register.authKey, toChannel: false, HearInPrivate);

    /// <summary>Tells a player of an event, if their link stands.</summary>
    public void Push(uint roleID, int about, params int[] values) =>
        LinkOf(roleID, ConversationType.Peer)?.Send(new RpcServerMsg { roldID = (int)roleID, moduleID = about, dateTime = Now, moduleParams = values });

    void HearInPrivate(Pass pass, CmdOrRpc record)
    {
        switch (record)
        {
            case CmdRelayChatPeerPull: Deliver(pass); break;
            case CmdTcpHttpUrl request: Tunnel(pass.Link!, request); break;
            // A red packet has gone out when it waits for its receiver, and not before.
            case CmdRelayChatPeerForward said when said.roleID != pass.RoleID: World.Change(() => Forward(pass, said), canWait: !IsPacket(said.data)); break;
        }
    }

    bool Forward(Pass pass, CmdRelayChatPeerForward said)
    {
        if (!MaySay(pass, said.isVocal, said.length, said.data, said.roleID)) return false;
        BringCloser(pass.RoleID, said.roleID);
        if (People.Has(said.roleID)) AnswerInPrivate(said.roleID, pass.RoleID, said);
        else Whisper(said.roleID, new RelayChatPeerEntryInfo
        {
            roleID = pass.RoleID, isVocal = said.isVocal, length = said.length, data = said.data, timeStamp = Now,
            bubbleId = BubbleOf(pass.RoleID, said.bubbleId),
        });
        return true;
    }

    /// <summary>The first words of a day count between friends.</summary>
    void BringCloser(uint speaker, uint listener)
    {
        string talked = $"talked with {listener}";
        if (World.Account(speaker) is not { } me || !me.Friends.Contains(listener) || me.Today(talked) > 0) return;
        me.CountToday(talked);
        World.Befriend(speaker, listener, Kindness.Chat, c_FriendshipForTalking);
    }

    void Whisper(uint to, RelayChatPeerEntryInfo entry)
    {
        Pass? pass = m_Passes.GetValueOrDefault((to, ConversationType.Peer));
        World.Change(() =>
        {
            if (World.Account(to)?.waitingChat is not { } waiting) return false;
            waiting.Add(entry);
            if (waiting.Count <= c_MostWaiting) return true;
            // Whoever floods somebody who is away pushes out their own words, and nobody else's.
            int oldest = waiting.IndexOf(waiting.GroupBy(static line => line.roleID).MaxBy(static lines => lines.Count())!.First());
            waiting.RemoveAt(oldest);
            if (oldest < pass?.Delivered) pass.Delivered--;
            return true;
        }, canWait: true);
        LinkOf(to, ConversationType.Peer)?.Send(new RpcRelayChatPeerPend());
    }

    /// <summary>Who asks again has what came before on their disk. Until then it is kept, and sent anew to the player's next link.</summary>
    void Deliver(Pass pass)
    {
        // So many of the longest still fit into a frame.
        const int AtOnce = 32;
        if (pass.Delivered > 0) World.Change(() =>
        {
            World.Account(pass.RoleID)!.waitingChat.RemoveRange(0, pass.Delivered);
            return pass.Delivered = 0;
        }, canWait: true);
        if (World.Account(pass.RoleID) is not { waitingChat: { Count: > 0 } waiting }) return;
        foreach (RelayChatPeerEntryInfo[] entries in waiting.Chunk(AtOnce)) pass.Link!.Send(new RpcRelayChatPeerReceive { entryInfo = entries });
        pass.Delivered = waiting.Count;
    }

    /// <summary>The request bears its own login, as on the web. Its address is never visited.</summary>
    void Tunnel(Peer link, CmdTcpHttpUrl request)
    {
        if (Web == null || request.msgID > ushort.MaxValue) return;
        RpcTcpHttpUrl answer = new() { msgIndex = request.msgIndex, response = Web.Answer((ushort)request.msgID, request.msg, out TimeSpan delay) };
        m_LateAnswers.Enqueue((link, answer), World.Links.Now + delay.TotalSeconds);
    }

    void SendDueAnswers()
    {
        while (m_LateAnswers.TryPeek(out var late, out double due) && due <= World.Links.Now)
        {
            m_LateAnswers.Dequeue();
            late.Link.Send(late.Answer);
        }
    }
}
