using System.Buffers.Binary;

namespace Game;

/// <summary>
/// The QuickLZ format at level 3, without streaming. After a header with both sizes come groups: a word of 31 flags below a marking bit,
/// and for each flag a plain byte (0) or a reference to bytes that came before (1).
/// </summary>
public static class QuickLZ
{
    const byte c_Compressed = 1, c_LongHeader = 2, c_Level3 = 3 << 2, c_LevelAndStreaming = 0x3C, c_AlwaysSet = 0x40;
    const int c_ShortHeaderSize = 3, c_LongHeaderSize = 9, c_LongHeaderFrom = 216, c_SmallestBody = 9;
    const int c_FlagsAWord = 31, c_ShortestMatch = 3, c_LongestMatch = 255, c_Nearest = 3, c_Farthest = 131_070;

    /// <summary>Readers copy four bytes at a time: no reference begins in the last ten bytes, or reaches into the last four.</summary>
    const int c_NoMatchBegins = 10, c_PlainEnd = 4;
    const int c_HashBits = 14, c_MostTries = 16;
    const uint c_Mark = 1u << c_FlagsAWord;

    public static byte[] Compress(ReadOnlySpan<byte> data)
    {
        int header = data.Length < c_LongHeaderFrom ? c_ShortHeaderSize : c_LongHeaderSize;
        var packed = new byte[header + data.Length + (data.Length / c_FlagsAWord + 1) * sizeof(uint) + c_SmallestBody];
        int body = Math.Max(Pack(data, packed.AsSpan(header)), c_SmallestBody);
        bool shrinks = body < data.Length;
        if (!shrinks) data.CopyTo(packed.AsSpan(header));
        Array.Resize(ref packed, header + (shrinks ? body : data.Length));

        packed[0] = (byte)(c_AlwaysSet | c_Level3 | (shrinks ? c_Compressed : 0) | (header == c_LongHeaderSize ? c_LongHeader : 0));
        if (header == c_ShortHeaderSize) (packed[1], packed[2]) = ((byte)packed.Length, (byte)data.Length);
        else
        {
            BinaryPrimitives.WriteInt32LittleEndian(packed.AsSpan(1), packed.Length);
            BinaryPrimitives.WriteInt32LittleEndian(packed.AsSpan(5), data.Length);
        }
        return packed;
    }

    /// <summary>Null for data that is damaged, of another level, or would be longer than <paramref name="limit"/>.</summary>
    public static byte[]? Decompress(ReadOnlySpan<byte> packed, int limit)
    {
        if (packed.IsEmpty || (packed[0] & c_LevelAndStreaming) != c_Level3) return null;
        (int header, int width) = (packed[0] & c_LongHeader) != 0 ? (c_LongHeaderSize, 4) : (c_ShortHeaderSize, 1);
        if (packed.Length < header) return null;
        (uint total, uint size) = (Read(packed.Slice(1, width)), Read(packed.Slice(1 + width, width)));
        if (total < header || total > packed.Length || size > limit) return null;
        ReadOnlySpan<byte> body = packed[header..(int)total];
        if ((packed[0] & c_Compressed) == 0) return body.Length == size ? body.ToArray() : null;
        var data = new byte[size];
        return Unpack(body, data) ? data : null;
    }

    static int Pack(ReadOnlySpan<byte> data, Span<byte> packed)
    {
        // For each hash of three bytes the last place that had it, and for each place the one before; both count from 1.
        (int[] latest, int[] earlier) = (new int[1 << c_HashBits], new int[data.Length]);
        int end = 0;
        for (int at = 0; at < data.Length;)
        {
            (int word, uint flags) = (end, c_Mark);
            end += sizeof(uint);
            for (int flag = 0; flag < c_FlagsAWord && at < data.Length; flag++)
            {
                (int length, int offset) = at < data.Length - c_NoMatchBegins ? FindMatch(data, at, latest[Hash(data, at)], earlier) : default;
                if (length < c_ShortestMatch) (length, packed[end++]) = (1, data[at]);
                else
                {
                    flags |= 1u << flag;
                    (int code, int bytes) = Encode(length, offset);
                    for (int i = 0; i < bytes; i++) packed[end++] = (byte)(code >> 8 * i);
                }
                for (int until = at + length; at < until; at++)
                    if (at < data.Length - c_NoMatchBegins) (earlier[at], latest[Hash(data, at)]) = (latest[Hash(data, at)], at + 1);
            }
            BinaryPrimitives.WriteUInt32LittleEndian(packed[word..], flags);
        }
        return end;
    }

