using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The way from the pass to its draw, with the tickets at hand and how far it is to the next.</summary>
public class PTokenLuckyDrawEntry : EventDoor
{
    const float c_EaseSeconds = .2f;

    /// <summary>Each is hidden with the object around it.</summary>
    public Text m_ProgessTxt, m_CountTxt;
    public Image m_ProgressBar;

    Tween m_Easing;

    public void OnClick() => PTokenActivitiesUI.TryShowPage(PTokenActivitiesUI.DrawTab);

    protected override (ActivityTime? Time, int Grade) Gate(HttpResponseSettings settings) => (settings.PTokenDrawTime, settings.pTokenActivitiesGrade);
    protected override bool HasNews(ModuleStatusTip states) => PTokenActivitiesUI.DrawHasNews;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Listen(ref OnPTokenDrawActivityInfoChange, RefreshUI);
        if (IsDuringActivity(Settings?.PTokenDrawTime)) RefreshPTokenDrawActivityInfo(this.WhileShown().Guard(RefreshUI));
    }

    protected override void RefreshUI()
    {
        base.RefreshUI();
        m_ProgessTxt.Owner.Parent!.SetActive(PTokenDrawActivityInfo != null);
        m_CountTxt.Owner.Parent!.SetActive(PTokenDrawActivityInfo is { num: > 0 });
        if (PTokenDrawActivityInfo is not { } draw) return;
        (m_ProgessTxt.Value, m_CountTxt.Value) = ($"{draw.exp}/{draw.needExp}", $"{draw.num}");
        float progress = draw.needExp < 1 ? 0 : Math.Clamp((float)draw.exp / draw.needExp, 0, 1);
        m_Easing.Kill();
        m_Easing = this.Animate(m_ProgressBar.FillAmount, progress, c_EaseSeconds, fill => m_ProgressBar.FillAmount = fill);
    }
}
