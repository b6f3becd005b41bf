using System.Runtime.CompilerServices;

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

public abstract class PackFloatAttribute<T> : PackFloatAttribute where T : unmanaged, INumberBase<T>
{
    public abstract T Pack(float value);
    public abstract float UnPack(T stored);

    internal override int Size => Unsafe.SizeOf<T>();
    internal override void Write(BodyWriter writer, float value) => writer.Write(Pack(value));
    internal override float Read(BodyReader reader, int at) => UnPack(reader.Read<T>(at));
}

public sealed class PackFloatAsUInt16Attribute(float maxRange) : PackFloatAttribute<ushort>
{
    public readonly float maxRange = maxRange;
    public override ushort Pack(float value) => unchecked((ushort)(int)(value / maxRange * FloatToInt16.UScale));
    public override float UnPack(ushort stored) => stored * maxRange / FloatToInt16.UScale;
}

public sealed class PackFloatAsInt16Attribute(float maxRange) : PackFloatAttribute<short>
{
    public readonly float maxRange = maxRange;
    public override short Pack(float value) => unchecked((short)(int)(value / maxRange * FloatToInt16.Scale));
    public override float UnPack(short stored) => stored * maxRange / FloatToInt16.Scale;
}

public sealed class PackFloatAsUInt16NoScaleAttribute : PackFloatAttribute<ushort>
{
    public override ushort Pack(float value) => unchecked((ushort)(int)value);
    public override float UnPack(ushort stored) => stored;
}

public sealed class PackFloatAsInt16NoScaleAttribute : PackFloatAttribute<short>
{
    public override short Pack(float value) => unchecked((short)(int)value);
    public override float UnPack(short stored) => stored;
}

public sealed class PackFloatAsInt8NoScaleAttribute : PackFloatAttribute<sbyte>
{
    public override sbyte Pack(float value) => unchecked((sbyte)(int)value);
    public override float UnPack(sbyte stored) => stored;
}
