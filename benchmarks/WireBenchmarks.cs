/*
 * Compares LightMessageEncoder and LightMessageDecoder with handwritten loops on two messages, one
 * of snake bodies and one of beans. Pack runs once beforehand and keeps both messages in packed
 * form for the reading benchmarks. The handwritten readers take the encoder's bytes, so their
 * layout has to agree with what the encoder writes: little-endian, with each array led by its
 * 16-bit count. Scaled and Real turn floats into 16-bit numbers and back.
 */
using System.Buffers.Binary;
using System.Numerics;
using BenchmarkDotNet.Attributes;
using GameMessages;
using LightNet;

namespace Benchmarks;

/// <summary>The packer and the reader against the same work written out by hand for one record. At most half as long again will do.</summary>
[MemoryDiagnoser]
public class WireBenchmarks
{
    /// <summary>
    /// By the handwritten layout this takes 2 + 50 × (6 + 40 × 4) = 8302 bytes.
    /// </summary>
    readonly RpcSlitherBodySync m_Bodies = new()
    {
        slithers = [.. Enumerable.Range(0, 50).Select(id => new SlitherBodyInfo
        {
            id = (uint)id,
            points = [.. Enumerable.Range(0, 40).Select(i => new Vector2(i, id))],
        })],
    };
    /// <summary>
    /// Eight bytes for each bean and two for the count make 8002. Positions stay between 0 and
    /// 99.9, well within what Scaled can hold.
    /// </summary>
    readonly RpcBeanRefresh m_Beans = new()
    {
        beans = [.. Enumerable.Range(0, 1000).Select(id => new BeanInfo { id = (ushort)id, pos = new(id % 100, id / 10f), value = .5f })],
    };
    /// <summary>
    /// Used again by each handwritten packing, which therefore allocates no output; it must hold
    /// the larger message.
    /// </summary>
    readonly byte[] m_Buffer = new byte[65536];
    byte[] m_PackedBodies = [], m_PackedBeans = [];

    [GlobalSetup]
    public void Pack()
    {
        // The range copies just the used bytes into a new array, whose Length is then the
        // message's length for the reader.
        m_PackedBodies = LightMessageEncoder.PackBinary(m_Bodies, out int bodies)[..bodies];
        m_PackedBeans = LightMessageEncoder.PackBinary(m_Beans, out int beans)[..beans];
    }

    [Benchmark]
    public int PackBodies()
    {
        LightMessageEncoder.PackBinary(m_Bodies, out int length);
        return length;
    }

    /// <summary>
    /// Writes the count of snakes, then for each its 32-bit id, its 16-bit count of points and four
    /// bytes a point. The end position is returned as the length, which also keeps the work from
    /// being optimized away.
    /// </summary>
    [Benchmark]
    public int PackBodiesByHand()
    {
        Span<byte> to = m_Buffer;
        BinaryPrimitives.WriteUInt16LittleEndian(to, (ushort)m_Bodies.slithers.Length);
        int at = 2;
        foreach (SlitherBodyInfo body in m_Bodies.slithers)
        {
            BinaryPrimitives.WriteUInt32LittleEndian(to[at..], body.id);
            BinaryPrimitives.WriteUInt16LittleEndian(to[(at + 4)..], (ushort)body.points.Length);
            at += 6;
            foreach (Vector2 point in body.points)
            {
                BinaryPrimitives.WriteUInt16LittleEndian(to[at..], Scaled(point.X, 200));
                BinaryPrimitives.WriteUInt16LittleEndian(to[(at + 2)..], Scaled(point.Y, 200));
                at += 4;
            }
        }
        return at;
    }

    [Benchmark]
    public object? ReadBodies() => LightMessageDecoder.UnPackBinary(9003, m_PackedBodies, m_PackedBodies.Length);

    [Benchmark]
    public object ReadBodiesByHand()
    {
        ReadOnlySpan<byte> from = m_PackedBodies;
        // The count comes first and sizes the array. Its elements are structs, so they can be
        // filled in place without being created.
        var slithers = new SlitherBodyInfo[BinaryPrimitives.ReadUInt16LittleEndian(from)];
        int at = 2;
        for (int i = 0; i < slithers.Length; i++)
        {
            slithers[i].id = BinaryPrimitives.ReadUInt32LittleEndian(from[at..]);
            var points = new Vector2[BinaryPrimitives.ReadUInt16LittleEndian(from[(at + 4)..])];
            at += 6;
            // The position isn't reset between snakes: after 40 points it has moved 160 bytes and
            // stands at the next id.
            for (int j = 0; j < points.Length; j++, at += 4)
                points[j] = new Vector2(Real(from[at..], 200), Real(from[(at + 2)..], 200));
            slithers[i].points = points;
        }
        return new RpcSlitherBodySync { slithers = slithers };
    }

    [Benchmark]
    public int PackBeans()
    {
        LightMessageEncoder.PackBinary(m_Beans, out int length);
        return length;
    }

    [Benchmark]
    public int PackBeansByHand()
    {
        Span<byte> to = m_Buffer;
        BinaryPrimitives.WriteUInt16LittleEndian(to, (ushort)m_Beans.beans.Length);
        int at = 2;
        foreach (BeanInfo bean in m_Beans.beans)
        {
            BinaryPrimitives.WriteUInt16LittleEndian(to[at..], bean.id);
            BinaryPrimitives.WriteUInt16LittleEndian(to[(at + 2)..], Scaled(bean.pos.X, 200));
            BinaryPrimitives.WriteUInt16LittleEndian(to[(at + 4)..], Scaled(bean.pos.Y, 200));
            // The value has a range of 10 instead of 200, so .5 becomes 2560; the reader must use
            // the same range.
            BinaryPrimitives.WriteUInt16LittleEndian(to[(at + 6)..], Scaled(bean.value, 10));
            at += 8;
        }
        return at;
    }

    [Benchmark]
    public object? ReadBeans() => LightMessageDecoder.UnPackBinary(9004, m_PackedBeans, m_PackedBeans.Length);

    [Benchmark]
    public object ReadBeansByHand()
    {
        ReadOnlySpan<byte> from = m_PackedBeans;
        var beans = new BeanInfo[BinaryPrimitives.ReadUInt16LittleEndian(from)];
        // Records have a fixed size, so bean i starts at 2 + 8 × i, for example bean 3 at 26.
        for (int i = 0, at = 2; i < beans.Length; i++, at += 8)
        {
            beans[i].id = BinaryPrimitives.ReadUInt16LittleEndian(from[at..]);
            beans[i].pos = new Vector2(Real(from[(at + 2)..], 200), Real(from[(at + 4)..], 200));
            beans[i].value = Real(from[(at + 6)..], 10);
        }
        return new RpcBeanRefresh { beans = beans };
    }

    /// <summary>
    /// A value equal to the range becomes 51200, and fractions are cut off: 20 of 200 gives 5120.
    /// With a range of 200 the values must lie from 0 to below 256, where 65536 would no longer
    /// fit.
    /// </summary>
    static ushort Scaled(float value, float range) => (ushort)(int)(value / range * 51200);
    /// <summary>
    /// Undoes Scaled up to the fraction it cut off: 5120 × 200 / 51200 is 20 again.
    /// </summary>
    static float Real(ReadOnlySpan<byte> from, float range) => BinaryPrimitives.ReadUInt16LittleEndian(from) * range / 51200;
}
