/*
 * Checks the tables held in the fields of LocalResources by reflection and yields each fault as a
 * line of text. Both entry points first gather the ids of every table, keyed by field name, then
 * test each row's fields against them by their attributes. The check of all tables also looks for
 * repeated ids; the check of added rows does not.
 */
using System.Collections;
using System.Reflection;

namespace Game;

/// <summary>Finds what the loaded tables get wrong about each other: rows that share an id, ids and drawings that don't exist.</summary>
public static class TableCheck
{
    public static IEnumerable<string> Faults(Func<string, bool> hasDrawing)
    {
        Dictionary<string, HashSet<int>> ids = Ids([]);

        foreach ((string name, IEnumerable rows) in Tables())
        {
            HashSet<int> seen = [];
            foreach (object row in rows)
            {
                // Rows that aren't IdBased skip this test, but their fields are still checked. Ids
                // 4, 4, 4 give two messages.
                if (row is IdBased { Id: var id } && !seen.Add(id)) yield return $"{FileOf(name)}: {id} exists twice";
                foreach (string fault in Faults(row, ids, hasDrawing)) yield return $"{FileOf(name)} {(row as IdBased)?.Id}, {fault}";
            }
        }
    }

    /// <summary>What would be wrong with these rows once they stood in their tables.</summary>
    public static IEnumerable<string> FaultsOf(IReadOnlyList<IdBased> added)
    {
        // The added rows' ids count as present, so new rows may refer to one another.
        Dictionary<string, HashSet<int>> ids = Ids(added);
        return added.SelectMany(row => Faults(row, ids, Sprites.Has));
    }

    /// <summary>
    /// An added row joins the tables whose row type, the list's generic argument, it is an instance
    /// of. Tables without IdBased rows get an empty set.
    /// </summary>
    static Dictionary<string, HashSet<int>> Ids(IReadOnlyList<IdBased> added) => Tables().ToDictionary(static table => table.Name, table =>
        table.Rows.OfType<IdBased>().Concat(added.Where(table.Rows.GetType().GenericTypeArguments[0].IsInstanceOfType))
            .Select(static row => row.Id).ToHashSet());

    static IEnumerable<(string Name, IEnumerable Rows)> Tables() => typeof(LocalResources).GetFields()
        .Where(static field => field.FieldType.IsGenericType)
        .Select(static field => (field.Name, (IEnumerable)field.GetValue(null)!));

    /// <summary>Many tables have another name in the code than in the folder.</summary>
    static string FileOf(string table) => typeof(LocalResources).GetField(table)?.GetCustomAttribute<TableAttribute>()?.Source.m_Name ?? table;

    /// <summary>
    /// An empty string or an id of 0 means no reference and passes. The table a RowOf names must be
    /// a key of the ids, or the lookup throws.
    /// </summary>
    static IEnumerable<string> Faults(object row, Dictionary<string, HashSet<int>> ids, Func<string, bool> hasDrawing)
    {
        foreach (FieldInfo field in MemberMap.Of(row.GetType()).Fields)
        {
            if (field.GetCustomAttribute<DrawingAttribute>() != null)
            {
                foreach (string drawing in Values<string>(field, row))
                    if (drawing.Length > 0 && !hasDrawing(drawing)) yield return $"{field.Name}: there is no drawing {drawing}";
            }
            else if (field.GetCustomAttribute<TemplateAttribute>() != null)
            {
                foreach (string template in Values<string>(field, row))
                    if (template.Length > 0 && !Templates.Has(template)) yield return $"{field.Name}: there is no template {template}";
            }
            else if (field.GetCustomAttribute<RowOfAttribute>() is { } reference)
            {
                foreach (int id in Values<int>(field, row))
                    if (id != 0 && !ids[reference.Table].Contains(id)) yield return $"{field.Name}: there is no {id} in {FileOf(reference.Table)}";
            }
        }
    }

    /// <summary>
    /// Lets single values and arrays be checked alike; null or another type yields nothing, so such
    /// a field passes unchecked.
    /// </summary>
    static IEnumerable<T> Values<T>(FieldInfo field, object row) => field.GetValue(row) switch
    {
        T value => [value],
        T[] values => values,
        _ => [],
    };
}
