/*
 * Gives the stores' cards the steps to fill themselves: a subclass calls ShowItem and ShowPrice,
 * and ShowSoldOut with a reason when the goods can't be bought.
 */
namespace Game;

/// <summary>An item on a shelf, with its number, its dress value and its price.</summary>
public abstract class StoreCard : GoodsCard
{
    public Text m_Count, m_SoldOutText, m_CharmValueTxt;
    public SceneObject m_CharmValue;
    public Caption m_Mark;

    protected void ShowItem(DropItem item, int count)
    {
        (Quality, m_Name.Value, m_Icon.Sprite) = (item.Quality, item.Name, SpriteSource.Inst.FindSprite(item.Icon));
        PartMark.Show(m_Icon, item);
        // One piece needs no number. The text is emptied rather than skipped, so that a card
        // filled again loses its old one.
        m_Count.Value = count > 1 ? StringUtility.FormatAmountX(count) : "";
        int charm = LocalDataCenter.GetCharmValue(item.Id);
        m_CharmValue.SetActive(charm > 0);
        m_CharmValueTxt.Value = $"+{charm}";
    }

    protected void ShowPrice(int type, int price) =>
        (m_Currency.Sprite, m_Price.Value) = (PriceType.Icon(type), type == PriceType.Advert ? Localization.StoreWatchAd : StringUtility.FormatAmount(price));

    /// <summary>
    /// ShowItem and ShowPrice don't assign State themselves.
    /// </summary>
    protected void ShowSoldOut(string why) => (State, m_SoldOutText.Value) = (Stock.SoldOut, why);

    protected void FadeIn()
    {
        // Starts the fade from invisible; without a CanvasGroup this step is skipped.
        Owner.Get<CanvasGroup>()?.Alpha = 0;
        Owner.FadeTo(1, 1).Ease(Ease.OutCubic);
    }
}
