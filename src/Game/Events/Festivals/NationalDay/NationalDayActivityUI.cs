using GameMessages;

namespace Game;

/// <summary>The national day: the jigsaw, the gift boxes and the quiz, a tab each.</summary>
public class NationalDayActivityUI : UIEventListener, IExample
{
    public SceneObject m_RedPointPuzzle, m_RedPointGift, m_RedPointQNA;
    public UITabPage m_UITabPage;

    /// <summary>The module's state has a decimal digit for each tab, the first tab's last.</summary>
    public static bool[] RedPoints(int state) => [state % 10 != 0, state / 10 % 10 != 0, state / 100 != 0];

    static bool[] Waiting => RedPoints(ModuleStatusTip.Inst?.GetValue(ModuleType.NATIONAL_DAY_ACTIVITY, 0) ?? 0);

    public override void OnEnterUI(int param)
    {
        Opening.Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshUI);
        JumpPage(Math.Max(0, Array.IndexOf(Waiting, true)));
    }

    public void JumpPage(int index) => m_UITabPage.SetSelectedTabIndex(index);

    void RefreshUI()
    {
        bool[] waiting = Waiting;
        m_RedPointPuzzle.SetActive(waiting[0]);
        m_RedPointGift.SetActive(waiting[1]);
        m_RedPointQNA.SetActive(waiting[2]);
    }

    IEnumerable<ExampleState> IExample.States => [new("gift", () => JumpPage(1)), new("quiz", () => JumpPage(2))];
}
