/*
 * Checks QuickLZ in both directions: against packets written by hand, by a round trip, and with
 * damaged input, which Decompress must answer with null or a bounded result but never an
 * exception. The short head is a flag byte, the packed size including the head, and the unpacked
 * size.
 */
using System.Text;
using Game;

namespace Tests;

/// <summary>
/// A control word such as 08000080 is 0x80000008: bit 3 marks the fourth item as a reference, and
/// the top bit ends the word.
/// </summary>
public class QuickLZTests
{
    const int c_Limit = 1 << 20;

    static byte[] Hex(string text) => Convert.FromHexString(text.Replace(" ", ""));

    /// <summary>Made by hand: "abc", a reference in each of its forms that goes three back, and eleven plain bytes.</summary>
    [Theory]
    [InlineData("0C", 3)]
    [InlineData("0D00", 3)]
    [InlineData("CE00", 6)]
    [InlineData("CF0100", 21)]
    [InlineData("039E0100", 63)]
    public void Every_form_of_reference_is_read(string reference, int length)
    {
        byte[] body = Hex($"08000080 616263 {reference} 3031323334353637383921");
        // For example CF0100 is 0x1CF = 463: 463 >> 7 = 3 back, and (463 >> 2 & 31) + 2 = 21 long.
        // The unpacked size adds 14 for "abc" and the eleven plain bytes.
        byte[] packed = [0x4D, (byte)(3 + body.Length), (byte)(14 + length), .. body];
        Assert.Equal(string.Concat(Enumerable.Repeat("abc", 1 + length / 3)) + "0123456789!", Encoding.ASCII.GetString(QuickLZ.Decompress(packed, c_Limit)!));
    }

    [Theory]
    [InlineData("abcabcabcabcabcabcabcabc0123456789!", "4D 18 23 08000080 616263 CF0100 3031323334353637383921")]
    [InlineData("abc", "4C 06 03 616263")]
    public void It_writes_what_the_format_says(string text, string packed) => Assert.Equal(Hex(packed), QuickLZ.Compress(Encoding.ASCII.GetBytes(text)));

    [Theory]
    [InlineData(0, 1)]
    [InlineData(215, 2)]
    [InlineData(216, 2)]
    [InlineData(55_120, 1)]
    [InlineData(55_120, 256)]
    [InlineData(300_000, 3)]
    [InlineData(300_000, 40)]
    public void What_is_compressed_comes_back(int size, int variety)
    {
        Random random = new(size);
        byte[] data = [.. Enumerable.Range(0, size).Select(_ => (byte)random.Next(variety))];
        byte[] packed = QuickLZ.Compress(data);
        Assert.Equal(data, QuickLZ.Decompress(packed, c_Limit));
        // Two or three different values must at least halve; noise may grow by no more than the
        // long head of nine bytes.
        Assert.InRange(packed.Length, 3, variety <= 3 && size > 1000 ? size / 2 : size + 9);
    }

    /// <summary>
    /// Among these are sizes cut off or beyond the limit, references reaching before the start,
    /// zero back or past the promised size, and a control word without its end bit.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("4F 09000000")]
    [InlineData("4F 0D000000 FFFFFF7F 00000080")]
    [InlineData("45 09 04 00000080 6162")]
    [InlineData("4D 09 04 00000080 6162")]
    [InlineData("4D 09 04 02000080 61 0C")]
    [InlineData("4D 09 04 02000080 61 00")]
    [InlineData("4D 0B 04 08000080 616263 0C")]
    [InlineData("4D 08 01 00000000 61")]
    [InlineData("4C 05 03 6162")]
    public void Damaged_data_is_refused(string packed) => Assert.Null(QuickLZ.Decompress(Hex(packed), c_Limit));

    [Fact]
    public void No_change_of_a_byte_makes_it_throw_or_pass_the_limit()
    {
        Random random = new(1);
        byte[] packed = QuickLZ.Compress([.. Enumerable.Range(0, 2000).Select(_ => (byte)random.Next(3))]);
        for (int at = 0; at < packed.Length; at++)
        {
            byte[] damaged = [.. packed];
            // The mask is 1 to 255 and never 0, so the byte really changes.
            damaged[at] ^= (byte)(1 + random.Next(255));
            // Wrong output is acceptable here. The limit equals the true size, so a larger claim
            // has to be refused.
            Assert.InRange(QuickLZ.Decompress(damaged, 2000)?.Length ?? 0, 0, 2000);
        }
    }
}
