/*
 * Tests the servers' rules for custom rooms: who gets in, who may lead, how a start deals out
 * teams, and what the list shows. Three people are logged in before each test, and Ann is the one
 * who makes the rooms. Requests go through Ask, which returns an answer or throws a Refusal;
 * messages to a room go through Say or Connect, and what came back is read from the player's link.
 * The last tests leave rooms and clients aside and run matches made directly from a room's
 * settings.
 */
using System.Numerics;
using Backend;
using GameMessages;

namespace Tests;

/// <summary>The servers' side of custom rooms, with clients that have no screens.</summary>
public class CustomRoomServerTests : CustomRoomTest
{
    readonly Other m_Ann, m_Bob, m_Cat;

    public CustomRoomServerTests() => (m_Ann, m_Bob, m_Cat) = (LogIn("ann"), LogIn("bob"), LogIn("cat"));

    /// <summary>
    /// Throws if the player has heard no error at all, so a missing refusal fails the test too.
    /// </summary>
    static int LastError(Other player) => player.Link.Heard<RpcCustomRoomError>().Last().errorState;

    /// <summary>
    /// A wrong password comes back as a result in the answer, not as a Refusal.
    /// </summary>
    CheckPwdErrorRet Knock(Other player, int id, string password) =>
        (CheckPwdErrorRet)Ask(player, new HttpRequestCheckRoomPwd { roomID = id, pwd = password }).result;

    /// <summary>
    /// Both ends count: 0 to 19 is a page of twenty, and the next one begins at 20. Cat does the
    /// asking, so the order is the one that she sees.
    /// </summary>
    CustomRoomInfo[] List(string search, int start = 0, int end = 19) =>
        Ask(m_Cat, new HttpRequestGetCustomRoomLists { search = search, start = start, end = end }).infos;

    [Fact]
    public void Only_the_password_or_an_invitation_brings_a_key()
    {
        int id = Create(m_Ann, Free());
        // Differs from the right password only in its capital letter.
        Assert.Equal(CheckPwdErrorRet.CUSTOM_ROOM_CHECK_PWD_FAILED, Knock(m_Bob, id, "Sesame"));
        Assert.Throws<Refusal>(() => Ask(m_Bob, new HttpRequestCustomRoomServer { roomID = id }));
        Assert.Throws<Refusal>(() => Ask(m_Bob, new HttpRequestCustomRoomInvite { roomID = id, roleIDs = [m_Bob.ID] }));
        string annsKey = Ask(m_Ann, new HttpRequestCustomRoomServer { roomID = id }).roomAuthKey;
        // A key belongs to the person it was given to, so Ann's opens nothing for Bob.
        m_Bob.Link = Connect(new CmdCustomRoomEnter { roomID = id, roleID = m_Bob.ID, authKey = annsKey });
        Assert.Equal((int)Problem.NoSuchRoom, LastError(m_Bob));

        Ask(m_Ann, new HttpRequestCustomRoomInvite { roomID = id, roleIDs = [m_Bob.ID], posIDs = [3], tags = [3] });
        // The invitation stands in for the password, which may then be empty.
        Assert.Equal(CheckPwdErrorRet.DEFAULT_OK, Knock(m_Bob, id, ""));
        m_Bob.Link = Connect(new CmdCustomRoomEnter { roomID = id, roleID = m_Bob.ID, authKey = InvitationOf(m_Bob.ID).roomAuthKey });
        Assert.Equal([0, 3], SeatsOf(m_Bob).posIDs);
        // To each of them a friendship is another one. What the room leaves out stays in the account.
        const int Friendship = (int)PublicParamType.FriendshipValue;
        // The room sends -1 in place of the value, while the account keeps its 0. Blanking it in
        // the account's own object would make the second check fail.
        Assert.Equal(-1, SeatsOf(m_Bob).info[0].reservedParams[Friendship]);
        Assert.Equal(0, Servers.World.Info(m_Ann.ID).publicInfo.reservedParams[Friendship]);

        Say(m_Ann, new CmdCustomRoomKick { roleID = m_Bob.ID });
        Assert.Equal([m_Ann.ID], SeatsOf(m_Bob).roleID);
        Assert.Equal([(m_Bob.ID, 2)], SeatsOf(m_Ann).eventRoleIDs.Zip(SeatsOf(m_Ann).eventIDs));
        // A kick also uses up the invitation: from now on Bob needs the password like anybody
        // else.
        Assert.Equal(CheckPwdErrorRet.CUSTOM_ROOM_CHECK_PWD_FAILED, Knock(m_Bob, id, ""));
    }

