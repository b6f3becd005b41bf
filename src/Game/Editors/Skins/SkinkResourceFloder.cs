using Game;

namespace SnakeEditor;

/// <summary>An atlas: the pictures that it came with, and after them the imported ones. It is laid out as the game's own are.</summary>
public sealed class SkinkResourceFloder(string path, List<Picture> inner)
{
    const int c_Gap = 2;

    readonly List<Picture> m_Pictures = [.. inner];
    readonly int m_InnerCount = inner.Count;
    Texture? m_AtlasTexture;

    public string path { get; } = path;

    /// <summary>The names of the imported pictures.</summary>
    public List<string> mTextureImportList { get; } = [];
    public List<Texture> Textures { get; } = [.. inner.Select(TextureOf)];

    public Picture First => m_Pictures[0];
    public bool IsFull => m_Pictures.Count >= PerRow * PerRow;

    /// <summary>Packed when it is asked for after a change.</summary>
    public Texture AtlasTexture => m_AtlasTexture ??= TextureOf(GenTexture());

    static int Side => GameSettings.Inst.m_SkinTexSize;
    static int Cell => GameSettings.Inst.m_SkinUnitSize;
    static int PerRow => Side / (Cell + c_Gap);

    /// <summary>The cells of one of the game's atlases, up to the last that isn't empty.</summary>
    public static SkinkResourceFloder Of(Sprite atlas)
    {
        // At the drawing's own size: the sprite's pixels follow the window's.
        Picture all = Sprites.Render(atlas.Name);
        // Without a screen, drawings have no pixels.
        List<Picture> cells = [.. Enumerable.Range(0, PerRow * PerRow)
            .Select(i => all.Pixels is [] ? new Picture(Cell, Cell) : all.Cut(Left(i), Top(i), Cell, Cell))];
        int used = cells.FindLastIndex(static cell => cell.Pixels[Cell * Cell / 2 + Cell / 2] != 0) + 1;
        return new SkinkResourceFloder(atlas.Name, used > 0 ? cells[..used] : cells);
    }

    public static Texture TextureOf(Picture picture) => picture.ToTexture(() => picture);

    public bool isInner(int index) => index >= 0 && index < m_InnerCount;

    /// <summary>A picture that is gone keeps its cell, so that the later ones keep their numbers.</summary>
    public void AddTempTexture(string name)
    {
        Picture cell = EditorFileSelector.Find(name) is { } picture ? TextureScale.Bilinear(picture, Cell, Cell) : new Picture(Cell, Cell);
        mTextureImportList.Add(name);
        m_Pictures.Add(cell);
        Textures.Add(TextureOf(cell));
        m_AtlasTexture = null;
    }

    public void RemoveTempTexture(int index)
    {
        if (index < m_InnerCount || index >= m_Pictures.Count) return;
        mTextureImportList.RemoveAt(index - m_InnerCount);
        m_Pictures.RemoveAt(index);
        Textures.RemoveAt(index);
        m_AtlasTexture = null;
    }

    public Picture GenTexture()
    {
        Picture atlas = new(Side, Side);
        foreach ((int i, Picture cell) in m_Pictures.Take(PerRow * PerRow).Index())
            TextureUtility.BlitTexture(cell, 0, 0, atlas, Left(i), Side - Top(i) - Cell, Cell, Cell);
        return atlas;
    }

    static int Left(int index) => index % PerRow * (Cell + c_Gap);
    static int Top(int index) => index / PerRow * (Cell + c_Gap);
}
