namespace Game;

/// <summary>A column of the page of play modes: a large button, or one or two small ones.</summary>
public class MainGameButtonData
{
    public SubGameButtonData? m_LargeButtonData, m_UpperButtonData, m_LowerButtonData;
}
