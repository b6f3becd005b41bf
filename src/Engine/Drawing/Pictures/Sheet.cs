using SkiaSharp;

namespace Engine;

/// <summary>Pictures of one shape side by side, each under its caption, so that they can be judged together.</summary>
public static class Sheet
{
    const int Columns = 2, CellWidth = 960, CaptionHeight = 32, Gap = 8;

    public static Picture Of(IReadOnlyList<(string Caption, byte[] File)> pictures)
    {
        SKImageInfo first = SKBitmap.DecodeBounds(pictures[0].File);
        int height = CellWidth * first.Height / first.Width, rows = (pictures.Count + Columns - 1) / Columns;
        Picture sheet = new(Columns * (CellWidth + Gap) - Gap, rows * (CaptionHeight + height));
        Pictures.Draw(sheet, canvas =>
        {
            using SKFont font = new(Fonts.Regular.Typeface, 22);
            using SKPaint white = new() { Color = SKColors.White };
            canvas.Clear(SKColors.Black);
            for (int i = 0; i < pictures.Count; i++)
            {
                int left = i % Columns * (CellWidth + Gap), top = i / Columns * (CaptionHeight + height) + CaptionHeight;
                using SKImage image = SKImage.FromEncodedData(pictures[i].File);
                canvas.DrawText(pictures[i].Caption, left + Gap, top - Gap, SKTextAlign.Left, font, white);
                canvas.DrawImage(image, SKRect.Create(left, top, CellWidth, height), new SKSamplingOptions(SKFilterMode.Linear));
            }
        });
        return sheet;
    }
}
