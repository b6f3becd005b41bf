using System.Runtime.InteropServices;
using Engine;
using Game;
using GameMessages;

namespace Backend;

// The inventory: the one way in and out for all that a player can own.
sealed partial class Account
{
    public const int Gold = 1, Diamonds = 2, UniversalPieces = 4, CapsuleTicket = 10, LuckyCoin = 11, SkillPiece = 4022, CardBagTicket = 4023;

    /// <summary>What homes are built of: timber, bricks and elderberries.</summary>
    public const int Gogok = 4101, RefinedGold = 4102, Sambucus = 4103;

    const int c_FirstFrame = 41001;

    delegate ref int Field<in T>(T record);

    /// <summary>Takes in what would be granted, see <see cref="Intercept"/>.</summary>
    List<ItemInfo>? m_Parcel;

    /// <summary>Items that are no more than a number, by item id.</summary>
    public Dictionary<int, int> counts = [];

    /// <summary>Gives an item and tells what the player is to see: a look that was owned already has turned into something else.</summary>
    public ItemInfo Grant(int itemID, int count = 1)
    {
        ItemInfo shown = new() { itemID = itemID, itemCount = count };
        DropItem? item = LocalResources.DropItemTable.Find(itemID);
        if (item == null || count <= 0)
        {
            Log.Warning($"There is no item {itemID} to give {count} of.");
            return shown;
        }
        if (m_Parcel != null)
        {
            m_Parcel.Add(shown);
            return shown;
        }
        if (item.Type == DropItemType.CombinationBag)
            foreach (ItemInfo inside in LocalResources.CombinationBagTable.Get(item.TypeId).Drops) Grant(inside.itemID, inside.itemCount * count);
        else if (item.Type == DropItemType.SugarBean) info.sugarBean += count;
        else if (Own(item) is not { } isNew)
        {
            Add(ref Count(item), count);
            if (item.Type == DropItemType.HomelandItem) AddFurniture(item, count);
        }
        else if (isNew)
        {
            Mark(item);
            // The others make it last longer, or are exchanged.
            if (count > 1) Grant(itemID, count - 1);
        }
        else if (item.Type == DropItemType.Cloth) ExchangeCloth(item.TypeId, count, shown);
        else
        {
            (shown.exchangeItemID, shown.exchangeItemCount) = (item.Duplicate.itemID, item.Duplicate.itemCount * count);
            Grant(shown.exchangeItemID, shown.exchangeItemCount);
        }
        return shown;
    }

    /// <summary>What <paramref name="collect"/> grants goes to the caller instead of the player, equal items as one.</summary>
    public ItemInfo[] Intercept(Action collect)
    {
        List<ItemInfo> parcel = m_Parcel = [];
        try { collect(); }
        finally { m_Parcel = null; }
        return [.. parcel.GroupBy(static item => item.itemID, static (id, same) => Luck.Item(id, same.Sum(static item => item.itemCount)))];
    }

    public ItemInfo[] Grant(IEnumerable<ItemInfo> items) => [.. items.Select(item => Grant(item.itemID, item.itemCount))];

    /// <summary>Takes so many of an item that is counted, or refuses.</summary>
    public void Spend(int itemID, int count)
    {
        if (count < 0) throw new Refusal(Problem.Unreadable);
        DropItem item = LocalResources.DropItemTable.Get(itemID);
        if (Amount(itemID) < count)
            throw new Refusal(itemID == Gold ? Problem.NotEnoughGold : itemID == Diamonds ? Problem.NotEnoughDiamonds : Problem.NotEnoughItems);
        if (item.Type == DropItemType.SugarBean) info.sugarBean -= count;
        else Count(item) -= count;
        if (item.Type is DropItemType.SkinPiece or DropItemType.UniversalDebris) Run(PiecesUsed).Add(PiecesUsed, count);
    }

    public int Amount(int itemID)
    {
        DropItem item = LocalResources.DropItemTable.Get(itemID);
        return item.Type == DropItemType.SugarBean ? (int)info.sugarBean : Count(item);
    }