    [Fact]
    public void Enough_strangers_come_for_a_start()
    {
        Create(m_Ann, new()
        {
            roomName = "宝石", roomType = (int)CustomRoomType.GEM_BATTLE, battleTime = 2, maxPlayers = 9,
            extras = CustomRoomExtras.Of((CustomRoomExtraSetting.KEY_EXTRA_SKILLS, 0)),
        }, password: "");
        Until("six are ready", () => SeatsOf(m_Ann).State.Count(static state => state == 1) >= 6, 25);
        // The others wait for who is invited.
        Wait(6);
        // Nine seats are free to fill, yet the strangers stop when six people are there, Ann
        // included.
        Assert.Equal(6, SeatsOf(m_Ann).roleID.Length);
        Say(m_Ann, new CmdCustomRoomStartGame());
        Assert.NotEmpty(m_Ann.Link.Heard<RpcCustomRoomStartGame>());
    }

    [Fact]
    public void Only_the_leader_kicks_and_starts_and_the_lead_passes_on()
    {
        int id = Create(m_Ann, Free());
        Join(m_Bob, id);
        Say(m_Bob, new CmdCustomRoomKick { roleID = m_Ann.ID });
        Say(m_Bob, new CmdCustomRoomStartGame());
        Assert.Equal(2, m_Bob.Link.Heard<RpcCustomRoomError>().Count(static error => error.errorState == (int)Problem.NotAllowed));
        // Bob hasn't said that he is ready, so even the leader can't start yet.
        Say(m_Ann, new CmdCustomRoomStartGame());
        Assert.Equal((int)Problem.MatesNotReady, LastError(m_Ann));

        Say(m_Ann, new CmdCustomRoomExit());
        Assert.Equal(m_Bob.ID, SeatsOf(m_Bob).leaderRoleID);
        // Bob leaves by a request this time, not by a message. He was the last one, so the room is
        // gone even for the right password.
        Ask(m_Bob, new HttpRequestCustomRoomExit { roomID = id });
        Assert.Equal(CheckPwdErrorRet.CUSTOM_ROOM_NOT_EXIST, Knock(m_Cat, id, "sesame"));
    }

    [Fact]
    public void Teams_play_as_they_sit_and_a_watcher_gets_no_seat()
    {
        int id = Create(m_Ann, Teams());
        Other dan = LogIn("dan");
        foreach (Other guest in new[] { m_Bob, m_Cat, dan }) Join(guest, id);
        // Newcomers are spread over the teams: the four sit in seats 0 and 1 of the first team and
        // at the first seats of the other two.
        Assert.Equal([0, 1, 5, 10], SeatsOf(dan).posIDs);
        // Three teams of five fill seats 0 to 14, so seat 15 is the first for watchers.
        Say(dan, new CmdCustomRoomSubmitState { posID = 15 });
        // Seats 2 and 3 put Bob and Cat into Ann's team, which leaves nobody to play against.
        Say(m_Bob, new CmdCustomRoomSubmitState { State = 1, posID = 2 });
        Say(m_Cat, new CmdCustomRoomSubmitState { State = 1, posID = 3 });
        Say(m_Ann, new CmdCustomRoomStartGame());
        Assert.Equal((int)Problem.NoOpponents, LastError(m_Ann));

        // Ann's seat is taken, so Bob stays.
        Say(m_Bob, new CmdCustomRoomSubmitState { State = 1, posID = 0 });
        Say(m_Cat, new CmdCustomRoomSubmitState { State = 1, posID = 14 });
        Say(m_Ann, new CmdCustomRoomStartGame());
        HttpResponseStartGame Start(Other player) =>
            Ask(player, new HttpRequestStartGame { playMode = (int)GamePlayMode.TEAM, customRoomID = id, teamOrderID = 2 });
        // All three ask for team 2, but the answer goes by the seat: 0 and 2 give team 1, and 14
        // gives team 3.
        Assert.Equal([1, 1, 3], new[] { m_Ann, m_Bob, m_Cat }.Select(player => Start(player).teamOrderID));
        // The pattern with var matches anything and only gives the answer a name within the
        // expression.
        Assert.Equal((id, 240, 70000), Start(m_Ann).customRoomInfo is var told ? (told.id, told.duration, told.winScore) : default);
        // Cat is alone in team 3, yet it counts two seats: the smaller team is filled up to the
        // size of the other.
        Assert.Equal([(1, 2), (3, 2)], Servers.World.MatchServer.Matches[0].Seats.Where(static seat => seat.Kind != SeatKind.Wild)
            .CountBy(static seat => seat.Team).Select(static team => (team.Key, team.Value)).Order());
        Assert.Throws<Refusal>(() => Start(dan));
        Other eve = LogIn("eve");
        Assert.Equal(CheckPwdErrorRet.CUSTOM_ROOM_IN_BATTLE, Knock(eve, id, "sesame"));
        // Following a friend must not become a way around the room either.
        Refusal refusal = Assert.Throws<Refusal>(() => Ask(eve, new HttpRequestStartGame { followID = m_Ann.ID, join = (int)JoinType.JOIN_FRIEND }));
        Assert.Equal((int)Problem.Explained, refusal.Answer.errorCode);
    }

