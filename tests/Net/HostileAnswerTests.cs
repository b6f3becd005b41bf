/*
 * Shows screens while the server's answers are spoiled, and limits the time, memory and components
 * they may take. Trials pairs each view with several seeds. The test logs in with unspoiled
 * answers, then sets HostileAnswers.Spoil as the servers' Rewrite, shows the view and presses some
 * of its buttons. Spoil reads an answer into its record, damages the fields by reflection and
 * writes it back as JSON. Rewrite and the stepping flags are shared with other tests, so they are
 * reset even after a failure.
 */
using System.Collections;
using System.Reflection;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Whatever numbers a server tells and whatever it leaves out, a screen comes to an end, and makes no more than one can see.</summary>
public class HostileAnswerTests(ScreenTests.Servers servers) : EngineTest, IClassFixture<ScreenTests.Servers>
{
    /// <summary>
    /// 100 &lt;&lt; 20 is 104,857,600 bytes. It limits all that is allocated during a trial, not
    /// what is held at one time.
    /// </summary>
    const long c_MostBytes = 100 << 20;
    /// <summary>
    /// c_Numbers equals the length of HostileAnswers.s_Numbers, so that the seeds 0 to 3 try each
    /// number once. A number added there is only reached if this grows too.
    /// </summary>
    const int c_MostComponents = 15_000, c_Numbers = 4;

    /// <summary>Those that make most of what they are told. HOSTILE names others, or "all" in some minutes.</summary>
    public static IEnumerable<TheoryDataRow<string, int>> Trials
    {
        get
        {
            string[] wanted = (Environment.GetEnvironmentVariable("HOSTILE") ?? "DivinationActivityUI GarderobeUI CompetitionSummary MessLobbyMainUI WitnessUI").Split(' ');
            // "all" takes the views known to ScreenTests, except those with a dot in their name
            // and those that ScreenStage made up.
            if (wanted is ["all"]) wanted = [.. ScreenTests.Views.Select(static row => row.Data).Where(static view => !view.Contains('.') && !ScreenStage.IsMadeUp(view))];
            // The five views named above give 20 trials with four seeds each.
            return wanted.SelectMany(static view => Enumerable.Range(0, c_Numbers).Select(number => new TheoryDataRow<string, int>(view, number)));
        }
    }

    [Theory]
    [MemberData(nameof(Trials))]
    public void Screens_survive_every_answer(string view, int seed)
    {
        // A frame that doesn't end can't fail a test, but it can end the program with a word.
        using Timer timer = new(_ => Environment.FailFast($"This doesn't end: {view} {seed}"), null, TimeSpan.FromMinutes(1), Timeout.InfiniteTimeSpan);
        LocalPlayerDatabase.Restart();
        BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = true;
        ScreenStage.TurnCalendar!(ScreenStage.EventOf(view));
        // The login comes before Rewrite is set, so the player enters with proper data and only
        // the screen itself meets spoiled answers.
        ScreenStage.LogIn("hostile", static () => { });
        ScreenTrial.Pass(.5);
        // Taken after the login, which therefore doesn't count. The counter knows only this
        // thread, so what other threads allocate is left out.
        long before = GC.GetAllocatedBytesForCurrentThread();
        servers.Rewrite = new HostileAnswers(seed).Spoil;
        try
        {
            ScreenStage stage = ScreenStage.Show(view, player: null);
            ScreenTrial.Pass(1.5, frame: .1);
            // Ends before eight presses if the screen is gone or inactive, or has no button left
            // to press.
            for (int press = 0; press < 8 && stage.Screen is { Active: true } screen; press++)
            {
                // Gathered anew for each press, because the one before may have changed the
                // buttons.
                List<Button> buttons = screen.GetAllBelow<Button>().FindAll(static button => button.IsInteractable);
                if (buttons.Count == 0) break;
                // Walks over the buttons in a way that can be repeated and differs by seed: press
                // 2 with seed 1 and ten buttons gives (14 + 3) % 10, button 7.
                buttons[(press * 7 + seed * 3) % buttons.Count].Click();
                ScreenTrial.Pass(.3, frame: .1);
            }
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, c_MostBytes);
            Assert.InRange(Scenes.GetAll<Component>(inactiveToo: true).Count, 1, c_MostComponents);
        }
        finally { servers.Rewrite = null; }
        // Reported errors are allowed here, as the trial only judges that the screen ends and
        // stays small.
        Errors.Clear();
    }

    public override void Dispose()
    {
        // The base class may throw while it cleans up, and the static flags must be reset all the
        // same.
        try { base.Dispose(); }
        finally
        {
            BackendServer.StepWithFrames = ILGameRuntimeSP.StepWithFrames = false;
            LocalPlayerDatabase.Restart();
        }
    }
}

/// <summary>Answers in which numbers are huge, negative or nothing, and lists and texts are missing, while the rest is as it should be.</summary>
sealed class HostileAnswers(int seed)
{
    static readonly int[] s_Numbers = [int.MaxValue, int.MinValue, -1, 1_000_000];

    /// <summary>
    /// The seed makes a trial repeatable, as long as the answers come in the same order.
    /// </summary>
    readonly Random m_Chance = new(seed);

    public string Spoil(Type type, string answer)
    {
        // Random must not be used by several threads at once, and the lock also keeps the draws
        // for one answer together.
        lock (m_Chance)
        {
            // Settings and login pass unchanged, and so does an answer that reads as null.
            if (type == typeof(HttpResponseSettings) || type == typeof(HttpResponseLogin) || Json.Read(answer, type) is not { } record) return answer;
            // One number serves for the whole trial: seed 2 spoils with -1 everywhere.
            Spoil(record, s_Numbers[seed % s_Numbers.Length]);
            return Json.Write(record);
        }
    }

    void Spoil(object record, int number)
    {
        foreach (FieldInfo field in record.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            // The error fields stay as they are, or the answer would count as refused and the
            // screen would never see the spoiled data.
            if (field.IsInitOnly || field.Name is "errorCode" or "errorMsg") continue;
            object? value = field.GetValue(record);
            int chance = m_Chance.Next(12);
            // Numbers are replaced in 5 of 12 cases. Flags and enums stay. Texts, lists and other
            // reference types become null in 1 of 12 cases; otherwise lists and records are
            // searched further, while dictionaries are left alone.
            if (field.FieldType.IsPrimitive && field.FieldType != typeof(bool)) { if (chance < 5) field.SetValue(record, HostileRecords.Convert(field.FieldType, number)); }
            else if (value is null or bool or Enum) continue;
            else if (chance == 0 && !field.FieldType.IsValueType) field.SetValue(record, null);
            else if (value is string) continue;
            else if (value is IList list)
                for (int i = 0; i < Math.Min(list.Count, 200); i++)
                {
                    // Looks at no more than the first 200 items. A spoiled item is put back into
                    // the list because a struct comes out of it as a boxed copy, and changes to
                    // that copy would be lost.
                    if (list[i] is not { } item || item is string) continue;
                    if (item.GetType().IsPrimitive && item is not bool) { if (m_Chance.Next(12) < 5) list[i] = HostileRecords.Convert(item.GetType(), number); }
                    else if (!item.GetType().IsEnum && !item.GetType().IsPrimitive) { Spoil(item, number); list[i] = item; }
                }
            else if (value is not IDictionary)
            {
                Spoil(value, number);
                // Needed for structs for the same reason: GetValue hands out a copy.
                field.SetValue(record, value);
            }
        }
    }
}
