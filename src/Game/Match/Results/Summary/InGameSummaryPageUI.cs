namespace Game;

/// <summary>A page of the results. It says whether it takes part in this match, and when the player may go on.</summary>
public class InGameSummaryPageUI : Component
{
    /// <summary>The free flowers that are left show on this page.</summary>
    public bool m_ShowFreeFlower;

    /// <summary>Leads on by itself until the player clicks.</summary>
    public InGameCountdownUI? m_CountDown;

    /// <summary>The way back may lead here.</summary>
    public bool m_CanReturn = true;

    /// <summary>Shown to those who only watch.</summary>
    public bool m_Witness = true;
    public bool m_ShowInCustomRoom = true;

    /// <summary>A page that begins with a movement is not ready yet in its template, and sets <see cref="ReadyShowNextButton"/> at its end.</summary>
    public bool m_ReadyShowNextButton = true;
    public bool m_Visible = true;

    /// <summary>Told when the page becomes ready.</summary>
    [NonSerialized] public VoidCallback? m_ReadyShowNextButtonCallback;

    public bool CanVisible => m_Visible && (m_Witness || !GameRuntimeMP.WitnessMode) && (!GameRuntimeMP.IsCustomRoom || m_ShowInCustomRoom);

    [System.Runtime.Serialization.IgnoreDataMember]
    public bool ReadyShowNextButton
    {
        get => m_ReadyShowNextButton;
        set
        {
            bool becomes = value && !m_ReadyShowNextButton;
            m_ReadyShowNextButton = value;
            if (becomes) m_ReadyShowNextButtonCallback?.Invoke();
        }
    }

    public void SetReady() => ReadyShowNextButton = true;

    public void OnClickSomeButton() => m_CountDown?.StopCountDown();
}
