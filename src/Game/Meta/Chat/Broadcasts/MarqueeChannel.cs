using System.Collections;
using GameMessages;

namespace Game;

/// <summary>One lane of the marquee. A text rises into it, runs through if it is too long, and makes room for the next.</summary>
public class MarqueeChannel : Component
{
    const float c_Interval = .5f;

    /// <summary>On a page the lane lies so much higher, at the edge of the screen, where it covers neither figures nor titles.</summary>
    const float c_RiseOnPages = 118;

    /// <summary>From the second lane to the first, which it takes while that is free.</summary>
    const float c_LaneHeight = 68;

    public SceneObject m_Bg, m_UIMask;
    public MarQueeItem m_ContentPre;
    public float m_LeftPadding = 5, m_RightPadding = 5;

    /// <summary>Seconds.</summary>
    public float m_StartDelay = 1, m_EndDelay = 2, m_PopDuration = .5f;

    /// <summary>Units a second.</summary>
    public float m_Speed = 300;

    readonly Queue<MarqueeInfo> m_MarqueeQueue = [];

    float m_PlaceAtHome;

    public bool Displaying { get; private set; }

    /// <summary>One that repeats faster than it can be read does not pile up.</summary>
    public void EnterChannel(MarqueeInfo marquee)
    {
        if (marquee.channel == 0 || !m_MarqueeQueue.Contains(marquee)) m_MarqueeQueue.Enqueue(marquee);
    }

    public void BackgroundActive(bool active) => m_Bg.SetActive(active);

    public void Clear()
    {
        this.StopRoutines();
        m_MarqueeQueue.Clear();
        while (m_UIMask.Children.Count > 0) m_UIMask.Children[^1].Destroy();
        Displaying = false;
        BackgroundActive(false);
    }

    protected override void OnCreated() => m_PlaceAtHome = Owner.AnchoredPosition.Y;
    protected override void OnEnabled() => this.WhileShown().Every(0, c_Interval, UpdateQueue);

    /// <summary>A line that a trial has interrupted would stand still afterwards, and let no other come.</summary>
    protected override void OnDisabled() => Clear();

    void UpdateQueue()
    {
        if (!Displaying && m_MarqueeQueue.Count > 0 && MarqueeManager.IsShow && !GiftBroadcastContext.HasGiftBroadcast)
            this.StartRoutine(PushContent(m_MarqueeQueue.Dequeue()));
        BackgroundActive(m_UIMask.Children.Count > 0 && MarqueeManager.IsShow);
        float rise = UILobby.Current?.InHome == false ? c_RiseOnPages : 0;
        if (MarqueeManager.Instance?.m_SpecialChannel == this && !MarqueeManager.NormalChannelDisplaying) rise += c_LaneHeight;
        Owner.AnchoredPosition = Owner.AnchoredPosition with { Y = m_PlaceAtHome + rise };
    }

    IEnumerator PushContent(MarqueeInfo marquee)
    {
        Displaying = true;
        BackgroundActive(true);
        (float height, bool follows) = (m_UIMask.Size.Y, m_UIMask.Children.Count > 0);
        MarQueeItem item = m_ContentPre.Copy(m_UIMask);
        float beyond = item.Initialize(marquee) - m_UIMask.Size.X, start = beyond > 0 ? beyond / 2 + m_LeftPadding : 0;
        SceneObject content = item.Owner;
        content.AnchoredPosition = new Vector2(start, follows ? -height : 0);
        content.MoveTo(new Vector2(start, 0), m_PopDuration);
        yield return Wait.Seconds(m_PopDuration);

        float stay = m_StartDelay + m_EndDelay, way = beyond + m_LeftPadding;
        if (beyond > 0) content.MoveTo(new Vector2(start - way - m_RightPadding, 0), way / m_Speed).Ease(Ease.Linear).Delay(m_StartDelay);
        // One that runs only a little way takes no less time to read than a short one.
        yield return Wait.Seconds(Math.Max(stay + way / m_Speed, 2 * stay));

        Displaying = false;
        if (m_MarqueeQueue.Count == 0) Clear();
        else content.MoveTo(content.AnchoredPosition with { Y = height }, m_PopDuration).OnComplete(content.Destroy);
    }
}
