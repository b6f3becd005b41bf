/*
 * Plays the choice of frames and pictures for the portrait and of bubbles for the chat, from
 * getting one to wearing it and losing it again. The tests set up owned looks on the account with
 * chosen ends, where a time stamp of -1 has no end and 1 is long past. OpenFrames brings these to
 * the client and opens the frame page, whose cells are read in the order in which they stand. The
 * bubble tests make the picker or the bubble itself from its template.
 */
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>A player chooses a frame for their picture and a bubble for the chat.</summary>
public class FrameTests : LobbyTest
{
    /// <summary>
    /// An id times ten plus 5 is the item that gives the frame or bubble for a week: frame 41004
    /// comes with item 410045.
    /// </summary>
    const int c_Silver = 41001, c_Leaf = 41002, c_Bamboo = 41003, c_Sweet = 41004, c_Sky = 45002, c_Night = 45006, c_Rainbow = 45008;

    static MyHeadBoxPage Page => Scenes.GetAll<MyHeadBoxPage>()[0];
    /// <summary>
    /// Sorted by place among the siblings, so that an index means the position that the player
    /// sees. It is built anew on each use and follows a change of order.
    /// </summary>
    static List<MyHeadBoxPageItem> Cells => [.. Page.Owner.GetAllBelow<MyHeadBoxPageItem>().OrderBy(static cell => cell.Owner.SiblingIndex)];

    [Fact]
    public void A_new_frame_loses_its_mark_is_worn_and_stands_first_afterwards()
    {
        EnterLobby();
        ChangeAccount(static me =>
        {
            // The silver frame has run out and the bamboo one stays. With the emotions and the
            // unseen list emptied, the frame granted next carries the only mark.
            me.info.headBoxesOwned = [new HeadBoxInfo { id = c_Silver, expiredTimeStamp = 1 }, new HeadBoxInfo { id = c_Bamboo, expiredTimeStamp = -1 }];
            (me.info.emotionOwned, me.unseen) = ([], []);
            me.Grant(c_Sweet * 10 + 5);
        });
        OpenFrames();
        // Frames that can be worn stand first, then the one that has run out, then one that was
        // never owned.
        Assert.Equal([c_Bamboo, c_Sweet, c_Silver, c_Leaf], Cells.Take(4).Select(static cell => cell.GetDataInfo()!.Id));
        Assert.Equal((true, "永久"), (Cells[1].m_RedPoint.Active, Page.m_ExpiredTime.Value));
        Press(Cells[2].Owner);
        // A frame that has run out can be selected, but it has its own state and no time to show.
        Assert.Equal((MyHeadBoxPage.Choice.Expired, ""), (Page.m_State.State, Page.m_ExpiredTime.Value));

        Press(Cells[1].Owner);
        Until("the tab's mark goes with the last one", static () => !HeadPortraiPanel.HasNewHeadBox);
        Press("Wear");
        // Cell and page keep separate states, and both must follow the answer.
        Until("it is worn", static () => Cells[1].m_State.State == MyHeadBoxPageItem.Hold.Worn && Page.m_State.State == MyHeadBoxPage.Choice.TakeOff);
        Restart();
        EnterLobby();
        OpenFrames();
        // After the restart the worn frame has moved from second to first place and is the one
        // selected.
        Assert.Equal((c_Sweet, 1), (Page.m_SelectInfo!.Id, MyHeadBoxPage.GetHeadBoxUseTimes(c_Sweet)));
        // Everybody has the silver one from logging in, and the plain emotions.
        Assert.Equal((true, true, false), (IsOwnedHeadBox(c_Silver, includeTimeOut: false), IsOwnedEmotion(23008), IsOwnedEmotion(23009)));
        Press("TakeOff");
        // No frame is stored as 0. The cell stays first but counts as merely owned.
        Until("it is off", static () => PlayerInfo!.publicInfo.curHeadBox == 0 && Cells[0].m_State.State == MyHeadBoxPageItem.Hold.Owned);
    }

    [Fact]
    public void A_skin_brings_its_picture_once_it_stays()
    {
        const int Robot = 11401, RobotsHead = 24005;
        EnterLobby();
        // Each pass takes away the skin and the pictures first, so the second cannot profit from
        // the first. The item ending in 1 lends the skin, the one ending in 4 gives it for good.
        foreach (bool stays in (bool[])[false, true])
        {
            ChangeAccount(me =>
            {
                (me.info.skinsOwned, me.info.headIconOwned) = ([.. me.info.skinsOwned.Where(static skin => skin.skinID != Robot)], []);
                me.Grant(Robot * 10 + (stays ? 4 : 1));
            });
            RefreshPlayerInfo();
            Wait(.5);
            Assert.Equal(stays, MyHeadPage.OwndHeadIcon(RobotsHead));
        }
    }

