using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Leads to the account page, and calls for a tourist's attention once there is something to lose.</summary>
public class AccountButton : Component, IMenuEntry
{
    public SceneObject m_Effect;

    public bool HasNews => PlayerInfo?.publicInfo.grade >= Settings?.redPointAccountGradeLimit && LoginPlatformID == GameMessages.PlatformID.Tourist
        && !LocalDataCenter.TestAccountShowStatusFlag(AccountShowStatus.DisableAccountBindPhone);

    protected override void OnEnabled()
    {
        if (Settings is not { } settings) return;
        if (!settings.isShowAccountBtn) Owner.SetActive(false);
        else m_Effect.SetActive(HasNews);
    }
}
