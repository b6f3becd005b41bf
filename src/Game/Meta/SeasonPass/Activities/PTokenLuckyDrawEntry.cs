/*
 * Show decides whether the entry is visible and asks for fresh draw info, while RefreshUI paints
 * whatever PTokenDrawActivityInfo holds at the time. RefreshUI therefore runs at once with the
 * data at hand, and again on the answer or a change.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The way from the pass to its draw, with the tickets at hand and how far it is to the next.</summary>
public class PTokenLuckyDrawEntry : UIEventListener
{
    const float c_EaseSeconds = .2f;

    /// <summary>Each is hidden with the object around it.</summary>
    public Text m_ProgessTxt, m_CountTxt;
    public Image m_ProgressBar;
    public SceneObject m_RedPoint;

    Tween m_Easing;

    public void OnClick() => PTokenActivitiesUI.TryShowPage(PTokenActivitiesUI.DrawTab);

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnPTokenDrawActivityInfoChange, RefreshUI);
        Opening.Follow(ref OverDayChecker.OnOverDay, Show);
    }

    void Show()
    {
        // Without PlayerInfo the comparison with null is false, so the entry stays hidden.
        bool runs = IsDuringActivity(Settings?.PTokenDrawTime) && PlayerInfo?.bestGrade >= Settings!.pTokenActivitiesGrade;
        Owner.SetActive(runs);
        if (!runs) return;
        Opening.At(Settings!.PTokenDrawTime.endDate, () => Owner.SetActive(false));
        RefreshUI();
        RefreshPTokenDrawActivityInfo(Opening.Guard(RefreshUI));
    }

    void RefreshUI()
    {
        m_RedPoint.SetActive(PTokenActivitiesUI.DrawHasNews);
        m_ProgessTxt.Owner.Parent!.SetActive(PTokenDrawActivityInfo != null);
        m_CountTxt.Owner.Parent!.SetActive(PTokenDrawActivityInfo is { num: > 0 });
        if (PTokenDrawActivityInfo is not { } draw) return;
        (m_ProgessTxt.Value, m_CountTxt.Value) = ($"{draw.exp}/{draw.needExp}", $"{draw.num}");
        // With 3 of 12 the bar goes to 0.25; 15 of 12 stops at 1, and a need of 0 gives 0 rather
        // than a division by zero.
        float progress = draw.needExp < 1 ? 0 : Math.Clamp((float)draw.exp / draw.needExp, 0, 1);
        // The ease before is stopped first, or two would write the same FillAmount; the new one
        // starts from wherever the bar stands.
        m_Easing.Kill();
        m_Easing = this.Animate(m_ProgressBar.FillAmount, progress, c_EaseSeconds, fill => m_ProgressBar.FillAmount = fill);
    }
}
