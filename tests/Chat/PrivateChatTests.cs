/*
 * Plays private conversations from both ends: the player acts through the chat window, while a
 * friend or an added account on a bare link writes back. Results are read in the window, in the
 * Private manager's conversations, in the servers' state and in the store on disk. Several tests
 * restart the game to see what was kept, and use the time in which it is off to delete or replace
 * files. The last test leaves chatting aside and sends ordinary requests over the same link.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player in private conversations, and what else their link carries.</summary>
public class PrivateChatTests : ChatTest
{
    static RelayChatConversationListPane List => Window.m_PeerUI.m_ListPane;
    static bool IsThere(uint roleID) => People.Status(roleID) != OnlineStatus.OFFLINE;
    /// <summary>
    /// Read from the rows in the scene and not from the stored conversations, so a friend whose row
    /// has not been made yet is missing here.
    /// </summary>
    static uint[] Order => [.. List.Owner.GetAllBelow<RelayChatConversationItem>().Select(static row => row.conversationData.roleID)];

    [Fact]
    public void The_player_picks_a_friend_is_answered_and_finds_it_all_again()
    {
        EnterLobby();
        Assert.Equal("6", RelayChatButton.Inst!.m_DotLabel.Value);
        OpenChat("PrivateTab");
        Assert.Equal([false, true, true], List.retainedFriendsList.Select(static row => row.dot.Active));

        Press("StartConversationButton");
        // The rows learn the status from the servers, so they are compared with what the servers
        // themselves hold.
        Until("each row tells who is there", () => List.retainedFriendsList.All(row =>
            row.onlineStatus.State == Servers.World.Presence.Status(row.conversationData.roleID)));
        // Rows are added as the list is scrolled, so each try goes to the bottom again until there
        // are as many as the player has friends.
        Until("all friends are listed", static () =>
        {
            List.listView.VerticalNormalizedPosition = 0;
            return Order.Length == LocalPlayerDatabase.PlayerInfo!.friendNum;
        });
        // The place is counted from the end and is negative: with 10 rows and the last present
        // friend at index 7 it is -3, so Order[^3], the third child from the end and item 10 - 3 =
        // 7 are the same friend. At least one friend must be there, or the index falls outside the
        // array.
        int place = Array.FindLastIndex(Order, IsThere) - Order.Length;
        uint friend = Order[^-place];
        List.listView.ScrollToItem(Order.Length + place, tween: false);
        Choose(List.listView.Content!.Children[^-place]);
        // Ticking a friend is not yet a conversation; nothing can be typed before the choice is
        // confirmed.
        Assert.False(Window.m_PeerUI.m_InputPane.interactable);
        Press("Confirm");
        // Three conversations exist from the start, and the new one makes four.
        Assert.Equal((4, friend), (Order.Length, Private.selectedPeerConversation!.roleID));

        // Once the inner "{$*_" is taken out, the rest closes up to another one, so only repeated
        // cleaning leaves the bare word.
        Say("{${$*_*_谢谢");
        Until("the friend answers", static () => Bubbles.Length == 2);
        Assert.Equal("谢谢", Bubbles[0]);
        string[] said = Texts(Private.Find(friend)!);

        // Also without the settings, which may be damaged.
        Restart(whileOff: static () => Array.ForEach(Directory.GetFiles(Files.Data, "settings.json*"), File.Delete));
        EnterLobby();
        Assert.Equal(said, Texts(Private.Find(friend)!));
        // The messages there at the start, plus the player's line and the friend's answer; a
        // message stored twice would raise the sum.
        Assert.Equal(6 + 2, Private.peerConversationStore.peerConversations.Sum(static conversation => conversation.messagesData.Count));

        // The name changes only on the servers. Opening the conversation must fetch it and also
        // bring it to messages that were stored under the old one.
        Servers.World.Change(() => Servers.World.Info(friend).publicInfo.name = "换了名字");
        OpenChat("PrivateTab");
        Choose(List.retainedFriendsList.First(row => row.conversationData.roleID == friend).Owner);
        Until("the new name stands above and on the friend's line", () => Window.m_PeerUI.m_DisplayPane.title.Value == "换了名字"
            && Private.Find(friend)!.messagesData[^1].playerInfo!.name == "换了名字", 5);
    }

    [Fact]
    public void A_friend_thanks_for_flowers_and_a_talk_a_day_brings_the_two_closer()
    {
        EnterLobby();
        Account me = Me;
        // It has to be a friend who is there, since the test waits for them to write.
        uint friend = me.Friends.Last(IsThere);
        LocalPlayerDatabase.SendFlower(friend, false, "", null);
        Until("the friend writes", () => Private.Find(friend)?.playerInfo != null);
        // Read only after the thanks have come, so that what the flowers themselves did to the
        // friendship is not counted.
        int before = me.friendship[friend];

        OpenChat("PrivateTab");
        Choose(List.retainedFriendsList.First(row => row.conversationData.roleID == friend).Owner);
        // Each pause leaves time for an answer. After both messages the friendship must stand
        // exactly 2 higher, no matter how it is spread over them.
        for (int words = 0; words < 2; words++)
        {
            Say("不客气");
            Wait(4);
        }
        Assert.Equal(2, Private.Find(friend)!.messagesData.Count(static message => message.roleID == MyID));
        Assert.Equal(before + 2, me.friendship[friend]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_card_of_a_friend_leads_to_a_conversation_and_who_is_there_answers(bool isThere)
    {
        EnterLobby();
        Account me = Me;
        uint friend = me.Friends.Last(friend => IsThere(friend) == isThere);
        // A stranger's card keeps its chat button hidden.
        Assert.False(CardOf(People.RoleIDs.First(roleID => !me.Friends.Contains(roleID))).m_FollowChat.Owner.Active);
        if (isThere)
        {
            // A head in the list leads to the card too.
            Lobby.GoBack();
            OpenChat("PrivateTab");
            Press("StartConversationButton");
        }
        CardOf(friend).m_FollowChat.OnFollowChatBtnClicked();
        Until("the conversation is open", () => Private.selectedPeerConversation?.roleID == friend);
        Wait(.1);
        Say("在吗");
        // Long enough for an answer, so a single bubble means that the absent friend stays silent
        // and not that the test looked too early.
        Wait(5);
        Assert.Equal(isThere ? 2 : 1, Bubbles.Length);

        PlayerDetailUI CardOf(uint roleID)
        {
            PlayerDetailUI card = UILobby.Show<PlayerDetailUI>(Templates.Find(nameof(PlayerDetailUI)))!;
            card.SetInfo(Servers.World.Info(roleID).publicInfo, roleID, false, OpenPlayerPublicType.None, 0, "", "", 0);
            return card;
        }
    }

    [Fact]
    public void A_message_waits_for_a_player_who_is_away_and_one_who_is_silenced_is_not_heard()
    {
        OpenChat();
        uint other = AddPlayer();
        BareLink link = JoinPrivate(other);
        // 30002 is the number that goes with HttpRequestPlayerInfo in the tunnel test below. With
        // it failing, the messages must be kept although their sender has no name yet.
        Servers.Faults[30002] = new Fault(FaultKind.Fail);
        foreach (string text in new[] { "一", "二" }) link.Send(new CmdRelayChatPeerForward { roleID = MyID, data = text });
        Wait(1);
        Assert.Equal(["一", "二"], Texts(Private.Find(other)!));
        Assert.True(Window.m_PeerTabDot.Active);

        // Who it is comes later.
        Servers.Faults.Clear();
        // The other player has to be gone before "三" is said, so that the relay must hold it until
        // they are back.
        link.Disconnect();
        Press("Retract");
        OpenChat("PrivateTab");
        Choose(List.retainedFriendsList[^1].Owner);
        Assert.Equal("another", Window.m_PeerUI.m_DisplayPane.title.Value);
        Say("三");
        link = JoinPrivate(other);
        // Pulled twice on purpose: Single over the entries of all batches fails if the second pull
        // hands the message out again.
        link.Send(new CmdRelayChatPeerPull());
        link.Send(new CmdRelayChatPeerPull());
        Wait(.5);
        Assert.Equal((MyID, "三"), Assert.Single(link.Heard<RpcRelayChatPeerReceive>().SelectMany(static batch => batch.entryInfo)
            .Select(static entry => (entry.roleID, entry.data))));

        Press("SettingButton");
        Press("Quiet");
        link.Send(new CmdRelayChatPeerForward { roleID = MyID, data = "四" });
        Wait(.5);
        // The fourth text was sent after the sender had been silenced, so the conversation must
        // still end with the third.
        Assert.Equal(["一", "二", "三"], Texts(Private.Find(other)!));
    }

    [Fact]
    public void What_was_written_is_there_once_after_a_kill()
    {
        EnterLobby();
        BareLink link = JoinPrivate(AddPlayer());
        // The same text twice is two messages, so dropping repeats by text alone would lose one.
        foreach (string text in new[] { "一", "二", "二" }) link.Send(new CmdRelayChatPeerForward { roleID = MyID, data = text });
        Until("it has come", () => Private.Find(Others()) is { messagesData.Count: 3 });
        // Restart lets the game end in good order. Putting back the bytes read before it leaves
        // the store as a kill at this moment would have left it.
        byte[] store = File.ReadAllBytes(Files.Place(PeerConversationStore.PERSISTENT_FILE_NAME));
        Restart(whileOff: () => Files.Write(PeerConversationStore.PERSISTENT_FILE_NAME, store));
        // Started twice, because a message taken in again might show only after the first start
        // has saved its state.
        for (int start = 0; start < 2; start++)
        {
            EnterLobby();
            Wait(1);
            Assert.Equal(["一", "二", "二"], Texts(Private.Find(Others())!));
            Restart();
        }

        // AddPlayer's account is the newest, hence the last in the list.
        uint Others() => Servers.World.Players.Last().roleID;
    }

    [Fact]
    public void What_a_friend_writes_during_a_match_is_marked_in_the_lobby_and_still_at_the_next_start()
    {
        OpenChat();
        Press("Retract");
        BareLink link = JoinPrivate(AddPlayer());
        // Leaves the lobby, so the message arrives while its button is not there to count it.
        Scenes.Replace("Screens");
        link.Send(new CmdRelayChatPeerForward { roleID = MyID, data = "在吗" });
        Until("it has come", static () => Private.peerConversationStore.peerConversations.Count == 4);
        EnterLobby();
        Assert.Equal("1", RelayChatButton.Inst!.m_DotLabel.Value);

        Restart();
        EnterLobby();
        Until("all conversations that nobody has looked at are marked", static () => RelayChatButton.Inst!.m_DotLabel.Value == "4");
    }

    [Fact]
    public void Nobody_pushes_out_what_others_have_written()
    {
        OpenChat();
        // This account gets no link, so what is written to it piles up in waitingChat.
        uint away = Servers.World.Change(() => Servers.World.AddAccount("away").roleID);
        JoinPrivate(AddPlayer()).Send(new CmdRelayChatPeerForward { roleID = away, data = "想你了" });
        Wait(.2);
        BareLink flood = JoinPrivate(AddPlayer());
        for (int i = 0; i < 150; i++) flood.Send(new CmdRelayChatPeerForward { roleID = away, data = $"{i}" });
        Wait(1);
        List<RelayChatPeerEntryInfo> waiting = Servers.World.Account(away)!.waitingChat;
        // Of 151 messages 100 are kept. The first sender's only one still leads and the flood's
        // newest is last, so the 51 that are missing all come from the flood.
        Assert.Equal(("想你了", "149", 100), (waiting[0].data, waiting[^1].data, waiting.Count));
    }

    [Fact]
    public void Conversations_are_pinned_and_deleted()
    {
        OpenChat("PrivateTab");
        uint[] first = Order;
        Choose(List.retainedFriendsList[2].Owner);
        Press("SettingButton");
        Press("Sticky");
        // The pinned row moves to the top and the other two keep their order.
        Assert.Equal([first[2], first[0], first[1]], Order);

        // A draft stays with the friend whom it is for.
        Field.Value = "明天见";
        // Row 1 is now first[0]; its field must be empty although a draft was just typed for
        // first[2].
        Choose(List.retainedFriendsList[1].Owner);
        Assert.Equal("", Field.Value);
        Choose(List.retainedFriendsList[0].Owner);
        Assert.Equal("明天见", Field.Value);

        Choose(List.retainedFriendsList[1].Owner);
        // The rows stand as first[2], first[0], first[1] with the middle one open. Deleting it
        // opens the one below, first[1]; deleting that leaves first[2]; after the last nothing is
        // selected.
        foreach (uint? next in new uint?[] { first[1], first[2], null })
        {
            Window.m_PeerUI.OnShowSetting(true);
            Press("Delete");
            Press("Yes");
            Assert.Equal(next, Private.selectedPeerConversation?.roleID);
        }
        Assert.Equal((true, false, ""), (List.m_NoConversationsImage.Active, Window.m_PeerUI.m_InputPane.interactable,
            Window.m_PeerUI.m_DisplayPane.title.Value));
        // Loaded anew from disk, which shows that the deletions were also saved.
        Assert.Empty(PeerConversationStore.Load()!.Of(MyID).peerConversations);
    }

    /// <summary>
    /// The first text breaks off in the middle and cannot be parsed; the second is valid JSON with
    /// a null where a message belongs, so parsing alone does not find the damage.
    /// </summary>
    [Theory]
    [InlineData("{\"entries\":[{\"peerConv")]
    [InlineData("{\"entries\":[{\"peerConversations\":[{\"messagesData\":[null]}]}]}")]
    public void A_damaged_store_is_set_aside_and_the_one_before_comes_back(string damaged)
    {
        EnterLobby();
        // The game has to have run and ended once, so that there is a good store to come back to.
        Restart();
        Files.Write(PeerConversationStore.PERSISTENT_FILE_NAME, damaged);
        OpenChat("PrivateTab");
        Assert.Contains("damaged", Assert.Single(Errors));
        Errors.Clear();
        Assert.Equal(damaged, File.ReadAllText(Files.Place(PeerConversationStore.PERSISTENT_FILE_NAME + ".damaged")));
        Assert.Equal((true, 3), (Private.IsConnected, Order.Length));
    }

    [Fact]
    public void A_request_travels_through_the_tunnel_and_its_answer_is_handed_out_once()
    {
        EnterLobby();
        HttpResponseBeInvitedStatus? answer = null;
        // Time-outs of the tests before count too.
        LocalPlayerDatabase.Settings!.maxTcpHttpTimeoutTimes = ushort.MaxValue;
        // Any other request would raise StartedCount as well, so the count is taken only when all
        // is quiet.
        Until("nothing is under way", static () => !ScreenStage.IsWaitingForServers);
        int posted = WebRequest.StartedCount;
        GameHttpManager.Inst!.SendNoWait(new HttpRequestBeInvitedStatus(), heard => answer = heard);
        // An unchanged count shows that no web request was started and that the message went over
        // the chat's link.
        Assert.Equal(posted, WebRequest.StartedCount);
        Until("it is answered", () => answer != null, seconds: 1);
        Assert.True(answer!.pollingInterval > 0);

        // The wrong key makes the server refuse, and the refusal must come back as the body of the
        // answer. Index 60000 is the test's own choice and is used again to fetch it.
        Private.RequestServerTcpHttpUrl(60000, 30002, Json.Write(new HttpRequestPlayerInfo { authKey = "wrong" }), "");
        Private.OnServerTcpHttpUrl(new RpcTcpHttpUrl { msgIndex = 60001, response = "old" });
        Wait(.5);
        Assert.Equal((int)Problem.LoginExpired, Json.Read<HttpResponseBase>(Private.GetServerTcpHttpUrlResp(60000)!)!.errorCode);
        // Fetching an answer removes it, so the second call finds nothing.
        Assert.Null(Private.GetServerTcpHttpUrlResp(60000));
        // Nobody fetches answer 60001; after 301 frames it must no longer be held.
        Frames.Step(301);
        Assert.Null(Private.GetServerTcpHttpUrlResp(60001));
    }
}
