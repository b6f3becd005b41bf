using GameMessages;

namespace Game;

/// <summary>A gift and who gave it, as every list and show draws them. A template may leave out any part.</summary>
public class MySpaceShowGiftInfoItem : Component
{
    public HeadItem? m_Giver;
    public Text? m_GiverName, m_GiftName, m_GiftNum;
    public Image? m_GiftIcon;

    [NonSerialized] public int m_GiftID;

    /// <summary>A gift that this version doesn't know yet is a plain parcel.</summary>
    public static GiftTableInfo RowOf(int giftID) =>
        LocalResources.GiftTable.Find(giftID) ?? new GiftTableInfo { Name = Localization.MySpaceGiftUnknown, Icon = "gift", AniPrefabNum = -1, AniTime = 2 };

    public virtual void SetInfo(GiftRecord info)
    {
        SetGift(info.giftID);
        m_Giver?.SetInfo(info.giverInfo);
        m_GiverName?.Value = info.giverInfo?.name ?? "";
        m_GiftNum?.Value = $"x{info.giftNum}";
    }

    public void SetGift(int giftID)
    {
        m_GiftID = giftID;
        GiftTableInfo gift = RowOf(giftID);
        m_GiftName?.Value = gift.Name;
        m_GiftIcon?.Sprite = SpriteSource.Inst.FindSprite(gift.Icon);
    }
}