    /// <summary>Whether a look that an item gives is the player's for good, or will be with the letter that is being filled.</summary>
    public bool Owns(int itemID)
    {
        if (m_Parcel?.Exists(item => item.itemID == itemID) == true) return true;
        DropItem item = LocalResources.DropItemTable.Get(itemID);
        int id = item.TypeId;
        return item.Type switch
        {
            DropItemType.Skin => OwnsSkin(id),
            DropItemType.Cloth => HasClothForGood(id),
            DropItemType.HangWidget => Array.Exists(info.pendants, pendant => pendant.pendantID == id && pendant.expiredTimeStamp < 0),
            DropItemType.Body => Array.Exists(info.bodysOwned, body => body.bodyID == id && body.expiredTimeStamp < 0),
            DropItemType.Decoration => Array.Exists(info.ornaments, ornament => ornament.ornamentID == id),
            DropItemType.Wings => Array.Exists(info.wings, wings => wings.wingsID == id),
            DropItemType.TailPipe => Array.Exists(info.tailPipes, pipe => pipe.tailPipeID == id),
            DropItemType.IconBox => Array.Exists(info.headBoxesOwned, box => box.id == id && box.expiredTimeStamp < 0),
            DropItemType.GhostSkin => Array.Exists(ghosts, ghost => ghost.id == id && ghost.expiredTimeStamp < 0),
            DropItemType.BubbleBox => Array.Exists(info.bubbleBoxesOwned, box => box.id == id && box.expiredTimeStamp < 0),
            DropItemType.Emotion => Array.Exists(info.emotionOwned, face => face.id == id && face.expiredTimeStamp < 0),
            DropItemType.HeadIcon => Array.Exists(info.headIconOwned, icon => icon.id == id && icon.expiredTimeStamp < 0),
            DropItemType.TitleConfig => Array.Exists(info.titles, title => title.id == id && title.expiredTS < 0),
            _ => false,
        };
    }

    /// <summary>
    /// The prizes that are still missing, or all once the player has them all: no draw gives a look twice while it has a new one. Ornaments
    /// for a skin that the player lacks come last.
    /// </summary>
    public T[] MissingOf<T>(T[] prizes, Func<T, int> itemOf)
    {
        T[] missing = Array.FindAll(prizes, prize => !Owns(itemOf(prize))), wearable = Array.FindAll(missing, prize => Fits(itemOf(prize)));
        return wearable.Length > 0 ? wearable : missing.Length > 0 ? missing : prizes;
    }

    /// <summary>Whether the player has the one skin that can wear an ornament; anything else fits.</summary>
    bool Fits(int itemID) => LocalResources.DropItemTable.Get(itemID) is not { Type: DropItemType.Decoration, TypeId: var ornament }
        || OwnsSkin(LocalResources.DecorationTable.Get(ornament).SkinID);

    public ItemInfo[] MissingOf(ItemInfo[] prizes) => MissingOf(prizes, static prize => prize.itemID);

    public bool OwnsSkin(int skinID) => Array.Exists(info.skinsOwned, skin => skin.skinID == skinID && skin.expiredTimeStamp < 0);

    /// <summary>How many skins of a family are the player's for good.</summary>
    public int SkinsOf(int family) =>
        info.skinsOwned.Count(skin => skin.expiredTimeStamp < 0 && LocalResources.SkinTable.Find(skin.skinID)?.ResidenceID == family);

    static void Add(ref int number, int more) => number = (int)Math.Min(int.MaxValue, (long)number + more);

    ref int Count(DropItem item)
    {
        switch (item.Type)
        {
            case DropItemType.Gold: return ref info.gold;
            case DropItemType.Diamond: return ref info.diamonds;
            case DropItemType.Gogok: return ref info.gogok;
            case DropItemType.RefinedGold: return ref info.refinedGold;
            case DropItemType.Sambucus: return ref info.sambucus;
            case DropItemType.RoyaleWheelTicket: return ref info.royaleTicketValue;
            case DropItemType.Gift: return ref CollectionsMarshal.GetValueRefOrAddDefault(gifts, item.TypeId, out _);
            // Pieces that fit every skin are those of skin 0.
            case DropItemType.UniversalDebris: return ref Entry(ref info.skinsOwnedPiece, 0, static piece => ref piece.skinID).pieceNum;
            case DropItemType.SkinPiece: return ref Entry(ref info.skinsOwnedPiece, item.TypeId, static piece => ref piece.skinID).pieceNum;
            case DropItemType.ClothMaterial: return ref Entry(ref info.clothMaterialOwned, item.Id, static material => ref material.itemID).itemCount;
            case DropItemType.PENDANT_RENEW_TICKET: return ref Entry(ref info.renewTicketOwned, item.Id, static ticket => ref ticket.itemID).itemCount;
            default: return ref CollectionsMarshal.GetValueRefOrAddDefault(counts, item.Id, out _);
        }
    }

