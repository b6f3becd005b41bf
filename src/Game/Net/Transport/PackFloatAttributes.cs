namespace LightNet;

/// <summary>The steps into which a packed float divides its range.</summary>
public static class FloatToInt16
{
    public const int UScale = 51200;
    public const int Scale = 25600;
}

/// <summary>Stores a float, or each float of a vector or an array, in fewer bytes. What is out of range wraps around.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class PackFloatAttribute : Attribute;

public sealed class PackFloatAsUInt16Attribute(float maxRange) : PackFloatAttribute
{
    public readonly float maxRange = maxRange;
    public ushort Pack(float value) => unchecked((ushort)(int)(value / maxRange * FloatToInt16.UScale));
    public float UnPack(ushort stored) => stored * maxRange / FloatToInt16.UScale;
}

public sealed class PackFloatAsInt16Attribute(float maxRange) : PackFloatAttribute
{
    public readonly float maxRange = maxRange;
    public short Pack(float value) => unchecked((short)(int)(value / maxRange * FloatToInt16.Scale));
    public float UnPack(short stored) => stored * maxRange / FloatToInt16.Scale;
}

public sealed class PackFloatAsUInt16NoScaleAttribute : PackFloatAttribute
{
    public ushort Pack(float value) => unchecked((ushort)(int)value);
    public float UnPack(ushort stored) => stored;
}

public sealed class PackFloatAsInt16NoScaleAttribute : PackFloatAttribute
{
    public short Pack(float value) => unchecked((short)(int)value);
    public float UnPack(short stored) => stored;
}

public sealed class PackFloatAsInt8NoScaleAttribute : PackFloatAttribute
{
    public sbyte Pack(float value) => unchecked((sbyte)(int)value);
    public float UnPack(sbyte stored) => stored;
}
