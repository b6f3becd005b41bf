/*
 * Lays out the dialog of an item for the subclasses that present goods. ShowItem comes first: it
 * fills the common parts and hides the progress, the owned mark and both buttons. ShowPrice,
 * ShowOwned and ShowPieces then turn on what applies. Several steps write to
 * m_RepeatDecorationTip, where the later text replaces the earlier. ShowPieces also keeps the skin
 * that OnClickCombine hands to the wardrobe.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Presents an item before it is bought: a look on a snake, anything else in large.</summary>
public abstract class GoodsDialog : UIEventListener
{
    public DropItemUI m_Item;
    public RandomStorePreviewUI m_PreviewUI;
    public Image m_Picture, m_ProgressValue, m_PriceType;
    public Text m_ItemDescText, m_CharmValueTxt, m_ProgressText, m_RepeatDecorationTip, m_Price;
    public SceneObject m_CharmValue, m_Progress, m_Owned, m_BuyBtn, m_CombineBtn;

    /// <summary>Whose pieces are on offer.</summary>
    int m_SkinOfPieces;

    public void OnClickCombine()
    {
        Close();
        // Skin and tab are handed over before the jump. The skin is the one that ShowPieces kept
        // when it last showed progress.
        GarderobeUI.m_NowSelectingSkinID = m_SkinOfPieces;
        GarderobeUI.JumpToPage(GarderobeTabIndex.Skin, 0);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Garderobe);
    }

    protected void Close() => Owner.Get<UIPopup>()?.GoBack();

    protected void ShowItem(DropItem item, int count)
    {
        m_Item.SetInfo(item.Id, count);
        m_Picture.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        PartMark.Show(m_Picture, item);
        string words = Describe(item);
        m_ItemDescText.Value = DropItemUI.OnPaper(words.Contains('\n') ? words : StringUtility.ContentReplace(words));
        int charm = LocalDataCenter.GetCharmValue(item.Id);
        m_CharmValue.SetActive(charm > 0);
        m_CharmValueTxt.Value = $"+{charm}";
        m_RepeatDecorationTip.Value = SkinEvolutionInfo.GiftTip(item);
        PTokenAwardTableInfoNew.WarnOfGift(item, m_RepeatDecorationTip);
        // Switched off on each call, or a dialog that shows a second item would keep what the
        // first had turned on.
        foreach (SceneObject part in (SceneObject[])[m_Progress, m_CombineBtn, m_Owned, m_BuyBtn]) part.SetActive(false);

        AwardLook? look = AwardLook.Of(item);
        m_PreviewUI.Owner.SetActive(look != null);
        m_Picture.Owner.SetActive(look == null);
        if (item.Type == DropItemType.Skin)
        {
            m_PreviewUI.PreviewSkins(item.TypeId);
            Novice.WarnOfGift(Opening, LocalResources.SkinTable.Get(item.TypeId), m_RepeatDecorationTip);
        }
        if (item.Type == DropItemType.HangWidget)
        {
            // The skill's text replaces the description set above; without a skill row, the item's
            // own stays.
            m_PreviewUI.PreviewHangWidget(item.TypeId);
            // The item's own words repeat its charm.
            if (LocalResources.SkillTable.Find(LocalResources.HangWidgetTable.Get(item.TypeId).SkillID) is { } skill)
                m_ItemDescText.Value = DropItemUI.OnPaper(skill.DescObtain);
        }
        if (item.Type == DropItemType.Decoration) m_PreviewUI.PreviewOrnament(item.TypeId);
        // Relies on AwardLook.Of having a look for these three types: with null, Value would
        // throw.
        if (item.Type is DropItemType.Wings or DropItemType.TailPipe or DropItemType.Body) m_PreviewUI.PreviewPart(look!.Value);
    }

    protected void ShowPrice(int type, int price)
    {
        m_BuyBtn.SetActive(true);
        (m_PriceType.Sprite, m_Price.Value) = (PriceType.Icon(type), type == PriceType.Advert ? Localization.StoreWatchAd : StringUtility.FormatAmount(price));
    }

    /// <summary>
    /// Call it after ShowPrice and ShowPieces, since both can turn a button on again.
    /// </summary>
    protected void ShowOwned()
    {
        m_BuyBtn.SetActive(false);
        m_CombineBtn.SetActive(false);
        m_Owned.SetActive(true);
    }

    /// <summary>How far the pieces are from their skin, unless the player has it.</summary>
    protected void ShowPieces(int skinID, bool hasSkin)
    {
        // Progress and combine button stay as ShowItem left them, hidden; only the tip tells
        // whether the skin is the player's for good or lent.
        if (hasSkin)
        {
            m_RepeatDecorationTip.Value = HasForeverOfSkin(skinID) ? Localization.StoreSkinOwned : Localization.StoreSkinLent;
            return;
        }
        m_SkinOfPieces = skinID;
        int held = PiecesOf(skinID), needed = PiecesNeeded(skinID);
        m_Progress.SetActive(true);
        m_ProgressText.Value = $"{held} / {needed}";
        // The cast keeps the fraction: 30 of 40 pieces fill 0.75, where whole numbers would give 0
        // until the skin is complete. The combine button appears at 40.
        m_ProgressValue.FillAmount = (float)held / needed;
        m_CombineBtn.SetActive(held >= needed);
    }

    /// <summary>
    /// Tells what a duplicate brings: the selling price for an ornament already owned, the
    /// duplicate's count for a pendant owned for good. Anything else counts 0 and leaves the tip
    /// alone, so call it after ShowItem, which writes the same text.
    /// </summary>
    protected void WarnOfRepeat(DropItem item)
    {
        int coins = item.Type == DropItemType.Decoration && IsOrnamentOwned(item.TypeId) ? LocalResources.DecorationTable.Get(item.TypeId).Sell
            : item.Type == DropItemType.HangWidget && Ownership.IsForGood(item) ? item.Duplicate.itemCount : 0;
        if (coins > 0) m_RepeatDecorationTip.Value = StringUtility.Format(Localization.DecorationRepeatTip, StringUtility.FormatAmount(coins));
    }

    /// <summary>The text of a skin counts those of its family that the player has.</summary>
    static string Describe(DropItem item) => item.Type is DropItemType.Skin or DropItemType.SkinPiece
        ? StringUtility.Format(item.Tips, CollectSkinsOwnedOfResidence(LocalResources.SkinTable.Get(item.TypeId).ResidenceID, null))
        : item.Tips;
}
