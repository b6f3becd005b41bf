namespace Game;

/// <summary>
/// Base of the event hall's pages that have several windows. Like every page of the hall it is made when its tab is first selected,
/// hidden while another is, and destroyed when the hall is closed.
/// </summary>
public class ActivityLobbyPage : UIEventListener
{
    [NonSerialized] public int m_moduleID;

    /// <summary>Called each time its tab is selected, with the id of the window that the tab stands for.</summary>
    public virtual void SetModuleID(int moduleID) => m_moduleID = moduleID;
}
