using System.Buffers.Binary;
using System.Text;

namespace LightNet;

/// <summary>Writes the fields of a record one after another, little-endian. A body that does not fit throws.</summary>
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

    public void Write(bool value) => Take(1)[0] = value ? (byte)1 : (byte)0;
    public void Write(byte value) => Take(1)[0] = value;
    public void Write(sbyte value) => Take(1)[0] = (byte)value;
    public void Write(short value) => BinaryPrimitives.WriteInt16LittleEndian(Take(2), value);
    public void Write(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);
    public void Write(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);
    public void Write(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Take(4), value);
    public void Write(long value) => BinaryPrimitives.WriteInt64LittleEndian(Take(8), value);
    public void Write(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Take(8), value);
    public void Write(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);
    public void Write(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Take(8), value);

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
