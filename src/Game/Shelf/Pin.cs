namespace Game;

/// <summary>Holds something of its object fixed, whatever its parents do: in the first frame, or in all.</summary>
public abstract class Pin : Component
{
    public bool m_UpdateEveryFrame = true;

    protected abstract void Apply();

    protected override void OnStart() => Apply();

    protected override void OnLateFrame()
    {
        if (m_UpdateEveryFrame) Apply();
    }
}
