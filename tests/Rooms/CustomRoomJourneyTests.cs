/*
 * Follows custom rooms through the player's screens: from the list past the password into a room,
 * through its match to the results, and back. The constructor enters the lobby, and the helpers
 * then lead from page to page. They press what is on top, so their order matters: OpenList,
 * Search, GiveThePassword, UntilInRoom, UntilInMatch, PlayToLastPage. Other people act by messages
 * over their own links, and Servers.World is read directly to see what the servers hold. The last
 * two tests check a room's data and stored presets without a page.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Custom rooms as a player has them.</summary>
public class CustomRoomJourneyTests : CustomRoomTest
{
    /// <summary>
    /// The test runner makes a new instance for each test, so each begins in the lobby.
    /// </summary>
    public CustomRoomJourneyTests()
    {
        Templates.Make("Lasting");
        EnterLobby();
    }

    /// <summary>
    /// Null while the player is in no room, and also once a match has taken over from the room.
    /// </summary>
    static CustomRoomUI? Page => CustomRoomContext.instance?.Page;
    static CustomRoomListUI List => CustomRoomListUI.Inst!;
    /// <summary>
    /// A selected room is part of the condition because the page can be on top before its rows have
    /// come.
    /// </summary>
    static bool IsInList => Lobby.Top?.Owner.Get<CustomRoomListUI>() != null && CustomRoomContext.instance == null && List.GetSelectedID() > 0;

    /// <summary>
    /// Writes into a field of the page on top. The field still applies its own limits, so what is
    /// read back can be shorter than what was given.
    /// </summary>
    static void Type(string field, string words) => Lobby.Top!.Owner.FindBelow(field)!.Get<InputField>()!.Value = words;

    void OpenList()
    {
        GameLobbyUI.TryOpenCustomRoomList();
        Until("rooms are listed", static () => IsInList, 5);
    }

    /// <summary>
    /// Waits for a hit, so a search that is meant to find nothing has to be typed and pressed by
    /// hand.
    /// </summary>
    void Search(string words)
    {
        Type("SearchInput", words);
        Press("SearchInputBtn");
        Until("it is found", static () => List.m_SearchReturnContainer.Active, 3);
    }

    /// <summary>
    /// Doesn't wait for an outcome, because a wrong password leaves the player in the list. The
    /// caller decides what to wait for.
    /// </summary>
    void GiveThePassword(string password)
    {
        Press("EnterBtn");
        Until("it is asked for", static () => Lobby.Top?.Owner.Get<CustomRoomCheckPwdPopUI>() != null, 3);
        Type("PwdInput", password);
        Press("ConfirButton");
    }

    void UntilInRoom() => Until("the room is shown", static () => Page != null, 5);

    /// <summary>
    /// The room must have been created with the password sesame, and the leader must already be
    /// logged in.
    /// </summary>
    void EnterRoomOf(Other leader, CustomRoomInfo room)
    {
        int id = Create(leader, room);
        OpenList();
        Search($"{id}");
        GiveThePassword("sesame");
        UntilInRoom();
    }

    /// <summary>
    /// The names have to be known and the black cover gone before a test may look at the match. By
    /// then the room's context must have been given up.
    /// </summary>
    InGameSceneMP UntilInMatch()
    {
        Until("the match is seen", static () => InGameSceneMP.Inst is { PlayerNameInfo: not null } && !InGameUI.Inst!.IsBlack(), 25);
        Assert.Null(CustomRoomContext.instance);
        return InGameSceneMP.Inst!;
    }

    /// <summary>
    /// Ends the match early and turns the pages of the results. The condition itself presses the
    /// button as long as it is shown, and is met once the way back to the room appears. The last
    /// page's layout is then checked.
    /// </summary>
    void PlayToLastPage()
    {
        ShortenMatch();
        Until("the results are there", static () => InGameSummaryUI.Inst is { CurrentPage.Owner.Active: true }, 10);
        Until("they have ended", () =>
        {
            if (InGameSummaryUI.Inst!.m_RightButton!.Owner.Active) Press("RightButton");
            return InGameSummaryUI.Inst.m_GoBackCustomRoomButton!.Active;
        }, 30);
        Wait(1);
        Looks.AssertRight(Lobby.CurrentPage()!.Owner, Device, () => Wait(.5));
    }

    [Fact]
    public void A_room_is_made_played_by_its_own_rules_and_pays_nothing()
    {
        int gold = LocalPlayerDatabase.PlayerInfo!.gold;
        LocalPlayerDatabase.ResidenceAwardStatus = new() { receiveID = [14] };
        OpenList();
        Press("CreateBtn");
        // Seven characters, of which the field keeps six; the shorter name has to follow the room
        // all the way to its title and the stored preset.
        Type("RoomNameInput", "七个字就太长了");
        Type("PwdInput", "芝麻");
        // Another type shows another panel, which must take over the name and password typed so
        // far.
        Press("Type3");
        CustomGemCreatePanel gems = Scenes.GetAll<CustomGemCreatePanel>()[0];
        Assert.Equal(("七个字就太长", "芝麻"), (gems.m_RoomNameInput.Value, gems.m_PwdInput.Value));
        gems.m_PwdInput.Value = "";
        Press("Type1");
        Dropdown wins = Scenes.GetAll<CustomSingleCreatePanel>()[0].m_WinTypeDrop;
        wins.Value = 2;
        Press("BigHeadToggle");
        // The toggle changes other settings and must leave the chosen way of winning alone.
        Assert.Equal(2, wins.Value);
        Press("ExtraSettingToggleOn");
        Press("CreateButton");
        UntilInRoom();
        Assert.Equal("七个字就太长", Page!.m_Title.Value);
        Until("strangers have come", static () => CustomRoomContext.instance!.roomMembers.Count >= 3, 10);

        Press("StartButton");
        InGameSceneMP scene = UntilInMatch();
        Assert.Equal(20, scene.AllNames.Values.Count(static name => name.npc));
        // The preset's speed step 2 reaches the match as a ratio of 160.
        Assert.Equal(160, GameRuntimeMP.ResponseStartGame!.customRoomInfo.moveSpeedRatio);
        Assert.Empty(Scenes.GetAll<InGameGiftInfoUI>());
        Assert.StartsWith(Localization.EatCandy, Scenes.Find("CustomRoomTitle")!.GetBelow<Text>()!.Value);
        PlayToLastPage();
        Assert.Equal(Localization.AccumulateSugar, Scenes.GetAll<InGameCustomSummaryRankUI>()[0].m_RankTypeText.Value);

        Press("GoBackCustomRoomButton");
        UntilLobby();
        Until("the list is back", static () => IsInList, 10);
        // The gold is compared with the amount from before the room was made, so any pay for the
        // match would show.
        Assert.Equal(gold, LocalPlayerDatabase.PlayerInfo.gold);
        Assert.Null(Servers.World.Rooms.Of(MyID));
        Assert.NotEmpty(LocalPlayerDatabase.LoadRecentTeammatesLocal(GamePlayMode.CUSTOMROOM));
        // What was chosen is kept for the next room, including the way of winning that was picked
        // by hand.
        CreatePanelStore kept = CustomRoomCreatePopUI.restoreData();
        Assert.Equal(("七个字就太长", 2, 2, 2), (kept.name, kept.wintype, kept.widthParam, kept.speed));
    }

    [Fact]
    public void A_room_for_gems_leaves_the_talents_of_the_next_one_alone()
    {
        OpenList();
        Press("CreateBtn");
        Type("RoomNameInput", "宝石");
        Press("Type3");
        Press("CreateButton");
        UntilInRoom();
        // Making a gem room must not write its own choice over the stored skill setting, which
        // stays at 1.
        Assert.Equal(("宝石", 1), (CustomRoomCreatePopUI.restoreData().name, CustomRoomCreatePopUI.restoreData().skill));
    }

    [Fact]
    public void A_guest_needs_the_password_changes_sides_and_plays_with_two_teams()
    {
        Other ann = LogIn("ann"), bob = LogIn("bob");
        int id = Create(ann, Teams());
        Join(bob, id);
        OpenList();
        Search("三队");
        GiveThePassword("simsim");
        // Nothing is expected to happen after a wrong password, so there is no event to wait for,
        // only time for an entry that must not come.
        Wait(1);
        Assert.True(IsInList);
        GiveThePassword("sesame");
        UntilInRoom();

        Press("SitButton", Page!.Seats[7].Owner);
        Press("ReadyButton");
        Say(bob, new CmdCustomRoomSubmitState { State = 1, posID = 5 });
        Assert.Equal((MyID, (int)CustomRoomUI.ButtonState.Ready), (Page.Seats[7].m_RoleID, Page.m_ButtonItem.State));
        Say(ann, new CmdCustomRoomStartGame());
        InGameSceneMP scene = UntilInMatch();
        // Teams follow from seats: Ann's seat 0 lies in team 1, and seats 5 and 7 both lie in team
        // 2.
        Assert.Equal([2, 2, 1], new[] { MyID, bob.ID, ann.ID }.Select(roleID => scene.GetNameInfo(roleID)!.teamOrderID));
        Assert.Equal(70000, Scenes.GetAll<InGameTeamRankUI>()[0].m_WinSize);
        PlayToLastPage();
    }

    [Theory]
    [InlineData("谁是吃货王", GamePlayMode.SINGLE)]
    [InlineData("十万分决战", GamePlayMode.TEAM)]
    public void A_room_that_plays_is_watched_from_the_list(string room, GamePlayMode mode)
    {
        // The room is already playing when it is found, so the player goes straight from the list
        // into the match and never sees the room's own page.
        OpenList();
        Search(room);
        Press("WitnessBtn");
        UntilInMatch();
        Assert.Equal((true, true, mode), (GameRuntimeMP.WitnessMode, GameRuntimeMP.IsCustomRoom, GameRuntimeMP.PlayMode));
        PlayToLastPage();
    }

    [Fact]
    public void Who_wants_to_watch_a_match_that_has_ended_is_offered_its_room()
    {
        OpenList();
        int id = List.GetSelectedID();
        // Its match was still on when it was listed.
        List.GetCustomRoom(id)!.roomStatus = 1;
        // Selecting the room again makes the page read the changed status, so that it offers to
        // watch.
        List.SetSelectedID(id, isClick: false);
        Press("WitnessBtn");
        // The refusal must correct the entry: the button turns into the way in, and the same room
        // stays selected.
        Until("the way in is offered", () => List.m_ButtonState.State == CustomRoomListUI.Way.EnterBtn && List.GetSelectedID() == id, 2);
        Assert.Equal((Localization.TipsNoParticipantToWitness, false), (Tip, ScreenStage.IsWaitingForServers));
    }

    [Fact]
    public void Who_wants_to_watch_a_room_that_has_closed_is_told_at_once()
    {
        Other ann = LogIn("ann");
        int id = Create(ann, Free());
        OpenList();
        Search($"{id}");
        // Ann is alone in the room, so her leaving ends it, while the player's list still holds
        // the old entry.
        Say(ann, new CmdCustomRoomExit());
        Until("it is closed", () => Servers.World.Rooms.Of(ann.ID) == null, 2);
        // Its match was still on when it was listed.
        List.GetCustomRoom(id)!.roomStatus = 1;
        List.SetSelectedID(id, isClick: false);
        Press("WitnessBtn");
        Until("the player is told", static () => Tip == LocalResources.ErrorTable.Find((int)CheckPwdErrorRet.CUSTOM_ROOM_NOT_EXIST)!.Error, 1);
    }

    [Theory]
    [InlineData("糖果派对", true, GamePlayMode.SINGLE, null)]
    [InlineData("活到最后", false, GamePlayMode.BATTLEROYALE, "BackToCustomRoom")]
    [InlineData("宝石矿工", false, GamePlayMode.GEM_BATTLE, "BackToRoom")]
    [InlineData("宝石矿工", true, GamePlayMode.GEM_BATTLE, "BackToRoom")]
    [InlineData("别被咬到", false, GamePlayMode.BIOHAZARD, "ForRoom")]
    [InlineData("别被咬到", true, GamePlayMode.BIOHAZARD, "ForRoom")]
    [InlineData("活到最后", true, GamePlayMode.BATTLEROYALE, "BackToCustomRoom")]
    public void An_invented_leader_starts_for_who_is_ready_or_only_watches_and_the_end_leads_to_the_list(string room, bool watches,
        GamePlayMode mode, string? wayBack)
    {
        OpenList();
        Search(room);
        Press("EnterBtn");
        UntilInRoom();
        // Taking the last seat makes the player a watcher. Nobody presses start in either case:
        // the invented leader does it.
        if (watches) Press("SitButton", Page!.Seats[^1].Owner);
        else Press("ReadyButton");
        UntilInMatch();
        Assert.Equal((watches, true, mode), (GameRuntimeMP.WitnessMode, GameRuntimeMP.IsCustomRoom, GameRuntimeMP.PlayMode));
        // Without a named way back the test ends at the start of the match.
        if (wayBack == null) return;

        ShortenMatch();
        Until("the way back is shown", () => UILobby.Current?.Top?.Owner.FindBelow(wayBack) is { Active: true }, 20);
        Wait(2);
        Looks.AssertRight(Lobby.Top!.Owner, Device, () => Wait(.5));
        Press(wayBack);
        UntilLobby();
        Until("the list is back", static () => IsInList, 10);
    }

    [Fact]
    public void An_invitation_leads_past_the_password_to_its_seat()
    {
        Other ann = LogIn("ann");
        Ask(ann, new HttpRequestCustomRoomInvite { roomID = Create(ann, Teams()), roleIDs = [MyID], posIDs = [12], tags = [2] });
        // The pattern wants exactly one invitation, and its container must be showing.
        Until("it is shown", static () => Scenes.GetAll<CustomRoomInviteItem>() is [{ m_Container.Active: true }], 20);
        Press("Envelope");
        Press("ConfirmButton", Scenes.GetAll<CustomRoomInviteItem>()[0].Owner);
        UntilInRoom();
        // No password was typed on the way here: the invitation alone opened the room and decided
        // the seat.
        Assert.Equal(MyID, Page!.Seats[12].m_RoleID);

        // The escape key closes the guests first, and then asks as the arrow does.
        Page.OnInviteAnyClick();
        Wait(.5);
        Assert.False(RelayChatButton.Inst!.Owner.Active, "The chat's button would lie over the guests.");
        Type(Key.Escape);
        Wait(.5);
        // After the first escape the guests are closed, no question has been asked and the chat's
        // button is back. Only the second escape may bring the question.
        Assert.Equal((null, false, true), (Message, Page.m_InviteList.IsOpen, RelayChatButton.Inst!.Owner.Active));
        Type(Key.Escape);
        Until("it asks", static () => Message != null, 1);
    }

    [Fact]
    public void A_friend_is_invited_after_a_look_at_their_space()
    {
        EnterRoomOf(LogIn("ann"), Free(8));
        Press("InviteButton");
        // Another page is laid over the room and taken away again; the guests must still be listed
        // and invited as before.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MySpace);
        Wait(1);
        Lobby.GoBack();
        TeamplayInvitationItem? friend = null;
        // The row is looked up at every try, as the list may still be filling, and the one found
        // last is the one pressed.
        Until("friends are listed", () => (friend = Scenes.GetAll<TeamplayInvitationItem>().Find(static row => row.inviteState == InviteState.Invitable)) != null);
        Press("InviteButton", friend!.Owner);
        Until("the friend is asked", () => friend!.inviteState == InviteState.Inviting, 2);
    }

    [Fact]
    public void An_old_invitation_in_the_guilds_chat_costs_nobody_their_room()
    {
        EnterRoomOf(LogIn("ann"), Free());
        Press("OpenChat");
        Press("GuildTab");
        // Hands the message straight to the client's own receiver, so no guild mate is needed to
        // send it.
        GameIRCUnionManager.instance!.OnChannelReceive(new RpcRelayChatChannelReceive
        {
            roleID = People.RoleID(1), playerInfo = LocalPlayerDatabase.PlayerInfo!.publicInfo, timeStamp = UtcTimeStamp.Now,
            data = new CustomChat { chatType = ChatType.UNION_TEAM_INVITE, parameter = [1, Servers.World.Links.TcpPort, 1], stringParameter = ["127.0.0.1", "gone"] }
                .ToMessageText(),
        });
        Wait(.5);
        RelayChatUI.instance!.CurrentView.Owner.GetAllBelow<UnionChatButton>()[^1].OnClick();
        Assert.Equal(Localization.TipsFromLobbyOnly, Tip);
        Wait(1);
        // The press may only bring the tip. The second of waiting gives a wrongly followed
        // invitation time to close the room's page.
        Assert.NotNull(Page);
    }

    [Theory]
    [InlineData("kick", "你被请出了房间")]
    [InlineData("closed", "房间不存在，可能已经解散了。")]
    [InlineData("hang-up", "连接断开了，请再试一次")]
    public void A_room_that_is_lost_says_why_once_and_closes(string how, string words)
    {
        Other ann = LogIn("ann");
        EnterRoomOf(ann, Free());
        Room room = Servers.World.Rooms.Of(MyID)!;
        // Three ways out: the leader's kick, the server closing the room, and the server's end of
        // the player's link closing without a word. Each has its own text.
        if (how == "kick") ann.Link.Send(new CmdCustomRoomKick { roleID = MyID });
        else if (how == "closed") room.Close(Problem.RoomExpired);
        else room.Find(MyID)!.Link!.Close();

        Until("the player is told", static () => Message != null, 2);
        // A second message would replace the first within this wait, so the text below also shows
        // that only one reason was given.
        Wait(1);
        Assert.Equal(words, Message);
        Press("Ok");
        Until("the list is back", static () => IsInList, 3);
        Assert.Null(Servers.World.Rooms.Of(MyID));
    }

    [Fact]
    public void A_member_outlasts_a_cut_link_inherits_the_lead_and_leaves_before_the_room_expires()
    {
        Other ann = LogIn("ann");
        EnterRoomOf(ann, Free());
        // Ann was the leader and the player is the only one left, so the lead passes on just
        // before the links are cut.
        Say(ann, new CmdCustomRoomExit());
        Servers.Faults.Links.Cut();
        Wait(12);
        // Twelve seconds are enough to link up again. Neither a message nor a lost lead may show
        // that the link was gone.
        Assert.Equal((null, (int)CustomRoomUI.ButtonState.LeaderStarts), (Message, Page!.m_ButtonItem.State));

        // Sets the countdown to two seconds. When it runs out the page leaves by itself, and the
        // server must no longer count the player as a member.
        Page.ShowExpired(2);
        Assert.EndsWith("00:02", Page.m_LeftTimeText.Value);
        Until("the list is back", static () => IsInList, 4);
        Assert.Null(Servers.World.Rooms.Of(MyID));
    }

    [Fact]
    public void The_list_pages_filters_and_keeps_its_rooms_when_a_search_finds_none()
    {
        OpenList();
        Assert.Equal(20, List.m_UIDataScrollView.ItemCount);
        List.m_UIDataScrollView.m_ScrollRect.ScrollToEnd();
        Until("the second page has come", static () => List.m_UIDataScrollView.ItemCount > 20, 3);
        int all = List.m_UIDataScrollView.ItemCount;
        List.m_FilterRoomDropdown.Value = 1;
        int waiting = List.m_UIDataScrollView.ItemCount;
        // The filter has to hide some rooms and keep at least one, or the comparisons that follow
        // would mean nothing.
        Assert.InRange(waiting, 1, all - 1);
        Type("SearchInput", "没有的");
        Press("SearchInputBtn");
        Wait(1);
        // A search without a hit leaves both the rows and the filter as they were.
        Assert.Equal((waiting, false), (List.m_UIDataScrollView.ItemCount, List.m_SearchReturnContainer.Active));

        List.m_RefreshTime = 1;
        // Away from the start the list must not renew itself, even though the time between
        // renewals is now only one second.
        List.m_UIDataScrollView.m_ScrollRect.ScrollToEnd();
        List.OnComeBackUI();
        Wait(3);
        Assert.Equal(waiting, List.m_UIDataScrollView.ItemCount);
        bool takesClicks = false;
        UILobby.OnShowWaitCallBack.Add(_ => takesClicks = true, List);
        List.m_UIDataScrollView.ResetContentPosition();
        // Back at the start it renews and holds fewer rows than before. The filter stays, and no
        // waiting screen may come up and catch the player's clicks.
        Until("it renews itself", () => List.m_UIDataScrollView.ItemCount < waiting, 3);
        Assert.Equal((1, false), (List.m_FilterRoomDropdown.Value, takesClicks));
    }

    [Fact]
    public void A_sync_is_mended_and_one_without_the_player_is_dropped()
    {
        CustomRoomInfo gems = new()
        {
            roomType = (int)CustomRoomType.GEM_BATTLE, maxPlayers = 5,
            extras = CustomRoomExtras.Of((CustomRoomExtraSetting.KEY_TEAM_BLUE_NUM, 3), (CustomRoomExtraSetting.KEY_TEAM_RED_NUM, 3)),
        };
        // Five players and the watchers' places make eight seats, numbered 0 to 7.
        CustomRoomData data = CustomRoomData.FactoryFunc(gems);
        List<(int, int, int)> submitted = [];
        bool Sync(uint[] roleIDs, int[] seats) => data.OnCustomRoomSync(
            new() { leaderRoleID = 7, roleID = roleIDs, posIDs = seats, State = new int[3], tags = [0, 1, 1], info = [new(), new(), new()] },
            (state, seat, tag) => submitted.Add((state, seat, tag)));

        Assert.True(Sync([7, MyID, 9], [0, 5, 8]));
        // Seat 5 is the first one behind the five players, so the player is a watcher. The tag 1
        // that was sent doesn't fit, and the client submits state 1 with tag 3 for the same seat.
        Assert.Equal([(1, 5, 3)], submitted);
        // Role 9 was sent with seat 8, which is past the end, and is left out.
        Assert.Equal([7u, 0, 0, 0, 0, MyID, 0, 0], data.m_MemberArray.Select(static seat => seat.roleID));
        Assert.Equal((1, 1, true), (gems.participants, data.m_MemberArray[0].summarizingState, data.IsWitness));
        // Two people claim seat 3 and the first one gets it. That leaves the player without a
        // seat, so the whole sync is turned down.
        Assert.False(Sync([7, 9, MyID], [0, 3, 3]));
    }

    /// <summary>
    /// Presets are parted by @ and their fields by commas. In the first, %20 becomes a space and
    /// 70000.5 is cut to 70000. In the second, the time x gives 0, and the missing numbers fall
    /// back to 20 and 60000. The third has a field too few and is dropped whole, its name included.
    /// </summary>
    [Theory]
    [InlineData("0,My%20Room,4,9,3|1|101,2|33|70000.5@1,Other,1,1,1,1", "My Room", 4, 2, 33, 70000)]
    [InlineData("0,Room,x,9,3|1,2", "Room", 0, 0, 20, 60000)]
    [InlineData("0,Room,4,9,3", "", 6, 0, 20, 60000)]
    public void An_older_preset_is_read_as_far_as_it_can_be(string text, string name, int time, int winType, int npc, int winScore)
    {
        CreatePanelStore store = CreatePanelStore.Parse(text);
        Assert.Equal((name, time, winType, npc, winScore), (store.name, store.time, store.wintype, store.npc, store.winScore));
    }
}
