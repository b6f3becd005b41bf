/*
 * Feeds simulated mouse, finger and key input to the steering controls and checks which commands
 * the player's snake sends. Arena stands in for the running match and keeps each command in Sent,
 * in order, instead of passing it on. The constructor builds camera, arena, player and canvas; a
 * test then adds the control it needs with Add, which also empties Sent. Point and Touch set the
 * input and run one frame, so a command caused by them is in the list when they return.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>What the player does with mouse and fingers, and what the match server hears of it.</summary>
public class SteeringTests : GameTest
{
    sealed class Arena : InGameScene
    {
        public readonly List<(Vector2 Direction, bool Boost)> Sent = [];

        /// <summary>
        /// The same id is given to the player's snake in AddPlayer.
        /// </summary>
        public override uint PlayerID => 1;
        public override float Radius => 50;
        public override Vector2 Center => new(50);
        public override float TimeLeft => 1;
        public override void SetSlitherNameInfo(Slither slither, uint id) { }
        public override void SendSlitherCmd(Vector2 turnDir, bool accelarating) => Sent.Add((turnDir, accelarating));
    }

    readonly Arena m_Arena;
    readonly SceneObject m_Canvas;
    /// <summary>
    /// Not readonly, because tests that let the player die put a new one here.
    /// </summary>
    PlayerController m_Player;

    public SteeringTests()
    {
        LocalPlayerDatabase.Settings = new HttpResponseSettings();
        SceneObject view = new("Camera", Root);
        Camera camera = view.Add<Camera>();
        view.Add<PlayerCamera>();
        // Camera and bean manager are set in the initializer, so they are there before the arena
        // is added to its object. It is also built before the player, whose commands it receives.
        m_Arena = (Arena)new SceneObject("Arena", Root).Add(new Arena { m_Camera = camera, m_BeanManager = Templates.Find("BeanField")!.Get<BeanManager>()! });
        m_Player = AddPlayer();
        m_Canvas = new SceneObject("Canvas", Root);
        m_Canvas.Add<Canvas>();
    }

    [Fact]
    public void Mouse_steers_within_the_frame_and_small_turns_are_not_told()
    {
        Add("Steering");
        // The snake's head is in the middle, at (960, 540), and pixels count downwards, so (960,
        // 100) means straight up.
        Point(new Vector2(960, 100));
        Assert.Equal((Vector2.UnitY, false), m_Arena.Sent.Single());
        // One pixel to the side at a distance of 440 turns the direction by about 0.13 degrees,
        // too little for a new command.
        Point(new Vector2(961, 100));
        Assert.Single(m_Arena.Sent);
        // On the own head it gives no direction.
        Point(new Vector2(960, 540));
        Assert.Single(m_Arena.Sent);
        Point(new Vector2(100, 540));
        Assert.Equal(-Vector2.UnitX, m_Arena.Sent[^1].Direction);
    }

    [Fact]
    public void Finger_pulls_away_from_where_it_came_down()
    {
        Add("Steering");
        Step(2);
        // The heading is set before the finger comes down because the pull is measured from a
        // centre that depends on it. Sent is emptied again, as this call may itself send.
        m_Player.SetTargetDirection(Vector2.UnitX);
        m_Arena.Sent.Clear();
        Touch(new Vector2(400, 700));
        Touch(new Vector2(400, 700));
        Assert.Empty(m_Arena.Sent);
        // The centre of the pull lies 96 pixels behind the finger, against the heading: (400 - 96,
        // 700) = (304, 700). From there (304, 500) is exactly up, while from the first touch it
        // would be up and to the left.
        Touch(new Vector2(304, 500));
        Assert.True(Vector2.Distance(Vector2.UnitY, m_Arena.Sent[^1].Direction) < 0.01f, $"{m_Arena.Sent[^1]}");
        // It is lifted, and the mouse rests elsewhere: the snake goes on.
        int sent = m_Arena.Sent.Count;
        Device.Input.Touches.Clear();
        Step(5);
        Assert.Equal(sent, m_Arena.Sent.Count);
    }

    [Fact]
    public void A_finger_that_rested_on_a_card_or_through_a_death_steers_without_being_lifted()
    {
        SceneObject steering = Add("Steering"), card = new("Card", m_Canvas);
        card.Add<TouchArea>();
        (card.AnchorMin, card.AnchorMax) = (Vector2.Zero, Vector2.One);
        Step();
        steering.SetActive(false);
        Touch(new Vector2(400, 700));
        card.Destroy();
        steering.SetActive(true);
        Pull(new Vector2(400, 300), Vector2.UnitY);

        m_Player.Owner.Destroy();
        Step(3);
        // The finger stays at (400, 300) through the death. The new snake has to take that place
        // as a new start, and only then is the finger pulled down.
        m_Player = AddPlayer();
        Step(3);
        m_Player.SetTargetDirection(Vector2.UnitX);
        Pull(new Vector2(400, 900), -Vector2.UnitY);
    }

    [Fact]
    public void Stick_begins_along_the_heading_and_stays_in_its_part_of_the_screen()
    {
        Add("StickSteering");
        m_Player.SetTargetDirection(Vector2.UnitX);
        m_Arena.Sent.Clear();
        Touch(new Vector2(700, 700));
        Assert.Empty(m_Arena.Sent);
        // As with the finger, the centre is 96 pixels behind the touch, at (604, 700), so this
        // point lies exactly below it.
        Touch(new Vector2(604, 900));
        Assert.True(Vector2.Distance(-Vector2.UnitY, m_Arena.Sent[^1].Direction) < 0.01f, $"{m_Arena.Sent[^1]}");
        int sent = m_Arena.Sent.Count;
        Device.Input.Touches.Clear();
        Step(5);
        // The boost button's side doesn't steer.
        Touch(new Vector2(1700, 400));
        Touch(new Vector2(1800, 700));
        Assert.Equal(sent, m_Arena.Sent.Count);
    }

    [Fact]
    public void The_stick_takes_no_finger_that_presses_a_button()
    {
        SceneObject steering = Add("Steering"), stick = Add("StickSteering"), button = new("Button", m_Canvas);
        steering.Get<SwipeControllerPC>()!.m_Stick = stick.Get<SwipeController>();
        stick.SetActive(false);
        (button.AnchoredPosition, button.Size) = (new Vector2(-600, 300), new Vector2(100, 100));
        button.Add<TouchArea>();
        Touch(new Vector2(500, 700));
        Pull(new Vector2(404, 900), -Vector2.UnitY);

        Device.Input.Touches.Clear();
        Step(2);
        Touch(new Vector2(360, 240));
        // The finger moves to the right on the button, yet the heading has to stay down, as the
        // pull before left it.
        Pull(new Vector2(380, 240), -Vector2.UnitY);
    }

    /// <summary>
    /// The snake keeps going right, since nothing simulates its turn. A target straight up is
    /// therefore sent once and repeated three times within 45 frames; one that is off by about 3
    /// degrees counts as reached and is sent once.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 4)]
    [InlineData(1, .05f, 1)]
    public void A_command_is_repeated_while_the_snake_goes_elsewhere(float x, float y, int commands)
    {
        Step();
        m_Player.SetTargetDirection(Vector2.Normalize(new Vector2(x, y)));
        Step(45);
        Assert.Equal(commands, m_Arena.Sent.Count);
    }

    [Fact]
    public void Boost_needs_a_score_and_is_told_once()
    {
        m_Player.m_MinAccelarateScore = 20;
        // A score equal to the minimum isn't enough, it has to be above it. The wish is still
        // told, with Boost false, and the second identical call sends nothing.
        m_Player.Slither.Sync(new SlitherPlayerInfo { score = 20 }, 0);
        m_Player.SetAccelarating(true);
        m_Player.SetAccelarating(true);
        Assert.False(m_Arena.Sent.Single().Boost);
        m_Player.SetAccelarating(false);
        m_Player.Slither.Sync(new SlitherPlayerInfo { score = 20.5f }, 0);
        m_Player.SetAccelarating(true);
        Assert.Equal([false, false, true], m_Arena.Sent.Select(static sent => sent.Boost));
    }

    [Fact]
    public void A_held_boost_is_told_again_when_the_snake_gets_long_enough_or_too_short()
    {
        m_Player.m_MinAccelarateScore = 20;
        m_Player.Slither.Sync(new SlitherPlayerInfo { score = 20 }, 0);
        m_Player.SetAccelarating(true);
        Step(3);
        // The button stays held and only the score changes: 21 allows the boost, 20 ends it, 21
        // allows it again. With the refused wish at the start that makes four commands.
        foreach (float score in new[] { 21f, 20, 21 })
        {
            m_Player.Slither.Sync(new SlitherPlayerInfo { score = score }, 0);
            Step(3);
        }
        Assert.Equal([false, true, false, true], m_Arena.Sent.Select(static sent => sent.Boost));
    }

    [Theory]
    [InlineData("key")]
    [InlineData("finger")]
    public void What_is_held_through_a_death_boosts_the_next_life_as_soon_as_it_can(string held)
    {
        SceneObject button = new("Boost", m_Canvas) { Size = new Vector2(200, 200) };
        button.Add<TouchArea>();
        button.Add<InGameAccelarateButton>();
        Step();
        if (held == "key") Device.Input.Keys.Add(Key.Space);
        else Touch(new Vector2(960, 540));
        Step(2);
        m_Player.Owner.Destroy();
        Step(2);
        m_Player = AddPlayer();
        Step(2);
        // The new snake has no sufficient score yet, so the held input must not boost; it does so
        // once the score is one above the minimum.
        Assert.False(m_Player.GetAccelarating());
        m_Player.Slither.Sync(new SlitherPlayerInfo { score = m_Player.m_MinAccelarateScore + 1 }, 0);
        Step(2);
        Assert.True(m_Arena.Sent[^1].Boost);
    }

    static PlayerController AddPlayer()
    {
        PlayerController player = Templates.Make<PlayerController>("PlayerSnake", Root)!;
        player.SlitherBody.SetSkinID(10103, TeamType.None);
        player.Slither.Sync(1, new Vector2(3, 0), 1, [new(0, 0), new(-1, 0), new(-2, 0)]);
        // Own control and simulation are switched off, so the snake doesn't move by itself and a
        // test alone decides on heading and score.
        player.m_EnableLocalControl = false;
        player.SlitherBody.m_LocalSimulation = false;
        return player;
    }

    SceneObject Add(string steering)
    {
        SceneObject added = Templates.Make(steering, m_Canvas)!;
        // The control gets some frames to start, and what it sends meanwhile is dropped, so that
        // tests count from zero.
        Step(20);
        m_Arena.Sent.Clear();
        return added;
    }

    /// <summary>A finger that already touches goes somewhere, and the snake should turn.</summary>
    void Pull(Vector2 to, Vector2 heading)
    {
        // The frames before the move let the control take the finger's present place as its start.
        // The tolerance of .3 is needed for the shifted centre: a pull from (400, 700) to (400,
        // 300) gives about (0.23, 0.97) and not exactly up.
        Step(3);
        Touch(to);
        Assert.True(Vector2.Distance(heading, m_Player.GetTargetDirection()) < .3f, $"it heads for {m_Player.GetTargetDirection()}");
    }

    void Point(Vector2 pixel)
    {
        Device.Input.Mouse = pixel;
        Step();
    }

    void Touch(Vector2 pixel)
    {
        // Clearing and adding happen without a frame between them, so with the same id 0
        // successive calls look like one finger that moves and is never lifted.
        Device.Input.Touches.Clear();
        Device.Input.Touches.Add((0, pixel));
        Step();
    }
}
