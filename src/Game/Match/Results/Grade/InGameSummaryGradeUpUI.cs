namespace Game;

/// <summary>Greets a new grade, and shows what the season will bring for it.</summary>
public class InGameSummaryGradeUpUI : Component
{
    public GradeItem m_GradeItem;

    /// <summary>What leads on, after a moment.</summary>
    public SceneObject m_Bottom;
    public DropItemUI m_ItemPrefab;

    /// <summary>Tells of what opens with the grades.</summary>
    public Text m_BubbleTips;
    public float m_bottomDelay = 2;

    protected override void OnStart()
    {
        m_ItemPrefab.Owner.SetActive(false);
        m_Bottom.SetActive(false);
        int grade = Math.Max(0, MatchOutcome.Rewards?.newGrade ?? 0);
        m_GradeItem.SetGrade(grade, false);
        GradeInfo info = LocalResources.GetGradeInfo(grade);
        int[] items = info.SeasonBonusIds, counts = info.SeasonBonusNumbers;
        for (int i = 0; i < items.Length && i < counts.Length; i++)
        {
            DropItemUI tile = m_ItemPrefab.Copy(m_ItemPrefab.Owner.Parent!);
            tile.SetInfo(items[i], counts[i]);
            tile.Owner.SetActive(true);
        }
        if (LocalPlayerDatabase.PlayerInfo?.publicInfo?.levelInfo?.level < LocalPlayerDatabase.Settings?.gradeUnlockLevel)
            m_BubbleTips.Value = Localization.WordOpenGradeTips;
        this.After(m_bottomDelay, () => m_Bottom.SetActive(true));
    }
}
