namespace LightNet;

/// <summary>The steps into which a packed float divides its range.</summary>
public static class FloatToInt16
{
    public const int UScale = 51200;
    public const int Scale = 25600;
}

/// <summary>Stores a float, or each float of a vector or an array, in fewer bytes. What is out of range wraps around.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class PackFloatAttribute : Attribute
{
    internal abstract int Size { get; }
    internal abstract void Write(BodyWriter writer, float value);
    internal abstract float Read(BodyReader reader, int at);
}

public sealed class PackFloatAsUInt16Attribute(float maxRange) : PackFloatAttribute
{
    public readonly float maxRange = maxRange;
    public ushort Pack(float value) => unchecked((ushort)(int)(value / maxRange * FloatToInt16.UScale));
    public float UnPack(ushort stored) => stored * maxRange / FloatToInt16.UScale;

    internal override int Size => 2;
    internal override void Write(BodyWriter writer, float value) => writer.Write(Pack(value));
    internal override float Read(BodyReader reader, int at) => UnPack(reader.ReadUInt16(at));
}

public sealed class PackFloatAsInt16Attribute(float maxRange) : PackFloatAttribute
{
    public readonly float maxRange = maxRange;
    public short Pack(float value) => unchecked((short)(int)(value / maxRange * FloatToInt16.Scale));
    public float UnPack(short stored) => stored * maxRange / FloatToInt16.Scale;

    internal override int Size => 2;
    internal override void Write(BodyWriter writer, float value) => writer.Write(Pack(value));
    internal override float Read(BodyReader reader, int at) => UnPack(reader.ReadInt16(at));
}

public sealed class PackFloatAsUInt16NoScaleAttribute : PackFloatAttribute
{
    public ushort Pack(float value) => unchecked((ushort)(int)value);
    public float UnPack(ushort stored) => stored;

    internal override int Size => 2;
    internal override void Write(BodyWriter writer, float value) => writer.Write(Pack(value));
    internal override float Read(BodyReader reader, int at) => UnPack(reader.ReadUInt16(at));
}

public sealed class PackFloatAsInt16NoScaleAttribute : PackFloatAttribute
{
    public short Pack(float value) => unchecked((short)(int)value);
    public float UnPack(short stored) => stored;

    internal override int Size => 2;
    internal override void Write(BodyWriter writer, float value) => writer.Write(Pack(value));
    internal override float Read(BodyReader reader, int at) => UnPack(reader.ReadInt16(at));
}

public sealed class PackFloatAsInt8NoScaleAttribute : PackFloatAttribute
{
    public sbyte Pack(float value) => unchecked((sbyte)(int)value);
    public float UnPack(sbyte stored) => stored;

    internal override int Size => 1;
    internal override void Write(BodyWriter writer, float value) => writer.Write(Pack(value));
    internal override float Read(BodyReader reader, int at) => UnPack(reader.ReadSByte(at));
}
