namespace Game;

/// <summary>One line of a form: a column's name, its value to type or to choose, and a hint.</summary>
public class MakerPValueItem : Component
{
    public Text m_Name, m_InfoTxt;
    public InputField m_Value;
    public Dropdown m_Choice;

    Action<string>? m_OnEdited;

    /// <summary>With <paramref name="choices"/> the value is one of them.</summary>
    public void Show(string name, string value, string hint, List<string>? choices, Action<string> onEdited)
    {
        (m_Name.Value, m_InfoTxt.Value, m_OnEdited) = (name, hint, onEdited);
        m_Value.Owner.SetActive(choices == null);
        m_Choice.Owner.SetActive(choices != null);
        m_Value.SetSilently(value);
        if (choices == null) return;
        if (!choices.Contains(value)) choices.Insert(0, value);
        m_Choice.SetOptions(choices);
        m_Choice.SetSilently(choices.IndexOf(value));
    }

    public void OnTyped(string text) => m_OnEdited?.Invoke(text);
    public void OnChosen(int index) => m_OnEdited?.Invoke(m_Choice.Options[index].Text);
}
