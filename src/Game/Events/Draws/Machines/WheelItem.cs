/*
 * Fills one prize cell with icon, name and amount; the overloads for table rows end in the SetInfo
 * that takes a count, which also clears a highlight left by an earlier turn.
 */
namespace Game;

/// <summary>A prize on a <see cref="TurnTable"/>.</summary>
public class WheelItem : Component
{
    public SceneObject? m_EffectSelected;
    public Image m_Icon;
    public Text m_ItemName;

    public void SetInfo(DropItem item, LotteryItem lottery) => SetInfo(item, lottery.ItemCount, lottery.Entity == 1);
    public void SetInfo(DropItem item, TBRoayleLotteryItem lottery) => SetInfo(item, lottery.ItemCount, false);

    public void SetInfo(DropItem item, long lCount, bool isEntity)
    {
        Selected(false);
        // A count of 5 adds a second line with the amount in brackets; 1 or less leaves the bare
        // name.
        m_ItemName.Value = lCount > 1 ? $"{item.Name}\n({StringUtility.FormatAmount(lCount)})" : item.Name;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        if (isEntity) m_Icon.SetNativeSize();
    }

    public void Selected(bool active) => m_EffectSelected?.SetActive(active);
}
