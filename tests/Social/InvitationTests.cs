/*
 * Checks how invitations and other news show up in the lobby's FriendInvitePanel and what follows
 * when they are accepted, refused or run out. News comes in by two ways: Invite and the OnServers
 * calls put it on the simulated servers and leave the client to learn of it, while Tell and Give
 * hand an answer straight to the panel. The tests then press buttons by name and wait with Until
 * for the page, match or row that should follow. The panel is reached through
 * FriendInvitePanel.Inst, so EnterLobby or StartGame has to come first.
 */
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>Invitations reach the lobby, and lead into rooms and matches.</summary>
public class InvitationTests : SocialTest
{
    /// <summary>
    /// Key in Servers.Faults under which the answer with the news is delayed, in the test where a
    /// match begins before it arrives.
    /// </summary>
    const int c_News = 30081;

    static readonly uint s_Friend = People.RoleID(12);

    /// <summary>
    /// Searched anew on each use, so rows that have run out or been refused drop out of the count.
    /// A row kept from an earlier call has to be asked with Alive() instead.
    /// </summary>
    static List<FriendInviteItem> Invitations => FriendInvitePanel.Inst!.Owner.GetAllBelow<FriendInviteItem>();

    [Fact]
    public void An_invitation_into_a_team_leads_into_its_room()
    {
        EnterLobby();
        OnServers(static world => world.Rooms.InviteFrom(s_Friend, world.Me.roleID));
        Press("Envelope");
        Press("ConfirmBtn");
        Until("both sit in the room", static () => Lobby.IsCurrentPage<TeamplayRoomUI>()
            && TeamplayRoomContext.instance?.memberLookup.ContainsKey(s_Friend) == true
            && TeamplayRoomContext.instance.memberLookup.ContainsKey(LocalDataCenter.MyRoleID));

        // Once both share the room, a further invitation from the same friend must add no row.
        // That is checked without a wait, since Tell has filled the panel by the time it returns.
        Tell(new InviterInfo());
        Assert.Empty(Invitations);
    }

    /// <summary>
    /// The cases differ in what lies on screen when the news comes: the bare lobby, three pages
    /// reached by a jump, and in the last case a template opened over the lobby without any jump.
    /// </summary>
    [Theory]
    [InlineData(OpenModuleType.NoneType)]
    [InlineData(OpenModuleType.Garderobe)]
    [InlineData(OpenModuleType.GradeReward)]
    [InlineData(OpenModuleType.PTokenStore)]
    [InlineData(OpenModuleType.NoneType, "JackpotRoomsUI")]
    public void What_comes_covers_no_button_until_it_is_unfolded(OpenModuleType page, string? template = null)
    {
        EnterLobby();
        if (page != OpenModuleType.NoneType) JumpModuleManager.Inst!.JumpModule(page);
        if (template != null) Assert.NotNull(Lobby.Open(Templates.Find(template)!.Get<UILobbyElement>()));
        Wait(2);
        // Only buttons that could be pressed beforehand are compared later, so one that was
        // already blocked or covered does not count against the envelope.
        List<Selectable> free = Lobby.Owner.GetAllBelow<Selectable>().FindAll(Looks.CanBePressed);
        Tell(new InviterInfo(), new InviterInfo());
        Wait(1);
        Assert.Empty(free.FindAll(static button => !Looks.CanBePressed(button)).Select(static button => button.Owner));

        Press("Envelope");
        Wait(.5);
        Assert.All(Invitations, static row => Assert.True(Looks.CanBePressed(row.m_ConfirmBtn.Get<Selectable>()!)));
        // Escape has to be used up by the unfolded panel: it folds, and the element on top of the
        // lobby stays the same. Were the key passed on, the page beneath would close too.
        UILobbyElement? shown = Lobby.Top;
        Type(Key.Escape);
        Assert.Equal((false, shown), (FriendInvitePanel.Inst!.IsUnfolded, Lobby.Top));
    }

