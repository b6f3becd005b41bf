using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Whether the look that an item gives counts as the player's already. The stores differ about looks that run out.</summary>
public static class Ownership
{
    public static bool InCommonStore(DropItem item) => item.Type switch
    {
        DropItemType.IconBox => IsAbsoluteOwnedHeadBox(item.TypeId),
        DropItemType.BubbleBox => IsAbsoluteOwnedBubbleBox(item.TypeId),
        DropItemType.Emotion => IsAbsoluteOwnedEmotion(item.TypeId),
        _ => OfSnake(item) == true,
    };

    /// <summary>Null for what that store doesn't sell as a look, but by its limits.</summary>
    public static bool? InDirectStore(DropItem item) => item.Type switch
    {
        DropItemType.IconBox => IsAbsoluteOwnedHeadBox(item.TypeId),
        DropItemType.BubbleBox => IsAbsoluteOwnedBubbleBox(item.TypeId),
        DropItemType.GhostSkin => IsOwnedGhostSkin(item.Id),
        _ => OfSnake(item),
    };

    public static bool InPointsStore(DropItem item) => item.Type switch
    {
        DropItemType.Skin => IsSkinOwned(item.TypeId),
        _ => OfSnake(item) == true,
    };

    /// <summary>Whether the servers change a duplicate into something else. What runs out is lengthened, or becomes the player's for good.</summary>
    public static bool IsForGood(DropItem item) => item.Type switch
    {
        DropItemType.Skin => HasForeverOfSkin(item.TypeId),
        DropItemType.HangWidget => IsAbsolutePendantOwned(item.TypeId),
        DropItemType.IconBox => IsAbsoluteOwnedHeadBox(item.TypeId),
        DropItemType.BubbleBox => IsAbsoluteOwnedBubbleBox(item.TypeId),
        DropItemType.Emotion => IsAbsoluteOwnedEmotion(item.TypeId),
        DropItemType.HeadIcon => MyHeadPage.OwndHeadIcon(item.TypeId),
        DropItemType.Decoration => IsOrnamentOwned(item.TypeId),
        DropItemType.Wings => IsWingsOwned(item.TypeId),
        DropItemType.TailPipe => IsTailPipeOwned(item.TypeId),
        DropItemType.Body => IsBodyOwned(item.TypeId, withOutTimelimied: true),
        _ => false,
    };

    /// <summary>Whether a draw, or a shelf, has nothing new left for the player.</summary>
    public static bool HasAll(IEnumerable<int> items) => items.All(static id => IsForGood(LocalResources.DropItemTable.Get(id)));

    /// <summary>Stands in place of what a machine promises once the player has all of its looks; null until then.</summary>
    public static string? CompleteTip(int[] looks) => !HasAll(looks) || looks.Length == 0 ? null : StringUtility.Format(Localization.DrawComplete,
        LocalResources.DropItemTable.Get(LocalResources.DropItemTable.Get(looks[0]).Duplicate.itemID).Name);

    /// <summary>Goes on to the payment for these items. Where the player has one of them for good, they are asked first.</summary>
    public static void AskBefore(IEnumerable<ItemInfo>? items, VoidCallback pay)
    {
        DropItem[] owned = [.. (items ?? []).Select(static item => LocalResources.DropItemTable.Get(item.itemID)).Where(IsForGood).Distinct()];
        if (owned.Length == 0)
        {
            pay();
            return;
        }
        string name = owned[0].Type == DropItemType.Skin ? LocalResources.SkinTable.Get(owned[0].TypeId).Name : owned[0].Name;
        if (owned.Length > 1) name += $"等{owned.Length}件";
        string instead = string.Join('、', owned.GroupBy(static item => item.Duplicate.itemID, static item => item.Duplicate.itemCount,
            static (id, counts) => $"{LocalResources.DropItemTable.Get(id).Name}x{counts.Sum()}"));
        UILobby.AskToPay(StringUtility.Format(Localization.OwnedLookTip, name, instead), pay);
    }

    /// <summary>What these items bring now. Asked before they are paid for or claimed: afterwards the player owns them.</summary>
    public static ItemInfo[] Preview(IEnumerable<ItemInfo>? items) => [.. (items ?? []).Select(static item =>
        LocalResources.DropItemTable.Get(item.itemID) is var row && !IsForGood(row) ? item : new()
        {
            itemID = item.itemID,
            itemCount = item.itemCount,
            exchangeItemID = row.Duplicate.itemID,
            exchangeItemCount = row.Duplicate.itemCount,
        })];

    static bool? OfSnake(DropItem item) => item.Type switch
    {
        DropItemType.Skin => IsAbsoluteSkinOwned(item.TypeId),
        DropItemType.Decoration => IsOrnamentOwned(item.TypeId),
        // One that runs out can be bought for good.
        DropItemType.HangWidget => IsAbsolutePendantOwned(item.TypeId),
        DropItemType.TailPipe => IsTailPipeOwned(item.TypeId),
        DropItemType.Wings => IsWingsOwned(item.TypeId),
        DropItemType.Body => IsBodyOwned(item.TypeId, withOutTimelimied: true),
        _ => null,
    };
}