    /// <summary>Whether a look is new to the player or now lasts longer; null for an item that is no look.</summary>
    bool? Own(DropItem item)
    {
        int id = item.TypeId, seconds = item.Seconds;
        switch (item.Type)
        {
            case DropItemType.Skin:
                if (!Own(ref info.skinsOwned, id, seconds, static skin => ref skin.skinID, static skin => ref skin.expiredTimeStamp)) return false;
                GameMessages.SkinInfo owned = Array.Find(info.skinsOwned, skin => skin.skinID == id)!;
                (owned.level, owned.skillID) = (Math.Max(owned.level, 1), TalentOf(id));
                return true;
            case DropItemType.HangWidget:
                // As the notes beside it say, one that comes for a time brings that time to all of its quality.
                if (seconds > 0) RenewPendants(item.Quality, seconds, butFor: id);
                if (!Own(ref info.pendants, id, seconds, static pendant => ref pendant.pendantID, static pendant => ref pendant.expiredTimeStamp)) return false;
                Array.Find(info.pendants, pendant => pendant.pendantID == id)!.skillID = LocalResources.HangWidgetTable.Get(id).SkillID;
                return true;
            case DropItemType.Decoration:
                if (!OwnForGood(ref info.ornaments, id, static ornament => ref ornament.ornamentID)) return false;
                info.ornaments[^1].count = 1;
                return true;
            case DropItemType.Wings: return OwnForGood(ref info.wings, id, static wings => ref wings.wingsID);
            case DropItemType.TailPipe: return OwnForGood(ref info.tailPipes, id, static pipe => ref pipe.tailPipeID);
            case DropItemType.Body: return Own(ref info.bodysOwned, id, seconds, static body => ref body.bodyID, static body => ref body.expiredTimeStamp);
            case DropItemType.Cloth: return OwnCloth(id, seconds);
            case DropItemType.IconBox: return Own(ref info.headBoxesOwned, id, seconds, static box => ref box.id, static box => ref box.expiredTimeStamp);
            case DropItemType.BubbleBox: return Own(ref info.bubbleBoxesOwned, id, seconds, static box => ref box.id, static box => ref box.expiredTimeStamp);
            case DropItemType.Emotion: return Own(ref info.emotionOwned, id, seconds, static face => ref face.id, static face => ref face.expiredTimeStamp);
            case DropItemType.HeadIcon: return Own(ref info.headIconOwned, id, seconds, static icon => ref icon.id, static icon => ref icon.expiredTimeStamp);
            case DropItemType.TitleConfig: return Own(ref info.titles, id, seconds, static title => ref title.id, static title => ref title.expiredTS);
            case DropItemType.GhostSkin: return Own(ref ghosts, id, seconds, static ghost => ref ghost.id, static ghost => ref ghost.expiredTimeStamp);
            default: return null;
        }
    }

    /// <summary>Everybody has the silver frame and the plain emotions.</summary>
    public void ReceiveFirstLooks()
    {
        Own(ref info.headBoxesOwned, c_FirstFrame, -1, static box => ref box.id, static box => ref box.expiredTimeStamp);
        foreach (EmotionInfo emotion in LocalResources.EmotionTable.Where(static row => row.Charm == 0))
            Own(ref info.emotionOwned, emotion.Id, -1, static owned => ref owned.id, static owned => ref owned.expiredTimeStamp);
    }

    /// <summary>False when it was owned for good already.</summary>
    static bool Own<T>(ref T[] owned, int id, int seconds, Field<T> idOf, Field<T> endOf) where T : class, new()
    {
        bool known = Array.Exists(owned, one => idOf(one) == id);
        ref int end = ref endOf(Entry(ref owned, id, idOf));
        if (known && end < 0) return false;
        int from = known ? Math.Max(end, UtcTimeStamp.LocalNow()) : UtcTimeStamp.LocalNow();
        end = seconds < 0 ? ClientNeeds.Forever : from + seconds;
        return true;
    }

    static bool OwnForGood<T>(ref T[] owned, int id, Field<T> idOf) where T : class, new()
    {
        int before = owned.Length;
        Entry(ref owned, id, idOf);
        return owned.Length > before;
    }

    /// <summary>The record of an id in a list, added to it when missing.</summary>
    static T Entry<T>(ref T[] list, int id, Field<T> idOf) where T : class, new()
    {
        if (Array.Find(list, one => idOf(one) == id) is { } found) return found;
        T made = new();
        idOf(made) = id;
        list = [.. list, made];
        return made;
    }
}
