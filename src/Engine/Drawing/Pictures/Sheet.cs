/*
 * Draws encoded images into one new picture, two to a row, and takes the height of every cell from
 * the first image's proportions.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Pictures of one shape side by side, each under its caption, so that they can be judged together.</summary>
public static class Sheet
{
    const int c_Columns = 2, c_CellWidth = 960, c_CaptionHeight = 32, c_Gap = 8;

    public static Picture Of(IReadOnlyList<(string Caption, byte[] File)> pictures)
    {
        SKImageInfo first = SKBitmap.DecodeBounds(pictures[0].File);
        // Rounds the rows up: three pictures give (3 + 1) / 2 = 2. A first image of 1920 by 1080
        // gives a height of 540.
        int height = c_CellWidth * first.Height / first.Width, rows = (pictures.Count + c_Columns - 1) / c_Columns;
        // The last column has no gap after it, so the width is 2 * 968 - 8 = 1928.
        Picture sheet = new(c_Columns * (c_CellWidth + c_Gap) - c_Gap, rows * (c_CaptionHeight + height));
        Pictures.Draw(sheet, canvas =>
        {
            using SKFont font = new(Fonts.Regular.Typeface, 22);
            using SKPaint white = new() { Color = SKColors.White };
            canvas.Clear(SKColors.Black);
            for (int i = 0; i < pictures.Count; i++)
            {
                int left = i % c_Columns * (c_CellWidth + c_Gap), top = i / c_Columns * (c_CaptionHeight + height) + c_CaptionHeight;
                using SKImage image = SKImage.FromEncodedData(pictures[i].File);
                canvas.DrawText(pictures[i].Caption, left + c_Gap, top - c_Gap, SKTextAlign.Left, font, white);
                // Fills the cell whatever the image's own proportions, so one of another shape is
                // stretched.
                canvas.DrawImage(image, SKRect.Create(left, top, c_CellWidth, height), new SKSamplingOptions(SKFilterMode.Linear));
            }
        });
        return sheet;
    }
}