    [Fact]
    public void A_room_opens_again_after_its_match_for_those_who_played()
    {
        int id = Create(m_Ann, Free(players: 3));
        Join(m_Bob, id);
        Say(m_Bob, new CmdCustomRoomSubmitState { State = 1, posID = 2 });
        Say(m_Ann, new CmdCustomRoomStartGame());
        foreach (Other player in new[] { m_Ann, m_Bob })
        {
            Ask(player, new HttpRequestStartGame { playMode = (int)GamePlayMode.SINGLE, customRoomID = id });
            // In the match the link to the room is no longer needed. The room has to outlast the
            // time in which nobody is linked to it.
            player.Link.Disconnect();
        }
        Assert.Equal(1, List($"{id}").Single().roomStatus);
        Servers.World.MatchServer.Matches.Single().Close(Problem.MatchOver);
        Until("it waits again", () => List($"{id}").Single().roomStatus == 0, 1);

        // Cat didn't play, so she still needs the password. For Bob the same room stands first in
        // the list and asks for none.
        Assert.Equal(CheckPwdErrorRet.CUSTOM_ROOM_CHECK_PWD_FAILED, Knock(m_Cat, id, ""));
        CustomRoomInfo first = Ask(m_Bob, new HttpRequestGetCustomRoomLists { end = 19 }).infos[0];
        Assert.Equal((id, 0, 0), (first.roomID, first.pwdFlag, first.participants));
        Join(m_Bob, id);
        // Bob comes, goes and comes again before Ann does, and still the lead returns to her when
        // she joins.
        Say(m_Bob, new CmdCustomRoomExit());
        Join(m_Bob, id);
        Join(m_Ann, id);
        Assert.Equal((m_Ann.ID, "0 1"), (SeatsOf(m_Bob).leaderRoleID, string.Join(' ', SeatsOf(m_Bob).posIDs)));
        Say(m_Bob, new CmdCustomRoomSubmitState { State = 1 });
        Say(m_Ann, new CmdCustomRoomStartGame());
        Assert.NotEmpty(m_Bob.Link.Heard<RpcCustomRoomStartGame>());
    }

    [Fact]
    public void The_list_has_pages_and_finds_rooms_by_number_and_by_names()
    {
        int id = Create(m_Ann, Free());
        CustomRoomInfo[] all = [.. List(""), .. List("", 20, 39)];
        // The lower bound is also the number of rows, so no room may appear on both pages. At most
        // 39 means that the second page isn't full.
        Assert.InRange(all.DistinctBy(static room => room.roomID).Count(), Math.Max(21, all.Length), 39);
        // Among the rooms with roomFlag 0, the one just made comes first.
        Assert.Equal(id, all.First(static room => room.roomFlag == 0).roomID);
        foreach (string search in new[] { $"{id}", "小桌", all.First(room => room.roomID == id).owner.name })
            Assert.Equal(id, List(search, 0, 0).Single().roomID);
        Assert.Empty(List("没有的"));
        CustomRoomInfo full = all.First(static room => room.witnessNum == 3);
        Assert.Equal(CheckPwdErrorRet.CUSTOM_ROOM_FULL, Knock(m_Cat, full.roomID, ""));
    }

    [Fact]
    public void People_come_and_go_in_the_listed_rooms_and_leave_a_seat_for_players()
    {
        CustomRoomInfo[] Waiting() => Array.FindAll(List(""), static room => room is { roomStatus: 0, witnessNum: 0 });
        Dictionary<int, int> before = Waiting().ToDictionary(static room => room.roomID, static room => room.participants);
        // A room that is new since the first look is compared with itself, so only a changed
        // number in a room known before counts.
        Until("a number has changed", () => Array.Exists(Waiting(), room => before.GetValueOrDefault(room.roomID, room.participants) != room.participants), 45);
        // At least one person is in a waiting room, and one seat is always left for a player.
        Assert.All(Waiting(), static room => Assert.InRange(room.participants, 1, room.maxPlayers - 1));
    }

