namespace Game;

/// <summary>The badge of a grade: its name, icon and stars. A template may leave out any part.</summary>
public class GradeItem : Component
{
    public Text? m_GradeName;
    public Image? m_GradeIcon;
    public UIProgressImage? m_GradeStars;

    /// <summary>The number of stars, where they aren't drawn one by one.</summary>
    public Text? m_CountText;

    /// <summary>Shown instead of everything else until the player has grades.</summary>
    public SceneObject? m_Locked;

    /// <summary>What only the highest grades have: their number and an emblem.</summary>
    public Text? m_GodlyRankTxt;
    public SceneObject? m_GodlyGrade;

    /// <summary>The name as a picture, in place of <see cref="m_GradeName"/>.</summary>
    public Image? m_GradeDesc;

    /// <summary>The icon is as large as its sprite.</summary>
    public bool m_IconNativeSize = true;

    [NonSerialized] public int m_GradeId, m_Grade;

    /// <summary>Writing it draws the grade in full.</summary>
    [System.Runtime.Serialization.IgnoreDataMember]
    public int Grade
    {
        get => m_Grade;
        set => SetGrade(value, false);
    }

    /// <summary>The simple form is for dense lists.</summary>
    public void SetGrade(int grade, bool showSimple)
    {
        m_Grade = grade;
        if (grade < 0)
        {
            ShowLocked();
            return;
        }
        GradeInfo info = LocalResources.GetGradeInfo(grade, out GradeMappingInfo step);
        m_GradeId = info.Id;
        if (showSimple)
        {
            m_GradeName?.Enabled = false;
            m_GradeDesc?.Owner.SetActive(false);
        }
        else if (m_GradeDesc != null) ShowNamePicture(info);
        else if (m_GradeName != null)
        {
            m_GradeName.Enabled = true;
            m_GradeName.Value = info.Name;
            // Without an outline it stands on light ground.
            m_GradeName.Color = m_GradeName.Outline > 0 ? info.Color : info.OutLineColor;
            m_GradeName.OutlineColor = info.OutLineColor;
        }
        if (m_GradeIcon != null)
        {
            m_GradeIcon.Owner.SetActive(true);
            m_GradeIcon.Sprite = SpriteSource.Inst.FindSprite(info.Icon);
            if (m_IconNativeSize) m_GradeIcon.SetNativeSize();
        }
        ShowStars(info, step, showSimple);
        m_Locked?.SetActive(false);
    }

    void ShowLocked()
    {
        m_Locked?.SetActive(true);
        if (m_Locked?.GetBelow<Text>(inactiveToo: true) is { } tip)
            tip.Value = StringUtility.Format(Localization.GradeUnlockTips, LocalPlayerDatabase.Settings?.gradeUnlockLevel);
        m_GradeName?.Enabled = false;
        foreach (SceneObject? part in new[] { m_GradeIcon?.Owner, m_GradeStars?.Owner, m_GradeDesc?.Owner,
            m_GodlyGrade, m_GodlyRankTxt?.Owner }) part?.SetActive(false);
    }

    void ShowNamePicture(GradeInfo info)
    {
        m_GradeDesc!.Sprite = SpriteSource.Inst.FindSprite(info.NameIcon);
        m_GradeDesc.Owner.SetActive(true);
        m_GodlyGrade?.SetActive(info.LastIcon != "");
        if (info.LastIcon != "" && m_GodlyGrade?.Get<Image>() is { } emblem) emblem.Sprite = SpriteSource.Inst.FindSprite(info.LastIcon);
        if (m_GodlyRankTxt == null) return;
        m_GodlyRankTxt.Owner.SetActive(info.GradeFont != "");
        m_GodlyRankTxt.Value = (info.Id - info.StartGradeID).ToString();
    }

    void ShowStars(GradeInfo info, GradeMappingInfo step, bool showSimple)
    {
        bool counted = showSimple || step.StarCount < 1;
        if (m_GradeStars != null)
        {
            m_GradeStars.Owner.SetActive(true);
            (m_GradeStars.m_Progress, m_GradeStars.m_MaxProgress) = counted ? (1, 1) : (step.Star, step.StarCount);
            m_GradeStars.UpdateProgress();
        }
        if (m_CountText == null) return;
        m_CountText.Owner.SetActive(counted);
        if (!counted) return;
        m_CountText.Value = step.Star.ToString();
        // The highest grades have colours of their own where their name is a picture.
        if (showSimple || m_GradeDesc == null || info.GradeFont == "") (m_CountText.Color, m_CountText.OutlineColor) = (info.Color, info.OutLineColor);
    }
}
