namespace LightNet;

/// <summary>How a record's body is written. A frame with a JSON body carries the value of <see cref="Json"/> in place of the record's id.</summary>
public enum ProtocalKind
{
    Json = 10352,
    Binary = 10353,
}

[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MessageIDAttribute(ushort id) : Attribute
{
    public readonly ushort id = id;
}

/// <summary>A record without it has a JSON body.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ProtocalAttribute(ProtocalKind type) : Attribute
{
    public readonly ProtocalKind type = type;
}

/// <summary>A newer record of this type replaces one that still waits for the main thread.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DiscardableAttribute : Attribute;

/// <summary>A text in exactly so many bytes, cut or filled with zeros.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FixedSizeStringAttribute(int size) : Attribute
{
    public readonly int size = size;
}

/// <summary>The element count takes one byte in place of two.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ArrayCountUseByteAttribute : Attribute;

/// <summary>An update that tells only of some fields: a list that it leaves out stays as it was, where other records mean an empty one.</summary>
public interface IPartialRecord;
