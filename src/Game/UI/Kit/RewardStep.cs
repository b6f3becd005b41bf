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

    Stage m_State;

    [Setting]
    public Stage State
    {
        get => m_State;
        set
        {
            m_State = value;
            if (Running) Draw();
        }
    }

    public void SetGoal(string goal) => m_AheadText.Value = m_ReachedText.Value = goal;

    protected override void OnEnabled() => Draw();

    protected override void OnFrame()
    {
        if (m_State == Stage.Claimable) m_Prize.Scale = new Vector3(c_Larger + c_Pulse * MathF.Sin(Clock.RealTime * 4));
    }

    void Draw()
    {
        m_Locked.SetActive(m_State == Stage.Locked);
        m_Ahead.SetActive(m_State == Stage.Locked);
        m_Reached.SetActive(m_State != Stage.Locked);
        m_Claimable.SetActive(m_State == Stage.Claimable);
        m_Light.SetActive(m_State == Stage.Claimable);
        m_Claimed.SetActive(m_State == Stage.Claimed);
        m_Tile.Alpha = m_State == Stage.Claimed ? c_Pale : 1;
        m_Prize.Scale = Vector3.One;
    }
}
