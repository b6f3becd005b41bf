/*
 * Shows the button of the star event during its time window and opens the event's page. OnCreated
 * starts following the window, which calls Show and Hide; Show requests the event's info, and
 * UpdateStatus sets the mark when that info changes.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A way straight to the chests for stars.</summary>
public class GradeActivityIcon : Component
{
    public SceneObject m_CanOpen, m_Effect;
    public UIPage m_ActivityUI;

    /// <summary>The present grade counts, not the best.</summary>
    public static bool IsUnlock => PlayerInfo?.publicInfo?.grade >= Settings?.gradeActivityUnlockGrade;

    public void TryShowButton()
    {
        // Without settings no window is followed, and the button stays hidden as OnCreated left
        // it.
        if (Settings is { } set)
            new UIScope(this).Follow(TimeWindow.Of(set.gradeActivityStartTime, set.gradeActivityEndTime, Includes.Begin), Show, Hide);
    }

    public void Show()
    {
        Owner.SetActive(true);
        // The effect stays off until the requested info has arrived.
        m_Effect.SetActive(false);
        RefreshGradeActivityInfo(this.WhileShown().Guard(() => m_Effect.SetActive(true)));
    }

    public void Hide() => Owner.SetActive(false);

    /// <summary>
    /// While the player's grade or the settings are missing, the comparison in IsUnlock is false
    /// and the mark stays off.
    /// </summary>
    public void UpdateStatus() =>
        m_CanOpen.SetActive(IsUnlock && (GradeActivityUtility.CanReceivedDailyRewards() || GradeActivityUtility.CanReceivedAccumulateRewards()));

    public void OnButtonClicked()
    {
        if (!IsUnlock)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.UnlockGradeFormat,
                LocalResources.GetGradeInfo(Settings?.gradeActivityUnlockGrade ?? 0).Name));
        else if (GradeActivityInfo == null) UILobby.Current?.ShowTips(Localization.WaitInit);
        else UILobby.Current?.GoToPage(m_ActivityUI);
    }

    protected override void OnCreated()
    {
        // Hiding has to come first, or it could undo a Show that following the window brings
        // about.
        Hide();
        TryShowButton();
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnGradeActivityInfoChanged, UpdateStatus);
}
