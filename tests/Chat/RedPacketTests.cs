/*
 * Follows red packets from buying to the last share or the refund. The player buys through the
 * form and opens in the dialog; other players buy with BuyAs, send over a bare link and open by
 * requests made in their name. A packet is paid for first and sent as a chat message afterwards,
 * and several tests break in between these two steps. Long spans are passed by setting Date, short
 * ones by Wait. Totals are checked on the servers, so that no diamond is lost, paid twice or
 * refunded twice.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class RedPacketTests : ChatTest
{
    /// <summary>
    /// The smallest packet holds 100 diamonds, the sum that the shares and the letters of refund
    /// are checked against.
    /// </summary>
    const int c_Smallest = 700001, c_Rain = 700004;

    static RedPacketSendUI Form => Lobby.CurrentPopup()!.Owner.Get<RedPacketSendUI>()!;
    static RedPacketUI Dialog => Lobby.CurrentPopup()!.Owner.Get<RedPacketUI>()!;
    /// <summary>
    /// Null while no popup is open or another kind lies on top, so Until can ask for it at any
    /// time.
    /// </summary>
    static RedPacketUIState? View => Lobby.CurrentPopup()?.Owner.Get<RedPacketUI>()?.m_StateUI.State;

    /// <summary>
    /// Messages that are no packets give null and are dropped by OfType.
    /// </summary>
    static RedPacket[] PacketsIn(ConversationData conversation) =>
        [.. conversation.messagesData.Select(static message => message.ToRedPacket()).OfType<RedPacket>()];
    static CmdRelayChatChannelForward Forward(RedPacket packet) => new() { data = Custom(ChatType.REDPACKET, [], Json.Write(packet)) };

    /// <summary>
    /// Buys without the form or the payment. The servers' Me is set first, because the order is
    /// handled for whoever that is; a wish that breaks the rules ends in a Refusal. The new packet
    /// is the last among the player's usable ones.
    /// </summary>
    RedPacket BuyAs(uint player, RedPacketPayParam wish)
    {
        Servers.World.Change(() =>
        {
            Servers.World.Me = Servers.World.Account(player)!;
            Order order = new() { goodsID = wish.goodsID, param = Json.Write(wish) };
            Servers.World.RedPackets.CheckOrder(order);
            return Servers.World.RedPackets.Deliver(order);
        });
        return AskAs(player, new HttpRequestUsableRedPackets()).redPackets[^1];
    }

    void PressOpen()
    {
        // The dialog passes through other states before the packet can be opened, so pressing at
        // once might come too early.
        Until("the packet is sealed", static () => View == RedPacketUIState.Unreceived);
        Press("Open", Dialog.Owner);
    }

    void OpenForm(string amount)
    {
        Press("RedPacketButton");
        Wait(.5);
        Form.m_AmountField.Value = amount;
    }

    [Fact]
    public void A_packet_is_paid_sent_and_shared_out_to_the_last_diamond_each_share_once()
    {
        OpenChat();
        uint other = AddPlayer();
        OpenForm("");
        Press("PlainTab");
        // Without a number nothing may be bought; the tip tells what is missing.
        Press("Send");
        Assert.Equal(Localization.TipsNeedRedPacketAmount, Tip);
        // The smallest packet takes at most 10 shares, so the 99 must arrive as 10.
        Form.m_AmountField.Value = "99";
        Press("Send");
        Pay();
        Until("it is in the chat", static () => PacketsIn(Public.channelConversation).Length == 1);
        RedPacket packet = PacketsIn(Public.channelConversation)[0];
        Assert.Equal((10, "恭喜发财，大吉大利", ""), (packet.number, packet.message, packet.password));

        int before = Diamonds;
        Press("ChatRedPacket");
        PressOpen();
        Until("the records show", static () => View == RedPacketUIState.Records);
        // The gain is measured on the player's own diamonds and must agree with what the records
        // say.
        int mine = Diamonds - before;
        Assert.Equal((true, mine), (mine > 0, RedPacketContext.Inst!.MyReceivedDiamondFromRecords));
        Assert.Equal(RelayChatRedPacketItem.Kind.Opened, Scenes.GetAll<RelayChatRedPacketItem>().Single(static row => row.Owner.Active).m_State.State);

        // Asking again must return the same share and leave the diamonds as they were.
        int theirs = AskAs(other, new HttpRequestOpenRedPacket { id = packet.id }).diamond, held = AskAs(other, new HttpRequestAssetsInfo()).diamonds;
        Assert.Equal((theirs, held), (AskAs(other, new HttpRequestOpenRedPacket { id = packet.id }).diamond,
            AskAs(other, new HttpRequestAssetsInfo()).diamonds));
        // After a minute the shares that the two players left have been taken too, so all 10 and
        // the whole 100 are accounted for.
        Date = Clock.Utc().AddMinutes(1);
        HttpResponseRedPacketRecords all = AskAs(other, new HttpRequestRedPacketRecords { id = packet.id });
        Assert.Equal((10, 100), (all.allReceivedNum, all.allReceivedDiamond));
        // Two shares can tie for the largest, but just one record may be marked as the best.
        Assert.Equal(all.records.Max(static record => record.diamond), Assert.Single(all.records, static record => record.isBest).diamond);
    }

    [Fact]
    public void A_small_packet_leaves_another_player_who_is_there_the_time_to_press_it()
    {
        OpenChat();
        uint other = AddPlayer();
        AskAs(other, new HttpRequestBeInvitedStatus());
        OpenForm("2");
        Press("PlainTab");
        Press("Send");
        Pay();
        Until("it is in the chat", static () => PacketsIn(Public.channelConversation).Length == 1);
        // Of only two shares one must still be left after 20 seconds, although the packet stands
        // in a channel where others open packets too.
        Date = Clock.Utc().AddSeconds(20);
        Assert.Equal(RedPacketState.Received, AskAs(other, new HttpRequestOpenRedPacket { id = PacketsIn(Public.channelConversation)[0].id }).state);
    }

    [Fact]
    public void Who_comes_back_into_a_channel_is_called_only_to_packets_that_they_have_not_had()
    {
        EnterLobby();
        uint other = AddPlayer();
        int channel = Public.channelMaskID;
        BareLink link = JoinChannel(other);
        RedPacket[] packets = [.. Enumerable.Range(0, 2).Select(_ => BuyAs(other, new() { goodsID = c_Smallest, number = 10, receiverID = (uint)channel }))];
        foreach (RedPacket packet in packets) link.Send(Forward(packet));
        Until("both have come", static () => PacketsIn(Public.channelConversation).Length == 2);
        // Opened by request and not in the dialog, so it is the servers that know this packet is
        // done with.
        AskAs(MyID, new HttpRequestOpenRedPacket { id = packets[0].id });
        // Picks 1 or 2, whichever differs from the present channel.
        Public.ChangeChannel(channel == 1 ? 2 : 1);
        // The number may already have changed while the link is still being made, so the
        // connection is awaited as well.
        Until("the other channel is there", () => Public.channelMaskID > 0 && Public.channelMaskID != channel && Public.IsConnected);
        Public.ChangeChannel(channel);
        Until("one is found again", static () => PacketsIn(Public.channelConversation).Length > 0);
        Wait(.5);
        // Both packets may stand in the channel again, but only the unopened one may call the
        // player.
        Assert.Equal(packets[1].id, Assert.Single(LocalPlayerDatabase.RedPacketTipsList).VO.id);
    }

    [Fact]
    public void A_packet_that_could_not_go_out_is_sent_later_without_paying_again()
    {
        OpenChat("GuildTab");
        OpenForm("3");
        Form.m_PasswordField.Value = "芝麻开门";
        Press("Send");
        // Cut between pressing Send and paying, so the packet is paid for while there is no link
        // for it to go out on.
        Guild.InvalidateChannelConnection();
        Pay();
        Wait(1);
        Assert.Empty(PacketsIn(Guild.channelConversation));

        Restart();
        OpenChat("GuildTab");
        Press("RedPacketButton");
        Until("it is offered", static () => Form.m_HasUsableRedPacketTips.Active);
        // The form offers the packet already paid for, so it must show no price.
        Assert.DoesNotContain("¥", Form.m_Money.Value);
        Press("Send");
        Until("it is in the chat", static () => PacketsIn(Guild.channelConversation) is [{ number: 3, password: "芝麻开门", type: RedPacketType.Union }]);
        string id = PacketsIn(Guild.channelConversation)[0].id;
        // Fifty more shares keep the envelope from running out. The Deleted at the end can then
        // not come from its being empty.
        OnServers(static world => world.State.envelopes[^1].left.AddRange(Enumerable.Repeat(1, 50)));
        // With the stored conversations gone, what stands in the guild's chat after the start
        // cannot have come from that file.
        Restart(whileOff: static () => File.Delete(Files.Place(ConversationStore.PERSISTENT_FILE_NAME)));
        OpenChat("GuildTab");
        Until("it still stands there", () => PacketsIn(Guild.channelConversation) is [{ id: var kept }] && kept == id);
        // The password is right, so it is not the reason why this new player gets nothing.
        Assert.Equal(RedPacketState.Deleted, AskAs(AddPlayer(), new HttpRequestOpenRedPacket { id = id, password = "芝麻开门" }).state);
    }

    [Fact]
    public void Who_is_muted_finds_the_paid_packet_in_the_form_again()
    {
        OpenChat();
        // Eleven messages without a pause are more than the chat allows, which mutes the player
        // and brings up the box.
        for (int i = 1; i <= 11; i++) Window.CurrentView.m_InputPane.AutoSendMessage($"{i}");
        Until("the box is there", static () => Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>() != null);
        Press("Ok");
        OpenForm("3");
        Press("Send");
        Pay();
        // Paying still works for a muted player; only the sending is refused, and a second box
        // says so.
        Until("the player reads why", static () => Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>() != null);
        Press("Ok");
        Press("RedPacketButton");
        Until("it is offered", static () => Form.m_HasUsableRedPacketTips.Active);
    }

    [Fact]
    public void What_was_paid_for_a_packet_that_was_never_sent_comes_back_by_letter_once()
    {
        OpenChat();
        BuyAs(MyID, new() { goodsID = c_Smallest, number = 2, receiverID = (uint)Public.channelMaskID });
        AskAs(MyID, new HttpRequestBeInvitedStatus());
        // A first poll before the time is up must leave the packet usable.
        Assert.Single(AskAs(MyID, new HttpRequestUsableRedPackets()).redPackets);

        // A packet not sent within a day is refunded. The second poll must not write another
        // letter, which Single over the letters of this title checks.
        Date = Clock.Utc().AddHours(25);
        for (int poll = 0; poll < 2; poll++) AskAs(MyID, new HttpRequestBeInvitedStatus());
        ChangeAccount(static me => Assert.Equal(100, Assert.Single(me.mails, static mail => mail.title == "红包退回").items.Single().itemCount));
        Assert.Empty(AskAs(MyID, new HttpRequestUsableRedPackets()).redPackets);
    }

    [Fact]
    public void Anothers_rain_asks_for_following_and_for_its_password_which_is_then_said_aloud()
    {
        // The rain falls over every tab, but a friend has nothing to do with its password.
        OpenChat("PrivateTab");
        uint other = AddPlayer();
        BareLink link = JoinChannel(other);
        // Each call buys a new packet, so the second rain is not just the first one passed on
        // again.
        void Rain() => link.Send(Forward(BuyAs(other, new() { goodsID = c_Rain, number = 100, receiverID = (uint)Public.channelMaskID, password = "芝麻", flag = 7 })));
        Rain();
        Press("Catch");
        // The player does not follow the sender yet, so opening stops at that demand before the
        // password is looked at.
        PressOpen();
        Assert.Equal(Localization.NeedToBeFans, Tip);
        Press("BecomeFans");
        Dialog.m_NotOpened.m_Input.Value = "西瓜";
        // A wrong password must leave the packet sealed, or the next PressOpen would wait in vain.
        PressOpen();
        Until("it is refused", static () => Tip == Localization.TokenInvalid);

        Dialog.m_NotOpened.m_Input.Value = "芝麻";
        PressOpen();
        Until("the records show", static () => View == RedPacketUIState.Records);
        // Heard on the other player's link, which proves that the password went to the public
        // channel although the private tab is open.
        Until("the others hear it", () => link.Heard<RpcRelayChatChannelReceive>().Any(static line => line.roleID == MyID && line.data == "芝麻"));
        Assert.Equal((true, 0), (LocalPlayerDatabase.IsInFollowList(other), LocalPlayerDatabase.RedPacketTipsList.Count));

        // Who follows the sender is asked no more.
        Lobby.GoBack();
        Rain();
        Press("Catch");
        Assert.False(Dialog.m_NotOpened.m_BecomeFans.Owner.ActiveSelf);
    }

    [Fact]
    public void The_relay_passes_a_packet_once_and_only_as_it_was_bought()
    {
        OpenChat();
        uint other = AddPlayer();
        BareLink link = JoinChannel(other);
        RedPacket packet = BuyAs(other, new() { goodsID = c_Smallest, number = 2, receiverID = (uint)Public.channelMaskID });
        // Copied by way of JSON, so the changed flag does not touch the packet that is sent as it
        // was bought.
        RedPacket boast = Json.Read<RedPacket>(Json.Write(packet))!;
        boast.flag = RedPacketParameterType.Official;
        // The player sends someone else's packet as their own. It must not go out, nor use up the
        // one time that the buyer may send it.
        Public.ForwardPublicIRCMessage(ConversationMessageData.Mine(Forward(packet).data), null);
        Wait(.5);
        // An unknown id, an altered flag, the true packet and its repetition: only the third may
        // reach the channel.
        foreach (RedPacket each in new[] { new RedPacket { id = "forged" }, boast, packet, packet }) link.Send(Forward(each));
        Wait(1);
        RpcRelayChatChannelReceive passed = Assert.Single(link.Heard<RpcRelayChatChannelReceive>(), static line => line.data.Contains("expireTimestamp"));
        Assert.Equal((other, Forward(packet).data), (passed.roleID, passed.data));
        // The smallest packet takes 1 to 10 shares; these are the first numbers outside on either
        // side.
        foreach (int number in new[] { 0, 11 }) Assert.Throws<Refusal>(() => BuyAs(other, new() { goodsID = c_Smallest, number = number }));
    }

    [Fact]
    public void A_private_packet_waits_for_its_receiver_and_comes_back_by_letter_once()
    {
        OpenChat("PrivateTab");
        uint other = AddPlayer();
        // The other player writes first, so that there is a conversation to select and send the
        // packet in.
        JoinPrivate(other).Send(new CmdRelayChatPeerForward { roleID = MyID, data = "在吗" });
        Until("they have written", () => Private.Find(other)?.playerInfo != null);
        Private.selectedPeerConversation = Private.Find(other);
        Press("RedPacketButton");
        Press("Send");
        // A private packet has a single receiver, so the form does not ask for a number of shares.
        Assert.False(Form.m_AmountPanel.Active);
        Pay();
        Until("it is in the conversation", () => PacketsIn(Private.Find(other)!).Length == 1);
        RedPacket packet = PacketsIn(Private.Find(other)!)[0];
        // The sender opens their own packet and gets the records with a note that it is still
        // waiting, not a share.
        RedPacketUI.Show(MyID, LocalPlayerDatabase.PlayerInfo!.publicInfo, packet);
        Until("the records show", static () => View == RedPacketUIState.Records);
        Assert.Equal(Localization.TipsWaitForGet, Dialog.Owner.GetBelow<RedPacketRecordsUI>()!.m_SingleMessage.Value);

        Date = Clock.Utc().AddHours(25);
        // A day is over, so even the right receiver with the right password comes too late, and
        // the 100 diamonds go back to the sender.
        Assert.Equal(RedPacketState.Expired, AskAs(other, new HttpRequestOpenRedPacket { id = packet.id, password = packet.password }).state);
        for (int poll = 0; poll < 2; poll++) AskAs(MyID, new HttpRequestBeInvitedStatus());
        ChangeAccount(static me => Assert.Equal(100, Assert.Single(me.mails, static mail => mail.title == "红包退回").items.Single().itemCount));
    }

    [Fact]
    public void The_evenings_rain_is_announced_falls_ten_seconds_and_can_be_opened_from_its_banner()
    {
        Date = Clock.Utc().AddHours(8);
        EnterLobby();
        Press("RedPacketItem");
        Until("it rains", static () => RelayChatUI.instance?.m_RedPacketRainPanel.CurrRedPacket != null);
        // Ten seconds are bracketed: still falling after 9, over after 10.5, with no tip left
        // behind.
        Wait(9);
        Assert.True(Window.m_RedPacketRainPanel.Running);
        Wait(1.5);
        Assert.Equal((false, 0), (Window.m_RedPacketRainPanel.Running, LocalPlayerDatabase.RedPacketTipsList.Count));
        int before = Diamonds;
        Press("RedPacketItem", Window.Owner);
        PressOpen();
        Until("it is paid", () => Diamonds > before);
        // Once opened, the banner is gone from the window, from the broadcast context and from the
        // servers' next answer.
        Assert.Null(Window.Owner.GetBelow<RedPacketBroadcastItem>());
        Assert.Null(GiftBroadcastContext.Inst!.RedPacketsBroadcast);
        Assert.Equal(0, AskAs(MyID, new HttpRequestBeInvitedStatus()).specialID);
    }

    [Fact]
    public void Who_has_not_caught_the_rain_is_told_of_it_again_after_three_minutes()
    {
        Date = Clock.Utc().AddHours(8);
        EnterLobby();
        uint player = AddPlayer();
        // Told hands the servers the time of the last news the player knows. With 0 the rain is
        // new; with its own sendTimestamp there is nothing to tell until three minutes have
        // passed, when it comes with a later time. Opening the packet ends the reminders.
        RedPacketBroadcastInfo first = Assert.Single(Told(0));
        Assert.Empty(Told(first.sendTimestamp));
        Date = Clock.Utc().AddMinutes(3);
        RedPacketBroadcastInfo again = Assert.Single(Told(first.sendTimestamp));
        Assert.Equal(RedPacketState.Received, AskAs(player, new HttpRequestOpenRedPacket { id = again.redPacket.id }).state);
        Date = Clock.Utc().AddMinutes(3);
        Assert.Empty(Told(again.sendTimestamp));
        RedPacketBroadcastInfo[] Told(int knownUntil) => AskAs(player, new HttpRequestBeInvitedStatus { lastRedPacksTS = knownUntil }).myRedPacks;
    }

    [Fact]
    public void Invented_people_treat_once_an_hour_also_who_goes_to_and_fro_between_channels()
    {
        EnterLobby();
        uint guest = AddPlayer();
        List<BareLink> links = [];
        // Seventeen visits of five minutes make 85 minutes, and minute % 2 switches between
        // channels 1 and 2. The old links stay open and keep hearing.
        for (int minute = 0; minute < 85; minute += 5)
        {
            BareLink link = JoinChannel(guest, 1 + minute % 2);
            links.Add(link);
            for (int second = 0; second < 300; second += 60)
            {
                link.Send(new CmdRelayChatHeartbeat());
                Wait(.1);
                // 240 steps of a quarter second make one minute. The servers are pumped at each
                // step, so that nothing due in between is jumped over.
                for (int step = 0; step < 240; step++)
                {
                    Date = Clock.Utc().AddSeconds(.25);
                    Servers.World.Pump();
                }
            }
        }
        Wait(.1);
        // After a quarter of an hour, and an hour later.
        Assert.Equal(2, links.SelectMany(static link => link.Heard<RpcRelayChatChannelReceive>()).Select(static line => line.data)
            .Where(static data => data.Contains("expireTimestamp")).Distinct().Count());
    }

    [Theory]
    [InlineData(100, 1)]
    [InlineData(100, 100)]
    [InlineData(2000, 60)]
    public void No_share_is_empty_and_nothing_is_lost(int diamonds, int number)
    {
        // One split proves little where shares are drawn by chance, hence fifty. With 100 diamonds
        // in 100 shares the only right result is a 1 in each.
        for (int round = 0; round < 50; round++)
        {
            List<int> shares = Envelope.Split(diamonds, number);
            Assert.Equal((number, diamonds, true), (shares.Count, shares.Sum(), shares.Min() >= 1));
        }
    }

    /// <summary>
    /// The limit is 20 Latin letters but 10 Chinese characters, as if each of these counted double:
    /// 25 letters are cut to 20 and 11 characters to 10. A space survives the tidying, but then
    /// makes the password invalid.
    /// </summary>
    [Theory]
    [InlineData("abcdefghijklmnopqrstuvwxy", "abcdefghijklmnopqrst", true)]
    [InlineData("一二三四五六七八九十百", "一二三四五六七八九十", true)]
    [InlineData("芝麻 开门", "芝麻 开门", false)]
    public void A_password_is_short_and_can_be_typed(string typed, string kept, bool valid) =>
        Assert.Equal((kept, valid), (RedPacketRules.Tidy(typed), RedPacketRules.CheckValid(kept)));
}
