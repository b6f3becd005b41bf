/*
 * Shows one skin family on a carousel, with the skill of the selected skin beside it. RefreshUI
 * picks the family from the record and fills the slider; OnLateFrame compares the slider's index
 * with m_SelectedSlitherIndex and rewrites the texts and the preview when they differ. Setting
 * that field to -1 is how RefreshUI asks for a new drawing.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Presents the family that comes or leaves: its skins on a carousel, and its talent acted out.</summary>
public class SkinActivityUpFirstPageUI : RecordTab
{
    const int c_FirstShown = 2;

    public SlithersSlider m_SlithersSlider;
    public Text m_Family, m_SkillDesc, m_SkillObtainDesc;
    public PTokenSkillPreview m_PTokenSkillPreview;

    /// <summary>The way to the draw while a family leaves.</summary>
    public SceneObject? m_6YuanButton;

    List<int> mSkinInfos = [];
    int m_SelectedSlitherIndex = -1;

    protected override ref VoidCallback? Changed => ref OnSkinActivityChanged;

    /// <summary>
    /// An index of -1 or past the end yields id 0 instead of an exception, and callers return when
    /// no skin is found.
    /// </summary>
    SkinInfo? Selected => LocalResources.SkinTable.Find(mSkinInfos.ElementAtOrDefault(m_SelectedSlitherIndex));

    public void OnObtainBtn() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.LuckyToy, subModule: 1);

    public void PreviewSkill()
    {
        if (Selected is not { } skin || UILobby.Show<SkillPreviewUI>(Templates.Find(nameof(SkillPreviewUI))) is not { } popup) return;
        popup.PreviewSkill(skin.SkillID, skin.Id);
        popup.SetState(WardrobePreviewState.PToken);
    }

    public override void RefreshUI()
    {
        // A non-zero down frame wins over the up frame, for the row and for the window alike. If
        // no row is found, the page stays as it was.
        uint down = SkinActivity?.downFrameInfo?.activityId ?? 0;
        if (LocalResources.SkinActivityTable.Find((int)(down != 0 ? down : SkinActivity?.upFrameInfo?.activityId ?? 0)) is not { } row) return;
        Facts.Show(row.RuleDesc, EventFacts.WindowOf(row.StartTime, row.EndTime, down != 0 ? Settings?.downFrameTime : Settings?.upFrameTime));
        m_Family.Value = row.Name;
        m_6YuanButton?.SetActive(Is6YuanDrawSkinActivityOpen());
        // Reset even when the family is unchanged, so that the count of owned skins in the text is
        // written again.
        m_SelectedSlitherIndex = -1;
        List<int> skins = SkinItems.OfFamily(row.ResidenceId);
        // Filling the slider again would throw the player's selection back to c_FirstShown.
        if (skins.SequenceEqual(mSkinInfos)) return;
        mSkinInfos = skins;
        m_SlithersSlider.SetSkinInfo(skins.ConvertAll(static id =>
            new SkinStoreItemInfo { id = id, skinID = id, sellStartTimeStamp = -1, sellEndTimeStamp = -1, expiredTime = -1 }));
        m_SlithersSlider.SelectedIndex = c_FirstShown;
    }

    /// <summary>
    /// With the list forgotten, OnLateFrame rests and the next RefreshUI fills the slider anew.
    /// </summary>
    protected override void OnDisabled() => mSkinInfos = [];

    protected override void OnLateFrame()
    {
        if (mSkinInfos.Count == 0 || m_SlithersSlider.SelectedIndex == m_SelectedSlitherIndex) return;
        m_SelectedSlitherIndex = m_SlithersSlider.SelectedIndex;
        if (Selected is not { } skin) return;
        m_SkillDesc.Value = LocalResources.SkillTable.Find(skin.SkillID)?.DescInBattle ?? "";
        m_SkillObtainDesc.Value = $"{LocalResources.m_SkillPreviewTable.Find(skin.SkillID)?.Obtain}({CollectSkinsOwnedOfResidence(skin.ResidenceID, null)}/6)";
        m_PTokenSkillPreview.PreviewSkill(skin.SkillID, skin.Id, 0, 0, 0, 0, 0);
    }
}
