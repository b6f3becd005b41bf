/*
 * Fills one overview page with the free and the paid awards of a whole season. OnEnterUI builds
 * both lists through OnSortPTokenAward, which keeps only the kinds named in a fixed order, and
 * gives each award to a PTokenAllAwardItem tile. From the same lists it picks one skin, which
 * feeds the model, the skill text and later PreviewSkill. The purchase button follows the player's
 * pass data for as long as the page is open.
 */
using GameMessages;
using static Game.DropItemType;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The finer awards of a season of the earlier pass at a glance, the free ones and the paid.</summary>
public class PTokenAllAwardPanel : UIEventListener, IExample
{
    public SceneObject m_AwardView, m_PayAwardView, m_BuyTokenBtn, m_Skill;
    public PTokenAllAwardItem m_Item;
    public PTokenItemPreview m_SeasonSkin;
    public Text m_SkillText;
    public UIPage m_PTokenBuyTokenUI;
    public SkillPreviewUI m_PreviewUI;

    SkinInfo? m_Skin;

    /// <summary>Looks, and of the diamonds only the first.</summary>
    public static List<ItemInfo> OnSortPTokenAward(bool isPayers)
    {
        // The list of kinds serves as order and as filter: an award whose place is not below its
        // length is dropped. Diamonds skip that test and are held to the first entry found in
        // table order.
        DropItemType[] kinds = PTokenOfferReceipt.Order;
        List<ItemInfo> all = [.. PTokenAwardTableInfo.OfSeason.SelectMany(row => isPayers ? row.Paid : row.Free)];
        ItemInfo? diamonds = all.Find(static award => KindOf(award) == Diamond);
        return [.. all.Where(award => KindOf(award) == Diamond ? award == diamonds : PassAwards.PlaceIn(kinds, award) < kinds.Length)
            .OrderBy(award => PassAwards.PlaceIn(kinds, award))];
    }

    public override void OnEnterUI(int param)
    {
        m_AwardView.Fill(m_Item, OnSortPTokenAward(isPayers: false), static (tile, award) => tile.SetData(award));
        m_PayAwardView.Fill(m_Item, OnSortPTokenAward(isPayers: true), static (tile, award) => tile.SetData(award));
        // The paid list comes second, so the last match prefers a paid skin and falls back on a
        // free one only if no paid one exists.
        ItemInfo? skin = OnSortPTokenAward(false).Concat(OnSortPTokenAward(true)).LastOrDefault(static award => KindOf(award) == Skin);
        // A missing skin or item is looked up as 0. If nothing is found, m_Skin is null, the skill
        // block is hidden and PreviewSkill does nothing.
        m_Skin = LocalResources.SkinTable.Find(LocalResources.DropItemTable.Find(skin?.itemID ?? 0)?.TypeId ?? 0);
        m_Skill.SetActive(m_Skin != null);
        if (m_Skin != null)
        {
            m_SeasonSkin.Show(skin!);
            m_SkillText.Value = StringUtility.Format(Localization.PTokenAwardSkillTips,
                LocalResources.ResidenceTable.Find(m_Skin.ResidenceID)?.ResidenceName ?? "", LocalResources.SkillTable.Find(m_Skin.SkillID)?.SkillName ?? "");
        }
        Opening.Follow(ref OnPTokenInfosChanged, RefreshLevelUI);
    }

    /// <summary>
    /// The pattern also fails while the pass data is missing, so the button shows only for a player
    /// known not to have paid.
    /// </summary>
    public void RefreshLevelUI() => m_BuyTokenBtn.SetActive(MyPTokenInfos is { isPayers: false });

    public void OnPTokenBuyTokenUI()
    {
        if (!PTokenIcon.CheckOpen()) return;
        if (MyPTokenInfos?.isPayers == true)
        {
            UILobby.Current?.ShowTips(Localization.HasBuyToken);
            return;
        }
        // This page is left before the purchase page opens, so going back from there does not lead
        // here again.
        UILobby.Current?.GoBack();
        UILobby.Current?.Open(m_PTokenBuyTokenUI);
    }

    public void PreviewSkill()
    {
        // The skin is tested first, so that no popup is opened when there is nothing to put in it.
        if (m_Skin == null || UILobby.Show<SkillPreviewUI>(m_PreviewUI.Owner) is not { } popup) return;
        popup.PreviewSkill(m_Skin.SkillID, m_Skin.Id);
        popup.SetState(WardrobePreviewState.PToken);
    }

    static DropItemType? KindOf(ItemInfo award) => LocalResources.DropItemTable.Find(award.itemID)?.Type;

    void IExample.ShowExample() => RefreshPTokenInfos();
}

/// <summary>An award of the earlier pass. A look bears its kind, and it explains itself when pointed at.</summary>
public class PTokenAllAwardItem : Component
{
    public DropItemUI m_DropItemUI;
    public DropItemTips m_Tips;
    public Caption m_Kind;

    public void SetData(ItemInfo award)
    {
        DropItem? item = LocalResources.DropItemTable.Find(award.itemID);
        m_DropItemUI.SetInfo(award.itemID, award.itemCount);
        m_Tips.Init(award.itemID, 0);
        // An item missing from the table gets an empty caption. The two box kinds are named here,
        // and the rest ask AwardLook, where null, meaning no look, also leaves the caption empty.
        m_Kind.Value = item?.Type switch
        {
            null => "",
            IconBox => Localization.AwardIconBox,
            BubbleBox => Localization.AwardBubbleBox,
            _ => AwardLook.KindOf(item) ?? "",
        };
    }
}
