using GameMessages;

namespace Game;

/// <summary>The player's level, and a bar that fills by what the match brought, through as many levels as it takes.</summary>
public class InGameExpItem : Component
{
    /// <summary>An empty bar still shows so much.</summary>
    const float c_Emptiest = 0.07f, c_Slowest = 0.05f;

    public Image m_ExpBar;
    public SceneObject m_Icon;
    public Text m_LevelText, m_ExpGainText;
    public float m_DelayAnimate;

    /// <summary>Bars a second, by how many have run.</summary>
    public Curve m_SpeedToProgress = new((0, 0.4f), (1, 1.5f));
    public bool m_PlayOnce = true;

    int m_OldLevel, m_NewLevel, m_ExpGain;

    /// <summary>In bars: the fill before and after, the way between them, and how much of it has run.</summary>
    float m_OldPro, m_NewPro, m_ChangedPro, m_ChangedProCnt;
    bool m_Animating;

    public void SetInfo(LevelInfo curLevelInfo, LevelInfo newLevelInfo, int addExp)
    {
        (m_OldLevel, m_NewLevel, m_ExpGain) = (curLevelInfo.level, newLevelInfo.level, addExp);
        (m_OldPro, m_NewPro) = (Fill(curLevelInfo), Fill(newLevelInfo));
        m_ChangedPro = Math.Max(m_NewLevel - m_OldLevel + m_NewPro - m_OldPro, 0);
        Show(m_OldLevel, m_OldPro);

        static float Fill(LevelInfo info) => UIProgressBar.Share(info.curExp, info.nextExp);
    }

    public void SetProgress(float pro) => m_ExpBar.FillAmount = pro * (1 - c_Emptiest) + c_Emptiest;

    public void OnAnimate()
    {
        if (m_Animating) return;
        (m_Animating, m_ChangedProCnt) = (true, 0);
        Show(m_OldLevel, m_OldPro);
        UINumberEffect.Write(m_ExpGainText, m_ExpGain);
    }

    public void ForceFinishAnimate()
    {
        m_Animating = false;
        m_ExpGainText.Owner.Get<UINumberEffect>()?.ForceFinish();
        m_ExpGainText.Value = $"+{m_ExpGain}";
        Show(m_NewLevel, m_NewPro);
    }

    public void InitExpTransform(bool small)
    {
        if (!small) (m_ExpBar.Owner.Scale, m_Icon.Scale, Owner.LocalPosition) = (Vector3.One, Vector3.One, Vector3.Zero);
    }

    // After a change of grade the page says when the bar starts.
    protected override void OnStart()
    {
        if (m_PlayOnce && !GameRuntimeMP.GameOverGradeChanged) this.After(m_DelayAnimate, OnAnimate);
    }

    protected override void OnEnabled()
    {
        if (m_PlayOnce) return;
        SetProgress(m_OldPro);
        this.After(m_DelayAnimate, OnAnimate);
    }

    protected override void OnDisabled()
    {
        this.Cancel(OnAnimate);
        ForceFinishAnimate();
    }

    protected override void OnFrame()
    {
        if (!m_Animating) return;
        m_ChangedProCnt += Math.Max(m_SpeedToProgress.Evaluate(m_ChangedProCnt), c_Slowest) * Clock.RealDelta;
        m_Animating = m_ChangedProCnt < m_ChangedPro;
        float shown = m_OldPro + m_ChangedProCnt;
        if (m_Animating) Show(m_OldLevel + (int)shown, shown % 1);
        else Show(m_NewLevel, m_NewPro);
    }

    void Show(int level, float fill)
    {
        string text = NumberText.Of(level);
        if (m_Animating && text != m_LevelText.Value) m_Icon.Get<Animator>()?.Play("Up");
        m_LevelText.Value = text;
        SetProgress(fill);
    }
}
