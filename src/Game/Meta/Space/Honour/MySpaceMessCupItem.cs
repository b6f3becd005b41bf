namespace Game;

/// <summary>One figure of the battle royale, and beside it the visitor's own.</summary>
public class MySpaceMessCupItem : Component
{
    public Text m_Value, m_MyValue;

    /// <summary>What is null is hidden.</summary>
    public void Show(string? value, string? myValue)
    {
        Owner.SetActive(value != null);
        m_MyValue.Owner.SetActive(myValue != null);
        (m_Value.Value, m_MyValue.Value) = (value, myValue);
    }
}
