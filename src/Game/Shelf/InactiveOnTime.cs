namespace Game;

/// <summary>A <see cref="DisableOnTime"/> that lasts a single frame unless it is given a time.</summary>
[Unused("A general part that no template needs so far.")]
public class InactiveOnTime : DisableOnTime
{
    public InactiveOnTime() => m_Time = 0;

    public void SetActiveFalse() => Owner.SetActive(false);
}
