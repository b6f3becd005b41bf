namespace Game;

/// <summary>The number of a page, between the buttons to the one before and the next.</summary>
public class LuckyDexTurnPage : Component
{
    const int c_Usable = 0, c_Unusable = 1;

    public Text m_Text;
    public UIStateImage m_PreImg, m_NextImg;

    Action? m_OnPre, m_OnNext;
    int m_MaxPage;
    bool m_HideTurnBtn;

    /// <param name="onPre">Turns back; it calls <see cref="SetPage"/>.</param>
    /// <param name="onNext">Turns on.</param>
    /// <param name="maxPage">How many there are.</param>
    /// <param name="isHideTurnBtn">A button that can't be used is hidden, not grey.</param>
    public void SetInfo(Action? onPre, Action? onNext, int maxPage, bool isHideTurnBtn)
    {
        (m_OnPre, m_OnNext) = (onPre, onNext);
        m_MaxPage = Math.Max(maxPage, 1);
        m_HideTurnBtn = isHideTurnBtn;
        SetPage(0);
    }

    public void SetPage(int curIndex)
    {
        m_Text.Value = $"{curIndex + 1}/{m_MaxPage}";
        Show(m_PreImg, curIndex > 0);
        Show(m_NextImg, curIndex + 1 < m_MaxPage);
    }

    public void OnPreBtnClick()
    {
        if (m_PreImg.State == c_Usable) m_OnPre?.Invoke();
    }

    public void OnNextBtnClick()
    {
        if (m_NextImg.State == c_Usable) m_OnNext?.Invoke();
    }

    void Show(UIStateImage button, bool usable)
    {
        button.State = usable ? c_Usable : c_Unusable;
        button.Owner.SetActive(usable || !m_HideTurnBtn);
        button.Owner.Get<Button>()?.Interactable = usable;
    }
}
