namespace Game;

/// <summary>The lobby's start button, which leads to the page of play modes.</summary>
public class StartGameButton : Component
{
    /// <summary>Seconds for which the player sees the button answer before the page opens.</summary>
    const float Delay = .3f;

    /// <summary>The button was pressed and is about to open the page.</summary>
    [NonSerialized] public bool m_IsPlay;

    public void OnClick()
    {
        if (m_IsPlay) return;
        m_IsPlay = true;
        this.After(Delay, ResponseClick);
    }

    public void ResponseClick()
    {
        m_IsPlay = false;
        StartGameUI.Inst?.Show();
    }
}
