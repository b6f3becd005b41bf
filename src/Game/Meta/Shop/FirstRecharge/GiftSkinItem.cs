/*
 * Shows one skin of the gift bag and passes a click on it to the GiftBagUI above. SetInfo fills in
 * what belongs to the skin, and Select what depends on the choice. A click changes nothing here by
 * itself, as IsSelected is set in Select alone.
 */
namespace Game;

/// <summary>A skin to choose in the gift bag. The chosen one grows and moves.</summary>
public class GiftSkinItem : Component
{
    public SlitherPreviewUI m_SkinPreview;
    public SceneObject m_SelectImg, m_AwardMark, m_OwnedMark, m_Speak;
    public Text m_SkinName, m_SpeakText;
    public Color m_NormalColor, m_SelectColor;

    int m_SkinID;

    public int BoxID { get; private set; }
    public bool IsSelected { get; private set; }
    public bool IsOwned => LocalPlayerDatabase.HasForeverOfSkin(m_SkinID);

    public void SetInfo(int boxId, int skinId)
    {
        (BoxID, m_SkinID) = (boxId, skinId);
        m_SkinPreview.PreviewSkins(skinId, 0, 0, 0, 0, 0);
        m_SkinName.Value = LocalResources.SkinTable.Find(skinId)?.Name ?? "";
        m_SpeakText.Value = LocalResources.FirstRechargeSpeak.Find(skinId)?.Speak ?? "";
        // A skin with no row or no words in the speech table leaves m_Speak hidden.
        m_Speak.SetActive(m_SpeakText.Value != "");
        m_OwnedMark.SetActive(IsOwned);
    }

    public void OnClick() => Owner.GetAbove<GiftBagUI>()?.NotifyToggleOn(this);

    public void Select(bool on)
    {
        IsSelected = on;
        m_SkinPreview.EnableMove(on);
        m_SelectImg.SetActive(on);
        // The award mark doesn't depend on the choice, but it is brought up to date only by a call
        // of Select.
        m_AwardMark.SetActive(FirstRecharge.State == FirstRecharge.Stage.Waiting);
        m_SkinName.OutlineColor = on ? m_SelectColor : m_NormalColor;
        m_SkinPreview.Owner.Parent!.ScaleTo(on ? 1.04f : 1, .3f);
    }
}
