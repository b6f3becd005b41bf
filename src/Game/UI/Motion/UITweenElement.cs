/*
 * ActiveUI marks the element as shown, switches its object on and notes a start time; OnFrame
 * waits for that time, then sets the tweeners and the group going. DeActiveUI starts the tweeners
 * backwards at once, and one of them may switch the object off at its end, which brings OnDisabled
 * to clear the state. Both report their expected end to the manager, whose latest end can delay
 * the next element. While the manager has tweening disabled, both jump to the result.
 */
namespace Game;

/// <summary>
/// Makes showing and hiding its object a transition with sound, animated by the tweeners beside it.
/// Whether it counts as shown is <see cref="LogicallyActiveSelf"/>: an object that is being hidden stays active until it is gone from sight.
/// </summary>
public class UITweenElement : Component
{
    public enum TimeAnchor { Now, PreviousTweenComplete }

    /// <summary>What the delay before it is shown is counted from.</summary>
    public TimeAnchor m_DelayAnchor;
    public float m_DelayTime;
    public AudioItem? m_SoundActive, m_SoundDeActive;

    /// <summary>These are shown after it.</summary>
    public List<UITweenElement> m_Group = [];

    [NonSerialized] public double m_DelayActiveStartTime;
    [NonSerialized] public bool m_DelayActiveStarted, m_IsLogicallyActiveSelf;
    [NonSerialized] public List<UITweener>? m_UITweeners;
    [NonSerialized] public List<UITweenElement> m_PreActiveGroup = [];
    [NonSerialized] public Queue<Delegates.VoidCallback> m_InvokeNextFrameFuncs = [];
    [NonSerialized] public UITweenManager? m_Manager;

    public bool LogicallyActiveSelf => m_IsLogicallyActiveSelf;

    /// <summary>
    /// Gathered at first use and then kept, so a tweener added later isn't played.
    /// </summary>
    List<UITweener> UITweeners => m_UITweeners ??= [.. Owner.Components.OfType<UITweener>()];

    public void ActiveUI(UITweenManager manager)
    {
        m_Manager = manager;
        if (manager.DisableTweening)
        {
            m_IsLogicallyActiveSelf = true;
            Hear(true);
            Owner.SetActive(true);
            // Later than the tweeners' own beginnings.
            m_InvokeNextFrameFuncs.Enqueue(CompleteActiveUI);
            return;
        }
        // OnEnabled sets this flag too, so an object that was switched on directly counts as shown
        // and isn't played again.
        if (m_IsLogicallyActiveSelf) return;
        SoundManager.PlayOnce(m_SoundActive);
        Hear(true);
        m_DelayActiveStarted = m_IsLogicallyActiveSelf = true;
        Owner.SetActive(true);
        // Read before this element reports its own new end. If the latest end is 10, the delay .1
        // and the longest tweener .2, it starts after 10.1 and reports 10.3.
        double from = m_DelayAnchor == TimeAnchor.PreviousTweenComplete ? manager.CurrentTweenCompleteTime : UITweenManager.CurrentTime;
        m_DelayActiveStartTime = from + m_DelayTime;
        manager.AddTweening(this, m_DelayActiveStartTime + GetDuration(true));
    }

    public void DeActiveUI(UITweenManager manager)
    {
        m_Manager = manager;
        m_DelayActiveStarted = false;
        // A CompleteActiveUI still waiting here would jump the tweeners to the shown state in the
        // middle of hiding.
        m_InvokeNextFrameFuncs.Clear();
        if (manager.DisableTweening)
        {
            m_IsLogicallyActiveSelf = false;
            Owner.SetActive(false);
            return;
        }
        if (!m_IsLogicallyActiveSelf) return;
        SoundManager.PlayOnce(m_SoundDeActive);
        m_IsLogicallyActiveSelf = false;
        Hear(false);
        foreach (UITweener tweener in UITweeners) tweener.OnDeActiveUI(this);
        // Members get no hiding transition of their own here; OnDisabled puts those noted into
        // their hidden state.
        foreach (UITweenElement member in m_Group)
            if (member.Owner.Active) m_PreActiveGroup.Add(member);
        manager.AddTweening(this, UITweenManager.CurrentTime + GetDuration(false));
    }

    public void SetActiveUI(UITweenManager manager, bool active)
    {
        if (active) ActiveUI(manager);
        else DeActiveUI(manager);
    }

    public void ToggleActiveUI(UITweenManager? manager)
    {
        // Without a given or a default manager nothing happens.
        if ((manager ?? UITweenManager.Default) is { } used) SetActiveUI(used, !LogicallyActiveSelf);
    }

    /// <summary>Seconds until the last of its tweeners is done.</summary>
    public float GetDuration(bool active)
    {
        float longest = 0;
        foreach (UITweener tweener in UITweeners) longest = Math.Max(longest, tweener.Duration(active));
        return longest;
    }

    protected override void OnEnabled() => m_IsLogicallyActiveSelf = true;

    protected override void OnDisabled()
    {
        foreach (UITweenElement member in m_PreActiveGroup) member.CompleteDeActiveUI();
        // Reaching the end of a transition doesn't drop the manager's entry; being disabled does.
        if (m_Manager.Alive()) m_Manager.RemoveTweening(this);
        m_PreActiveGroup.Clear();
        m_DelayActiveStarted = m_IsLogicallyActiveSelf = false;
        // Hiding let presses through the group; without this, an object switched on directly would
        // still ignore them.
        Hear(true);
    }

    protected override void OnFrame()
    {
        while (m_InvokeNextFrameFuncs.TryDequeue(out Delegates.VoidCallback? call)) call();
        if (!m_DelayActiveStarted || UITweenManager.CurrentTime - m_DelayActiveStartTime <= 0) return;
        m_DelayActiveStarted = false;
        DoActiveUI();
    }

    void DoActiveUI()
    {
        foreach (UITweener tweener in UITweeners) tweener.OnActiveUI(this);
        foreach (UITweenElement member in m_Group)
            if (member.Owner.Active && m_Manager.Alive()) member.ActiveUI(m_Manager);
    }

    /// <summary>What is fading away no longer reacts. A press goes through it, to what is new by then.</summary>
    void Hear(bool hears)
    {
        Owner.Get<CanvasGroup>()?.BlocksPointers = hears;
    }

    void CompleteActiveUI()
    {
        foreach (UITweener tweener in UITweeners) tweener.CompleteUI(true);
    }

    void CompleteDeActiveUI()
    {
        foreach (UITweener tweener in UITweeners) tweener.CompleteUI(false);
    }
}
