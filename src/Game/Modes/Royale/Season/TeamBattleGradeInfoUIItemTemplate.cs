using LightUI;

namespace Game;

/// <summary>A grade of the battle royale and its reward at the season's end.</summary>
public class TeamBattleGradeInfoUIItemTemplate : Component
{
    /// <summary>The template's text is the format: the grade's number in words, and the points at which it begins.</summary>
    public Text m_LevelText;
    public BRGradeItem m_Badge;
    public DropItemUI m_DropItem;
    public SceneObject m_DropItemLayout, m_MeBg;
    public UIPopup m_GradeInfoTips;

    BattleRoyaleGradeInfo? m_Grade;
    string? m_LevelFormat;

    /// <param name="index">In the table.</param>
    public void SetInfo(int index)
    {
        if (LocalResources.BattleRoyaleGradesTable.ElementAtOrDefault(index) is not { } grade) return;
        m_Grade = grade;
        m_LevelText.Value = StringUtility.Format(m_LevelFormat ??= m_LevelText.Value, StringUtility.FormatToCharNum(index + 1), grade.minScores);
        m_Badge.SetInfo(grade.minScores);
        m_MeBg.SetActive(LocalDataCenter.GetMyBRGrade()?.Id == index + 1);
        m_DropItemLayout.Fill(m_DropItem, grade.SeasonBonusId.Zip(grade.SeasonBonusNumber), static (tile, bonus) =>
        {
            tile.SetInfo(bonus.First, bonus.Second);
            tile.Owner.Get<GradeRewardSpecial>()?.SetInfo(bonus.First, bonus.Second);
            tile.Owner.Get<UITipsDialogController>()?.SetTips(bonus.First);
        });
    }

    public void OnBgClick()
    {
        if (m_Grade != null) UILobby.Show<GradeTipsInfo>(m_GradeInfoTips.Owner)?.SetInfo(m_Grade.UpGradeDesc, m_Grade.NewSeasonGradeDesc);
    }
}

public class TeamBattleGradeInfoUI_ItemTemplate
{
    public TeamBattleGradeInfoUIItemTemplate m_ItemTemplate;

    public void Bind(CommonDataCollection args) => m_ItemTemplate.SetInfo(args.Get<int>("Id"));
}
