/*
 * Lets the player select an offered skin family, preview it and confirm the choice. OnClickSkill
 * puts the family into m_ChoiceRid, which PreviewSkill, ChoiceOK and ShowResidenceSkin then read.
 * Nothing is sent until ChoiceOK.
 */
using GameMessages;

namespace Game;

// Choosing one of the two families.
public partial class NoviceImprovesLoginUI
{
    public enum Offer { Plain, Selected }

    public UIState<Offer>[] m_SkillButtons = [];
    public SkillPreviewUI m_PreviewUI;
    public SkinResaleActivityShowResidenceSkinUI m_ResidenceSkinUI;

    /// <summary>The family that is selected, or chosen.</summary>
    int m_ChoiceRid;

    public void OnClickSkill(int index)
    {
        for (int i = 0; i < m_SkillButtons.Length; i++) m_SkillButtons[i].State = i == index ? Offer.Selected : Offer.Plain;
        // The selection can change only while optedRid is 0. After that a click still marks its
        // button, but the preview shows the family already in m_ChoiceRid. An index beyond rids
        // gives 0, which ChoiceOK answers with a tip.
        if (m_Info is { optedRid: 0 }) m_ChoiceRid = m_Info.rids.ElementAtOrDefault(index);
        PreviewSkill();
    }

    public void PreviewSkill()
    {
        if (LocalResources.SkinTable.Find(SkinItems.OfFamily(m_ChoiceRid).LastOrDefault()) is not { } skin
            || UILobby.Show<SkillPreviewUI>(m_PreviewUI.Owner) is not { } preview) return;
        preview.PreviewSkill(skin.SkillID, skin.Id);
        preview.SetState(WardrobePreviewState.Wardrobe);
    }

    public void ChoiceOK()
    {
        if (m_ChoiceRid > 0) LocalPlayerDatabase.NoviceChoiceRid(m_ChoiceRid);
        else UILobby.Current?.ShowTips(Localization.NoviceChooseFirst);
    }

    /// <summary>Of an offered family; below 0, of the selected one.</summary>
    public void ShowResidenceSkin(int index) => UILobby.Show<SkinResaleActivityShowResidenceSkinUI>(m_ResidenceSkinUI.Owner)
        ?.SetInfo(SkinItems.OfFamily(index < 0 ? m_ChoiceRid : m_Info?.rids.ElementAtOrDefault(index) ?? 0));
}
