using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile of a mode whose grade and hours the settings have. It is there while they name hours for it, and opens the mode's page.</summary>
public class CommonGamePlayMode : GameModeElement
{
    public SpecialGameType m_SpecialType;

    protected override GameMode Mode => GameMode.Find(m_GamePlayMode, m_SpecialType);

    /// <summary>The tile is shown only on the days of its mode.</summary>
    public bool m_IsTimeControlActive;

    /// <summary>Says whose tile this is; to be called before the tile is first shown.</summary>
    public void SetMode(GameMode mode)
    {
        m_GamePlayMode = mode.PlayMode;
        m_SpecialType = mode.SpecialType;
        m_LockEffect.m_Key = $"{mode.Name}TileUnlocked";
        Owner.Name = mode.Name;
    }

    public override void OnClick(VoidCallback? onFinished)
    {
        if (!CheckGrade(m_GamePlayMode, UnlockGrade, m_SpecialType) || !CheckTime(Mode.Hours)) return;
        StartGate.Pass(m_GamePlayMode, Mode.OpenPage, m_SpecialType);
    }

    public override void OnEnterUI()
    {
        ActivityTime? time = Mode.Hours;
        Owner.SetActive(time != null && (!m_IsTimeControlActive || IsDuringActivityDay(time)));
        if (time == null) return;
        m_Tip.Value = new PlayHours(time).Text;
        GradeLockInitialize(UnlockGrade);
    }
}
