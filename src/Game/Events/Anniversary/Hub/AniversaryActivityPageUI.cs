using GameMessages;

namespace Game;

/// <summary>Base of the pages that open alone or as a tab of the anniversary's hub.</summary>
public class AniversaryActivityPageUI : UIEventListener
{
    public OpenModuleType m_OpenModuleType = OpenModuleType.AniversaryLimitFreeSkin;

    /// <summary>In the hub it tells when the event runs.</summary>
    public Text? m_ActTimeTxt;

    /// <summary>None while the page is shown alone.</summary>
    [NonSerialized] protected IAniversaryPageEventHandler? mPageEventHandler;

    public void SetHandler(IAniversaryPageEventHandler handler)
    {
        mPageEventHandler = handler;
        if (m_ActTimeTxt != null) AniversaryData.Inst.GetActivityTime(m_OpenModuleType, time =>
        {
            if (time != null && this.Alive()) m_ActTimeTxt.Value = time.Days();
        });
    }

    /// <summary>The hub has changed to this page's tab.</summary>
    public virtual void OnSelected() { }

    /// <summary>For a button that leads to another module.</summary>
    public void OnJumpClick(int module)
    {
        if (module != (int)OpenModuleType.SkinActivityUp || SpringFestivalRoadPanel.isSkinUpActivityAvaliable(withTip: true))
            JumpModuleManager.Inst?.RequestAndJump((OpenModuleType)module);
    }
}
