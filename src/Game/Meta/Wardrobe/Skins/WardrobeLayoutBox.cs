using GameMessages;

namespace Game;

/// <summary>The panel that slides in beside the selected snake.</summary>
public class WardrobeLayoutBox : Component
{
    /// <summary>What moves, and how far to the right it waits.</summary>
    public SceneObject m_Center;
    public float m_Away;
    public WardrobeCharm m_CharmTabPage;
    public DressPanels m_DressPanels;

    int m_SkinID;

    public void SetSkinID(int skinId)
    {
        if (skinId == m_SkinID) return;
        LocalPlayerDatabase.WardrobePreviewSkinRelation = null;
        m_CharmTabPage.SetSkinID(m_SkinID = skinId);
        m_DressPanels.SetSkinID(skinId);
    }

    /// <summary>The skin's details, or the looks of a kind.</summary>
    public void Show(LayoutBoxState state)
    {
        m_CharmTabPage.Owner.SetActive(state == LayoutBoxState.Charm);
        m_DressPanels.Owner.SetActive(state != LayoutBoxState.Charm);
        if (state != LayoutBoxState.Charm) m_DressPanels.Show(state);
    }

    public Tween Slide(bool open, float seconds)
    {
        Owner.SetActive(true);
        m_Center.AnchoredPosition = new Vector2(open ? m_Away : 0, 0);
        return m_Center.MoveTo(new Vector2(open ? 0 : m_Away, 0), seconds).OnComplete(() => Owner.SetActive(open));
    }
}
