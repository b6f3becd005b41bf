/*
 * Plays a client against the servers and their relay, and checks what is sent, shown, kept and
 * refused in the public channel and in the guild's. Other players are a BareLink, which speaks to
 * the relay without a client, or lines made by Line and handed straight to OnChannelReceive, which
 * skip the relay and its checks. A test therefore has to use a link where the relay's judgement
 * matters. Restart stands for a new start of the client, after which only what was kept is left.
 * The servers' accounts and LocalPlayerDatabase are two copies, which are changed and checked
 * separately.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A player in the public channel and in the guild's.</summary>
public class ChannelChatTests : ChatTest
{
    /// <summary>
    /// Refusing this message keeps a typed line from going out.
    /// </summary>
    const int c_CheckText = 30960;

    [Fact]
    public void Two_players_talk_with_each_other_and_the_invented_people_answer()
    {
        OpenChat();
        Window.OnClickSelectBubble();
        Step();
        Type(Key.Escape);
        // Escape closes only the panel that lies on top, and the chat stays open.
        Assert.Equal((false, true), (Window.m_BubblePanel.ActiveSelf, Lobby.CurrentPopup()?.Owner == Window.Owner));
        Assert.Equal(ChannelItem.NameOf(Public.channelMaskID), Window.CurrentView.m_DisplayPane.title.Value);
        uint other = AddPlayer();
        BareLink link = JoinChannel(other);

        Field.Value = "hi 大家";
        Press("EmojiButton");
        Press("EmojiTab");
        Press("EmojiItem");
        Press("EnterButton");
        Until("the other has heard", () => link.Heard<RpcRelayChatChannelReceive>().Any(static line => line.roleID == MyID && line.data == "hi 大家[smile]"));
        // Right after sending the button is locked, with the seconds left beside it.
        Assert.Equal(("(3)", false), (Window.CurrentView.m_InputPane.m_EnterCooldownLabel.Value, Window.CurrentView.m_InputPane.m_EnterButton.Interactable));
        Until("one of the invented people greets", static () => People.Has(Public.LastMessageData!.roleID), seconds: 4);
        // The own line also comes back from the relay, and must still be listed just once.
        Assert.Single(Texts(Public.channelConversation), "hi 大家[smile]");

        link.Send(new CmdRelayChatChannelForward { data = "<size=300>微 信", bubbleId = 45001 });
        Wait(1);
        // The blank within the word doesn't get it past the filter, and the size tag is shown as
        // plain text instead of taking effect.
        Assert.Equal("<size=300>" + Localization.SensitiveReplacement, Bubbles[^1]);
        // The other has registered with this player's name, and claimed a bubble that they lack.
        Assert.Equal(("another", 0), (Public.LastMessageData!.playerInfo!.name, Public.LastMessageData.bubbleId));
    }

    [Theory]
    [InlineData("PublicTab")]
    [InlineData("GuildTab")]
    public void The_conversation_goes_on_after_a_new_start(string tab)
    {
        OpenChat(tab);
        Say("谢谢大家");
        // Time for others to speak, since the comparison below needs at least five lines. Longer
        // frames make the minute cheaper.
        Wait(60, frame: .25);
        string[] before = Lines();
        Assert.Contains(before, static line => line.EndsWith("谢谢大家"));
        // A second start shows whether lines that were restored once are kept again, and don't
        // double.
        for (int start = 0; start < 2; start++)
        {
            Restart();
            OpenChat(tab);
            string[] after = Lines();
            Assert.Distinct(after);
            // New lines may have come in since, so only those known from before are compared, in
            // their order.
            Assert.Equal(before[^5..], after.Where(before.Contains).TakeLast(5));
        }

        // News isn't kept.
        string[] Lines() => [.. (tab == "GuildTab" ? (GameIRCChannelManager)Guild : Public).channelConversation.messagesData
            .Where(static line => !line.IsCustomChat()).Select(static line => $"{line.roleID} {line.text}")];
    }

    [Fact]
    public void The_relay_lets_nobody_speak_for_another_or_make_up_news()
    {
        EnterLobby();
        uint other = AddPlayer();
        string key = AskAs(other, new HttpRequestIRCChannelServer()).authKey;
        // The key was given to the other player, so it doesn't fit the role that is claimed here.
        // The link is closed before it hears a line.
        BareLink impostor = Connect(new CmdRelayChatChannelRegister { roleID = MyID, authKey = key, playerInfo = LocalPlayerDatabase.PlayerInfo!.publicInfo });
        Until("the impostor is sent away", () => impostor.Events.Contains("closed"));
        Assert.Empty(impostor.Heard<RpcRelayChatChannelReceive>());
        Assert.Throws<Refusal>(() => AskAs(other, new HttpRequestIRCUnionServer()));

        BareLink link = JoinChannel(other);
        // Puts a blank behind the first character, so that the text no longer begins as news does
        // but still looks much like it.
        string spaced = "{ " + Custom(ChatType.NEW_GRADE, [60])[1..];
        foreach (string text in new[] { RedPacket("forged"), Custom(ChatType.NEW_GRADE, [60]), Custom(ChatType.EMOTION, [23012]), "{$*_{",
            new('长', 601), spaced })
            link.Send(new CmdRelayChatChannelForward { data = text });
        Wait(1);
        // Of the six texts one comes through, and as plain words. Made-up packets, news and
        // emotions, broken news and a text of 601 characters don't.
        Assert.False(Assert.Single(Public.channelConversation.messagesData, message => message.roleID == other).IsCustomChat());
    }

    [Fact]
    public void What_did_not_go_out_is_not_shown_and_a_broken_link_comes_back()
    {
        OpenChat();
        Refuse(c_CheckText);
        Say("第一句");
        // The field is emptied only by a line that went out, so the player can send it again.
        Assert.Equal("第一句", Field.Value);

        Servers.Faults.Clear();
        // Now nothing refuses the text, but there is no link to carry it. The outcome has to be
        // the same.
        Public.InvalidateChannelConnection();
        Say("第二句");
        Assert.Equal("第二句", Field.Value);
        Assert.DoesNotContain(Public.channelConversation.messagesData, static message => message.roleID == MyID);

        Public.RequestRelayServer();
        Wait(1);
        string firstKey = Public.channelServer!.authKey;
        Servers.Faults.Links.Cut();
        // A changed key proves that a new server was asked for. Without it the condition could
        // hold before the cut was even noticed.
        Until("all links are back", () => Public.channelServer!.authKey != firstKey && Public.IsConnected && Guild.IsConnected && Private.IsConnected);
        Say("第三句");
        Wait(1);
        Assert.Contains("第三句", Bubbles);
        // A renewed link must not list the lines a second time that were there before.
        Assert.Distinct(Public.channelConversation.messagesData.Select(static message => (message.roleID, message.timeStamp, message.text)));
    }

    [Fact]
    public void Who_floods_the_channel_is_muted()
    {
        OpenChat();
        // Sent in one go with no frame between them. Ten are let through, and the eleventh brings
        // the mute.
        for (int i = 1; i <= 11; i++) Window.CurrentView.m_InputPane.AutoSendMessage($"{i}");
        Until("the box is there", static () => Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>() != null);
        Wait(.5);
        Assert.Equal(10, Public.channelConversation.messagesData.Count(static message => message.roleID == MyID));
        Assert.Contains(Lobby.CurrentPopup()!.Owner.GetAllBelow<Text>(), static text => text.Value == "你被禁言了，还剩2分钟");

        // A horn isn't heard either, and isn't lost.
        ChangeAccount(static me => me.info.normalHornNum = 1);
        // The horn was added on the servers. The client has to fetch it, or it would offer to sell
        // one instead of trying to send.
        LocalPlayerDatabase.RefreshPlayerInfo();
        Press("Ok");
        Press("Horn");
        Lobby.CurrentPopup()!.Owner.Get<HornInputUI>()!.m_InputField.Value = "大家好";
        Press("SendHorn");
        Until("it is said there, too", static () => Tip == "你被禁言了，还剩2分钟");
        // Read from the servers' account, as the client's copy alone wouldn't show that the horn
        // was spared.
        ChangeAccount(static me => Assert.Equal(1, me.info.normalHornNum));
    }

    /// <summary>
    /// The two pauses lie on either side of the limit. After 114 seconds the link keeps its key,
    /// after 116 it has got a new one, and in both cases it is connected.
    /// </summary>
    [Theory]
    [InlineData(114, false)]
    [InlineData(116, true)]
    public void After_a_long_pause_the_link_looks_for_a_new_server(int seconds, bool renewed)
    {
        EnterLobby();
        string key = Public.channelServer!.authKey;
        // Gives the link a fresh sign of life just before the pause, so that the time is counted
        // from a known point.
        Public.SendHeartbeat();
        Wait(Public.m_HeartbeatInterval + .1);
        Application.Pause(true);
        Frames.Step(seconds);
        Application.Pause(false);
        Wait(1);
        Assert.Equal((renewed, true), (Public.channelServer!.authKey != key, Public.IsConnected));
    }

    [Fact]
    public void Another_channel_has_other_lines_and_a_blocked_player_none()
    {
        OpenChat();
        Say("留在广场");
        Press("OtherChannel");
        Choose(Window.m_ChannelContent.Children[2]);
        // All three must hold: the number alone changes before the new link stands and its first
        // line is there.
        Until("the player has moved", static () => Public is { channelMaskID: 2, IsConnected: true, LastMessageData: not null });
        Assert.Equal("天津频道", Window.CurrentView.m_DisplayPane.title.Value);
        Assert.Same(Window.m_ChannelContent.Children[2], Assert.Single(Window.m_ChannelContent.GetAllBelow<ChannelItem>(), static row =>
            row.m_UsingIcon.Active).Owner);
        Assert.DoesNotContain("留在广场", Texts(Public.channelConversation));

        const uint Pest = 2000060;
        foreach (string text in new[] { "一", "二", "三", "四" }) Public.OnChannelReceive(Line(text, Pest));
        // Only the latest three are kept for a report, the newest first. The text stands before
        // the first underscore of a record.
        Assert.Equal(["四", "三", "二"], ShieldChatButton.LatestMessagesOf(Pest).Select(static record => record.Split('_')[0]));
        ShieldChatButton button = Templates.Make<ShieldChatButton>("ShieldChatButton", Lobby.m_PopupContainer)!;
        button.SetShielChatInfo(Pest);
        // The button works as a switch: the first click blocks the player, so line five is
        // dropped, and the second lets them speak again. Line five doesn't turn up afterwards.
        button.OnShieldChatButtonClick();
        Public.OnChannelReceive(Line("五", Pest));
        button.OnShieldChatButtonClick();
        Public.OnChannelReceive(Line("六", Pest));
        Assert.Equal(["四", "六"], Texts(Public.channelConversation)[^2..]);

        Restart();
        OpenChat();
        Until("it is still the chosen channel", static () => Public.channelMaskID == 2);
    }

    [Fact]
    public void An_emoji_is_one_character_to_every_key_and_what_one_writes_with_keeps_the_keyboard()
    {
        OpenChat();
        Press(Field.Owner);
        Write("ab");
        // Puts the cursor between a and b. The two emojis and the c then go in there, which gives
        // a[smile][smile]cb.
        Type(Key.Left);
        Press("EmojiButton");
        Press("EmojiTab");
        Press("EmojiItem");
        Press("EmojiItem");
        Type(Key.Escape);
        Assert.False(Window.m_EmojiPanel.Active);
        Write("c");
        Assert.Equal("a[smile][smile]cb", Field.Value);
        Type(Key.Left);
        // The cursor stands before the c, and Back takes the whole second emoji. The next Left
        // jumps over the first one, and Delete takes that whole too, which leaves acb.
        Type(Key.Back);
        Assert.Equal("a[smile]cb", Field.Value);
        Type(Key.Left);
        Type(Key.Delete);
        Assert.Equal("acb", Field.Value);
        Press("EmojiButton");
        Press("EnterButton");
        Assert.False(Window.m_EmojiPanel.Active);
        // Nobody has pressed the field again: sending has emptied it but left it the keyboard.
        Write("还有");
        Assert.Equal("还有", Field.Value);

        // Where the next one finds no room, none is cut in two.
        Press("EmojiButton");
        while (Tip != Localization.FieldFull) Press("EmojiItem");
        Assert.EndsWith("[smile]", Field.Value);
        // Otherwise the check below would find the old tip and prove nothing.
        Until("the tip has gone", static () => Tip == null);
        Write("这句话已经写不下了");
        Assert.Equal(Localization.FieldFull, Tip);

        void Write(string text)
        {
            // The text is offered for one frame only. Left standing, it would be entered again
            // with the next step.
            Device.Input.Typed = text;
            Step();
            Device.Input.Typed = "";
        }
    }

    [Fact]
    public void What_the_guild_has_said_stays_marked_when_a_friends_card_opens_the_chat()
    {
        EnterLobby();
        // The chat is closed as the line comes in. It then opens on the friend's conversation, so
        // the guild's line is still unread and the mark must stay.
        Guild.OnChannelReceive(Line("今晚比赛"));
        RelayChatButton.Inst!.TalkTo(People.RoleID(3), Servers.World.Public(People.RoleID(3)));
        Assert.Equal((ConversationType.Peer, true), (Window.conversationType, Window.m_UnionTabDot.Active));
    }

    [Fact]
    public void An_emotion_comes_back_from_the_relay_and_one_that_is_lacking_stays()
    {
        OpenChat();
        Press("EmojiButton");
        Press("EmotionsTab");
        Wait(.5);
        List<EmotionItem> items = Window.m_EmotionPanel.Owner.GetAllBelow<EmotionItem>();
        // The last emotion is a lacking one. Choosing it sends nothing and leaves the panel open,
        // while the second one is sent and closes it.
        Assert.True(items[^1].m_Img.Grey);
        Choose(items[^1].Owner);
        Assert.True(Window.m_EmojiPanel.Active);
        Choose(items[1].Owner);
        Wait(1);
        Assert.False(Window.m_EmojiPanel.Active || RelayChatUI.HasNew(ModuleType.NEW_EMOTION));
        Assert.Equal([23002], Assert.Single(Public.channelConversation.messagesData, static message => message.roleID == MyID).ToCustomChat()!.parameter);
    }

    [Fact]
    public void The_list_follows_new_lines_unless_the_player_reads_further_up()
    {
        OpenChat();
        Public.channelConversation.DeleteAll();
        RelayChatDisplayPane pane = Window.CurrentView.m_DisplayPane;
        foreach (int ago in new[] { 1000, 820, 639 }) Public.OnChannelReceive(Line($"{ago}", secondsAgo: ago));
        Wait(.1);
        // The lines lie 180 and 181 seconds apart and make five rows: three of 160 and two of 100,
        // 680 in all.
        Assert.Equal(2 * 100 + 3 * 160, pane.m_ScrollView.GetFrontItemSizes(5));

        for (int i = 0; i < 250; i++) Public.OnChannelReceive(Line($"第{i}句"));
        Wait(1);
        Assert.Equal(("第249句", 200), (Bubbles[^1], Public.channelConversation.messagesData.Count));
        pane.ScrollToItem(100);
        Wait(.5);
        string[] read = Bubbles;
        Assert.Contains("第150句", read);
        for (int i = 250; i < 260; i++) Public.OnChannelReceive(Line($"第{i}句"));
        Wait(1);
        // Ten lines have come in below and ten have dropped out above, which shifts the place of
        // every line. What the player reads must not move.
        Assert.Equal(read, Bubbles);
        // Left alone for this long, the list goes back to its end.
        Wait(pane.m_AutoScrollRestTime);
        Assert.Equal(pane.m_ScrollView.ItemCount - 1, pane.m_ScrollView.LastIndexInView);
    }

    [Fact]
    public void Nothing_that_the_relay_sends_harms_the_rows()
    {
        OpenChat();
        // Too few numbers, negative ones, and ones that are far too large for an index. The pair
        // also brings broken texts, one of them null.
        int[][] numbers = [[], [-1, -1], [int.MaxValue, int.MaxValue, int.MaxValue]];
        // A sender of 0 and another number, and one type that the enum doesn't have.
        foreach (uint sender in new uint[] { 0, 2000001 })
            foreach (ChatType type in Enum.GetValues<ChatType>().Append((ChatType)99))
            {
                foreach (int[] each in numbers) Public.OnChannelReceive(Line(Custom(type, each, each.Length == 2 ? ["{", null!] : []), sender));
                // Lets the rows be built before the next lines push them out of view.
                Wait(.3);
            }
        foreach (string text in new[] { "{$*_", "{$*_null", "{$*_{\"parameter\":null}", "Recoder#x#http", new('长', 100_000) })
            Public.OnChannelReceive(Line(text));
        Wait(1);
        // The text of 100,000 characters came last, and is cut to 200.
        Assert.Equal(200, Bubbles[^1].Length);
    }

    [Fact]
    public void The_guild_keeps_what_was_written_until_the_player_leaves_it()
    {
        OpenChat();
        Press("Retract");
        Guild.OnChannelReceive(Line(Custom(ChatType.JOIN_UNION, [])));
        // Own lines at either side of two minutes. The one of 120 seconds is found in the store
        // after the restart, the one of 119 isn't.
        Guild.OnChannelReceive(Line("刚刚说的", MyID, secondsAgo: 119));
        Guild.OnChannelReceive(Line("在别处说的", MyID, secondsAgo: 120));
        OpenChat();
        Assert.True(Window.m_UnionTabDot.Active);
        Press("GuildTab");
        Assert.False(Window.m_UnionTabDot.Active);
        Say("今晚见");

        Restart();
        OpenChat("GuildTab");
        string[] kept = [.. Guild.myConversationStore.Conversations.Select(static message => message.text)];
        // Intersect follows the order of the kept lines, so this checks their order as well as
        // which of the three are there.
        Assert.Equal(["在别处说的", "今晚见"], kept.Intersect(["刚刚说的", "在别处说的", "今晚见"]));
        Assert.DoesNotContain(kept, ConversationMessageExtensions.IsCustomChat);
        Assert.Contains("今晚见", Bubbles);

        GameHttpManager.Inst!.Send(new HttpRequestQuitUnion(), _ => LocalPlayerDatabase.RefreshPlayerInfo());
        Until("the tab is gone", static () => !Window.m_UnionButton.Active);
        // Leaving closes the guild's link, drops its lines and puts the window back to the public
        // channel.
        Assert.Equal((ConversationType.Channel, false, null), (Window.conversationType, Guild.IsConnected, Guild.LastMessageData));
    }

    [Fact]
    public void A_guild_that_rises_tells_its_members_in_the_chat()
    {
        OpenChat("GuildTab");
        Servers.World.Change(() =>
        {
            Account me = Me;
            // Written out with its namespace, as Guild alone means the chat's channel here.
            Backend.Guild guild = Servers.World.Guilds.Find(me.info.curUnionID)!;
            (guild.grade, guild.liveness) = (1, LocalResources.UnionTable.Get(1).Liveness - 1);
            Servers.World.Guilds.AddLiveness(me, 1);
            return guild.grade;
        });
        Wait(1);
        Assert.Equal(StringUtility.Format(Localization.TipsUnionNewsDisband, Localization.ThisSeason, LocalResources.UnionTable.Get(2).UnionGradeName), Bubbles[^1]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_player_joins_the_team_that_a_guild_member_asks_into(bool fromRoyaleRoom)
    {
        EnterLobby();
        if (fromRoyaleRoom) JumpModuleManager.Inst!.JumpModule(OpenModuleType.TeamBRRoom);
        OpenChat("GuildTab");
        uint host = AddPlayer();
        Servers.World.Change(() =>
        {
            Account account = Servers.World.Account(host)!;
            // Sets both grades to that of this player and returns the value, as Change expects
            // one.
            return account.info.publicInfo.grade = account.info.bestGrade = LocalPlayerDatabase.PlayerInfo!.publicInfo.grade;
        });
        AskAs(host, new HttpRequestJionUnion { unionID = LocalPlayerDatabase.PlayerInfo!.curUnionID });
        Wait(1);
        Assert.Equal(Localization.UnionNewsJoinUnion, Bubbles[^1]);

        HttpResponseTeamRoomServer room = AskAs(host, new HttpRequestTeamRoomServer());
        // The team's number and key come from the answer above, so the room must be asked for
        // first. The host has to be in it before inviting the guild.
        Connect(new CmdTeamEnter { teamID = room.teamID, roleID = host, authKey = room.roomAuthKey, info = LocalPlayerDatabase.PlayerInfo.publicInfo });
        AskAs(host, new HttpRequestTeamModeInviteUnion());
        Wait(1);
        // The newest button in the list is that of the invitation.
        Window.CurrentView.Owner.GetAllBelow<UnionChatButton>()[^1].OnClick();
        Until("the team is seen", () => TeamplayRoomUI.Shown?.m_TeamMembers[0].m_RoleID == host, 5);
        Assert.Equal((host, true), (TeamplayRoomContext.instance!.leaderRoleID, RelayChatButton.Inst!.Owner.Active));

        // The chat stands over the room too, and doesn't lead out of it.
        RelayChatButton.Inst!.OnButtonClicked();
        Until("a speaker's home is there", static () => RelayChatUI.IsShown && Window.CurrentView.Owner.GetBelow<HomeLandRank>() != null);
        Window.CurrentView.Owner.GetBelow<HomeLandRank>()!.OnClick();
        // The click is answered with a tip, and the player stays in the room.
        Assert.Equal(Localization.TipsFromLobbyOnly, Tip);
    }

    [Fact]
    public void The_chat_opens_also_in_a_room_that_was_entered_from_it()
    {
        OpenChat();
        RelayChatUI first = Window;
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Union);
        OpenChat("GuildTab");
        // The room gets a window of its own, while the first one waits beneath it.
        Assert.NotEqual(first, Window);
        Say("大家好");
        Assert.Contains("大家好", Bubbles);
        Lobby.GoBack();
        // Two steps back: out of the second chat, then out of the room. The first window must be
        // the current one again, and open.
        Lobby.GoBack();
        Wait(.5);
        Assert.Equal((first, true), (Window, RelayChatUI.IsShown));
    }

    [Fact]
    public void A_bubble_that_is_put_on_in_the_chat_is_seen_by_others()
    {
        OpenChat();
        Press("Bubbles");
        Choose(Window.m_BubblePanel.GetAllBelow<BubbleItem>()[1].Owner);
        Press("Close");
        // The link has to stand before the line is said, or it wouldn't hear it.
        BareLink link = JoinChannel(AddPlayer());
        Say("好看吗");
        Assert.Equal(45001, link.Heard<RpcRelayChatChannelReceive>().Single(static line => line.roleID == MyID).bubbleId);
    }

    [Fact]
    public void The_lobby_button_tells_the_last_line_and_points_out_red_packets_in_turn()
    {
        EnterLobby();
        RelayChatButton button = RelayChatButton.Inst!;
        Public.OnChannelReceive(Line(Custom(ChatType.EMOTION, [23001])));
        Assert.Equal("[表情]", button.m_LatestMessage.Value);
        Public.OnChannelReceive(Line(RedPacket("first")));
        Guild.OnChannelReceive(Line(RedPacket("second", RedPacketType.Union)));
        // The packet that came first is pointed out, while the line of text is already that of the
        // latest message.
        Assert.Equal(("first", Localization.TipsSendARedPacket), (button.RedPacketTipsId, button.m_LatestMessage.Value));

        Lobby.GoToPage(Templates.Find("MailUI")!.Get<UIPage>());
        Assert.False(button.Owner.Active);
        // The first packet's turn runs out while the button is hidden, so the guild's is next on
        // return.
        Wait(61, frame: .25);
        Lobby.GoBack();
        Assert.Equal(("second", RelayChatButton.PacketKind.Guild), (button.RedPacketTipsId, button.m_RedPacketTips.State));
        Press("RedPacket");
        Wait(.5);
        // Pressing the packet opens the tab it came from, and nothing is left to point out.
        Assert.Equal((ConversationType.Union, ""), (Window.conversationType, button.RedPacketTipsId));
    }
}
