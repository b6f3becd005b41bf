using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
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

    public bool ReadBoolean(int at) => m_Data[at] != 0;

    // Left to the compiler it is a call for each number, and reading a record takes twice as long.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T Read<T>(int at) where T : unmanaged, INumberBase<T>
    {
        T number = MemoryMarshal.Read<T>(m_Data.AsSpan(at));
        if (T.IsFinite(number)) return number;
        // It would spread through every sum that it meets.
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
        int count = countInByte ? Read<byte>(Claim(1)) : Read<ushort>(Claim(2));
        if (count * leastSize > m_End - m_At) Fail("The body ends too soon");
        return count == 0 || Fault != null ? [] : new T[count];
    }
}
