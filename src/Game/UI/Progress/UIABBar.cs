namespace Game;

/// <summary>How two sides share one bar.</summary>
public class UIABBar : Component
{
    public SceneObject? m_ABar;

    /// <summary>The width of A's side when A has everything, and when A has nothing.</summary>
    public float m_ABarXMax, m_ABarXMin;
    public Text? m_ACount, m_BCount;

    [NonSerialized] public Delegates.ObjectCallback2<int, int>? m_OnValueChanged;

    public void SetProgress(int a, int b)
    {
        m_ACount?.Value = StringUtility.FormatAmount(a);
        m_BCount?.Value = StringUtility.FormatAmount(b);
        float share = a == 0 && b == 0 ? .5f : a / ((float)a + b);
        m_ABar?.SizeDelta = new(m_ABarXMin + share * (m_ABarXMax - m_ABarXMin), m_ABar.Size.Y);
        m_OnValueChanged?.Invoke(a, b);
    }
}
