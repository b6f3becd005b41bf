namespace Game;

/// <summary>The column names drawings.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DrawingAttribute : Attribute;

/// <summary>The column names templates.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateAttribute : Attribute;

/// <summary>The column holds ids of rows in another table; 0 stands for none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowOfAttribute(string table) : Attribute
{
    /// <summary>The table's name in <see cref="LocalResources"/>.</summary>
    public string Table => table;
}