    [Fact]
    public void Who_was_about_to_refuse_an_invitation_that_runs_out_refuses_no_other()
    {
        EnterLobby();
        // An invitation without a team lasts 15 seconds and one with a team 30, as the table of
        // Only_what_the_player_may_play_is_shown gives them. The first row therefore runs out
        // while the second is still there.
        Tell(new InviterInfo(), new InviterInfo { teamID = 7 });
        Press("Envelope");
        FriendInviteItem[] rows = [.. Invitations];
        // The pointer only rests on the button. The row vanishes beneath it before any press,
        // which is the moment the test is about.
        Point(rows[0].m_CancelBtn);
        Until("the first has run out", () => !rows[0].Alive(), 20);
        Step(5);
        // A press that comes right after a row has gone must not refuse the next one. The ordinary
        // Press that follows does refuse it, so the protection is short and the button is not left
        // dead.
        PressAtOnce(rows[1].m_CancelBtn);
        Assert.True(rows[1].Alive());
        Press(rows[1].m_CancelBtn);
        Assert.False(rows[1].Alive());
    }

    [Fact]
    public void What_comes_while_a_dress_level_is_raised_covers_no_button_afterwards()
    {
        EnterLobby();
        // The result is ignored here. The call that counts is the one after the two items are
        // granted, which must return true.
        DressLevelManager.Inst.TryShowLevelUpAnimation();
        ChangeAccount(static me => me.Grant([Luck.Item(603034), Luck.Item(606034)]));
        // ChangeAccount alters the account on the servers' side, so the client has to fetch it
        // before it can notice a raised level.
        RefreshPlayerInfo();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.PTokenStore);
        Wait(2);
        List<Selectable> free = Lobby.Owner.GetAllBelow<Selectable>().FindAll(Looks.CanBePressed);
        Assert.True(DressLevelManager.Inst.TryShowLevelUpAnimation());
        Until("it is told", static () => DressLevelUpAnimationUI.IsPlaying);
        Tell(new InviterInfo());
        Until("it is over", static () => !DressLevelUpAnimationUI.IsPlaying);
        Until("the invitation is shown", static () => FriendInvitePanel.Inst!.m_Envelope.Active);
        SceneObject envelope = FriendInvitePanel.Inst!.m_Envelope;
        // Pressability is not asked here but geometry: the centre of the envelope, turned into
        // scene coordinates, must lie within none of the buttons that were free before the
        // animation.
        Assert.DoesNotContain(free, button => button.Owner.Contains(envelope.ToScene(envelope.Center)));
    }

    [Fact]
    public void The_envelope_lies_behind_a_long_title()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MySpace);
        Wait(2);
        Text title = Lobby.CurrentPage()!.Owner.Find("Title")!.Get<Text>()!;
        title.Value = "糖果新星的空间";
        Tell(new InviterInfo());
        Wait(1);
        SceneObject envelope = FriendInvitePanel.Inst!.m_Envelope;
        Assert.True(envelope.Active);
        // The text ends at the title's left edge plus the width its letters need, whatever the
        // width of its box. With a left edge of 100 and letters 300 wide, the envelope may start
        // at 400 or further right.
        Assert.True(envelope.OffsetMin.X >= title.Owner.OffsetMin.X + title.PreferredWidth, "it covers the title");

        Assert.NotNull(UILobby.Show<GamePlayIntroUI>(Templates.Find("LargeHeadModeIntroUI")));
        Wait(2);
        Assert.True(envelope.Active);
        Assert.DoesNotContain(Lobby.Top!.Owner.GetAllBelow<Lettering>(), lettering => lettering.Owner.Contains(envelope.ToScene(envelope.Center)));
    }

    [Fact]
    public void An_invitation_into_a_battle_royale_leads_into_its_room_also_from_that_of_a_team_with_the_chat_over_it()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Teamplay);
        Wait(1);
        // The chat is opened over the team's room, so accepting has to lead out of both before the
        // other room can show.
        RelayChatButton.Inst!.OnButtonClicked();
        Wait(1);
        // The mode passed as third argument makes this an invitation into a battle royale; the
        // first test leaves it out and ends in TeamplayRoomUI.
        OnServers(static world => world.Rooms.InviteFrom(s_Friend, world.Me.roleID, TeamRoyale.ModeFor(SpecialGameType.DEFAULT)));
        Press("Envelope");
        Press("ConfirmBtn");
        Until("both sit in the room", static () => Lobby.IsCurrentPage<TeamBRRoomUI>() && TeamBRRoomContext.instance?.memberLookup.ContainsKey(s_Friend) == true
            && TeamBRRoomContext.instance.memberLookup.ContainsKey(LocalDataCenter.MyRoleID));
    }

    [Theory]
    [InlineData("SingleMatchUI")]
    [InlineData("BattleRoyaleMatchUI")]
    [InlineData("SingleArenaWaitUI")]
    public void Who_waits_for_a_match_is_not_disturbed(string matching)
    {
        EnterLobby();
        Tell(new InviterInfo());
        SceneObject envelope = FriendInvitePanel.Inst!.m_Envelope;
        Until("the first is shown", () => envelope.Active);
        Assert.NotNull(Lobby.Open(Templates.Find(matching)!.Get<UILobbyElement>()));
        // The two differ only in their time, the default against the present moment. Just one of
        // them joins the row already there, which makes the 2 expected at the end.
        Tell(new InviterInfo(), new InviterInfo { time = UtcTimeStamp.Now });
        Wait(1);
        // While the matching page is open the earlier row is kept but the envelope is hidden, and
        // nothing new is added. Going home brings both back.
        Assert.Equal((1, false), (Invitations.Count, envelope.Active));
        Lobby.GoHome(true);
        Until("the friend who still waits is seen", () => Invitations.Count == 2 && envelope.Active, 3);
    }

    [Fact]
    public void A_round_that_the_guild_has_won_without_the_player_is_told_once()
    {
        // A Monday, when the contest is over.
        Date = new DateTime(2031, 3, 10, 1, 0, 0, DateTimeKind.Utc);
        // The date is set before the restart, so that the game starts and enters the lobby on that
        // day.
        Restart();
        EnterLobby();
        OnServers(static world => GuildTest.WinTheContest(world));
        Until("it is told", static () =>
            Lobby.Owner.GetAllBelow<Text>().Exists(static text => text.Value == Localization.UnionMatchPromotionTipsWinChampion), 25);
        // Telling the player has used the promotion up on the servers, so asking for it again
        // gives None. A value here would mean that it could be told a second time.
        Assert.Equal(UnionMatchType.None, OnServers(static world => world.Contests.TakePromotion()));
    }

    [Fact]
    public void An_invitation_into_a_match_leads_beside_the_friend()
    {
        StartGame();
        Invite();
        Press("Envelope");
        Press("ConfirmBtn");
        Until("the friend plays too", static () => InGameSceneMP.Inst?.GetNameInfo(s_Friend) != null);
    }

    [Fact]
    public void A_friend_who_plays_can_be_watched()
    {
        StartGame();
        // First throws when nobody is in a game, so this relies on the simulated people having at
        // least one player with that status.
        uint playing = People.RoleIDs.First(static roleID => People.Status(roleID) == OnlineStatus.INGAME);
        int gold = Gold;
        // Shortens the match to 12 seconds, so that the results come soon enough for the wait
        // below.
        LocalResources.MatchModeTable[0].Seconds = 12;
        FriendsMatch.Watch(playing);
        // In witness mode the scene's PlayerID is that of the friend who is watched, not the
        // player's own.
        Until("the friend's snake is seen", () => GameRuntimeMP.WitnessMode && InGameSceneMP.Inst?.PlayerID == playing
            && PlayerController.Inst?.SlitherBody is { Visible: true });
        Until("the results are there", static () => InGameSummaryUI.Inst?.CurrentPage is { Owner.Active: true });
        // Told while the results are still open. The row is expected only after the return to the
        // lobby, so the panel has to keep the news until then.
        Tell(new InviterInfo { time = UtcTimeStamp.Now });
        InGameSummaryUI results = InGameSummaryUI.Inst!;
        while (results.NextIdx >= 0) Press("RightButton");
        Press("GoBackLobbyButton");
        UntilLobby();
        Until("who has invited meanwhile is seen", static () => Invitations.Count == 1, 10);
        // Compared with the servers' own account: watching a match to its end must neither pay nor
        // cost gold.
        Assert.Equal(gold, OnServers(static world => world.Me.info.gold));
    }

    [Fact]
    public void A_player_is_joined_from_their_space()
    {
        StartGame();
        uint playing = People.RoleIDs.First(static roleID => People.Status(roleID) == OnlineStatus.INGAME);
        // A button made on the spot opens the player's space, so the test depends on no page that
        // happens to list this player.
        var way = new SceneObject("Way", Lobby.Owner).Add<PlayerSpaceButton>();
        way.SetPlayerID(playing, -1, null);
        way.OnButtonClicked();
        Press("Join");
        // Witness mode must be off, which tells joining a match apart from watching it.
        Until("both play", () => InGameSceneMP.Inst?.GetNameInfo(playing) != null && !GameRuntimeMP.WitnessMode);
    }

    [Fact]
    public void Invited_friends_are_in_the_match_and_no_more_than_five()
    {
        StartGame();
        OpenSocial();
        Press("Together");
        Settle();
        FriendsUI page = Screen.Get<FriendsUI>()!;
        Screen.GetAllBelow<FriendItem>().ForEach(static friend => friend.Invite());
        // Invite is called on each listed friend, and the page is then asked whom it took. It
        // stops at five, however many rows there were.
        uint[] invited = Array.FindAll(Follows!.friendIDs, page.IsInvited);
        Assert.Equal(5, invited.Length);

        Press("NextButton");
        Settle();
        Assert.Equal(4, Screen.GetAllBelow<FriendItem>().Count);
        Press("OpenRoom");
        Until("they all play", () => InGameSceneMP.Inst is { } scene && invited.All(friend => scene.GetNameInfo(friend) != null));
    }

    [Fact]
    public void Who_wants_no_invitations_gets_none_for_ten_minutes()
    {
        EnterLobby();
        Invite();
        Press("Envelope");
        Press("RefuseInvitationTxt");
        // The rows make room for the question.
        Press("Refuse");
        // A row without a team lasts 15 seconds, so 16 is just enough for it to go by itself.
        Until("the row has run out", static () => Invitations.Count == 0, 16);
        Invite();
        Wait(12);
        Assert.Empty(Invitations);

        // Tell goes past the servers, where the refusal holds back what Invite files. The row
        // therefore appears, but without the offer to refuse further invitations, as that is
        // already in force.
        Tell(new InviterInfo());
        Assert.False(Assert.Single(Invitations).m_RefuseInvitationTxt.Active);
    }

    /// <summary>
    /// Zero seconds means that no row appears. With the unlock grade set to 9, a team's room is
    /// hidden at grade 1 and shown for 30 seconds at grade 31. For a battle royale bestGrade
    /// decides: 31 with a best of 1 is hidden, 31 with 31 is shown. Without a team, a plain
    /// invitation lasts 15 seconds even at grade 1, and one with the battle royale's room grade is
    /// dropped.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 15)]
    [InlineData(7, 0, 1, 1, 0)]
    [InlineData(7, 0, 31, 1, 30)]
    [InlineData(7, GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE, 31, 1, 0)]
    [InlineData(7, GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE, 31, 31, 30)]
    [InlineData(0, GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE, 31, 31, 0)]
    public void Only_what_the_player_may_play_is_shown(int teamID, int room, int grade, int bestGrade, int seconds)
    {
        EnterLobby();
        (PlayerInfo!.publicInfo.grade, PlayerInfo.bestGrade, Settings!.messUnlockGrade) = (grade, bestGrade, 9);
        Tell(new InviterInfo { teamID = teamID, roomGradeId = room });
        Assert.Equal(seconds == 0 ? [] : [$"{seconds}秒"], Invitations.Select(static row => row.m_TimeText.Value));
    }

    [Fact]
    public void Starting_something_else_clears_only_the_invitations_into_rooms()
    {
        EnterLobby();
        FriendInvitePanel.Inst!.OnHttpRequestBeInvitedStatus(new() { jackpotSugarBeanGiver = [new() { roleID = s_Friend, publicInfo = InfoOf(s_Friend) }] });
        Tell(new InviterInfo { teamID = 7 }, new InviterInfo());
        // Takes away only the row with teamID 7. The beans and the plain invitation lead into no
        // room and stay.
        FriendInvitePanel.Inst.ClearAll();
        Step(2);
        Assert.Equal(["4秒", "15秒"], Invitations.Select(static row => row.m_TimeText.Value));
        Wait(5);
        // The clock of the beans stands still while the panel is folded, whereas the invitation
        // goes from 15 to 10. Once the envelope is pressed both run: five seconds later the beans'
        // 4 are used up and the invitation has about 5 left, so one row remains.
        Assert.Equal(["4秒", "10秒"], Invitations.Select(static row => row.m_TimeText.Value));
        Press("Envelope");
        Wait(5);
        Assert.Single(Invitations);
    }

    [Fact]
    public void Beans_that_nobody_has_read_of_are_told_of_after_a_match_and_once()
    {
        EnterLobby();
        Give();
        Until("the envelope lies in the sky", static () => FriendInvitePanel.Inst!.m_Envelope.Active);
        Vector2 sky = FriendInvitePanel.Inst!.m_Envelope.AnchoredPosition;
        MatchStage.Enter("online");
        Until("the match runs", static () => PlayerController.Inst?.SlitherBody is { Visible: true });
        // The unread beans show no row during the match, yet they must be back afterwards, with
        // the envelope at the very place it had before.
        Assert.Empty(Invitations);
        InGameScene.Inst!.BackToLobby();
        Until("the envelope comes", static () => FriendInvitePanel.Inst is { m_Envelope.Active: true });
        Assert.Equal(sky, FriendInvitePanel.Inst!.m_Envelope.AnchoredPosition);
        Assert.Single(Invitations);
        // Unfolding the panel counts as reading. The same beans given again must then bring no
        // row, not even after the lobby is loaded anew.
        Press("Envelope");
        Give();
        Scenes.Load(UILobby.LobbyName);
        Wait(2);
        Assert.Empty(Invitations);

        void Give() => FriendInvitePanel.Inst!.OnHttpRequestBeInvitedStatus(
            new() { jackpotSugarBeanGiver = [new() { roleID = s_Friend, publicInfo = InfoOf(s_Friend) }] });
    }

    [Fact]
    public void What_the_servers_answer_only_when_a_match_has_begun_is_told_after_it()
    {
        EnterLobby();
        Servers.Faults[c_News] = new Fault(FaultKind.Delay, 3);
        OnServers(static world =>
        {
            world.Guilds.Dismiss(world.Guilds.Mine!, world.Me.roleID);
            world.Guilds.Invite(world.Guilds.InOrder.First(), s_Friend, world.Me);
        });
        // The request is sent by hand and gets a few frames to leave. Its answer is held back by
        // 3, so the match is entered while it is still under way.
        FriendInvitePanel.Inst!.RequestBeInvitedStatus();
        Step(5);
        MatchStage.Enter("online");
        Until("the match runs", static () => PlayerController.Inst?.SlitherBody is { Visible: true });
        Servers.Faults.Clear();
        InGameScene.Inst!.BackToLobby();
        UntilLobby();
        // A guild's invitation is a UnionInviteItem, which the Invitations property does not find.
        Until("the guild's invitation is there", static () => FriendInvitePanel.Inst?.Owner.GetBelow<UnionInviteItem>() != null);
    }

    [Fact]
    public void The_lobby_tells_when_the_partner_comes_or_has_come_while_one_was_on_a_page()
    {
        EnterLobby();
        Wait(7);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Garderobe);
        OnServers(static world => world.Company.TellOfLogin(world.Me, world.Me.partner));
        // A long wait on another page shows that the notice is held back there. It must come
        // within 3 of going home and vanish by itself within 5.
        Wait(40);
        Assert.Empty(Scenes.GetAll<PlayerLoginUI>());
        Lobby.GoHome(true);
        Until("it is told", static () => Scenes.GetAll<PlayerLoginUI>().FirstOrDefault()?.m_Text.Value == Localization.CPPlayerLoginStr, 3);
        Until("the notice goes", static () => Scenes.GetAll<PlayerLoginUI>().Count == 0, 5);
    }

    /// <summary>
    /// Files the invitation on the servers only. The client finds it with its own request, so
    /// callers have to wait for it.
    /// </summary>
    void Invite() => OnServers(static world => world.Invitations.File(s_Friend, world.Me.roleID));

    /// <summary>
    /// Overwrites roleID and publicInfo of each object passed, so callers set only the other
    /// fields, such as teamID or time. The rows are there when it returns.
    /// </summary>
    void Tell(params InviterInfo[] inviters)
    {
        foreach (InviterInfo inviter in inviters) (inviter.roleID, inviter.publicInfo) = (s_Friend, InfoOf(s_Friend));
        FriendInvitePanel.Inst!.OnHttpRequestBeInvitedStatus(new() { inviters = inviters });
    }
}
