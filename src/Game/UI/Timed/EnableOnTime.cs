namespace Game;

/// <summary>Brings its hidden object back some time after it is told to.</summary>
public class EnableOnTime : Component
{
    public float m_Time = 1;

    public void SetEnableOnTime() => this.After(m_Time, EnableMySelf);
    public void EnableMySelf() => Owner.SetActive(true);
}
