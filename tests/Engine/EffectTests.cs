/*
 * Checks animator clips and particles by stepping frames and comparing the scene with values
 * worked out by hand. Make writes a template file into a temporary folder of the test, with the
 * given clips inside, and returns the Animator of the object built from it. The expected numbers
 * go with default frames of .02 seconds, fifty to a second.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class EffectTests : EngineTest
{
    readonly string m_Folder = Directory.CreateTempSubdirectory("effects").FullName;

    public override void Dispose()
    {
        // Templates are static and would still know the folder, so they are forgotten before it is
        // deleted.
        Templates.Forget();
        Directory.Delete(m_Folder, true);
        base.Dispose();
    }

    /// <summary>
    /// The object stands at (5, 7) and its eye has a scale of 2, so a test can tell a track's value
    /// from the resting one. Templates already read are forgotten first, otherwise an earlier
    /// "Thing" could be used in place of the new file.
    /// </summary>
    Animator Make(string clips)
    {
        File.WriteAllText(Path.Combine(m_Folder, "Thing.xml"), $"""
            <Template name="Thing" at="5 7">
              <Object name="Eye" scale="2" is="CanvasGroup" />
              <is type="Animator" first="In"><Clips>{clips}</Clips></is>
            </Template>
            """);
        Templates.Forget();
        Templates.AddFolder(m_Folder);
        return Templates.Make<Animator>("Thing", Root)!;
    }

    [Fact]
    public void Clips_move_what_they_name_and_follow_each_other()
    {
        Animator animator = Make("""
            <item name="In" then="Idle"><Tracks><item value="Y" curve="0:10 1:0" /><item target="#Eye" value="Scale" curve="0:0 1:1" /></Tracks></item>
            <item name="Idle" loop="yes" length="1"><Tracks><item target="#Eye" value="Alpha" curve="0:1 .5:0 1:1" /></Tracks></item>
            <item name="Ghost off"><Tracks><item value="Active" curve="0:0" /></Tracks></item>
            <item name="Result 0" />
            """);
        SceneObject thing = animator.Owner, eye = thing.Find("Eye")!;
        // The first clip applies its start at once, without a step. Y is added to the resting
        // place, 7 + 10 = 17, and Scale multiplies the resting scale, 2 * 0 = 0.
        Assert.Equal((new Vector2(5, 17), 0f), (thing.AnchoredPosition, eye.Scale.X));
        // 49 frames are .98 seconds, just short of the end of "In", so the tolerances allow for
        // the small rest of the way.
        Step(49);
        Assert.Equal(7f, thing.AnchoredPosition.Y, .3f);
        Assert.Equal(2f, eye.Scale.X, .1f);
        animator.Trigger("No such clip");
        Assert.Equal("In", animator.Current);
        animator.Finish();
        Assert.Equal(("Idle", 7f, 2f), (animator.Current, thing.AnchoredPosition.Y, eye.Scale.X));
        // 2.5 seconds are two and a half rounds of the loop, and at .5 the curve of Alpha is 0.
        Step(125);
        Assert.Equal(0, eye.Get<CanvasGroup>()!.Alpha, .1f);
        // A flag that is set to what it already was plays nothing, so "Ghost off" leaves the
        // object active. Only after true does false count as a change. A number plays its clip
        // even when it is 0 the first time.
        animator.Set("Ghost", false);
        Assert.True(thing.Active);
        animator.Set("Result", 0);
        Assert.Equal("Result 0", animator.Current);
        animator.Set("Ghost", true);
        animator.Set("Ghost", false);
        Assert.False(thing.Active);
    }

    [Fact]
    public void Events_of_a_clip_happen_once_however_long_a_frame_is()
    {
        Animator animator = Make("""<item name="Go"><Events><item time="0" /><item time=".5" /><item time="1" /></Events></item>""");
        List<int> heard = [];
        for (int i = 0; i < 3; i++)
        {
            // A for loop has one variable for all its rounds, so without this copy each handler
            // would add 3.
            int number = i;
            animator.Clips[0].Events[i].Reached.Add(() => heard.Add(number));
        }
        animator.Play("Go");
        Step(30);
        Assert.Equal([0, 1], heard);
        // A single frame of five seconds jumps over the event at 1 and the end of the clip. The
        // event must still come, and only once.
        Step(1, 5);
        Step(5);
        Assert.Equal([0, 1, 2], heard);
        Assert.False(animator.Playing);
    }

    [Fact]
    public void Particles_come_at_their_rate_and_end()
    {
        Particles shower = new SceneObject("Shower", Root).Add<Particles>();
        shower.Sprite = Sprites.Find("star");
        shower.Burst = 5;
        shower.Rate = 50;
        shower.Life = new Vector2(.5f);
        new SceneObject("Camera", Root).Add<Camera>();
        shower.Restart();
        Step();
        // The burst gives 5 and a rate of 50 gives one more in .02 seconds.
        Assert.Equal(6, shower.Count);
        Step(60);
        Assert.True(shower.Playing);
        // The end has to fall between 61 and 81 frames, 1.22 and 1.62 seconds after the restart,
        // when the last particles have lived their half second.
        Step(20);
        Assert.False(shower.Playing);
        shower.Play();
        shower.Owner.SetActive(false);
        Assert.False(shower.Playing);
    }
}
