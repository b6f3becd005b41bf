namespace Game;

/// <summary>How a team match is played, on pages side by side.</summary>
public class TeamplayIntroUI : Component, IExample
{
    public enum Way { Skip, Done }

    const float c_LastPage = .9f, c_TurnPace = 2.5f, c_SlideSeconds = .25f;

    public ScrollRect m_ScrollRect;

    /// <summary>Done on the last page.</summary>
    public UIState<Way> m_SkipButton;
    public UIPopup? m_NextPopup;

    /// <summary>Makes half a turn from the first page to the last.</summary>
    public SceneObject? m_Turner;

    /// <summary>A state for each page.</summary>
    public UIStateItem? m_StateTurner;
    public string m_GuideKey = "";

    int Pages => m_ScrollRect.Content!.Children.Count;
    float Position => m_ScrollRect.HorizontalNormalizedPosition;
    int Page => Math.Clamp((int)(Position * Pages), 0, Pages - 1);

    IEnumerable<ExampleState> IExample.States => [new("captain", () => Turn(1)), new("commands", () => Turn(2))];

    /// <summary>By so many pages, round from the last to the first.</summary>
    public void Turn(int pages)
    {
        Tweens.Kill(this);
        this.Animate(Position, (Page + pages + Pages) % Pages / (Pages - 1f), c_SlideSeconds, at => m_ScrollRect.HorizontalNormalizedPosition = at);
    }

    public void OnSkipClicked()
    {
        LocalPlayerDatabase.SetPrefValue(m_GuideKey, true);
        Owner.Get<UIPopup>()?.GoBack();
        if (m_NextPopup != null) UILobby.Current?.Popup(m_NextPopup);
    }

    protected override void OnEnabled() => m_ScrollRect.HorizontalNormalizedPosition = 0;

    protected override void OnFrame()
    {
        m_SkipButton.State = Position >= c_LastPage ? Way.Done : Way.Skip;
        m_Turner?.Rotation = float.Lerp(m_Turner.Rotation, -180 * Position, Math.Min(1, Clock.Delta * c_TurnPace));
        m_StateTurner?.State = Page;
    }
}
