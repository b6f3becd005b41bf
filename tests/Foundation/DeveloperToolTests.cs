/*
 * Tries the tools through their visible results: lines in the log, answers on a socket, triangles
 * drawn and code written as text. The crash and driver tests start the whole game with StartGame
 * and read the reports from the log that m_Log gathers from the beginning. The driver test talks
 * to the automation agent over a local connection while Until keeps the game running. The recorder
 * and the binder writer need no login and are called directly.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text;
using Engine;
using Game;
using LightUI;
using LightUtility;

namespace Tests;

/// <summary>What testers and developers use: crash reports, the hooks of a test driver, the value recorder and the writer of binders.</summary>
public class DeveloperToolTests : PlayingTest
{
    /// <summary>
    /// Listens from before the game starts until Dispose, so reports made during the start are
    /// caught too.
    /// </summary>
    readonly LogLines m_Log = new();

    /// <summary>The crashes that were reported.</summary>
    string[] Reports => [.. m_Log.All.Where(static line => line.Contains("CRASH_REPORT")).Select(static line => line.Split("param1 = ")[1].Split('|')[0])];

    public override void Dispose()
    {
        m_Log.Dispose();
        // Static settings, which would otherwise open a port or leave the testing phase on in
        // later tests.
        AutomationAgent.WantedPort = null;
        LocalPlayerDatabase.TestingPhase = false;
        base.Dispose();
    }

    void StartGame(bool firstTime)
    {
        Scenes.Replace(IntroUI.SceneName);
        // The agreement is asked for on the first start only. Waiting for it on a later one would
        // fail.
        if (firstTime) Agree();
        UntilLobby();
    }

    [Fact]
    public void Each_crash_is_reported_once()
    {
        foreach (string name in (string[])["2019-6-1_080000", "2016-10-16_120000", "2019-5-3_142501", "other"]) Files.Write($"crashes/{name}/error.log", "");
        StartGame(firstTime: true);
        // Two of the four folders are reported, in the order of their dates and not in that of
        // writing. The one from 2016 and the one whose name is no date are passed over.
        Assert.Equal(["2019-5-3_142501", "2019-6-1_080000"], Reports);

        CrashReportLogger.RecordCrash(new InvalidOperationException());
        Restart();
        StartGame(firstTime: false);
        Assert.Equal(3, Reports.Distinct().Count());
        // Two old crashes and the new one make three. The same number with and without duplicates
        // shows that the restart repeated none.
        Assert.Equal(3, Reports.Length);
    }

    [Fact]
    public void A_long_time_without_a_crash_is_reported_once()
    {
        StartGame(firstTime: true);
        CrashReportLogger.AddOnLineTime(172800);
        CrashReportLogger.TryReportCrash(1);
        Assert.Empty(Reports);
        // Exactly 172800 wasn't enough. This addition goes beyond the range of an int, and the sum
        // must not turn negative, or no report would come. The second try finds nothing left to
        // report.
        CrashReportLogger.AddOnLineTime(int.MaxValue);
        CrashReportLogger.TryReportCrash(1);
        CrashReportLogger.TryReportCrash(1);
        Assert.Equal(["NonCrash"], Reports);
    }

    [Fact]
    public void A_driver_reads_the_player_changes_roles_and_is_hung_up_on_for_anything_else()
    {
        // Port 0 lets the system pick a free one, which is read from the agent afterwards. It has
        // to be wanted before the game starts.
        AutomationAgent.WantedPort = 0;
        StartGame(firstTime: true);
        // What the lobby asks for at first would be refused once another player is logged in.
        Wait(3);
        using Socket driver = new(SocketType.Stream, ProtocolType.Tcp);
        driver.Connect(IPAddress.Loopback, AutomationAgent.Port!.Value);
        string own = Ask("GetRoleId");
        Assert.Equal($"{LocalDataCenter.MyRoleID}", own);
        Assert.Equal($"{LocalPlayerDatabase.PlayerInfo!.gold}", Ask("GetGoldsInfo"));

        Assert.NotEqual(own, RoleAfter("NewRole"));
        Assert.Equal(own, RoleAfter("RestoreRole"));
        // An unknown call is answered by closing the connection. Receive then returns 0 bytes,
        // which makes an empty text.
        Assert.Equal("", Ask("Destroy"));

        string RoleAfter(string call)
        {
            Assert.Equal("ok", Ask(call));
            Until("the game starts over", static () => Scenes.Active.Name == IntroUI.SceneName);
            // A new role has to agree as on a first start. The restored one has done so already.
            if (call == "NewRole") Agree();
            UntilLobby();
            return Ask("GetRoleId");
        }

        string Ask(string call)
        {
            driver.Send(Encoding.UTF8.GetBytes(call + "\n"));
            // Each poll waits at most 10,000 microseconds, so the game gets its steps in between
            // and can answer. A closed connection counts as readable too.
            Until($"{call} is answered", () => driver.Poll(10_000, SelectMode.SelectRead));
            byte[] answer = new byte[64];
            return Encoding.UTF8.GetString(answer, 0, driver.Receive(answer)).Trim();
        }
    }

    [Fact]
    public void Nobody_listens_for_a_driver_unless_asked_to()
    {
        StartGame(firstTime: true);
        // The wanted port is null unless a test sets it, and then none is opened.
        Assert.Null(AutomationAgent.Port);
    }

    [Theory]
    [InlineData(MovementVisualizer.Mode.RotationY, .5f)]
    [InlineData(MovementVisualizer.Mode.VelocityX, 100)]
    [InlineData(MovementVisualizer.Mode.ScaleZ, 3)]
    public void The_recorder_keeps_its_last_samples(MovementVisualizer.Mode mode, float value)
    {
        SceneObject thing = new("Thing", Root) { Angles = new(0, 90, 0), Scale = new(1, 2, 3) };
        MovementVisualizer recorder = (MovementVisualizer)thing.Add(new MovementVisualizer { m_Mode = mode, m_SampleCount = 5 });
        for (int i = 0; i < 9; i++)
        {
            // Two units in .02 seconds are the velocity of 100 that is expected above. Nine rounds
            // with room for five samples push out the oldest four.
            thing.LocalPosition += new Vector3(2, 0, 0);
            Step(1, .02);
        }
        Assert.Equal(5, recorder.m_Samples.Count);
        Assert.All(recorder.m_Samples, sample => Assert.Equal(value, sample.val, .1));

        long drawn = Device.Triangles;
        DebugInfoUI.ToggleShow();
        Step(2, .02);
        DebugInfoUI.ToggleShow();
        DebugInfoUI.ToggleShow();
        // Five samples are joined by four lines of two triangles each, drawn in two steps: 4 * 2 *
        // 2 = 16. The third toggle brings the display back to where nothing is drawn, so the next
        // two steps add none.
        Assert.Equal(drawn + 2 * 2 * 4, Device.Triangles);
        Step(2, .02);
        Assert.Equal(drawn + 2 * 2 * 4, Device.Triangles);
    }

    [Fact]
    public void A_binder_class_is_written_and_kept_in_step()
    {
        UIDataBinder binder = new() { m_Targets = [new() { name = "m_Icon", obj = new SceneObject("Icon").Add<Image>().Owner }] };
        string code = UIDataBinderUtility.CreateBindingCode(binder, "FanRow");
        // The type of the field comes from the component on the target's object, here an Image,
        // and its name from the target.
        Assert.Contains("class FanRow\n{\n    public UIDataBinder m_Host;\n    public Image m_Icon;\n", code);

        binder.m_Targets[0] = new() { name = "m_Name", obj = new SceneObject("Name").Add<Text>().Owner };
        // Only the field changes with the target. The rest of the written class stays as it was,
        // apart from blanks at its ends.
        Assert.Equal(code.Replace("Image m_Icon", "Text m_Name").Trim(), UIDataBinderUtility.UpdateBindingCodeWithNewTargets(binder, code));

        Files.Write("Row.txt", "#if X\n  public Text m_Name;\n  args[\"a\"] = row.Get<Text>();\n  if (args[0] == b[1]) c[2] = 1;");
        // The directive and the field that the binder already provides leave empty lines. The
        // assignment to args goes to its val, and Get with a type argument becomes a cast. The
        // last line has a comparison and another array, which must stay untouched.
        Assert.Equal("\n\nargs[\"a\"].val = ((Text)row.Get(typeof(Text)));\nif (args[0] == b[1]) c[2] = 1;\n",
            UIDataBinderUtility.ProcessScriptBindingCode(binder, new DynamicTextAsset(Files.Place("Row.txt"))));
    }
}
