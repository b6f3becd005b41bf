using Game;
using GameMessages;
using LightNet;

namespace Backend;

// Private messages wait in the account of whom they are for, until they are fetched. The same link carries news and web requests.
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
            case CmdRelayChatPeerForward said when said.roleID != pass.RoleID && MaySay(pass, said.isVocal, said.length, said.data, said.roleID):
                BringCloser(pass.RoleID, said.roleID);
                if (People.IsActive(said.roleID)) AnswerInPrivate(said.roleID, pass.RoleID, said);
                else Whisper(said.roleID, new RelayChatPeerEntryInfo
                {
                    roleID = pass.RoleID, isVocal = said.isVocal, length = said.length, data = said.data, timeStamp = Now,
                    bubbleId = BubbleOf(pass.RoleID, said.bubbleId),
                });
                break;
        }
    }

    /// <summary>The first words of a day count between friends.</summary>
    void BringCloser(uint speaker, uint listener) => World.Change(() =>
    {
        string talked = $"talked with {listener}";
        if (World.Account(speaker) is not { } me || !me.Friends.Contains(listener) || me.Today(talked) > 0) return false;
        me.CountToday(talked);
        World.Befriend(speaker, listener, Kindness.Chat, c_FriendshipForTalking);
        return true;
    });

    void Whisper(uint to, RelayChatPeerEntryInfo entry)
    {
        World.Change(() =>
        {
            List<RelayChatPeerEntryInfo>? waiting = World.Account(to)?.waitingChat;
            waiting?.Add(entry);
            // Whoever floods somebody who is away pushes out their own words, and nobody else's.
            if (waiting?.Count > c_MostWaiting) waiting.Remove(waiting.GroupBy(static line => line.roleID).MaxBy(static lines => lines.Count())!.First());
            return waiting;
        });
        LinkOf(to, ConversationType.Peer)?.Send(new RpcRelayChatPeerPend());
    }

    void Deliver(Pass pass)
    {
        // So many of the longest still fit into a frame.
        const int AtOnce = 32;
        if (World.Account(pass.RoleID) is not { waitingChat.Count: > 0 }) return;
        List<RelayChatPeerEntryInfo> waiting = World.Change(() =>
        {
            Account account = World.Account(pass.RoleID)!;
            (List<RelayChatPeerEntryInfo> all, account.waitingChat) = (account.waitingChat, []);
            return all;
        });
        foreach (RelayChatPeerEntryInfo[] entries in waiting.Chunk(AtOnce)) pass.Link!.Send(new RpcRelayChatPeerReceive { entryInfo = entries });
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
