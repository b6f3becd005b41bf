/*
 * Turns a home's furniture into a compact text and back. Write and Read must agree on the order of
 * the numbers: item id, new-position flag, inversed flag, X, Y, Z and set time.
 */
using System.Globalization;
using Game;

namespace GameMessages;

/// <summary>The short text in which a home's furniture travels: seven numbers for each piece, with "|" between the pieces.</summary>
public static class HomelandLayout
{
    const int c_Numbers = 7;

    /// <summary>
    /// Null and an empty array both give an empty text. Flags become 1 or 0, and the invariant
    /// culture keeps minus signs readable for Number.
    /// </summary>
    public static string Write(HomelandFurnitureItemInfo[]? furniture) => string.Join('|', (furniture ?? []).Select(static piece => FormattableString.Invariant(
        $"{piece.m_ItemID},{(piece.isNewPos ? 1 : 0)},{(piece.m_Inversed ? 1 : 0)},{piece.m_PosX},{piece.m_PosY},{piece.m_PosZ},{piece.m_SetTime}")));

    /// <summary>A text that breaks off gives the pieces before.</summary>
    public static HomelandFurnitureItemInfo[] Read(string? text)
    {
        List<HomelandFurnitureItemInfo> furniture = [];
        string[] parts = string.IsNullOrEmpty(text) ? [] : text.Split('|', ',');
        try
        {
            // Both separators were split alike, so pieces are counted in sevens: 15 parts give two
            // pieces and the last part is dropped.
            for (int i = 0; i + c_Numbers <= parts.Length; i += c_Numbers)
                furniture.Add(new()
                {
                    m_ItemID = Number(parts[i]), isNewPos = Number(parts[i + 1]) == 1, m_Inversed = Number(parts[i + 2]) == 1,
                    m_PosX = Number(parts[i + 3]), m_PosY = Number(parts[i + 4]), m_PosZ = Number(parts[i + 5]), m_SetTime = Number(parts[i + 6]),
                });
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            // The piece being read was not yet added, so the list still holds whole pieces.
            Debugger.LogError($"CompressData2HomelandFurnitureItemInfoArray Error: {error.Message}");
        }
        return [.. furniture];
    }

    /// <summary>
    /// An empty part counts as 0.
    /// </summary>
    static int Number(string part) => part == "" ? 0 : int.Parse(part, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
