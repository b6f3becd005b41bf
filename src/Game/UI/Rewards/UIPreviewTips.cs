namespace Game;

/// <summary>Shows its item on a snake, in a panel that its screen shares, while the pointer is on it.</summary>
public class UIPreviewTips : Component
{
    public RandomStorePreviewUI? m_RandomStorePreviewUI;
    public UIPointerEvent? m_PointerEvent;

    /// <summary>From its own anchored position to the panel's.</summary>
    public Vector2 m_Offset = new(0, 120);

    DropItem? m_ItemData;

    public void SetInfo(DropItem? item) => m_ItemData = item;

    public void Preview(PointerEvent pointer)
    {
        if (m_ItemData is not { } item || m_RandomStorePreviewUI is not { } panel) return;
        switch (item.Type)
        {
            case DropItemType.Skin: panel.PreviewSkins(item.TypeId); break;
            case DropItemType.Decoration: panel.PreviewOrnamentFromLuckyToyNotice(item.TypeId); break;
            case DropItemType.HangWidget: panel.PreviewHangWidget(item.TypeId); break;
            // No snake wears it.
            default: return;
        }
        panel.Owner.SetActive(true);
        panel.Owner.AnchoredPosition = Owner.AnchoredPosition + m_Offset;
    }

    public void HidePreview(PointerEvent pointer) => m_RandomStorePreviewUI?.Owner.SetActive(false);

    /// <summary>What is hidden below the pointer doesn't hear it leave.</summary>
    protected override void OnDisabled() => m_RandomStorePreviewUI?.Owner.SetActive(false);

    protected override void OnEnabled()
    {
        if (m_PointerEvent == null) return;
        this.WhileShown().Listen(ref m_PointerEvent.m_EnterEvent, Preview);
        this.WhileShown().Listen(ref m_PointerEvent.m_ExitEvent, HidePreview);
    }
}
