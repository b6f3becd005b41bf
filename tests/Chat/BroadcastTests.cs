/*
 * Drives a running lobby and checks what is announced over it, when, and where a press on it
 * leads: gift banners, the lanes of the marquee, the chat's banners and horns. The tests hand news
 * to the managers directly or press buttons, let time pass with Wait or Until, and then look at
 * the scene. The constructor enters the lobby first, since the shorthands for the managers count
 * on their instances being there; Horn also needs its popup to be the current one.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Banners, the marquee and horns.</summary>
public class BroadcastTests : ChatTest
{
    public BroadcastTests() => EnterLobby();

    static GiftBroadcastContext Gifts => GiftBroadcastContext.Inst!;
    static MarqueeManager Marquee => MarqueeManager.Instance!;
    static HornInputUI Horn => Lobby.CurrentPopup()!.Owner.Get<HornInputUI>()!;

    /// <summary>
    /// The texts that hang in the lane at this moment. Those still queued aren't among them.
    /// </summary>
    static string[] Shown(MarqueeChannel lane) => [.. lane.Owner.GetAllBelow<MarQueeItem>().Select(static item => item.m_Text.Value)];

    /// <summary>
    /// The count serves as the gift's mark, by which Drain tells one from another. A great gift is
    /// the first in the table of quality 4 or more, a plain one the first below 4.
    /// </summary>
    static GiftBroadcastInfo Gift(int count, bool great = true, int secondsAgo = 0) => new()
    {
        giftNum = count, giftID = LocalResources.GiftTable.Find(row => row.Quality >= 4 == great)!.Id, time = UtcTimeStamp.Now - secondsAgo,
        giverInfo = new() { name = "甲" }, receiverName = "乙", receiverID = People.RoleID(3),
    };

    /// <summary>
    /// Empties the queue in its order. Nine calls are more than any test here puts in, and the
    /// nulls of an empty queue are dropped by OfType.
    /// </summary>
    static int[] Drain() => [.. Enumerable.Range(0, 9).Select(static _ => Gifts.Dequeue()).OfType<GiftBroadcastInfo>().Select(static gift => gift.giftNum)];

    [Fact]
    public void Own_gifts_come_first_old_ones_not_at_all_and_plain_ones_only_in_the_chat()
    {
        // A function and not a value, so that the ages count from the moment of the call when the
        // same news comes a second time.
        static HttpResponseBeInvitedStatus News() =>
            new() { gifts = [Gift(1, secondsAgo: 120), Gift(2, secondsAgo: 119), Gift(3, great: false, 5)], myGifts = [Gift(4)] };
        Gifts.OnGiftBroadcastRefresh(News());
        LocalPlayerDatabase.OnSendGiftSuccess!(Gift(5));
        Gifts.OnGiftBroadcastRefresh(new() { gifts = [] });
        // Gift 1 is 120 seconds old and falls out, gift 2 with 119 still counts. Gift 3 is plain
        // and the chat is closed. The own gifts 4 and 5 go before 2, though 5 came in after it.
        Assert.Equal([4, 5, 2], Drain());
        // The first time is that of gift 3, five seconds ago: a gift that got no banner moves the
        // mark as well.
        Assert.Equal((UtcTimeStamp.Now - 5, UtcTimeStamp.Now), (Gifts.LastBroadcastGiftTimestamp, Gifts.LastMyGiftTimestamp));
        OpenChat();
        Gifts.OnGiftBroadcastRefresh(News());
        Assert.Equal([4, 2, 3], Drain());
    }

    [Fact]
    public void Marquee_and_banner_take_turns_and_the_banner_leads_to_the_receiver()
    {
        Marquee.m_NormalChannel.EnterChannel(new() { content = "先" });
        Marquee.m_NormalChannel.EnterChannel(new() { content = "后" });
        Wait(1);
        Gifts.OnSpecialGiftBroadcast(Gift(1));
        Wait(7);
        // The first text has run out and neither of the two has begun yet, although a banner and a
        // second text are waiting. The banner then goes first.
        Assert.Equal((false, false), (BroadcastPanel.Inst!.m_GiftItem.Moving, Marquee.m_NormalChannel.Displaying));
        Until("the banner shows", static () => BroadcastPanel.Inst.m_GiftItem.Moving, 3);
        Until("the marquee goes on", static () => Shown(Marquee.m_NormalChannel) is ["后"], 1);
        Press("GiftItem");
        // The space is that of RoleID(3), whom Gift names as the receiver.
        Until("the space is open", static () => Lobby.CurrentPage()?.Owner.Get<MySpaceUI>()?.OtherPlayerID == People.RoleID(3));
    }

    [Fact]
    public void A_banner_leaves_the_unfolded_menu_and_the_play_modes_free()
    {
        LobbyMenu menu = LobbyHomeManager.Inst!.Owner.GetBelow<LobbyMenu>()!;
        static bool Shows() => BroadcastPanel.Inst!.m_GiftItem.Moving;
        Gifts.OnSpecialGiftBroadcast(Gift(1));
        Until("the banner shows", Shows, 5);
        // Queued behind the first, so that something is waiting while the menu is unfolded. It
        // must neither show then nor get lost.
        Gifts.OnSpecialGiftBroadcast(Gift(1));
        menu.Toggle();
        Assert.False(Shows());
        Wait(5);
        Assert.False(Shows());
        menu.Toggle();
        Until("the next banner shows", Shows, 5);
        StartGameUI.Inst!.Show();
        Step(2);
        Assert.False(Shows());
    }

    [Fact]
    public void An_announcement_waits_for_a_calm_page_and_is_fetched_once()
    {
        OpenChat();
        Marquee.SyncMarqueeIds([8, 8]);
        Wait(2);
        // Nothing has been fetched while the chat covers the lobby, so the ids have to be kept
        // until it closes.
        Assert.Empty(LocalPlayerDatabase.MarqueeRecords);
        Press("Retract");
        // Exactly one text, though the id was named twice.
        Until("it shows", static () => Shown(Marquee.m_NormalChannel) is [['恭', ..]], 3);
        Assert.True(Marquee.Owner.GetBelow<MarQueeItem>()!.m_FollowButton.Running);
        // Named again while it runs, the announcement must not queue a second time. After six
        // seconds one text is there, and a second later the lane is empty and its background off.
        Marquee.SyncMarqueeIds([8]);
        Wait(6);
        Assert.Single(Shown(Marquee.m_NormalChannel));
        Wait(1);
        Assert.Equal((0, false), (Shown(Marquee.m_NormalChannel).Length, Marquee.m_NormalChannel.m_Bg.Active));
    }

    [Fact]
    public void On_a_page_the_marquee_runs_above_what_one_reads_there()
    {
        Press("Portrait");
        Press("TabGifts");
        Wait(1);
        Marquee.m_NormalChannel.EnterChannel(new() { content = "恭喜" });
        Until("it shows", static () => Shown(Marquee.m_NormalChannel).Length > 0, 3);
        SceneObject lane = Marquee.m_NormalChannel.m_Bg.Find("Strip")!, values = Lobby.CurrentPage()!.Owner.FindBelow("Given")!;
        // Both are brought into the scene's coordinates, as they hang under different parents. Y
        // grows upwards: Corner is the lower end, Corner plus Size the upper.
        float lower = lane.ToScene(lane.Corner).Y, top = values.ToScene(values.Corner + values.Size).Y;
        Assert.True(lower >= top, $"its lower edge is at {lower}, the figures reach up to {top}");
    }

    [Fact]
    public void In_a_space_the_marquee_and_the_gifts_take_turns()
    {
        var door = new SceneObject("Way", Lobby.Owner).Add<PlayerSpaceButton>();
        door.m_PlayerID = People.RoleID(1);
        door.OnButtonClicked();
        static SceneObject? Ribbon() => Lobby.CurrentPage()?.Owner.GetBelow<MySpaceShowGiftManager>()?.Owner;
        Until("a gift is named", static () => Ribbon() is { } ribbon && ribbon.GetBelow<MySpaceShowGiftInfoItem>() != null, 3);
        Assert.Equal(1, Ribbon()!.Get<CanvasGroup>()!.Alpha);
        Marquee.m_NormalChannel.EnterChannel(new() { content = "恭喜" });
        Until("the marquee runs", static () => Marquee.m_NormalChannel.Displaying, 3);
        Wait(.3);
        // The ribbon is made invisible and not removed, so its alpha is what tells whose turn it
        // is.
        Assert.Equal(0, Ribbon()!.Get<CanvasGroup>()!.Alpha);
        Until("the gifts are back", static () => Ribbon()!.Get<CanvasGroup>()!.Alpha == 1, 9);
    }

    [Fact]
    public void A_long_text_runs_to_its_end_and_a_lasting_one_repeats_until_another_is_named()
    {
        FriendInvitePanel.Inst!.Owner.Destroy();
        MarqueeChannel lane = Marquee.m_SpecialChannel;
        Marquee.SyncSpecialChannel(1);
        MarqueeManager.OnHttpRequestMarquees(new() { marquees = [new() { marqueeID = 1, channel = 1, content = new string('长', 40) }] });
        Until("it shows", () => lane.Displaying, 2);
        SceneObject text = lane.m_UIMask.Children[0];
        // How far the text sticks out of the mask on either side. A text of 1000 in a mask of 600
        // gives 200, so it starts at 205, its left edge 5 inside the mask, and ends at -205, its
        // right edge 5 inside.
        float overhang = (text.Size.X - lane.m_UIMask.Size.X) / 2;
        Assert.Equal(overhang + 5, text.AnchoredPosition.X, .1);
        Wait(4.5);
        Assert.Equal(-overhang - 5, text.AnchoredPosition.X, .1);
        // Long after one run has ended the text is still there. Only another id from
        // SyncSpecialChannel takes it away, and 0 leaves the lane empty.
        Wait(20);
        Assert.NotEmpty(Shown(lane));

        Marquee.SyncSpecialChannel(0);
        Wait(2);
        Assert.Empty(Shown(lane));
        Marquee.SyncSpecialChannel(2);
        MarqueeManager.OnHttpRequestMarquees(new() { marquees = [new() { marqueeID = 2, channel = 1, content = "新" }] });
        Until("the next shows", () => Shown(lane) is ["新"], 2);
    }

    [Fact]
    public void A_great_prize_of_the_wheel_is_announced_over_the_chat()
    {
        Servers.TurnTo(nameof(OpenModuleType.Carnival));
        OpenChat();
        // The rows of the table itself, not copies. With their weights at 0 the draw can only fall
        // on the 500 diamonds, and the weights must be put back even if the request fails, or
        // later draws would suffer.
        List<DrawOddsInfo> others = LocalResources.GetDrawOdds(nameof(LuckyWheel))
            .FindAll(static row => row is not { ItemID: Account.Diamonds, ItemCount: 500 });
        int[] weights = [.. others.Select(static row => row.Weight)];
        others.ForEach(static row => row.Weight = 0);
        try { AskAs(AddPlayer(), new HttpRequestWheelTurn()); }
        finally { foreach ((DrawOddsInfo row, int weight) in others.Zip(weights)) row.Weight = weight; }
        Until("its banner shows", static () => Window.Owner.GetBelow<ChatBroadcastUI>()!.m_SystemItem is { Running: true, message: { } text }
            && text.Value.EndsWith("500钻石", StringComparison.Ordinal));
    }

    [Fact]
    public void A_horn_is_bought_spent_and_heard_and_cannot_be_forged()
    {
        // The servers' account and the client's copy are set apart from each other, so both must
        // be emptied for the horn to be lacking on both sides.
        ChangeAccount(static me => me.info.normalHornNum = 0);
        LocalPlayerDatabase.PlayerInfo!.normalHornNum = 0;
        OpenChat();
        uint other = AddPlayer();
        BareLink link = JoinChannel(other);
        // Both ways to a horn without paying are tried by a player of their own: as a made-up chat
        // line over the relay, and as a request for a recruiting horn, which is refused.
        link.Send(new CmdRelayChatChannelForward { data = Custom(ChatType.NORMAL, [(int)HornType.Normal, 0], "白喊") });
        Assert.Throws<Refusal>(() => AskAs(other, new HttpRequestSendHorn { hornType = HornType.UnionRecruit, text = "白喊" }));
        int diamonds = LocalPlayerDatabase.PlayerInfo.diamonds;
        Press("Horn");
        Horn.m_InputField.Value = "  ";
        Press("SendHorn");
        Assert.Equal(Localization.EmptyInfoTips, Tip);
        Horn.m_InputField.Value = "大家好";
        // With no horn left this sends nothing yet but leads to the offer with BuyTen. The next
        // press spends one of the ten.
        Press("SendHorn");
        Press("BuyTen");
        Press("SendHorn");
        Wait(.5);
        Until("its banner shows", static () => Window.Owner.GetBelow<HornBroadcastItem>() is { message.Value: "大家好", m_UnionCheckButton.Active: false });
        // The other link has heard one horn, and it is this player's. The forged one would have
        // been a second.
        Assert.Equal(MyID, Assert.Single(link.Heard<RpcRelayChatChannelReceive>(), static line => Horns.TypeOf(line.data) != HornType.None).roleID);
        // Ten horns for 90 diamonds, of which one is spent.
        Assert.Equal((diamonds - 90, 9), (LocalPlayerDatabase.PlayerInfo.diamonds, LocalPlayerDatabase.PlayerInfo.normalHornNum));
        ChangeAccount(static me => Assert.Equal(9, me.info.normalHornNum));
    }

    [Fact]
    public void The_leaders_of_invented_guilds_recruit_with_a_horn()
    {
        OpenChat();
        // The invented guilds call at their own pace, hence the long limit.
        Until("one is heard", static () => Public.LastMessageData?.hornType == HornType.UnionRecruit, seconds: 200);
        Press("UnionCheckButton");
        Until("the guild shows", static () => Lobby.CurrentPopup()?.Owner.Get<SearchUnionResultUI>() != null);
    }

    [Fact]
    public void A_guilds_horn_leads_to_that_guild()
    {
        UnionUI.Open(0, 0);
        Press("RecruitBtn");
        Horn.m_InputField.Value = "招人";
        Press("SendHorn");
        Until("it is heard", static () => Public.LastMessageData?.hornType == HornType.UnionRecruit);
        Lobby.GoHome(true);
        OpenChat();
        // The last button belongs to the newest line, which is the horn just sent.
        Choose(Window.Owner.GetAllBelow<UnionChatButton>()[^1].m_Label.Owner.Parent!);
        Until("the guild shows", static () => Lobby.CurrentPopup()?.Owner.Get<SearchUnionResultUI>()?.Owner.GetAllBelow<Text>()
            .Exists(static text => text.Value == LocalPlayerDatabase.PlayerInfo!.curUnionName) == true);
    }
}
