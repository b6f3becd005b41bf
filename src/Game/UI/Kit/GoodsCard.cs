namespace Game;

/// <summary>The look of something on sale: its quality, and whether it can still be bought.</summary>
public class GoodsCard : Component
{
    public enum Stock { OnSale, Owned, SoldOut }

    static readonly string[] s_Qualities = ["goods-green", "goods-blue", "goods-purple", "goods-orange", "goods-red"];

    public Image m_Frame, m_Icon, m_Currency;
    public Text m_Name, m_Price;
    public SceneObject m_Buy, m_Owned, m_SoldOut;

    [Setting]
    public Stock State
    {
        get;
        set
        {
            field = value;
            if (Running) Draw();
        }
    }

    /// <summary>From 1 to 5, as in the table of items.</summary>
    [Setting]
    public int Quality
    {
        get;
        set
        {
            field = Math.Clamp(value, 1, s_Qualities.Length);
            if (Running) Draw();
        }
    } = 1;

    protected override void OnEnabled() => Draw();

    void Draw()
    {
        m_Frame.Sprite = Sprites.Find(s_Qualities[Quality - 1]);
        m_Frame.Grey = m_Icon.Grey = State == Stock.SoldOut;
        m_Buy.SetActive(State == Stock.OnSale);
        m_Owned.SetActive(State == Stock.Owned);
        m_SoldOut.SetActive(State == Stock.SoldOut);
    }
}
