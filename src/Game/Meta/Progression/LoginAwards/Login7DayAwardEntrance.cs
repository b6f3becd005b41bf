using GameMessages;

namespace Game;

/// <summary>The way to the week's sign-in.</summary>
public class Login7DayAwardEntrance : ActivityBaseButton
{
    public SceneObject m_RedPoint;

    public void RefreshUI()
    {
        if (LocalPlayerDatabase.Settings == null) return;
        Owner.SetActive(LocalDataCenter.IsModuleOpen(OpenModuleType.Login7DayAward));
        m_RedPoint.SetActive(ModuleStatusTip.Inst is { } states
            && (states.GetValue(ModuleType.SEVEN_DAY_SINGIN_TODAY, 0) > 0 || states.GetValue(ModuleType.SEVEN_DAY_SINGIN_BAKK, 0) > 0));
    }

    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.Login7DayAward);

    // It listens while it is hidden too.
    protected override void OnCreated()
    {
        ModuleStatusTip.OnModuleStatusRefreshed += RefreshUI;
        RefreshUI();
    }

    protected override void OnDestroyed() => ModuleStatusTip.OnModuleStatusRefreshed -= RefreshUI;
}
