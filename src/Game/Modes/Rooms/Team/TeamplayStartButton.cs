using GameMessages;

namespace Game;

/// <summary>A button that leads to the teams' room, and the way there for all others.</summary>
public class TeamplayStartButton : UIEventListener, IExample
{
    /// <summary>A level above this one means that the servers have switched teams off.</summary>
    const int c_HighestLevel = 998;

    /// <summary>Offers any team at once, without the room.</summary>
    public UIPopup m_QuickPopup;

    public static void OpenTeamPlay() => Pass(static () => ShowPage(null, null));

    /// <summary>Opens the room's page, with the player alone in it.</summary>
    public static void ShowPage(VoidCallback? onClose, VoidCallback? onShow) => StartGameUIDemo.ShowTeamplayButtonClicked(onClose, onShow);

    public void OnClicked() => OpenTeamPlay();

    public void OnQuickClicked() => Pass(() => UILobby.Current?.Popup(m_QuickPopup));

    public override void OnEnterUI(int param)
    {
        if (Owner.Get<ButtonEffectUnLock>() is not { } unlock) return;
        unlock.SetUnlockGrade(LocalPlayerDatabase.Settings?.teamplayUnlockGrade ?? 0);
        unlock.TryTriggerPlay();
    }

    protected override void OnStart() => Owner.SetActive(!(LocalPlayerDatabase.Settings?.teamplayUnlockLevel > c_HighestLevel));

    static void Pass(VoidCallback open)
    {
        if (WhyLocked() is { } tip) UILobby.Current?.ShowTips(tip);
        else StartGate.Pass(GamePlayMode.NONE, open);
    }

    static string? WhyLocked()
    {
        if (LocalPlayerDatabase.Settings is not { } gates || LocalPlayerDatabase.PlayerInfo?.publicInfo is not { } mine) return null;
        string mode = LocalResources.GetPlayModeName(GamePlayMode.TEAM);
        if (mine.levelInfo?.level < gates.teamplayUnlockLevel) return StringUtility.Format(Localization.TeamplayLevelNotMatch, gates.teamplayUnlockLevel, mode);
        return mine.grade >= gates.teamplayUnlockGrade ? null
            : StringUtility.Format(Localization.TeamplayGradeNotMatch, LocalResources.GetGradeInfo(gates.teamplayUnlockGrade).Name, mode);
    }

    void IExample.ShowExample() => OnEnterUI(0);
}
