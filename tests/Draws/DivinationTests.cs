/*
 * Climbs the divination house card by card, with the boss's place read from the servers so that a
 * test can avoid him or walk into him. Begin opens the house and starts a run, Climb turns a
 * harmless card, and MeetBoss climbs until a level has a boss and then turns his card. Room holds
 * the client's view of the run, while Boss looks at the servers' own record. Presses go through
 * Touch, which waits until the page listens; m_Page has to be set before any of these helpers is
 * used.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using RezeDoZe;
using static Game.LocalPlayerDatabase;
using static RezeDoZe.DivinationEnumResultPageUIState;

namespace Tests;

/// <summary>A player climbs through the divination house, knowing where the boss hides.</summary>
public class DivinationTests() : DrawTest("DivinationActivity")
{
    const int c_OpenCard = 31332;

    /// <summary>
    /// Null until Begin or the test itself enters the house. After a restart it has to be set
    /// again, since the old page belongs to the game that ended.
    /// </summary>
    DivinationActivityUI m_Page = null!;

    static HttpResponseDivinationActivityRoomInfo Room => DivinationActivityRoomInfo!;
    UI_ResultPageUI Result => m_Page.m_MainUI.m_ResultPageUI;
    bool IsTouchable => !m_Page.Owner.Get<UIPageToolkit>()!.m_UIPanel.Deaf;
    /// <summary>
    /// The card that hides the boss, counted from 1, or 0 when the level has none. It indexes
    /// m_Cards as Boss - 1 but names the button as it is.
    /// </summary>
    int Boss => Servers.World.Change(() => Me.Run(nameof(Divination)).Count(Divination.Boss));

    /// <summary>
    /// Three things can hold a press back: a deaf panel, an unanswered request and the waiting
    /// sign. A waiting sign that was never made counts as gone.
    /// </summary>
    void UntilTouchable() => Until("the page can be touched",
        () => IsTouchable && !ScreenStage.IsWaitingForServers && Lobby.m_WaitInst is not { Owner.Active: true });

    void Touch(string button, SceneObject? inside = null)
    {
        UntilTouchable();
        Press(button, inside ?? m_Page.Owner);
    }

    /// <summary>
    /// The state may be set while the panel is still deaf, so both are awaited before a test goes
    /// on to press something.
    /// </summary>
    void Shows(DivinationEnumResultPageUIState state) => Until($"{state} is shown", () => Result.Owner.Active && Result.State == state && IsTouchable);

    void Begin()
    {
        m_Page = Enter<DivinationActivityUI>("Divination");
        Shows(WelCome);
        // Escape leaves what lies over the house, not the house.
        UntilTouchable();
        Wait(.5);
        Type(Key.Escape);
        Until("the welcome is gone", () => !Result.Owner.Active);
        Touch("DiviningButton");
        Until("the run has begun", static () => Room.state == DivinationState.NORMAL);
    }

    void Climb()
    {
        int level = Room.curLevel;
        // Picks a card that is not the boss's: 0 gives Card1, 1 gives Card2, 3 gives Card4, and 4
        // wraps round to Card1.
        Touch($"Card{Boss % 4 + 1}");
        // Reaching the top ends the run with VICTORY, so a higher level can't be the sole sign
        // that the card was turned.
        Until("the card is turned", () => (Room.curLevel > level || Room.state == DivinationState.VICTORY) && IsTouchable);
    }

    /// <summary>
    /// Takes the panel that should follow the boss's card, because a player who has used up every
    /// way to pay meets Robbed instead of EncounterBoss.
    /// </summary>
    void MeetBoss(DivinationEnumResultPageUIState then = EncounterBoss)
    {
        while (Boss == 0) Climb();
        Touch($"Card{Boss}");
        Shows(then);
    }

    [Fact]
    public void A_run_to_the_top_hands_out_what_was_kept_with_its_bonus()
    {
        Begin();
        // A coin buff and 40 gold are put into the run, so that the bonus has gold to work on
        // whatever the cards bring.
        ChangeAccount(static me =>
        {
            me.Run(nameof(Divination)).Add($"{DivinationBuffType.Coin}", 25);
            me.Run(nameof(Divination)).Remember(Account.Gold, 40);
        });
        int gold = PlayerInfo!.gold;
        while (Room.state != DivinationState.VICTORY)
        {
            // The hints must not give the boss away. On a level without one this also rules out a
            // hint for card 0.
            Assert.DoesNotContain(Boss, Room.tipIDs);
            Climb();
        }
        Shows(GetAward);
        // Awards and bonus are noted before they are taken, because taking them ends the run that
        // Room describes.
        ItemInfo[] kept = Room.awards;
        float bonus = Room.buffs[0].value;
        Assert.True(bonus > 0);
        Assert.Equal((Divination.Levels, kept.Length), (Room.curLevel, Result.m_AwardList.GetAllBelow<UI_AwardItem>().Count));
        Touch("BigButton");
        Assert.Equal(kept.Select(static prize => prize.itemID), Reward());
        // The bonus applies to the sum of the kept gold and the fraction is cut off: with a bonus
        // of 0.25, 40 gold pays 50 and 41 pays 51.
        Assert.Equal(gold + (int)(kept.Where(static prize => prize.itemID == Account.Gold).Sum(static prize => prize.itemCount) * (1 + bonus)),
            PlayerInfo.gold);
        Press("OK");
        Until("the entrance is back", () => m_Page.m_MainUI.m_EntranceUI.Owner.Active && !Result.Owner.Active);
        Assert.False(DivinationActivityEntranceInfo!.free);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_still_kept_when_the_house_closes_comes_by_letter(bool beforeTheFirstBoss)
    {
        Begin();
        while (Room.awards.Length == 0) Climb();
        // In the second case the house closes while the boss's panel is open and its question
        // unanswered; the prizes must come all the same.
        if (beforeTheFirstBoss) MeetBoss();
        int[] kept = [.. Room.awards.Select(static prize => prize.itemID)];
        Later(7 * 24);
        EnterLobby();
        MailInfo letter = Assert.Single(Me.mails, static mail => mail.title == "占卜屋奖励");
        Assert.Equal(kept, letter.items.Select(static item => item.itemID));
    }

    [Fact]
    public void The_boss_goes_for_nothing_then_for_a_card_then_for_diamonds_and_at_last_takes_all()
    {
        Begin();
        // Spends all boss cards but one, so that the second boss takes the last card and the third
        // has to be paid in diamonds.
        ChangeAccount(static me => me.Spend(Divination.BossCard, me.Amount(Divination.BossCard) - 1));
        int diamonds = Diamonds;
        foreach (string price in (string[])["KillFree", "KillCard", "KillDiamond"])
        {
            MeetBoss();
            Assert.Equal(price, Result.m_BigButton.m_TextState.ActiveObject!.Name);
            Touch("BigButton");
            Until("he is beaten", () => m_Page.m_MainUI.m_RoomUI.m_Cards[Boss - 1].m_Head.m_AwardType.State == DivinationEnumCardHeadState.DeathBoss);
            // The beaten boss's card is pressed once more and the run must stand at REVIVED; going
            // on takes another card, which Climb picks.
            Touch($"Card{Boss}");
            Assert.Equal(DivinationState.REVIVED, Room.state);
            Climb();
        }
        MeetBoss(Robbed);
        Touch("SmallButton");
        Until("the run is over", static () => Room.state == DivinationState.RESET);
        // Of the three bosses just the third cost diamonds, 40 in all, and being robbed leaves
        // neither cards nor prizes.
        Assert.Equal((diamonds - 40, 0, 0), (Diamonds, DivinationActivityEntranceInfo!.revivedCardCount, Room.awards.Length));
    }

    [Fact]
    public void A_run_outlasts_a_refused_card_and_the_end_of_the_game_and_can_be_left_with_its_prizes()
    {
        Begin();
        Refuse(c_OpenCard);
        Touch("Card1");
        Wait(1);
        // The refusal has to be lifted first, or the climb below would be refused as well.
        Servers.Faults.Clear();
        while (Room.awards.Length == 0) Climb();
        (int level, int prize) = (Room.curLevel, Room.awards[0].itemID);

        Restart();
        m_Page = Enter<DivinationActivityUI>("Divination");
        // A run in progress opens straight in its room at the level reached, without the welcome
        // over it.
        Assert.Equal(($"{level}/12", false), (m_Page.m_MainUI.m_RoomUI.m_LevelProgressText.Value, Result.Owner.Active));
        Touch("GiveUpButton");
        // The first question is declined, so the run is still there to be given up by the second,
        // which is confirmed.
        Touch("SmallButton02");
        Touch("GiveUpButton");
        Touch("SmallButton");
        Assert.Equal([prize], Reward());
    }

    [Fact]
    public void Enough_pieces_make_the_skin_and_no_ticket_starts_no_run()
    {
        const int Skin = 11202;
        EnterLobby();
        ChangeAccount(static me =>
        {
            // The pieces' item id is the skin's id followed by an 8: 11202 * 10 + 8 = 112028.
            me.Grant(Skin * 10 + 8, 200);
            // Closes both ways into a run: today's visit is counted as made, and the tickets are
            // spent down to 0.
            me.CountToday(nameof(Divination));
            me.Spend(Divination.Ticket, me.Amount(Divination.Ticket));
        });
        RefreshAssetsInfo();
        Press("Divination");
        m_Page = Top<DivinationActivityUI>();
        Touch("Close");
        Touch("DiviningButton");
        Touch("ComposeButton");
        Top<GainNewRoleUI>().OnClose();
        Until("it is marked as owned", () => m_Page.m_MainUI.m_EntranceUI.m_OwnMark.Active);
        Assert.Equal((true, DivinationState.RESET), (HasForeverOfSkin(Skin), Room.state));
    }

    [Fact]
    public void The_view_is_deaf_while_anybody_objects_and_its_package_and_music_go_with_the_page()
    {
        m_Page = Enter<DivinationActivityUI>("Divination");
        UIPageToolkit page = m_Page.Owner.Get<UIPageToolkit>()!, template = Templates.Find(nameof(DivinationActivityUI))!.Get<UIPageToolkit>()!;
        // Two objections overlap here. Taking back the first must leave the page deaf, and it
        // listens again once the second is gone too.
        Lobby.ShowWait(false);
        OnGiftEffPanelChange.Raise(true);
        Lobby.HideWait();
        Assert.False(IsTouchable);
        OnGiftEffPanelChange.Raise(false);
        Assert.True(IsTouchable && ToolkitPackageManager.Inst.IsReady(template));

        Assert.Equal("music-fortune", BGMCtrl.Inst!.AudioSource!.Sound!.Name);
        page.GoBack();
        page.Owner.Destroy();
        Wait(.1);
        Assert.False(ToolkitPackageManager.Inst.IsReady(template));
        Assert.StartsWith("music-lobby", BGMCtrl.Inst.AudioSource!.Sound!.Name);
    }
}
