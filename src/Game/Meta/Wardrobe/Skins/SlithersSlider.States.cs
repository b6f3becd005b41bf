/*
 * Dresses the carousel's snakes and sets their badges and buttons from the player's data. Show
 * does this for one snake, and UpdateStates for all that have a preview at the moment. OnLateFrame
 * calls UpdateStates when WhatToShow differs from m_Shown, that is after another skin, panel or
 * tried look was chosen, or after MarkDirty.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What each snake wears, and what its badges say.
public partial class SlithersSlider
{
    /// <summary>
    /// These are the state numbers of each preview's m_State, so they must match the order of its
    /// states.
    /// </summary>
    const int c_Collecting = 0, c_Owned = 1, c_Worn = 2, c_Locked = 3;

    (int Skin, bool Box, SkinRelation? TriedOn)? m_Shown;

    (int Skin, bool Box, SkinRelation? TriedOn) WhatToShow =>
        (WardrobeSkinButtons.m_CurrSkinID, m_WardrobeUI?.GetShowBox() == true, WardrobePreviewSkinRelation);

    /// <summary>
    /// Null equals no value of WhatToShow, so the next late frame redraws the snakes even if the
    /// selection is the same.
    /// </summary>
    public void MarkDirty() => m_Shown = null;

    protected void UpdateSlitherState(SlitherPreview preview, SkinStoreItemInfo info)
    {
        int skin = info.skinID;
        bool chosen = skin == WardrobeSkinButtons.m_CurrSkinID, earned = WardrobeSkinButtons.IsEarned(info), box = WhatToShow.Box;
        // The later tests win: worn goes before owned, and owned before locked or collecting.
        int state = earned ? c_Locked : c_Collecting;
        if (skin == PlayerInfo?.currentSkin?.skinID) state = c_Worn;
        else if (IsSkinOwned(skin)) state = c_Owned;
        string condition = LocalResources.SkinTable.Get(skin).UnlockCondition;
        preview.m_State?.State = state;
        // Of a lent skin the time that is left says enough.
        preview.m_State?.Owner.SetActive(state != c_Owned || HasForeverOfSkin(skin));
        preview.m_ProbationTxt?.Value = condition;
        // An earned skin keeps its condition on view after it is owned for good; a lent one
        // doesn't show it here.
        preview.m_OwnedProbationTxt?.Value = earned && HasForeverOfSkin(skin) ? condition : "";
        if (state == c_Collecting) preview.SetSkinPieceProgress(PiecesOf(skin), info.needPiece);
        // Beside an open panel the page's own buttons are hidden, and the snake's take their place.
        bool acts = chosen && box;
        preview.SetUseBtnStatu(acts && state == c_Owned, m_WardrobeSkinButtons?.OnUseClickedCallback());
        // WardrobeSkinButtons ignores the id passed here and judges its own current offer, so only
        // the chosen snake may ask.
        preview.SetComposeBtnStatu(acts ? m_WardrobeSkinButtons?.GetComposeStatus(0) ?? 0 : 0, m_WardrobeSkinButtons?.OnComposeClickedCallback());
        preview.SetDetailBtnStatu(chosen && !box && m_WardrobeUI != null, () => m_WardrobeUI?.OnClickDetailBtn());
    }

    /// <summary>What is tried on goes before what is worn; of that only what the player still has.</summary>
    protected static void UpdateSlitherWidget(SlitherPreview preview, int skinID)
    {
        SkinRelation looks = UsableLooksOf(skinID);
        if (WardrobePreviewSkinRelation is { } tried && tried.skinID == skinID)
        {
            SkinRelation worn = FindSkinRelationFromSkinID(skinID);
            // Each kind is decided by itself, and 0 counts as nothing tried on. With pendant 5 and
            // no ornament tried on, over a worn pendant 3 and ornament 7, the snake shows pendant
            // 5 and ornament 7.
            looks = new SkinRelation
            {
                pendantID = Either(tried.pendantID, worn.pendantID), ornamentID = Either(tried.ornamentID, worn.ornamentID),
                tailPipeID = Either(tried.tailPipeID, worn.tailPipeID), wingsID = Either(tried.wingsID, worn.wingsID),
                bodyID = Either(tried.bodyID, worn.bodyID),
            };
        }
        preview.Wear(looks);

        static int Either(int first, int second) => first > 0 ? first : second;
    }

    void UpdateStates()
    {
        // Remembered so that OnLateFrame doesn't redraw again until something changes.
        m_Shown = WhatToShow;
        foreach (SlitherPreviewInfo item in m_InfoList)
            if (item.previewInst is { } preview) Show(item, preview);
    }

    /// <summary>
    /// Also called for a single snake when it gets a preview, so it must set everything that a
    /// preview may still show from its last skin.
    /// </summary>
    protected override void Show(SlitherPreviewInfo item, SlitherPreview preview)
    {
        int skin = item.info.skinID;
        preview.SetSkinID(skin, item.previewTime, 0, 0, 0);
        UpdateSlitherWidget(preview, skin);
        UpdateSlitherState(preview, item.info);
        preview.SetNewIconStatus(CheckNewSkin(skin));
        preview.SetPromptRedPointStatus(false);
    }
}
