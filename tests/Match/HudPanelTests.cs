/*
 * Tests single panels of the match's HUD without a server or a lobby. The constructor puts a small
 * arena into the scene, then a test makes a panel from its template or by hand, feeds it records
 * directly and reads its texts, marks or active children. Where a panel changes over time, Step
 * moves the frames on, so a check before it would see the old state.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Panels of the HUD alone, for records as servers send them.</summary>
public class HudPanelTests : GameTest
{
    const uint c_Own = 1000001;

    /// <summary>
    /// Stands in the scene for a running match. Its centre of (50, 50) and radius of 50 make the
    /// arena reach from 0 to 100 on both axes, on which the map tests rely.
    /// </summary>
    sealed class Arena : InGameScene
    {
        public override uint PlayerID => c_Own;
        public override float Radius => 50;
        public override Vector2 Center => new(50);
        public override float TimeLeft => 100;
        public override void SendSlitherCmd(Vector2 turnDir, bool accelarating) { }
        public override void SetSlitherNameInfo(Slither slither, uint id) { }
    }

    public HudPanelTests() =>
        new SceneObject("Arena", Root).Add(new Arena { m_BeanManager = Templates.Find("BeanField")!.Get<BeanManager>()! });

    static InGameMiniMap Open(string template, GamePlayMode mode)
    {
        // The mode is set before the map is made, so the panel finds it from its first frame.
        PlayedMatch.Begin(mode);
        return Templates.Make<InGameMiniMap>(template, Root)!;
    }

    /// <summary>
    /// The place follows from the ID: 2000015 stands at (15, 15). The remainder by 100 keeps it
    /// within the arena.
    /// </summary>
    static MiniSlitherInfo[] At(params uint[] ids) => [.. ids.Select(static id => new MiniSlitherInfo { id = id, head = new Vector2(id % 100) })];

    /// <summary>
    /// Names the pictures on the map except its background, sorted, so that the order in which
    /// marks were made doesn't matter.
    /// </summary>
    static string Marks(InGameMiniMap map) =>
        string.Join(' ', map.Owner.GetAllBelow<Image>().Where(image => image.Owner != map.Owner)
            .Select(static image => image.Owner.Name).Order(StringComparer.Ordinal));

    /// <summary>
    /// Kills add to the 3 that are done: 1 gives 4 of 5, and 4 would give 7 but stops at 5. A medal
    /// of another kind leaves the 3 as they are. A length is not added up: 4 reads as 4, and 9
    /// stops at 5.
    /// </summary>
    [Theory]
    [InlineData(2, MedalType.TotalKill, 1, "淘汰<color='#6DF116FF'>4/</color>5名对手")]
    [InlineData(2, MedalType.TotalKill, 4, "淘汰5/5名对手")]
    [InlineData(2, MedalType.TotalEat, 4, "淘汰<color='#6DF116FF'>3/</color>5名对手")]
    [InlineData(3, MedalType.FinalLength, 4, "最终长度<color='#6DF116FF'>4/</color>5")]
    [InlineData(3, MedalType.FinalLength, 9, "最终长度5/5")]
    public void A_task_counts_on_from_earlier_matches_but_for_a_length_that_is_done_only_at_the_end(int row, MedalType medal, int value, string said)
    {
        InGameTaskUI task = Templates.Make<InGameTaskUI>("InGameTaskUI", Root)!;
        task.SetInfo(new TimeLimitedTaskInfo { taskType = row, completedTimes = 3, targetTimes = 5 });
        task.OnMedalInfo(new RpcMedalInfo { medalCurInfos = [new MedalCurInfo { medalType = (int)medal, value = value }] });
        // The tick is for tasks that are done now. A length can still be lost before the end, so
        // it gets none even at 5/5.
        Assert.Equal((said, said.Contains("5/5") && medal != MedalType.FinalLength), (task.m_Desc.Value, task.m_Tick.Active));
    }

    [Fact]
    public void The_longest_task_is_read_to_its_end()
    {
        InGameTaskUI task = Templates.Make<InGameTaskUI>("InGameTaskUI", Root)!;
        task.SetInfo(new TimeLimitedTaskInfo { taskType = 5, completedTimes = 99_999, targetTimes = 100_000 });
        Assert.False(task.m_Desc.Layout.Overflows);
    }

    [Fact]
    public void An_empty_cup_says_how_far_away_it_is_once_there_is_something_to_rank()
    {
        InGameMedalItem medal = Templates.Make<InGameMedalItem>("SmallHudMedal", Root)!;
        // With no kills there is no rank to show, and with one the cup shows the 12. The same item
        // takes both records.
        string[] places = [.. new[] { 0, 1 }.Select(kills =>
        {
            medal.SetInfo(cup: 0, rank: 12, value: kills);
            return string.Concat(medal.m_CupItem!.ActiveObject!.GetAllBelow<Text>().Select(static text => text.Value));
        })];
        Assert.Equal(["", "12"], places);
    }

    [Fact]
    public void The_arena_fills_the_map()
    {
        SceneObject map = Open("InGameMiniMap", GamePlayMode.SINGLE).Owner;
        // The map counts from its upper left corner with y downwards below zero, so the arena's
        // lowest corner is at minus the height and its highest at the full width.
        Assert.Equal(new Vector2(0, -map.Size.Y), InGameMiniMap.GetMiniMapPosition(Vector2.Zero, map));
        Assert.Equal(new Vector2(map.Size.X, 0), InGameMiniMap.GetMiniMapPosition(new Vector2(100), map));
    }

    [Fact]
    public void The_best_have_marks_of_their_own_and_the_rest_is_few()
    {
        InGameMiniMap map = Open("InGameMiniMap", GamePlayMode.SINGLE);
        map.OnMiniMapSync(new() { slithers = At([.. Enumerable.Range(2000001, 15).Select(static id => (uint)id)]) });
        // Of 15 snakes ten get a mark: three with a name of their own and seven others.
        Assert.Equal("First Other Other Other Other Other Other Other Second Third", Marks(map));
        // The player is first here and gets none of these marks, but keeps the place, so the next
        // two are second and third. The marks of the earlier record must be gone.
        map.OnMiniMapSync(new() { slithers = At(c_Own, 2000002, 7) });
        Assert.Equal("Second Third", Marks(map));
    }

    [Fact]
    public void A_team_sees_its_own_and_only_the_captains_of_others()
    {
        InGameMiniMap map = Open("TeamMiniMap", GamePlayMode.TEAM);
        // The mark of who plays alone stood there until the teams were known.
        map.m_MiniPlayer.SetActive(true);
        RpcMiniMapSync sync = new()
        {
            slithersRed = At(2000001, c_Own, 2000002), slithersGreen = At(2000010, 2000011), slithersYellow = [], slithersNpc = At(7)
        };
        // The same record comes twice, because marks must be replaced and not pile up. Of its six
        // snakes four are marked: the player and 2000011, a mere member of another team, are not.
        for (int i = 0; i < 2; i++)
        {
            map.OnMiniMapSync(sync);
            Assert.Equal("BlueCaptain Blues King RedCaptain", Marks(map));
        }
        sync.slithersNpc = [];
        map.OnMiniMapSync(sync);
        Assert.Equal("BlueCaptain Blues RedCaptain", Marks(map));
    }

    [Fact]
    public void Who_watches_is_told_how_the_snake_ended()
    {
        PlayedMatch.Current.WitnessMode = true;
        InGameReSpawnUI panel = Templates.Make<InGameReSpawnUI>("InGameReSpawnUI", Root)!;
        Step();
        PlayerController.OnPlayerDead.Raise();
        panel.OnRpcKiller(new RpcKiller());
        // After 149 frames the panel is still hidden, and 100 more must bring it in fully. A
        // killer's record without a name is read as a hit at the border.
        Step(149);
        Assert.False(panel.m_Container.Active);
        Step(100);
        Assert.Equal((1, Localization.HitBoundTip), (panel.m_Alpha.Alpha, panel.m_KillerTips.Value));
        Assert.Equal((true, false), (panel.m_WitnessMode.Active, panel.m_ReSpawnButton.Owner.Active));
        InGameScene.Inst!.OnGameEnd.Raise();
        Step();
        Assert.False(panel.m_Container.Active);
    }

    [Fact]
    public void Gains_of_the_score_fly_in_portions()
    {
        SceneObject owner = new("Score", Root), start = new("Start", Root);
        InGameScore panel = new() { m_ScoreTailEff = new("Trail", Root), m_TailStart = start, m_TailEnd = start, m_Score = start.Add<Text>() };
        owner.Add(panel);
        Step();
        // The first score, 400, has nothing to be compared with and sends no trail. Then a gain of
        // 610 sends three, a loss of 200 none, and a gain of 300 one.
        int[] flying = [.. new float[] { 400, 1010, 810, 1110 }.Select(score =>
        {
            // Trails of the record before are put out first, so only those that this one sends are
            // counted.
            foreach (SceneObject arrived in owner.Children) arrived.SetActive(false);
            panel.OnPlayerInfoSync(new() { playerInfo = new() { score = score } });
            Step();
            return owner.Children.Count(static trail => trail.Active);
        })];
        Assert.Equal([0, 3, 0, 1], flying);
    }

    [Fact]
    public void A_number_of_pictures_comes_back_after_none()
    {
        SceneObject owner = new("Lives", Root);
        foreach (string digit in new[] { "Digit0", "Digit1" }) new SceneObject(digit, owner).Add<UIStateItem>();
        InGameArtNum lives = owner.Add<InGameArtNum>();
        // 5 needs one picture, 40 needs two, and 0 and a number below it show none. The second 5
        // proves that pictures once hidden are used again.
        int[] digits = [.. new[] { 5, 0, 5, 40, -3 }.Select(number =>
        {
            lives.SetNum(number);
            Step();
            return owner.Children.Count(static digit => digit.Active);
        })];
        Assert.Equal([1, 0, 1, 2, 0], digits);
    }
}
