using System.Reflection;

namespace Game;

/// <summary>A table as its text has it. Rows are put in and taken out by id; all other rows, notes and unknown columns stay as they are.</summary>
sealed class Sheet
{
    readonly string[] m_Titles;
    readonly List<string> m_Columns;
    readonly List<List<string>> m_Rows;

    /// <summary>Throws a <see cref="FormatException"/> where the text is no table with ids.</summary>
    public Sheet(string text, int startline)
    {
        string?[,] grid = CSVReader.SplitCsvGrid(text, startline);
        m_Titles = text.Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries)[..startline];
        m_Columns = Line(startline);
        m_Rows = [.. Enumerable.Range(startline + 1, grid.GetLength(1) - startline - 1).Select(Line)];
        if (!m_Columns.Contains(nameof(IdBased.Id))) throw new FormatException("The table has no column Id.");

        List<string> Line(int line) => [.. Enumerable.Range(0, grid.GetLength(0)).Select(column => grid[column, line] ?? "")];
    }

    public void Put(IdBased row)
    {
        object fresh = Activator.CreateInstance(row.GetType())!;
        List<string>? cells = m_Rows.Find(IsOf(row.Id));
        if (cells == null) m_Rows.Add(cells = [.. m_Columns.Select(static _ => "")]);
        foreach (FieldInfo field in row.GetType().GetFields())
        {
            string cell = CSVWriter.Cell(field, row), usual = CSVWriter.Cell(field, fresh);
            if (!m_Columns.Contains(field.Name) && cell != usual)
            {
                // An empty cell would not give every kind of field its usual value.
                m_Columns.Add(field.Name);
                foreach (List<string> other in m_Rows) other.Add(usual);
            }
            if (m_Columns.IndexOf(field.Name) is >= 0 and int column) cells[column] = cell;
        }
    }

    public bool Has(int id) => m_Rows.Exists(IsOf(id));
    public void Delete(int id) => m_Rows.RemoveAll(IsOf(id));

    public override string ToString() =>
        string.Concat(m_Titles.Concat(m_Rows.Prepend(m_Columns).Select(static cells => string.Join(',', cells.Select(CSVWriter.Quoted))))
            .Select(static line => line + "\n"));

    Predicate<List<string>> IsOf(int id)
    {
        int column = m_Columns.IndexOf(nameof(IdBased.Id));
        return cells => int.TryParse(cells[column], out int own) && own == id;
    }
}
