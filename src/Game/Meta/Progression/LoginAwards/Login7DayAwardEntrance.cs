/*
 * Shows the button only while its module is open, lights the red point from the module states, and
 * redraws at each refresh of those states; a click leaves the jump to JumpModuleManager.
 */
using GameMessages;

namespace Game;

/// <summary>The way to the week's sign-in.</summary>
public class Login7DayAwardEntrance : ActivityBaseButton, IMenuEntry
{
    public SceneObject m_RedPoint;

    public bool HasNews => LocalDataCenter.IsModuleOpen(OpenModuleType.Login7DayAward) && ModuleStatusTip.Inst is { } states
        && (states.GetRedPoint(ModuleType.SEVEN_DAY_SINGIN_TODAY, 0) || states.GetRedPoint(ModuleType.SEVEN_DAY_SINGIN_BAKK, 0));

    public void RefreshUI()
    {
        // Until the settings have come, button and red point stay as they are.
        if (LocalPlayerDatabase.Settings == null) return;
        Owner.SetActive(LocalDataCenter.IsModuleOpen(OpenModuleType.Login7DayAward));
        m_RedPoint.SetActive(HasNews);
    }

    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.Login7DayAward);

    // It listens while it is hidden too.
    protected override void OnCreated()
    {
        new UIScope(this).Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshUI);
    }
}
