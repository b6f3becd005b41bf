/*
 * Dresses the preview snake in the looks of the selected skin and keeps the labels around it in
 * step. The Selected slots hold what is tried on, and Shown falls back to what the skin wears when
 * a slot is 0; the slots are static, so they outlive this object. Init picks the skin, resets
 * filters and slots, then draws. Later changes write a slot and call RefreshPreview or Redraw,
 * while OnFrame only scales the stage, moves the body and refreshes the dropdown's red point.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The snake that wears what the skin wears, and what the player tries on.
public partial class AdornmentStoreUI
{
    public enum SkinUse { NotOwned, UseSkin, InUse }

    /// <summary>Seconds from one look at the times left to the next; cards count in minutes.</summary>
    const float c_TimeStep = 20;

    /// <summary>The stage is made for this height, and grows with its room up to a size that suits the width.</summary>
    const float c_StageHeight = 660, c_LargestStage = 1.15f;

    /// <summary>What is tried on; 0 for none.</summary>
    public static int m_NowSelectedPendantID, m_NowSelectedDecorationID, m_NowSelectedWingID, m_NowSelectedTailPipeID, m_NowSelectedBodyID;

    public SlitherPreview m_SlitherPreview;
    public SceneObject m_Stage, m_SlitherFXTransform, m_TryingMark, m_PreviewButton;
    public QualityFrame m_SkinName;
    public Text m_SkinCharm;

    public UIState<SkinUse> m_SkinState;
    public Image m_PieceProgressBar;
    public Text m_PieceProgressText;
    public SceneObject m_Pieces, m_ComposeButton;

    public SceneObject m_TopSkill, m_RightSkill;
    public Text m_SkillDescribe, m_RightSkillName, m_RightSkillDescribe;
    public Image m_RightSkillImage, m_RightSkillBG;

    public AudioItem? m_UsingSound, m_UsingPendantSound, m_UsingOrnamentSound, m_CancelSound;
    public SceneObject m_UsingFX, m_UsingPendantFX, m_UsingOrnamentFX;

    /// <summary>
    /// Adds up from frame to frame and is handed to SetSkinID too, so a redraw passes the time
    /// reached so far instead of 0.
    /// </summary>
    float m_PreviewSlitherTime;

    /// <summary>What was tried on when another screen was opened above, by kind.</summary>
    int[] m_LeftLooks = [];

    static int m_NowUsingPendantID => Using(AdornmentType.Pendant);

    /// <summary>
    /// Returns the field itself and not its value, so Selected(kind) = id writes the static slot. A
    /// kind outside the first four cases lands on the body slot.
    /// </summary>
    public static ref int Selected(AdornmentType kind)
    {
        switch (kind)
        {
            case AdornmentType.Pendant: return ref m_NowSelectedPendantID;
            case AdornmentType.Decoration: return ref m_NowSelectedDecorationID;
            case AdornmentType.Wing: return ref m_NowSelectedWingID;
            case AdornmentType.TailPipe: return ref m_NowSelectedTailPipeID;
            default: return ref m_NowSelectedBodyID;
        }
    }

    /// <summary>Nothing is tried on but what is worn.</summary>
    public static void ResetSlitherInfo()
    {
        foreach (AdornmentType kind in Adornment.Kinds) Selected(kind) = Using(kind);
    }

    /// <summary>
    /// The slots are static and another wardrobe may overwrite them, so their values are copied
    /// here in the order of Kinds, which TryOnAgain relies on.
    /// </summary>
    public override void OnLeave() => m_LeftLooks = [.. Adornment.Kinds.Select(static kind => Selected(kind))];

    /// <summary>Another wardrobe above this one has had its own looks.</summary>
    public void TryOnAgain()
    {
        // Zip stops at the shorter list, so if OnLeave has not run, m_LeftLooks is empty and the
        // slots stay as they are.
        foreach ((AdornmentType kind, int id) in Adornment.Kinds.Zip(m_LeftLooks)) Selected(kind) = id;
        RefreshPreview();
    }

    public void Redraw()
    {
        RefreshPage();
        RefreshPreview();
    }

    public void RefreshPreview()
    {
        if (LocalResources.SkinTable.Find(SkinID) is not { } skin) return;
        m_SlitherPreview.SetSkinID(skin.Id, m_PreviewSlitherTime, 0, 0, 0);
        m_SlitherPreview.SlitherBody.PutOn(Shown(AdornmentType.Pendant), Shown(AdornmentType.Decoration),
            Shown(AdornmentType.TailPipe), Shown(AdornmentType.Wing), Shown(AdornmentType.Body));
        m_SkinName.SetQualityAndName(skin.Name, skin.Quality);
        m_SkinCharm.Value = NumberText.Of(skin.Charm);
        m_TryingMark.SetActive(Adornment.Kinds.Any(static kind => Shown(kind) != Using(kind)));
        RefreshSlitherState();
    }

    /// <summary>Says and shows that a look was put on or taken off.</summary>
    public void ShowDressed(Adornment look, bool on)
    {
        // Redraw reads the slot, so it has to be set first; taking off sets 0, which makes Shown
        // fall back to what the skin now wears.
        Selected(look.Type) = on ? look.Id : 0;
        Redraw();
        UILobby.Current?.ShowTips(on ? Localization.UsingSuccess : Localization.UndressSuccess);
        if (on && look.Type != AdornmentType.Pendant) ClothManager.TellIfHidden(SkinID);
        if (on && PlayerInfo?.currentSkin?.skinID != SkinID) UILobby.Current?.ShowTips(Localization.DressedOtherSkin);
        if (!on) SoundManager.PlayOnce(m_CancelSound);
        else if (look.Type == AdornmentType.Pendant) Celebrate(m_UsingPendantSound, m_UsingPendantFX);
        else Celebrate(m_UsingOrnamentSound, m_UsingOrnamentFX);
    }

    public void OnUseSkinClick() => WardrobeSkinButtons.PutOn(SkinID, Opening.Guard(() => Celebrate(m_UsingSound, m_UsingFX)));

    public void OnComposeClick() => GarderobeUI.Instance?.m_WardrobeUI.m_WardrobeSkinButtons.OnComposeClicked();

    public void OnPreviewButtonClick()
    {
        int pendant = Shown(AdornmentType.Pendant);
        if (pendant == 0) UILobby.Current?.ShowTips(Localization.AdornmentPleaseSelectPendant);
        else if (UILobby.Show<SkillPreviewUI>(Templates.Find(nameof(SkillPreviewUI))) is { } preview)
        {
            preview.PreviewSkill(0, SkinID, pendant, m_NowSelectedDecorationID, m_NowSelectedWingID, m_NowSelectedTailPipeID, m_NowSelectedBodyID);
            preview.SetState(WardrobePreviewState.AdornmentStore);
        }
    }

    protected override void OnFrame()
    {
        // A parent 330 high gives 0.5, 660 gives 1, and from 759 upwards the scale stays at 1.15.
        m_Stage.Scale = new Vector3(Math.Min(m_Stage.Parent!.Size.Y / c_StageHeight, c_LargestStage));
        m_SlitherPreview.UpdateBody(m_PreviewSlitherTime += Clock.Delta);
        TryRefreshDropdownRedPoint();
    }

    static int Using(AdornmentType kind) => Adornment.WornBy(SkinID, kind);
    static int Shown(AdornmentType kind) => Selected(kind) != 0 ? Selected(kind) : Using(kind);

    void Init()
    {
        // The skin has to be settled first, because ResetSlitherInfo reads what it wears. Without
        // a current skin the ID becomes 0, and RefreshPreview draws only a skin that the table
        // knows.
        if (SkinID < 1) GarderobeUI.m_NowSelectingSkinID = PlayerInfo?.currentSkin?.skinID ?? 0;
        m_DefaultTabIndex = 0;
        m_PreviewSlitherTime = 0;
        m_TabInfos = [];
        // Fills m_SkillTypes before ForceSetSkillTypeDropDown looks up position 0 in it.
        InitSkillDropDown();
        ForceSetToggleValue(false);
        ForceSetSkillTypeDropDown(0);
        ResetSlitherInfo();
        RefreshPreview();
        InitDropItem();
    }

    void RefreshSlitherState()
    {
        if (PlayerInfo?.currentSkin?.skinID == SkinID) m_SkinState.State = SkinUse.InUse;
        else m_SkinState.State = IsSkinOwned(SkinID) ? SkinUse.UseSkin : SkinUse.NotOwned;
        SkinStoreItemInfo? offer = FindSkinStoreItemInfoFromID(SkinItems.ForGood(SkinID));
        // Without an offer needed is 0, which skips the division below and shows a text instead of
        // numbers; 30 pieces of 80 fill the bar to 0.375.
        int owned = FindSkinPieceInfo(SkinID)?.pieceNum ?? 0, needed = offer?.needPiece ?? 0;
        // Takes in every status from WithUniversalPieces upwards, so the order of those values
        // matters.
        bool composable = offer != null && WardrobeSkinButtons.ComposeStatusOf(offer) >= WardrobeSkinButtons.WithUniversalPieces;
        m_ComposeButton.SetActive(composable);
        m_Pieces.SetActive(!composable);
        m_PieceProgressBar.FillAmount = needed > 0 ? (float)owned / needed : 0;
        m_PieceProgressText.Value = needed > 0 ? $"{owned}/{needed}" : Localization.AdornmentSkinNotOwned;
    }

    void RefreshSkillDescribe()
    {
        m_TopSkill.SetActive(!ShowsPendants);
        m_SkillTypeDropdown.Owner.SetActive(ShowsPendants);
        m_SkillDescribe.Value = SelectedKind == AdornmentType.Body ? Localization.AdornmentDressBodyTips : Localization.AdornmentDressOrnamentTips;
        // No selected pendant, or one that the table doesn't know, ends in a lookup of skill 0.
        // When no skill is found the panel is hidden and its old texts and images are left in
        // place.
        SkillInfo? skill = LocalResources.SkillTable.Find(LocalResources.HangWidgetTable.Find(m_NowSelectedPendantID)?.SkillID ?? 0);
        m_RightSkill.SetActive(ShowsPendants && skill != null);
        if (skill == null) return;
        (m_RightSkillName.Value, m_RightSkillDescribe.Value) = (skill.SkillName, DropItemUI.OnPaper(skill.DescObtain));
        m_RightSkillImage.Sprite = SpriteSource.Inst.FindSprite(skill.Icon);
        // The sprite's name is built from the name of the enum member, so renaming a member of
        // TalentedSkillQuality changes which sprite is looked for.
        m_RightSkillBG.Sprite = SpriteSource.Inst.FindSprite($"{(TalentedSkillQuality)skill.Quality}_s");
    }

    void Celebrate(AudioItem? sound, SceneObject effect)
    {
        SoundManager.PlayOnce(sound);
        effect.Copy(m_SlitherFXTransform);
    }
}
