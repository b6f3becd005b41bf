namespace Game;

/// <summary>A plate that is seen only while the text on it says something, so that templates can offer marks which most users leave empty.</summary>
public class Caption : Component
{
    public Text m_Label;

    public string Value
    {
        get => m_Label.Value;
        set
        {
            m_Label.Value = value;
            Owner.SetActive(value != "");
        }
    }

    protected override void OnStart() => Value = m_Label.Value;
}
