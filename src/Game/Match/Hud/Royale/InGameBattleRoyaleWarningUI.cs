namespace Game;

/// <summary>Warns by the colour of the whole screen while the player loses life or is about to lose.</summary>
public class InGameBattleRoyaleWarningUI : Component
{
    public static InGameBattleRoyaleWarningUI? Inst { get => field.IfAlive(); private set; }

    public SceneObject m_Ground;

    [NonSerialized] public bool m_IsDying, m_IsLosingLife;

    public void LosingLife(bool isLosing)
    {
        m_IsLosingLife = isLosing;
        Show();
    }

    public void Dying(bool isDying)
    {
        m_IsDying = isDying;
        Show();
    }

    public void Show() => m_Ground.SetActive(m_IsDying || m_IsLosingLife);

    protected override void OnCreated()
    {
        Inst = this;
        Show();
    }
}
