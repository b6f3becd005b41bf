namespace Game;

/// <summary>Knows when the screens that are being shown and hidden will be done, and can switch all such animation off for a while.</summary>
public class UITweenManager : Component
{
    public record struct TweemingItem(UITweenElement item, double completeTime);

    [NonSerialized] public List<TweemingItem> m_TweeningItems = [];
    [NonSerialized] public Stack<bool> m_DisableTweeningStack = [];
    [NonSerialized] public bool m_DisableTweening;
    [NonSerialized] public double m_CurrentTweenCompleteTime;

    static UITweenManager? m_Default;

    /// <summary>The first that was made and still lives.</summary>
    public static UITweenManager? Default => m_Default.IfAlive();

    /// <summary>The clock of all these times.</summary>
    public static double CurrentTime => Clock.Time;

    public bool DisableTweening => m_DisableTweening;
    public double CurrentTweenCompleteTime => m_CurrentTweenCompleteTime;

    /// <summary>From now on showing and hiding take no time, or do again, until <see cref="PopDisableTweening"/>.</summary>
    public void PushDisableTweening(bool disable)
    {
        m_DisableTweeningStack.Push(m_DisableTweening);
        m_DisableTweening = disable;
    }

    public void PopDisableTweening()
    {
        if (m_DisableTweeningStack.TryPop(out bool before)) m_DisableTweening = before;
    }

    public void AddTweening(UITweenElement tween, double completeTime)
    {
        int at = m_TweeningItems.FindIndex(item => item.item == tween);
        if (at < 0) m_TweeningItems.Add(new(tween, completeTime));
        else m_TweeningItems[at] = new(tween, completeTime);
        UpdateTweenCompleteTime();
    }

    public void RemoveTweening(UITweenElement tween)
    {
        int at = m_TweeningItems.FindIndex(item => item.item == tween);
        if (at >= 0) m_TweeningItems.RemoveAt(at);
        UpdateTweenCompleteTime();
    }

    public void UpdateTweenCompleteTime()
    {
        m_CurrentTweenCompleteTime = 0;
        foreach (TweemingItem item in m_TweeningItems) m_CurrentTweenCompleteTime = Math.Max(m_CurrentTweenCompleteTime, item.completeTime);
    }

    protected override void OnCreated() => m_Default = Default ?? this;
}
