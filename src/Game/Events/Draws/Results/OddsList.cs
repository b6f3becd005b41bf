namespace Game;

/// <summary>The prizes of a draw with their odds, the rarest first, from the table that the servers draw by.</summary>
public class OddsList : Component
{
    /// <summary>The draw's name in the table.</summary>
    public string m_Draw = "";
    public SceneObject m_Rows;
    public OddsListRow m_Row;

    public void Show(string draw)
    {
        List<DrawOddsInfo> prizes = LocalResources.GetDrawOdds(m_Draw = draw);
        int total = prizes.Sum(static prize => prize.Weight);
        m_Rows.Fill(m_Row, prizes.OrderBy(static prize => prize.Weight), (row, prize) => row.SetInfo(prize, total));
    }

    protected override void OnEnabled() => Show(m_Draw);
}

public class OddsListRow : Component
{
    public Image m_Icon;
    public Text m_Label, m_Odds;

    public void SetInfo(DrawOddsInfo prize, int total)
    {
        DropItem? item = LocalResources.DropItemTable.Find(prize.ItemID);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(prize.Icon != "" ? prize.Icon : item?.Icon);
        m_Label.Value = prize.Name != "" ? prize.Name : item?.Name + (prize.ItemCount > 1 ? StringUtility.FormatAmountX(prize.ItemCount) : "");
        m_Odds.Value = FormattableString.Invariant($"{100.0 * prize.Weight / Math.Max(total, 1):0.##}%");
    }
}
