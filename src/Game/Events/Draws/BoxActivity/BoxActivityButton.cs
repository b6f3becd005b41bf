using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the ladder of chests, with a mark while the next one can be opened.</summary>
public class BoxActivityButton : ActivityBaseButton
{
    public SceneObject m_CanOpen;

    static int UnlockGrade => Settings?.boxActivityUnlockGrade ?? 0;
    static bool IsUnlocked => PlayerInfo?.publicInfo?.grade >= UnlockGrade;

    /// <summary>The button takes no clicks until the servers have answered, or have failed to.</summary>
    public override void Show()
    {
        base.Show();
        Button button = Owner.Get<Button>()!;
        button.Interactable = false;
        RefreshBoxActivityInfo();
        GameHttpManager.Inst?.WhenIdle(() => button.Interactable = true);
    }

    public void OpenBoxActivityUI()
    {
        if (IsUnlocked) JumpModuleManager.Inst?.JumpModule(OpenModuleType.BoxActivity);
        else UILobby.Current?.ShowTips(StringUtility.Format(Localization.UnlockActivityFormat, LocalResources.GetGradeInfo(UnlockGrade)?.Name));
        ReportClickEvent("44");
    }

    protected override void OnCreated() =>
        LookDaily(() => TryShowButton(Settings?.boxActivityStartTime ?? 0, Settings?.boxActivityEndTime ?? 0, UnlockGrade, 0));

    protected override void OnEnabled() => this.WhileShown().Follow(ref OnBoxActivityInfoChanged, RefreshMark);

    void RefreshMark() => m_CanOpen.SetActive(IsUnlocked && BoxActivityInfo is { } state
        && state.selfKeys >= LocalResources.BoxTable.Find(state.boxID)?.NeedKeys);
}
