namespace LightNet;

/// <summary>Received bytes that wait for the rest of their frame. Each call is thread-safe.</summary>
public sealed class CycleBuffer(int capacity)
{
    const int c_CompactAbove = 1024;

    readonly Lock m_Lock = new();
    byte[] buf = new byte[capacity];
    int readIndex, writeSize;

    /// <summary>For a buffer that only one thread uses.</summary>
    public ReadOnlySpan<byte> Waiting => buf.AsSpan(readIndex, writeSize - readIndex);

    public int GetEmptyLength() => buf.Length - writeSize;

    public int GetBufferLength()
    {
        lock (m_Lock) return writeSize - readIndex;
    }

    public void WriteBytes(ReadOnlySpan<byte> bytes)
    {
        lock (m_Lock)
        {
            if (bytes.Length > GetEmptyLength()) IncreaseBuffer(bytes.Length - GetEmptyLength());
            bytes.CopyTo(buf.AsSpan(writeSize));
            writeSize += bytes.Length;
        }
    }

    /// <summary>Copies what is there, up to the length of <paramref name="bytes"/>, and leaves it in the buffer.</summary>
    public bool AccessBytes(Span<byte> bytes)
    {
        lock (m_Lock)
        {
            if (bytes.IsEmpty) return false;
            buf.AsSpan(readIndex, Math.Min(bytes.Length, writeSize - readIndex)).CopyTo(bytes);
            return true;
        }
    }

    public bool ReadBytes(Span<byte> bytes)
    {
        lock (m_Lock) return AccessBytes(bytes) && SkipBytes(bytes.Length);
    }

    public bool SkipBytes(int length)
    {
        lock (m_Lock)
        {
            if (length < 1) return false;
            readIndex += Math.Min(length, writeSize - readIndex);
            return true;
        }
    }

    public void ResetBuffer()
    {
        lock (m_Lock) readIndex = writeSize = 0;
    }

    /// <summary>Moves the waiting bytes to the front once enough before them is used up.</summary>
    public void CompactBuffer()
    {
        lock (m_Lock)
        {
            if (readIndex <= c_CompactAbove) return;
            buf.AsSpan(readIndex, writeSize - readIndex).CopyTo(buf);
            writeSize -= readIndex;
            readIndex = 0;
        }
    }

    void IncreaseBuffer(int increaseSize) => Array.Resize(ref buf, buf.Length + increaseSize + buf.Length * 20 / 100);
}
