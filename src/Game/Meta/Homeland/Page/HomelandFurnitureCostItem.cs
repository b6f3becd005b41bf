/*
 * Fills one cost row for each currency from a FurnitureBuyListInfo, and can colour each by whether
 * the local player holds enough.
 */
namespace Game;

/// <summary>What some pieces cost in each currency. One that isn't needed is left out with its icon, which shares the text's parent.</summary>
public class HomelandFurnitureCostItem : Component
{
    public Text m_CoinTxt, m_DiamondTxt, m_SambucusTxt, m_GogokTxt, m_RefinedGoldTxt;
    public Color m_EnoughColor = new(99 / 255f, 193 / 255f, 70 / 255f), m_NotEnoughColor = new(216 / 255f, 40 / 255f, 65 / 255f);

    public void SetInfo(FurnitureBuyListInfo buyInfo, bool showColor)
    {
        GameMessages.HttpResponsePlayerInfo? player = LocalPlayerDatabase.PlayerInfo;
        Show(m_CoinTxt, buyInfo.coin, player?.gold);
        Show(m_DiamondTxt, buyInfo.diamond, player?.diamonds);
        Show(m_SambucusTxt, buyInfo.sambucus, player?.sambucus);
        Show(m_GogokTxt, buyInfo.gogok, player?.gogok);
        Show(m_RefinedGoldTxt, buyInfo.refinedGold, player?.refinedGold);
        // A cost equal to an empty one would leave all rows hidden, so the coin row is put back
        // and shows a 0.
        if (buyInfo.SameCost(new())) m_CoinTxt.Owner.Parent!.SetActive(true);

        void Show(Text text, int cost, long? held)
        {
            text.Value = cost.ToString();
            text.Owner.Parent!.SetActive(cost > 0);
            // Without player info held is null and the comparison false, so even a cost of 0 gets
            // m_NotEnoughColor.
            if (showColor) text.Color = held >= cost ? m_EnoughColor : m_NotEnoughColor;
        }
    }
}
