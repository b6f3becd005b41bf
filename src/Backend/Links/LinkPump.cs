using Engine;

namespace Backend;

/// <summary>Keeps a world's links going: from a thread of its own, or with the frames of the game.</summary>
sealed class LinkPump : IDisposable
{
    const int c_Milliseconds = 5;

    readonly Task<World> m_World;
    readonly Thread? m_Thread;
    volatile bool m_Ended;

    public LinkPump(Task<World> world, bool withFrames)
    {
        m_World = world;
        if (withFrames) Frames.Stepped += Pump;
        else (m_Thread = new Thread(Run) { Name = "Links", IsBackground = true }).Start();
    }

    public void Dispose()
    {
        m_Ended = true;
        Frames.Stepped -= Pump;
        m_Thread?.Join();
        m_World.Result.End();
    }

    void Run()
    {
        for (; !m_Ended; Thread.Sleep(c_Milliseconds)) Pump();
    }

    void Pump()
    {
        try
        {
            if (m_World.IsCompletedSuccessfully) m_World.Result.Pump();
        }
        catch (Exception error) { Log.Exception(error, "Links"); }
    }
}
