namespace Game;

/// <summary>Marks a tip whose look depends on the side it points to.</summary>
[Unused("A general part that no template needs so far.")]
public class TipUI : Component
{
    public UIStateItem? m_Direction;
}
