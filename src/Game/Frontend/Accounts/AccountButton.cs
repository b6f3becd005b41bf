using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Leads to the account page, and calls for a tourist's attention once there is something to lose.</summary>
public class AccountButton : Component, IMenuEntry
{
    public const string SeenKey = "AccountSeen";

    public SceneObject m_Effect;

    /// <summary>The menu's own point also tells of mail, so it does not wait for a phone that the player may not want to give.</summary>
    public bool HasNews => IsUnbound && !GetPrefValue(SeenKey);

    internal static bool IsUnbound => PlayerInfo?.publicInfo.grade >= Settings?.redPointAccountGradeLimit && LoginPlatformID == GameMessages.PlatformID.Tourist
        && !LocalDataCenter.TestAccountShowStatusFlag(AccountShowStatus.DisableAccountBindPhone);

    protected override void OnEnabled()
    {
        if (Settings is not { } settings) return;
        if (!settings.isShowAccountBtn) Owner.SetActive(false);
        else m_Effect.SetActive(IsUnbound);
    }
}
