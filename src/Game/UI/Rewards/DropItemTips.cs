/*
 * Looks up an item by id and hands its text and heading to the tip controller on the same object,
 * all within Init.
 */
namespace Game;

/// <summary>Has the tip of its object tell of an item.</summary>
public class DropItemTips : Component
{
    public int m_ItemID, m_SkillID;

    [NonSerialized] public DropItem? m_Item;
    [NonSerialized] public UITipsDialogController? m_TipDialog;

    public void Init(int itemID, int skillID)
    {
        (m_ItemID, m_SkillID) = (itemID, skillID);
        // Fetched here too, so that Init does not depend on OnCreated having run.
        m_TipDialog ??= Owner.Get<UITipsDialogController>();
        m_Item = LocalResources.DropItemTable.Find(itemID);
        // Either warning leaves the controller's tip as it was.
        if (m_Item == null) Debugger.LogWarning($"m_Item == null : {itemID}");
        else if (string.IsNullOrEmpty(m_Item.Tips)) Debugger.LogWarning($"m_Item.Tips == null : {itemID}");
        else m_TipDialog?.SetTips(TextOf(m_Item), string.IsNullOrEmpty(m_Item.Title) ? m_Item.Name : m_Item.Title);
    }

    protected override void OnCreated() => m_TipDialog = Owner.Get<UITipsDialogController>();
    protected override void OnDisabled() => m_Item = null;

    /// <summary>
    /// With skill id 0 a pendant tells its own description, like other types.
    /// </summary>
    string TextOf(DropItem item) => item.Type switch
    {
        DropItemType.HangWidget when m_SkillID != 0 => LocalResources.SkillTable.Get(m_SkillID).DescObtain,
        _ => item.Description,
    };
}
