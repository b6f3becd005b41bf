namespace Game;

/// <summary>An amount behind the picture of its currency. It is hidden where nothing is asked.</summary>
public class PriceLabel : Component
{
    public const string Diamond = "diamond", Coin = "coin", Gogok = "timber", RefinedGold = "brick", Sambucus = "elderberry";

    public Image m_Icon;
    public Text m_Amount;

    public void Show(string icon, int amount) => Show(icon, amount, amount.ToString());

    public void Show(string icon, int amount, string text)
    {
        Owner.SetActive(amount > 0);
        if (amount > 0) (m_Icon.Sprite, m_Amount.Value) = (SpriteSource.Inst.FindSprite(icon), text);
    }
}
