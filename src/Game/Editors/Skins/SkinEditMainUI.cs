/*
 * Lists the saved series as tiles, each opening the wardrobe page by its place in the list. Adding
 * or removing builds a new list and hands it to the data manager, and the tiles are drawn again
 * only when that write succeeds.
 */
using Game;

namespace SnakeEditor;

/// <summary>The skin editor's first page: its series.</summary>
public class SkinEditMainUI : UIEventListener
{
    public SkinWardrobeEditor m_EditGardrobeUI;
    public SceneObject m_List;
    public EditorTile m_Tile;

    static List<SnakeConfigData> Series => EditorDataManager.Inst.mDatas;

    public override void OnEnterUI(int param) => Draw();
    public override void OnComeBackUI() => Draw();

    public void SelectAtlas(int index) => UILobby.Show<SkinWardrobeEditor>(m_EditGardrobeUI.Owner)?.SetInfo(index);

    void AddSeries() => Keep([.. Series, new SnakeConfigData { serialsName = $"系列{Series.Count + 1}" }]);
    /// <summary>
    /// The list is read again once the user agrees, and the series is matched by reference, so
    /// another with the same name stays.
    /// </summary>
    void RemoveSeries(SnakeConfigData series) => DeskTool.Ask($"删除“{series.serialsName}”和其中的皮肤？", () => Keep([.. Series.Where(other => other != series)]));

    void Keep(List<SnakeConfigData> series)
    {
        if (EditorDataManager.Inst.WriteAllDatas(series)) Draw();
    }

    void Draw() => EditorTile.Fill(m_List, m_Tile, Series.Select((series, i) =>
        new EditorTile.Entry(() => SelectAtlas(i), Caption: $"{series.serialsName}（{series.skins.Count}）", OnRemove: () => RemoveSeries(series))), AddSeries);
}
