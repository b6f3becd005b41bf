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

    /// <summary>Fills in the badge, and a copy of the tile for each thing that the season will bring.</summary>
    public static void ShowNewGrade(GradeItem badge, DropItemUI tileTemplate, Text tips)
    {
        int grade = Math.Max(0, MatchOutcome.Rewards?.newGrade ?? 0);
        badge.SetGrade(grade, false);
        GradeInfo info = LocalResources.GetGradeInfo(grade);
        tileTemplate.Owner.SetActive(false);
        tileTemplate.Owner.Parent!.Fill(tileTemplate, info.SeasonBonusIds.Zip(info.SeasonBonusNumbers), static (tile, bonus) =>
            tile.SetInfo(bonus.First, bonus.Second));
        if (LocalPlayerDatabase.PlayerInfo?.publicInfo?.levelInfo?.level < LocalPlayerDatabase.Settings?.gradeUnlockLevel)
            tips.Value = Localization.WordOpenGradeTips;
    }

    protected override void OnStart()
    {
        m_Bottom.SetActive(false);
        ShowNewGrade(m_GradeItem, m_ItemPrefab, m_BubbleTips);
        this.After(m_bottomDelay, () => m_Bottom.SetActive(true));
    }
}
