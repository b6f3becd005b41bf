namespace Game;

/// <summary>Explains the badge while the pointer is on it; to a player without grades, when they begin.</summary>
public class InGameGradeUpInfo : Component, IPointerEnter, IPointerExit
{
    public SceneObject m_Tooltip;

    public void OnPointerEnter(PointerEvent pointer)
    {
        m_Tooltip.SetActive(true);
        UpdateMedals();
    }

    public void OnPointerExit(PointerEvent pointer) => m_Tooltip.SetActive(false);

    public void UpdateMedals()
    {
        if (InGameSceneMP.Inst is { IsGameOver: true })
        {
            if (GameRuntimeMP.GameRewards?.newGrade < 0) m_Tooltip.SetActive(false);
        }
        else if (LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade < 0)
            m_Tooltip.GetBelow<Text>()?.Value = StringUtility.Format(Localization.GradeUnlockTips, LocalPlayerDatabase.Settings?.gradeUnlockLevel);
    }
}
