/*
 * Renders the SVG files that lie directly in each subfolder of content/art onto one PNG grid in
 * artifacts/sheets. Draw sizes the sheet by the number of drawings and gives Add the upper left
 * corner of each cell. Add then fits one drawing into that cell. Paths are relative to the working
 * directory.
 */
using SkiaSharp;
using Svg.Skia;

namespace Tools;

/// <summary>Puts all drawings of a folder beside each other, one picture a folder, so that they can be judged as a family.</summary>
static class ContactSheet
{
    const string c_Source = "content/art", c_Target = "artifacts/sheets";
    const int c_Cell = 160, c_Gap = 16, c_Columns = 10;

    public static void Draw()
    {
        Directory.CreateDirectory(c_Target);
        foreach (string folder in Directory.EnumerateDirectories(c_Source))
        {
            string[] drawings = [.. Directory.EnumerateFiles(folder, "*.svg").Order()];
            // Rounds up, so 23 drawings give (23 + 9) / 10 = 3 rows. An empty folder gives 0 rows
            // and a sheet that is only one gap high.
            int rows = (drawings.Length + c_Columns - 1) / c_Columns;
            using SKSurface sheet = SKSurface.Create(new SKImageInfo(c_Columns * (c_Cell + c_Gap) + c_Gap, rows * (c_Cell + c_Gap) + c_Gap));
            sheet.Canvas.Clear(new SKColor(0x8F, 0xC4, 0xE6));
            for (int i = 0; i < drawings.Length; i++)
                Add(sheet.Canvas, drawings[i], c_Gap + i % c_Columns * (c_Cell + c_Gap), c_Gap + i / c_Columns * (c_Cell + c_Gap));
            string file = $"{c_Target}/{Path.GetFileName(folder)}.png";
            using SKImage image = sheet.Snapshot();
            using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(file, data.ToArray());
            Console.WriteLine($"{file}: {drawings.Length} drawings");
        }
    }

    static void Add(SKCanvas canvas, string drawing, int x, int y)
    {
        using SKSvg svg = new();
        // The cell stays empty, but the drawing still counts in the number that Draw prints.
        if (svg.Load(drawing) is not { } picture) { Console.Error.WriteLine($"{drawing} can't be read."); return; }
        SKRect size = picture.CullRect;
        // The longer side fills the cell: 320 by 160 is scaled by 0.5 and moved down by 40.
        float scale = c_Cell / Math.Max(size.Width, size.Height);
        canvas.Save();
        canvas.Translate(x + (c_Cell - size.Width * scale) / 2, y + (c_Cell - size.Height * scale) / 2);
        canvas.Scale(scale);
        canvas.ClipRect(SKRect.Create(size.Width, size.Height));
        canvas.DrawPicture(picture);
        canvas.Restore();
    }
}
