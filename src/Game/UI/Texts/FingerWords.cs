namespace Game;

/// <summary>What a text says instead to players who touch the screen.</summary>
public class FingerWords : Component
{
    public string m_Words = "";

    string? m_Usual;

    protected override void OnEnabled()
    {
        Text text = Owner.Get<Text>()!;
        m_Usual ??= text.Value;
        text.Value = Input.ByFinger ? m_Words : m_Usual;
    }
}
