using GameMessages;

namespace Game;

/// <summary>What the chests of matches hold, from the table by which the servers fill them.</summary>
public class BoxsProbabilityUI : UIEventListener
{
    public SceneObject m_Rows;
    public BoxOddsRow m_Row;

    public override void OnEnterUI(int param) =>
        m_Rows.Fill(m_Row, LocalResources.GetBoxListByType(BoxType.Match), static (row, chest) => row.SetInfo(chest));
}
