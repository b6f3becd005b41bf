using Game;

namespace LightNet;

/// <summary>Buffers for outgoing frames, lent to clients and used again.</summary>
public static class BinaryWriterCache
{
    /// <summary>A frame under construction.</summary>
    public sealed class Writer
    {
        public byte[] data = [];
        public int Length;
    }

    const int Step = 1000, c_WarnAbove = 64;

    static readonly Queue<Writer> s_Idle = new();

    public static int UsingCount { get; private set; }

    /// <summary>An empty writer for at least so many bytes. It must be released.</summary>
    public static Writer Acquire(int size)
    {
        Writer? writer;
        lock (s_Idle)
        {
            if (++UsingCount > c_WarnAbove) Debugger.LogWarning("Possible memory leak in BinaryWriterCache");
            if (!s_Idle.TryDequeue(out writer)) writer = new Writer();
        }
        if (writer.data.Length < size) writer.data = new byte[RoundCount(size)];
        writer.Length = 0;
        return writer;
    }

    public static void Release(Writer? writer)
    {
        if (writer == null) return;
        lock (s_Idle)
        {
            UsingCount--;
            s_Idle.Enqueue(writer);
        }
    }

    public static int RoundCount(int size) => (size + Step - 1) / Step * Step;
}
