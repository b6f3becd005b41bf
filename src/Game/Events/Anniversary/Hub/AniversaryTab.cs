using GameMessages;

namespace Game;

/// <summary>A tab of the hub. Its picture has colour while the event runs.</summary>
public class AniversaryTab : AniversarySign
{
    public UITabButton m_Button;

    /// <summary>Without an event the tab is hidden.</summary>
    public void SetInfo(AniversaryActivity? activity)
    {
        Show(activity);
        m_Button.m_TextNormal?.Value = Caption;
        m_Button.m_TextSelected?.Value = Caption;
        Owner.SetActive(activity != null);
    }
}
