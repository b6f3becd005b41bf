namespace Game;

/// <summary>The config maker's input tables. Each is read when it is needed, so that a row can be mended without a new start.</summary>
public class GenerateTable : Component
{
    public DynamicTextAsset m_HeadBox_Input, m_Bubble_Input, m_HeadIcon_Input, m_HangWidget_Input, m_Skins_Input, m_Bodys_Input, m_Decorations_Input;

    /// <summary>The rows with the lines that they stand on. Throws a <see cref="FormatException"/> that names the line of the first wrong one.</summary>
    public static List<(int Line, T Row)> Read<T>(DynamicTextAsset input) where T : IdBased, new()
    {
        const int Header = 1;
        string[] lines = (input.text ?? throw new FormatException($"找不到{input.m_Name}")).ReplaceLineEndings("\n").Split('\n');
        List<(int Line, T Row)> rows = [];
        for (int line = Header + 1; line < lines.Length; line++)
            AtLine(input, line + 1, () =>
            {
                if (CSVReader.ReadRow<T>(lines[Header], lines[line]) is { } row) rows.Add((line + 1, row));
            });
        return rows;
    }

    /// <summary>What is found wrong in there is said to be wrong on this line.</summary>
    public static void AtLine(DynamicTextAsset input, int line, Action work)
    {
        try { work(); }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new FormatException($"{Path.GetFileName(input.m_Name)} 第{line}行：{error.Message}", error);
        }
    }
}
