using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The shop of the bags that hold pieces of the battle royale's skills. Whoever opens it asks for its offers first.</summary>
[PerLogin]
public class BRCardBagShopUI : UIEventListener
{
    public static HttpResponseBRCardBagShop? m_CardBagShopData;

    /// <summary>Raised whenever offers were stored.</summary>
    public static VoidCallback? m_Refresh;

    public static BRCardBag? Bag(int type) => m_CardBagShopData?.cardBags?.ElementAtOrDefault(type);

    public static void RefreshBRCardBagShop(VoidCallback? callback, VoidCallback? onFailure = null) =>
        GameHttpManager.Inst?.Send(new HttpRequestBRCardBagShop(), RefreshContent, callback, onFailure);

    public static void RefreshContent(HttpResponseBRCardBagShop shopData)
    {
        m_CardBagShopData = shopData;
        m_Refresh.Raise();
    }

    /// <summary>Whether so many more of a bag would be over the day's limit.</summary>
    public static bool IsLimited(int type, int count) => Bag(type) is { } bag && bag.limited < count + bag.buyed;

    /// <summary>Whether the player has all the pieces that a skill can still use.</summary>
    public static bool IsSkillPieceFull(int skillID) => BRSkillInfos != null && LocalResources.BRSkillConfigTable.Find(skillID) is { } row
        && GetBRSkillPieces(skillID) >= PiecesToTheTop(row);

    /// <summary>Whether the player has all the pieces that the skills can still use together. Those that fit every skill count once.</summary>
    public static bool AreAllPiecesFull()
    {
        if (BRSkillInfos == null) return false;
        int forAny = BRSkillInfos.brSkillPiece?.itemCount ?? 0;
        return LocalResources.BRSkillConfigTable.Sum(row => Math.Max(PiecesToTheTop(row) - (GetBRSkillPieces(row.Id) - forAny), 0)) <= forAny;
    }

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OverDayChecker.OnOverDay, static () => RefreshBRCardBagShop(null));
        if (m_CardBagShopData != null) RefreshContent(m_CardBagShopData);
        else RefreshBRCardBagShop(null);
    }

    static int PiecesToTheTop(BRSkillConfigTableInfo row) => row.PieceCostNew.Take(row.MaxLevel).Skip(GetBRSkillLevel(row.Id)).Sum();
}
