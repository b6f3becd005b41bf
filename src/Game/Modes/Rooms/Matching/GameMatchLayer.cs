using GameMessages;

namespace Game;

/// <summary>The rows of the matching page, which move one after another.</summary>
public class GameMatchLayer : Component
{
    public int count = 6;

    /// <summary>Stands where the first row is; the others follow below it.</summary>
    public GameMatchItem m_Template;
    public SceneObject m_Layer;

    readonly List<GameMatchItem> m_ItemList = [];

    /// <param name="transcend">How many players are ahead of the own one.</param>
    public void LayerEnter(List<GameMatchPlayerInfo> list, int transcend) => Run(list, (row, player) => row.Enter(transcend, player));
    public void UpdateLayer(List<GameMatchPlayerInfo> list, int transcend) => Run(list, (row, player) => row.UpdateInfo(transcend, player));

    public void Clear() => m_ItemList.ForEach(static row => row.Clear());

    protected override void OnCreated()
    {
        m_Template.Owner.SetActive(false);
        for (int i = 0; i < count; i++)
        {
            GameMatchItem row = m_Template.Copy(m_Layer);
            row.Owner.Name = $"MItem_{i}";
            row.originPos = m_Template.Owner.AnchoredPosition - Vector2.UnitY * (i * m_Template.Owner.Size.Y);
            m_ItemList.Add(row);
        }
        Clear();
    }

    void Run(List<GameMatchPlayerInfo> list, Func<GameMatchItem, GameMatchPlayerInfo?, GameAsyncCallback?> move)
    {
        GameAsyncSequence rows = new();
        foreach ((int i, GameMatchItem row) in m_ItemList.Index())
        {
            row.Stop();
            rows.Add(() => move(row, list.ElementAtOrDefault(i)));
        }
        rows.Run();
    }
}
