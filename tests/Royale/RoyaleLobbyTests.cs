/*
 * Plays through the battle royale lobby by pressing its buttons, then compares what the pages show
 * with the account that the server holds. Many tests begin with Open, which goes home, lets the
 * test alter the account and only then jumps to the lobby, so that the pages meet the altered
 * data; the generic form goes on through one door to a further page. Other tests call a page's
 * rule or compare tables directly, without walking through the pages. Waits stand between a press
 * and a check wherever the result arrives later.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>The lobby of the battle royale and what its doors lead to, as a player has them.</summary>
public class RoyaleLobbyTests : PlayingTest
{
    /// <summary>
    /// The pieces of c_MagnetPiece serve the magnet alone, while c_AnyPiece makes up what a skill's
    /// own pieces lack. The piece with the next number, c_MagnetPiece + 1, belongs to skill 102.
    /// </summary>
    const int c_Magnet = 101, c_GoldenMagnet = 1012, c_MagnetPiece = 4501, c_AnyPiece = 4022;

    /// <summary>
    /// Points comes from the client's copy of the player, whereas Pieces is summed from the account
    /// itself over each item of type BRSkillPiece, so it covers the pieces of all skills and the
    /// general ones.
    /// </summary>
    static int Points => LocalDataCenter.GetParam(PlayerInfo!.publicInfo, PublicParamType.BattleRoyaleScores);
    int Pieces => LocalResources.DropItemTable.Where(static item => item.Type == DropItemType.BRSkillPiece).Sum(item => Me.Amount(item.Id));

    void Open(Action<Account>? before = null)
    {
        EnterLobby();
        Lobby.GoHome(true);
        // With this preference set, the lobby opens without the rules in front. Left unset,
        // MessHelpUI would be on top and the next press or Top would meet the wrong page.
        SetPrefValue(MessLobbyMainUI.FristKey, true);
        if (before != null) ChangeAccount(before);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MessLobby);
    }

    /// <summary>
    /// The door is looked for below the lobby page only, so a button of the same name elsewhere is
    /// not pressed by mistake. Top then yields the page it led to, as the type the test asks for.
    /// </summary>
    T Open<T>(string door, Action<Account>? before = null) where T : Component
    {
        Open(before);
        Press(door, Top<MessLobbyMainUI>().Owner);
        return Top<T>();
    }

    void TakeChest()
    {
        BoxOpenUI chest = Top<BoxOpenUI>();
        // The condition does the work as well as the checking: at each poll it confirms a reward
        // popup if one is on top, or goes back if the chest itself is. With anything else on top
        // it just waits, and it ends when the chest's page is no longer active.
        Until("the chest is empty", () =>
        {
            if (Lobby.Top?.Owner.Get<CommonRewardPopupUI>() is { } reward) reward.OnOKClicked();
            else if (Lobby.Top?.Owner == chest.Owner) Lobby.GoBack();
            return !chest.Owner.Active;
        });
    }

    [Fact]
    public void Its_tile_opens_it_with_the_rules_once_and_a_finished_task_pays_once()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MoreGameMode);
        Press("MessStartButton");
        Top<MessHelpUI>();
        Lobby.GoBack();
        MessLobbyMainUI page = Top<MessLobbyMainUI>();
        Assert.Equal(3, page.m_Ranks.GetAllBelow<MessRankItem>().Count);

        int tickets = PlayerInfo!.royaleTicketValue;
        Press("Receive", page.Owner);
        // The task is clicked again after Receive has already been pressed. The ticket count may
        // still rise by 2 only, which shows that the second click pays nothing.
        page.Owner.GetBelow<MessTaskItem>()!.OnClick();
        Press("OK");
        Top<MessLobbyMainUI>();
        Assert.Equal(($"{tickets + 2}", false), (page.m_TicketValue.Value, RoyaleTaskAward));

        Lobby.GoBack();
        // On this second visit the rules must stay away, so the lobby page itself has to be on
        // top.
        Press("MessStartButton");
        Wait(1);
        Assert.Equal(page.Owner, Lobby.Top!.Owner);
    }

    [Fact]
    public void Its_tasks_begin_anew_with_the_week_while_it_is_open()
    {
        EnterLobby();
        // Moves on to weekday 6, so that the next midnight is the one that begins a new week. From
        // weekday 4 the loop runs twice, and on weekday 6 not at all. The waiting reward is
        // checked before that midnight, or its absence afterwards would prove nothing.
        for (int days = 6 - Servers.World.Calendar.Weekday; days > 0; days--)
        {
            PassMidnight();
            Wait(8);
        }
        Open();
        MessLobbyMainUI page = Top<MessLobbyMainUI>();
        // The rows are looked up afresh at each call, so the check holds even if the page rebuilds
        // its list.
        bool RewardWaits() => page.Owner.GetAllBelow<MessTaskItem>().Exists(static task => task.Owner.FindBelow("Receive") is { Active: true });
        Until("a reward waits", RewardWaits);

        PassMidnight();

        Until("it has gone", () => !RewardWaits());
    }

    [Fact]
    public void A_skill_rises_for_its_own_pieces_first_and_the_look_that_comes_with_it_goes_into_matches()
    {
        // Leaves exactly 20 magnet pieces and 7 general ones. The step costs 25, so the popup must
        // ask for 5 general pieces; afterwards 0 and 2 are left, too few for another step.
        MessSkillPanel page = Open<MessSkillPanel>("Skills", static me =>
        {
            me.Spend(c_MagnetPiece, me.Amount(c_MagnetPiece) - 20);
            me.Grant(c_AnyPiece, 7 - me.Amount(c_AnyPiece));
        });
        Press("LevelUp");
        Assert.Contains("5片", Lobby.CurrentPopup()?.Owner.Get<UIMessageBox>()?.m_Message?.Value);
        Press("Yes");
        MessSkillLvlUpUI result = Top<MessSkillLvlUpUI>();
        result.OnClose();
        Assert.Equal(("Lv.5", "Lv.6", "10.5秒"), (result.m_OldLvl.Value, result.m_NewLvl.Value, result.messAttributeItem.m_LvlUpValue.Value));
        Press("OK");
        Press("Continue");
        Top<MessSkillPanel>();
        Assert.Equal((0, 2, MessSkillCurPage.Growth.TooFew), (Me.Amount(c_MagnetPiece), Me.Amount(c_AnyPiece), page.m_MessSkillDetailed.m_MessSkillCurPage.m_States.State));
        // The 2 general pieces that are left count towards another skill too, on top of that
        // skill's own.
        Assert.Equal(Me.Amount(c_MagnetPiece + 1) + 2, GetBRSkillPieces(102));

        MessSkillSkinsItem[] looks = [.. page.Owner.GetAllBelow<MessSkillSkinsItem>()];
        Wait(1);
        Press(looks[1].Owner);
        Until("it is worn", () => looks[1].GetUiState() == MessSkillSkinsItem.SkillSkinItemType.Using);
        Assert.Equal((int)MessSkillSkinsItem.SkillSkinItemType.Unlock, looks[0].m_SkinState.State);
        BRSkillInfo card = Array.Find(RoyaleSkills.Cards(Servers.World, Me.roleID), static card => card.ID == c_Magnet)!;
        // The card's level counts from zero, so the skill shown as Lv.6 enters matches with level
        // 5.
        Assert.Equal((5, c_GoldenMagnet), (card.level, card.skin));
    }

    [Fact]
    public void Pieces_won_on_the_way_that_a_skill_names_count_when_one_comes_back()
    {
        MessSkillPanel page = Open<MessSkillPanel>("Skills");
        int before = Me.Amount(c_AnyPiece);
        Press("GetPiece");
        // The list of ways to get pieces is searched by the displayed name, so this press depends
        // on the wording of that entry.
        Press("Btn", Top<ObtainChannel>().Owner.GetAllBelow<ObtainChannelItem>().Find(static way => way.m_Name.Value.Contains("转盘"))!.Owner);
        Press("Ten", Top<TeamBattleTurnTableUI>().Owner);
        Top<MultiCommonRewardPopupUI>();
        Lobby.GoBack();
        Top<TeamBattleTurnTableUI>();
        Lobby.GoBack();
        Top<MessSkillPanel>();
        // Without a general piece among the ten prizes, the count on the skill page would be the
        // same as before, and the check below could not tell a refreshed page from a stale one.
        Assert.True(Me.Amount(c_AnyPiece) > before, "the wheel gave none");
        string pieces = $"{Me.Amount(c_MagnetPiece) + Me.Amount(c_AnyPiece)}/";
        Until($"it counts {pieces}", () => page.m_MessSkillDetailed.m_MessSkillCurPage.m_ProBar.Owner.GetBelow<Text>()!.Value.StartsWith(pieces, StringComparison.Ordinal), 3);
    }

    [Fact]
    public void A_card_is_free_then_takes_a_ticket_and_ten_take_diamonds()
    {
        Open<BRCardBagPage>("CardBags");
        (int tickets, int diamonds) = (BRCardBagShopUI.Bag(0)!.ticketCount, PlayerInfo!.diamonds);
        Press("Free");
        Press("SingleBtn");
        Wait(1);
        Press("OK");
        Top<BRCardBagPage>();
        // The free card and the single one together use up the free draw and one ticket, and leave
        // the diamonds alone.
        Assert.Equal((0, tickets - 1, diamonds), (BRCardBagShopUI.Bag(0)!.freeCount, BRCardBagShopUI.Bag(0)!.ticketCount, PlayerInfo.diamonds));

        int pieces = Pieces;
        Press("Ten");
        Press("Yes");
        BRCardBagOpenUI page = Top<BRCardBagOpenUI>();
        Until("all are dealt", () => page.m_MultipleBtn.Owner.Active);
        // The numbers on the cards grow to their final value after the deal. Read too early, their
        // sum would fall short of the pieces that were added to the account.
        Wait(2);
        Assert.Equal(Pieces - pieces, page.m_Grid.GetAllBelow<BRCardBagOpenItem>().Sum(static card => card.m_NumberGrow.m_CurrentValue));
        // Ten cards cost 180 diamonds here and count as 10 towards what was bought.
        Assert.Equal((10, diamonds - 180), (BRCardBagShopUI.Bag(0)!.buyed, PlayerInfo.diamonds));
    }

    [Fact]
    public void Cards_that_were_paid_for_are_dealt_when_what_follows_fails()
    {
        Open<BRCardBagPage>("CardBags");
        // Both refusals are set up before the draw, so they are in force when the page goes on
        // after it. All ten cards must still appear.
        Refuse(31104);
        Refuse(31107);
        Press("Ten");
        BRCardBagOpenUI page = Top<BRCardBagOpenUI>();
        Until("all are dealt", () => page.m_Buttons.Active);
        Assert.Equal(10, page.m_Grid.GetAllBelow<BRCardBagOpenItem>().Count);
    }

    /// <summary>
    /// The limit is 50. Diamonds may buy one card after 49, making 50, but not ten after 41, making
    /// 51. Tickets and the free draw pass even at 50 bought, though ten cards by ticket need ten
    /// tickets: 9 are refused with nothing bought at all.
    /// </summary>
    [Theory]
    [InlineData(BRCardBagPage.DrawType.DIAMOND, 1, 49, 0, true), InlineData(BRCardBagPage.DrawType.DIAMOND, 10, 41, 0, false)]
    [InlineData(BRCardBagPage.DrawType.TICKET, 10, 50, 10, true), InlineData(BRCardBagPage.DrawType.TICKET, 10, 0, 9, false)]
    [InlineData(BRCardBagPage.DrawType.FREE, 1, 50, 0, true)]
    public void Only_diamonds_meet_the_days_limit(BRCardBagPage.DrawType type, int count, int bought, int tickets, bool allowed)
    {
        EnterLobby();
        BRCardBagShopUI.m_CardBagShopData = new() { cardBags = [new() { singleCost = 1, multiCost = 9, limited = 50, buyed = bought, ticketCount = tickets }] };
        Assert.Equal(allowed, BRCardBagPage.IsCanDraw(count, (int)type, 0));
    }

    /// <summary>
    /// At level 0 a skill still has use for pieces when 2249 are held, but not at 2250. At level 9
    /// cards are refused even with no pieces.
    /// </summary>
    [Theory]
    [InlineData(0, 2249, true), InlineData(0, 2250, false), InlineData(9, 0, false)]
    public void Cards_are_sold_while_a_skill_can_use_their_pieces(int level, int pieces, bool sold)
    {
        Open<BRCardBagPage>("CardBags");
        // Each skill gets the same state, because a single one that could still use pieces would
        // keep the cards on sale. The general pieces are set to the same number.
        foreach (BRSkillItem skill in BRSkillInfos!.brSkills) (skill.lvl, skill.brSkillPiece.itemCount) = (level, pieces);
        BRSkillInfos.brSkillPiece.itemCount = pieces;
        Assert.Equal(sold, BRCardBagPage.IsCanDraw(1, (int)BRCardBagPage.DrawType.DIAMOND, 0));
        if (!sold) Assert.Equal(Localization.SkillPiecesFull, Tip);
    }

    [Fact]
    public void The_wheel_stops_on_what_was_won_and_ten_turns_hold_a_super_prize()
    {
        TeamBattleTurnTableUI page = Open<TeamBattleTurnTableUI>("Wheel");
        Press("One");
        Top<CommonRewardPopupUI>();
        // The list is fetched once and used again after the ten turns, so it has to be the
        // account's live list, with the newest prizes in front for Take(10) to find them.
        List<Prize> won = Me.Always(nameof(RoyaleWheel)).prizes;
        // The cell whose icon stands highest is the one the wheel has stopped on, and its key
        // finds the row in the lottery table.
        TBRoayleLotteryItem grid = LocalResources.TeamBattleLotteryTable[page.m_TurnTable.m_WheelItemDict.MaxBy(static cell =>
            cell.Value.m_Icon.Owner.Position.Y).Key];
        Assert.Equal((won.Single().itemID, won[0].itemCount), (grid.ItemID, grid.ItemCount));
        Press("OK");

        Press("Ten", page.Owner);
        Assert.Equal(10, Top<MultiCommonRewardPopupUI>().AllItems.Count);
        Assert.Contains(LocalResources.TeamBattleLotteryTable, row =>
            row.IsSuper == 1 && won.Take(10).Any(prize => (prize.itemID, prize.itemCount) == (row.ItemID, row.ItemCount)));
        Lobby.GoBack();
        Wait(1.5);
        Assert.Equal($"{Me.info.royaleTicketValue}", page.m_LuckyCoins.m_Text!.Value);
        Press("Tab2");
        // One single turn and ten more make 11 entries.
        Until("the turns are listed", () => page.m_MyRewardPage.m_List.ItemCount == 11);
    }

    [Fact]
    public void The_wheel_keeps_a_ghost_that_the_player_has()
    {
        Open<TeamBattleTurnTableUI>("Wheel", static me =>
        {
            me.Grant(180006);
            me.Grant(RoyaleWheel.Ticket, 400);
        });
        List<int> won = [];
        // Forty requests bring ten prizes each, 400 in all, which the granted tickets cover. So
        // many turns make it very unlikely that the owned ghost stays away by mere luck.
        for (int i = 0; i < 40; i++)
            GameHttpManager.Inst!.Send(new HttpRequestTBWheelTurn { type = 1 }, answer => won.AddRange(answer.rewardInfo.Select(static item => item.itemID)));
        Until("it has turned", () => won.Count == 400);
        Assert.DoesNotContain(180006, won);
    }

    [Fact]
    public void A_new_ghost_is_looked_at_put_on_and_taken_off()
    {
        MessGhostSkinPanelUI page = Open<MessGhostSkinPanelUI>("Ghosts", static me =>
        {
            // Emptying the list first makes 180004 the only ghost owned, so 180002 can serve as
            // one that the player lacks.
            me.ghosts = [];
            me.Grant(180004);
        });
        Until("it is marked as new", () => page.IsNew(180004));
        Assert.False(page.m_ChangeBtn.Active || page.m_DropBtn.Active);
        page.OnItemSelect(180002);
        Assert.Equal((false, true), (page.m_ChangeBtn.Active, page.m_NotOwned.Active));
        page.OnItemSelect(180004);
        Press("ChangeBtn");
        Until("it is worn", () => page.m_DropBtn.Active);
        Assert.Equal(180004, Me.ghost);
        Press("DropBtn");
        Until("it is taken off", () => Me.ghost == 0 && !page.m_DropBtn.Active);

        // The page is left and entered again, because the mark has to be gone on a new visit after
        // the ghost was selected.
        Lobby.GoBack();
        Press("Ghosts");
        Wait(1);
        Assert.False(Top<MessGhostSkinPanelUI>().IsNew(180004));
    }

    [Fact]
    public void A_seasons_end_pays_the_grades_chest_once_and_takes_the_points_back_a_grade()
    {
        // Puts the account in the season before the current one, with 500 points and a grade chest
        // already earned, so the season's end is due when the lobby opens.
        Open(static me =>
        {
            me.ghosts = [];
            me.SetParam(PublicParamType.BattleRoyaleScores, 500);
            me.royaleSeason = Calendar.Season - 1;
            me.royaleSummary = new() { boxID = LocalResources.GetBoxListByType(BoxType.BattleRoyalGradeSummary)[0].Id };
            me.earnedChests.Add(me.royaleSummary.boxID);
        });
        Assert.Contains(Me.mails, static mail => mail is { title: "赛季奖励", items.Length: > 0 });
        int tickets = Me.info.royaleTicketValue;
        HttpResponseTeamBattleGradeSummary told = TBGradeSummaryInfo!;
        PassMidnight();
        // Compares references: a new summary object shows that the client was told again after
        // midnight. The chest is opened only then, so that being told twice must not pay twice.
        Until("the new day tells of it again", () => TBGradeSummaryInfo != told, 400);
        Press("OpenBoxButton");
        TakeChest();
        Press("OpenNewSeasonButton");
        Wait(2);
        Assert.True(Lobby.IsCurrentPage<MessLobbyMainUI>());
        // The 500 points drop to 250, and five tickets are added just once in spite of the second
        // telling.
        Assert.Equal((250, tickets + 5, false), (Points, Me.info.royaleTicketValue, RoyaleSeasonAward));
        Assert.Contains(Me.mails, static mail => mail.items is [{ itemID: 180000 }]);

        Lobby.GoBack();
        // Once the award has been taken, coming back must lead straight to the lobby page and not
        // to the season's end again.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MessLobby);
        Wait(1);
        Assert.True(Lobby.IsCurrentPage<MessLobbyMainUI>());
    }

    [Fact]
    public void A_seasons_end_leaves_the_player_in_their_teams_room_and_is_told_afterwards()
    {
        Open();
        Top<MessLobbyMainUI>().StartTeam();
        Top<TeamBRRoomUI>();
        // The season is set back while the player is already in the room, so the news falls due
        // there. It has to wait until they go back, when the chest's button appears.
        ChangeAccount(static me =>
        {
            me.SetParam(PublicParamType.BattleRoyaleScores, 500);
            me.royaleSeason = Calendar.Season - 1;
        });
        PassMidnight();
        Wait(6);
        Assert.True(Lobby.IsCurrentPage<TeamBRRoomUI>());
        Lobby.GoBack();
        Press("OpenBoxButton");
    }

    [Fact]
    public void A_chest_for_matches_in_a_team_shows_itself_on_the_room_page_and_opens_once()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            RoyaleCareer.Week(me).Add($"{RoyaleCareer.Count.Matches}", 2);
            RoyaleCareer.Week(me).Add($"{RoyaleCareer.Count.TeamMatches}", 2);
        });
        RefreshTeamBRInfo();
        Lobby.Popup(Templates.Find(nameof(MessRoomsUI))!.Get<UIPopup>());
        MessAwardUI chests = Top<MessAwardUI>();
        Step(2);
        // Progress is cut off at the goal: two matches show as 1 / 1 on the first row, then as 2 /
        // 3 and 2 / 6.
        Assert.Equal(["1 / 1", "2 / 3", "2 / 6"], chests.Owner.GetAllBelow<BoxAwardItem>().Select(static row => row.m_ProgressValue.Value));
        Press("Open", chests.Owner);
        TakeChest();
        Until("it is known as opened", static () => TeamBRInfo!.awards[0].awardType == BoxAwardItem.Opened);
        // The first chest is refused because it has been opened, the second because two matches
        // have not earned it.
        Assert.Throws<Refusal>(() => RoyaleLobby.SpendBox(Me, BoxType.TeamBRAward, TeamBRInfo!.awards[0].boxID));
        Assert.Throws<Refusal>(() => RoyaleLobby.SpendBox(Me, BoxType.MessAward, LocalResources.GetBoxListByType(BoxType.MessAward)[1].Id));
    }

    [Fact]
    public void The_lobby_leads_to_the_chests_of_both_forms_and_marks_them_until_they_are_open()
    {
        Open(static me =>
        {
            RoyaleCareer.Week(me).Add($"{RoyaleCareer.Count.Matches}", 4);
            RoyaleCareer.Week(me).Add($"{RoyaleCareer.Count.TeamMatches}", 1);
        });
        MessLobbyMainUI page = Top<MessLobbyMainUI>();
        // Four matches earn two chests of the one form, and a single team match earns one of the
        // other. The mark is checked at the start of each round, so it must outlast the first
        // form's chests while the team's is still closed.
        foreach ((string form, int earned) in new[] { ("Alone", 2), ("InTeam", 1) })
        {
            Until("a chest is marked", () => page.m_AwardRedPoint.Active);
            Press("Chests");
            Press(form);
            for (int left = earned; left > 0; left--)
            {
                RoyaleAwardUI chests = Top<RoyaleAwardUI>();
                // Waits until the page shows exactly the chests still to be opened; otherwise the
                // press below could hit one that was just emptied.
                Until("the chests are counted", () =>
                    chests.Owner.GetAllBelow<BoxAwardItem>().Count(static box => box.m_BtnState!.State == BoxAwardItem.Earned) == left);
                Press("Open", chests.Owner.GetAllBelow<BoxAwardItem>().First(static box => box.m_BtnState!.State == BoxAwardItem.Earned).Owner);
                TakeChest();
            }
            Top<RoyaleAwardUI>();
            Press("Play");
            Top<MessLobbyMainUI>();
        }
        Until("none is marked", () => !page.m_AwardRedPoint.Active);
    }

    /// <summary>
    /// Seen from 05:00, the hours -1 to 1 give 04:00 to 06:00, which is open. Hours 47 to 49 give
    /// the same times two days later and are open too. From 1 to 25 both ends fall on 06:00, which
    /// counts as the whole day.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, true), InlineData(1, 2, false), InlineData(-2, -1, false), InlineData(47, 49, true), InlineData(1, 25, true)]
    public void A_room_page_goes_by_the_time_of_day_alone(int fromHours, int toHours, bool open)
    {
        Date = Clock.Utc().Date.AddHours(5);
        int now = UtcTimeStamp.Now;
        Assert.Equal(open, MessRoomsUI.CheckIsOpen(now + fromHours * 3600, now + toHours * 3600));
    }

    [Fact]
    public void What_the_pages_promise_is_what_the_servers_give()
    {
        EnterLobby();
        // Both comparisons go by order and length as well as content, so a row added to or moved
        // in just one of the tables fails the test. Lists of bonuses are joined with a bar to
        // match the form in which the chests store them.
        Assert.Equal(LocalResources.BattleRoyaleGradesTable.Select(static grade =>
            (string.Join('|', grade.SeasonBonusId), string.Join('|', grade.SeasonBonusNumber))),
            LocalResources.GetBoxListByType(BoxType.BattleRoyalGradeSummary).Select(static chest => (chest.CommonAwardID, chest.CommonAwardCount)));
        Assert.Equal(LocalResources.TeamBattleLotteryTable.Select(static grid => (grid.Id, grid.ItemID, grid.ItemCount)),
            LocalResources.GetDrawOdds(nameof(RoyaleWheel)).Select(static odds => (odds.Prize, odds.ItemID, odds.ItemCount)));
    }
}
