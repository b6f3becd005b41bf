using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the pass's events, while any of them runs.</summary>
public class PTokenActivitiesIcon : ActivityBaseButton
{
    public SceneObject m_RedPoint;

    // It listens while it is hidden too.
    protected override void OnStart()
    {
        UIScope life = new(this);
        life.Listen(ref OnPTokenExpChangedNew, RefreshRedPointUI);
        life.Listen(ref OnMedalActivityInfoChange, RefreshRedPointUI);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPointUI);
        RefreshRedPointUI();
    }

    public void OnClick() => PTokenActivitiesUI.TryShowPage(-1);

    public void RefreshRedPointUI()
    {
        m_RedPoint.SetActive(PTokenActivitiesUI.DrawHasNews || PTokenActivitiesUI.GiftHasNews);
        TryShow();
    }

    /// <summary>Until the last of those that run has ended.</summary>
    public void TryShow()
    {
        int?[] ends = [Settings?.PTokenDrawTime?.endDate, Settings?.PTokenGiftTime?.endDate, MedalActivityInfo?.mActivityEveryOne?.endDate];
        int last = ends.Zip(PTokenActivitiesUI.RunningEvents, static (end, runs) => runs ? end ?? 0 : 0).Max();
        TryShowButton(0, last, Settings?.pTokenActivitiesGrade ?? 0, 0);
    }
}
