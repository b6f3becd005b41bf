/*
 * Checks the life of scene objects and components: the order of their hooks, destruction, scenes,
 * singletons, signals, timers and fixed steps. Most tests make Probes, which write each hook into
 * the shared list s_Heard and can run an action in the midst of it. Heard returns that list as one
 * string and empties it, so each assertion covers what happened since the last call. Creation and
 * destruction act at once, while start, frame and late hooks need a Step.
 */
using System.Collections;
using Engine;

namespace Tests;

public class EngineLifeTests : EngineTest
{
    static readonly List<string> s_Heard = [];

    /// <summary>
    /// The list is static and outlives a test, whereas the test class is constructed anew for each
    /// one.
    /// </summary>
    public EngineLifeTests() => s_Heard.Clear();

    /// <summary>Notes each hook as "name.hook", and does what the test wants done in the midst of it.</summary>
    sealed class Probe : Component
    {
        public string Name = "";
        public Dictionary<string, Action> Do = [];

        protected override void OnCreated() => Hear("created");
        protected override void OnEnabled() => Hear("enabled");
        protected override void OnStart() => Hear("start");
        protected override void OnFrame() => Hear("frame");
        protected override void OnLateFrame() => Hear("late");
        protected override void OnDisabled() => Hear("disabled");
        protected override void OnDestroyed() => Hear("destroyed");
        public void OnDeSpawn() => Hear("despawn");

        void Hear(string hook)
        {
            // The hook is noted before the action runs, so whatever the action sets off appears
            // after it in the list.
            s_Heard.Add($"{Name}.{hook}");
            if (Do.GetValueOrDefault(hook) is { } action) action();
        }
    }

    /// <summary>
    /// Name and actions are set before the probe is added, because Add runs its created and enabled
    /// hooks at once when the parent is active.
    /// </summary>
    static Probe Make(string name, SceneObject? parent = null, params (string Hook, Action Action)[] does) =>
        (Probe)new SceneObject(name, parent ?? Root).Add(new Probe { Name = name, Do = does.ToDictionary(x => x.Hook, x => x.Action) });

    static string Heard()
    {
        string heard = string.Join(' ', s_Heard);
        s_Heard.Clear();
        return heard;
    }

    [Fact]
    public void Hooks_run_in_order_and_creation_waits_for_the_first_activation()
    {
        SceneObject parent = new("parent", Root);
        parent.SetActive(false);
        Make("a", parent);
        Step();
        Assert.Equal("", Heard());
        parent.SetActive(true);
        Step();
        parent.SetActive(false);
        parent.SetActive(true);
        parent.Destroy();
        // Activation alone brings created and enabled, and the step brings start, frame and late.
        // Created and start do not come a second time on reactivation, and an active object is
        // disabled before it is destroyed.
        Assert.Equal("a.created a.enabled a.start a.frame a.late a.disabled a.enabled a.disabled a.destroyed", Heard());
    }

    [Fact]
    public void What_appears_during_a_frame_starts_in_the_next()
    {
        // The check for "b" keeps the probe from making another one in each frame. The new one is
        // created and enabled in the midst of a.frame, but it gets neither frame nor late until it
        // has started in the next step.
        Make("a", null, ("frame", () => { if (Root.Find("b") == null) Make("b"); }));
        Step();
        Assert.Equal("a.created a.enabled a.start a.frame b.created b.enabled a.late", Heard());
        Step();
        Assert.Equal("b.start a.frame b.frame a.late b.late", Heard());
    }

    [Fact]
    public void Hooks_may_destroy_add_and_move_what_is_just_coming_alive()
    {
        SceneObject parent = new("parent", Root);
        // While the parent is inactive no hook runs, so all the children come alive within the
        // single SetActive(true) below, and their actions change the very list of children that is
        // being gone through.
        parent.SetActive(false);
        Probe first = Make("first", parent);
        first.Do["created"] = () => first.Owner.Destroy();
        Make("kept", parent, ("enabled", () => Scenes.Keep(parent.Find("kept")!)));
        // The probe looks itself up, since C# does not let the lambda use a variable that is still
        // being assigned. Only the component is destroyed, so the object lives on and its second
        // probe has its turn.
        Probe twin = Make("twin", parent, ("created", () => parent.Find("twin")!.Get<Probe>()!.Destroy()));
        twin.Owner.Add(new Probe { Name = "other" });
        Make("last", parent, ("created", () => Make("late", parent)));
        parent.SetActive(true);
        Assert.Equal("first.created first.destroyed kept.created kept.enabled twin.created twin.destroyed other.created other.enabled "
            + "last.created late.created late.enabled last.enabled", Heard());
        Assert.False(first.Alive() || twin.Alive());
        // "first" is destroyed and Scenes.Keep has moved "kept" away. "late" was added during the
        // walk and became alive in full before "last" was enabled.
        Assert.Equal(["twin", "last", "late"], parent.Children.Select(x => x.Name));
    }

