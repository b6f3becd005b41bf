namespace Game;

/// <summary>Shows one of several pictures, by its place in the list. A state beyond the ends shows the nearest.</summary>
public abstract class UIStatePicture<T> : UIStateWidget
{
    public List<T> m_Sprites = [];
    public bool m_UseNativeSize;
    public int m_State;

    public override int State
    {
        get => m_State;
        set
        {
            if (m_Sprites.Count == 0)
            {
                m_State = 0;
                return;
            }
            int state = Math.Clamp(value, 0, m_Sprites.Count - 1);
            if (Show(m_Sprites[state])) m_State = state;
        }
    }

    public void ToggleState() => State = m_Sprites.Count > 0 ? (State + 1) % m_Sprites.Count : State + 1;

    /// <summary>False where there is nothing to show it in.</summary>
    protected abstract bool Show(T picture);
}
