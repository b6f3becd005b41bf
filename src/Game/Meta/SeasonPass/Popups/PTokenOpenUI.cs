using GameMessages;
using static Game.DropItemType;

namespace Game;

/// <summary>Follows the purchase of the pass, with all that it unlocks this season.</summary>
public class PTokenOpenUI : UIEventListener
{
    /// <summary>These are added up; anything else is listed once for each level that gives it.</summary>
    static readonly int[] s_Summed = [16, 2, 1, 4, 450001, 4031];

    static readonly DropItemType[] s_Order =
        [Skin, HangWidget, Decoration, Body, Wings, TailPipe, BubbleBox, IconBox, Emotion, HeadIcon, Gift, LuckyToyRaffleTicket, RoyaleWheelTicket, Diamond];

    /// <summary>Of the pass, and of the rapid one.</summary>
    public enum Badge { Gold, Rapid }

    public UIState<Badge> m_Badge;

    public SceneObject m_PayAwardView;
    public DropItemUI m_Item;

    public static IEnumerable<ItemInfo> Awards()
    {
        ItemInfo[] all = [.. PTokenAwardTableInfoNew.OfSeason.SelectMany(static level => level.PayAward)];
        IEnumerable<ItemInfo> totals = s_Summed
            .Select(id => new ItemInfo { itemID = id, itemCount = all.Where(award => award.itemID == id).Sum(static award => award.itemCount) });
        return all.Where(static award => !s_Summed.Contains(award.itemID)).Concat(totals.Where(static total => total.itemCount > 0))
            .OrderBy(static award => PassAwards.PlaceIn(s_Order, award));
    }

    public override void OnEnterUI(int param) => m_PayAwardView.Fill(m_Item, Awards());

    /// <summary>However it is closed, the pass shows as bought afterwards.</summary>
    public override void OnDisableUI()
    {
        LocalPlayerDatabase.RefreshPTokenInfosNew();
        LocalPlayerDatabase.RefreshLobbyPTokenInfosNew();
    }

    public void GoToPTokenAward() => Owner.Get<UIPopup>()!.GoBack();
}