    [Fact]
    public void A_destroyed_tree_is_gone_at_once_and_inert()
    {
        SceneObject parent = new("parent", Root);
        // The actions of "a" use this variable before the child is made, so it needs a value now.
        // They run only later, during the destruction.
        Probe child = null!;
        Make("a", parent, ("destroyed", () =>
        {
            Assert.False(child.Alive());
            Assert.DoesNotContain(parent, Root.Children);
            child.After(0, () => Assert.Fail());
            child.Owner.SetActive(true);
            _ = new SceneObject("orphan", parent);
        }
        ), ("disabled", () => parent.SetActive(true)));
        // Destroying the child destroys its parent from within the child's disabled hook. The
        // parent's tree is then finished first, so child.destroyed comes last, and the attempt of
        // "a" to reactivate the parent has no effect.
        child = Make("child", parent, ("disabled", () => parent.Destroy()));
        child.Owner.Destroy();
        Assert.False(parent.Alive());
        // A step gives the call that was asked for with After its chance: if it were still carried
        // out, Assert.Fail would run.
        Step();
        string heard = Heard();
        Assert.EndsWith("child.disabled a.disabled a.destroyed child.destroyed", heard);
        // Adding to a destroyed object and destroying it again must run no hooks.
        parent.Add<Probe>();
        parent.Destroy();
        Assert.Equal("", Heard());
    }

    [Fact]
    public void Who_still_points_at_a_destroyed_object_keeps_nothing_else()
    {
        SceneObject held = new("held", Root);
        WeakReference below = PutBelow(held);
        held.Destroy();
        GC.Collect();
        Assert.False(below.IsAlive);
        // Without this the collector could take "held" early, and the test would pass even if a
        // destroyed object held on to its children.
        GC.KeepAlive(held);
    }

    // In a method of its own, whose variables are gone by then.
    static WeakReference PutBelow(SceneObject parent) => new(Make("child", new SceneObject("between", parent)));

    [Fact]
    public void A_hook_that_throws_is_logged_and_the_frame_goes_on()
    {
        Make("a", null, ("frame", () => throw new InvalidOperationException("broken")));
        Make("b");
        Step();
        Assert.Contains("b.frame", Heard());
        // The log names the type and the object of the thrower, and one frame gives one entry.
        Assert.Contains("Probe on a: InvalidOperationException: broken", Assert.Single(Errors));
        Errors.Clear();
    }

    /// <summary>Throws wherever the engine calls it.</summary>
    sealed class Saboteur : Graphic, ISized
    {
        static InvalidOperationException Fault => new("broken");
        protected override void OnCreated() => throw Fault;
        /// <summary>
        /// The base method goes first, so the graphic is enabled as usual before the throw;
        /// OnDisabled does likewise.
        /// </summary>
        protected override void OnEnabled() { base.OnEnabled(); throw Fault; }
        protected override void OnStart() => throw Fault;
        protected override void OnFixedStep() => throw Fault;
        protected override void OnFrame() => throw Fault;
        protected override void OnLateFrame() => throw Fault;
        protected override void OnPaused(bool paused) => throw Fault;
        protected override void OnDisabled() { base.OnDisabled(); throw Fault; }
        protected override void OnDestroyed() => throw Fault;
        protected override void Build(MeshBuilder mesh) => throw Fault;
        protected override bool Covers(System.Numerics.Vector2 scenePoint) => throw Fault;
        public SizeWish Wish(int axis) => throw Fault;
        public static float Ease(float t) => throw Fault;
    }

