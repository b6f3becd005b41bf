using GameMessages;

namespace Game;

/// <summary>A kind of chest: the coins that it always has, and the items of which it has one, each as likely as the others.</summary>
public class BoxOddsRow : Component
{
    public BoxSprite m_Box;
    public Text m_BoxName, m_Coins, m_Odds;
    public SceneObject m_Items;
    public DropItemUI m_Tile;

    public void SetInfo(BoxInfo chest)
    {
        ItemInfo[] others = chest.RandomAwards ?? [];
        m_Box.SetBoxId(chest.Id);
        m_BoxName.Value = chest.Name;
        m_Coins.Value = chest.CoinsRange;
        m_Odds.Value = others.Length == 0 ? "" : StringUtility.Format(Localization.BoxOddsFormat, MathF.Round(100f / others.Length, 1));
        m_Items.Fill(m_Tile, others);
    }
}
