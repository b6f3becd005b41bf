/*
 * Draws the name, charm, price and action buttons of one skin offer. SetSkinInfo stores the offer,
 * publishes its id through statics and draws at once; later changes of the player or of new items
 * go through MarkDirty, which leaves the same UpdateData to DrawSoon. UpdateData works everything
 * out again from the stored offer and the player's data, so no button depends on what was shown
 * before.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The name of the skin in the carousel's middle, and the ways to wear it or to get it.</summary>
[PerLogin]
public partial class WardrobeSkinButtons : Component, SlithersSlider.IWardrobeSKinButton
{
    public static int m_CurrSkinID;

    public QualityFrame m_SkinName;
    public Text m_SkinCharmText;

    /// <summary>All that is hidden while the side panel is open.</summary>
    public SceneObject m_InfoGroup;
    public SceneObject m_UseBtn, m_UsingIcon, m_BuyBtn, m_ComposeBtn, m_ComposeRedPoint, m_ObtainTextGroup;

    /// <summary>The way to pendants and ornaments, once either is open to the player.</summary>
    public SceneObject m_Dress, m_DressRedPoint;
    public StoreItemCost m_CostNum;
    public Image m_PieceIcon;
    public Text m_PieceLable, m_ObtainText;

    /// <summary>Of the count of pieces.</summary>
    public Color m_SatisfyColor, m_LackColor;

    /// <summary>The sum of what all families have given.</summary>
    public SceneObject m_ResidenceEnhance;
    public Text m_ResidenceEnhanceTxt;

    /// <summary>
    /// Null until the first SetSkinInfo. OnEnabled may ask for a draw before that, and UpdateData
    /// then leaves everything as it is.
    /// </summary>
    SkinStoreItemInfo? m_Info;

    /// <summary>The skin comes with a level or a grade.</summary>
    public static bool IsEarned(SkinStoreItemInfo offer) => Offers(offer, SkinObtainType.Level | SkinObtainType.Grade);

    public void SetSkinInfo(SkinStoreItemInfo info)
    {
        m_Info = info;
        // Three readers depend on this id: PreviewSkill takes m_CurrSkinID, JumpToNowResidenceSkin
        // compares families by nowSelectingSkinID, and WantedSkin returns to m_NowSelectingSkinID.
        m_CurrSkinID = GarderobeUI.m_NowSelectingSkinID = WardrobeUI.nowSelectingSkinID = info.skinID;
        UpdateData();
    }

    public void MarkDirty() => this.DrawSoon(UpdateData);

    public void ShowSkillInfo()
    {
        List<ResidenceAwardInfo> received = ResidenceBonuses.Received();
        ResidenceBonus[] order = [ResidenceBonus.EnterLength, ResidenceBonus.Eating, ResidenceBonus.Kills, ResidenceBonus.Gold];
        // A kind whose total is null gets no line. With totals for Eating and Gold alone the text
        // has two lines in that order; with none it is empty and the group is hidden.
        m_ResidenceEnhanceTxt.Value = string.Join('\n', order.Select(kind => ResidenceBonuses.Total(kind, received)).Where(static line => line != null));
        m_ResidenceEnhance.SetActive(m_ResidenceEnhanceTxt.Value != "");
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnPlayerInfoChanged, MarkDirty);
        shown.Listen(ref OnNewSkinAndDressInfoChanged, MarkDirty);
        shown.Listen(ref OnResidenceAwardStatusChanged, ShowSkillInfo);
        MarkDirty();
    }

    /// <summary>
    /// One shared bit is enough, so IsEarned holds for a level skin as well as for a grade skin.
    /// </summary>
    static bool Offers(SkinStoreItemInfo offer, int ways) => (offer.obtainType & ways) != 0;

    void UpdateData()
    {
        if (m_Info is not { } offer) return;
        int id = offer.skinID;
        SkinInfo skin = LocalResources.SkinTable.Get(id);
        m_SkinName.SetQualityAndName(skin.Name, skin.Quality);
        m_SkinCharmText.Value = NumberText.Of(skin.Charm);
        ShowSkillInfo();
        m_Dress.SetActive(IsOrnamentsOpen() || Settings is { isOpenHangWidget: true });
        m_DressRedPoint.SetActive(CheckNewOrnamentForSkin(id) || CheckHasNewPendant() || CheckNewTailPipeForSkin(id) || CheckNewWingsForSkin(id));

        // Without player data or a current skin the comparison is with null, so worn is false. A
        // needPiece of 0 counts as enough even with no pieces.
        bool owned = IsSkinOwned(id), worn = id == PlayerInfo?.currentSkin?.skinID, enough = PiecesOf(id) >= offer.needPiece;
        m_UsingIcon.SetActive(worn);
        m_UseBtn.SetActive(owned && !worn);
        // The ways do not exclude each other: an offer with both the Buy and the Compose bit shows
        // both buttons until the skin is owned.
        m_BuyBtn.SetActive(!owned && Offers(offer, SkinObtainType.Buy));
        m_ComposeBtn.SetActive(!owned && Offers(offer, SkinObtainType.Compose));
        m_ObtainTextGroup.SetActive(!owned && IsEarned(offer));
        m_CostNum.SetCost(offer);
        m_ObtainText.Value = skin.UnlockCondition;
        if (FindDropItemFromTypeId(id, DropItemType.SkinPiece) is { } piece) m_PieceIcon.Sprite = SpriteSource.Inst.FindSprite(piece.Icon);
        m_PieceLable.Value = StringUtility.Format(Localization.StoreItemNeedPiece, StringUtility.FormatAmount(PiecesOf(id)),
            StringUtility.FormatAmount(offer.needPiece));
        m_PieceLable.Color = enough ? m_SatisfyColor : m_LackColor;
        m_ComposeRedPoint.SetActive(enough);
    }
}
