namespace Game;

/// <summary>The look of something on sale: its quality, and whether it can still be bought.</summary>
public class GoodsCard : Component
{
    public enum Stock { OnSale, Owned, SoldOut }

    static readonly string[] s_Qualities = ["goods-green", "goods-blue", "goods-purple", "goods-orange", "goods-red"];

    public Image m_Frame, m_Icon, m_Currency;
    public Text m_Name, m_Price;
    public SceneObject m_Buy, m_Owned, m_SoldOut;

    Stock m_State;
    int m_Quality = 1;

    [Setting]
    public Stock State
    {
        get => m_State;
        set
        {
            m_State = value;
            if (Running) Draw();
        }
    }

    /// <summary>From 1 to 5, as in the table of items.</summary>
    [Setting]
    public int Quality
    {
        get => m_Quality;
        set
        {
            m_Quality = Math.Clamp(value, 1, s_Qualities.Length);
            if (Running) Draw();
        }
    }

    protected override void OnEnabled() => Draw();

    void Draw()
    {
        m_Frame.Sprite = Sprites.Find(s_Qualities[m_Quality - 1]);
        m_Frame.Grey = m_Icon.Grey = m_State == Stock.SoldOut;
        m_Buy.SetActive(m_State == Stock.OnSale);
        m_Owned.SetActive(m_State == Stock.Owned);
        m_SoldOut.SetActive(m_State == Stock.SoldOut);
    }
}
