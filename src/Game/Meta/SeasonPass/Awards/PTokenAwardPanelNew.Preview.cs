/*
 * UpdatePreviewData dresses the preview and fills the labels for the selected award, and
 * ShowTransition plays the change from one award to another. Whether the preview is visible is
 * settled in OnFrame alone, from m_PreviewHidden and m_Changing, so other methods set a flag
 * instead of touching the object. The delayed steps, ShowAwardEff and SkinShowEff, are cancelled
 * before they are scheduled again, so a quick second selection isn't followed by the effect of the
 * first.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The selected award above the track: worn by a snake or as a picture, with its name and what is still missing to claim it.
public partial class PTokenAwardPanelNew
{
    const float c_SkinPause = .15f;
    const string c_Highlight = "#FFE46B";

    public PTokenItemPreview m_Preview;
    public PTokenPreviewAnimation m_PTokenPreviewAnimation;
    public Text m_PreviewName, m_PreivewDressLabel, m_CharmText, m_LockText;
    public UIStateImage m_PreviewQualityState;
    public SceneObject m_Charm, m_Lock, m_SkillPreview;
    public PTokenSkillPreview m_PTokenSkillPreview;
    public SkillPreviewUI m_PreviewUI;

    /// <summary>Brings an ornament or a pendant from its cell to the snake.</summary>
    public PTokenFlight m_UseFlyEff;
    public SceneObject m_Pass_SkinShowEff;

    SceneObject? flyEff;

    /// <summary>Something else has the screen; one award gives way to another.</summary>
    bool m_PreviewHidden, m_Changing;

    DropItem? PreviewDrop => m_ConfigInfo?.PayItem(m_PreviewDropIndex);

    public void ShowPreview() => m_PreviewHidden = false;
    public void HidePreview() => m_PreviewHidden = true;

    public void PreviewSkill()
    {
        // The skin is looked up first, so a look whose skin isn't in the table opens no popup.
        if (LocalResources.SkinTable.Find(m_Preview.Look.Skin) is not { } skin || UILobby.Show<SkillPreviewUI>(m_PreviewUI.Owner) is not { } popup) return;
        popup.PreviewSkill(skin.SkillID, skin.Id);
        popup.SetState(WardrobePreviewState.PToken);
    }

    protected override void OnFrame() => m_Preview.Owner.SetActive(!m_PreviewHidden && !m_Changing);

    /// <summary>
    /// A transition cut short here may never reach the step that clears m_Changing. Left set, it
    /// would keep the preview hidden when the panel is enabled again.
    /// </summary>
    protected override void OnDisabled()
    {
        m_PTokenPreviewAnimation.Stop();
        m_Changing = false;
    }

    void UpdatePreviewData()
    {
        // A flight that is due or under way belongs to the selection before, and would deliver its
        // ornament to the new look.
        this.WhileShown().Cancel(ShowAwardEff);
        flyEff?.Destroy();
        DropItem? item = PreviewDrop;
        m_PreviewName.Owner.Parent!.SetActive(item != null);
        m_Lock.SetActive(item != null && m_ConfigInfo!.PayState(m_PreviewDropIndex) == AwardLocked);
        if (item == null)
        {
            m_Preview.Wear(AwardLook.Worn);
            return;
        }
        m_Preview.Show(m_ConfigInfo!, m_PreviewDropIndex);
        Describe(item);
        // With the pass, or for an item marked 1 in Free, it is PTokenReceive3. Otherwise, for an
        // award of level 12, a player at level 9 gets PTokenReceive1 and one at level 12 gets
        // PTokenReceive2.
        m_LockText.Value = StringUtility.Format(HasPass || m_ConfigInfo!.Free.At(m_PreviewDropIndex) == 1 ? Localization.PTokenReceive3
            : PTokenAwardTableInfoNew.MyLevel() < m_ConfigInfo.Level ? Localization.PTokenReceive1 : Localization.PTokenReceive2, m_ConfigInfo!.Level);

        // The pendant comes off here and goes on again when the flight of ShowAwardEff lands.
        if (item.Type == DropItemType.HangWidget) m_Preview.Wear(m_Preview.Look with { Pendant = 0 });
        if (item.Type is DropItemType.HangWidget or DropItemType.Decoration) this.WhileShown().After(m_ScrollTime, ShowAwardEff);
    }

    void Describe(DropItem item)
    {
        // TypeId is looked up in the skin table for skins only; for other types the skill stays 0
        // and goes unused.
        int charm = LocalDataCenter.GetCharmValue(item.Id), skill = item.Type == DropItemType.Skin ? LocalResources.SkinTable.Get(item.TypeId).SkillID : 0;
        m_PreviewName.Value = AwardLook.NameOf(item);
        m_PreviewQualityState.State = LocalDataCenter.DropItemFrameToQuality(item.Frame);
        // The description of a pendant names its dress value already.
        m_Charm.SetActive(charm > 0 && item.Type != DropItemType.HangWidget);
        m_CharmText.Value = $"+{charm}";
        m_PreivewDressLabel.Owner.SetActive(item.Type != DropItemType.Skin);
        m_PreivewDressLabel.Value = item.Type == DropItemType.Decoration ? Localization.PTokenDecorationTips : DropItemUI.InColour(item.Tips, c_Highlight);
        m_SkillPreview.SetActive(item.Type == DropItemType.Skin);
        if (item.Type == DropItemType.Skin) m_PTokenSkillPreview.PreviewSkill(skill, m_Preview.Look.Skin, 0, 0, 0, 0, 0);
    }

    void ShowAwardEff()
    {
        // The selection and its place are read when the flight starts, not when it was scheduled;
        // an award without a place on the track gets no flight.
        if (PreviewDrop is not { } item || PlaceOf(m_ConfigInfo!, m_PreviewDropIndex) is not { } place) return;
        Vector2 cell = m_AwardItemContent.ToScene(m_AwardItemContent.Corner + new Vector2(place, PayItemW / 2));
        flyEff = m_UseFlyEff.Send(new(cell, 0), m_Preview.m_Head, onArrived: () => m_Preview.Wear(item.Type == DropItemType.Decoration
            ? m_Preview.Look with { Decoration = item.TypeId } : m_Preview.Look with { Pendant = item.TypeId }));
    }

    /// <summary>A skin appears in a flash; anything else pushes the award before it aside.</summary>
    void ShowTransition(PTokenAwardTableInfoNew before, int beforeIndex, PTokenAwardTableInfoNew level, int index)
    {
        // Hides the preview from the next OnFrame on. Both branches have to clear it again:
        // SkinShowEff after c_SkinPause, or the callback of the slide.
        m_Changing = true;
        m_PTokenPreviewAnimation.Stop();
        this.WhileShown().Cancel(SkinShowEff);
        if (level.PayItem(index)?.Type == DropItemType.Skin)
        {
            this.WhileShown().After(c_SkinPause, SkinShowEff);
            return;
        }
        // Going from level 5 to 8 gives 1: the new award starts on side 1, the old one on side -1,
        // and both move towards -1. Within one level the indexes decide, so going from index 2 to
        // 0 gives -1.
        int dir = (level == before ? index > beforeIndex : level.Level > before.Level) ? 1 : -1;
        m_PTokenPreviewAnimation.Side(dir).Show(level, index);
        m_PTokenPreviewAnimation.Side(-dir).Show(before, beforeIndex);
        m_PTokenPreviewAnimation.SyncSlitherTime(m_Preview.m_PreviewAnimatingTime);
        m_PTokenPreviewAnimation.Animate(-dir, () => m_Changing = false);
    }

    void SkinShowEff()
    {
        m_Changing = false;
        m_Pass_SkinShowEff.Copy(m_Preview.m_Head);
    }
}
