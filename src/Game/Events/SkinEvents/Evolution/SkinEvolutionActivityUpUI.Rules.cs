/*
 * Works out from the player's record and the tables how far the player has come and which awards
 * or gifts deserve a red point. Each NeedShow method is false while its part of the record is
 * missing, and RedPoint is true as soon as one of them is. The event's page, its tabs and its icon
 * all ask here, so they agree on the same rules.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What the player has reached in the event, and what waits there.
public partial class SkinEvolutionActivityUpUI
{
    public static VoidCallback? OnRedPointChanged;

    /// <summary>Each gift has a red point until it was looked at.</summary>
    public const string DiamondGiftSeen = "SkinEvolutionDiamondGiftSeen", RMBGiftSeen = "SkinEvolutionRMBGiftSeen";

    public static bool RedPoint => NeedShowMyAwardRedPoint() || NeedShowServerAwardRedPoint() || NeedShowDiamondGiftRedPoint() || NeedShowRMBGiftRedPoint();
    public static int[] ThemeSkins => LocalResources.SkinEvolutionActivitysTable.Find(1)?.Skins ?? [];

    public static List<SkinEvolutionActivitysInfo> Rows(SkinEvolutionActivityType type) => LocalResources.GetSkinEvolutionActivityInfo((int)type);
    /// <summary>
    /// An empty row stands in when the type has none, so callers can read its fields without a null
    /// check.
    /// </summary>
    public static SkinEvolutionActivitysInfo First(SkinEvolutionActivityType type) => Rows(type).FirstOrDefault() ?? new();
    public static GameMessages.SkinInfo? Owned(int skinID) => Array.Find(PlayerInfo?.skinsOwned ?? [], skin => skin.skinID == skinID);

    /// <summary>
    /// Counts the levels above the first: owned skins at levels 1, 3 and 4 give 0 + 2 + 3 = 5, and
    /// a skin not owned adds 0. Distinct keeps a skin that is listed twice from counting twice.
    /// </summary>
    public static int MyTotalEvolutionLevel() => ThemeSkins.Distinct().Sum(static id => Math.Max(0, (Owned(id)?.level ?? 0) - 1));

    public static bool NeedShowMyAwardRedPoint() => SkinEvolutionActivity?.myAwardInfo is { } mine
        && Rows(SkinEvolutionActivityType.MyAward).Exists(row => IsOwnShareDone(row) && !ArrayUtility.Contains(mine.receivedID, row.Id));

    /// <summary>
    /// Condition 0 is the player's own share and condition 1 the level of all players; both must be
    /// met. With conditions 3 and 500, an own total of 3 and 499 together give no red point.
    /// </summary>
    public static bool NeedShowServerAwardRedPoint() => SkinEvolutionActivity?.serverAwardInfo is { } all
        && Rows(SkinEvolutionActivityType.ServerAward).Exists(row =>
            IsOwnShareDone(row) && row.Conditions.ElementAtOrDefault(1) <= all.serverEvolutonLevel && !ArrayUtility.Contains(all.receivedID, row.Id));

    public static bool NeedShowDiamondGiftRedPoint() => SkinEvolutionActivity?.diamondGift is { isBuy: false }
        && SeenOffers.IsUnseen(DiamondGiftSeen, Settings?.skinEvolutionActivityTime);

    /// <summary>
    /// A gift ready to be received keeps the point on even after the tab was seen. Only the first
    /// gift also raises it for being on sale, and only until then.
    /// </summary>
    public static bool NeedShowRMBGiftRedPoint() => SkinEvolutionActivity?.rmbGift is { } gift
        && (gift.buyState == BuyButtonStateType.CanReceive || gift.buyState2 == BuyButtonStateType.CanReceive
            || gift.buyState == BuyButtonStateType.CanBuy && SeenOffers.IsUnseen(RMBGiftSeen, Settings?.skinEvolutionActivityTime));

    static bool IsOwnShareDone(SkinEvolutionActivitysInfo row) => row.Conditions.FirstOrDefault() <= MyTotalEvolutionLevel();
}
