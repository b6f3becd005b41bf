/*
 * Shows one skin of the lucky offer with its name and whether it was bought; SetInfo fills the
 * slot, and Select switches its frame and movement together.
 */
namespace Game;

/// <summary>A skin on offer. Only the selected one moves.</summary>
public class BackFlowLuckyAwardItem : Component
{
    public SlitherPreviewUI m_PreviewUI;
    public SceneObject m_SelectedFrame, m_PurchasedFlag;
    public Text m_Name;

    public void SetInfo(int skinID, bool purchased)
    {
        m_PreviewUI.PreviewSkins(skinID, 0, 0, 0, 0, 0);
        m_Name.Value = LocalResources.SkinTable.Get(skinID).Name;
        m_PurchasedFlag.SetActive(purchased);
    }

    public void Select(bool active)
    {
        m_SelectedFrame.SetActive(active);
        m_PreviewUI.EnableMove(active);
    }
}
