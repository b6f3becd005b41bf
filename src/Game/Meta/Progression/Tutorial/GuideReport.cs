/*
 * Sends GUIDE_SCENE_REPORT when enabled, again at each interval while shown, and once more when
 * disabled, each with the real time to two decimals and a step code. Without settings, or with an
 * interval below 1, the first and the repeated reports are skipped.
 */
using GameMessages;

namespace Game;

/// <summary>Tells the servers how long players stay in the tutorial's scene.</summary>
public class GuideReport : Component
{
    const int c_ShortestInterval = 5;
    const string c_Entered = "0", c_Reading = "1", Playing = "2", Left = "3";

    public void Report() => Tell(LoadingSkillGuide.ShowState == 0 ? c_Reading : Playing);

    protected override void OnEnabled()
    {
        if (LocalPlayerDatabase.Settings is not { GuideReportInterval: >= 1 } settings) return;
        Tell(c_Entered);
        // A setting of 3 becomes 5, while 30 stays 30.
        int interval = Math.Max(settings.GuideReportInterval, c_ShortestInterval);
        this.WhileShown().Every(interval, interval, Report);
    }

    protected override void OnDisabled() => Tell(Left);

    static void Tell(string step) => LocalPlayerDatabase.ReportEvent(Event.GUIDE_SCENE_REPORT, FormattableString.Invariant($"{Clock.RealTime:F2}"), step);
}
