namespace Game;

/// <summary>A grade of the battle royale, with its stars and the way to the next one. A template leaves out what it doesn't need.</summary>
public class BRGradeItem : Component
{
    public Image? m_GradeIcon, m_RankNameIcon;
    public Text? m_RankName;

    /// <summary>The points within the present star, and those that a star takes.</summary>
    public UIProgressBar? m_Progress;
    public UINumberGrow? m_NowScores;
    public Text? m_TotalScores;

    /// <summary>A grade with more stars than fit shows one star and their number.</summary>
    public UIProgressImage? m_StarsProgress;
    public Text? m_StarsCount;
    public int m_MaxShowStarsCount = 5;
    public bool m_IsStarsShowSimple;

    /// <summary>Seconds for a whole star.</summary>
    public float m_ProgressDuration = .8f;

    int m_Scores;
    BattleRoyaleGrade? m_Grade;
    Tween m_Growing;

    /// <summary>Points without a grade change nothing.</summary>
    public void SetInfo(int scores)
    {
        if (LocalResources.GetBRGrade(scores) is { } grade) SetInfo(scores, grade);
    }

    public void SetInfo(int scores, BattleRoyaleGrade grade)
    {
        (m_Scores, m_Grade) = (scores, grade);
        BattleRoyaleGradeInfo info = grade.gradeInfo;
        m_GradeIcon?.Sprite = SpriteSource.Inst.FindSprite(info.icon);
        m_RankNameIcon?.Sprite = SpriteSource.Inst.FindSprite(info.rankNameIcon);
        m_RankName?.Value = info.name;
        m_TotalScores?.Value = NumberText.Of(info.scores);
        ShowProgress(grade.scoresInStar);
        if (m_StarsProgress == null) return;
        if (m_IsStarsShowSimple || info.stars > m_MaxShowStarsCount) SetSimpleStars(grade.starsInGrade);
        else
        {
            m_StarsCount?.Owner.SetActive(false);
            (m_StarsProgress.m_Progress, m_StarsProgress.m_MaxProgress) = (grade.starsInGrade, info.stars);
        }
    }

    public void SetSimpleStars(int stars)
    {
        m_StarsProgress?.m_Progress = m_StarsProgress.m_MaxProgress = 1;
        m_StarsCount?.Owner.SetActive(true);
        m_StarsCount?.Value = NumberText.Of(stars);
    }

    /// <summary>Grows star by star. With <paramref name="onComplete"/> it stops at a full star,
    /// tells the points there, and leaves the rest to the caller.</summary>
    public void TweenToNewInfo(int newScores, BattleRoyaleGrade newGrade, IntCallback? onComplete)
    {
        if (m_Progress == null && m_NowScores == null || m_Grade is not { gradeInfo.scores: > 0 } grade || newScores <= m_Scores)
        {
            SetInfo(newScores, newGrade);
            onComplete?.Invoke(newScores);
            return;
        }
        int room = grade.gradeInfo.scores - grade.scoresInStar, gain = Math.Min(newScores - m_Scores, room);
        m_Growing = this.Animate(grade.scoresInStar, grade.scoresInStar + gain, m_ProgressDuration * gain / room, ShowProgress).OnComplete(() =>
        {
            m_Scores += gain;
            if (gain < room || onComplete == null) SetInfo(m_Scores);
            if (onComplete != null) onComplete(m_Scores);
            else if (m_Scores < newScores) TweenToNewInfo(newScores, newGrade, null);
        });
    }

    public void StopTween() => m_Growing.Kill();

    void ShowProgress(float inStar)
    {
        m_Progress?.SetProgress(inStar, m_Grade!.gradeInfo.scores, "");
        m_NowScores?.SetNumber((int)inStar);
    }
}
