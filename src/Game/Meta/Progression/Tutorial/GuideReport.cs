using GameMessages;

namespace Game;

/// <summary>Tells the servers how long players stay in the tutorial's scene.</summary>
public class GuideReport : Component
{
    const int ShortestInterval = 5;
    const string Entered = "0", Reading = "1", Playing = "2", Left = "3";

    public void Report() => Tell(LoadingSkillGuide.ShowState == 0 ? Reading : Playing);

    protected override void OnEnabled()
    {
        if (LocalPlayerDatabase.Settings is not { GuideReportInterval: >= 1 } settings) return;
        Tell(Entered);
        int interval = Math.Max(settings.GuideReportInterval, ShortestInterval);
        this.WhileShown().Every(interval, interval, Report);
    }

    protected override void OnDisabled() => Tell(Left);

    static void Tell(string step) => LocalPlayerDatabase.ReportEvent(Event.GUIDE_SCENE_REPORT, FormattableString.Invariant($"{Clock.RealTime}"), step);
}
