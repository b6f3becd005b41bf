/*
 * Opens one draw of the anniversary from the lobby and shows its red point. SetActivityInfo has to
 * come first: without it the icon hides itself on creation, and clicks and refreshes do nothing.
 * While the icon is shown, the red point follows the module states.
 */
using GameMessages;

namespace Game;

/// <summary>The lobby's way to one draw of the anniversary. The anniversary's icon tells it which, and when to show.</summary>
public class LuckyDrawActivityIcon : ActivityBaseButton
{
    public SceneObject m_RedPoint;

    AniversaryActivity? mInfo;

    public void SetActivityInfo(AniversaryActivity info)
    {
        mInfo = info;
        RefreshUI();
    }

    public void OnClicked()
    {
        if (mInfo == null) return;
        // Without a time the comparison with null is false, so the event counts as running.
        if (mInfo.time?.endDate < UtcTimeStamp.Now) UILobby.Current?.ShowTips("活动已结束~");
        else if (mInfo.type != OpenModuleType.SkinupActivityNotice || SpringFestivalRoadPanel.isSkinUpActivityAvaliable(true))
            JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversaryActivities, subModule: (int)mInfo.type);
    }

    protected override void OnCreated()
    {
        if (mInfo == null) Hide();
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshUI);

    void RefreshUI()
    {
        if (mInfo != null && ModuleStatusTip.Inst is { } states) m_RedPoint.SetActive(states.GetRedPoint(ModuleType.ANIVERSARY_ENTRY_PAGE, (int)mInfo.type));
    }
}
