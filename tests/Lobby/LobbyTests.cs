/*
 * Looks at the lobby through the eyes of a player with an account: the home and its buttons, the
 * modes on the start page, news of events, and skins or pendants that run out. Many tests set the
 * fields of LocalPlayerDatabase directly, and then enter the lobby again or raise an event so that
 * the screens take the change up. What depends on time is waited for with Until, whose text names
 * what is missing when it fails.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The lobby as a player sees it who owns things. An error in the log fails the test.</summary>
public class LobbyTests : PlayingTest
{
    [Fact]
    public void The_snake_at_home_moves_also_when_the_game_has_stood_there_for_days()
    {
        EnterLobby();
        LobbySkinPanel home = LobbySkinPanel.Instance!;
        // Ten days are 864000 seconds. A float of that size has steps of 1/16, so the short times
        // of single frames would be lost when added to it. The animation stands still unless the
        // time is brought back to a small value.
        home.m_PreviewAnimatingTime = 10 * 86400;
        // Gives the panel time to deal with the large value, so that the difference below measures
        // only the normal run of one second.
        Wait(.5);
        float before = home.m_PreviewAnimatingTime;
        Wait(1);
        Assert.InRange(home.m_PreviewAnimatingTime - before, .9f, 1.1f);
    }

    [Fact]
    public void All_that_is_at_home_looks_right_and_bears_a_press()
    {
        EnterLobby();
        Looks.AssertRight(Lobby.Owner, Device, Calm);

        HashSet<string> pressed = [];
        // The search starts over after each press, because the press may have rebuilt the lobby. A
        // thing enters the set only if it can be pressed, and Add returns false for a known name,
        // so the loop ends when nothing new is left. Things of the same name count as one.
        while (Lobby.Owner.GetAllBelow<Selectable>().Find(thing => thing.IsInteractable && pressed.Add(thing.Owner.ToString())) is { } next)
        {
            Press(next.Owner);
            Wait(1);
            // Some lead into a match.
            if (Scenes.Active.Name != UILobby.LobbyName || LoadingGameTips.Inst != null) EnterLobby();
            else Lobby.GoHome(true);
            Calm();
        }
        // Guards against a lobby with hardly anything to press, in which the loop would pass at
        // once.
        Assert.True(pressed.Count > 12, string.Join('\n', pressed));
    }

    [Fact]
    public void Coins_of_a_match_fly_to_where_they_are_kept()
    {
        EnterLobby();
        // The flag is read on the way into the lobby, so the lobby is entered a second time after
        // it is set.
        LocalPlayerDatabase.CoinFly = true;
        EnterLobby();
        // Waiting for the start comes first, since the condition that no coins are left would hold
        // before they appear.
        Until("coins fly", static () => Scenes.GetAll<CoinFlight>().Count > 0, 5);
        Until("they have arrived", static () => Scenes.GetAll<CoinFlight>().Count == 0, 3);
        Assert.False(LocalPlayerDatabase.CoinFly);
    }

    [Fact]
    public void A_match_that_still_runs_comes_before_a_new_one()
    {
        EnterLobby();
        // None means no room, no match or no mode. For example, a player with a running team match
        // who starts a single one is asked first, while starting a team match counts as new. A
        // running single match of variant 0 is simply continued, but with another variant the
        // question names what is running.
        const int None = -1, Single = (int)GamePlayMode.SINGLE, Team = (int)GamePlayMode.TEAM, Jackpot = (int)GamePlayMode.JACKPOT;
        // The room and the match of the player, its variant, what is started, its variant; and what follows, or the question that is asked.
        foreach (var (match, running, special, start, variant, outcome) in new (int, int, int, int, SpecialGameType, string)[]
        {
            (None, None, None, None, SpecialGameType.DEFAULT, "new"),
            (Jackpot, None, None, None, SpecialGameType.DEFAULT, "room"),
            (Team, None, None, Single, SpecialGameType.DEFAULT, "你还在一场团队赛里，队友在等你"),
            (None, Team, None, Single, SpecialGameType.DEFAULT, "你还在一场团队赛里，队友在等你"),
            (None, Team, None, Team, SpecialGameType.DEFAULT, "new"),
            (None, Single, 0, Single, SpecialGameType.DEFAULT, "match"),
            (None, Single, 3, None, SpecialGameType.DEFAULT, "已经在大头蛇中，是否进入"),
            (None, Single, 5, None, SpecialGameType.DEFAULT, "已经在自由战2.0中，是否进入"),
            (None, Single, 5, Single, SpecialGameType.LARGE_HEAD, "已经在自由战中，是否进入"),
        })
        {
            (LocalPlayerDatabase.PlayerInfo!.matchMode, LocalPlayerDatabase.PlayerInfo.inGamePlayMode, LocalPlayerDatabase.PlayerInfo.specialType) =
                (match, running, special);
            string? told = null;
            GameLobbyUI.TryContinueIngame((GamePlayMode)start, () => told = "new", () => told = "match", () => told = "room", null, null, variant);
            // Either one of the callbacks has run and set told, or a message box is open and its
            // text is the outcome. Going home closes the box before the next row.
            Assert.Equal(outcome, told ?? Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>()?.m_Message?.Value);
            Lobby.GoHome(false);
        }
    }

    [Fact]
    public void Small_modes_share_a_column_and_hidden_ones_leave_no_gap()
    {
        EnterLobby();
        StartGameUI.Inst!.Show();
        StartGameUIDemo page = StartGameUI.Inst.Owner.GetBelow<StartGameUIDemo>()!;
        // The index falls along the list, from 0 for MoreMode to -5 for Free, so the page must
        // turn the order round. MessMode would stand between CustomMode and InfiniteMode, but it
        // is hidden, and the two become the upper and lower button of one column.
        page.m_ButtonDatas = [.. new[]
        {
            GameButtonType.MoreMode, GameButtonType.InfiniteMode, GameButtonType.MessMode,
            GameButtonType.CustomMode, GameButtonType.BattleRoyale, GameButtonType.Free,
        }.Select((type, i) => new SubGameButtonData { type = type, m_Index = -i })];
        page.OnEnterUI(0);
        Assert.Equal("Free | BattleRoyale | CustomMode, InfiniteMode | MoreMode", string.Join(" | ", page.m_MainButtons.Select(static column =>
            string.Join(", ", new[] { column.m_LargeButtonData, column.m_UpperButtonData, column.m_LowerButtonData }.OfType<SubGameButtonData>()
                .Select(static data => data.type)))));
        // MoreMode is alone in the last column, so it takes the large button and the upper one is
        // off.
        Assert.Equal((true, false), (page.m_MainGameButtonList[^1].m_Large.Owner.Active, page.m_MainGameButtonList[^1].m_Upper.Owner.Active));
    }

    [Fact]
    public void A_mode_is_unlocked_once_before_the_players_eyes()
    {
        EnterLobby();
        StartGameUI.Inst!.Show();
        GameModeButton rooms = StartGameUI.Inst.Owner.GetAllBelow<GameModeButton>().Find(static button => button.m_Name.Value == "自定义房间")!;
        Assert.True(rooms.m_Lock.Active);
        // The lock opens while the page is shown. The button must also become pressable, not just
        // lose its lock.
        Until("it is unlocked", () => !rooms.m_Lock.Active && rooms.m_Group.Interactable, 3);
        StartGameUI.Inst.Hide();
        StartGameUI.Inst.Show();
        // Hiding and showing the page again must not bring the lock back.
        Assert.False(rooms.m_Lock.Active);
    }

    [Fact]
    public void The_start_button_tells_of_the_event_that_brings_more_medals()
    {
        EnterLobby();
        MedalActivity news = StartGameUI.Inst!.m_MedalActivity!;
        Assert.False(news.Owner.Active);
        // The event for everyone ends this very second, so its factor of 9 must be passed over.
        // The personal one has 60 seconds left and gives x2 and the remaining 12.
        LocalPlayerDatabase.MedalActivityInfo = new HttpResponseMedalActivityInfo
        {
            mActivityEveryOne = new MedalActivityData { endDate = UtcTimeStamp.Now, multiple = 9 },
            mActivityPersonal = new MedalActivityData { endDate = UtcTimeStamp.Now + 60, multiple = 2, residueMedal = 12 },
        };
        LocalPlayerDatabase.OnMedalActivityInfoChange.Raise();
        Assert.Equal((true, "x2", "剩余12"), (news.Owner.Active, news.m_MultipleTxt!.Value, news.m_ProgressTxt!.Value));
        // No event is raised this time, so the sign has to notice the end by itself.
        LocalPlayerDatabase.MedalActivityInfo.mActivityPersonal.endDate = 1;
        Until("it is over", () => !news.Owner.Active, 3);
    }

    [Fact]
    public void Pendants_that_end_are_told_of_once_and_a_skin_again_when_it_is_lent_anew()
    {
        EnterLobby();
        // The list is kept for each role, as ids that are each followed by a bar.
        string key = LocalDataCenter.MyRoleID + "_SoonExpired";
        // The loan of this skin ended while the game was off.
        Store.Set(key, "30003|11301|");
        LocalPlayerDatabase.PlayerInfo!.pendants =
            [.. new[] { (30001, 1), (30002, 1), (30003, int.MaxValue) }.Select(static pendant => new PendantInfo { pendantID = pendant.Item1,
                expiredTimeStamp = pendant.Item2 })];
        EnterLobby();
        // The two pendants that have ended are noted. 30003 no longer ends and the loan of 11301
        // is no longer current, so both leave the list and can be told of again later.
        Assert.Equal("30001|30002|", Store.Get(key, ""));
        // As after a new name.
        LocalPlayerDatabase.OnLoginInfoChanged.Raise();
        // Raising the event runs the check once more, and the ids must not be entered twice.
        Assert.Equal([30001, 30002], StoreData.SoonExpiredList);
    }

    [Fact]
    public void A_lent_skin_gives_way_to_the_players_own_also_when_an_answer_is_lost()
    {
        const int Own = 10106, Lent = 11301, Seconds = 20;
        EnterLobby();
        ChangeAccount(static me =>
        {
            me.GrantSkin(Own);
            me.Borrow(Lent, UtcTimeStamp.LocalNow() + Seconds);
        });
        // The account was changed on the server's side, so the client has to learn of both skins
        // before it can change to them.
        LocalPlayerDatabase.RefreshPlayerInfo();
        // The own skin is put on first, so that there is one to return to when the loan ends.
        LocalPlayerDatabase.ChangeSkin(Own);
        LocalPlayerDatabase.ChangeSkin(Lent, static () => LocalPlayerDatabase.RefreshPlayerInfo());
        Until("the lent skin is worn", static () => LocalPlayerDatabase.PlayerInfo!.currentSkin is { skinID: Lent, expiredTimeLeft: > 0 });
        while (Lobby.CurrentPopup() is { } greeting) greeting.GoBack();
        // The refusal is in place before the clock passes the end of the loan, so what is asked
        // during the next 4 seconds fails. Once the faults are cleared, the client has to try
        // again without any help from the test.
        Refuse(30002);
        Date = Clock.Utc().AddSeconds(Seconds);
        Wait(4);
        Servers.Faults.Clear();
        Until("the own skin is back", static () => LocalPlayerDatabase.PlayerInfo!.currentSkin.skinID == Own, 5);
    }

    [Fact]
    public void New_players_find_the_modes_and_nothing_else()
    {
        EnterLobby();
        // No level reaches this one, so the player counts as new. The lobby is entered again to
        // build the home under this setting.
        LocalPlayerDatabase.Settings!.singleUnlockLevel = int.MaxValue;
        EnterLobby();
        Assert.False(GameLobbyUI.Inst!.mLobbyHome!.mLobbyUI.m_ButtonsPanel!.Active || LobbySkinPanel.Instance is { Owner.Active: true });
        // The button may still be on its way in, so both its presence and its being pressable are
        // waited for.
        Until("free play can be pressed", static () => StartGameUI.Inst!.Owner.GetBelow<GameModeButton>() is { m_Name.Value: "自由赛" } free
            && free.Owner.Get<Button>() is { IsInteractable: true });
    }

    /// <summary>Nothing moves, and no answer is waited for.</summary>
    void Calm()
    {
        // A sign of waiting may come up only a moment after the press, so a look without this
        // pause could find none too early. One that doesn't exist counts as over, like one that is
        // switched off.
        Wait(.2);
        Until("the waits are over", () => Lobby.m_WaitInst is not { Owner.Active: true });
    }
}
