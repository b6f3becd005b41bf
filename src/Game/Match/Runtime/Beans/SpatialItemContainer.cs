namespace Game;

/// <summary>A spatial index: things by their ids, in the order in which they came, and by the cells of a grid in which they then lay.</summary>
public class SpatialItemContainer<T> where T : SpatialBased
{
    /// <summary>Things that a cell has room for at first: more than usually lie there, so that no frame has to make more.</summary>
    const int c_Room = 128;

    readonly Dictionary<uint, LinkedListNode<T>> m_Table = [];
    readonly LinkedList<T> m_All = [];
    readonly Stack<LinkedListNode<T>> m_Free = [];
    readonly List<T> m_CacheResult = [];
    List<T>?[,]? m_SpatialList;
    Vector2 m_Min, m_Max;
    int m_Width, m_Height;

    public bool IsInitialized => m_SpatialList != null;
    public int Count => m_Table.Count;

    public void Initialize(Vector2 min, Vector2 max, int w, int h)
    {
        m_SpatialList = new List<T>?[w, h];
        m_Min = min;
        m_Max = max;
        m_Width = w;
        m_Height = h;
    }

    /// <summary>False when there is no grid yet, or one with the same id.</summary>
    public bool Add(T v)
    {
        if (!IsInitialized || m_Table.ContainsKey(v.ID)) return false;
        if (m_Free.TryPop(out LinkedListNode<T>? node)) node.Value = v;
        else node = new LinkedListNode<T>(v);
        m_All.AddLast(node);
        m_Table[v.ID] = node;
        GetBucket(v.Position).Add(v);
        return true;
    }

    public void Remove(uint id)
    {
        if (!m_Table.Remove(id, out LinkedListNode<T>? node)) return;
        // It may have moved since it was filed.
        if (!GetBucket(node.Value.Position).Remove(node.Value))
            foreach (List<T>? bucket in m_SpatialList!)
                if (bucket?.Remove(node.Value) == true) break;
        m_All.Remove(node);
        m_Free.Push(node);
    }

    public T? Find(uint id) => m_Table.TryGetValue(id, out LinkedListNode<T>? node) ? node.Value : null;
    public bool Contains(uint id) => m_Table.ContainsKey(id);
    public LinkedList<T> All() => m_All;

    /// <summary>What is nearer than r. The list is used again by the next question.</summary>
    public List<T> FindInRange(Vector2 p, float r)
    {
        m_CacheResult.Clear();
        if (!IsInitialized) return m_CacheResult;
        GetBucketIndex(p - new Vector2(r), out int left, out int bottom);
        GetBucketIndex(p + new Vector2(r), out int right, out int top);
        for (int x = left; x <= right; x++)
            for (int y = bottom; y <= top; y++)
                foreach (T item in GetBucket(x, y))
                    if (Vector2.DistanceSquared(item.Position, p) < r * r) m_CacheResult.Add(item);
        return m_CacheResult;
    }

    /// <summary>Empties it; the grid stays.</summary>
    public void Clear()
    {
        m_CacheResult.Clear();
        m_Table.Clear();
        m_All.Clear();
        if (m_SpatialList == null) return;
        foreach (List<T>? bucket in m_SpatialList) bucket?.Clear();
    }

    public List<T> GetBucket(Vector2 p)
    {
        GetBucketIndex(p, out int x, out int y);
        return GetBucket(x, y);
    }

    public List<T> GetBucket(int x, int y) => m_SpatialList![x, y] ??= new(c_Room);

    /// <summary>Points outside of the grid belong to the cells at its rim.</summary>
    public void GetBucketIndex(Vector2 p, out int x, out int y)
    {
        Vector2 t = (p - m_Min) / (m_Max - m_Min);
        x = Math.Clamp((int)(t.X * m_Width), 0, m_Width - 1);
        y = Math.Clamp((int)(t.Y * m_Height), 0, m_Height - 1);
    }
}
