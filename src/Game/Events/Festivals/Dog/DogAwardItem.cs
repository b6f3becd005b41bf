namespace Game;

/// <summary>One of the dog's presents: a card that lies face down until a tribute has put something into it.</summary>
public class DogAwardItem : Component
{
    public Image m_Icon;
    public Text m_Name, m_Amount;
    public UITipsDialogController m_Tips;
    public Animator m_Card;

    int m_Count;

    public bool IsFilled => m_Count > 0;

    /// <summary>Looks that last a while add up their time.</summary>
    public static string AmountOf(DropItem item, int count) => item is { Type: DropItemType.Skin or DropItemType.HangWidget, Seconds: > 0 }
        ? UITimeText.GetFormatTimeShort2(count * item.Seconds, false) : $"{count}";

    public void SetInfo(DropItem item, int count, bool animate)
    {
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_Name.Value = item.Type switch
        {
            DropItemType.Skin => LocalResources.SkinTable.Get(item.TypeId).Name,
            DropItemType.HangWidget => LocalResources.HangWidgetTable.Get(item.TypeId).Name,
            _ => item.Name,
        };
        m_Amount.Value = "x" + AmountOf(item, count);
        m_Tips.SetTips(item.Description, m_Name.Value);
        string pose = "zhengmian";
        if (count == 0) pose = "beimian";
        else if (animate && count > m_Count) pose = m_Count == 0 ? "fanpai" : "more";
        m_Card.Play(pose);
        m_Count = count;
    }
}
