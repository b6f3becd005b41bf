/*
 * Copies unmanaged values to and from byte arrays in their memory layout, including padding and
 * the machine's byte order, so the reader needs the same layout as the writer. Results are copies
 * that share no memory with the input.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>Plain records as the bytes that they are in memory.</summary>
public static class StructSerialize
{
    public static byte[] RawSerialize<T>(T anything) where T : unmanaged => RawSerializeArray([anything]);
    public static byte[] RawSerializeArray<T>(T[] anythingArray) where T : unmanaged => MemoryMarshal.AsBytes<T>(anythingArray).ToArray();

    public static T RawDeserialize<T>(byte[] rawData, int position) where T : unmanaged
    {
        int size = Unsafe.SizeOf<T>(), left = rawData.Length - position;
        // Surplus bytes are fine: 10 bytes read from position 4 leave 6, enough for an int but not
        // for a long.
        if (left < size)
            throw new ArgumentException($"Not enough data to fill struct. Array length from position: {left}, Struct length: {size}");
        return MemoryMarshal.Read<T>(rawData.AsSpan(position));
    }

    public static T[] RawDeserializeArray<T>(byte[] rawArrayData, int position, int item_count) where T : unmanaged
    {
        // Computed as long because an int could overflow: 16 bytes times 200,000,000 is 3.2
        // billion. Once the check has passed, the cast to int below loses nothing.
        long size = (long)Unsafe.SizeOf<T>() * item_count;
        int left = rawArrayData.Length - position;
        if (left < size)
            throw new ArgumentException($"Not enough data to fill struct array. Array length from position: {left}, Struct array length: {size}");
        return MemoryMarshal.Cast<byte, T>(rawArrayData.AsSpan(position, (int)size)).ToArray();
    }
}
