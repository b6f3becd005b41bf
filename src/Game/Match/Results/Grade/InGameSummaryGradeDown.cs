using GameMessages;

namespace Game;

/// <summary>Says why a star was lost, or that it was kept.</summary>
public class InGameSummaryGradeDown : Component
{
    public Text m_ConditionText;
    public SceneObject m_DownProtect, m_TipObj;

    /// <summary>The star that goes, unless it is kept.</summary>
    public SceneObject m_Lost;
    public InGameGradeEffect m_GradeEffect;

    public void SetInfo(UpGradeInfo[]? infos, int newGrade)
    {
        if (infos is [{ ids: [var medal, ..], requireValues: [var limit, ..] }, ..])
            m_ConditionText.Value = StringUtility.Format(LocalResources.MedalTable.Get(medal).Tips2, limit);
        int before = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0;
        m_GradeEffect.SetGrade(before, newGrade);
        m_DownProtect.SetActive(newGrade == before);
        m_Lost.SetActive(newGrade < before);
        m_TipObj.SetActive(!GameRuntimeMP.TeamMode);
    }
}
