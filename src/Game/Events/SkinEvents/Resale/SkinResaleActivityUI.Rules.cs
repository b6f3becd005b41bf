/*
 * Works out from the player's SkinResaleActivity record and the table rows which family has won,
 * which skins that brings and which red points are lit. The members are static and computed at
 * each read, so nothing has to be refreshed here. VoteClosed divides the event: the vote's point
 * needs it false, while the points for the result, the draws and the collection award need it
 * true.
 */
using static Game.LocalPlayerDatabase;
using static Game.SeenOffers;

namespace Game;

// Which family has won, and what waits in the event.
public partial class SkinResaleActivityUI
{
    /// <summary>Each keeps the end of the window in which its page was last seen.</summary>
    public const string LAST_SKIN_RESALE_OPEN_END_DATE = "LastSkinResaleOpenEndDate",
        LAST_SKIN_RESALE_DIAMOND_DRAW_OPEN_END_DATE = "LastSkinResaleDiamondDrawOpenEndDay",
        LAST_SKIN_RESALE_RMB_DRAW_OPEN_END_DATE = "LastSkinResaleRMBDrawOpenEndDay",
        LAST_SKIN_RESALE_COLLECT_AWARD_OPEN_END_DATE = "LastSkinResaleCollectAwardOpenEndDay";

    public static VoidCallback? OnRedPointChanged;

    public static bool VoteClosed => IsActivityEarlyEnd(SkinResaleActivity?.voteTime);

    /// <summary>Whether the first of each pair of columns holds.</summary>
    public static bool IsFirstSide => SkinResaleActivity?.residenceID == TableInfo(SkinResaleActivityType.Home).Residence1Id;

    /// <summary>The symbols of the reels: the skins of the family.</summary>
    public static List<Sprite> Pieces =>
        [.. SkinsOf(SkinResaleActivityType.DiamondDraw).Select(static id => SpriteSource.Inst.FindSprite(LocalResources.SkinTable.Get(id).ShopIcon))
            .OfType<Sprite>()];

    public static bool RedPoint =>
        NeedShowActivityOpenRedPoint || NeedShowRMBDrawRedPoint || NeedShowCollectAwardRedPoint || NeedShowDiamondDrawRedPoint || NeedShowVoteRedPoint;

    /// <summary>The player has yet to see who won.</summary>
    public static bool NeedShowActivityOpenRedPoint => VoteClosed && IsUnseen(LAST_SKIN_RESALE_OPEN_END_DATE, SkinResaleActivity?.voteTime);
    public static bool NeedShowVoteRedPoint => !VoteClosed && SkinResaleActivity?.voteInfo is { voteToday: 0 };

    /// <summary>
    /// A free draw keeps the point lit even after a visit. With freeCount at 0 it depends on
    /// whether this window has been seen.
    /// </summary>
    public static bool NeedShowDiamondDrawRedPoint => VoteClosed && SkinResaleActivity is { diamondDrawInfo: { } draw } record
        && (draw.freeCount > 0 || IsUnseen(LAST_SKIN_RESALE_DIAMOND_DRAW_OPEN_END_DATE, record.diamondDrawTime));

    /// <summary>
    /// As &amp;&amp; binds before ||, a buyStatus of 1 lights the point regardless of visits, 0
    /// lights it until the page is seen, and other values leave it dark.
    /// </summary>
    public static bool NeedShowRMBDrawRedPoint => VoteClosed && SkinResaleActivity is { rmbDrawInfo: { } draw } record
        && (draw.buyStatus == 1 || draw.buyStatus == 0 && IsUnseen(LAST_SKIN_RESALE_RMB_DRAW_OPEN_END_DATE, record.rmbDrawTime));

    public static bool NeedShowCollectAwardRedPoint => VoteClosed && SkinResaleActivity is { allCollectedInfo: { } award } record
        && (award.receiveStatus == 1 || IsUnseen(LAST_SKIN_RESALE_COLLECT_AWARD_OPEN_END_DATE, record.allCollectedTime));

    /// <summary>
    /// A missing row becomes an empty one, so callers can read its fields without a null check.
    /// </summary>
    public static SkinResaleActivitysTableInfo TableInfo(SkinResaleActivityType type) =>
        LocalResources.GetSkinResaleActivityInfo((int)type).FirstOrDefault() ?? new();
    /// <summary>
    /// Without a record IsFirstSide is false and this gives Skins2, so the result means the
    /// winner's skins only once residenceID is set.
    /// </summary>
    public static int[] SkinsOf(SkinResaleActivityType type) => IsFirstSide ? TableInfo(type).Skins1 : TableInfo(type).Skins2;
}
