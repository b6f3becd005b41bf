/*
 * Holds the atlases that skins refer to by place, and caches the textures of imported pictures by
 * name. On creation the built-in atlases come first, then the saved file adds its imports, one
 * list of names per atlas in the same order. Edits made here go through Change, which applies them
 * in memory and then rewrites the file from the atlases' name lists.
 */
using System.Text.Json;
using Game;

namespace SnakeEditor;

/// <summary>All atlases of the skin editor, numbered by their places: the game's own, then the added ones. What was imported into them is kept.</summary>
public class SkinSource : Component
{
    const string c_File = "snakeEditorAtlases.txt";

    static string AtlasFile => Path.Combine(Files.Home, c_File);

    public List<Sprite> m_SkinFolder = [];

    [OutlivesLogin] static SkinSource? s_Inst;
    readonly Dictionary<string, Texture> m_Map = [];

    /// <summary>A file that couldn't be opened may be quite sound, and must not be replaced.</summary>
    bool m_WasRead;

    public static SkinSource Inst => s_Inst.IfAlive() ?? (s_Inst = Templates.Make<SkinSource>(nameof(SkinSource))!);

    public List<SkinkResourceFloder> AllAtlasList { get; } = [];

    public bool IsInnerAtlas(int index) => index >= 0 && index < m_SkinFolder.Count;
    public SkinkResourceFloder? GetSkinFolder(int atlasId) => AllAtlasList.ElementAtOrDefault(atlasId);

    public void AddTempAtlas() => Change(AddAtlas);

    public void RemoveTempAtlas(int index)
    {
        if (!IsInnerAtlas(index) && GetSkinFolder(index) is { } atlas) Change(() => AllAtlasList.Remove(atlas));
    }

    public void AddTempTexture(int atlasId, string name)
    {
        if (GetSkinFolder(atlasId) is not { } atlas) return;
        if (atlas.IsFull) DeskTool.Tip("图集已满，请新建一个");
        else Change(() => atlas.AddTempTexture(name));
    }

    public void RemoveTempTexture(int atlasId, int index) => Change(() => GetSkinFolder(atlasId)?.RemoveTempTexture(index));

    /// <summary>An imported picture by its name.</summary>
    public Texture? FindSprite(string name)
    {
        if (m_Map.TryGetValue(name, out Texture? texture)) return texture;
        // A miss isn't cached, so a picture imported later under this name is still found.
        return EditorFileSelector.Find(name) is { } picture ? m_Map[name] = SkinkResourceFloder.TextureOf(picture) : null;
    }

    protected override void OnCreated()
    {
        AllAtlasList.AddRange(m_SkinFolder.Select(SkinkResourceFloder.Of));
        m_WasRead = DeskTool.Try(() =>
        {
            foreach ((int atlas, string?[]? imports) in (Saves.Read(AtlasFile, static file => JsonSerializer.Deserialize<string?[]?[]>(file)) ?? []).Index())
            {
                // Built-in atlases have an entry in the file too, even without imports, so an
                // entry beyond them stands for an added atlas. With 3 built in, entry 3 finds a
                // count of 3 and makes the fourth.
                if (atlas == AllAtlasList.Count) AddAtlas();
                // A null name still adds a picture, so that those after it keep their numbers.
                foreach (string? name in imports ?? []) AllAtlasList[atlas].AddTempTexture(name ?? "");
            }
            if (Saves.TakeTrouble() != SaveTrouble.None) DeskTool.Tell($"{c_File} 已损坏，另存为 {c_File}.damaged");
        });
    }

    protected override void OnDestroyed() => s_Inst = null;

    /// <summary>
    /// The new atlas takes the first picture of atlas 0 as its inner one, so its imports begin at
    /// place 1. Atlas 0 must therefore exist.
    /// </summary>
    void AddAtlas() => AllAtlasList.Add(new SkinkResourceFloder("temp_path", [AllAtlasList[0].First]));

    void Change(Action change)
    {
        change();
        DeskTool.Try(() =>
        {
            if (!m_WasRead) throw new IOException($"{c_File} 无法读取");
            Saves.Write(AtlasFile, JsonSerializer.SerializeToUtf8Bytes(AllAtlasList.Select(static atlas => atlas.mTextureImportList)));
        });
    }
}
