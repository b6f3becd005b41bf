/*
 * Drives copies of the draw machines' templates on a bare screen by stepping time by hand, with no
 * page or account around them. A test sets a machine up, starts it with Stopped as its callback,
 * and lets PlayOut or Pass run the frames. Stopped counts into m_Stops, which PlayOut checks and
 * clears, so one test can play a machine several times. The end state is read from positions,
 * sprites and active objects, so these tests also hold the layout that players see.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Each machine ends on the result that it is given, and calls back once.</summary>
public class MachineTests : CanvasTest
{
    /// <summary>
    /// PlayOut sets this back to zero, whereas tests that use Pass alone go on counting from the
    /// last value.
    /// </summary>
    int m_Stops;

    void Stopped() => m_Stops++;
    T Make<T>(string template) where T : Component => Templates.Find(template)!.Copy(Screen).GetBelow<T>()!;

    /// <summary>
    /// Counts run from 1 while indexes run from 0, so the cell at index 7 holds 8 coins. The
    /// indexes in drawn are marked as already won.
    /// </summary>
    static DecorateLotteryDrawInfo[] Cells(int count, params int[] drawn) =>
        [.. Enumerable.Range(0, count).Select(i => new AniversaryLotteryDrawInfo { dropItemID = 1, count = i + 1, hadDrew = drawn.Contains(i) ? 1 : 0 })];

    /// <summary>Plays until the machine calls back, and answers how long that took.</summary>
    double PlayOut(Action? eachFrame = null)
    {
        // The loop gives up after 2000 frames, which is 40 seconds at .02 each. The count is then
        // still 0, so the assertion below also catches a machine that never ends.
        int frames = 0;
        for (; m_Stops == 0 && frames < 2000; frames++)
        {
            // It runs before the step, so its first look is at the state before any frame has
            // passed, and the frame that calls back is never sampled. The result must therefore be
            // visible before the callback comes.
            eachFrame?.Invoke();
            Step();
        }
        // One more second lets a second callback show itself. It isn't part of the time returned.
        Pass(1);
        Assert.Equal(1, m_Stops);
        m_Stops = 0;
        return frames * .02;
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void A_wheel_brings_the_won_grid_under_its_pointer_and_keeps_it_there_behind_the_prizes(bool tweened, bool clockwise)
    {
        TurnTable wheel = Make<TurnTable>("PrizeWheel");
        (wheel.m_UseTween, wheel.m_Clockwise) = (tweened, clockwise);
        wheel.LoadTurnTable(TurnTable.TableType.Activity);
        // The turns follow each other on one wheel, so the second and third start from where the
        // last one stopped.
        foreach (int grid in (int[])[0, 9, 4])
        {
            wheel.StartTurn(grid, Stopped);
            Assert.InRange(PlayOut(), tweened ? 5.1 : 8, tweened ? 5.3 : 20);
            // Hiding and showing the page must not turn the wheel back from its result.
            Screen.SetActive(false);
            Screen.SetActive(true);
            // The pointer is at the top, so the grid under it is the one whose icon is highest.
            Assert.Equal(grid, wheel.m_WheelItemDict.MaxBy(static cell => cell.Value.m_Icon.Owner.Position.Y).Key);
        }
        // Loading the other table has to undo the rotation left by the last turn.
        wheel.LoadTurnTable(TurnTable.TableType.Luxury);
        Assert.Equal(0, wheel.m_Wheel.Rotation);
    }

    [Fact]
    public void Hidden_machines_stop_without_calling_back()
    {
        (TurnTable wheel, LotteryDraw reel) = (Make<TurnTable>("PrizeWheel"), Make<LotteryDraw>("LotteryReel"));
        (LuckyDraw ring, AniversaryLuckyDraw board) = (Make<LuckyDraw>("RingBoard"), Make<AniversaryLuckyDraw>("AniversaryBoard"));
        reel.InitDrawLayer([new() { itemID = 1 }]);
        ring.InitDrawLayer(Cells(8), Stopped);
        board.InitDrawLayer(Cells(16), null);
        wheel.StartTurn(1, Stopped);
        // The first callback hands the result over from within the draw, so no machine here lacks
        // a result to stop on. Only the hiding can keep it from calling back.
        reel.StartDraw(() => reel.SetResult(0), Stopped, 1);
        ring.StartDraw(() => ring.SetResult(1), Stopped, 1);
        board.StartDraw(0, [1], 0, null, Stopped);
        Pass(1);
        Screen.SetActive(false);
        Screen.SetActive(true);
        // Any timer that had survived the hiding would have had these 15 seconds to call back.
        Pass(15);
        Assert.Equal((0, 0f, false), (m_Stops, wheel.m_Wheel.Rotation, ring.m_Cursor.Owner.Active));
    }

    [Theory]
    [InlineData(0, 3, 10.76)]
    [InlineData(7, 7, 8.3)]
    [InlineData(7, 2, 12.7)]
    public void A_reel_takes_as_many_slow_paces_as_its_target_needs(int from, int to, double seconds)
    {
        // The paces and times come from a fresh SlotMachine, so the expected seconds rest on the
        // class's defaults and not on the template's values.
        SlotMachine reel = Make<SlotMachine>("Reel"), usual = new();
        (reel.m_NormalMovePace, reel.m_EnterEndPace, reel.m_Acceleration) = (usual.m_NormalMovePace, usual.m_EnterEndPace, usual.m_Acceleration);
        (reel.m_NormalPaceTime, reel.m_SlowPaceTime, reel.m_EndPaceTime) = (usual.m_NormalPaceTime, usual.m_SlowPaceTime, usual.m_EndPaceTime);
        // State is a place in the sprite list, so ten entries are needed for targets up to 9.
        // Their looks don't matter here.
        reel.m_Item.m_Sprites = [.. Enumerable.Repeat(reel.m_Item.m_Sprites[0], 10)];
        reel.SetInfo(from);
        reel.Play(to, Stopped);
        // The tolerance of .06 is three frames. Even from 7 to 7 the reel runs for 8.3 seconds
        // instead of ending at once.
        Assert.Equal(seconds, PlayOut(), .06);
        Assert.Equal((to, Vector2.Zero), (reel.m_Item.State, reel.m_Item.Owner.AnchoredPosition));
    }

    [Fact]
    public void A_reel_ticks_until_its_page_is_closed()
    {
        // Looks up to twenty times, .05 seconds apart, so a silent moment between two sounds isn't
        // taken for the end of the ticking.
        static bool Ticks()
        {
            for (int i = 0; i < 20; i++, Pass(.05))
                if (Scenes.GetAll<SoundSource>().Exists(static source => source.Playing)) return true;
            return false;
        }

        Make<SlotMachine>("Reel").Play(1, Stopped);
        Assert.True(Ticks());
        Screen.SetActive(false);
        Pass(.5);
        Assert.False(Ticks());
    }

    [Fact]
    public void A_ring_is_laid_out_by_its_rows_and_columns()
    {
        LuckyDraw ring = Make<LuckyDraw>("RingBoard");
        ring.row = 2;
        ring.col = 4;
        ring.DesignWidth = 2;
        ring.DesignHeight = 2;
        // The layout is worked out here, so the rows, columns and sizes must be set before this
        // call.
        ring.AwakeInit();
        ring.InitDrawLayer(Cells(8), Stopped);
        PlayOut();
        // Cells run clockwise from the upper left around the centre. Four columns of width 2 give
        // x from -3 to 3, and two rows of height 2 give y of 1 and -1.
        Assert.Equal([new(-3, 1), new(-1, 1), new(1, 1), new(3, 1), new(3, -1), new(1, -1), new(-1, -1), new(-3, -1)],
            ring.m_DrawList.Select(static cell => cell.Owner.AnchoredPosition));
        Assert.Equal("金币x8", ring.m_DrawList[7].m_NameItem.ActiveText!.Value);
    }

    /// <summary>
    /// Results 8 and -1 name no cell of the eight. The light must still come to an end and call
    /// back, but where it stops is left open.
    /// </summary>
    [Theory]
    [InlineData(5, new int[0])]
    [InlineData(0, new[] { 1, 2, 7 })]
    [InlineData(6, new[] { 0, 1, 2, 3, 4, 5, 7 })]
    [InlineData(8, new int[0])]
    [InlineData(-1, new[] { 3 })]
    public void A_rings_light_passes_over_what_is_won_and_ends_whatever_the_result(int result, int[] drawn)
    {
        LuckyDraw ring = Make<LuckyDraw>("RingBoard");
        ring.InitDrawLayer(Cells(8, drawn), null);
        List<int> lit = [];
        ring.StartDraw(() => ring.SetResult(result), Stopped, 1);
        // The cursor carries no index, so the lit cell is found by its position. It is -1 while
        // the cursor is on no cell.
        PlayOut(() => lit.Add(ring.m_DrawList.FindIndex(cell => cell.Owner.AnchoredPosition == ring.m_Cursor.Owner.AnchoredPosition)));
        Assert.Empty(lit.Intersect(drawn));
        if (result is >= 0 and < 8) Assert.Equal(result, lit[^1]);
    }

    /// <summary>
    /// Moves are three laps over the cells still open, plus the way to the first result. With 16
    /// open cells and result 4 that is 48 + 4 = 52. With 1 and 2 drawn, 14 are open and cell 4 is
    /// the third of them, so 42 + 2 = 44. Result 16 has no cell, so nothing moves.
    /// </summary>
    [Theory]
    [InlineData(new[] { 4 }, new int[0], 0, 52)]
    [InlineData(new[] { 4 }, new[] { 1, 2 }, 0, 44)]
    [InlineData(new[] { 3, 0 }, new[] { 1, 2 }, 0, 43)]
    [InlineData(new[] { 4, 3 }, new[] { 1 }, 1, 59 + 34)]
    [InlineData(new[] { 16 }, new int[0], 0, 0)]
    public void The_anniversarys_train_runs_its_laps_and_stops_on_its_results(int[] results, int[] drawn, int critical, int moves)
    {
        AniversaryLuckyDraw board = Make<AniversaryLuckyDraw>("AniversaryBoard");
        (board.round, board.timeSpan, board.speedDownRatio) = (3, .09f, 1.1f);
        board.InitDrawLayer(Cells(16, drawn), null);
        int strikes = 0;
        board.OnEventCall = _ => strikes++;
        List<int[]> trains = [];
        board.StartDraw(0, results, critical, null, Stopped);
        PlayOut(() =>
        {
            int[] lit = [.. board.m_DrawList.OfType<AniversaryLuckyDrawNewItem>().Where(static cell => cell.m_Cursor.Owner.Active)
                .Select(static cell => cell.mId)];
            // Only changes are kept, as a train rests on its cells for several frames. The first
            // entry is the state before the start, hence the count less one below.
            if (trains.Count == 0 || !lit.SequenceEqual(trains[^1])) trains.Add(lit);
        });
        Assert.Equal((moves, critical), (trains.Count - 1, strikes));
        Assert.Equal(results.Where(static cell => cell < 16).Order(), trains[^1]);
        Assert.Empty(trains.SelectMany(static train => train).Intersect(drawn));
    }

    [Fact]
    public void A_reel_of_prizes_rolls_until_it_is_told_and_ends_on_the_prize()
    {
        LotteryDraw reel = Make<LotteryDraw>("LotteryReel");
        reel.InitDrawLayer([.. ((int[])[1, 2, 4, 5, 8]).Select(static id => new ItemInfo { itemID = id })]);
        reel.StartDraw(null, Stopped, 1);
        Pass(10);
        Assert.Equal(0, m_Stops);
        // The result is a place in the list and not an item ID: 2 is the third entry, item 4.
        reel.SetResult(2);
        PlayOut();
        Assert.Same(SpriteSource.Inst.FindSprite("piece"), reel.m_DrawList.Single(static slot => slot.Owner.AnchoredPosition == default).m_Icon.Sprite);

        // A result of -1 names no entry, yet the reel must end and call back.
        reel.StartDraw(() => reel.SetResult(-1), Stopped, 1);
        PlayOut();
    }

    [Theory]
    [InlineData(true, 1.2f)]
    [InlineData(false, 1)]
    public void Only_the_chosen_card_grows_and_calls_back(bool chosen, float scale)
    {
        CardItem card = Make<CardItem>("FlipCard");
        card.SetInfo(new() { itemID = 2, itemCount = 5 });
        card.DoFlip(chosen, Stopped);
        Pass(.9);
        // The card that wasn't chosen is turned over too, but it gets the mask, keeps its size and
        // doesn't call back.
        Assert.Equal((chosen ? 1 : 0, scale, false, !chosen), (m_Stops, card.Owner.Scale.X, card.m_DefaultFrame.Active, card.m_Mask!.Active));
        Assert.Equal("钻石 x5", card.m_DescText.Value);
    }

    [Fact]
    public void New_winners_come_in_one_at_a_time_below_the_super_prizes()
    {
        RewardPageUI list = Make<RewardPageUI>("WinnerList");
        (list.m_CountLimit, list.m_Type, list.m_OnNeedRewardAddress) = (4, RewardPageUI.Type.MyReward, Stopped);
        list.OnEnterUI(0);
        list.StopRequestRewards();
        // The null entry is skipped. The super prize 1 goes on top though it is the oldest, and
        // the others follow from new to old.
        list.OnRefreshRewards([Win(3), Win(1, super: true), null, Win(2, 622001)]);
        Assert.Equal(("1 3 2", 1), (Shown(), m_Stops));

        // Winner 3 is known already and isn't added again. Of the new ones 4, the oldest, comes in
        // first, which gives 1 4 3 2. At the end 5 is above 1 as a newer super prize, and the
        // limit of four rows has pushed out 3 and 2.
        list.OnRefreshRewards([Win(6), Win(3), Win(5, super: true), Win(4, 622001)]);
        Pass(.6);
        Assert.Equal("1 4 3 2", Shown());
        Pass(2);
        Assert.Equal(("5 1 6 4", 1), (Shown(), m_Stops));

        list.ForceClear();
        list.OnRefreshRewards(null);
        Assert.Equal(("", true), (Shown(), list.m_Empty!.Active));

        string Shown() => string.Join(' ', list.Owner.GetAllBelow<LotteryRecordItem>().Select(static row => row.m_AccountNameText!.Value));
        // The time also serves as the name, so the rows can be read as a string of times.
        static WheelRewardInfo Win(int time, int item = 2, bool super = false) =>
            new() { roleID = 9, roleName = $"{time}", time = time, itemID = item, itemCount = 1, isSuperReward = super };
    }
}
