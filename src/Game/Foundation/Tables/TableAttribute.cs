namespace Game;

/// <summary>Fills a field of <see cref="LocalResources"/> from content/tables/NAME.csv.</summary>
/// <param name="startline">The line that names the columns, counted from 0.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TableAttribute(string name, int startline = 1) : Attribute
{
    public DynamicTextAsset Source { get; } = new($"tables/{name}.csv");
    public int Startline { get; } = startline;
}
