/*
 * Runs small state graphs written as XML and compares what their actions did. NoteAction writes a
 * mark into the static text Heard when it is entered, on a frame and when it is left; Start writes
 * the graph file, hangs it on an object and steps once. A test then sends events or steps on, and
 * calls Heard, which returns the marks so far and empties the text. Faults in a graph are read
 * from Errors, in the order they were told.
 */
using System.Numerics;
using Engine;

namespace Tests;

/// <summary>Notes what the graph does with it.</summary>
public sealed class NoteAction : StateAction
{
    /// <summary>
    /// Static because the graph makes the actions itself and the tests hold no reference to them.
    /// The constructor of the tests empties it.
    /// </summary>
    public static string Heard = "";

    [Serializable]
    public sealed class Detail { public int count; public string word = ""; }

    /// <summary>
    /// The fields from here on are filled by attributes of the same name, and detail by a child
    /// element.
    /// </summary>
    public Var<string> text = "";
    public Var<float> store;
    public Var<SceneObject?> target;
    public Vector2 offset;
    public Detail? detail;
    public GraphEvent first;
    public bool stays, breaks;

    protected override void OnEnter()
    {
        // Parts that are not set leave nothing behind: text x, target Hidden, offset 1 7 and word
        // deep give "+xHidden7deep ".
        Heard += $"+{text.Value}{target.Value?.Name}{(offset == default ? "" : offset.Y)}{detail?.word} ";
        store.Value += 1;
        // Sent before the action breaks or finishes, so an event can leave the state while it is
        // still being entered.
        Send(first);
        if (breaks) throw new InvalidOperationException("broken");
        if (!stays) Finish();
    }

    protected override void OnFrame() => Heard += $"{text.Value} ";
    protected override void OnLeave() => Heard += $"-{text.Value} ";
}

public class StateGraphTests : EngineTest
{
    public StateGraphTests()
    {
        // Lets the graph find NoteAction by its name in the XML.
        Types.Register(typeof(NoteAction).Assembly);
        NoteAction.Heard = "";
    }

    static StateGraph Start(string states)
    {
        Files.Write("graph.xml", $"""<Graph start="Play"><var name="score" type="float" value="2" /><var name="who" type="object" />{states}</Graph>""");
        SceneObject owner = new("owner", Root);
        // Kept inactive until File is set, so that the graph does not start without one.
        owner.SetActive(false);
        StateGraph graph = owner.Add<StateGraph>();
        graph.File = Files.Place("graph");
        owner.SetActive(true);
        Step();
        return graph;
    }

    static string Heard()
    {
        string heard = NoteAction.Heard.Trim();
        NoteAction.Heard = "";
        return heard;
    }

    [Fact]
    public void Actions_enter_run_and_leave_and_events_lead_on()
    {
        StateGraph graph = Start("""
            <State name="Play">
              <NoteAction text="a" stays="yes" />
              <NoteAction text="b" store="$score" />
              <on event="PLAYER DIE" to="Dead" />
            </State>
            <State name="Dead">
              <WaitSeconds time="0.5" />
              <on event="FINISHED" to="Play" />
            </State>
            <on event="BACK TO LOBBY" to="Over" />
            <State name="Over"><NoteAction text="o" /></State>
            """);
        Step();
        graph.Send("NOTHING KNOWS THIS");
        graph.Send("PLAYER DIE");
        // The two frames are the step in Start and the one above. b finished on entering, so it
        // has no frames but is still left with -b. It raised score from 2 to 3. The event works at
        // once, without a step.
        Assert.Equal(("+a +b a a -a -b", "Dead", 3f), (Heard(), graph.State, graph.Variable<float>("score")!.Value));
        // .6 seconds pass the wait of 0.5, whose end sends FINISHED and leads back to Play.
        Step(3, .2);
        Assert.Equal(("+a +b", "Play"), (Heard(), graph.State));
        // This event is declared on the graph and not in a state, so it works from Play too.
        // Destroying the owner then leaves Over, hence -o.
        graph.Send("BACK TO LOBBY");
        graph.Owner.Destroy();
        Assert.Equal("-a -b +o -o", Heard());
    }

    [Fact]
    public void An_event_sent_while_entering_spares_the_rest_of_the_state()
    {
        StateGraph graph = Start("""
            <State name="Play">
              <Compare value="$score" with="2" equal="SAME" less="LESS" />
              <NoteAction text="never entered" />
              <on event="SAME" to="Next" />
            </State>
            <State name="Next">
              <NoteAction text="n" first="AGAIN" stays="true" /><on event="FINISHED" to="Play" />
            </State>
            """);
        // 2 equals 2, so SAME leads away before the second action is entered. AGAIN is answered by
        // nothing, and since n stays, no FINISHED follows; the last n is its frame.
        Assert.Equal(("+n n", "Next"), (Heard(), graph.State));
    }

    [Fact]
    public void Parameters_are_constants_variables_objects_and_records()
    {
        // Inactive, yet #Hidden must find it; Activate then turns it on.
        SceneObject hidden = new("Hidden", Root);
        hidden.SetActive(false);
        Start("""
            <State name="Play">
              <NoteAction text="x" offset="1 7" target="#Hidden"><detail count="3" word="deep" /></NoteAction>
              <NoteAction target="self" store="4" />
              <Activate target="#Hidden" />
            </State>
            """);
        Assert.Equal("+xHidden7deep +owner", Heard());
        Assert.True(hidden.Active);
    }

    [Fact]
    public void Faults_are_told_and_the_rest_runs()
    {
        Start("""
            <State name="Play">
              <Nonsense /><NoteAction text="a" wrong="1" store="$who" offset="x" />
              <NoteAction breaks="yes" />
              <on event="FINISHED" to="Circle" />
            </State>
            <State name="Circle"><on event="FINISHED" to="Circle" /><on event="X" to="Nowhere" /></State>
            """);
        // The bad fields are dropped and a still runs. The action that throws has left its + and
        // counts as finished, so the state goes on to Circle, which has no actions and finishes at
        // once, again and again, until the graph breaks off.
        Assert.Equal("+a + -a -", Heard());
        // Errors from reading the file come first, with the unknown state Nowhere among them, and
        // then those from running it. Only first lines are compared.
        Assert.Collection(Errors.Select(error => error.Split('\n')[0]),
            error => Assert.EndsWith("there is no action Nonsense", error),
            error => Assert.EndsWith("NoteAction has no field wrong", error),
            error => Assert.EndsWith("there is no variable $who of this type", error),
            error => Assert.EndsWith("\"x\" is no Vector2", error),
            error => Assert.EndsWith("there is no state Nowhere", error),
            error => Assert.Contains("NoteAction in Play", error),
            error => Assert.Contains("in a circle at Circle", error),
            error => Assert.Contains("in a circle at Circle", error));
        Errors.Clear();
    }
}