    [Fact]
    public void Whatever_throws_the_others_go_on()
    {
        // The components are chosen to reach all the throwing methods: the group asks for Wish,
        // the pointer for Covers, the tween for Ease, and drawing for Build.
        SilentDevice device = (SilentDevice)Renderer.Device;
        SceneObject canvas = new("canvas", Root);
        canvas.Add<Canvas>();
        new SceneObject("picture", canvas).Add<Image>().Sprite = Sprites.Find("panel");
        canvas.Add<VerticalGroup>();
        Saboteur saboteur = new SceneObject("saboteur", canvas).Add<Saboteur>();
        saboteur.Owner.ScaleTo(2, 1).Ease(Saboteur.Ease);
        Make("other");
        int drawn = 0;
        for (int i = 0; i < 5; i++)
        {
            // The pointer moves down the middle of the screen with the button up, held for three
            // frames and up again, so pressing, dragging, releasing and scrolling all happen. The
            // device's draws count on from frame to frame, so a growing number shows that the
            // picture is still drawn.
            device.Input.Mouse = new(960, 500 + i * 20);
            (device.Input.Left, device.Input.Wheel) = (i % 4 > 0, 1);
            drawn = device.Draws;
            Heard();
            Step();
            Assert.EndsWith("other.frame other.late", Heard());
            Assert.True(device.Draws > drawn);
        }
        // Pausing and destroying reach the last throwing hooks. The other probe still gets its
        // frame while paused.
        Application.Pause(true);
        saboteur.Owner.Destroy();
        Step();
        Assert.Equal("other.frame other.late", Heard());
        Errors.Clear();
    }

    [Fact]
    public void Another_thread_is_turned_away()
    {
        Exception? caught = null;
        // The exception is recorded inside the thread, since one that escaped would end the
        // process. Join makes sure that "caught" is written before it is read.
        Thread other = new(() => caught = Record.Exception(() => Root.Add<Probe>()));
        other.Start();
        other.Join();
        Assert.IsType<InvalidOperationException>(caught);
    }

    [Fact]
    public void A_scene_loads_in_the_next_frame_once_it_is_no_longer_held()
    {
        // Each loaded scene gets one probe named after it, whose hooks show when the scene is
        // filled and torn down. Fill is static and is taken back at the end.
        Scenes.Fill = scene => Make($"in {scene.Name}", scene.Root);
        Scenes.Replace("Lobby");
        Probe kept = Make("kept");
        Scenes.Keep(kept.Owner);
        Heard();
        SceneLoad load = Scenes.Load("Arena");
        load.Held = true;
        load.Completed.Add(scene => s_Heard.Add($"loaded {scene.Name}"));
        Assert.Equal(0, load.Progress);
        Step();
        // A held load stops at .9 and leaves the old scene active and whole, however many frames
        // pass.
        Assert.Equal((.9f, "Lobby"), (load.Progress, Scenes.Active.Name));
        Heard();
        load.Held = false;
        Step();
        // The old scene is gone before the new one is filled, and Completed comes after that. The
        // list goes on with the hooks of the frame, so only its start is compared.
        Assert.StartsWith("in Lobby.disabled in Lobby.destroyed in Arena.created in Arena.enabled loaded Arena", Heard());
        Assert.True(load.Done && kept.Alive() && Scenes.Find("kept") == kept.Owner && Scenes.Find("in Lobby") == null);
        Scenes.Load("Trial", beside: true);
        Step();
        // A scene loaded beside the active one leaves that one in place.
        Assert.Equal(["Arena", "Trial"], Scenes.Loaded.Select(x => x.Name));
        Scenes.Fill = null;
    }

    static Probe? s_Only;

    [Fact]
    public void Of_a_singleton_there_is_one_and_none_when_it_is_gone()
    {
        Probe first = Make("first"), second = Make("second"), third = Make("third");
        Assert.True(first.BecomeOnly(ref s_Only));
        // A latecomer is refused and its whole object destroyed; with destroyObject false it loses
        // only the component, which is what the next line tells apart.
        Assert.False(second.BecomeOnly(ref s_Only) || third.BecomeOnly(ref s_Only, destroyObject: false));
        Assert.True(!second.Owner.Alive() && !third.Alive() && third.Owner.Alive());
        Scenes.Replace("Next");
        // The accepted one also outlives a change of scene, so OrCreate returns it and makes
        // nothing new. Once it is destroyed, OrCreate makes another on an object of the given
        // name.
        Assert.Same(first, Singleton.OrCreate(ref s_Only));
        first.Owner.Destroy();
        Assert.Null(s_Only.IfAlive());
        Probe? made = Singleton.OrCreate(ref s_Only, "Made");
        Assert.Same(made, Scenes.Find("Made")!.Get<Probe>());
    }

    [Fact]
    public void Messages_reach_private_methods_of_an_object_and_all_below_it()
    {
        Probe parent = Make("parent");
        Make("child", parent.Owner);
        Heard();
        // Methods are found by their name, on the object first and then below it. A message that
        // nobody has a method for passes without an error.
        parent.Owner.SendBelow("OnDeSpawn");
        parent.Owner.Send("NobodyHasThis", 3);
        Assert.Equal("parent.despawn child.despawn", Heard());
    }

