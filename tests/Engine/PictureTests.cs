/*
 * Checks that decoding a JPEG turns it by the orientation in its Exif data. Six grey blocks, A to
 * F in two rows of three, are encoded, an Exif segment is put in, and the decoded blocks are read
 * back as letters. For orientations 5 to 8 the sides are swapped, giving three rows of two.
 */
using Engine;

namespace Tests;

public class PictureTests
{
    /// <summary>
    /// A multiple of the 8 by 8 squares JPEG works in, so the greys do not run into each other.
    /// </summary>
    const int c_Block = 16;

    [Theory]
    [InlineData(1, "ABC DEF")]
    [InlineData(2, "CBA FED")]
    [InlineData(3, "FED CBA")]
    [InlineData(4, "DEF ABC")]
    [InlineData(5, "AD BE CF")]
    [InlineData(6, "DA EB FC")]
    [InlineData(7, "FC EB DA")]
    [InlineData(8, "CF BE AD")]
    public void A_photo_is_upright_however_the_camera_was_held(byte orientation, string blocks)
    {
        Picture stored = new(3 * c_Block, 2 * c_Block);
        // The grey is 40 times column plus 3 times row: column 1 of row 1 gives 160, which is E.
        for (int i = 0; i < stored.Pixels.Length; i++)
            stored.Pixels[i] = 0xFF000000 | 0x010101 * (uint)(40 * (i % stored.Width / c_Block + i / stored.Width / c_Block * 3));
        // The segment goes behind the two bytes that open a JPEG. Its length of 34 counts its own
        // two bytes too and must follow any change to the data.
        byte[] file = Pictures.Jpeg(stored);
        Picture photo = Pictures.Decode([.. file[..2], 0xFF, 0xE1, 0, 34, .. "Exif\0\0MM\0*\0\0\0\b\0\u0001"u8,
            1, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0, .. file[2..]])!;
        Assert.Equal(blocks, string.Join(' ', Enumerable.Range(0, photo.Height / c_Block).Select(y =>
            string.Concat(Enumerable.Range(0, photo.Width / c_Block).Select(x => BlockAt(photo, x, y))))));
    }

    /// <summary>
    /// Takes the pixel in the middle of the block and rounds to the nearest 40, which forgives the
    /// loss of JPEG: 163 gives (163 + 20) / 40 = 4, so E.
    /// </summary>
    static char BlockAt(Picture photo, int x, int y) =>
        (char)('A' + ((photo.Pixels[(y * c_Block + c_Block / 2) * photo.Width + x * c_Block + c_Block / 2] & 255) + 20) / 40);
}
