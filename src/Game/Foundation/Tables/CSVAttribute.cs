namespace Game;

/// <summary>Lets the cells of an integer field name values of an enumeration; several are joined as flags.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CSVAttribute(Type objType) : Attribute
{
    public readonly Type objType = objType;
}
