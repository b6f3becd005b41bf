/*
 * Draws one tile of the ghost skin list and passes a press to the panel.
 * MessGhostSkinPanelUI_ItemTemplate binds the data through SetIndex, which keeps the panel and the
 * skin; after that the panel's OnRefreshUIEvent redraws the tile without a new binding. A null
 * m_Skin means the tile that promises more.
 */
using LightUI;

namespace Game;

/// <summary>The tile of a ghost skin, or the one that promises more.</summary>
public class MessGhostSkinPanelUIItemTemplate : Component
{
    public SceneObject m_UsedObj, m_Wait, m_Lock, m_RedPoint, Select;
    public Image m_Icon;

    /// <summary>By quality.</summary>
    public UIStateImage m_Frame;

    /// <summary>The dress value is hidden together with its parent.</summary>
    public Text m_NameTxt, m_Charm;

    MessGhostSkinPanelUI? m_PanelUI;
    GhostSkinInfo? m_Skin;

    public void SetIndex(int id, MessGhostSkinPanelUI panel, bool isWait)
    {
        // m_PanelUI is null only before the first binding, so a tile that is bound again does not
        // listen twice. The check must come before the assignment below.
        if (m_PanelUI == null) new UIScope(this).Listen(ref panel.OnRefreshUIEvent, Draw);
        (m_PanelUI, m_Skin) = (panel, isWait ? null : LocalResources.GhostSkinTable.Find(id));
        Draw();
    }

    public void OnItemClick() => m_PanelUI?.OnItemSelect(m_Skin?.Id ?? 0);

    void Draw()
    {
        m_Wait.SetActive(m_Skin == null);
        m_Icon.Owner.SetActive(m_Skin != null);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(m_Skin?.Icon);
        m_NameTxt.Value = m_Skin?.Name ?? Localization.AdornmentUncoming;
        m_Frame.State = m_Skin?.Quality ?? 0;
        m_Lock.SetActive(m_Skin != null && !MessGhostSkinPanelUI.IsOwnSkin(m_Skin.Id));
        // A null id equals no number, so the tile without a skin is never marked as selected or
        // worn, even when currentSelect or Worn is 0.
        Select.SetActive(m_Skin?.Id == m_PanelUI!.currentSelect);
        m_UsedObj.SetActive(m_Skin?.Id == MessGhostSkinPanelUI.Worn);
        m_RedPoint.SetActive(m_Skin != null && m_PanelUI.IsNew(m_Skin.Id));
        m_Charm.Owner.Parent?.SetActive(m_Skin?.Charm > 0);
        m_Charm.Value = NumberText.Of(m_Skin?.Charm ?? 0);
    }
}

public class MessGhostSkinPanelUI_ItemTemplate
{
    public MessGhostSkinPanelUIItemTemplate m_ItemTemplate;

    public void Bind(CommonDataCollection args) =>
        m_ItemTemplate.SetIndex(args.Get<int>("itemid"), args.Get<MessGhostSkinPanelUI>("dispatcher")!, args.Get<bool>("isWait"));
}
