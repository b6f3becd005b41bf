using System.Text;

namespace Game;

/// <summary>The servers' text tables: lines in the encoding GBK, each of which begins with its id.</summary>
public static class CSVFileHelper
{
    /// <summary>What it can't read or write is a fault, and not a question mark.</summary>
    static readonly Encoding s_Gbk = CodePagesEncodingProvider.Instance.GetEncoding("GBK", EncoderFallback.ExceptionFallback,
        DecoderFallback.ExceptionFallback)!;

    public static string OpenCSV(string fullPath)
    {
        try { return s_Gbk.GetString(File.ReadAllBytes(fullPath)); }
        catch (DecoderFallbackException error) { throw new FormatException($"{Path.GetFileName(fullPath)} 不是GBK文本", error); }
    }

    /// <summary>The lines by their ids. Those without a comma are notes: they keep their places, under keys below 0.</summary>
    public static OrderedDictionary<int, string> OpenCSV(string fullPath, out List<string> titles, int titleLine)
    {
        string[] lines = OpenCSV(fullPath).ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        titles = [.. lines.Take(titleLine)];
        OrderedDictionary<int, string> entries = [];
        foreach ((int index, string line) in lines.Index().Skip(titleLine))
            if (!line.Contains(',')) entries[int.MinValue + index] = line;
            else if (int.TryParse(line.AsSpan(0, line.IndexOf(',')), out int id)) entries[id] = line;
            else throw new FormatException($"{Path.GetFileName(fullPath)} 第{index + 1}行：ID不是整数");
        return entries;
    }

    static byte[] Encode(OrderedDictionary<int, string> dic, List<string> titles)
    {
        try { return s_Gbk.GetBytes(string.Concat(titles.Concat(dic.Values).Select(static line => line + "\r\n"))); }
        catch (EncoderFallbackException error) { throw new FormatException("名字里有GBK写不了的字", error); }
    }

    /// <summary>The file is written when <paramref name="run"/> is saved, with its other tables or not at all.</summary>
    public static void SaveCSV(OrderedDictionary<int, string> dic, List<string> titles, string fullPath, ExcelManager run) =>
        run.Attach(fullPath, Encode(dic, titles));
}
