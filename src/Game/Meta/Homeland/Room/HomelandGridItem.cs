/*
 * Keeps the pieces that cover one cell, their summed Row.Z as its height, and the colour it is
 * marked with. HomelandGridManager fills and empties it, and reads height and topmost piece to
 * judge a landing. Clear leaves the colour alone.
 */
namespace Game;

public enum HomelandGridStatus { None, Green, Red, Blue, LwrRed }

/// <summary>A cell of the floor or of a wall, and the pieces that cover it.</summary>
public class HomelandGridItem(int x, int y)
{
    public readonly int X = x, Y = y;

    /// <summary>The lowest first.</summary>
    readonly List<HomelandFurnitureItem> m_Funitures = [];

    public HomelandGridStatus m_GridStatus;

    public int m_Height { get; private set; }

    /// <summary>Nothing here forbids putting something on top.</summary>
    public bool TopStack => m_Funitures.TrueForAll(static piece => piece.Row.TopStack);

    /// <summary>
    /// Null on a bare cell and on one that has only carpets.
    /// </summary>
    public HomelandFurnitureItem? GetTopestFurniture() => m_Funitures.FindLast(static piece => piece.Row.Type != FurnitureType.Carpet);

    public void AddFurniture(HomelandFurnitureItem piece)
    {
        m_Funitures.Add(piece);
        m_Height += piece.Row.Z;
    }

    public void RemoveFurniture(HomelandFurnitureItem piece)
    {
        // A piece that isn't listed takes nothing off, which keeps the height equal to the sum.
        if (m_Funitures.Remove(piece)) m_Height -= piece.Row.Z;
    }

    public void Clear()
    {
        m_Funitures.Clear();
        m_Height = 0;
    }

    public void SetState(bool show, bool canSet = false, bool forceGreen = false, bool forceLwrRed = false)
    {
        // With canSet, height 0 gives green and height 2 blue, unless forceGreen is set.
        if (!show) m_GridStatus = HomelandGridStatus.None;
        else if (canSet) m_GridStatus = m_Height < 1 || forceGreen ? HomelandGridStatus.Green : HomelandGridStatus.Blue;
        else m_GridStatus = forceLwrRed ? HomelandGridStatus.LwrRed : HomelandGridStatus.Red;
    }
}
