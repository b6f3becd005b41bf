namespace Game;

/// <summary>
/// The checksum of a frame: the standard CRC-32 of its body and of one more byte, which tells the frame's place
/// among those sent. The servers share the table that turns the place into that byte.
/// </summary>
public static class CRC
{
    static readonly byte[] g_encrypt_code = new byte[256];
    static readonly uint[] table = new uint[256];

    static CRC()
    {
        for (int i = 0; i < 256; i++)
        {
            g_encrypt_code[i] = (byte)(i * 167 + 89);
            uint entry = (uint)i;
            for (int bit = 0; bit < 8; bit++) entry = (entry & 1) != 0 ? entry >> 1 ^ 0xEDB88320 : entry >> 1;
            table[i] = entry;
        }
    }

    public static uint crc32(byte[] input, int len, bool have_append, byte append)
    {
        uint crc = 0xFFFFFFFF;
        foreach (byte value in input.AsSpan(0, Math.Max(len, 0))) crc = Next(crc, value);
        if (have_append) crc = Next(crc, g_encrypt_code[append]);
        return ~crc;
    }

    static uint Next(uint crc, byte value) => table[(byte)(crc ^ value)] ^ crc >> 8;
}
