namespace Game;

/// <summary>The text always says what another says, as a shadow or a reflection does.</summary>
[Unused("A general part that no template needs so far.")]
public class UITextAutoBind : Component
{
    public Text? m_TargetText;

    protected override void OnLateFrame()
    {
        if (m_TargetText.Alive()) Owner.Get<Text>()?.Value = m_TargetText.Value;
    }
}
