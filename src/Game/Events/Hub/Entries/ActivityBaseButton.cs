using GameMessages;

namespace Game;

/// <summary>
/// Base of the lobby's ways to events. It is there while its event runs and the player has come far enough; a subclass says which event
/// that is, whenever it learns of a change, and keeps its own red point and click.
/// </summary>
public class ActivityBaseButton : Component
{
    UIScope? m_Following;

    public virtual void Show() => Owner.SetActive(true);
    public virtual void Hide() => Owner.SetActive(false);

    /// <summary>An event without a window doesn't run.</summary>
    public void TryShowButton(ActivityTime? time, int unlockGrade, int unlockLevel) =>
        TryShowButton(time?.beginDate ?? 0, time?.endDate ?? 0, unlockGrade, unlockLevel);

    /// <summary>Shows and hides it from now on as the server's time says.</summary>
    public void TryShowButton(int startTime, int endTime, int unlockGrade, int unlockLevel)
    {
        EndFollowing();
        Hide();
        if (LocalPlayerDatabase.PlayerInfo is not { } player || player.bestGrade < unlockGrade || player.publicInfo?.levelInfo?.level < unlockLevel) return;
        m_Following = new UIScope(this);
        m_Following.Follow(TimeWindow.Of(startTime, endTime, Includes.Begin), Show, Hide);
    }

    protected void EndFollowing() => m_Following?.End();

    /// <summary>Has it look by <paramref name="tryShow"/> whether its event runs: now, and on each new day, when others begin.</summary>
    protected void LookDaily(Action tryShow)
    {
        new UIScope(this).Follow(ref OverDayChecker.OnOverDay, tryShow);
    }
}
