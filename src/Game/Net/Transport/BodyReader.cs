using System.Buffers.Binary;
using System.Text;

namespace LightNet;

/// <summary>
/// Reads what <see cref="BodyWriter"/> writes, from bytes that nobody vouches for. What would lie behind the end reads as
/// zero and is a fault of the whole body; an array is only made when its elements can all be there.
/// </summary>
sealed class BodyReader
{
    static readonly byte[] s_Zeros = new byte[1024];

    byte[] m_Data = [];
    int m_At, m_End;

    public string? Fault { get; private set; }

    public void Begin(byte[] data, int start, int end)
    {
        (m_Data, Fault) = (data, null);
        (m_At, m_End) = (start, end);
    }

    /// <summary>Claims the next bytes for values of fixed size, which are then read by their places.</summary>
    public int Claim(int size)
    {
        int at = m_At;
        if (m_End - at < size) return Fail("The body ends too soon", size);
        m_At = at + size;
        return at;
    }

    int Fail(string fault, int size = 0)
    {
        Fault ??= fault;
        m_Data = size <= s_Zeros.Length ? s_Zeros : new byte[size];
        return m_At = m_End = 0;
    }

    ReadOnlySpan<byte> From(int at) => m_Data.AsSpan(at);

    public bool ReadBoolean(int at) => m_Data[at] != 0;
    public byte ReadByte(int at) => m_Data[at];
    public sbyte ReadSByte(int at) => (sbyte)m_Data[at];
    public short ReadInt16(int at) => BinaryPrimitives.ReadInt16LittleEndian(From(at));
    public ushort ReadUInt16(int at) => BinaryPrimitives.ReadUInt16LittleEndian(From(at));
    public int ReadInt32(int at) => BinaryPrimitives.ReadInt32LittleEndian(From(at));
    public uint ReadUInt32(int at) => BinaryPrimitives.ReadUInt32LittleEndian(From(at));
    public long ReadInt64(int at) => BinaryPrimitives.ReadInt64LittleEndian(From(at));
    public ulong ReadUInt64(int at) => BinaryPrimitives.ReadUInt64LittleEndian(From(at));
    public float ReadSingle(int at) => Finite(BinaryPrimitives.ReadSingleLittleEndian(From(at)));
    public double ReadDouble(int at) => Finite(BinaryPrimitives.ReadDoubleLittleEndian(From(at)));

    /// <summary>One that isn't would spread through every sum that it meets.</summary>
    T Finite<T>(T number) where T : struct, INumberBase<T>
    {
        if (T.IsFinite(number)) return number;
        Fault ??= "A number is not finite";
        return T.Zero;
    }

    public string ReadString()
    {
        int length = m_Data.AsSpan(m_At, m_End - m_At).IndexOf((byte)0);
        if (length >= 0) return Encoding.UTF8.GetString(m_Data, Claim(length + 1), length);
        Fail("String parse error");
        return "";
    }

    public string ReadFixedString(int size)
    {
        int at = Claim(size);
        return Encoding.UTF8.GetString(m_Data, at, size);
    }

    /// <summary>The array for the elements that follow, each of which takes at least so many bytes.</summary>
    public T[] ReadArray<T>(bool countInByte, int leastSize)
    {
        int count = countInByte ? ReadByte(Claim(1)) : ReadUInt16(Claim(2));
        if (count * leastSize > m_End - m_At) Fail("The body ends too soon");
        return count == 0 || Fault != null ? [] : new T[count];
    }
}
