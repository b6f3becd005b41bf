using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What a snake wears to show off an award. All ids are those of the looks' own tables.</summary>
public readonly record struct AwardLook(int Skin, int Pendant = 0, int Decoration = 0, int TailPipe = 0, int Wings = 0, int Body = 0)
{
    /// <summary>The player's own snake, without its pendant.</summary>
    public static AwardLook Worn
    {
        get
        {
            SkinRelation own = FindSkinRelationFromSkinID(OwnSkin);
            return new(OwnSkin, 0, own.ornamentID, own.tailPipeID, own.wingsID, own.bodyID);
        }
    }

    static int OwnSkin => PlayerInfo?.currentSkin?.skinID ?? 0;

    /// <summary>Null for an item that no snake wears.</summary>
    public static AwardLook? Of(DropItem item) => item.Type switch
    {
        DropItemType.Skin => new(item.TypeId),
        DropItemType.HangWidget => Worn with { Pendant = item.TypeId },
        DropItemType.Decoration => new(LocalResources.DecorationTable.Find(item.TypeId)?.SkinID ?? OwnSkin, Decoration: item.TypeId),
        DropItemType.TailPipe => new(LocalResources.m_TailPipeTable.Find(item.TypeId)?.SkinID ?? OwnSkin, TailPipe: item.TypeId),
        DropItemType.Wings => new(LocalResources.m_WingsTable.Find(item.TypeId)?.SkinID ?? OwnSkin, Wings: item.TypeId),
        DropItemType.Body => new(LocalResources.BodyTable.Find(item.TypeId)?.SkinID ?? OwnSkin, Body: item.TypeId),
        _ => null,
    };

    /// <summary>An item's name; that of a look begins with its kind.</summary>
    public static string NameOf(DropItem item) => KindOf(item) is { } kind ? $"{kind}·{item.Name}" : item.Name;

    /// <summary>Null for an item that no snake wears.</summary>
    public static string? KindOf(DropItem item) => item.Type switch
    {
        DropItemType.Skin => Localization.Skin,
        DropItemType.Wings => Localization.Wings,
        DropItemType.Decoration => Localization.Decoration,
        DropItemType.HangWidget => Localization.HangWidget,
        DropItemType.TailPipe => Localization.TailPipe,
        DropItemType.Body => Localization.Body,
        _ => null,
    };

    /// <summary>Together with a kit: ids of items joined by "_". Ornaments and pendants in it are left off, to be flown in.</summary>
    public AwardLook With(string? kit)
    {
        AwardLook look = this;
        foreach (string part in (kit ?? "").Split('_'))
            if (int.TryParse(part, out int id) && LocalResources.DropItemTable.Find(id) is { } item)
                look = item.Type switch
                {
                    DropItemType.Skin => look with { Skin = item.TypeId },
                    DropItemType.Body => look with { Body = item.TypeId },
                    DropItemType.Wings => look with { Wings = item.TypeId },
                    DropItemType.TailPipe => look with { Skin = OwnSkin, TailPipe = item.TypeId },
                    DropItemType.Decoration => Of(item)!.Value with { Decoration = 0, Wings = look.Wings, Body = look.Body, TailPipe = look.TailPipe },
                    DropItemType.HangWidget => look with { Pendant = 0 },
                    _ => look,
                };
        return look;
    }
}
