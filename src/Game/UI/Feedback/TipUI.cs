namespace Game;

/// <summary>Marks a tip whose look depends on the side it points to.</summary>
public class TipUI : Component
{
    public UIStateItem? m_Direction;
}
