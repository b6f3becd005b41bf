/*
 * Spreads ids over lists by their remainder and counts them as they come and go. Initialize must
 * come first with a number above 0, since GetBucket divides by it.
 */
namespace Zavur_Uraz;

/// <summary>A set of ids in a fixed number of buckets.</summary>
public sealed class UIntSet
{
    uint m_Max;
    int m_Count;
    List<uint>?[] m_Bucket = [];

    /// <summary>
    /// This is the number of buckets, not a limit on ids: with 10, both 3 and 13 go into bucket 3.
    /// </summary>
    public void Initialize(uint max)
    {
        m_Max = max;
        m_Count = 0;
        m_Bucket = new List<uint>?[max];
    }

    /// <summary>
    /// Makes the list on first use, even for a mere Contains. It is the set's own list, so changing
    /// it directly would leave m_Count wrong.
    /// </summary>
    public List<uint> GetBucket(uint v) => m_Bucket[v % m_Max] ??= [];

    public void Add(uint v)
    {
        List<uint> bucket = GetBucket(v);
        if (bucket.Contains(v)) return;
        bucket.Add(v);
        m_Count++;
    }

    public void Remove(uint v)
    {
        if (GetBucket(v).Remove(v)) m_Count--;
    }

    public bool Contains(uint v) => GetBucket(v).Contains(v);

    public void Clear()
    {
        foreach (List<uint>? bucket in m_Bucket) bucket?.Clear();
        m_Count = 0;
    }

    public int Count() => m_Count;
}
