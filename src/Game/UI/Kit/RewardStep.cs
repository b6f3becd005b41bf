namespace Game;

/// <summary>The look of a reward on a track. Claimed is pale with a tick; claimable is larger, glows and moves; locked has a lock.</summary>
public class RewardStep : Component
{
    public enum Stage { Locked, Claimable, Claimed }

    const float c_Pale = .55f, c_Larger = 1.16f, c_Pulse = .025f;

    /// <summary>What grows and pales, and what is shown in one stage only.</summary>
    public SceneObject m_Prize, m_Locked, m_Claimable, m_Claimed, m_Light;
    public CanvasGroup m_Tile;

    /// <summary>The sign of what it takes, before and after that is reached.</summary>
    public SceneObject m_Ahead, m_Reached;
    public Text m_AheadText, m_ReachedText;

    [Setting]
    public Stage State
    {
        get;
        set
        {
            field = value;
            if (Running) Draw();
        }
    }

    public void SetGoal(string goal) => m_AheadText.Value = m_ReachedText.Value = goal;

    protected override void OnEnabled() => Draw();

    protected override void OnFrame()
    {
        if (State == Stage.Claimable) m_Prize.Scale = new Vector3(c_Larger + c_Pulse * (float)Math.Sin(Clock.RealTime * 4));
    }

    void Draw()
    {
        m_Locked.SetActive(State == Stage.Locked);
        m_Ahead.SetActive(State == Stage.Locked);
        m_Reached.SetActive(State != Stage.Locked);
        m_Claimable.SetActive(State == Stage.Claimable);
        m_Light.SetActive(State == Stage.Claimable);
        m_Claimed.SetActive(State == Stage.Claimed);
        m_Tile.Alpha = State == Stage.Claimed ? c_Pale : 1;
        m_Prize.Scale = Vector3.One;
    }
}
