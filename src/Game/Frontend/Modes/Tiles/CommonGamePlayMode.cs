using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile of a mode whose grade and hours the settings have. It is there while they name hours for it, and opens the mode's page.</summary>
public class CommonGamePlayMode : GameModeElement
{
    public SpecialGameType m_SpecialType;
    public OpenModuleType m_OpenType;
    public int m_SubModule;

    /// <summary>It is shown only on the days of its hours.</summary>
    public bool m_IsTimeControlActive;

    int UnlockGrade => Settings?.GetGamePlayGrade(m_GamePlayMode, m_SpecialType) ?? 0;
    ActivityTime? Time => Settings?.GetGamePlayTime(m_GamePlayMode, m_SpecialType);

    public override void OnClick(VoidCallback? onFinished)
    {
        if (!CheckGrade(m_GamePlayMode, UnlockGrade, m_SpecialType) || !CheckTime(Time)) return;
        StartGate.Pass(m_GamePlayMode, () => JumpModuleManager.Inst?.JumpModule(m_OpenType, subModule: m_SubModule), m_SpecialType);
    }

    public override void OnEnterUI()
    {
        ActivityTime? time = Time;
        Owner.SetActive(time != null && (!m_IsTimeControlActive || IsDuringActivityDay(time)));
        if (time == null) return;
        m_Tip.Value = new PlayHours(time).Text;
        GradeLockInitialize(UnlockGrade);
    }
}
