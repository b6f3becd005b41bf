/*
 * Shows and hides the banners of a kill. The combo banner is timed in fixed steps, which ShowCombo
 * sets and OnFixedStep counts down before fading it, while the special banners rely on a delayed
 * fade alone. Both kinds drop a running fade before they are reused.
 */
namespace Game;

// What appears for a kill, and how long it stays.
public partial class InGameKillUI
{
    const float c_FadeSeconds = 0.2f, c_SpecialSeconds = 1.5f, c_GrowSeconds = 0.25f;

    public void ShowCombo(int totalKill)
    {
        m_ComboNumber.Value = NumberText.Of(totalKill);
        m_ComboSteps = m_ComboFrameCount;
        m_ComboPrefab.Owner.SetActive(true);
    }

    public void ShowRevenge() => ShowSpecial(m_RevengePrefab);
    public void ShowReversal() => ShowSpecial(m_ReversalPrefab);

    public void ResetCombo()
    {
        // A fade still running would go on dimming the next banner. Alpha returns to 1 because a
        // finished fade leaves it at 0.
        Tweens.Kill(m_ComboPrefab);
        m_ComboPrefab.Owner.SetActive(false);
        m_ComboPrefab.Alpha = 1;
        m_ComboSteps = 0;
    }

    /// <summary>Lets the number of kills jump, for an event of the template.</summary>
    public void TweenTotalKill()
    {
        if (m_TotalKill == null || GameRuntimeMP.SingleArenaMode) return;
        m_TotalKill.Color = new Color(0.55f, 1, 0.3f);
        // Takes 0.25 + 0.12 + 0.25 = 0.62 seconds, and only then does the colour turn white again.
        Tween.Sequence(this).Append(m_TotalKill.Owner.ScaleTo(2, c_GrowSeconds).Ease(Ease.InBack)).Wait(0.12f)
            .Append(m_TotalKill.Owner.ScaleTo(1, c_GrowSeconds)).OnComplete(() => m_TotalKill.Color = Color.White);
    }

    protected override void OnFixedStep()
    {
        // Each kill sets the steps anew, so a row ends only when they run out without another
        // kill.
        if (m_SerialSteps > 0 && --m_SerialSteps == 0) m_SerialKillNum = 0;
        if (m_ComboSteps > 0 && --m_ComboSteps == 0) m_ComboPrefab.FadeTo(0, c_FadeSeconds).OnComplete(ResetCombo);
    }

    static void ShowSpecial(CanvasGroup? banner)
    {
        if (banner == null) return;
        Tweens.Kill(banner);
        banner.Alpha = 1;
        banner.Owner.SetActive(true);
        // Gone after 1.5 + 0.2 = 1.7 seconds.
        banner.FadeTo(0, c_FadeSeconds).Delay(c_SpecialSeconds).OnComplete(() => banner.Owner.SetActive(false));
    }

    void ShowKillGrowNum()
    {
        // Announce calls this with a delay, so it shows the award held at that moment; an award of
        // 0 shows nothing.
        if (m_KillGrowNumText == null || m_KillGrowNums == null || m_KillGrowNum == 0) return;
        foreach (SceneObject old in m_KillGrowNums.Children) old.SetActive(false);
        PoolSpawner.Spawn(m_KillGrowNumText.Owner, m_KillGrowNums)?.Get<Text>()?.Value = $"+{m_KillGrowNum}";
    }
}
