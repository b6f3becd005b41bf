namespace Game;

/// <summary>Starts a play mode from the lobby, without the page of modes.</summary>
public class GameModeShortcut : Component
{
    public GameButtonType m_Type;

    /// <summary>Takes what the mode says about itself, such as the best score.</summary>
    public Text? m_Info;

    SubGameButtonData? m_Data;

    public void OnClick() => StartGameUIDemo.OnClicked(m_Data ??= new() { type = m_Type });

    protected override void OnEnabled()
    {
        m_Data = StartGameUIDemo.GetGameButtonData(m_Data ?? new() { type = m_Type });
        if (m_Info != null && m_Data.showTime) m_Info.Value = m_Data.timeText;
    }
}
