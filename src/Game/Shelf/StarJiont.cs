namespace Game;

/// <summary>Fills the line that leads to a star, and lights the star when the line is full.</summary>
[Unused("A general part that no template needs so far.")]
public class StarJiont : Component
{
    public Image Line;
    public SceneObject Star;

    /// <summary>Seconds from empty to full.</summary>
    public int waitTime = 1;

    /// <summary>No line leads to the first star.</summary>
    public bool IsFirst;

    /// <summary>The star is new, and waits for its line.</summary>
    public bool IsGetNewRole;
    public bool IsPlayAnimation;

    public void SetPlayAnimation(bool play) => IsPlayAnimation = play;
    public void SetIsGetNewRole(bool isGetNewRole) => IsGetNewRole = isGetNewRole;
    public void SetIsFirst(bool isFirst) => IsFirst = isFirst;
    public void PlayAnimation() => Line.FillAmount += waitTime > 0 ? Clock.Delta / waitTime : 1;

    public void GainedSkill()
    {
        Line.Owner.SetActive(true);
        Line.FillAmount = 1;
        Star.SetActive(true);
    }

    protected override void OnStart()
    {
        Star.SetActive(!IsGetNewRole);
        Line.Owner.SetActive(!IsFirst);
    }

    protected override void OnFrame()
    {
        if (Line.FillAmount == 1) Star.SetActive(true);
        else if (IsPlayAnimation) PlayAnimation();
    }
}
