using GameMessages;

namespace Game;

/// <summary>The preview of a prize on the ring of ornaments, with its amount.</summary>
public class DecorateDrawItemDetailUI : LightPriviewUI
{
    public void SetInfo(DecorateLotteryDrawInfo info)
    {
        UpdateContent(LocalResources.DropItemTable.Get(info.dropItemID));
        m_DropItemUI.SetInfo(info.dropItemID, info.count);
    }
}

/// <summary>A cell of that ring.</summary>
public class DecorateRingCell : DecorateLuckyDrawItem
{
    public DecorateDrawItemDetailUI m_DetailUI;

    public override void OnClickItem()
    {
        if (m_Info != null) UILobby.Show<DecorateDrawItemDetailUI>(m_DetailUI.Owner)?.SetInfo(m_Info);
    }
}
