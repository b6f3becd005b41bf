namespace Game;

/// <summary>Help in several pages that slide past, with a button for each way and a dot for each page.</summary>
public class UIGuidePanel : Component
{
    /// <summary>Holds the pages side by side, each as wide as the view.</summary>
    public SceneObject m_Content;
    public SceneObject m_PageView;
    public SceneObject m_PrevBtn;
    public SceneObject m_NextBtn;
    public IndicatorUI? m_IndicatorUI;

    /// <summary>How many pages there are.</summary>
    public int m_Page = 3;
    public float duration = .25f;

    /// <summary>Going on from the last page closes the screen.</summary>
    public bool closeAtNextBounds = true;

    int m_CurrentIndex;
    bool animating;

    public void Next()
    {
        if (animating) return;
        if (m_CurrentIndex < m_Page - 1) AnimatePage(1);
        else if (closeAtNextBounds) ClosePage();
    }

    public void Prev()
    {
        if (!animating && m_CurrentIndex > 0) AnimatePage(-1);
    }

    public void ClosePage() => UILobby.Current?.GoBack();

    /// <summary>Back to the first page.</summary>
    public void Rewind()
    {
        Tweens.Kill(m_Content);
        (m_CurrentIndex, animating) = (0, false);
        m_IndicatorUI?.Owner.SetActive(true);
        m_IndicatorUI?.SetNum(m_Page, 0);
        m_PrevBtn.SetActive(false);
        m_NextBtn.SetActive(true);
        m_Content.AnchoredPosition = Vector2.Zero;
    }

    protected override void OnStart() => Rewind();

    void AnimatePage(int dir)
    {
        m_CurrentIndex += dir;
        animating = true;
        m_Content.MoveTo(m_Content.AnchoredPosition with { X = -m_CurrentIndex * m_PageView.Size.X }, duration).Ease(Ease.Linear).OnComplete(Arrive);
    }

    void Arrive()
    {
        animating = false;
        m_PrevBtn.SetActive(m_CurrentIndex > 0);
        m_NextBtn.SetActive(m_CurrentIndex < m_Page - 1);
        m_IndicatorUI?.SetIndex(m_CurrentIndex);
    }
}
