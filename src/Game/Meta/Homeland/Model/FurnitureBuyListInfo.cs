/*
 * Adds up the price of several pieces by currency, and compares it with what the player holds.
 */
using GameMessages;

namespace Game;

/// <summary>What some pieces of furniture cost together.</summary>
public class FurnitureBuyListInfo
{
    public int diamond, coin, gogok, refinedGold, sambucus, deluxe;
    public List<HomelandFurnitureItemInfo> buyList = [];

    /// <summary>
    /// False while no player is loaded, even at a cost of zero. Holding exactly the price is
    /// enough.
    /// </summary>
    public bool HasMaterials => LocalPlayerDatabase.PlayerInfo is { } player
        && player.gogok >= gogok && player.refinedGold >= refinedGold && player.sambucus >= sambucus;

    public bool IsEnough() => LocalPlayerDatabase.PlayerInfo is { } player && player.diamonds >= diamond && player.gold >= coin && HasMaterials;

    /// <summary>
    /// Leaves out deluxe and buyList, so different pieces at equal prices count as the same cost.
    /// </summary>
    public bool SameCost(FurnitureBuyListInfo other) =>
        (diamond, coin, gogok, refinedGold, sambucus) == (other.diamond, other.coin, other.gogok, other.refinedGold, other.sambucus);
}
