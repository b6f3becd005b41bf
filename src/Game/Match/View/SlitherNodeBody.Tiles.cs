/*
 * Assigns an atlas cell and a spin to each body point, counted from the head at 0, and gathers the
 * points to be drawn on top. LayTiles fills the two arrays and the list together and keeps them
 * while the count stays the same. UpdateMaterials zeroes m_LaidCount to force a new layout when
 * the look changes. The small helpers below let LayTiles read the body's tables cyclically and
 * past their ends.
 */
namespace Game;

/// <summary>Which cell of the atlas each point shows, as the body's row says.</summary>
public partial class SlitherNodeBody
{
    /// <summary>
    /// Indexed by point and grown together; entries from the laid count on are spare or stale.
    /// </summary>
    int[] m_BodyIds = [];
    float[] m_BodyAngularVelocitys = [];

    /// <summary>Points that lie above the others.</summary>
    readonly List<int> m_BodyHighIds = [];

    /// <summary>For how many points the cells are laid; 0 when they must be laid anew.</summary>
    int m_LaidCount;

    void LayTiles(int count)
    {
        if (count == m_LaidCount) return;
        // One animated entry keeps this at 0, so the cells are laid again at each call and the
        // frames advance.
        m_LaidCount = m_BodyInfo is { } look && Array.Exists(look.FrameNumber, static frames => frames > 1) ? 0 : count;
        if (m_BodyIds.Length < count) (m_BodyIds, m_BodyAngularVelocitys) = (new int[count + 100], new float[count + 100]);
        Array.Clear(m_BodyIds, 0, count);
        Array.Clear(m_BodyAngularVelocitys, 0, count);
        m_BodyHighIds.Clear();
        if (m_SkinInfo is not { } skin || m_BodyInfo is not { } body) return;
        CountArray neck = default, hem = default, lastBody = default, regular = default;
        neck.Begin(body.NeckCountArray);
        hem.Begin(body.HemCountArray);
        lastBody.Begin(body.LastBodyCountArray);
        regular.Begin(body.SkinCountArray);
        int first = 0, high = 0, spin = 0, frame = 0, lastPoint = -1, lastRun = 0;
        // A head cell takes point 0; with a head sprite that point is skipped and keeps cell 0;
        // otherwise the loop treats it as body.
        if (skin.HeadIndex >= 0) m_BodyIds[first++] = skin.HeadIndex;
        else if (m_UseHeadSprite) first++;
        for (int i = first; i < count; i++)
        {
            int fromEnd = count - 1 - i;
            // The first match wins. With 10 points, a head cell, neck 2, hem 1, last body 2 and a
            // tail, points 1-2 are neck, 3-5 regular, 6-7 last body, 8 hem, 9 tail.
            if (body.NeckCount > 0 && i <= body.NeckCount) m_BodyIds[i] = At(body.NeckIndexArray, neck.Next());
            else if (body.HemCount > 0 && fromEnd <= body.HemCount && fromEnd > 0) m_BodyIds[i] = At(body.HemIndexArray, hem.Next());
            else if (body.LastBodyCount > 0 && fromEnd >= body.HemCount && fromEnd <= body.LastBodyCount + body.HemCount)
                m_BodyIds[i] = At(body.LastBodyIndexArray, lastBody.Next());
            else if (body.TailIndex >= 0 && fromEnd == 0)
            {
                (m_BodyIds[i], m_BodyAngularVelocitys[i]) = (body.TailIndex, body.TailAngularVelocity);
                if (body.IsTailHigh == 1) m_BodyHighIds.Add(i);
            }
            else
            {
                (lastPoint, lastRun) = (i, regular.Next());
                m_BodyIds[i] = At(body.SkinIndexArray, lastRun) + Frame(body, frame);
                m_BodyAngularVelocitys[i] = At(body.AngularVelocity, spin);
                // These three positions advance only on regular points, each wrapping at its own
                // table's length.
                if (At(body.SkinHighArray, high) == 1) m_BodyHighIds.Add(i);
                high = After(high, body.SkinHighArray);
                spin = After(spin, body.AngularVelocity);
                frame = After(frame, body.FrameNumber);
            }
        }
        // The last regular point is known only after the loop; its replacement cell carries no
        // animation offset.
        if (lastPoint >= 0 && body.LastSkinIndexArray.Length > 0 && body.LastSkinIndexArray.Length == body.SkinIndexArray.Length)
            m_BodyIds[lastPoint] = body.LastSkinIndexArray[lastRun];
    }

    /// <summary>How many cells further an animated one is by now.</summary>
    int Frame(BodyInfo body, int i)
    {
        // With 4 frames of 0.5 seconds, at 2.75 seconds: 5 % 4 gives 1.
        int frames = At(body.FrameNumber, i);
        float interval = At(body.FrameInterval, i);
        return frames > 1 && interval > 0 ? (int)(Timer / interval) % frames : 0;
    }

    static T? At<T>(T[] list, int i) => i < list.Length ? list[i] : default;
    static int After<T>(int i, T[] list) => i + 1 < list.Length ? i + 1 : 0;
}
