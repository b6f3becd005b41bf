/*
 * Slides between the two pages of the gift window, following the number in m_TurnButton.
 * DoSlidingToIndex flips m_ShowsSecond and animates, while Rest puts both pages straight where
 * that flag says they belong. ShowFirst and OnEnabled go through Rest, so a slide that was cut
 * short leaves no page halfway.
 */
namespace Game;

/// <summary>The gift tab's window. Its first page plays the gifts, the second slides in with all of them on shelves.</summary>
public class MySpaceGiftWindowUI : Component
{
    const float c_Slide = .2f, c_Aside = 970;
    const int c_Pages = 2;

    public MySpaceGiftUI m_MySpaceGiftUI;
    public UIPageSelector m_TurnButton;
    public CanvasGroup m_PerPage, m_NextPage;

    bool m_ShowsSecond;

    public void DoSlidingToIndex()
    {
        // Both sides tell whether the second page is meant, so a call that changes nothing starts
        // no slide.
        if (m_ShowsSecond == (m_TurnButton.CurrentNum == c_Pages)) return;
        m_ShowsSecond = !m_ShowsSecond;
        (CanvasGroup coming, CanvasGroup going) = m_ShowsSecond ? (m_NextPage, m_PerPage) : (m_PerPage, m_NextPage);
        StopSliding();
        m_MySpaceGiftUI.SetBlockBtn(true);
        coming.Owner.SetActive(true);
        coming.FadeTo(1, c_Slide);
        going.FadeTo(0, c_Slide / 2).OnComplete(() => going.Owner.SetActive(false));
        // Only the second page moves, between 970 and 0. The block lasts for the whole slide,
        // while the leaving page has faded after half of it.
        m_NextPage.Owner.MoveTo(new Vector2(m_ShowsSecond ? 0 : c_Aside, 0), c_Slide).Ease(Ease.Linear).OnComplete(() => m_MySpaceGiftUI.SetBlockBtn(false));
    }

    public void ShowFirst()
    {
        m_ShowsSecond = false;
        Rest();
        m_TurnButton.SetPageNum(1, c_Pages);
    }

    protected override void OnEnabled() => Rest();

    /// <summary>Puts both pages where their slide would have ended.</summary>
    void Rest()
    {
        StopSliding();
        (m_PerPage.Alpha, m_NextPage.Alpha) = m_ShowsSecond ? (0, 1) : (1, 0);
        m_NextPage.Owner.AnchoredPosition = new Vector2(m_ShowsSecond ? 0 : c_Aside, 0);
        m_PerPage.Owner.SetActive(!m_ShowsSecond);
        m_NextPage.Owner.SetActive(m_ShowsSecond);
    }

    void StopSliding()
    {
        m_PerPage.Owner.KillTweens();
        m_NextPage.Owner.KillTweens();
    }
}
