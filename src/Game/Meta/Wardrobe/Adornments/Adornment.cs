using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Something that a skin can wear, whichever of the five tables it stands in, and what the player has to do with it.</summary>
/// <param name="Item">Gives it; a pendant's is the one that the store sells.</param>
public sealed record Adornment(AdornmentType Type, int Id, DropItem Item, int Priority, int Charm, int[] ObtainChannel)
{
    /// <summary>Values of <see cref="PriceType"/>; 0 is not for sale.</summary>
    public const int Gold = 1, Diamonds = 2;

    public static IReadOnlyList<AdornmentType> Kinds { get; } =
        [AdornmentType.Pendant, AdornmentType.Decoration, AdornmentType.Wing, AdornmentType.TailPipe, AdornmentType.Body];

    public string Name { get; init; } = Item.Name;
    public string Desc { get; init; } = Item.Tips;
    public int PriceType { get; init; }
    public int Price { get; init; }
    public int OpenTime { get; init; }
    public int SkillID { get; init; }

    /// <summary>From 1 for green.</summary>
    public int Quality => Item.Quality;
    public Sprite? Icon => SpriteSource.Inst.FindSprite(Item.Icon);

    /// <summary>Also when it has run out.</summary>
    public bool IsOwned => Type switch
    {
        AdornmentType.Pendant => IsPendantOwned(Id),
        AdornmentType.Decoration => IsOrnamentOwned(Id),
        AdornmentType.Wing => IsWingsOwned(Id),
        AdornmentType.TailPipe => IsTailPipeOwned(Id),
        _ => IsBodyOwned(Id),
    };

    /// <summary>Seconds; -1 for good, and 0 for a pendant or body that has run out or isn't owned.</summary>
    public int TimeLeft => Type switch
    {
        AdornmentType.Pendant => ArrayUtility.Find(PlayerInfo?.pendants, pendant => pendant.pendantID == Id)?.expiredTimeLeft ?? 0,
        AdornmentType.Body => ArrayUtility.Find(PlayerInfo?.bodysOwned, body => body.bodyID == Id)?.expiredTimeLeft ?? 0,
        _ => -1,
    };

    public bool CanUse => IsOwned && TimeLeft != 0;

    /// <summary>The player has got it and not yet looked at it.</summary>
    public bool IsUnseen => Type switch
    {
        AdornmentType.Pendant => FindPendantOwned(Id) is { } owned && CheckNewPendant(Id, owned.skillID),
        AdornmentType.Decoration => CheckNewOrnament(Id),
        AdornmentType.Wing => CheckNewWings(Id),
        AdornmentType.TailPipe => CheckNewPailPipe(Id),
        _ => IsOwned && CheckNewBodys(Id),
    };

    /// <summary>Null for what the tables don't know.</summary>
    public static Adornment? Find(AdornmentType type, int id) => type switch
    {
        AdornmentType.Pendant when LocalResources.HangWidgetTable.Find(id) is { } row && GetPendantDropItem(id) is { } item =>
            new(type, id, item, row.Priority, row.Charm, row.ObtainChannel)
            {
                Name = row.Name, PriceType = row.Price_Type, Price = row.Price, OpenTime = row.StartTimeStamp, SkillID = row.SkillID,
            },
        AdornmentType.Decoration when LocalResources.DecorationTable.Find(id) is { } row && FindDropItemFromTypeId(id, DropItemType.Decoration) is { } item =>
            new(type, id, item, row.ShowPriority, row.Charm, row.ObtainChannel)
            {
                Name = row.Name, PriceType = row.Price_Type, Price = row.Price, OpenTime = row.OpenTime,
            },
        AdornmentType.Wing when LocalResources.m_WingsTable.Find(id) is { } row && LocalResources.DropItemTable.Find(id) is { } item =>
            new(type, id, item, row.Priority, row.Charm,
                row.ObtainChannel)
            { Desc = row.Desc, PriceType = row.Price_Type, Price = row.Price, OpenTime = row.OpenTime },
        AdornmentType.TailPipe when LocalResources.m_TailPipeTable.Find(id) is { } row && LocalResources.DropItemTable.Find(id) is { } item =>
            new(type, id, item, row.Priority, row.Charm,
                row.ObtainChannel)
            { Desc = row.Desc, PriceType = row.Price_Type, Price = row.Price, OpenTime = row.OpenTime },
        AdornmentType.Body when LocalResources.BodyTable.Find(id) is { BaseBody: not 1, OpenTime: >= 0 } row && GetBodyForeverDropItem(id) is { } item =>
            new(type, id, item, row.Priority, row.Charm, row.ObtainChannel) { Name = row.Name, OpenTime = row.OpenTime },
        _ => null,
    };

    /// <summary>All of a kind that fit a skin, in the order of their table. Pendants fit every skin.</summary>
    public static IEnumerable<Adornment> For(AdornmentType type, int skinID)
    {
        IEnumerable<int> ids = type switch
        {
            AdornmentType.Pendant => LocalResources.HangWidgetTable.Select(static row => row.Id),
            AdornmentType.Decoration => CollectDecorationOfSkin(skinID),
            AdornmentType.Wing => CollectWingsOfSkin(skinID),
            AdornmentType.TailPipe => CollectTailPipeOfSkin(skinID),
            AdornmentType.Body => CollectBodyOfSkin(skinID),
            _ => [],
        };
        return ids.Select(id => Find(type, id)).OfType<Adornment>();
    }

    /// <summary>Where a skin's record keeps the look of a kind.</summary>
    public static ref int Slot(SkinRelation relation, AdornmentType type)
    {
        switch (type)
        {
            case AdornmentType.Pendant: return ref relation.pendantID;
            case AdornmentType.Decoration: return ref relation.ornamentID;
            case AdornmentType.Wing: return ref relation.wingsID;
            case AdornmentType.TailPipe: return ref relation.tailPipeID;
            default: return ref relation.bodyID;
        }
    }

    /// <summary>What a skin wears of a kind; 0 too for what has run out.</summary>
    public static int WornBy(int skinID, AdornmentType type)
    {
        int id = Slot(FindSkinRelationFromSkinID(skinID), type);
        bool gone = type == AdornmentType.Pendant && !IsPendantCanUse(id) || type == AdornmentType.Body && !IsBodyCanUse(id);
        return gone ? 0 : id;
    }

    public bool IsWornBy(int skinID) => WornBy(skinID, Type) == Id;

    /// <summary>Puts it on a skin, or takes it off.</summary>
    public void Dress(int skinID, bool on, VoidCallback onSuccess)
    {
        int id = on ? Id : 0;
        if (Type == AdornmentType.Pendant) ChangePendant(skinID, id, onSuccess);
        else ChangeDress(skinID, id, Place, onSuccess);
    }

    public void MarkSeen()
    {
        int If(AdornmentType type) => Type == type ? Id : 0;
        // New wings and tail pipes are listed among the new ornaments as well.
        int ornament = Type is AdornmentType.Pendant or AdornmentType.Body ? 0 : Item.Id;
        ClearNewSkinAndDress(0, ornament, Type == AdornmentType.Pendant ? FindPendantOwned(Id) : null,
            If(AdornmentType.TailPipe), If(AdornmentType.Wing), If(AdornmentType.Body));
    }

    LayoutBoxState Place => Type switch
    {
        AdornmentType.Decoration => LayoutBoxState.Ornament,
        AdornmentType.Wing => LayoutBoxState.Wing,
        AdornmentType.TailPipe => LayoutBoxState.TailPipe,
        _ => LayoutBoxState.Body,
    };
}
