/*
 * Draws one pack of a CurrencyStore and hands a click back to that store. SetInfo must come first,
 * since it sets the pack and the store that the other methods use. Whether the pack is sold for
 * money decides its price format, its title and how its quality rises.
 */
namespace Game;

/// <summary>A pack of diamonds or sugar beans on its shelf. The further back it stands, the finer it looks.</summary>
public class GoodsItem : GoodsCard
{
    const int c_BeansInTitle = 10000, c_FirstTwinkling = 2;

    public Caption m_Mark, m_Gift;
    public SceneObject m_Effect;

    CurrencyStore? m_Store;

    public GoodsInfo Info { get; private set; } = new();

    public void SetInfo(GoodsInfo info, int idx, CurrencyStore store)
    {
        (Info, m_Store) = (info, store);
        bool forMoney = IsForMoney(info);
        // Packs for money rise every second place (indexes 0 and 1 give 2, 2 and 3 give 3), the
        // others at each place.
        Quality = 2 + (forMoney ? idx / 2 : idx);
        m_Name.Value = TitleOf(info);
        m_Price.Value = forMoney ? StringUtility.Format(info.PriceFormat, info.Yuan) : $"{info.Price}";
        m_Currency.Owner.SetActive(!forMoney);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(info.IconName);
        m_Effect.SetActive(idx >= c_FirstTwinkling);
        // Packs for money start out as doubled; DiamondStoreUI corrects this from the goods'
        // status.
        SetDoubleFlag(forMoney);
    }

    /// <summary>A doubled pack brings no other gift.</summary>
    public void SetDoubleFlag(bool show)
    {
        bool doubled = show && Info.Double == 0;
        m_Mark.Value = doubled ? "首次双倍" : "";
        int gift = doubled ? Info.ItemCount : Info.GiftCount;
        m_Gift.Value = gift > 0 ? StringUtility.Format(Info.GiftFormat, gift) : "";
    }

    /// <summary>
    /// Bean titles count in units of 10000 by whole division, so 25000 beans give 2.
    /// </summary>
    public static string TitleOf(GoodsInfo pack) => StringUtility.Format(pack.TitleFormat, IsForMoney(pack) ? pack.ItemCount : pack.ItemCount / c_BeansInTitle);

    static bool IsForMoney(GoodsInfo pack) => pack.StoreType == DiamondStoreUI.StoreType;

    public void OnClickBuy() => m_Store?.Buy(Info);
}
