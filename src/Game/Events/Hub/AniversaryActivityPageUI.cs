using GameMessages;

namespace Game;

/// <summary>What a page asks of the anniversary's hub.</summary>
public interface IAniversaryPageEventHandler
{
    void ToggleRedpoint(int type, bool flag);
    void ToggleTabVisible(bool flag);
    void ToggleMaskVisible(bool flag);
}

/// <summary>Base of the pages that open alone or as a tab of the anniversary's hub. There is no hub yet to hold them.</summary>
[Unbuilt]
public class AniversaryActivityPageUI : UIEventListener
{
    public OpenModuleType m_OpenModuleType = OpenModuleType.AniversaryLimitFreeSkin;

    /// <summary>None while the page is shown alone.</summary>
    [NonSerialized] protected IAniversaryPageEventHandler? mPageEventHandler;

    public void SetHandler(IAniversaryPageEventHandler handler) => mPageEventHandler = handler;

    /// <summary>The hub has changed to this page's tab.</summary>
    public virtual void OnSelected() { }
}
