using System.Diagnostics;

namespace Game;

/// <summary>The server's thread, its clock, which stands still during a pause, and the queues to it and back.</summary>
public partial class ILGameRuntimeSP
{
    /// <summary>Something for the server's thread to do, in the order in which it was queued.</summary>
    public interface Cmd
    {
        void Execute();

        /// <summary>Whether an earlier command right before this one no longer matters, so that a long pause heaps up nothing.</summary>
        bool Replaces(Cmd earlier) => false;
    }

    const int c_StopTimeout = 1000;
    const float c_ShortestStep = 0.001f;

    /// <summary>What has passed while the machine stood still is made up for in such steps: in a longer one snakes would leap over bodies.</summary>
    const double c_LongestStep = 0.05;

    static readonly List<Cmd> m_CmdQueue = [];
    static readonly Queue<Action> s_Answers = [];
    static readonly Stopwatch m_Time = new();
    static Thread? m_Thread;
    static Thread? s_Ending;
    static volatile bool m_Stop;
    static volatile bool m_Pause;
    static volatile bool s_Rests;
    static volatile float frameInterval;
    static bool s_Framed;
    static double s_FrameTime;

    /// <summary>The seconds that the match has seen pass.</summary>
    static double s_ServerTime;

    /// <summary>Lets the next server step with the frames instead of on its own thread: pictures and tests then don't wait for it.</summary>
    public static bool StepWithFrames { get; set; }

    /// <summary>The server's thread has not ended yet.</summary>
    public static bool IsRunning => s_Ending is { IsAlive: true };

    public static bool IsPaused => m_Pause;

    /// <summary>The match that is shown is paused: its snakes must not swim on by their own reckoning.</summary>
    public static bool StandsStill => (m_Pause || s_Rests) && Inst != null;

    public static void Pause(bool pause) => m_Pause = pause;

    /// <summary>Seconds that the server has run.</summary>
    public static float ServerTime => (float)s_ServerTime;

    public static void AddCmd(Cmd cmd)
    {
        lock (m_CmdQueue)
        {
            if (m_CmdQueue.Count > 0 && cmd.Replaces(m_CmdQueue[^1])) m_CmdQueue[^1] = cmd;
            else m_CmdQueue.Add(cmd);
        }
    }

    /// <summary>Runs <paramref name="answer"/> on the main thread in the next frame.</summary>
    internal static void Answer(Action answer)
    {
        lock (s_Answers) s_Answers.Enqueue(answer);
    }

    static void ForgetCommands()
    {
        lock (m_CmdQueue) m_CmdQueue.Clear();
    }

    static void Start(LocalServerEntries server, InGameSceneSP.SceneParams sceneParams, Params serverParams, Curve widthToView)
    {
        // What the last server still does to the shared state must be over first.
        s_Ending?.Join();
        Server = server;
        lock (s_Answers) s_Answers.Clear();
        m_Stop = m_Pause = false;
        m_Time.Reset();
        s_ServerTime = s_FrameTime = 0;
        frameInterval = MathF.Max(serverParams.frameInterval, c_ShortestStep);
        Server.ServerInit(sceneParams, serverParams, widthToView);
        s_Framed = StepWithFrames;
        if (s_Framed)
        {
            DoStart();
            return;
        }
        m_Thread = s_Ending = new Thread(Run) { Name = "Local server", IsBackground = true };
        m_Thread.Start();
    }

    /// <summary>Ends the server; without one nothing happens.</summary>
    public static void Stop()
    {
        if (s_Framed) EndFramed();
        if (m_Thread == null) return;
        Debugger.Log("LocalServer Stopping...");
        m_Stop = true;
        m_Thread.Join(c_StopTimeout);
        m_Thread = null;
        // What is told after the end would change the results.
        lock (s_Answers) s_Answers.Clear();
    }

    static void StepServer(float seconds)
    {
        if (m_Pause || s_Rests) return;
        s_FrameTime += seconds;
        // A timer is due when more than its interval has passed.
        double pass = frameInterval * 1.001;
        try
        {
            for (; s_ServerTime + pass <= s_FrameTime; s_ServerTime += pass) Pass();
        }
        catch (Exception error)
        {
            Fail(error);
            EndFramed();
        }
    }

    static void EndFramed()
    {
        s_Framed = false;
        DoEnd();
    }

    static void HearAnswers()
    {
        while (NextAnswer() is { } answer) answer();
    }

    static Action? NextAnswer()
    {
        lock (s_Answers) return s_Answers.TryDequeue(out Action? answer) ? answer : null;
    }

    static void Run()
    {
        Debugger.Log("Thread Run ");
        try
        {
            DoStart();
            while (!m_Stop)
            {
                DoUpdate();
                Thread.Sleep((int)(frameInterval * 1000 * 0.5f));
            }
        }
        catch (Exception error) { Fail(error); }
        try { DoEnd(); }
        catch (Exception error) { Fail(error); }
    }

    static void Fail(Exception error)
    {
        Log.Exception(error, "Local server");
        Answer(static () => Inst?.OnServerFailed.Raise());
    }

    static void DoStart()
    {
        Debugger.Log("DoStart");
        ClearAIList();
        Server.ServerStart();
    }

    static void DoUpdate()
    {
        if (m_Pause || s_Rests)
        {
            m_Time.Stop();
            return;
        }
        // After a long stop the frames go on where they were, and the match with them.
        double left = Math.Min(m_Time.Elapsed.TotalSeconds, Clock.LongestStep);
        m_Time.Restart();
        do
        {
            double step = Math.Min(left, c_LongestStep);
            s_ServerTime += step;
            left -= step;
            Pass();
        }
        while (left > 0);
    }

    static void Pass()
    {
        DigestQueue();
        Server.ServerUpdate(ServerTime);
    }

    /// <summary>The lock is free while a command works, and a command may queue another.</summary>
    static void DigestQueue()
    {
        while (!m_Stop && NextCommand() is { } cmd) cmd.Execute();
    }

    static Cmd? NextCommand()
    {
        lock (m_CmdQueue)
        {
            if (m_CmdQueue.Count == 0) return null;
            Cmd next = m_CmdQueue[0];
            m_CmdQueue.RemoveAt(0);
            return next;
        }
    }

    static void DoEnd()
    {
        m_Time.Stop();
        ForgetCommands();
        Server.ServerEnd();
    }
}
