using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace LightNet;

/// <summary>Writes the fields of a record one after another, little-endian as all machines that run the game. A body that does not fit throws.</summary>
sealed class BodyWriter
{
    public readonly byte[] Data = new byte[65536];
    public int Length;

    Span<byte> Take(int count)
    {
        Span<byte> taken = Data.AsSpan(Length, count);
        Length += count;
        return taken;
    }

    public void Write<T>(T value) where T : unmanaged => MemoryMarshal.Write(Take(Unsafe.SizeOf<T>()), value);

    public void WriteCount(int count, bool inByte)
    {
        if (inByte) Write(checked((byte)count));
        else Write(checked((ushort)count));
    }

    public void Write(string value)
    {
        Length += Encoding.UTF8.GetBytes(value, Data.AsSpan(Length));
        Write((byte)0);
    }

    public void WriteFixed(string value, int size)
    {
        byte[] text = Encoding.UTF8.GetBytes(value);
        Array.Resize(ref text, size);
        text.CopyTo(Take(size));
    }
}
