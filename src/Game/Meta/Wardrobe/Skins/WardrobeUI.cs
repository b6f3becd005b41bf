/*
 * Runs the skin page of the wardrobe around a carousel. OnEnterUI settles which skin to open on
 * and hands it to m_WardrobeResidence; when the family there changes, OnResidenceChanged fills the
 * carousel and picks an index, and ShowSelectedItemData passes the offer in the middle to the
 * buttons, the side panel and the arrows. OnLateFrame repeats that last step once the carousel has
 * turned. The opening wishes live in statics that have to be set before the page is entered, and
 * OnExitUI resets most of them.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The wardrobe's skins: those of one family stand in a carousel, and the one in its middle can be worn, bought or composed.</summary>
[PerLogin]
public partial class WardrobeUI : UIEventListener, SlithersSlider.IWardrobeUI
{
    const int c_DemonstratedSkin = 12612, c_DemonstrationFrom = 6;
    /// <summary>
    /// The key under which the demonstration is remembered. Its spelling is part of the stored
    /// data: with another one the demonstration would count as not yet shown.
    /// </summary>
    const string c_WasDemonstrated = "fristShowWardrobe";

    /// <summary>The player put on what is shown.</summary>
    public static readonly Signal OnUsingSkin = new(), OnUsingOrnament = new(), OnUsingPendant = new(), OnUsingTailPipe = new(), OnUsingWings = new();

    /// <summary>Says from where the wardrobe is opened.</summary>
    public static WardrobeOpenState m_OpenType;

    /// <summary>This visit opens on the worn skin, even if another has news.</summary>
    public static bool forceToMySkin;

    /// <summary>The tab was just changed to: the carousel turns to the skin that the other tabs had.</summary>
    public static bool forceToSelectedSkin;

    /// <summary>The skin that the buttons show.</summary>
    public static int nowSelectingSkinID;

    public SlithersSlider m_SlithersSlider;
    public WardrobeResidence m_WardrobeResidence;
    public WardrobeSkinButtons m_WardrobeSkinButtons;
    public DressLevelAndRankItemUI m_DressLevelAndRankItemUI;
    public UIPopup m_PreviewUI;
    public AudioItem m_SlithersSliderSrollSound;

    /// <summary>Says that a look is only tried on.</summary>
    public SceneObject m_PreviewTxt;

    /// <summary>Keeps presses away while the carousel shows a newcomer how it turns.</summary>
    public SceneObject m_ShowFirstMask;

    /// <summary>
    /// Null means that no offer is being shown, and OnLateFrame then ignores the carousel's index.
    /// </summary>
    SkinStoreItemInfo? m_SelectedItemInfo;
    int m_SelectedSlitherIndex = -1;

    static int WornSkin => PlayerInfo?.currentSkin?.skinID ?? 0;

    /// <summary>
    /// To be called before the page is entered, as OnEnterUI reads both the open type and the skin.
    /// A skinID of 0 leaves the choice to OnEnterUI.
    /// </summary>
    public static void SetOpenBoxState(LayoutBoxState state, WardrobeOpenState openState, int skinID)
    {
        (m_OpenBoxState, m_OpenType) = (state, openState);
        GarderobeUI.m_NowSelectingSkinID = skinID;
    }

    public override void OnEnterUI(int param)
    {
        if (m_OpenType is WardrobeOpenState.LobbyDress or WardrobeOpenState.EvolutionUI)
        {
            // LobbyDress looks up its own skin, whereas EvolutionUI keeps the one that the caller
            // has set.
            if (m_OpenType == WardrobeOpenState.LobbyDress) GarderobeUI.m_NowSelectingSkinID = GetOpenWardrobeDressSkinID();
            // OpenBox reads m_OpenBoxState only after the delay, so that value must not be reset
            // in between.
            if (Running) this.RenewScope().After(.3f, OpenBox);
        }
        else if (GarderobeUI.m_NowSelectingSkinID < 1)
        {
            // A skin with news goes before the worn one. forceToMySkin makes news 0, which leads
            // to WornSkin.
            int news = forceToMySkin ? 0 : GetOpenWardrobeSkinID();
            GarderobeUI.m_NowSelectingSkinID = news > 0 ? news : WornSkin;
            // Shown once, to a player with at most one skin and no news. If the player data or the
            // list of skins is still null, the comparison is false and the demonstration is left
            // for another visit.
            if (news < 1 && Running && !GetPrefValue(c_WasDemonstrated) && PlayerInfo?.skinsOwned?.Length <= 1) this.StartRoutine(ShowFristWardrobe());
        }
        // Whoever is led to a skin that is still missing has to see it.
        if (!IsSkinOwned(GarderobeUI.m_NowSelectingSkinID)) m_WardrobeResidence.m_Toggle.SetSilently(false);
        m_WardrobeResidence.SelectSkin(GarderobeUI.m_NowSelectingSkinID);
        m_WardrobeResidence.MarkDirty();
    }

    public override void OnExitUI()
    {
        // Has to come before m_SelectedItemInfo is cleared below, since that field tells which
        // skin has been seen.
        ClearNewSkinStatus();
        ForgetDressed();
        WardrobePreviewSkinRelation = null;
        m_SelectedItemInfo = null;
        if (m_ShowBox) OnClickBox(isImmediately: true);
        // Comes after the panel has been closed: OnClickBox ends in SetSkinInfo, which writes
        // m_NowSelectingSkinID again. In the other order the next visit would find an old skin
        // instead of 0.
        SetOpenBoxState(LayoutBoxState.None, WardrobeOpenState.None, 0);
        forceToMySkin = false;
    }

    public void NextSlither() => m_SlithersSlider.MoveNext();
    public void PreviousSlither() => m_SlithersSlider.MovePrevious();

    /// <summary>Leads to what the selected skin can wear.</summary>
    public void OnClickAdornBtn() =>
        GarderobeUI.JumpToPage(!IsOrnamentsOpen() || CheckNewDress() == 4 ? GarderobeTabIndex.Pendant : GarderobeTabIndex.Ornament, 0);

    public void JumpToNowResidenceSkin(int skinID)
    {
        // Moves only within the family that is on show. A skin of another family, or one with a
        // negative residence, leaves the carousel where it is; after a move OnLateFrame draws the
        // new middle.
        int residence = m_WardrobeResidence.GetResidenceID(skinID);
        if (residence >= 0 && residence == m_WardrobeResidence.GetResidenceID(nowSelectingSkinID))
            m_SlithersSlider.SelectedIndex = m_WardrobeResidence.GetSkinIndexInResidence(residence, skinID);
    }

    public void PreviewSkill()
    {
        if (UILobby.Show<SkillPreviewUI>(m_PreviewUI.Owner) is not { } preview) return;
        preview.PreviewSkill(m_WardrobeResidence.m_PreviewSkillID, WardrobeSkinButtons.m_CurrSkinID);
        preview.SetState(WardrobePreviewState.Wardrobe);
    }

    protected override void OnCreated()
    {
        InitStoreInfoData();
        m_SlithersSlider.SetWardrobeUI(this, m_WardrobeSkinButtons);
        // Stays subscribed while the page is hidden, which is why OnResidenceChanged checks
        // Running first.
        m_WardrobeResidence.OnSelectedChanged += OnResidenceChanged;
        Store.Set($"{LocalDataCenter.MyRoleID}_ResidenceNum", $"{LocalResources.ResidenceTable.Count}");
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnPlayerInfoChanged, ShowTrial);
        shown.Listen(ref OnExpiredSkinInfoChanged, OnSkinExpired);
        // OnDisabled moves the background back to 0, so a page that returns with its panel open
        // has to shift it again.
        if (m_ShowBox) GarderobeUI.PanBackground(m_BoxShift);
        ShowBackground(noFade: true);
        m_DressLevelAndRankItemUI.SetLevelAndRank(DressLevelManager.Inst.CurLevel, DressLevelManager.Inst.CurRank, LocalDataCenter.MyRoleID);
        ShowTrial();
        ReportClickEvent("109");
    }

    protected override void OnDisabled()
    {
        GarderobeUI.PanBackground(0);
        (m_OpenBoxState, m_OpenType) = (LayoutBoxState.None, WardrobeOpenState.None);
    }

    /// <summary>Late, so that name and price belong to the snake that this frame shows in the middle.</summary>
    protected override void OnLateFrame()
    {
        // ShowSelectedItemData stores the new index, so a step from 3 to 4 sounds and draws once
        // and not on every following frame.
        if (m_SlithersSlider.SelectedIndex != m_SelectedSlitherIndex && m_SelectedItemInfo != null)
        {
            SoundManager.PlayOnce(m_SlithersSliderSrollSound);
            ShowSelectedItemData();
        }
        m_PreviewTxt.SetActive(WardrobePreviewSkinRelation != null);
    }

    System.Collections.IEnumerator ShowFristWardrobe()
    {
        // Noted before the first wait, so that a player who leaves halfway does not see it again.
        // The mask also makes OnResidenceChanged look for c_DemonstratedSkin.
        SetPrefValue(c_WasDemonstrated, true);
        m_ShowFirstMask.SetActive(true);
        // Seven moves, from index 6 down to 0, with .8 seconds before each: about 5.6 seconds in
        // all.
        for (int index = c_DemonstrationFrom; index >= 0; index--)
        {
            yield return Wait.Seconds(.8f);
            m_SlithersSlider.MoveTo(index);
        }
        m_ShowFirstMask.SetActive(false);
    }

    void OnSkinExpired()
    {
        // Makes WantedSkin answer with the selected skin, so that rebuilding the list does not
        // carry the player off to a skin with news.
        forceToSelectedSkin = true;
        OnResidenceChanged();
    }

    void OnResidenceChanged()
    {
        if (!Running) return;
        ShowBackground(noFade: false);
        if (m_WardrobeResidence.SelectedSkinInfos is not { } skins) return;
        int wanted = m_ShowFirstMask.ActiveSelf ? c_DemonstratedSkin : WantedSkin();
        // Holds for one rebuild, and may be cleared only after WantedSkin has read it.
        forceToSelectedSkin = false;
        // A wanted id of 0 or less stands for no wish and falls back to the worn skin.
        int index = skins.FindIndex(offer => offer.skinID == (wanted > 0 ? wanted : WornSkin));
        // The list goes in before the index, which counts within the new list. A skin that is not
        // in this family gives -1, and the carousel then starts at m_SideCount.
        m_SlithersSlider.SetSkinInfo(skins);
        m_SlithersSlider.SelectedIndex = index >= 0 ? index : m_SlithersSlider.m_SideCount;
        ShowSelectedItemData();
    }

    /// <summary>
    /// The forced cases and EvolutionUI keep the id that is already selected; otherwise the
    /// database proposes one, which may be 0.
    /// </summary>
    static int WantedSkin() => forceToSelectedSkin || forceToMySkin || m_OpenType == WardrobeOpenState.EvolutionUI ? GarderobeUI.m_NowSelectingSkinID
        : m_OpenType == WardrobeOpenState.LobbyDress ? GetOpenWardrobeDressSkinID()
        : GetOpenWardrobeSkinID();

    /// <summary>
    /// The sum is worked out before the fallback: ResidenceBg 0 asks for 1 and 3 asks for 4, while
    /// 0 is left for no selected family.
    /// </summary>
    void ShowBackground(bool noFade) => ChangeBackGround.Inst?.ChangeResidentBackGround(m_WardrobeResidence.SelectedInfo?.ResidenceBg + 1 ?? 0, noFade);

    void ShowSelectedItemData()
    {
        if (m_WardrobeResidence.SelectedSkinInfos is not { } skins || skins.ElementAtOrDefault(m_SlithersSlider.SelectedIndex) is not { } offer) return;
        // Must run before the next line replaces m_SelectedItemInfo, or the new skin would lose
        // its news instead of the old one. Drawing the same offer again clears nothing.
        if (offer != m_SelectedItemInfo) ClearNewSkinStatus();
        (m_SelectedSlitherIndex, m_SelectedItemInfo) = (m_SlithersSlider.SelectedIndex, offer);
        m_LayoutBox.SetSkinID(offer.skinID);
        m_WardrobeSkinButtons.SetSkinInfo(offer);
        // With 10 skins and a side count of 2, the previous arrow is hidden up to index 2 and the
        // next arrow from index 7 on. With the panel open the side count is 0, so the limits are 0
        // and 9.
        m_PreButton.SetActive(m_SelectedSlitherIndex > m_SlithersSlider.m_SideCount);
        m_NextButton.SetActive(m_SelectedSlitherIndex < skins.Count - m_SlithersSlider.m_SideCount - 1);
    }

    /// <summary>The skin that was shown until now has been seen.</summary>
    void ClearNewSkinStatus()
    {
        if (m_SelectedItemInfo is { } seen && CheckNewSkin(seen.skinID)) ClearNewSkinAndDress(seen.skinID, 0, null, 0, 0, 0);
    }
}
