namespace Game;

/// <summary>The price of one tier of a pack.</summary>
public class GroupBuyMark : Component
{
    public UIStateImage m_Unit;
    public Text m_Price;

    public void SetInfo(int currency, int price, Color color) =>
        (m_Unit.State, m_Price.Value, m_Price.Color) = (currency, StringUtility.FormatAmount(price), color);
}
