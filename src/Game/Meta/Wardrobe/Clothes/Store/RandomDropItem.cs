using GameMessages;

namespace Game;

/// <summary>An item of which a pack holds between so many and so many.</summary>
public class RandomDropItem : Component
{
    /// <summary>From the cell to its tip.</summary>
    static readonly Vector3 s_TipOffset = new(-40, 200, 0);

    public Image m_Icon, m_Frame;
    public Text m_Count;
    public Text? m_ItemName;
    public UITipsCommonController? m_UITipsController;

    MaterialItemTips? m_Tips;
    int m_ItemID;

    /// <param name="item">What, and how many.</param>
    /// <param name="tips">Explains it while it is pointed at.</param>
    public void SetInfo(RandomItemInfo item, MaterialItemTips? tips = null)
    {
        (m_ItemID, m_Tips) = (item.itemID, tips);
        DropItem row = LocalResources.DropItemTable.Get(item.itemID);
        (m_Icon.Sprite, m_Frame.Sprite) = (SpriteSource.Inst.FindSprite(row.Icon), SpriteSource.Inst.FindSprite(row.Frame));
        m_Count.Value = item.Amount;
        m_ItemName?.Value = row.Name;
    }

    public void ShowTip()
    {
        if (m_Tips == null) return;
        m_Tips.Owner.SetActive(true);
        // It may reach the button that closes the popup.
        m_Tips.Owner.SiblingIndex = m_Tips.Owner.Parent!.Children.Count - 1;
        m_Tips.Owner.Position = Owner.Position;
        m_Tips.Owner.LocalPosition += s_TipOffset;
        m_Tips.SetInfo(m_ItemID);
    }

    public void HideTip() => m_Tips?.Owner.SetActive(false);

    protected override void OnCreated()
    {
        m_UITipsController?.onEnterCallBack = ShowTip;
        m_UITipsController?.onExitCallBack = HideTip;
    }
}
