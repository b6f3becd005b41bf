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
public abstract class PackFloatAttribute(Type stored, int size, float maxRange, float steps) : Attribute
{
    public readonly float maxRange = maxRange;
    internal readonly float Steps = steps;
    internal readonly Type Stored = stored;
    internal readonly int Size = size;

    // The codec puts these into its code with the range as a constant: to ask the attribute for each number would take longer than the number.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static T Pack<T>(float value, float maxRange, float steps) where T : INumberBase<T> => T.CreateTruncating((int)(value / maxRange * steps));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static float UnPack<T>(T stored, float maxRange, float steps) where T : INumberBase<T> => float.CreateTruncating(stored) * maxRange / steps;
}

public abstract class PackFloatAttribute<T>(float maxRange, float steps) : PackFloatAttribute(typeof(T), Unsafe.SizeOf<T>(), maxRange, steps)
    where T : unmanaged, INumberBase<T>
{
    public T Pack(float value) => Pack<T>(value, maxRange, Steps);
    public float UnPack(T stored) => UnPack(stored, maxRange, Steps);
}

public sealed class PackFloatAsUInt16Attribute(float maxRange) : PackFloatAttribute<ushort>(maxRange, FloatToInt16.UScale);
public sealed class PackFloatAsInt16Attribute(float maxRange) : PackFloatAttribute<short>(maxRange, FloatToInt16.Scale);
public sealed class PackFloatAsUInt16NoScaleAttribute() : PackFloatAttribute<ushort>(1, 1);
public sealed class PackFloatAsInt16NoScaleAttribute() : PackFloatAttribute<short>(1, 1);
public sealed class PackFloatAsInt8NoScaleAttribute() : PackFloatAttribute<sbyte>(1, 1);