    [Fact]
    public void A_bubble_is_chosen_if_it_is_held_and_goes_when_its_time_is_up()
    {
        EnterLobby();
        BubblePicker picker = Templates.Make<BubblePicker>("BubblePicker", Lobby.m_PopupContainer)!;
        Wait(.5);
        BubbleItem Item(int id) => picker.Owner.GetAllBelow<BubbleItem>().Single(item => item.ItemId == id);
        // The bubble that is not held is pressed first. It must not come into use, or the next
        // press would prove nothing.
        Press(Item(c_Night).Owner);
        Press(Item(c_Sky).Owner);
        Until("it is in use", () => Item(c_Sky).m_UsingIcon.Active);
        Assert.Equal((BubbleItem.Hold.TimeLimit, BubbleItem.Hold.NotHeld), (Item(c_Sky).m_States.State, Item(c_Night).m_States.State));
        // Only the client's copy is changed, so it is the client that notices the end, without an
        // answer from the server.
        PlayerInfo!.bubbleBoxesOwned.Single(static bubble => bubble.id == c_Sky).expiredTimeStamp = UtcTimeStamp.Now - 1;
        Wait(1.1);
        // Id 0 stands for the plain bubble, which takes over as soon as the chosen one has ended.
        Assert.Equal((0, BubbleItem.Hold.NotHeld, true), (PlayerInfo.currentBubbleBox, Item(c_Sky).m_States.State, Item(0).m_UsingIcon.Active));
    }

    [Fact]
    public void A_frame_and_a_bubble_that_run_out_give_way_to_the_players_own()
    {
        const int FrameForAWeek = c_Sweet * 10 + 5, BubbleForAWeek = c_Night * 10 + 5;
        EnterLobby();
        ChangeAccount(static me =>
        {
            me.info.headBoxesOwned = [new HeadBoxInfo { id = c_Bamboo, expiredTimeStamp = -1 }];
            me.info.bubbleBoxesOwned = [new BubbleBoxMsgInfo { id = c_Rainbow, expiredTimeStamp = -1 }];
            me.Grant(FrameForAWeek);
            me.Grant(BubbleForAWeek);
        });
        // The order matters: the lasting frame is worn first and the one for a week after it, so
        // there is something to return to.
        foreach (int frame in (int[])[c_Bamboo, c_Sweet]) GameHttpManager.Inst!.Send(new HttpRequestChangePlayerIcon { type = 2, id = frame });
        foreach (int bubble in (int[])[c_Rainbow, c_Night]) GameHttpManager.Inst!.Send(new HttpRequestChangeBubble { Id = bubble });
        Wait(1);
        foreach (bool over in (bool[])[false, true])
        {
            RefreshPlayerInfo();
            Wait(.5);
            Assert.Equal(over ? (c_Bamboo, c_Rainbow) : (c_Sweet, c_Night), (PlayerInfo!.publicInfo.curHeadBox, PlayerInfo.currentBubbleBox));
            // Turns the clock by the full week, so the second pass sees the first moment at which
            // the granted looks are over.
            TurnClockTo(UtcTimeStamp.Now + 7 * UtcTimeStamp.DAYSECOND);
        }
    }

    [Fact]
    public void A_bubble_that_is_used_again_fits_its_effect_to_its_size_and_drops_it_with_its_row()
    {
        EnterLobby();
        BubbleImageCtrl bubble = Templates.Make<BubbleImageCtrl>("BubbleImage", Lobby.m_PopupContainer)!;
        bubble.SetInfo(c_Night);
        Step(2);
        bubble.Owner.Size = new(500, 120);
        Step(2);
        // The effect fills the whole bubble, and its place is half of the width to the left: 500 /
        // 2 = 250.
        Assert.Equal((new(500, 120), -250f), (bubble.Owner.GetBelow<Particles>()!.Area, bubble.Owner.GetBelow<BubbleEffectsCtrl>()!.Owner.AnchoredPosition.X));

        bubble.SetInfo(c_Rainbow);
        // Of five frames, each shown for 0.4 s, the seventh is the second again.
        Wait(2.6);
        // After 2.6 s the seventh picture is showing, from 2.4 to 2.8 s. Its index 6 leaves 1 when
        // divided by five, hence the name's ending. The particles of the former bubble must be
        // gone.
        Assert.Equal(("talk-rainbow_1", null), (bubble.m_BubbleBg.Sprite!.Name, bubble.Owner.GetBelow<Particles>()));
        bubble.SetInfo(-7);
        // An id that no bubble has falls back to the plain picture.
        Assert.Equal("talk-plain", bubble.m_BubbleBg.Sprite!.Name);
    }

    /// <summary>
    /// Refreshes the player and the marks before the jump, as the page and its red points are built
    /// from both.
    /// </summary>
    void OpenFrames()
    {
        RefreshPlayerInfo();
        ModuleStatusTip.Inst!.RefreshStatus();
        Wait(.5);
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.PortraitFrame);
        Wait(1);
    }
}
