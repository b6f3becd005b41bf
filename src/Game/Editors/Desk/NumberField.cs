using System.Globalization;

namespace Game;

/// <summary>A number that is dragged or typed. What is typed may lie outside the slider's range; what is no number changes nothing.</summary>
public class NumberField : Component
{
    public Slider m_Slider;
    public InputField m_Input;

    float m_Value;
    Action<float>? m_Set;

    /// <summary>Shows a value without telling anybody; <paramref name="set"/> hears of the user's changes.</summary>
    public void Show(float value, Action<float> set)
    {
        (m_Value, m_Set) = (value, set);
        m_Slider.SetSilently(value);
        m_Input.SetSilently(Values.Text(value));
    }

    public void OnDragged(float value) => Take(MathF.Round(value, 2));

    public void OnTyped(string text)
    {
        if (float.TryParse(text, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)) Take(m_Slider.WholeNumbers ? (int)value : value);
        else m_Input.SetSilently(Values.Text(m_Value));
    }

    void Take(float value)
    {
        if (m_Set == null || value == m_Value) return;
        Show(value, m_Set);
        m_Set(value);
    }
}
