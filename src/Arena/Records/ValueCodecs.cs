/*
 * Turns floats into small integers and back. The types with a range scale through FloatToInt16;
 * the NoScale types only cut the fraction. Where Pack returns the number, the caller keeps it, but
 * the types with x or y fields store it, so their Unpack reads what the last Pack left there.
 */
namespace Zavur_Uraz;

// How the match protocol quantises numbers, for a host that sends arena records as they are. Numbers out of range keep their
// low bits, as they do on the wire.

public class FloatToInt16
{
    /// <summary>
    /// The steps that one full range spans. Both leave headroom: values up to nearly 1.28 times the
    /// range still fit, as 65535 / 51200 shows.
    /// </summary>
    public const float UScale = 51200, Scale = 25600;

    /// <summary>
    /// The fraction is cut toward zero. With range 10, 2.5 gives 12800, while 15 gives 76800, which
    /// wraps to 11264 and unpacks as 2.2.
    /// </summary>
    internal static ushort Unsigned(float v, float range) => (ushort)(int)(v / range * UScale);
    internal static short Signed(float v, float range) => (short)(int)(v / range * Scale);
}

public class PackFloatAsUInt16(float maxRange)
{
    /// <summary>
    /// Must be the same for both directions: 5 packed at range 10 is 25600, which reads back as 10
    /// at range 20.
    /// </summary>
    public float maxRange = maxRange;
    public ushort Pack(float v) => FloatToInt16.Unsigned(v, maxRange);
    public float Unpack(ushort u) => u * maxRange / FloatToInt16.UScale;
}

public class PackFloatAsInt16(float maxRange)
{
    public float maxRange = maxRange;
    public short Pack(float v) => FloatToInt16.Signed(v, maxRange);
    public float Unpack(short s) => s * maxRange / FloatToInt16.Scale;
}

public class PackFloatAsUInt16NoScale
{
    public ushort Pack(float v) => (ushort)(int)v;
    public float Unpack(ushort u) => u;
}

public class PackFloatAsInt16NoScale
{
    public short Pack(float v) => (short)(int)v;
    public float Unpack(short s) => s;
}

/// <summary>
/// Holds -128 to 127 in whole steps: 3.9 becomes 3, and 200 wraps to -56.
/// </summary>
public class PackFloatAsInt8NoScale
{
    public sbyte Pack(float v) => (sbyte)(int)v;
    public float Unpack(sbyte s) => s;
}

public class PackFloatAsUInt16_10
{
    public ushort x;
    public void Pack(float v) => x = FloatToInt16.Unsigned(v, 10);
    public float Unpack() => x * 10 / FloatToInt16.UScale;
}

public class PackFloatAsUInt16_20
{
    public ushort x;
    public void Pack(float v) => x = FloatToInt16.Unsigned(v, 20);
    public float Unpack() => x * 20 / FloatToInt16.UScale;
}

public class PackVector2AsInt16_10
{
    public short x, y;
    public void Pack(Vector2 v) => (x, y) = (FloatToInt16.Signed(v.X, 10), FloatToInt16.Signed(v.Y, 10));
    public Vector2 Unpack() => new Vector2(x, y) * 10 / FloatToInt16.Scale;
}

public class PackVector2AsUInt16_10
{
    /// <summary>
    /// Meant for components from 0 up, since a negative one wraps: -5 packs to 39936 and unpacks as
    /// 7.8.
    /// </summary>
    public ushort x, y;
    public void Pack(Vector2 v) => (x, y) = (FloatToInt16.Unsigned(v.X, 10), FloatToInt16.Unsigned(v.Y, 10));
    public Vector2 Unpack() => new Vector2(x, y) * 10 / FloatToInt16.UScale;
}

public class PackVector2AsUInt16_200
{
    public ushort x, y;
    public void Pack(Vector2 v) => (x, y) = (FloatToInt16.Unsigned(v.X, 200), FloatToInt16.Unsigned(v.Y, 200));
    public Vector2 Unpack() => new Vector2(x, y) * 200 / FloatToInt16.UScale;
}

public class PackVector2Float
{
    public Vector2 v;
}

public class MessageID
{
    public ushort id;
}

public class FixedSizeString
{
    public int size;
}

public class ArrayCountUseByte;

public class Discardable;
