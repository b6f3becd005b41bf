/*
 * Shows at once whether the match was won, and a little later the target text that fits the
 * outcome. OnStart calls SetInfo, which fills and hides both texts, and then sets a timer for
 * ReadyShowNextButton, which tells the page on the same object that it may go on. That timer is
 * set even if SetInfo found no run to show.
 */
namespace Game;

/// <summary>Whether a match of the single arena was won, and the cups that decided it.</summary>
public class InGameSummarySingleArenaResult : Component
{
    const int c_GreatRun = 8;

    /// <summary>The last is for a win late in a run.</summary>
    public SceneObject m_WinFX, m_LostFX, m_FXWIN09;
    public Text m_TargetWin, m_TargetLost;
    public float m_ShowTargetTime = .8f, m_ShowNextButtonTime = 2.5f;

    static bool IsWon => GameRuntimeMP.GameRewards is { win: true };

    /// <summary>The first kind of cup, and all others under the name of the last.</summary>
    public static string TargetText(int[]? targetCups, bool won)
    {
        // Zeros are dropped, then the rest is split by the first cup: [1, 1, 3, 0] leaves [1, 1,
        // 3] with others [3], so the counts are 2 and 1. Without cups the lambda that reads
        // cups[0] is not called, and the count is 0.
        int[] cups = Array.FindAll(targetCups ?? [], static cup => cup != 0), others = Array.FindAll(cups, cup => cup != cups[0]);
        (int count, string name) = (cups.Length - others.Length, NameOf(cups.FirstOrDefault()));
        return others.Length == 0
            ? StringUtility.Format(won ? Localization.SingleArenaTargetOneTypeSuccess : Localization.SingleArenaTargetOneTypeFail, count, name)
            : StringUtility.Format(won ? Localization.GradeUpConditionTips : Localization.NotGradeUpConditionTips,
                count, name, others.Length, NameOf(others[^1]));

        static string NameOf(int cup) => cup switch { 1 => Localization.BronzeMedal, 2 => Localization.SilverMedal, 3 => Localization.GoldMedal, _ => "" };
    }

    public void SetInfo()
    {
        if (GameRuntimeMP.SingleArenaInfo is not { } run) return;
        // Both texts get the same words, and ShowTarget later reveals just one of them.
        m_TargetWin.Value = m_TargetLost.Value = TargetText(run.targetCups, IsWon);
        m_TargetWin.Owner.SetActive(false);
        m_TargetLost.Owner.SetActive(false);
        m_WinFX.SetActive(IsWon);
        m_LostFX.SetActive(!IsWon);
        m_FXWIN09.SetActive(IsWon && run.winCount >= c_GreatRun);
        this.After(m_ShowTargetTime, ShowTarget);
    }

    public void ShowTarget() => (IsWon ? m_TargetWin : m_TargetLost).Owner.SetActive(true);
    public void ReadyShowNextButton() => Owner.Get<InGameSummaryPageUI>()?.SetReady();

    protected override void OnStart()
    {
        if (GameRuntimeMP.GameRewards == null) Debugger.Log("GameRuntimeMP.SingleArenaResult is null value");
        SetInfo();
        this.After(m_ShowNextButtonTime, ReadyShowNextButton);
    }
}
