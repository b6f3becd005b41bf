namespace Game;

/// <summary>A trial has no banner for kills: only the cloth cheers.</summary>
public class InGameTrialKillUI : Component
{
    int m_LastTotalKill;

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.Slither is not { } own || own.TotalKill <= m_LastTotalKill) return;
        m_LastTotalKill = own.TotalKill;
        if (own.Body.Figure is { } figure) InGameKillUI.Cheer(figure);
    }
}