    static int Hash(ReadOnlySpan<byte> data, int at) => (int)((uint)(data[at] | data[at + 1] << 8 | data[at + 2] << 16) * 2654435761 >> 32 - c_HashBits);

    static (int Length, int Offset) FindMatch(ReadOnlySpan<byte> data, int at, int candidate, int[] earlier)
    {
        ReadOnlySpan<byte> ahead = data.Slice(at, Math.Min(c_LongestMatch, data.Length - c_PlainEnd - at));
        (int Length, int Offset) best = default;
        for (int tries = 0; candidate > 0 && tries < c_MostTries && best.Length < ahead.Length; candidate = earlier[candidate - 1], tries++)
        {
            int offset = at - (candidate - 1);
            if (offset > c_Farthest) break;
            if (offset >= c_Nearest && ahead.CommonPrefixLength(data[(at - offset)..]) is var length && length > best.Length) best = (length, offset);
        }
        return best;
    }

    /// <summary>The lowest bits tell which of the five forms a reference has.</summary>
    static (int Code, int Bytes) Encode(int length, int offset) => (length, offset) switch
    {
        (3, < 1 << 6) => (offset << 2, 1),
        (3, < 1 << 14) => (offset << 2 | 1, 2),
        ( <= 18, < 1 << 10) => (offset << 6 | length - 3 << 2 | 2, 2),
        ( <= 33, _) => (offset << 7 | length - 2 << 2 | 3, 3),
        _ => (offset << 15 | length - 3 << 7 | 3, 4),
    };

    static (uint Length, uint Offset, int Bytes) Decode(uint code) => (code & 3) switch
    {
        0 => (3, (code & 0xFF) >> 2, 1),
        1 => (3, (code & 0xFFFF) >> 2, 2),
        2 => ((code >> 2 & 15) + 3, (code & 0xFFFF) >> 6, 2),
        _ when (code & 0x7F) != 3 => ((code >> 2 & 31) + 2, code >> 7 & 0x1FFFF, 3),
        _ => ((code >> 7 & 0xFF) + 3, code >> 15, 4),
    };

    static bool Unpack(ReadOnlySpan<byte> packed, Span<byte> data)
    {
        uint flags = 1;
        for (int at = 0; at < data.Length; flags >>= 1)
        {
            if (flags == 1)
            {
                if (packed.Length < sizeof(uint) || (flags = Read(packed)) < c_Mark) return false;
                packed = packed[sizeof(uint)..];
            }
            if (packed.IsEmpty) return false;
            if ((flags & 1) == 0)
            {
                data[at++] = packed[0];
                packed = packed[1..];
                continue;
            }
            (uint length, uint offset, int bytes) = Decode(Read(packed));
            if (bytes > packed.Length || offset == 0 || offset > at || length > data.Length - at) return false;
            // Byte by byte, since a reference may reach into what it writes.
            for (int until = at + (int)length; at < until; at++) data[at] = data[at - (int)offset];
            packed = packed[bytes..];
        }
        return true;
    }

    /// <summary>Up to four bytes, the lowest first.</summary>
    static uint Read(ReadOnlySpan<byte> bytes)
    {
        uint value = 0;
        for (int i = 0; i < Math.Min(bytes.Length, sizeof(uint)); i++) value |= (uint)bytes[i] << 8 * i;
        return value;
    }
}
