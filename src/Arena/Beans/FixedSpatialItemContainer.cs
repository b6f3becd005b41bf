namespace Zavur_Uraz;

/// <summary>
/// A spatial grid: cells for fast area searches. Items stand in one array, chained by cell in the order they came: room for
/// <paramref name="capacity"/> of them is there from the start. Every search answers the same list, which the next one overwrites.
/// </summary>
public sealed class FixedSpatialItemContainer<T>(int capacity) where T : struct, ISpatialItem
{
    /// <summary>The ends of a cell's chain; -1 when it is empty.</summary>
    public struct Bucket { public int First, Last; }

    /// <summary>Accepts every item; a subclass chooses.</summary>
    public class DefaultFilter
    {
        public virtual bool DoOperate(in T item) => true;
    }

    Vector2 m_Min, m_Max;
    int m_Width, m_Height;
    int m_Count;
    Bucket[] m_Bucket = [];
    readonly List<T> m_CacheResult = [];
    readonly T[] m_Items = new T[capacity];
    readonly int[] m_Next = new int[capacity];
    int m_Free;

    public void Initialize(Vector2 min, Vector2 max, int w, int h)
    {
        m_Min = min;
        m_Max = max;
        m_Width = w;
        m_Height = h;
        m_Bucket = new Bucket[w * h];
        Clear();
    }

    public void Clear()
    {
        Array.Fill(m_Bucket, new Bucket { First = -1, Last = -1 });
        m_Count = 0;
        m_Free = 0;
        for (int slot = 0; slot < capacity; slot++) m_Next[slot] = slot + 1 < capacity ? slot + 1 : -1;
    }

    /// <summary>The cell of a point; points outside the area belong to the border cells.</summary>
    public void GetBucketIndex(Vector2 p, out int x, out int y)
    {
        Vector2 cell = (p - m_Min) / (m_Max - m_Min) * new Vector2(m_Width, m_Height);
        x = Math.Clamp((int)cell.X, 0, m_Width - 1);
        y = Math.Clamp((int)cell.Y, 0, m_Height - 1);
    }

    public ref Bucket GetBucket(int x, int y) => ref m_Bucket[x + y * m_Width];

    public ref Bucket GetBucket(Vector2 p)
    {
        GetBucketIndex(p, out int x, out int y);
        return ref GetBucket(x, y);
    }

    public T Add(T item)
    {
        int slot = m_Free;
        m_Free = m_Next[slot];
        m_Items[slot] = item;
        m_Next[slot] = -1;

        ref Bucket bucket = ref GetBucket(item.Position);
        if (bucket.First < 0) bucket.First = slot;
        else m_Next[bucket.Last] = slot;
        bucket.Last = slot;
        m_Count++;
        return item;
    }

    /// <summary>Takes out the item of that id; it is looked for only where it was added.</summary>
    public bool Remove(in T item)
    {
        ref Bucket bucket = ref GetBucket(item.Position);
        for (int previous = -1, slot = bucket.First; slot >= 0; previous = slot, slot = m_Next[slot])
        {
            if (m_Items[slot].Id != item.Id) continue;
            int next = m_Next[slot];
            if (previous < 0) bucket.First = next;
            else m_Next[previous] = next;
            if (next < 0) bucket.Last = previous;
            m_Next[slot] = m_Free;
            m_Free = slot;
            m_Count--;
            return true;
        }
        return false;
    }

    /// <summary>
    /// The items within <paramref name="r"/> of a point and inside the cone that opens
    /// by <paramref name="degree"/> about <paramref name="dir"/>.
    /// </summary>
    public List<T> FindInRange(Vector2 p, float r, Vector2 dir, float degree)
    {
        m_CacheResult.Clear();
        float minCosine = MathF.Cos(degree / 2 * deg2rad);
        GetBucketIndex(p - new Vector2(r), out int minX, out int minY);
        GetBucketIndex(p + new Vector2(r), out int maxX, out int maxY);
        for (int x = minX; x <= maxX; x++)
            for (int y = minY; y <= maxY; y++)
                for (int slot = GetBucket(x, y).First; slot >= 0; slot = m_Next[slot])
                {
                    Vector2 way = m_Items[slot].Position - p;
                    if (way.LengthSquared() <= r * r && way != Vector2.Zero && Dot(Normalize(way), dir) >= minCosine)
                        m_CacheResult.Add(m_Items[slot]);
                }
        return m_CacheResult;
    }

    /// <summary>The accepted items of every cell that the box touches, those just outside the box included.</summary>
    public List<T> FindInRange<TFilter>(Vector2 min, Vector2 max, TFilter filter) where TFilter : DefaultFilter
    {
        m_CacheResult.Clear();
        GetBucketIndex(min, out int minX, out int minY);
        GetBucketIndex(max, out int maxX, out int maxY);
        for (int x = minX; x <= maxX; x++)
            for (int y = minY; y <= maxY; y++)
                for (int slot = GetBucket(x, y).First; slot >= 0; slot = m_Next[slot])
                    if (filter.DoOperate(m_Items[slot])) m_CacheResult.Add(m_Items[slot]);
        return m_CacheResult;
    }

    /// <summary>Moves the items of every cell that the box touches into <paramref name="outList"/>.</summary>
    public void ExtractInRange(Vector2 min, Vector2 max, List<T> outList)
    {
        outList.Clear();
        outList.AddRange(FindInRange(min, max, new DefaultFilter()));
        foreach (T item in outList) Remove(item);
    }

    public int Count() => m_Count;
    public Bucket[] Buckets() => m_Bucket;
    public int Size() => m_Width * m_Height;
}
