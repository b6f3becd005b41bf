namespace Game;

/// <summary>Where the snakes' skins, glows and ropes lie in their textures.</summary>
public partial class GameSettings
{
    const int c_CellPadding = 2;

    public enum TexType { Skin = 0, Glow = 1, Rope = 2 }

    /// <summary>Edge lengths in pixels, of each texture and of a cell in it.</summary>
    public int
        m_SkinTexSize = 1024, m_SkinUnitSize = 100,
        m_GlowTexSize = 256, m_GlowUnitSize = 60,
        m_RopeTexSize = 512, m_RopeUnitSize = 40;

    readonly TexInfo[] m_TexInfo = [new(1024, 100, c_CellPadding), new(256, 60, c_CellPadding), new(512, 40, c_CellPadding)];

    /// <summary>Equal cells in a square texture, in rows from the top.</summary>
    public class TexInfo
    {
        public int SkinColumn;

        /// <summary>One cell's size and the gap beside it, in texture coordinates.</summary>
        public Vector2 SkinUVScale, Padding;

        public TexInfo(int texSize, int unitSize, int padding) => SetInfo(texSize, unitSize, padding);

        public void SetInfo(int texSize, int unitSize, int padding)
        {
            SkinColumn = texSize / (unitSize + padding);
            SkinUVScale = new Vector2((float)unitSize / texSize);
            Padding = new Vector2((float)padding / texSize);
        }
    }

    /// <summary>The texture coordinates, counted upwards, of a point of cell i whose own corners are 0, 0 and 1, 1.</summary>
    public Vector2 TransformUV(TexType type, int i, Vector2 uv, TexInfo? texInfo = null)
    {
        texInfo ??= m_TexInfo[(int)type];
        Vector2 cell = new(i % texInfo.SkinColumn, i / texInfo.SkinColumn);
        Vector2 at = uv * texInfo.SkinUVScale + (texInfo.SkinUVScale + texInfo.Padding) * cell;
        return at with { Y = 1 - at.Y };
    }

    void LayOutAtlases()
    {
        Lay(TexType.Skin, m_SkinTexSize, m_SkinUnitSize);
        Lay(TexType.Glow, m_GlowTexSize, m_GlowUnitSize);
        Lay(TexType.Rope, m_RopeTexSize, m_RopeUnitSize);
    }

    void Lay(TexType type, int texSize, int unitSize)
    {
        if (texSize > 0 && unitSize > 0 && unitSize + c_CellPadding <= texSize) m_TexInfo[(int)type].SetInfo(texSize, unitSize, c_CellPadding);
        else Debugger.LogError($"{type} cells of {unitSize} don't fit a texture of {texSize}; the built-in layout is used.");
    }
}