    [Fact]
    public void Subscriptions_end_with_their_component_and_survive_changes_while_raised()
    {
        Signal<int> signal = new();
        Probe closed = Make("closed"), dying = Make("dying");
        List<int> heard = [];
        closed.Owner.SetActive(false);
        // The owner "closed" is inactive but still hears. Its handler destroys the owner of the
        // next one, which must then be skipped in the same round, and the handler it adds waits
        // for the next Raise.
        signal.Add(value => { heard.Add(value); dying.Owner.Destroy(); signal.Add(x => heard.Add(-x)); }, closed);
        signal.Add(_ => Assert.Fail("a destroyed one heard"), dying);
        signal.Raise(1);
        Assert.Equal([1], heard);
        closed.Owner.Destroy();
        signal.Raise(2);
        // With "closed" destroyed, only the handler added during the first round is left, and that
        // one has no owner.
        Assert.Equal([1, -2], heard);
    }

    [Fact]
    public void Timed_calls_go_on_while_inactive_and_routines_stop()
    {
        Probe a = Make("a");
        int calls = 0, steps = 0, draws = 0;
        // Named functions give equal delegates each time they are passed. That lets DrawSoon merge
        // two requests into one and Cancel find the call again; two lambdas would not be equal.
        void Count() => calls++;
        void Draw() => draws++;
        IEnumerator Steps()
        {
            while (true) { steps++; yield return Wait.Seconds(.1f); }
        }
        a.Every(.1f, .1f, Count);
        a.StartRoutine(Steps());
        a.DrawSoon(Draw);
        a.DrawSoon(Draw);
        a.Owner.SetActive(false);
        Step(5, .11);
        // Five frames of .11 seconds make .55, which holds the calls at .1 to .5. The routine ran
        // to its first yield when it was started and stopped with the object, and the drawing
        // waits until the object is active.
        Assert.Equal((5, 1, 0), (calls, steps, draws));
        a.Owner.SetActive(true);
        Step(2);
        Assert.Equal(1, draws);
        a.Cancel(Count);
        Assert.False(a.IsWaiting(Count));
        Step(5, .11);
        Assert.Equal(5, calls);
    }

    [Fact]
    public void Timed_calls_of_a_long_frame_come_by_their_time()
    {
        Probe a = Make("a");
        string order = "";
        // Within one long frame calls run by the time they are due, and equal times in the order
        // in which they were added. A call added with no delay by another timed call waits for the
        // next frame, so it cannot keep a frame going forever.
        a.After(.3f, () => order += "3");
        a.After(.1f, () => order += "1");
        a.After(.1f, () => order += "2");
        a.After(0, () => a.After(0, () => order += "4"));
        Step(1, .33);
        Assert.Equal("123", order);
        Step();
        Assert.Equal("1234", order);
    }

    sealed class Stepper : Component
    {
        public int Steps;
        protected override void OnFixedStep() => Steps++;
    }

    [Fact]
    public void Fixed_steps_follow_game_time_at_any_frame_rate()
    {
        Stepper stepper = new SceneObject("stepper", Root).Add<Stepper>();
        Step(60, 1 / 60.0);
        // Sixty frames make one second, and 50 steps in it are .02 seconds each. Ten frames of .1
        // at half speed then add half a second of game time, or 25 steps.
        Assert.Equal(50, stepper.Steps);
        Clock.Scale = .5f;
        Step(10, .1);
        Assert.Equal(75, stepper.Steps);
    }

    /// <summary>
    /// Counts instead of noting names as Probe does, because building those strings would itself
    /// allocate.
    /// </summary>
    sealed class Busy : Component
    {
        public int Frames;
        protected override void OnFrame() => Frames++;
        protected override void OnLateFrame() => Frames++;
    }

    [Fact]
    public void A_frame_allocates_nothing()
    {
        for (int i = 0; i < 1000; i++) new SceneObject("busy", Root).Add<Busy>();
        Busy one = Root.Children[0].Get<Busy>()!;
        one.Every(0, .05f, one.StopRoutines);
        one.StartRoutine(Forever());
        // Fifty frames first get everything done that happens only once, so that the measured
        // hundred show the steady state.
        Step(50);
        Assert.Equal(0, Allocated(100));

        static IEnumerator Forever() { while (true) yield return null; }
    }
}
