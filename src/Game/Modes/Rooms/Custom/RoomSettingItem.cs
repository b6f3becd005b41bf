namespace Game;

/// <summary>A line on the card of a custom room.</summary>
public class RoomSettingItem : Component
{
    public Image m_Icon;
    public Text m_Label;
}