    [Fact]
    public void No_room_is_made_of_settings_out_of_bounds()
    {
        Action<CustomRoomInfo>[] faults =
        [
            static room => room.maxPlayers = 31, static room => room.battleTime = 2, static room => room.roomType = 9, static room => room.roomName = " ",
            static room => room.roomName = "七个字就太长了", static room => room.roomName = "\u2060\u2060", static room => room.extras.values[4] = 41, static room => room.extras.values = [],
            static room => (room.roomType, room.maxPlayers, room.extras.values[^1]) = ((int)CustomRoomType.GEM_BATTLE, 3, 0),
        ];
        foreach (Action<CustomRoomInfo> spoil in faults)
        {
            CustomRoomInfo room = Free();
            spoil(room);
            Assert.Throws<Refusal>(() => Ask(m_Ann, new HttpRequestCustomRoomCreate { info = room, pwd = "" }));
        }
        // A refused room must leave nothing behind.
        Assert.Empty(Servers.World.Rooms.All);
    }

    [Fact]
    public void The_settings_change_the_match()
    {
        // Plays the settings directly, without a room on the server. The same grade and seed are
        // used for each match, so differences come from the settings.
        static Match Played(CustomRoomInfo room, float seconds)
        {
            DryRun run = new(new RoomMode(new RoomOptions(room), room.maxPlayers), 20, 1);
            run.Play(seconds);
            return run.Match;
        }

        Match plain = Played(Free(), .2f), changed = Played(Free(length: 2, width: 2, speed: 2, npc: 7), .2f);
        // Both matches begin with two snakes, and the seven computer snakes asked for make nine.
        Assert.Equal((2, 9), (plain.Seats.Count(static seat => seat.Snake != null), changed.Seats.Count(static seat => seat.Snake != null)));
        Assert.InRange(changed.Seats[0].Life!.width / plain.Seats[0].Life!.width, 1.8f, 2.2f);
        Assert.InRange(changed.Arena.Params().linearSpeedNormal / plain.Arena.Params().linearSpeedNormal, 1.59f, 1.61f);
        Assert.Equal(2 * plain.Arena.Params().scoreLength[1].Y, changed.Arena.Params().scoreLength[1].Y);

        Match byKills = Played(Free(players: 20, winType: 3, length: 2, width: 2, speed: 2), 60);
        int[] kills = [.. byKills.Standings.Order.Select(seat => byKills.Standings.Value(seat, MedalType.TotalKill))];
        // Without a single kill all values would be zero, and any order would pass as sorted.
        Assert.True(kills[0] > 0);
        Assert.Equal(kills.OrderDescending(), kills);
    }

    /// <summary>
    /// A stretch is sixty steps of a tenth of a second, so a minute has ten of them for each
    /// computer snake.
    /// </summary>
    [Theory]
    [InlineData(20, 1), InlineData(52, 5), InlineData(52, 7)]
    public void Fast_computer_snakes_travel_and_do_not_turn_on_the_spot(int grade, int seed)
    {
        DryRun run = new(new RoomMode(new RoomOptions(Free(speed: 2, npc: 12)), 3), grade, seed);
        int stretches = 0, rings = 0;
        while (run.Match.Time < 60)
        {
            var ways = run.Match.Seats.Where(static seat => seat is { Kind: SeatKind.Wild, Snake: not null })
                .Select(static seat => (Seat: seat, Snake: seat.Snake!, Way: new List<Vector2>())).ToArray();
            for (int moment = 0; moment < 60; moment++)
            {
                run.Play(.1f);
                foreach (var (seat, _, way) in ways) way.Add(seat.Life!.head);
            }
            // A snake that was replaced during the stretch is left out, since the jump to a new
            // place would look like travel.
            foreach (var (_, _, way) in ways.Where(static each => each.Seat.Snake == each.Snake))
            {
                stretches++;
                float gone = way.Zip(way.Skip(1), Vector2.Distance).Sum(), across = way.Max(place => Vector2.Distance(place, way[0]));
                // A snake is circling if it never gets farther from its first place than a sixth
                // of the way it went. One lap of a circle is about 3.1 times its width and two
                // laps 6.3 times, so two full laps are counted and a single one is not.
                if (across < gone / 6) rings++;
            }
        }
        // Guards against a run in which too few snakes lived long enough to judge. The division
        // below rounds down: 45 stretches allow four rings.
        Assert.True(stretches > 30, $"Only {stretches} stretches were looked at.");
        Assert.InRange(rings, 0, stretches / 10);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Skins_count_only_with_the_additional_attributes(int skills)
    {
        // The seat starts with 50 for the perk and 7 for the skin. Equip must clear both when the
        // setting is 0 and leave both when it is 1.
        Seat seat = new(1, SeatKind.Player, new People()[People.RoleID(0)], Seat.StandIn) { Perks = new(50, 0, 0, 0), Looks = { skinSkillID = 7 } };
        new RoomMode(new RoomOptions(Free(skills: skills)), 1).Equip(seat, 0);
        Assert.Equal((50 * skills, 7 * skills), (seat.Perks.EnterLength, seat.Looks.skinSkillID));
    }
}
