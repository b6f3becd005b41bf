using GameMessages;

namespace Game;

/// <summary>The way to the login award, for as long as there is one to come.</summary>
public class LoginAwardIcon : Component, IMenuEntry
{
    /// <summary>The red point.</summary>
    public SceneObject m_Image;

    public bool HasNews => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.LOGIN_AWARD, 0) == true;

    public void UpdateStatus()
    {
        if (ModuleStatusTip.Inst is not { } states) return;
        m_Image.SetActive(HasNews);
        Owner.SetActive(states.GetRedPoint(ModuleType.LOGIN_AWARD_OPEN, 0));
    }

    public void OnClicked() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.LoginAward);

    // It listens while it is hidden too.
    protected override void OnCreated()
    {
        new UIScope(this).Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateStatus);
    }
}
