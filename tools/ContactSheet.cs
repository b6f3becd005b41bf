using SkiaSharp;
using Svg.Skia;

namespace Tools;

/// <summary>Puts all drawings of a folder beside each other, one picture a folder, so that they can be judged as a family.</summary>
static class ContactSheet
{
    const string Source = "content/art", Target = "artifacts/sheets";
    const int Cell = 160, Gap = 16, Columns = 10;

    public static void Draw()
    {
        Directory.CreateDirectory(Target);
        foreach (string folder in Directory.EnumerateDirectories(Source))
        {
            string[] drawings = [.. Directory.EnumerateFiles(folder, "*.svg").Order()];
            int rows = (drawings.Length + Columns - 1) / Columns;
            using SKSurface sheet = SKSurface.Create(new SKImageInfo(Columns * (Cell + Gap) + Gap, rows * (Cell + Gap) + Gap));
            sheet.Canvas.Clear(new SKColor(0x8F, 0xC4, 0xE6));
            for (int i = 0; i < drawings.Length; i++) Add(sheet.Canvas, drawings[i], Gap + i % Columns * (Cell + Gap), Gap + i / Columns * (Cell + Gap));
            string file = $"{Target}/{Path.GetFileName(folder)}.png";
            using SKImage image = sheet.Snapshot();
            using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(file, data.ToArray());
            Console.WriteLine($"{file}: {drawings.Length} drawings");
        }
    }

    static void Add(SKCanvas canvas, string drawing, int x, int y)
    {
        using SKSvg svg = new();
        if (svg.Load(drawing) is not { } picture) { Console.Error.WriteLine($"{drawing} can't be read."); return; }
        SKRect size = picture.CullRect;
        float scale = Cell / Math.Max(size.Width, size.Height);
        canvas.Save();
        canvas.Translate(x + (Cell - size.Width * scale) / 2, y + (Cell - size.Height * scale) / 2);
        canvas.Scale(scale);
        canvas.ClipRect(SKRect.Create(size.Width, size.Height));
        canvas.DrawPicture(picture);
        canvas.Restore();
    }
}
