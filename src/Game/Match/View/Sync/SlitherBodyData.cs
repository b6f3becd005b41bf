using System.Runtime.InteropServices;
using GameMessages;

namespace Game;

/// <summary>
/// One snake's body, decoded. Now and then the server tells all of it, in whole body units; in between it tells only where the head
/// went, and the rest follows here as it did there.
/// </summary>
public class SlitherBodyData
{
    /// <summary>Body units in a unit of the arena.</summary>
    public const float m_scale = 256;

    /// <summary>An entry with this x says that the next two hold a difference that is too large for one.</summary>
    const int c_Escape = 127;

    /// <summary>A point this near to the one before it, squared, stays where it is.</summary>
    const float c_RestingGap = 6.5536f;

    readonly StructBodyBaseInfo m_BaseInfo = new(), m_BaseInfoFloat = new();

    public uint ID => m_BaseInfo.id;

    /// <summary>In units of the arena. Its list is always the same one, filled anew at each sync.</summary>
    public StructBodyBaseInfo BaseInfo => m_BaseInfoFloat;

    public void Sync(SlitherBodyBaseInfoCompressed body)
    {
        m_BaseInfo.id = body.id;
        Decode(body.head, body.headLen, body.points);
        Short2Float();
    }

    public void Sync(SlitherBodyBaseInfoCompressed_2 body)
    {
        (m_BaseInfo.id, m_BaseInfo.speed, m_BaseInfo.width) = (body.id, body.speed, body.width);
        Decode(body.head, body.headLen, body.points);
        Short2Float();
    }

    public void Sync(SlitherBodyFactorsInfo way)
    {
        for (int i = 0; i < way.heads.Length; i++)
            Move(way.heads[i], i < way.pointsCounts.Length ? way.pointsCounts[i] : 0, first: i == 0);
        Short2Float();
    }

    public void Sync(SlitherBodyFactorsInfo_2 way)
    {
        (m_BaseInfo.speed, m_BaseInfo.width) = (way.speed, way.width);
        if (way.headAndPCounts is [{ pointsCount: 0 } alone])
        {
            // The snake has not moved by a whole point yet.
            m_BaseInfo.points[0] = alone.head;
            m_BaseInfoFloat.points[0] = alone.head / m_scale;
            return;
        }
        for (int i = 0; i < way.headAndPCounts.Length; i++) Move(way.headAndPCounts[i].head, way.headAndPCounts[i].pointsCount, first: i == 0);
        Short2Float();
    }

    /// <summary>Each entry says how much a step from point to point differs from the step before it.</summary>
    void Decode(Vector2 head, Vector2 step, Vector2[] entries)
    {
        List<Vector2> points = m_BaseInfo.points;
        points.Clear();
        points.Add(head);
        for (int i = 0; i < entries.Length; i++)
        {
            Vector2 change = entries[i];
            if (change.X == c_Escape)
            {
                if (i + 2 >= entries.Length) break;
                change = new Vector2(Decode(entries[i + 1]), Decode(entries[i + 2]));
                i += 2;
            }
            if (points.Count == 1) points.Add(head + step);
            step += change;
            points.Add(points[^1] + step);
        }
    }

    static float Decode(Vector2 value) => value.X * c_Escape + value.Y;

    /// <summary>Every point goes towards the one before it, the head to its new place. A count of 0 leaves the length as it is.</summary>
    void Move(Vector2 head, int count, bool first)
    {
        List<Vector2> list = m_BaseInfo.points;
        if (first && head == list[0]) return;
        float part = GameRuntimeMP.SceneInitialize?.frameStep ?? 1;
        Span<Vector2> points = CollectionsMarshal.AsSpan(list);
        for (int k = points.Length - 1; k > 0; k--)
        {
            Vector2 gap = points[k - 1] - points[k];
            if (gap.LengthSquared() > c_RestingGap) points[k] = MathUtility.Floor(points[k] + gap * part);
        }
        points[0] = head;
        if (list.Count < count) list.Add(list[^1]);
        else if (count != 0) list.RemoveRange(count, list.Count - count);
    }

    void Short2Float()
    {
        (m_BaseInfoFloat.id, m_BaseInfoFloat.speed, m_BaseInfoFloat.width) = (m_BaseInfo.id, m_BaseInfo.speed, m_BaseInfo.width);
        CollectionsMarshal.SetCount(m_BaseInfoFloat.points, m_BaseInfo.points.Count);
        Span<Vector2> from = CollectionsMarshal.AsSpan(m_BaseInfo.points), to = CollectionsMarshal.AsSpan(m_BaseInfoFloat.points);
        for (int i = 0; i < from.Length; i++) to[i] = from[i] / m_scale;
    }
}
