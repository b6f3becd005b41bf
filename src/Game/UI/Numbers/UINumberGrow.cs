namespace Game;

/// <summary>An amount that grows to its new value; a smaller one is shown at once. It runs while the game is paused.</summary>
public class UINumberGrow : Component
{
    public float m_GrowDuration = 2;

    /// <summary>All digits instead of a short amount.</summary>
    public bool m_PureNum;
    public string m_Template = "{0}";

    [NonSerialized] public Text? m_Text;
    [NonSerialized] public double m_CurrentValue, m_NewValue, m_Speed;

    public void SetNumber(long num) => Set(num, StringUtility.FormatAmount(num));
    public void SetNumberPure(long num) => Set(num, num);

    public void GrowTo(long newValue)
    {
        if (m_CurrentValue >= newValue) ShowAtOnce(newValue);
        else (m_NewValue, m_Speed) = (newValue, (newValue - Math.Truncate(m_CurrentValue)) / m_GrowDuration);
    }

    protected override void OnFrame()
    {
        if (m_CurrentValue >= m_NewValue) return;
        long before = (long)m_CurrentValue;
        m_CurrentValue += m_Speed * Clock.RealDelta;
        if (m_CurrentValue >= m_NewValue) ShowAtOnce((long)m_NewValue);
        else if ((long)m_CurrentValue != before) ShowOnTheWay((long)m_CurrentValue);
    }

    void ShowAtOnce(long value)
    {
        if (m_PureNum) SetNumberPure(value);
        else SetNumber(value);
    }

    /// <summary>Keeps zeros at the end, so that the text does not jitter in width.</summary>
    void ShowOnTheWay(long value)
    {
        bool kept = StringUtility.KeepUselessZero;
        StringUtility.KeepUselessZero = true;
        Show(m_PureNum ? value : StringUtility.FormatAmount(value));
        StringUtility.KeepUselessZero = kept;
    }

    void Set(long num, object shown)
    {
        m_CurrentValue = m_NewValue = num;
        Show(shown);
    }

    void Show(object shown)
    {
        m_Text ??= Owner.Get<Text>();
        m_Text?.Value = StringUtility.Format(m_Template, shown);
    }
}
