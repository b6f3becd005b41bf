/*
 * Runs small state graphs, written as XML in the tests, in the arena of a started tutorial and
 * checks the state they reach and the variables they store. Play starts the tutorial, destroys its
 * graph and puts the given one in its place. Tests that need a guide put c_Guide in front, whose
 * state Play creates the guide and then goes on to Try, where the tested actions are. One test
 * keeps the tutorial's own graph and sends it an event directly.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>What a tutorial's graph can also do, tried in an arena with only the player's snake and, where it is asked for, the guide.</summary>
public class TutorialActionTests : FirstHourTest
{
    /// <summary>
    /// Only a beginning: it leads to a state Try, which the test has to add. The half second gives
    /// the guide time to appear before the actions look for it.
    /// </summary>
    const string c_Guide = """<State name="Play"><CreateGuideSlitherSP slitherId="777" skinId="10102" score="500" offset="5 2" isFixed="yes" /><WaitSeconds time="0.5" /><on event="FINISHED" to="Try" /></State>""";

    [Theory]
    [InlineData(c_Guide, """<CtrlPlayer distance="2 0" /><CtrlGuidePlayer distance="2 0" />""", "Done")]
    [InlineData(c_Guide, """<CtrlPlayer3 distance="2 0" radius="2" />""", "Done")]
    [InlineData("", """<CtrlPlayer3 evt="ALONE" />""", "Alone")]
    public void The_player_is_led_to_the_guide_and_steers_again_after_that(string before, string action, string end)
    {
        // Each of the two events has its own last state, so a wrong event ends in the wrong place
        // and the wait below fails.
        StateGraph graph = Play($"""{before}<State name="Try">{action}<on event="FINISHED" to="Done" /><on event="ALONE" to="Alone" /></State><State name="Done" /><State name="Alone" />""");
        if (before != "")
        {
            Until("the guide is there", () => graph.State == "Try");
            // The action gets a moment to take over the steering before the flag is read.
            Wait(.1);
            Assert.True(InGameSceneSP.m_AutoGuide);
        }
        Until("it leads on", () => graph.State == end, 15);
        Assert.False(InGameSceneSP.m_AutoGuide);
    }

    [Fact]
    public void A_snake_is_found_among_the_screens_and_an_effect_left_where_the_guide_was()
    {
        StateGraph graph = Play($"""
            <var name="me" type="object" /><var name="at" type="vector2" /><var name="seen" type="vector3" /><var name="effect" type="object" /><var name="button" type="object" />
            {c_Guide}
            <State name="Try">
              <FindSlither isPlayer="yes" store="$me" />
              <GetSlitherPosition slither="$me" store="$at" everyFrame="no" />
              <GetSlitherPositionUIWorld slither="$me" store="$seen" everyFrame="no" />
              <CreateEffFromSlither gameObject="#RivalArrow" storeObject="$effect" />
              <FindWithTagInUI withTag="Skip" store="$button" />
              <on event="FINISHED" to="Done" />
            </State>
            <State name="Done" />
            """);
        Until("all is answered", () => graph.State == "Done");
        Vector2 head = graph.Variable<Vector2>("at")!.Value, seen = graph.Variable<Vector3>("seen")!.Value.AsVector2();
        // The position was stored once and the snake may have moved on since, so half a unit of
        // difference is allowed.
        Assert.InRange(Vector2.Distance(head, PlayerController.Inst!.SlitherBody.m_Head!.Position.AsVector2()), 0, .5f);
        // The player's head is expected near the middle of the screen, within a tenth of its
        // height.
        Assert.InRange(Vector2.Distance(seen, Lobby.Owner.ToScene(Lobby.Owner.Center)), 0, Lobby.Owner.Size.Y * .1f);
        Assert.InRange(Vector2.Distance(graph.Variable<SceneObject>("effect")!.Value!.LocalPosition.AsVector2(), InGameSceneSP.m_GuideSlither!.HeadInfo().head),
            0, .5f);
        Assert.Equal("Skip", graph.Variable<SceneObject>("button")!.Value!.Name);
    }

    [Fact]
    public void Who_touches_the_screen_is_told_of_fingers()
    {
        StartTutorial();
        GuideTipsUI tips = Scenes.GetAll<GuideTipsUI>()[0];
        Assert.Equal(Localization.GuideSteerHow, tips.m_ButtomUiText.Value);
        Press("Skip");
        UntilState("AskSkip");
        // A touch alone isn't expected to change the tip. The graph is sent back from the question
        // about skipping, and the tip that then appears again has the text for fingers.
        Device.Input.Touches.Add((0, Vector2.Zero));
        Step();
        Graph!.Send("STAY");
        Step(2);
        Assert.Equal(Localization.GuideSteerFingerHow, tips.m_ButtomUiText.Value);
    }

    [Fact]
    public void Presses_on_a_button_are_events_after_the_delay_and_only_in_their_state()
    {
        StateGraph graph = Play("""
            <State name="Try"><UITriggerEvent gameObject="#Leave" delay="1" onPointerClick="PRESSED" /><on event="PRESSED" to="Done" /></State>
            <State name="Done"><on event="PRESSED" to="Twice" /></State>
            <State name="Twice" />
            """);
        Press("Leave");
        // This press comes about a tenth of a second after the start, before the delay of one
        // second is over, so it is no event.
        Assert.Equal("Try", graph.State);
        Wait(1.5);
        Press("Leave");
        Assert.Equal("Done", graph.State);
        Press("Leave");
        // The trigger belonged to Try. Had it outlived that state, this press would have led on to
        // Twice.
        Assert.Equal("Done", graph.State);
    }

    /// <summary>Plays a graph in place of the tutorial's own. It begins with the state Play, or else with Try.</summary>
    StateGraph Play(string states)
    {
        StartTutorial();
        // The tutorial has to be started first, as it sets up the arena, and its own graph has to
        // go, or two graphs would run at once.
        Graph!.Destroy();
        // Looks for the word in quotes anywhere in the text, so another attribute with the value
        // Play would also make it the start.
        string start = states.Contains("\"Play\"", StringComparison.Ordinal) ? "Play" : "Try";
        Files.Write("graph.xml", $"""<Graph start="{start}">{states}</Graph>""");
        StateGraph graph = new() { File = Files.Place("graph") };
        new SceneObject("Graph", Root).Add(graph);
        Wait(.1);
        return graph;
    }
}
