namespace Game;

/// <summary>One thing that an exchange takes: how many the player has, of how many.</summary>
public class ExchangeTaskTargetItem : Component
{
    public Image icon;
    public Text count;
    public Color m_Enough, m_Short;

    public void SetInfo(int itemID, int haveCount, int targetCount)
    {
        DropItem? item = LocalResources.DropItemTable.Find(itemID);
        icon.Sprite = item == null ? null : SpriteSource.Inst.FindSprite(item.Icon);
        (count.Value, count.Color) = ($"{(haveCount > 9999 ? "9999+" : haveCount)}/{targetCount}", haveCount >= targetCount ? m_Enough : m_Short);
        Owner.Get<UITipsDialogController>()?.SetTips(item?.Description ?? "", item?.Name ?? "");
    }
}
