/*
 * Shows one skin as a clickable entry. SetInfo fills in what depends on the skin alone and then
 * calls RefreshUI, which can be called by itself when the selection or the unseen looks change.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A skin on which the store's looks can be tried.</summary>
public class AdornmentSkinItem : Component
{
    public UIStateImage m_Frame;
    public Image m_Icon;
    public SceneObject m_RedPoint, m_Selected, m_OutIcon;

    [NonSerialized] public int m_skinID;
    [NonSerialized] public IntCallback? m_OnClick;

    public void SetInfo(int skinID)
    {
        m_skinID = skinID;
        if (LocalResources.SkinTable.Find(skinID) is not { } skin) return;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(skin.ShopIcon);
        m_Frame.State = skin.Quality;
        // Without a residence record the left side is null, which does not equal 0, so the mark
        // stays off.
        m_OutIcon.SetActive(FindResidenceInfoOfSkin(skinID)?.DownFrameTimeLeft == 0);
        RefreshUI();
    }

    public void RefreshUI()
    {
        m_Selected.SetActive(m_skinID == GarderobeUI.m_NowSelectingSkinID);
        m_RedPoint.SetActive(!AdornmentStoreUI.ShowsPendants && AdornmentStoreUI.OrnamentKinds.Any(kind => AdornmentStoreUI.HasUnseen(kind, m_skinID)));
    }

    public void OnClicked() => m_OnClick?.Invoke(m_skinID);
}
