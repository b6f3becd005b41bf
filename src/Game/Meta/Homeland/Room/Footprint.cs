using GameMessages;

namespace Game;

/// <summary>What decides which of two pieces covers the other.</summary>
readonly struct Footprint(HomelandFurnitureItemInfo info)
{
    readonly Vector3 m_Near = info.m_Position, m_Far = info.LowestPosition;
    readonly bool m_Carpet = info.m_TableInfo?.Type == FurnitureType.Carpet;
    readonly int m_SetTime = info.m_SetTime;

    /// <summary>1 when this one is in front, 0 when they stand side by side. Of carpets and of pieces that overlap the later one is.</summary>
    public int CompareTo(in Footprint other)
    {
        if (m_Carpet != other.m_Carpet) return m_Carpet ? -1 : 1;
        bool before = Reaches(other), behind = other.Reaches(this);
        if (m_Carpet || before && behind) return m_SetTime.CompareTo(other.m_SetTime);
        if (before) return 1;
        return behind ? -1 : 0;
    }

    bool Reaches(in Footprint other) => m_Far.X >= other.m_Near.X && m_Far.Y >= other.m_Near.Y;

    /// <summary>Their indices from the back to the front. Pieces that overlap can form a circle; it is broken where it is met.</summary>
    public static List<int> BackToFront(Footprint[] pieces)
    {
        List<int> order = new(pieces.Length);
        bool[] met = new bool[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
            if (!met[i]) Add(i);
        return order;

        void Add(int piece)
        {
            met[piece] = true;
            for (int other = 0; other < pieces.Length; other++)
                if (!met[other] && pieces[piece].CompareTo(pieces[other]) > 0) Add(other);
            order.Add(piece);
        }
    }
}
