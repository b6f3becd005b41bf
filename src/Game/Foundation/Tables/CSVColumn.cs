using System.Reflection;
using GameMessages;

namespace Game;

/// <summary>A column of a table and the field that it fills. Bound once, so that a row costs only its cells.</summary>
sealed class CSVColumn
{
    readonly FieldInfo m_Field;
    readonly Func<string, object?>? m_Parse;
    readonly bool m_KeepsDefault;
    readonly object? m_Empty;

    public readonly int Index;

    public CSVColumn(int index, FieldInfo field)
    {
        Index = index;
        m_Field = field;
        Type type = field.FieldType;
        m_Parse = field.GetCustomAttribute<CSVAttribute>() is { } attribute
            ? text => CSVReader.ParseTypeValue(type, attribute, text)
            : Values.Parser(type);
        if (m_Parse == null) LogUtility.LogWarning("Unknonw field type:" + type.Name);
        m_KeepsDefault = type == typeof(string) || type.IsPrimitive;
        if (type.IsArray) m_Empty = Array.CreateInstance(type.GetElementType()!, 0);
        else if (type.IsValueType) m_Empty = Activator.CreateInstance(type);
    }

    public void Set(object row, string cell) => m_Field.SetValue(row, m_Parse?.Invoke(cell));

    /// <summary>An empty cell leaves numbers, texts and flags as a new row has them, and clears everything else.</summary>
    public void SetEmpty(object row)
    {
        if (!m_KeepsDefault) m_Field.SetValue(row, m_Field.FieldType == typeof(ItemInfo) ? new ItemInfo() : m_Empty);
    }
}
